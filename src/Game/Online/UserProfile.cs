namespace Lockwork.Game.Online;

/// <summary>What the server says about a player.</summary>
public sealed partial class UserProfile
{
    /// <summary>Letters that switch something on; the server sends them all together.</summary>
    public ProtectedString Flags { get; private set; } = new();

    /// <summary>Friends and other players that a list has shown.</summary>
    public List<PlayerEntry> Players { get; private set; } = [];

    /// <summary>The comparisons of this week, from Monday on.</summary>
    public ProfilePair[] Pairs { get; private set; } = [];

    public int PlayerId { get; private set; }
    public int CurrentItemId { get; private set; }

    /// <summary>Unix seconds.</summary>
    public double LoadedAt { get; private set; }
    public int PlaySeconds { get; private set; }

    /// <summary>They raise the rank, and are never spent.</summary>
    public int Points { get; private set; }

    /// <summary>Tokens, which some runs bring besides, and which pay for votes and rare firearms.</summary>
    public int SecondCounter { get; private set; }

    /// <summary>Coins, which open more firearms.</summary>
    public int ThirdCounter { get; private set; }

    /// <summary>Finished runs.</summary>
    public int StatA { get; private set; }
    /// <summary>Days on which the player was there.</summary>
    public int StatB { get; private set; }
    /// <summary>First places.</summary>
    public int StatC { get; private set; }
    /// <summary>Days in all; only an opened profile has it.</summary>
    public int StatD { get; private set; }

    /// <summary>The level, in the header while it is above 0.</summary>
    public int HeaderCount { get; private set; }

    /// <summary>What counts for the rank besides the points.</summary>
    public int RankMeasure { get; private set; }

    /// <summary>In front of the player's number where that is shown.</summary>
    private int IdGroup { get; set; }

    /// <summary>A bit for each <see cref="AchievementKind"/>.</summary>
    public ulong Achievements { get; private set; }

    // All -1 as long as no answer had them.
    public int Rank { get; private set; } = -1;
    public int RankStartPoints { get; private set; } = -1;
    public int PointsToNextRank { get; private set; } = -1;
    public int MeasureToNextRank { get; private set; } = -1;

    public string DisplayName { get; private set; } = "";

    /// <summary>What the player signs in with.</summary>
    public string AccountName { get; private set; } = "";
    public string CompletionText { get; private set; } = "";

    /// <summary>The best time.</summary>
    public string NoteA { get; private set; } = "";

    /// <summary>The favourite firearm.</summary>
    public string NoteB { get; private set; } = "";

    /// <summary>When the player was last seen; only others read it.</summary>
    public string NoteC { get; private set; } = "";

    /// <summary>Items of which everything was reached, their ids between '|'.</summary>
    public string NoteList { get; private set; } = "";
    private string PictureUrl { get; set; } = "";

    /// <summary>A sprite of the icon atlases.</summary>
    public string IconName { get; private set; } = "";

    public int[] ItemIds { get; private set; } = [];

    /// <summary>Coins that this week's pairs have brought so far.</summary>
    public int PairA { get; private set; }

    /// <summary>Coins for each.</summary>
    public int PairB { get; private set; }

    /// <summary>Coins for all seven.</summary>
    public int PairC { get; private set; }

    /// <summary>Pairs that can be compared now.</summary>
    public int PairD { get; private set; }

    /// <summary>The day on which that was so, counted from 1970.</summary>
    public int PairE { get; private set; }

    /// <summary>A bit for each day whose pair was compared; bit 6 is Monday.</summary>
    public uint PairsValue { get; private set; }

    private IReadOnlyDictionary<int, int> Counters { get; set; } = NoCounters;

    /// <summary>The account has a login of its own.</summary>
    private bool HasOwnAccount { get; set; }
    private List<int> ListedIds { get; set; } = [];
    private float Progress { get; set; }

    /// <summary>A bit for each item that the player owns; null when the server didn't say.</summary>
    public byte[]? UnlockedItems { get; private set; }

    /// <summary>The account's ids with the other ways to sign in, in the order of <see cref="GameDefs.PlatformList"/>.</summary>
    private string[] LinkedIds { get; } = [.. GameDefs.PlatformList.Select(static _ => "")];

    /// <summary>Right answers in all quizzes.</summary>
    public int ExtraA { get; private set; }

    /// <summary>The most in one quiz.</summary>
    public int ExtraB { get; private set; }

    /// <summary>Coins that ending the quiz's wait costs.</summary>
    public int ExtraC { get; private set; }

    private static readonly Dictionary<int, int> NoCounters = [];

    public UserProfile() => Reset();

    /// <summary>As before anybody signed in.</summary>
    public void Reset()
    {
        PlayerId = Points = SecondCounter = ThirdCounter = StatA = HeaderCount = RankMeasure = 0;
        Progress = 0;
        IdGroup = -1;
        DisplayName = AccountName = CompletionText = NoteA = NoteB = PictureUrl = IconName = "";
        UnlockedItems = null;
        ListedIds = [];
        Counters = NoCounters;
        Players = [];
        Flags = new();
    }
}
