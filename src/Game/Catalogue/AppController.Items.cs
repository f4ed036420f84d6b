namespace Lockwork.Game.App;

// The catalogue's items: finding one, choosing one, and who may use it.
public partial class AppController
{
    /// <summary>By key, in the order of the archive; null until that is loaded.</summary>
    public OrderedDictionary<string, WeaponModel>? Catalogue { get; private set; }

    /// <summary>Every group that an item names.</summary>
    public List<ItemSection> ItemGroups { get; } = [];

    /// <summary>-1 while none was chosen.</summary>
    public int SelectedItemId { get; set; } = -1;

    /// <summary>-1 while the player's own collection is shown.</summary>
    public int VisitedPlayerId { get; set; } = -1;

    /// <summary>Whose collection is shown; null for the player's own.</summary>
    public UserProfile? VisitedProfile { get; set; }

    /// <summary>Waits for the own profile to come back.</summary>
    public AfterLoginAction? PendingProfileAction { get; set; }

    /// <summary>Lets a developer use everything.</summary>
    public ProtectedInt UnlockAllSwitch { get; } = new(0);
    public ProtectedInt DeveloperSwitch { get; } = new(0);

    /// <summary>The slide show of item pages goes through these; null until it starts.</summary>
    public List<int>? SimilarItemIds { get; set; }

    /// <summary>The frame in which a level of the shooting range was left: its last press must not choose an item.</summary>
    public int LevelLeftFrame { get; set; } = -1;

    public bool IsDeveloperSwitchOn => DeveloperSwitch.IsNonZero();

    public bool IsSmallScreen => ScreenRenderer.ScreenHeight < 400;

    /// <summary>Null when there is none, and for testers' items when the player isn't one.</summary>
    public WeaponModel? GetItem(int id) => null;

    public WeaponModel? FindItemByName(string key) => null;

    public WeaponModel? GetSelectedItem() => GetItem(SelectedItemId);

    public void SetHintedItem(int id) => WeaponModel.HintedItem = GetItem(id);

    /// <summary>Opens the page of an item.</summary>
    /// <param name="immediate">Without a fade.</param>
    /// <param name="record">The next start opens it again.</param>
    /// <param name="mode">The way home leads on to the list of all items.</param>
    public void SelectItem(int itemId, bool immediate, bool centreOnMap, bool record, bool mode) { }

    /// <summary>A tile was clicked. On somebody else's map the own collection comes back first.</summary>
    public void SelectItemFromMap(int itemId) { }

    public void ReturnToOwnProfile(AfterLoginAction? action) { }

    /// <summary>Moves the map to an item, or shows the map when there is no such item.</summary>
    public void ShowCatalogue(int itemId, bool pan, bool centre, bool flag) { }

    /// <summary>After signing in: the map, or the page that was open last.</summary>
    public void ShowCatalogueAtStart() => ShowScreen(ScreenId.Catalogue);

    public void OpenCatalogueOrIntro() { }

    public void RememberLastItem(int itemId) { }

    /// <summary>Whether the player may open an item's views.</summary>
    /// <param name="ownProfileOnly">Else the collection that is shown counts.</param>
    /// <param name="force">Everything that can be browsed counts, also while only owned items open.</param>
    public bool CanUseItem(bool ownProfileOnly, int itemId, bool allowUnlockSwitch, bool force) => true;

    /// <summary>False without a server, after a notice if there is a text for it.</summary>
    public bool RequireOnline(string? notice)
    {
        if (!OfflineMode) return true;
        if (notice != null) PushScreen(ScreenId.OnlineOnly, notice);
        return false;
    }

    public ItemSection? FindItemGroup(string name, bool create)
    {
        ItemSection? found = ItemGroups.Find(group => group.Key == name);
        if (found == null && create) ItemGroups.Add(found = new ItemSection(name));
        return found;
    }

    public void ListSimilarItems() { }

    /// <summary>The next page of the slide show.</summary>
    public void ShowNextSimilarItem() { }

    /// <summary>Begins to fetch every usable item for play without a server.</summary>
    public void CountUsableItems() { }

    public void ApplyFlaggedItems(KeyValueArg answer) { }

    /// <summary>Without a server: what was stored of the items' statistics.</summary>
    public void RestoreItemTexts() { }

    /// <summary>Without a server: what was stored of the profile.</summary>
    public void RestoreProfileFromStore() { }
}
