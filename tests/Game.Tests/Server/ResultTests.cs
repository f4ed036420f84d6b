/*
 * Tests what the server makes of finished activities: the views they open, the coins and score
 * they bring, and their places in the rankings and in the feed of others. Finish sends a result
 * for item 6 as the player who entered last, and desk.EnterAsGuest switches to somebody new.
 * Rankings come back as lines of fields parted by bars, which small local functions cut down to
 * what a test compares. Times are sent as text and the desk's clock stands still unless a test
 * advances it, so places and dates can be foretold exactly.
 */
using System.Globalization;

namespace Lockwork.Game.Tests.Server;

/// <summary>
/// xUnit makes a new instance for each case, so names, runs and places start afresh and no test
/// sees the results of another.
/// </summary>
public sealed class ResultTests : IDisposable
{
    private readonly Desk desk = new();

    public ResultTests() => desk.EnterAsGuest();

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// The extra pairs come after item and activity, so a test states only what is special about
    /// its run.
    /// </summary>
    private Dictionary<string, string> Finish(string activity, params (string, string)[] pairs) =>
        desk.Ask(ServerRequestKind.ActivityResult, [(Keys.Item, "6"), (Keys.Activity, activity), .. pairs]);

    /// <summary>Each opens the next view of the item.</summary>
    [Theory]
    [InlineData("timedstrip", "3,4,10,5,11,")]
    [InlineData("strip", "13,")]
    [InlineData("assemble", "1,")]
    [InlineData("disassemble", "0,")]
    [InlineData("operate", "2,")]
    [InlineData("timing", "9,")]
    [InlineData("speed", "19,4,")]
    [InlineData("challenge", null)]
    public void An_activity_reaches_its_statistics(string activity, string? reached)
    {
        // A slow run still opens its views. For the challenge nothing is expected, and null means
        // that the key is missing from the answer.
        Dictionary<string, string> answer = Finish(activity, (Keys.Seconds, "500"));
        Assert.Equal(("0", reached), (answer[Keys.Result], answer.GetValueOrDefault(Keys.Reached)));
        // It is the player's first result, so his whole score must be what this one gained.
        Assert.Equal(answer[Keys.Score], answer[Keys.Gained]);
        Assert.Equal(answer["done6"], desk.Ask(ServerRequestKind.Profile)["done6"]);
    }

    [Fact]
    public void What_was_reached_before_brings_a_tenth()
    {
        // The two results are sent in this order: the first pays 20, the second a tenth of it, 2,
        // which makes 22.
        Dictionary<string, string> first = Finish("strip"), second = Finish("strip");
        Assert.Equal(("20", "20"), (first["reward_13"], first[Keys.Currency]));
        Assert.Equal(("2", "22", false), (second["repeat_13"], second[Keys.Currency], second.ContainsKey(Keys.Reached)));
    }

    [Fact]
    public void A_second_copy_counts_nothing()
    {
        (string, string)[] run = [(Keys.Seconds, "60"), (Keys.Once, "0123456789012345"), (Keys.Logged, "2026-05-01T10:00:00+02:00")];
        // Both copies bear the same mark. The second repeats score and progress but reports a gain
        // of 0, and the table keeps one run.
        Dictionary<string, string> first = Finish("timedstrip", run), second = Finish("timedstrip", run);
        Assert.Equal((first[Keys.Score], first["done6"], "0"), (second[Keys.Score], second["done6"], second[Keys.Gained]));
        Assert.Equal(1, desk.Number("SELECT count(*) FROM run"));
    }

    [Fact]
    public void A_run_without_a_server_counts_for_its_day()
    {
        // Three days pass first, so that yesterday, when the run is said to have taken place, is
        // later than the making of the account.
        desk.Clock.Advance(3 * 24 * 3600);
        string logged = desk.Clock.GetUtcNow().AddDays(-1).ToString(Keys.LoggedFormat, CultureInfo.InvariantCulture);
        Finish("timedstrip", (Keys.Seconds, "60"), (Keys.Logged, logged));
        // A time in the future isn't believed: this run is stored with the present time, as the
        // check of its 70 seconds shows.
        Finish("timedstrip", (Keys.Seconds, "70"), (Keys.Logged, "2099-01-01T10:00:00+02:00"));
        Assert.Equal(desk.Clock.GetUtcNow().AddDays(-1).ToUnixTimeSeconds(), desk.Number("SELECT at FROM run WHERE seconds = 60"));
        Assert.Equal(desk.Clock.GetUtcNow().ToUnixTimeSeconds(), desk.Number("SELECT at FROM run WHERE seconds = 70"));
        // Whoever's clock went wrong before may have an account of the future.
        desk.Change("UPDATE account SET created = 4000000000");
        Assert.Equal("0", Finish("timedstrip", (Keys.Seconds, "80"), (Keys.Logged, logged))[Keys.Result]);
    }

    [Fact]
    public void Who_watches_a_drill_has_no_run_and_only_others_hear_of_it()
    {
        Finish("strip");
        Finish("challenge", (Keys.Seconds, "60"));
        // Only the strip counts as a run; the challenge adds none.
        Assert.Equal("1", desk.Ask(ServerRequestKind.Profile)[Keys.Runs]);
        // The player's own deeds don't appear in his own feed.
        Assert.Empty(Feed());
        desk.EnterAsGuest();
        // The newest comes first: the challenge, marked as watched, and then the strip with status
        // 0. Each record is a text of lines such as name = value, of which the status is picked.
        Assert.Equal([FeedWords.Watched, "0"], Feed().Select(row => row.Split('\n').First(line => line.StartsWith(FeedWords.Status)).Split(" = ")[1]));

        string[] Feed() => [.. desk.Ask(ServerRequestKind.Feed).Where(pair => pair.Key.StartsWith(Keys.Record)).Select(pair => pair.Value)];
    }

    [Fact]
    public void The_quickest_leads_the_ranking()
    {
        // Times are given as multiples of the item's own target, so the expected scores hold even
        // if the target changes. The score is 100 divided by the multiple, cut to a whole number:
        // 0.5 gives 200, 0.625 gives 160, 0.5625 gives 177.
        double target = LevelRules.SecondsOf(desk.Files.Catalogue.Items.First(item => item.Facts.Id == 6).Facts.Targets[0]);
        Finish("timedstrip", (Keys.Seconds, TargetTimes(1)));
        // Places count from 0. This hasty run leads the list of all but is missing from the clean
        // and the calm one, where Guest 1 keeps his 100.
        Assert.Equal("0", Finish("timedstrip", (Keys.Seconds, TargetTimes(0.5)), (Keys.Hasty, "3"))[Keys.Place]);
        desk.EnterAsGuest();
        // A blocked run isn't clean, but it is still calm, so Guest 2 leads the calm list with its
        // 160.
        Dictionary<string, string> slower = Finish("timedstrip", (Keys.Seconds, TargetTimes(0.625)), (Keys.Blocked, "1"));
        Assert.Equal("1", slower[Keys.Place]);
        Assert.DoesNotContain("reward_5", slower.Keys);

        // Nobody takes twenty parts off in a moment.
        Assert.Equal("-1", Finish("timedstrip", (Keys.Seconds, "0.001"))[Keys.Place]);

        // The game tells who takes a hint that his run is neither clean nor calm.
        Finish("timedstrip", (Keys.Seconds, TargetTimes(0.5625)), (Keys.Hints, "1"));

        Assert.Equal(["Guest 1 200", "Guest 2 177"], Ranking("all"));
        Assert.Equal(["Guest 1 100"], Ranking("clean"));
        Assert.Equal(["Guest 2 160", "Guest 1 100"], Ranking("calm"));
        // Nor has it the marks of such runs in the list of all.
        Assert.EndsWith("|1||1|-1|0|-1|1", desk.Ask(ServerRequestKind.ItemLeaderboard, (Keys.Item, "6"), (Keys.Topic, "alltime"), (Keys.Choice, "all"))[Keys.Rows]);
        // The three titles are the leaders of the lists checked above, in the order all, clean,
        // calm.
        Dictionary<string, string> best = desk.Ask(ServerRequestKind.ItemRecords, (Keys.Item, "6"));
        Assert.Equal(("Guest 1", "Guest 1", "Guest 2"), (best["title1"], best["title2"], best["title3"]));

        // The cards of the item page lead to the list of today, and show who leads there.
        desk.Clock.Advance(24 * 3600);
        Assert.DoesNotContain("title1", desk.Ask(ServerRequestKind.ItemRecords, (Keys.Item, "6")).Keys);

        // The invariant culture keeps the decimal point, whatever language the machine is set to.
        string TargetTimes(double times) => (target * times).ToString(CultureInfo.InvariantCulture);

        string[] Ranking(string choice) =>
        [
            .. desk.Ask(ServerRequestKind.ItemLeaderboard, (Keys.Item, "6"), (Keys.Topic, "alltime"), (Keys.Choice, choice))[Keys.Rows]
                .Split('\n').Select(row => row.Split('|')).Select(row => $"{row[0]} {row[2]}"),
        ];
    }

    /// <summary>The list tells hundredths of a second, of which a score knows nothing.</summary>
    [Fact]
    public void Of_equal_scores_the_quicker_run_leads()
    {
        // The slower run comes first, so that each guest leads when he finishes and the second has
        // to push the first one down.
        foreach (string seconds in (string[])["57.2", "57.1"])
        {
            desk.EnterAsGuest();
            Dictionary<string, string> answer = Finish("timedstrip", (Keys.Seconds, seconds));
            Assert.Equal(("0", true, true), (answer[Keys.Place], answer.ContainsKey("reward_5"), answer.ContainsKey("reward_11")));
        }
        Dictionary<string, string> list = desk.Ask(ServerRequestKind.ItemLeaderboard, (Keys.Item, "6"), (Keys.Topic, "alltime"), (Keys.Choice, "all"));
        string[][] rows = [.. list[Keys.Rows].Split('\n').Select(static row => row.Split('|'))];
        // Field 3 is the time and field 2 the score. The scores must be equal, or the test would
        // say nothing about how a tie is broken.
        Assert.Equal(("57.1", "57.2", rows[0][2]), (rows[0][3], rows[1][3], rows[1][2]));
        Assert.Equal(rows[0][0], desk.Ask(ServerRequestKind.ItemRecords, (Keys.Item, "6"))["title1"]);
        Assert.Equal(("1", "0"), (desk.Ask(ServerRequestKind.Profile)[Keys.A], desk.Ask(ServerRequestKind.Profile, (Keys.Id, "2"))[Keys.A]));
        // Slower than his own 57.1, yet still place 0: a player's earlier run doesn't stand in his
        // way.
        Assert.Equal("0", Finish("timedstrip", (Keys.Seconds, "57.2"))[Keys.Place]);
    }

    [Fact]
    public void On_the_range_the_first_to_reach_a_score_leads()
    {
        string range = desk.Files.Catalogue.Items.First(item => item.Facts.IsFree).Key;
        // Score and seconds are the same for both guests, so only the minute between them can
        // decide.
        foreach (string place in (string[])["0", "1"])
        {
            Assert.Equal(place, desk.Ask(ServerRequestKind.RangeResult, (Keys.Item, range), (Keys.Results, Keys.NoResults), (Keys.Score, "70"), (Keys.Seconds, "30"))[Keys.Place]);
            desk.EnterAsGuest();
            desk.Clock.Advance(60);
        }
        string rows = desk.Ask(ServerRequestKind.ItemLeaderboard, (Keys.Item, range), (Keys.Topic, "alltime"), (Keys.Choice, "all"))[Keys.Rows];
        Assert.Equal(["Guest 1", "Guest 2"], rows.Split('\n').Select(static row => row.Split('|')[0]));
    }

    [Fact]
    public void Exercises_of_the_range_count_too()
    {
        // The place of an exercise in the list, counted from 0, added to 15 gives the view it
        // opens. The second one failed, so 16 is missing.
        Dictionary<string, string> answer = desk.Ask(ServerRequestKind.RangeResult, (Keys.Item, "6"), (Keys.Results, "1,0,1,1"), (Keys.Score, "70"), (Keys.Seconds, "30"));
        Assert.Equal(("15,17,18,5,11,", "999"), (answer[Keys.Reached], answer[Keys.Exercises]));
        // Of a range nothing else can be reached.
        string range = desk.Files.Catalogue.Items.First(item => item.Facts.IsFree).Key;
        answer = desk.Ask(ServerRequestKind.RangeResult, (Keys.Item, range), (Keys.Results, "1,1,1,1"), (Keys.Score, "70"), (Keys.Seconds, "30"));
        Assert.Equal("15,16,17,18,5,11,12,", answer[Keys.Reached]);
    }
}
