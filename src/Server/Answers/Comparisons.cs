namespace Lockwork.Server;

/// <summary>Each day two firearms are compared: the player says to which one each part belongs.</summary>
internal static class Comparisons
{
    private const int Days = 7;

    /// <summary>Of each firearm the largest parts are asked about: all of them would be sixty questions, half of them about springs and levers that look alike.</summary>
    private const int MostAsked = 12;

    /// <summary>For one day's pair: a few firearms don't have seven.</summary>
    private const int MostDraws = 100;

    /// <summary>1 January 1970 was a Thursday.</summary>
    private const int MondayOffset = 3;

    /// <summary>The week's pairs, and what became of them.</summary>
    public static void Write(Question question, Account player)
    {
        int today = question.DayOf(question.Now), week = WeekOf(today);
        (int First, int Second)[] pairs = PairsOf(question, week);
        if (pairs.Length == 0) return;
        int done = DoneIn(week, player);
        int count = System.Numerics.BitOperations.PopCount((uint)done);
        question.Answer[Keys.Pairs] = string.Join(' ', pairs.Select(static pair => $"{Pairs.Text(pair.First)}-{Pairs.Text(pair.Second)}"));
        question.Answer.Put(Keys.PairsDone, done);
        question.Answer.Put(Keys.PairsDay, today);
        question.Answer.Put(Keys.PairsOpen, Math.Max(0, SlotOf(today) + 1 - count));
        question.Answer.Put(Keys.PairsGained, count * Tuning.PairReward + (count == Days ? Tuning.WeekReward : 0));
        question.Answer.Put(Keys.PairsReward, Tuning.PairReward);
        question.Answer.Put(Keys.PairsWeekReward, Tuning.WeekReward);
    }

    /// <summary>Both models of a day, or any two.</summary>
    public static void Open(Question question)
    {
        int slot = question.Asked.Int(Keys.Slot, -1), now = question.DayOf(question.Now);
        // A game hears of midnight a little later: on a Monday it still shows the pairs of the week before.
        int today = Math.Clamp(question.Asked.Int(Keys.PairsDay, now), now - Days, now);
        (int First, int Second)[] pairs = PairsOf(question, WeekOf(today));
        bool isDaily = slot >= 0 && slot < pairs.Length;
        Item? first = isDaily ? question.Catalogue.Find(pairs[slot].First) : question.Catalogue.Find(question.Asked.Text(Keys.First));
        Item? second = isDaily ? question.Catalogue.Find(pairs[slot].Second) : question.Catalogue.Find(question.Asked.Text(Keys.Second));
        if (first == null || second == null)
        {
            question.Refuse(Sentence.NoComparison);
            return;
        }
        question.Done();
        question.Answer.Put(Keys.Quiz, isDaily ? today - SlotOf(today) + slot : -1);
        question.Answer[Keys.Answers] = Secret.Draw();
        question.Answer.Put(Keys.Limit, MostAsked);
        Tell(question, first, 0);
        Tell(question, second, 1);
    }

    /// <summary>Each day's pair brings something once, from its day on; the seventh more.</summary>
    public static void Finish(Question question)
    {
        Account player = question.Player;
        int day = question.Asked.Int(Keys.Quiz, -1), today = question.DayOf(question.Now), week = WeekOf(day), thisWeek = WeekOf(today);
        int done = DoneIn(week, player), bit = 1 << Days - 1 - SlotOf(day);
        // What was begun on a Sunday may end on Monday.
        bool isInTime = week == thisWeek && day <= today || week == thisWeek - 1 && player.PairsWeek != thisWeek;
        bool isOpen = isInTime && (done & bit) == 0 && PairsOf(question, week).Length > 0;
        bool counts = isOpen && question.Asked.IsYes(Keys.Finished);
        int gain = 0;
        bool isFinal = false;
        if (counts) (player.PairsWeek, player.PairsDone) = (week, done | bit);
        // Whoever never heard what it has brought asks again.
        if (counts || Results.HasCounted(question))
        {
            isFinal = player.PairsDone == (1 << Days) - 1;
            gain = Tuning.PairReward + (isFinal ? Tuning.WeekReward : 0);
        }
        if (counts)
        {
            player.Score += gain;
            player.Currency += gain;
            Results.NoteCounted(question);
        }
        question.Done();
        if (question.Asked.IsYes(Keys.Finished) && question.Asked.Int(Keys.LivesLost, -1) == 0) Achievements.Earn(question, AchievementKind.NoLifeLost);
        if (counts) Achievements.Earn(question, AchievementKind.FirstComparison);
        if (isFinal) Achievements.Earn(question, AchievementKind.AllPairsOfAWeek);
        Write(question, player);
        Ranks.Of((int)player.Score, question.Progress.Values.Count(Ranks.Counts)).Write(question.Answer);
        question.Answer.Put(Keys.Gain + "1", gain);
        question.Answer.Put(Keys.Gain + "2", 0);
        question.Answer.Put(Keys.Gain + "3", gain);
        // All parts were placed: the game congratulates.
        question.Answer.Put(Keys.Final, question.Asked.IsYes(Keys.Finished) ? 1 : 0);
    }

    /// <summary>Leaves a part out of the quiz, or takes it in again.</summary>
    public static void SkipPart(Question question)
    {
        string model = question.Asked.Text(Keys.Model);
        int part = question.Asked.Int(Keys.Part);
        bool isMarked = question.Asked.IsYes(Keys.Marked);
        string change = isMarked ? "INSERT OR IGNORE INTO skipped VALUES ($1, $2)" : "DELETE FROM skipped WHERE model = $1 AND part = $2";
        question.Database.Do(change, model, part);
        question.Done();
        question.Answer[Keys.Model] = model;
        question.Answer.Put(Keys.Part, part);
        question.Answer.Put(Keys.Marked, isMarked ? 1 : 0);
        question.Answer[Keys.Skipped] = SkippedOf(question, model);
    }

    public static void ClearSkipped(Question question)
    {
        question.Database.Do("DELETE FROM skipped WHERE model = $1", question.Asked.Text(Keys.Model));
        question.Done();
        question.Answer[Keys.Model] = question.Asked.Text(Keys.Model);
    }

    private static void Tell(Question question, Item item, int side)
    {
        string number = Pairs.Text(side + 1), suffix = Keys.ComparisonSuffixes[side];
        Models.Tell(question, item, item.Key, number, suffix);
        question.Answer[Keys.Label + number] = item.Text("name", question.Language);
        question.Answer[Keys.Skipped + suffix] = SkippedOf(question, item.Key);
    }

    /// <summary>A part's id on each line.</summary>
    private static string SkippedOf(Question question, string model) => string.Join('\n', question.Database.Rows(
        "SELECT part FROM skipped WHERE model = $1", static row => Pairs.Text(row.GetInt64(0)), model));

    private static int WeekOf(int day) => (day + MondayOffset) / Days;

    private static int SlotOf(int day) => (day + MondayOffset) % Days;

    private static int DoneIn(int week, Account player) => player.PairsWeek == week ? player.PairsDone : 0;

    /// <summary>Other pairs each day and each week, as far as there are others; the same for everybody.</summary>
    private static (int First, int Second)[] PairsOf(Question question, int week)
    {
        int[] items = [.. question.Catalogue.Items.Where(static item => item.IsBrowsable).Select(static item => item.Id)];
        if (items.Length < 2) return [];
        var random = new Random(week);
        var pairs = new (int, int)[Days];
        for (int day = 0; day < Days; day++)
        {
            int draws = MostDraws;
            do
            {
                int first = random.Next(items.Length), second = (first + random.Next(1, items.Length)) % items.Length;
                pairs[day] = (items[first], items[second]);
            }
            while (--draws > 0 && WasBefore(pairs, day));
        }
        return pairs;
    }

    private static bool WasBefore((int First, int Second)[] pairs, int day)
    {
        (int first, int second) = pairs[day];
        return pairs.AsSpan(0, day).ContainsAny((first, second), (second, first));
    }
}
