namespace Lockwork.Game.Online;

// What the letters and lists of a profile mean.
public sealed partial class UserProfile
{
    /// <summary>Not a single item: it is open to everybody.</summary>
    private const int AlwaysUnlocked = 116;

    /// <summary>With it only what the player owns can be opened; see <see cref="LacksFlagLowerA"/>.</summary>
    private const string Marker = "a";

    public bool HasFlag(char letter) => Flags.Contains(letter);

    /// <summary>The profile's window has two more lines.</summary>
    public bool HasFlagD => HasFlag('D');
    /// <summary>A guest, whose account was made without a form.</summary>
    public bool HasFlagG => HasFlag('G');
    /// <summary>The map shows what the player can't use yet in another way.</summary>
    public bool HasFlagM => HasFlag('M');
    /// <summary>A tester sees and uses hidden items.</summary>
    public bool HasFlagT => HasFlag('T');
    /// <summary>What the player owns doesn't matter.</summary>
    public bool LacksFlagLowerA => !HasFlag('a');

    /// <summary>0 to 2.</summary>
    public int AccountTier => !HasFlag('S') ? 0 : HasFlag('s') ? 2 : 1;

    /// <summary>It is linked, and its owner has confirmed it.</summary>
    public bool HasFullAccount => AccountTier == 2;

    public void AddFlag(char letter) => Flags.Set(Flags.Get() + letter);

    /// <summary>For testers, who see the catalogue as players do, or open all of it.</summary>
    public void ToggleMarker()
    {
        string letters = Flags.Get();
        Flags.Set(letters.Contains(Marker) ? letters.Replace(Marker, "") : letters + Marker);
    }

    public bool HasAchievement(AchievementKind kind) => (Achievements >> (int)kind & 1) != 0;

    /// <summary>A bit for each <see cref="AchievementKind"/>.</summary>
    public void Earn(ulong achievements) => Achievements |= achievements;

    public bool InIdList(int id) => ItemIds.Contains(id);

    public void AddListedId(int id) => ListedIds.Add(id);

    public bool HasListedId(int id) => ListedIds.Contains(id);

    public int GetCounter(int id) => Counters.GetValueOrDefault(id);

    /// <summary>Whether the player owns an item.</summary>
    public bool HasBlobBit(int id) => id == AlwaysUnlocked
        || id >= 0 && UnlockedItems is { } bits && id / 8 < bits.Length && (bits[id / 8] >> id % 8 & 1) != 0;

    /// <summary>Coins, tokens and points. What is paid is below 0.</summary>
    internal void Gain(int currency, int tokens, int points = 0)
    {
        ThirdCounter += currency;
        SecondCounter += tokens;
        Points += points;
    }

    /// <summary>An answer may say what the player owns now.</summary>
    internal void TakeOwnedItems(KeyValueArg answer)
    {
        if (answer.Contains(Keys.Owned)) UnlockedItems = answer.GetHexBytes(Keys.Owned);
    }

    /// <summary>The player owns the item from now on.</summary>
    public void GiveItem(int id)
    {
        byte[] bits = UnlockedItems ?? [];
        if (bits.Length <= id / 8) Array.Resize(ref bits, id / 8 + 1);
        bits[id / 8] |= (byte)(1 << id % 8);
        UnlockedItems = bits;
    }

    public PlayerEntry? FindPlayerByKey(string key) => Players.Find(player => player.Key == key);

    public PlayerEntry? FindPlayerById(int id) => Players.Find(player => player.Id == id);

    /// <summary>False when there is no such friend.</summary>
    public bool RemoveFriend(int id) => FindPlayerById(id) is { } friend && Players.Remove(friend);

    public int CountActiveFriends => Players.Count(player => player.Score >= 0);
}
