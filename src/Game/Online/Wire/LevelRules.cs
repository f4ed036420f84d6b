namespace Lockwork.Game.Online.Wire;

/// <summary>What a finished run reaches and brings. The server asks here, and so does the game while it is without one.</summary>
public static class LevelRules
{
    /// <summary>With each of these an item was used in every way.</summary>
    private static readonly uint allRound = LevelProgress.Mask(Statistic.Disassembled, Statistic.Assembled, Statistic.Operated,
        Statistic.TimedStrip, Statistic.Timing, Statistic.Stripped, Statistic.Speed);

    /// <summary>In seconds: no hand is quicker, nor does a part move out of the way in less.</summary>
    private const double QuickestMove = 0.1;

    private static readonly double[] timeUnits = [1, 60, 60 * 60, 24 * 60 * 60];

    /// <param name="kind">That of an activity, a checklist or the range.</param>
    /// <param name="bits">Reached so far with the item.</param>
    /// <param name="run">The pairs of the question.</param>
    /// <param name="isBest">Of all runs with this item, which only the server can know.</param>
    /// <param name="isBestOfDay">The same of today's.</param>
    public static LevelGains Judge(ServerRequestKind kind, ItemFacts item, uint bits, ulong achievements,
        IReadOnlyDictionary<string, string> run, int tapRatioLimit, bool isBest = false, bool isBestOfDay = false)
    {
        var tally = new Tally(item, new LevelGains(item.Id, bits, achievements));
        if (kind == ServerRequestKind.RangeResult) JudgeRange(tally, run.Text(Keys.Results).Split(','));
        else JudgeActivity(tally, run);
        if (isBest) tally.Reach(Statistic.Record);
        if (isBestOfDay) tally.Reach(Statistic.DayRecord);
        uint reachable = LevelProgress.ReachableBy(item.Id, item.IsFree, item.NoOperating);
        bool isTimed = run.Text(Keys.Activity) is "timedstrip" or "timing";
        if (isTimed) JudgeHands(tally, reachable, run.Int(Keys.Hasty), tapRatioLimit);
        // Whichever run was the last one completes the item. What that brings again comes with these alone.
        if (isTimed || kind == ServerRequestKind.RangeResult || (bits & 1u << Statistic.Complete) == 0) JudgeWholeItem(tally, reachable);
        return tally.Gains;
    }

    /// <summary>For the rankings: 100 is the item's first target time, 200 half of it. 0 when there is no such time, or it can't be true.</summary>
    public static int ScoreOf(ItemFacts item, double seconds) =>
        IsPossible(item, seconds) ? (int)Math.Min(100 * SecondsOf(item.Targets[0]) / seconds, int.MaxValue) : 0;

    private static bool IsPossible(ItemFacts item, double seconds) => seconds > 0 && seconds >= QuickestMove * item.Moves;

    /// <summary>Up to four numbers between ' ', '.' and ':', of which the last are seconds.</summary>
    public static double SecondsOf(string time)
    {
        string[] parts = time.Split(' ', '.', ':');
        double seconds = 0;
        for (int i = 0; i < Math.Min(parts.Length, timeUnits.Length); i++)
            if (Util.TryParseInt(parts[^(i + 1)], out int number)) seconds += number * timeUnits[i];
        return seconds;
    }

    /// <summary>"40", ",1" or "40,1".</summary>
    public static (int Points, int Tokens) ReadReward(string reward)
    {
        string[] numbers = reward.Split(',', '-', '/', ':');
        Util.TryParseInt(numbers[0], out int points);
        Util.TryParseInt(numbers.Length > 1 ? numbers[1] : "", out int tokens);
        return (points, tokens);
    }

    /// <summary>Whoever taps so often while parts still move has quick hands: in percent of the moves.</summary>
    public static int QuickHandsLimit(int tapRatioLimit) => 2 * tapRatioLimit;

    private static void JudgeRange(Tally tally, string[] exercises)
    {
        bool all = true;
        for (int i = 0; i < 3; i++)
        {
            if (IsDone(i)) tally.Reach(Statistic.FirstExercise + i);
            else all = false;
        }
        if (!IsDone(3)) return;
        tally.Reach(Statistic.LastExercise);
        if (all) tally.Earn(AchievementKind.PerfectExercise);

        bool IsDone(int i) => i < exercises.Length && exercises[i] == Keys.Yes;
    }

    private static void JudgeActivity(Tally tally, IReadOnlyDictionary<string, string> run)
    {
        bool noHints = run.Int(Keys.Hints) == 0, noMisses = run.Int(Keys.Blocked) == 0;
        switch (run.Text(Keys.Activity))
        {
            case "timedstrip":
                tally.Reach(Statistic.TimedStrip);
                if (run.Int(Keys.Hasty) == 0) JudgeTime(tally, run.Number(Keys.Seconds));
                if (noHints) tally.Reach(Statistic.NoHints, AchievementKind.NoHints);
                if (noHints && noMisses) tally.Reach(Statistic.NoMistakes, AchievementKind.NoMistakes);
                tally.Earn(AchievementKind.TimedStrip);
                break;
            case "strip":
                tally.Earn(AchievementKind.Stripped);
                tally.Reach(Statistic.Stripped);
                break;
            case "assemble":
                tally.Earn(AchievementKind.Assembled);
                tally.Reach(Statistic.Assembled);
                break;
            case "disassemble":
                tally.Earn(AchievementKind.Disassembled);
                tally.Reach(Statistic.Disassembled);
                break;
            case "operate":
                tally.Earn(AchievementKind.Operated);
                tally.Reach(Statistic.Operated);
                break;
            case "timing":
                tally.Reach(Statistic.Timing, AchievementKind.TimingDrill);
                break;
            case "speed":
                if (noHints && noMisses) JudgeSpeed(tally, run.Int(Keys.Moving));
                if (noHints) tally.Reach(Statistic.NoHints, AchievementKind.NoHints);
                break;
        }
    }

    // Each target counts only below those before it.
    private static void JudgeTime(Tally tally, double seconds)
    {
        for (int i = 0; i < 3 && IsPossible(tally.Item, seconds) && seconds < SecondsOf(tally.Item.Targets[i]); i++) tally.Reach(Statistic.FirstTime + i);
    }

    private static void JudgeSpeed(Tally tally, int mostMovingAtOnce)
    {
        tally.Reach(Statistic.Speed, AchievementKind.NoMistakes);
        if (mostMovingAtOnce <= 2) return;
        tally.Reach(Statistic.PartsInFlight);
        tally.Earn(AchievementKind.PartsInFlight);
    }

    private static void JudgeHands(Tally tally, uint reachable, int hastyTaps, int tapRatioLimit)
    {
        if (hastyTaps > 0 && (reachable & 1 << Statistic.QuickHands) != 0 && PercentOfMoves(hastyTaps, tally.Item.Moves) > QuickHandsLimit(tapRatioLimit))
            tally.Reach(Statistic.QuickHands, AchievementKind.QuickHands);
    }

    private static void JudgeWholeItem(Tally tally, uint reachable)
    {
        uint ways = allRound & reachable;
        if (ways != 0 && (tally.Gains.Bits & ways) == ways) tally.Earn(AchievementKind.AllRounder);
        uint others = reachable & ~(1u << Statistic.Complete);
        if ((tally.Gains.Bits & others) == others) tally.Reach(Statistic.Complete, AchievementKind.CompleteModel);
    }

    private static long PercentOfMoves(int taps, int moves) => moves switch
    {
        0 => 0,
        -1 => -100L * taps,
        _ => 100L * taps / moves,
    };

    private readonly record struct Tally(ItemFacts Item, LevelGains Gains)
    {
        /// <summary>What is reached again brings a tenth, and no achievement.</summary>
        public void Reach(int statistic, AchievementKind achievement = AchievementKind.None)
        {
            string reward = statistic < Item.Rewards.Length && Item.Rewards[statistic].Length > 0 ? Item.Rewards[statistic] : "0";
            (int points, int tokens) = ReadReward(reward);
            if ((Gains.Bits & 1u << statistic) != 0)
            {
                points = (points + 9) / 10;
                tokens = 0;
                Gains.Lines.Add(new(Pairs.Key(Keys.LaterReward, statistic), Pairs.Text(points)));
            }
            else
            {
                Gains.Bits |= 1u << statistic;
                Gains.Reached.Add(statistic);
                Gains.Lines.Add(new(Pairs.Key(Keys.FirstReward, statistic), reward));
                if (achievement != AchievementKind.None) Earn(achievement);
            }
            Gains.Points += points;
            Gains.Tokens += tokens;
        }

        public void Earn(AchievementKind achievement)
        {
            ulong bit = 1ul << (int)achievement;
            Gains.Earned |= bit & ~Gains.Achievements;
            Gains.Achievements |= bit;
        }
    }
}
