namespace Lockwork.Game.Online.Wire;

// A player, in the answers that load a profile. Results and purchases tell the changed ones.
public static partial class Keys
{
    /// <summary>Never <see cref="Player"/>, which says who asks.</summary>
    public const string PlayerId = "player_id";
    public const string Group = "group", Account = "account", OwnAccount = "own_account", Picture = "picture", Icon = "icon";

    /// <summary>Also what the range's result is called, there and in the settings.</summary>
    public const string Score = "score";
    /// <summary>What items are paid with.</summary>
    public const string Currency = "currency";
    public const string Tokens = "tokens";

    public const string Rank = "rank", RankStart = "rank_start", RankPoints = "rank_points", RankFirearms = "rank_firearms";
    /// <summary>Firearms that count for the rank.</summary>
    public const string Firearms = "firearms";
    public const string Runs = "runs", Days = "days", Best = "best";
    /// <summary>All that the account has; <see cref="Earned"/> has the new ones.</summary>
    public const string Achievements = "achievements";
    public const string Letters = "letters", Completion = "completion", CurrentItem = "current_item";

    /// <summary>A bit for each item, as hexadecimal bytes.</summary>
    public const string Owned = "owned";

    /// <summary>With an item's id behind it: the bits of what was reached there.</summary>
    public const string Done = "done";
    /// <summary>1 leaves those items alone that aren't named.</summary>
    public const string Partial = "partial";

    public const string Mastered = "mastered", QuizPrice = "quiz_price", PlaySeconds = "play_seconds";
    /// <summary>Rows between '|', fields between ';'.</summary>
    public const string Friends = "friends";
    public const string Counters = "counters";

    /// <summary>The week's comparisons, "first-second" between blanks, from Monday on.</summary>
    public const string Pairs = "pairs";
    /// <summary>Bit 6 is Monday.</summary>
    public const string PairsDone = "pairs_done";
    /// <summary>Today, in days since 1970, and how many pairs are open until then.</summary>
    public const string PairsDay = "pairs_day", PairsOpen = "pairs_open";
    /// <summary>What the week has brought so far, what a day brings, and what all seven bring besides.</summary>
    public const string PairsGained = "pairs_gained", PairsReward = "pairs_reward", PairsWeekReward = "pairs_week_reward";

    // A server may tell more than the game's own does.

    /// <summary>With the numbers 1 to 3: texts for the profile's window.</summary>
    public const string Fact = "fact";
    /// <summary>With 1 and 2: numbers for the same place.</summary>
    public const string ExtraNumber = "extra_number";
    /// <summary>With 1 to 7, in the order of <see cref="GameDefs.PlatformList"/>: the account's ids there.</summary>
    public const string Linked = "linked";
    /// <summary>1 when the last answer brought a new rank.</summary>
    public const string Promoted = "promoted";
    public const string RefillRate = "refill_rate";
    /// <summary>Items with a mark on the map, between ','.</summary>
    public const string MarkedItems = "marked_items";
    /// <summary>Players known from elsewhere: key, name and picture, written as <see cref="Friends"/>.</summary>
    public const string Contacts = "contacts";
}
