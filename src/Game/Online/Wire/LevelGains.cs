namespace Lockwork.Game.Online.Wire;

/// <summary>What a finished run has brought.</summary>
public sealed class LevelGains(int itemId, uint bits, ulong achievements)
{
    private const char ReachedSeparator = ',';

    private int ItemId { get; } = itemId;

    /// <summary>All that was ever reached with the item.</summary>
    public uint Bits { get; internal set; } = bits;

    /// <summary>All that the player has.</summary>
    public ulong Achievements { get; internal set; } = achievements;

    /// <summary>Those that are new.</summary>
    public ulong Earned { get; internal set; }

    /// <summary>Statistics reached for the first time.</summary>
    public List<int> Reached { get; } = [];

    /// <summary>They count as points and as coins.</summary>
    public int Points { get; internal set; }

    public int Tokens { get; internal set; }

    /// <summary>A pair for each statistic that was reached, in their order.</summary>
    internal List<KeyValuePair<string, string>> Lines { get; } = [];

    /// <summary>The whole answer, but for the item and activity that it repeats.</summary>
    /// <param name="score">Points before the run, as are coins and tokens.</param>
    /// <param name="items">The whole catalogue; this run's item may still have its old bits.</param>
    public void Write(IDictionary<string, string> answer, int score, int currency, int tokens, IEnumerable<LevelProgress> items)
    {
        LevelProgress[] progress = [.. items.Select(item => item.ItemId == ItemId ? item with { Bits = Bits } : item)];
        answer.Put(Keys.Result, AnswerCode.Done);
        answer.Put(Keys.Score, score + Points);
        answer.Put(Keys.Currency, currency + Points);
        answer.Put(Keys.Tokens, tokens + Tokens);
        answer.Put(Keys.Gained, Points);
        answer.Put(Keys.GainedTokens, Tokens);
        answer[Keys.Reached] = string.Concat(Reached.Select(static id => Pairs.Text(id) + ReachedSeparator));
        answer.Put(Keys.Earned, Earned);
        answer[Keys.Completion] = LevelProgress.Completion(progress);
        foreach (LevelProgress item in progress)
            if (item.Bits != 0) answer.Put(Pairs.Key(Keys.Done, item.ItemId), item.Bits);
        Ranks.Of(score + Points, progress.Count(static item => Ranks.Counts(item.Bits))).Write(answer);
        foreach ((string key, string value) in Lines) answer[key] = value;
    }
}
