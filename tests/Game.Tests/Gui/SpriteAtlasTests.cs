using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Foundation;
using static Lockwork.Game.Tests.Archives;

namespace Lockwork.Game.Tests.Gui;

public sealed class SpriteAtlasTests : IDisposable
{
    private const string Description = """
        # comment
        Pistol.Small.PNG pages0.png 0 2D 0 0 0 0.5 0.25
        rifle.png,pages1.png , 1	2D 0.5 0.5 0 0.25 0.5 more
        # a.png pages0.png 0 2D 0 0 0 1 1
        absurd.png pages0.png 0 2D -7 0 0 1e30 1
        short.png pages0.png 0 2D 0 0 0 1
        """;

    private readonly HeadlessGame game = new();

    public void Dispose()
    {
        ScreenRenderer.DefaultArchive = null;
        game.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_description_names_sprites_on_several_pages(bool lazy)
    {
        ScreenRenderer.DefaultArchive = new ArchiveIndex("", Of(
            ("sets/pages.txt", Text(Description)),
            ("sets/pages0.png", Picture(64, 32, new(1, 0, 0))),
            ("sets/pages1.png", Picture(64, 32, new(0, 0, 1)))));
        var atlas = new SpriteAtlas("sets/pages*", 64, 32, lazy);
        ScreenRenderer.DefaultArchive = null;

        Assert.Equal(3, atlas.SpriteCount);
        Assert.Equal(new SpriteFrame(new(0, 0, 1, 1), 64, 32, "absurd", 0), atlas.GetSprite(2));
        Assert.Equal(new SpriteFrame(new(0, 0.75f, 0.5f, 0.25f), 32, 8, "pistol.small", 0), atlas.GetSprite(0));
        SpriteFrame rifle = atlas.FindFrame("rifle")!;
        Assert.Equal(new Rect(0.5f, 0, 0.25f, 0.5f), rifle.Uv);
        Assert.Equal(new Color(0, 0, 1).ToPacked(), atlas.GetPageTexture(rifle.Page)!.GetPixel(0, 0));
        Assert.Equal(-1, atlas.FindSprite("Rifle"));
        // The look for a third page is no one's business.
        Assert.Empty(game.Lines);
    }

    [Fact]
    public void Sprites_are_placed_by_pixels_and_by_grids()
    {
        var atlas = new SpriteAtlas(new Texture(256, 128), 64, 64);
        Assert.Equal(8, atlas.SpriteCount);
        atlas.SetSpriteNames(["a", "b", "c", "d", "e"]);
        Assert.Equal(new Rect(0, 0, 0.25f, 0.5f), atlas.FindFrame("e")!.Uv);

        int pixels = atlas.AddSprite(20, 40, 60, 80, "half", 0.5f);
        Assert.Equal(new SpriteFrame(new(10 / 256f, 1 - 60 / 128f, 30 / 256f, 40 / 128f), 30, 40, "half", 0), atlas.GetSprite(pixels));

        int grid = atlas.AddGridPixels(100, 0, 30, 20, 2, 2, insetX: 3);
        Assert.Equal(new Rect(133 / 256f, 1 - 40 / 128f, 24 / 256f, 20 / 128f), atlas.GetSprite(grid + 3)!.Uv);

        atlas.AddNineSlice(0, 0, 41, 40, "frame");
        Assert.Equal((20, 10), (atlas.GetSpriteWidthByName("frame_top"), atlas.GetSpriteHeightByName("frame_top")));
        Assert.Equal(30 / 256f, atlas.FindFrame("frame_bottom_right")!.Uv.X);

        atlas.TruncateSprites(3);
        Assert.Equal(3, atlas.SpriteCount);
        Assert.False(atlas.GetSpriteSize(3, out _, out _));
    }

    [Fact]
    public void A_large_atlas_finds_its_sprites_after_others_took_their_place()
    {
        var atlas = new SpriteAtlas(new Texture(128, 128), 0, 0);
        foreach (string set in (ReadOnlySpan<string>)["old", "new"])
        {
            atlas.TruncateSprites(0);
            atlas.AddGrid(8, 8, [.. Enumerable.Range(0, 256).Select(i => set + i)]);
            Assert.Equal(200, atlas.FindSprite(set + 200));
        }
        Assert.Equal(-1, atlas.FindSprite("old200"));
    }

    [Fact]
    public void A_missing_page_is_tried_once()
    {
        var atlas = new SpriteAtlas("missing", 64, 64, lazy: true);
        atlas.AddSprite(0, 0, 10, 10, "sprite");
        Assert.Empty(game.Lines);
        atlas.GetPageTexture(0);
        Assert.Single(game.Lines);
    }
}
