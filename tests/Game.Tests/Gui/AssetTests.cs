using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;
using static Lockwork.Game.Tests.Archives;
using AssetKind = Lockwork.Game.Gui.AssetKind;

namespace Lockwork.Game.Tests.Gui;

public sealed class AssetTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose()
    {
        ScreenRenderer.DefaultArchive = null;
        game.Dispose();
    }

    [Fact]
    public void An_archive_is_searched_by_short_names_of_each_kind()
    {
        var index = new ArchiveIndex("items", Of(
            ("assets/items/Page.one.png", Picture(2, 3, Color.White)),
            ("items/page.ONE.jpg", Picture(4, 4, Color.White)),
            ("items/page.one.txt", Text("words")),
            ("items/readme", Text("")),
            ("items/tool.exe", Text("")),
            ("items/model.bytes", Text(""))));

        Assert.Equal("assets/items/Page.one.png", index.ResolveAssetName("ITEMS/page.one", AssetKind.Texture));
        Assert.Equal(3, index.LoadTexture("Page.One")!.Height);
        Assert.Equal("words", index.LoadTextAsset("page.one"));
        Assert.Null(index.LoadTexture("model"));
        Assert.Null(index.LoadTextAsset("missing"));
        Assert.Equal(["items/page.one"], index.TextNames);
        // The second picture of one name, and the two files that nobody can use.
        Assert.Equal(3, game.Lines.Count);
    }

    [Fact]
    public void An_archive_that_lacks_something_is_not_helped_out_by_the_shipped_files()
    {
        Assert.NotNull(ScreenRenderer.LoadTextAsset("texts/en"));
        ScreenRenderer.DefaultArchive = new ArchiveIndex("", Of(("other.txt", Text("from the archive"))));
        Assert.Null(ScreenRenderer.LoadTextAsset("texts/en"));
        Assert.Equal("from the archive", ScreenRenderer.LoadTextAsset("other"));

        Assert.Empty(game.Lines);
        Assert.Null(ScreenRenderer.LoadTexture("pictures/boot"));
        Assert.Single(game.Lines);
    }

    [Fact]
    public void What_ships_with_the_game_is_found_while_something_else_loads()
    {
        var atlas = new SpriteAtlas("pictures/boot", 256, 256, lazy: true);
        var loading = new ArchiveIndex("", Of(("other.txt", Text(""))));
        ScreenRenderer.DefaultArchive = loading;
        Assert.Equal("boot", atlas.GetPageTexture(0)?.Name);
        Assert.Same(loading, ScreenRenderer.DefaultArchive);
    }

    [Fact]
    public void A_full_texture_cache_lets_go_of_the_oldest()
    {
        var cache = new TextureCache(3);
        Texture[] pictures = [.. Enumerable.Range(0, 5).Select(_ => new Texture(1, 1))];
        Lockwork.Game.Foundation.Util.GameClockTick();
        for (int i = 0; i < 4; i++)
        {
            cache.Put("abcd"[i].ToString(), pictures[i]);
            game.Clock.Advance(1);
        }
        Assert.Null(cache.Find("a"));
        Assert.Equal(pictures[1..4], "bcd".Select(name => cache.Find(name.ToString())));

        // The older of two of one name is found, until it has to go.
        cache.Put("d", pictures[4]);
        Assert.Same(pictures[3], cache.Find("d"));
    }
}
