namespace Lockwork.Game.Widgets;

/// <summary>The page that lists the catalogue's items.</summary>
public sealed class CatalogueSearchPage() : ModeMenuPage(LayerId.Search, MenuPageOptions.Search, "all_firearms", [ElementId.NewestItems], ["all_firearms"])
{
    public static CatalogueSearchPage Instance { get; private set; } = new();

    /// <summary>The item that is chosen among those found.</summary>
    public WeaponModel? FoundItem => null;

    /// <summary>In the list that is open; -1 for none.</summary>
    public int SelectedRow => -1;

    /// <summary>What was pressed last, for a look at it.</summary>
    public WeaponModel? PendingItem { get; set; }

    public void OpenSearchWindow() { }
    public void OpenRecentWindow() { }

    /// <summary>The page opens with this.</summary>
    public void ShowMode(ElementId mode, int section = -1) { }

    public void CollectGroupingModes() { }
    public void ToggleLayout() { }
    public void ToggleGroupOrder() { }
    public void RunSearch(ElementId field) { }
    public void HandleArrowKeys(string typed) { }

    internal static void Reset() => Instance = new();
}
