using Lockwork.Engine.Assets;

namespace Lockwork.Game.Catalogue;

/// <summary>The catalogue's firearms: finding one, who may use it, and which one is chosen.</summary>
public sealed partial class ItemStore(AppController app)
{
    private const int ListedIds = 1000;

    /// <summary>The first of each id counts.</summary>
    private readonly Dictionary<int, WeaponModel> itemsById = [];

    /// <summary>By key, in the order of the archive; null until that is loaded.</summary>
    public OrderedDictionary<string, WeaponModel>? Catalogue { get; private set; }

    /// <summary>Every group that an item names.</summary>
    public List<ItemSection> ItemGroups { get; } = [];

    /// <summary>Lets a developer use everything.</summary>
    public ProtectedInt UnlockAllSwitch { get; } = new(0);

    /// <summary>Null when there is none, and for testers' items when the player isn't one.</summary>
    public WeaponModel? GetItem(int id) =>
        GetAnyItem(id) is { } item && (!item.IsHidden || app.Profile.HasFlagT) ? item : null;

    /// <summary>Also one that only testers see.</summary>
    internal WeaponModel? GetAnyItem(int id) => itemsById.GetValueOrDefault(id);

    public WeaponModel? FindItemByName(string key)
    {
        if (Catalogue == null) DevConsole.LogPlain($"{key} is looked for, and there is no catalogue yet");
        return Catalogue?.GetValueOrDefault(key);
    }

    /// <summary>By its id, or by its key.</summary>
    internal WeaponModel? FindAnsweredItem(KeyValueArg answer)
    {
        string name = answer.GetString(Keys.Item);
        return Util.TryParseInt(name, out int id) ? GetItem(id) : FindItemByName(name);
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

    public void LogUsableItems()
    {
        DevConsole.LogPlain("Items that can be used:");
        for (int id = 0; id < ListedIds; id++)
            if (CanUseItem(ownProfileOnly: true, id, allowUnlockSwitch: true, force: false)) DevConsole.LogPlain($"{id} {GetItem(id)?.Key ?? "?"}");
    }

    /// <summary>Reads every item of the archive.</summary>
    internal void TakeCatalogue(AssetArchive archive)
    {
        AppLog.RecordCheckpoint(1738);
        app.Pictures.OpenCatalogue(archive);
        // Signing in again begins anew.
        itemsById.Clear();
        ItemGroups.Clear();
        app.Map.Forget();
        ScreenRenderer.LoadFrom(app.Pictures.CatalogueArchive, ReadItems);
        app.Page.LoadTips();
        app.SignIn.ApplyLoginContent();
    }

    private bool ReadItems()
    {
        Catalogue = [];
        foreach (string name in app.Pictures.CatalogueArchive!.TextNames)
        {
            if (!name.Contains(CatalogueNames.InfoPrefix)) continue;
            var item = new WeaponModel(name[(name.LastIndexOf('/') + 1)..]);
            try
            {
                item.LoadInfo();
            }
            catch (Exception e)
            {
                // One bad text costs one item.
                DevConsole.PrintForced($"The text of {item.Key} can't be read: {e.Message}");
                continue;
            }
            item.Order = Catalogue.Count;
            if (Catalogue.TryAdd(item.Key, item)) itemsById.TryAdd(item.Id, item);
            else DevConsole.PrintForced($"{item.Key} is in the catalogue twice");
        }
        return true;
    }

    /// <summary>For the next player.</summary>
    internal void Forget()
    {
        PendingProfileAction = null;
        UnlockAllSwitch.Set(0);
        RememberLastItem(0);
        Util.SetInt(ItemPageOpenKey, 0);
        SelectedItemId = -1;
        WeaponModel.HintedItem = null;
        foreach (WeaponModel item in AllItems)
        {
            item.ClearServerStats();
            item.Counter.Set(0);
        }
        ForgetBestScores();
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
