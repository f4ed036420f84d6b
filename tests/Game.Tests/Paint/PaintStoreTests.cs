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
        Assert.Equal(("theirs", false), Choose(Item));
        PaintStore.Keep(Item, "mine");
        Assert.Equal(("mine", true), Choose(Item));
        Assert.Equal(("theirs", false), Choose(Item + 1));
        Answer("older");
        Assert.Equal(("mine", true), Choose(Item));
        Answer("mine");
        Assert.Equal(("theirs", false), Choose(Item));

        static (string, bool) Choose(int item) => (PaintStore.Choose(item, "theirs", out bool waits), waits);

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
