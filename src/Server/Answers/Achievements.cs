/*
 * Decides which lasting achievements a player has reached and marks them in the account and in the
 * answer. Check gathers the player's Facts, walks the table of conditions and hands each one newly
 * reached to Earn. Earn sets a bit in the account's mask and the same bit in the answer, so the
 * account tells what is held and the answer what is new. Refresh does this for a question that
 * asks for nothing else.
 */
namespace Lockwork.Server;

/// <summary>Achievements that no single run earns. They are told with the answer that comes after each result, and with what earns them.</summary>
internal static class Achievements
{
    /// <summary>
    /// PlaceOf's result must be below TopPlaces: 9 is among the best, 10 is not.
    /// </summary>
    private const int Week = 7, Month = 30, TopPlaces = 10, Popular = 10;

    /// <summary>
    /// Conditions see the player only through Facts. AllModels asks for more than zero, since 0 ==
    /// 0 would otherwise reward a player with nothing. The exercises are four neighbouring bits of
    /// one item: bits 0101 give 5, which is enough for FirstExercise but not for AllExercises,
    /// which needs 15 within a single item. Rank counts from 0, so FifthLevel begins at 4.
    /// </summary>
    private static readonly (AchievementKind Kind, Func<Facts, bool> IsReached)[] rows =
    [
        (AchievementKind.FirstModel, static facts => facts.Firearms >= 1),
        (AchievementKind.FiveModels, static facts => facts.Firearms >= 5),
        (AchievementKind.SixModels, static facts => facts.Firearms >= 6),
        (AchievementKind.SevenModels, static facts => facts.Firearms >= 7),
        (AchievementKind.AllModels, static facts => facts.Firearms > 0 && facts.Firearms == facts.AllFirearms),
        (AchievementKind.ThousandPoints, static facts => facts.Player.Score >= 1000),
        (AchievementKind.TenThousandPoints, static facts => facts.Player.Score >= 10_000),
        (AchievementKind.HundredThousandPoints, static facts => facts.Player.Score >= 100_000),
        (AchievementKind.WeekInARow, static facts => facts.Player.DaysInRow >= Week),
        (AchievementKind.MonthInARow, static facts => facts.Player.DaysInRow >= Month),
        (AchievementKind.FirstFriend, static facts => facts.Count("friend") >= 1),
        (AchievementKind.TenFriends, static facts => facts.Count("friend") >= 10),
        (AchievementKind.PublishedDesign, static facts => facts.Count("design") > 0),
        (AchievementKind.PopularDesign, static facts => facts.MostVotes >= Popular),
        (AchievementKind.TimingMaster, static facts => facts.HasAll(Statistic.Timing)),
        (AchievementKind.FirstExercise, static facts => facts.Progress.Any(static item => (item.Bits >> Statistic.FirstExercise & 15) != 0)),
        (AchievementKind.AllExercises, static facts => facts.Progress.Any(static item => (item.Bits >> Statistic.FirstExercise & 15) == 15)),
        (AchievementKind.FourCompleteModels, static facts => facts.With(Statistic.Complete) >= 4),
        (AchievementKind.FirstPlace, static facts => facts.With(Statistic.Record) > 0),
        (AchievementKind.BestOfTheDay, static facts => facts.With(Statistic.DayRecord) > 0),
        (AchievementKind.TopTen, static facts => facts.IsAmongBest),
        (AchievementKind.FifthLevel, static facts => facts.Rank >= 4),
        (AchievementKind.HighestLevel, static facts => facts.Rank == Ranks.Points.Length - 1),
    ];

    public static void Refresh(Question question)
    {
        // The plain answer is given first; Check then adds to it what was earned.
        question.Done();
        Check(question);
    }

    public static void Check(Question question)
    {
        // One Facts serves the whole pass, so progress is gathered once and not for each row.
        var facts = new Facts(question);
        // Has comes first: an achievement already held costs no database query.
        foreach ((AchievementKind kind, Func<Facts, bool> isReached) in rows)
            if (!Has(question.Player, kind) && isReached(facts)) Earn(question, kind);
    }

    /// <summary>Once each.</summary>
    public static void Earn(Question question, AchievementKind kind)
    {
        if (Has(question.Player, kind)) return;
        // The kind is a bit number and has to stay within 0 to 63. C# takes the shift modulo 64,
        // so a kind of 64 would share bit 0.
        ulong bit = 1ul << (int)kind;
        question.Player.Achievements |= bit;
        // One answer can carry several achievements, so the bits already in it are read back and
        // joined: kind 2 gives 4, and kind 3 after it makes 4 | 8 = 12.
        Util.TryParseULong(question.Answer.Text(Keys.Earned), out ulong earned);
        question.Answer.Put(Keys.Earned, earned | bit);
    }

    public static bool Has(Account player, AchievementKind kind) => (player.Achievements >> (int)kind & 1) != 0;

    /// <summary>
    /// Progress and the two firearm counts are taken at construction; the other members query or
    /// compute at each use.
    /// </summary>
    private sealed class Facts
    {
        private readonly Question question;

        public Facts(Question question)
        {
            this.question = question;
            Progress = [.. ProfileAnswer.AllProgress(question, question.Progress)];
            Firearms = Progress.Count(static item => Ranks.Counts(item.Bits));
            // Free items don't raise the total that AllModels compares with.
            AllFirearms = Progress.Count(static item => !item.IsFree);
        }

        public Account Player => question.Player;
        public LevelProgress[] Progress { get; }
        public int Firearms { get; }
        public int AllFirearms { get; }
        public int Rank => Ranks.Of((int)Player.Score, Firearms).Rank;

        /// <summary>Votes for the best liked of the player's designs.</summary>
        public long MostVotes => question.Database.Number(
            """
            SELECT count(*) AS votes FROM vote JOIN design ON design.id = vote.design
            WHERE design.account = $1 AND kind = $2 GROUP BY vote.design ORDER BY votes DESC LIMIT 1
            """,
            Player.Id, GalleryWords.VotedFor);

        /// <summary>With any item.</summary>
        public bool IsAmongBest => question.Database
            .Rows("SELECT DISTINCT item, activity FROM run WHERE account = $1 AND score > 0", static row => (row.GetInt32(0), row.GetInt32(1)), Player.Id)
            .Exists(run => Rankings.PlaceOf(question, run.Item1, run.Item2, Player.Id, last: TopPlaces) < TopPlaces);

        /// <summary>The player's rows in a table.</summary>
        public long Count(string table) => question.Database.Number($"SELECT count(*) FROM {table} WHERE account = $1", Player.Id);

        /// <summary>With every firearm that offers it.</summary>
        public bool HasAll(int statistic) => Progress.Count(item => (item.Reachable >> statistic & 1) != 0) is > 0 and var all && With(statistic) == all;

        /// <summary>
        /// Counts the items that have this bit: Bits of 1010 count for statistic 3, not for 2.
        /// HasAll compares the result with the number of items whose Reachable has the bit, and
        /// fails when that is zero.
        /// </summary>
        public int With(int statistic) => Progress.Count(item => (item.Bits >> statistic & 1) != 0);
    }
}
