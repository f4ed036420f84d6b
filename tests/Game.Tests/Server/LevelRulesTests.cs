/*
 * Checks the rules for rewards without a server or database: made-up facts of an item and the
 * values of a run go in, and the statistics, points, tokens and achievements gained come out. The
 * bits passed to Judge say which statistics were reached before, and the Bits of its result can be
 * passed on to the next run, as the tests of repeats do. Ranks and the text form of password
 * hashes are tested here as well.
 */
namespace Lockwork.Game.Tests.Server;

public class LevelRulesTests
{
    private static readonly ItemFacts pistol = Item(moves: 20);

    private static ItemFacts Item(int moves = 20, bool noOperating = false) =>
        new(6, IsFree: false, noOperating, moves, ["1:30", "1:00", "0:30"], [.. Enumerable.Repeat("25-3", 26)]);

    private static LevelGains Judge(ItemFacts item, uint bits, params (string Key, string Value)[] run) =>
        LevelRules.Judge(ServerRequestKind.ActivityResult, item, bits, 0, run.ToDictionary(pair => pair.Key, pair => pair.Value), tapRatioLimit: 10);

    private static uint All(params int[] statistics) => LevelProgress.Mask(statistics);

    /// <summary>
    /// Space, colon and dot all separate, and the parts from the right are seconds, minutes, hours
    /// and days. So 2.05 is 2 * 60 + 5 = 125, and "1 0:0.5" is 86400 + 5.
    /// </summary>
    [Theory]
    [InlineData("1:30", 90)]
    [InlineData("2.05", 125)]
    [InlineData("1 0:0.5", 86405)]
    [InlineData("", 0)]
    public void Target_times_are_read_from_the_right(string text, double seconds) => Assert.Equal(seconds, LevelRules.SecondsOf(text));

    /// <summary>
    /// 89 beats only the target of 90 seconds and adds 6; 29.9 beats all three and adds 6, 7 and 8.
    /// One hasty tap takes them away, and so does a time below 2 seconds, which is 20 moves at the
    /// limit of 10 taps. The order of the result is compared too.
    /// </summary>
    [Theory]
    [InlineData("95", "0", new[] { 3, 4, 10 })]
    [InlineData("89", "0", new[] { 3, 6, 4, 10 })]
    [InlineData("29.9", "0", new[] { 3, 6, 7, 8, 4, 10 })]
    [InlineData("29.9", "1", new[] { 3, 4, 10 })]
    [InlineData("2", "0", new[] { 3, 6, 7, 8, 4, 10 })]
    [InlineData("1.99", "0", new[] { 3, 4, 10 })]
    [InlineData("0", "0", new[] { 3, 4, 10 })]
    public void A_quick_run_beats_its_targets_unless_taps_were_hasty(string seconds, string hasty, int[] reached) =>
        Assert.Equal(reached, Judge(pistol, 0, (Keys.Activity, "timedstrip"), (Keys.Seconds, seconds), (Keys.Hasty, hasty)).Reached);

    [Fact]
    public void Hints_and_misses_cost_their_own_statistics()
    {
        // A blocked move costs statistic 10, a hint costs both 4 and 10. In the speed drill a
        // blocked move costs 19 and 20 and leaves 4.
        Assert.Equal([3, 4], Judge(pistol, 0, (Keys.Activity, "timedstrip"), (Keys.Seconds, "95"), (Keys.Blocked, "1")).Reached);
        Assert.Equal([3], Judge(pistol, 0, (Keys.Activity, "timedstrip"), (Keys.Seconds, "95"), (Keys.Hints, "1")).Reached);
        Assert.Equal([19, 20, 4], Judge(pistol, 0, (Keys.Activity, "speed"), (Keys.Moving, "3")).Reached);
        Assert.Equal([4], Judge(pistol, 0, (Keys.Activity, "speed"), (Keys.Moving, "3"), (Keys.Blocked, "1")).Reached);
    }

    [Fact]
    public void A_repeat_brings_a_tenth_rounded_up()
    {
        // The second run starts with the bits of the first, so it reaches nothing new: a tenth of
        // 25 is 2.5, rounded up to 3, and there are no tokens.
        LevelGains first = Judge(pistol, 0, (Keys.Activity, "strip")), second = Judge(pistol, first.Bits, (Keys.Activity, "strip"));
        Assert.Equal((25, 3, 3, 0), (first.Points, first.Tokens, second.Points, second.Tokens));
    }

    /// <summary>Also for who taps calmly, and for firearms that can't be operated.</summary>
    [Fact]
    public void The_last_statistic_completes_the_item()
    {
        // All that the item needs except 9, which the timing drill brings.
        uint before = All(0, 1, 2, 4, 5, 6, 7, 8, 10, 11, 13, 19, 20, 21, 3);
        LevelGains gains = Judge(pistol, before, (Keys.Activity, "timing"));
        Assert.Equal([9, Statistic.Complete], gains.Reached);
        // Earned has one bit for each achievement, at the place of its enum value. Equality means
        // these three and no others.
        Assert.Equal(1ul << (int)AchievementKind.AllRounder | 1ul << (int)AchievementKind.CompleteModel | 1ul << (int)AchievementKind.TimingDrill, gains.Earned);
        Assert.Contains(Statistic.Complete, Judge(Item(noOperating: true), before, (Keys.Activity, "timing")).Reached);
        Assert.DoesNotContain(Statistic.Complete, Judge(pistol, 0, (Keys.Activity, "timing")).Reached);

        // The speed drill opens last, so it is the last one for most.
        LevelGains speed = Judge(pistol, before & ~(1u << Statistic.Speed) | 1u << Statistic.Timing, (Keys.Activity, "speed"), (Keys.Moving, "1"));
        Assert.Contains(Statistic.Complete, speed.Reached);
        // A completed item still pays the tenth for a repeat.
        Assert.Equal(3, Judge(pistol, speed.Bits, (Keys.Activity, "strip")).Points);

        // This one has no timing drill.
        LevelGains without = Judge(pistol with { Id = Beginning.FirstPurchase }, before & ~(1u << Statistic.TimedStrip), (Keys.Activity, "timedstrip"), (Keys.Seconds, "100"));
        Assert.Contains(Statistic.Complete, without.Reached);
        Assert.True((without.Earned >> (int)AchievementKind.AllRounder & 1) != 0);
        // The bits hold no timing statistic, and yet the share is full, so Completion must leave
        // out the missing drill just as Judge does.
        Assert.Equal("100%", LevelProgress.Completion([new(Beginning.FirstPurchase, false, false, without.Bits)]));
    }

    /// <summary>
    /// For 20 moves 5 hasty taps are enough and 4 are not. An item with no moves, or a negative
    /// number of them, never reaches it, however many the taps.
    /// </summary>
    [Theory]
    [InlineData(20, "4", false)]
    [InlineData(20, "5", true)]
    [InlineData(0, "50", false)]
    [InlineData(-1, "50", false)]
    public void Many_hasty_taps_for_few_moves_are_quick_hands(int moves, string hasty, bool reached) =>
        Assert.Equal(reached, Judge(Item(moves), 0, (Keys.Activity, "timing"), (Keys.Hasty, hasty)).Reached.Contains(21));

    /// <summary>
    /// Both must suffice: 99 points stay at rank 0 even with 8 firearms, and with 600 points the
    /// second firearm lifts the rank from 2 to 3.
    /// </summary>
    [Theory]
    [InlineData(99, 8, 0)]
    [InlineData(100, 0, 1)]
    [InlineData(600, 1, 2)]
    [InlineData(600, 2, 3)]
    [InlineData(1_000_000, 8, 9)]
    public void A_rank_needs_points_and_firearms(int points, int firearms, int rank) => Assert.Equal(rank, Ranks.Of(points, firearms).Rank);

    [Fact]
    public void A_kept_password_is_known_again()
    {
        // Few rounds keep the test quick, and a single digit lets the last check below replace it.
        PasswordHash hash = PasswordHash.Of("secret", rounds: 3);
        PasswordHash? read = PasswordHash.Parse(hash.ToString());
        Assert.True(read!.Matches("secret"));
        Assert.False(read.Matches("Secret"));
        // Nothing, parts that are too short, one part too many, zero rounds and a number of rounds
        // that is none: each gives null and no exception.
        Assert.All(["", "3:aa:bb", hash + ":", "0" + hash.ToString()[1..], "x" + hash], text => Assert.Null(PasswordHash.Parse(text)));
    }
}
