/*
 * Tests what becomes of a design when something goes wrong: the server holds another version, the
 * file can't be written, or the text is broken, excessive or partly unknown. The first test asks
 * PaintStore which of two versions wins; the others paint or load through a PaintBench and compare
 * the zones, the files and the JSON that is written back. The common rule is that what can't be
 * used now is kept or reported, while a design that asks for too much is refused or painted within
 * a limit of time.
 */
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
        // An answer counts only for the text that it confirms. 'older' isn't what is kept, so
        // 'mine' goes on waiting; the answer for 'mine' itself ends that.
        Answer("older");
        Assert.Equal(("mine", true), Choose(Item));
        Answer("mine");
        Assert.Equal(("theirs", false), Choose(Item));
        // The question was quicker than the design.
        Assert.Equal(("mine", false), Choose(Item, asked: (int)Util.UnixTimeNow()));
        // One second decides. A question asked in the second of the design may have been answered
        // without it, so 'mine' still wins, though it no longer waits; one asked a second later is
        // believed. The default of int.MaxValue is later than any design.
        Assert.Equal(("theirs", false), Choose(Item, asked: (int)Util.UnixTimeNow() + 1));

        static (string, bool) Choose(int item, int asked = int.MaxValue) => (PaintStore.Choose(item, "theirs", out bool waits, asked), waits);

        // Plays the server's confirmation by building the request by hand; nothing is sent. The
        // jobs are packed because a request carries them in that form.
        static void Answer(string jobs) => PaintStore.NoteSent(new KeyValueArg
        {
            Request = new ServerRequest(null, ServerRequestKind.PaintJobs, 0, default, "", [Keys.Item, Keys.Jobs], [$"{Item}", PackedText.Pack(jobs)]),
        });
    }

    [Fact]
    public void On_a_full_disk_the_player_hears_of_it_and_the_file_before_stays()
    {
        using var bench = new PaintBench();
        PaintWorkshop shop = bench.Shop;
        Colour();
        string file = Assert.Single(Directory.GetFiles(bench.Game.Folder + "/paint")), before = File.ReadAllText(file);
        // Where the new file would be written first there is a folder in its way, whoever writes.
        string[] inTheWay = [.. Enumerable.Range(0, 200).Select(thread => $"{file}.{Environment.ProcessId}-{thread}.new")];
        // A folder of the same name makes the writing fail as a full disk would. The name contains
        // the number of the writing thread, which the test can't know, so 200 of them are blocked.
        foreach (string folder in inTheWay) Directory.CreateDirectory(folder);
        Colour();
        bench.Game.Step(2);
        Assert.Equal(before, File.ReadAllText(file));
        Assert.Contains(bench.Game.Gui.Toasts, toast => toast.Text == bench.Game.Gui.Translate("paint_not_kept"));
        foreach (string folder in inTheWay) Directory.Delete(folder);
        Colour();
        // The second zone was never written but stayed in the workshop, so the next successful
        // writing brings it along with the third.
        Assert.Equal(3, shop.ZoneCount);
        Assert.NotEqual(before, File.ReadAllText(file));

        // Finish comes last so that the file can be looked at as soon as this returns.
        void Colour()
        {
            shop.BeginNewZone(ZoneKind.Colour);
            shop.AddColour(shop.FindRenderer("slide")!);
            PaintStore.Finish();
        }
    }

    [Fact]
    public void A_hostile_design_is_refused_or_cut_down()
    {
        const string zone = """{ "name": "a", "type": "colour", "colour": "1 0 0 1", "layer": "0", "renderer": "slide" }""";
        // A sound design gives the number of its zones and a refused one -1. Refused here are 33
        // zones, the same key twice, a far too large rectangle and one that isn't a number.
        Assert.Equal(1, DesignCheck.CountZones($$"""{ "zones": [{{zone}}] }"""));
        Assert.Equal(-1, DesignCheck.CountZones($$"""{ "zones": [{{string.Join(',', Enumerable.Repeat(zone, 33))}}] }"""));
        Assert.Equal(-1, DesignCheck.CountZones("""{ "zones": [], "zones": [] }"""));
        Assert.Equal(-1, DesignCheck.CountZones("""{ "zones": [{ "rectangle": "0 0 100000 100000" }] }"""));
        Assert.Equal(-1, DesignCheck.CountZones("""{ "zones": [{ "rectangle": "0 0 NaN 10" }] }"""));

        // Each triangle fills far more than the screen, and each part is named a thousand times.
        using var bench = new PaintBench();
        // A real decal is placed first and its JSON then spoiled, so that everything but the
        // changed values is as the game writes it.
        bench.Place("wolf", new(0, 0, 1280, 720));
        bench.Game.Click(ElementId.ApplyProjection);
        bench.Rest();
        JsonObject job = bench.Shop.BuildJobJson();
        JsonNode decal = job["zones"]![0]!;
        decal["rectangle"] = "0 0 2800 2800";
        decal["view"] = "1000000 0 0 0 0 1000000 0 0 0 0 1 0 0 0 0 1";
        var parts = (JsonArray)decal["renderers"]!;
        // A JSON node can have only one parent, so adding the same node again would throw; hence
        // the clone.
        for (int i = 0; i < 1000; i++) parts.Add(parts[0]!.DeepClone());
        TimeSpan before = Environment.CpuUsage.TotalTime;
        bench.Shop.LoadJobJson(job);
        bench.Shop.RepaintTextures(null);
        bench.Rest();
        // Processor time of the whole process, not time on the clock: work spread over several
        // threads counts in full, and a busy computer disturbs the result less.
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 30);
    }

    [Fact]
    public void What_cant_be_read_is_kept()
    {
        using var bench = new PaintBench();
        PaintWorkshop shop = bench.Shop;
        shop.LoadJobs("no store at all");
        Assert.Empty(shop.Zones);
        string aside = Assert.Single(Directory.GetFiles(bench.Game.Folder, "unread_*", SearchOption.AllDirectories));
        // Something may stand before the text in the file, so only its end is compared.
        Assert.EndsWith("no store at all", File.ReadAllText(aside));
        Assert.NotEmpty(bench.Game.Errors);

        // Parts that this model hasn't, a type that nobody knows, and one that is fine.
        var job = (JsonObject)JsonNode.Parse("""
            { "zones": [
                { "name": "a", "type": "colour", "colour": "1 0 0 1", "layer": "0", "renderer": "wheel" },
                { "name": "b", "type": "colour", "colour": "1 0 0 1", "layer": "0", "renderer": "slide" },
                { "name": "c", "type": "glow" },
                { "name": "d", "type": "projection", "colour": "1 0 0 1", "layer": "0", "pose": "0 0 10 0 0 0", "view": "1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 1",
                  "screen_width": "1280", "screen_height": "720", "rectangle": "0 0 100 100", "flip": "0", "decal": "animals/wolf", "renderers": [{ "name": "wheel" }] } ] }
            """)!;
        // A grip whose screw is a part of its own now: what lay on the rest is still there.
        JsonNode last = job["zones"]![3]!.DeepClone();
        last["name"] = "e";
        // One of the two parts is enough to keep a zone: 'e' still has the slide, while 'd' lay on
        // nothing but the missing wheel.
        last["renderers"] = new JsonArray(Touched("grip_left", "1"), Touched("slide", "0"));
        job["zones"]!.AsArray().Add(last);
        shop.LoadJobJson(job);
        // The workshop lists just the zones it can paint, but writes all five back in their old
        // order. Saving here therefore doesn't destroy what another model or game could read.
        Assert.Equal(["b", "e"], shop.Zones.Select(zone => zone.Name));
        Assert.Equal(["a", "b", "c", "d", "e"], shop.BuildJobJson()["zones"]!.AsArray().Select(zone => (string)zone!["name"]!));

        static JsonObject Touched(string part, string submeshes) =>
            new() { ["name"] = part, ["matrix"] = "1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 1", ["submeshes"] = submeshes };
    }
}
