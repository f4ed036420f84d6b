using System.Text.Json.Nodes;

namespace Lockwork.Game.Tests.Paint;

/// <summary>What was painted isn't lost: not without a server, and not by what this game can't read.</summary>
public sealed class PaintStoreTests
{
    private const int Item = 6;

    [Fact]
    public void This_computers_design_wins_until_the_server_has_it()
    {
        using var game = new TestGame();
        Assert.Equal("theirs", PaintStore.Choose(Item, "theirs"));
        Assert.True(PaintStore.Keep(Item, "mine"));
        Assert.Equal("mine", PaintStore.Choose(Item, "theirs"));
        Assert.Equal("theirs", PaintStore.Choose(Item + 1, "theirs"));
        Answer("older");
        Assert.Equal("mine", PaintStore.Choose(Item, "theirs"));
        Answer("mine");
        Assert.Equal("theirs", PaintStore.Choose(Item, "theirs"));

        static void Answer(string jobs) => PaintStore.NoteSent(new KeyValueArg
        {
            Request = new ServerRequest(null, ServerRequestKind.PaintJobs, 0, default, "", [Keys.Item, Keys.Jobs], [$"{Item}", PackedText.Pack(jobs)]),
        });
    }

    [Fact]
    public void What_cant_be_read_is_kept()
    {
        using var bench = new PaintBench();
        PaintWorkshop shop = bench.Shop;
        shop.LoadJobs("no store at all");
        Assert.Empty(shop.Zones);
        string aside = Assert.Single(Directory.GetFiles(bench.Game.Folder, "unread_*", SearchOption.AllDirectories));
        Assert.EndsWith("no store at all", File.ReadAllText(aside));
        Assert.NotEmpty(bench.Game.Errors);

        // A part that this model hasn't, a type that nobody knows, and one that is fine.
        var job = (JsonObject)JsonNode.Parse("""
            { "zones": [
                { "name": "a", "type": "colour", "colour": "1 0 0 1", "layer": "0", "renderer": "wheel" },
                { "name": "b", "type": "colour", "colour": "1 0 0 1", "layer": "0", "renderer": "slide" },
                { "name": "c", "type": "glow" } ] }
            """)!;
        shop.LoadJobJson(job);
        Assert.Equal("b", Assert.Single(shop.Zones).Name);
        Assert.Equal(["a", "b", "c"], shop.BuildJobJson()["zones"]!.AsArray().Select(zone => (string)zone!["name"]!));
    }
}
