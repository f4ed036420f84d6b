/*
 * Fills a profile from the server's answers. Load takes a whole profile and runs the smaller
 * loaders in turn, while other public methods take answers that bring a part, such as counters,
 * names or a rank. A missing key follows one of two rules: where the current value is passed as
 * the fallback it stays, elsewhere a default replaces it. Load also serves profiles other than the
 * controller's own, so it checks which one it is before it passes on a score or a promotion.
 */
namespace Lockwork.Game.Online;

// Out of the server's answers.
public sealed partial class UserProfile
{
    private const char RowSeparator = '|', FieldSeparator = ';';

    /// <summary>Whether anything changed that a screen shows. What a profile doesn't name is empty, so an answer that names no player is none.</summary>
    public bool Load(KeyValueArg answer)
    {
        if (!answer.Contains(Keys.PlayerId)) return false;
        // Taken before the first loader runs, and compared by value at the end. A new rank or
        // friend list alone doesn't count: with these six unchanged, Load returns false.
        var before = (PlayerId, DisplayName, Points, SecondCounter, ThirdCounter, CompletionText);
        bool isOwn = AppController.Instance?.Profile == this;
        LoadedAt = Util.UnixTimeNow();
        LoadAccount(answer);
        Points = answer.GetInt(Keys.Score);
        // Only for the controller's own profile, or another player's points would be reported as
        // this player's score.
        if (isOwn) PlatformServices.Instance?.ReportScore(Points);
        LoadRank(answer);
        if (isOwn && answer.GetInt(Keys.Promoted) == 1) AppController.Instance!.Results.NotePromotion();
        LoadCollection(answer);
        LoadFriendList(answer);
        LoadFacts(answer);
        LoadExtraNumbers(answer);
        LoadCounters(answer);
        LoadPairs(answer);
        return before != (PlayerId, DisplayName, Points, SecondCounter, ThirdCounter, CompletionText);
    }

    /// <summary>Points, coins and tokens. Those that an answer lacks stay.</summary>
    public void TakeCounters(KeyValueArg answer)
    {
        // Unlike Load, this doesn't report the points to the platform.
        Points = answer.GetInt(Keys.Score, Points);
        ThirdCounter = answer.GetInt(Keys.Currency, ThirdCounter);
        SecondCounter = answer.GetInt(Keys.Tokens, SecondCounter);
        CompletionText = answer.GetString(Keys.Completion, CompletionText);
    }

    /// <summary>An answer that lacks one of them leaves what is there.</summary>
    public void TakeNames(KeyValueArg answer)
    {
        DisplayName = answer.GetString(Keys.Name, DisplayName);
        AccountName = answer.GetString(Keys.Account, AccountName);
    }

    /// <summary>Any answer may name the player anew, with a new picture. False when it doesn't.</summary>
    public bool TakeNewName(KeyValueArg answer)
    {
        if (answer.GetString(Keys.PlayerName) is not { Length: > 0 } name) return false;
        DisplayName = name;
        // The address is stored and its picture asked for in one step. An empty one leaves the old
        // picture.
        if (answer.GetString(Keys.PlayerPicture) is { Length: > 0 } picture) KeepPicture(PictureUrl = picture);
        return true;
    }

    /// <summary>Returns the level from before; 0 when it wasn't known.</summary>
    public int TakeLevel(int level)
    {
        int before = HeaderCount;
        HeaderCount = level;
        return before;
    }

    /// <summary>Only an opened profile has them.</summary>
    public void LoadDays(KeyValueArg answer)
    {
        // LoadFacts sets StatC too, from another key, so a later Load replaces what was taken
        // here.
        StatC = answer.GetInt(Keys.A, StatC);
        StatD = answer.GetInt(Keys.B, StatD);
    }

    public void LoadRefillRate(KeyValueArg answer)
    {
        // Progress and LoadedAt are renewed together, as in Load, so the time belongs to the
        // number.
        Progress = answer.GetFloat(Keys.RefillRate, Progress);
        LoadedAt = Util.UnixTimeNow();
    }

    /// <summary>
    /// Replaces the whole set, so letters from AddFlag or ToggleMarker last only until the next
    /// answer is loaded.
    /// </summary>
    public void LoadFlags(KeyValueArg answer) => Flags = new(answer.GetString(Keys.Letters));

    /// <summary>Whether they are others than before.</summary>
    public bool SetRights(string letters)
    {
        // Compares the texts, not the sets: "aS" after "Sa" counts as a change, though HasFlag
        // answers the same for both.
        if (letters == Flags.Get()) return false;
        Flags.Set(letters);
        return true;
    }

    /// <summary>Whether the rank is another than before. An answer without one changes nothing.</summary>
    public bool LoadRank(KeyValueArg answer)
    {
        // Once a rank is there, the other three are replaced as well, with -1 for a missing one.
        // Only Rank decides the result: new limits within the same rank return false.
        if (!answer.Contains(Keys.Rank)) return false;
        int before = Rank;
        Rank = answer.GetInt(Keys.Rank, -1);
        RankStartPoints = answer.GetInt(Keys.RankStart, -1);
        PointsToNextRank = answer.GetInt(Keys.RankPoints, -1);
        MeasureToNextRank = answer.GetInt(Keys.RankFirearms, -1);
        return Rank != before;
    }

    /// <summary>"id:number" between commas.</summary>
    public void LoadCounters(KeyValueArg answer)
    {
        // A new dictionary each time, because Counters may be the shared NoCounters, which has to
        // stay empty. "5:2,9:1" gives 5 the number 2 and 9 the number 1; a part like "5" or
        // "5:2:1" is skipped, and the last of two equal ids wins.
        Dictionary<int, int> counters = [];
        foreach (string part in answer.GetString(Keys.Counters).Split(','))
            if (part.Split(':') is [var id, var number]) counters[Util.ParseInt(id)] = Util.ParseInt(number);
        Counters = counters;
    }

    public void LoadPairs(KeyValueArg answer)
    {
        PairA = answer.GetInt(Keys.PairsGained);
        PairsValue = answer.GetUInt(Keys.PairsDone);
        PairB = answer.GetInt(Keys.PairsReward);
        PairC = answer.GetInt(Keys.PairsWeekReward);
        PairD = answer.GetInt(Keys.PairsOpen);
        PairE = answer.GetInt(Keys.PairsDay);
        List<ProfilePair> pairs = [];
        foreach (string part in answer.GetString(Keys.Pairs).Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // A broken part ends the list instead of being skipped, since Pairs runs from Monday
            // on and later pairs would move to a wrong day. "3-4 7 8-9" keeps only 3 and 4.
            if (part.Split('-') is not [var first, var second]) break;
            pairs.Add(new(Util.ParseInt(first), Util.ParseInt(second)));
        }
        Pairs = [.. pairs];
    }

    public void LoadFriendList(KeyValueArg answer)
    {
        // The list is emptied even when the answer names no friends.
        Players.Clear();
        foreach (string[] row in RowsOf(answer, Keys.Friends, 7))
        {
            if (!Util.TryParseInt(row[0], out int id))
            {
                DevConsole.LogPlain("A friend without a number: " + row[0]);
                continue;
            }
            // The eighth and ninth fields are optional; without them the entry gets -1 and an
            // empty text.
            int extra = row.Length > 7 ? Util.ParseInt(row[7]) : -1;
            Players.Add(new(id, row[1], row[2], Util.ParseInt(row[3]), row[4], extra, row.Length > 8 ? row[8] : ""));
        }
        Players.Sort(new PlayerNameComparer());
        // Added after the sorting, so contacts stay below the friends in the answer's order. They
        // have no id, hence -1.
        foreach (string[] row in RowsOf(answer, Keys.Contacts, 3)) Players.Add(new(-1, row[1], row[2], -1, Keys.None, -1, row[0]));
        foreach (PlayerEntry player in Players) KeepPicture(player.PictureUrl);
        PlatformServices.Instance?.OnFriendListLoaded();
    }

    /// <summary>The answer to a request that added one.</summary>
    public void AddFriend(KeyValueArg answer, string name)
    {
        string picture = answer.GetString(Keys.Picture);
        // Goes to the end of the list; the next LoadFriendList sorts it in.
        Players.Add(new(answer.GetInt(Keys.Id), name, picture, answer.GetInt(Keys.Value), answer.GetString(Keys.Number), -1, answer.GetString(Keys.Line)));
        KeepPicture(picture);
    }

    /// <summary>Those that an answer lacks stay.</summary>
    public void LoadExtraNumbers(KeyValueArg answer)
    {
        ExtraA = answer.GetInt(Keys.ExtraNumber + "1", ExtraA);
        ExtraB = answer.GetInt(Keys.ExtraNumber + "2", ExtraB);
        ExtraC = answer.GetInt(Keys.QuizPrice, ExtraC);
    }

    private void LoadAccount(KeyValueArg answer)
    {
        PlayerId = answer.GetInt(Keys.PlayerId);
        // Slots count from 0 and keys from 1. The slot must match the place in
        // GameDefs.PlatformList, because LinkedMethods finds the platform by it.
        for (int i = 0; i < LinkedIds.Length; i++) LinkedIds[i] = answer.GetString(Wire.Pairs.Key(Keys.Linked, i + 1));
        DisplayName = answer.GetString(Keys.Name);
        AccountName = answer.GetString(Keys.Account);
        HasOwnAccount = answer.GetInt(Keys.OwnAccount) == 1;
        IconName = answer.GetString(Keys.Icon).ToLowerInvariant();
        LoadFlags(answer);
    }

    private void LoadCollection(KeyValueArg answer)
    {
        ThirdCounter = answer.GetInt(Keys.Currency);
        SecondCounter = answer.GetInt(Keys.Tokens);
        StatB = answer.GetInt(Keys.Days);
        CompletionText = answer.GetString(Keys.Completion);
        PictureUrl = answer.GetString(Keys.Picture);
        KeepPicture(PictureUrl);
        Progress = answer.GetFloat(Keys.RefillRate);
        // Unlike the values around it, what the player owns stays when the answer doesn't mention
        // it.
        TakeOwnedItems(answer);
        ItemIds = answer.GetIntList(Keys.MarkedItems, ',');
    }

    private void LoadFacts(KeyValueArg answer)
    {
        StatA = answer.GetInt(Keys.Runs);
        HeaderCount = answer.GetInt(Keys.Level, HeaderCount);
        RankMeasure = answer.GetInt(Keys.Firearms);
        PlaySeconds = answer.GetInt(Keys.PlaySeconds);
        NoteA = answer.GetString(Keys.Fact + "1");
        NoteB = answer.GetString(Keys.Fact + "2");
        NoteC = answer.GetString(Keys.Fact + "3");
        NoteList = answer.GetString(Keys.Mastered);
        IdGroup = answer.GetInt(Keys.Group);
        Achievements = answer.GetULong(Keys.Achievements);
        StatC = answer.GetInt(Keys.Best);
        CurrentItemId = answer.GetInt(Keys.CurrentItem, CurrentItemId);
    }

    /// <summary>Rows with fewer fields are left out.</summary>
    private static IEnumerable<string[]> RowsOf(KeyValueArg answer, string key, int fields)
    {
        foreach (string text in answer.GetString(key).Split(RowSeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            // Empty fields are kept, so the others hold their places: "7;Ann;;3" has four fields,
            // the third empty.
            string[] row = text.Split(FieldSeparator);
            if (row.Length >= fields) yield return row;
            else DevConsole.LogPlain($"A player with {row.Length} fields: {text}");
        }
    }

    private static void KeepPicture(string address)
    {
        if (address.Length > 0) AppController.Instance?.Pictures.OpenInImageStore(address);
    }
}
