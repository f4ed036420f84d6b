namespace Lockwork.Game.Online.Wire;

// Items, models, results and purchases.
public static partial class Keys
{
    /// <summary>An item's key or its id; the answer repeats it.</summary>
    public const string Item = "item";
    public const string Id = "id";

    // Opening a model. Comparisons have all of it twice, with something behind each key.
    /// <summary>A word of <see cref="Words.Activities"/>, or <see cref="StoreOnly"/>.</summary>
    public const string View = "view";
    /// <summary>Fetch the archive, and don't open it.</summary>
    public const string StoreOnly = "store";
    /// <summary>Whether the game has the item's texts: <see cref="HaveTexts"/> or <see cref="SendTexts"/>.</summary>
    public const string Texts = "texts";
    public const string HaveTexts = "have", SendTexts = "send";
    public const string Archive = "archive", Seed = "seed";
    public const string Moves = "moves", Stamp = "stamp", Open = "open", Paint = "paint", Description = "description", Stretched = "stretched";
    /// <summary>1 when the item's texts are in this answer.</summary>
    public const string Statistics = "statistics";
    /// <summary>With 1, 2 or 3 behind them.</summary>
    public const string Target = "target", Note = "note";

    // Comparisons.
    public const string First = "first", Second = "second", Slot = "slot", Label = "label", Limit = "limit";
    /// <summary>Behind the keys of either model.</summary>
    public static readonly string[] ComparisonSuffixes = ["_left", "_right"];
    public const string Answers = "answers", Finished = "finished", LivesLost = "lives_lost", Final = "final";
    public const string Model = "model", Part = "part", Marked = "marked", Skipped = "skipped", Value = "value";
    /// <summary>What a comparison brought, with 1, 2 or 3 behind it: coins, tokens, points.</summary>
    public const string Gain = "gain";

    // An item's three best runs, with 1, 2 or 3 behind each.
    public const string Title = "title", Number = "number", RunKind = "kind", Date = "date", Detail = "detail";

    // Buying.
    public const string Platform = "platform", State = "state", Variant = "variant", Bits = "bits";
    /// <summary>Which of an item's prices is paid.</summary>
    public const string FirstPrice = "first", SecondPrice = "second";

    // Painting, favourites, the range.
    public const string Jobs = "jobs", Length = "length", Items = "items", Key = "key";

    // A finished run.
    public const string Activity = "activity", Seconds = "seconds", Hints = "hints", Blocked = "blocked", Hasty = "hasty", Moving = "moving",
        DrillHits = "drill_hits", Log = "log";
    /// <summary>The range's four exercises, between commas; each is <see cref="Yes"/> or 0.</summary>
    public const string Results = "results";
    public const string NoResults = "0,0,0,0";

    // What it brought.
    public const string Gained = "gained", GainedTokens = "gained_tokens", Place = "place";
    /// <summary>The statistics reached for the first time, each id with a ',' behind it.</summary>
    public const string Reached = "reached";
    /// <summary>With a statistic's id behind it: what reaching it brought, the first time and later. Both have 7 characters.</summary>
    public const string FirstReward = "reward_", LaterReward = "repeat_";
    /// <summary>A server may also give items for a run. The game's own doesn't.</summary>
    public const string Changes = "changes", Unlock = "unlock";
    /// <summary>Of the range: 999.</summary>
    public const string Exercises = "exercises";
}
