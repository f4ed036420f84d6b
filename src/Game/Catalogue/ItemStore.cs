using System.Globalization;

namespace Lockwork.Game.Catalogue;

/// <summary>The catalogue's firearms: finding one, who may use it, and which one is chosen.</summary>
public sealed partial class ItemStore(AppController app)
{
    /// <summary>The first of each id counts.</summary>
    internal readonly Dictionary<int, WeaponModel> itemsById = [];

    /// <summary>By key, in the order of the archive; null until that is loaded.</summary>
    public OrderedDictionary<string, WeaponModel>? Catalogue { get; internal set; }

    /// <summary>Every group that an item names.</summary>
    public List<ItemSection> ItemGroups { get; } = [];

    /// <summary>Lets a developer use everything.</summary>
    public ProtectedInt UnlockAllSwitch { get; } = new(0);
    public ProtectedInt DeveloperSwitch { get; } = new(0);

    public bool IsDeveloperSwitchOn => DeveloperSwitch.IsNonZero();

    /// <summary>Null when there is none, and for testers' items when the player isn't one.</summary>
    public WeaponModel? GetItem(int id) =>
        itemsById.GetValueOrDefault(id) is { } item && (!item.IsHidden || app.Profile.HasFlagT) ? item : null;

    public WeaponModel? FindItemByName(string key)
    {
        if (Catalogue == null) DevConsole.LogPlain($"{key} is looked for, and there is no catalogue yet");
        return Catalogue?.GetValueOrDefault(key);
    }

    /// <summary>In the catalogue's order; none until that is loaded.</summary>
    internal IEnumerable<WeaponModel> AllItems => Catalogue is { } items ? items.Values : [];

    /// <summary>The n-th item of the catalogue, from 0 on.</summary>
    public WeaponModel? ItemAtPosition(int n) => AllItems.ElementAtOrDefault(n);

    public ItemSection? FindItemGroup(string name, bool create)
    {
        ItemSection? found = ItemGroups.Find(group => group.Key == name);
        if (found == null && create) ItemGroups.Add(found = new ItemSection(name));
        return found;
    }

    /// <summary>Whether the player may open an item's views.</summary>
    /// <param name="ownProfileOnly">Else the collection that is shown counts.</param>
    /// <param name="force">Everything that can be browsed counts, also while only owned items open.</param>
    public bool CanUseItem(bool ownProfileOnly, int itemId, bool allowUnlockSwitch, bool force)
    {
        if (itemId >= WeaponModel.FirstSpecialId || allowUnlockSwitch && UnlockAllSwitch.IsNonZero()) return true;
        UserProfile player = ownProfileOnly || app.VisitedProfile == null ? app.Profile : app.VisitedProfile;
        if (GetItem(itemId) is { } item)
        {
            if (item.SpecA is { IsEmpty: true } || item.SpecB is { IsEmpty: true }) return true;
            if (item.IsBrowsableOrFree && (force || player.LacksFlagLowerA || item.Counter.IsNonZero())) return true;
        }
        return player.HasBlobBit(itemId);
    }

    /// <summary>Begins to fetch every usable item for play without a server.</summary>
    public void CountUsableItems() => app.Batch.StartBatch(AllItems.Count(app.Batch.IsForBatch));

    /// <summary>Which items have the player's star: the server's list, else the one kept here. Stars are given by that one, so it follows.</summary>
    public void ApplyFlaggedItems(KeyValueArg answer)
    {
        if (Catalogue == null) return;
        // Without a server the answer is an old one.
        if (!app.OfflineMode) WeaponModel.TakeFlaggedIds(answer.GetString(Keys.Favourites));
        var ids = new HashSet<string>(WeaponModel.GetFlaggedIds());
        foreach (WeaponModel item in Catalogue.Values) item.Flagged = ids.Contains(item.Id.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Without a server: what was stored of the items' statistics.</summary>
    public void RestoreItemTexts()
    {
        if (ServerTalk.LocalStore == null) return;
        foreach ((string key, string value) in ServerTalk.LocalStore.Values)
        {
            if (key.Split(':') is not [var id, var kind] || !Util.TryParseInt(id, out int number) || GetItem(number) is not { } item) continue;
            string[] texts = value.Split('|');
            if (kind == StoredStats) Array.Copy(texts, item.StatTexts = new string?[GameDefs.Statistics.Length], Math.Min(texts.Length, GameDefs.Statistics.Length));
            else if (kind == StoredTexts) Array.Copy(texts, item.ServerTexts, Math.Min(texts.Length, item.ServerTexts.Length));
        }
    }

    /// <summary>Behind an item's id and a ':', in the store of texts.</summary>
    public const string StoredStats = "stats", StoredTexts = "texts";

    public void ShowProfileItem() => ShowCatalogue(app.Profile.CurrentItemId, atOnce: true, centre: true, remember: true);

    /// <summary>By its id, or by its key.</summary>
    internal WeaponModel? FindAnsweredItem(KeyValueArg answer)
    {
        string name = answer.GetString(Keys.Item);
        return Util.TryParseInt(name, out int id) ? GetItem(id) : FindItemByName(name);
    }

    /// <summary>What was reached with each item. Items that the answer doesn't name have reached nothing, unless it says that it is a part.</summary>
    public void ApplyItemFlags(KeyValueArg answer, bool verbose)
    {
        if (Catalogue is not { } catalogue) return;
        if (answer.GetInt(Keys.Partial) != 1 && answer.Contains(Keys.PlayerId))
            foreach (WeaponModel item in catalogue.Values) item.ClearProgress();
        foreach ((string key, string value) in answer.Pairs)
        {
            if (!key.StartsWith(Keys.Done, StringComparison.Ordinal) || !Util.TryParseInt(key.AsSpan(Keys.Done.Length), out int id)
                || GetItem(id) is not { } item) continue;
            uint before = item.ProgressBits;
            item.ProgressBits = Util.ParseUInt(value);
            if (verbose) DevConsole.LogPlain($"Item {id} ({item.Key}): {before:x} becomes {item.ProgressBits:x}");
        }
    }
}
