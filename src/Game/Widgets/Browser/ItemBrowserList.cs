using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>The firearms of the browser in groups: a row each, or cards side by side.</summary>
public sealed partial class ItemBrowserList : ListBox
{
    private const int HeaderHeight = 23, LinkHeaderHeight = 44, RowWithPicture = 70, LowRow = 23, CardRow = 92;

    /// <summary>As many rows as this are low ones without pictures.</summary>
    private const int ManyRows = 32;

    private const string SelectionKey = "browser_";

    private readonly CatalogueSearchPage page;
    private readonly Dictionary<string, ItemGroup> groupsByKey = [];

    /// <summary>The first row of each group, and the number of all.</summary>
    private int[] firstRows = [0];

    public ItemBrowserList(CatalogueSearchPage page)
    {
        this.page = page;
        (DrawBackground, ScrollbarShiftX, ScrollbarInset, InsetY) = (false, 8, 2, 0);
    }

    public ElementId CurrentMode { get; private set; }
    public List<ItemGroup> Groups { get; } = [];
    public WeaponModel? SelectedItem { get; private set; }

    /// <summary>There is room for pictures in the list's rows.</summary>
    public bool HasPictures { get; private set; }

    /// <summary>Cards side by side, not a row for each.</summary>
    public bool AsCards { get; private set; }

    /// <summary>No dialog lies over it.</summary>
    public bool IsInReach => Gui.CurrentLayer == OwnerControl.LayerId;

    /// <summary>Rows say what was reached with a firearm, an icon each; else there is a bar.</summary>
    public bool ShowStatIcons { get; init; }

    /// <summary>Rows say what a firearm costs.</summary>
    public bool ShowPriceLine { get; init; }

    private static AppController App => AppController.Instance!;

    private ItemGroup? SelectedGroup => LocateRow(Selected, out _);

    /// <summary>Groups the whole catalogue.</summary>
    /// <param name="before">The list in whose place it comes: groups that were closed there stay so.</param>
    public void Rebuild(ElementId mode, ItemBrowserList? before = null)
    {
        (CurrentMode, AsCards) = (mode, !page.ListLayout);
        EmptyText = mode == ElementId.Favourites ? "browser_no_favourites" : "browser_empty";
        Clear();
        Groups.Clear();
        groupsByKey.Clear();
        if (mode == ElementId.PopularItems) ListPopular();
        else if (Array.Find(modes, row => row.Id == mode) is { } found) List(found);
        if (before?.CurrentMode == mode)
            foreach (ItemGroup group in Groups) group.Expanded = before.groupsByKey.GetValueOrDefault(group.Key)?.Expanded != false;
        ForgetTexts();
        CountRows();
    }

    /// <summary>Chooses an item, and closes all groups but one that it belongs to.</summary>
    /// <param name="section">Of the item's, where sections are listed.</param>
    public void SelectItem(WeaponModel item, int section)
    {
        if (section < 0 || section >= item.Sections.Length) return;
        ItemGroup? group = Groups.Find(group => group.Items.Contains(item) && (CurrentMode != ElementId.BySection || group.Key == item.Sections[section].Caption));
        foreach (ItemGroup other in Groups) other.Expanded = other == group || !other.HasHeader;
        CountRows();
        Select(group == null ? 0 : RowOf(group) + group.RowOfItem(item));
        SelectedItem = item;
        SaveSelection();
    }

    /// <summary>What was chosen in this mode the last time.</summary>
    public void RestoreSelection()
    {
        int group = Util.GetInt(KeyOf("_group")) - 1, id = Util.GetInt(KeyOf("_item"));
        if (group < 0 || group >= Groups.Count) return;
        SelectedItem = id > 0 ? App.Items.GetItem(id) : null;
        Select(firstRows[group] + (Groups[group].Expanded ? Math.Max(0, Groups[group].RowOfItem(SelectedItem)) : 0));
        UpdateSelectedItem();
    }

    /// <summary>Null past the last row.</summary>
    /// <param name="index">Among the group's rows of items; -1 for its header.</param>
    public ItemGroup? LocateRow(int row, out int index)
    {
        index = 0;
        if (row < 0 || row >= firstRows[^1]) return null;
        int at = Array.BinarySearch(firstRows, row);
        // Of groups without rows, and the one behind them, the last one has the row.
        if (at < 0) at = ~at - 1;
        while (firstRows[at + 1] <= row) at++;
        ItemGroup group = Groups[at];
        index = row - firstRows[at] - (group.HasHeader ? 1 : 0);
        return group;
    }

    public override int ItemHeight(int row)
    {
        LocateRow(row, out int index);
        return index < 0 ? CurrentMode is ElementId.ByMaker or ElementId.ByCalibre ? LinkHeaderHeight : HeaderHeight
            : AsCards ? CardRow
            : HasPictures ? RowWithPicture : LowRow;
    }

    public override void DrawItem(int row, in Rect rect) => LocateRow(row, out int index)?.DrawRow(this, index, rect, row == Selected);

    public override void Draw()
    {
        base.Draw();
        if (Count == 0 && CurrentMode == ElementId.Favourites) DrawFavouriteHint();
        StepWithKeys();
    }

    public override void OnSelect()
    {
        UpdateSelectedItem();
        SaveSelection();
    }

    internal static bool IsUsable(WeaponModel item) => App.Items.CanUseItem(true, item.Id, true, false);

    /// <summary>How to get some, below the text that there are none.</summary>
    private void DrawFavouriteHint()
    {
        if (App.InterfaceAtlas is not { } signs) return;
        Vector2 middle = OwnerControl.Rect.Centre;
        signs.DrawSpriteAtByName((int)(middle.X - signs.GetSpriteWidthByName(SpriteNames.FavouriteHint) / 2), middle.Y + 20, SpriteNames.FavouriteHint, Palette.White);
    }

    /// <summary>The item of the chosen row. A row of cards has several: one that was chosen before stays only if it is among them.</summary>
    private void UpdateSelectedItem()
    {
        if (LocateRow(Selected, out int index) is not { } group || index < 0) SelectedItem = null;
        else if (!AsCards) SelectedItem = group.Items[index];
        else if (group.RowOfItem(SelectedItem) != Selected - RowOf(group)) SelectedItem = null;
    }

    private void SaveSelection()
    {
        ItemGroup? group = SelectedGroup;
        Util.SetInt(KeyOf("_group"), group == null ? 0 : Groups.IndexOf(group) + 1);
        Util.SetInt(KeyOf("_item"), group == null ? 0 : SelectedItem?.Id ?? 0);
    }

    private string KeyOf(string what) => SelectionKey + GameDefs.ElementName(CurrentMode) + what;

    private void List(Mode mode)
    {
        IEnumerable<WeaponModel> items = page.Index.ByName.Where(mode.Lists);
        if (mode.Order != null) items = items.Order(mode.Order);
        if (mode.Place == null)
        {
            ListInOne(items.Take(mode.Most));
            return;
        }
        foreach (WeaponModel item in items) mode.Place(this, item);
        foreach (ItemGroup group in Groups)
        {
            if (group.Key.Length > 0) mode.Describe?.Invoke(group);
            else (group.Caption, group.IsOther) = (Gui.Translate("other"), true);
        }
        Groups.Sort(CurrentMode != ElementId.ByCalibre ? mode.GroupOrder
            : page.GroupCalibresByName ? ItemGroupNameComparer.Instance : ItemGroupSizeComparer.Instance);
    }

    /// <summary>In the server's order. What it names and the catalogue doesn't have is left out.</summary>
    private void ListPopular()
    {
        string[] keys = App.Lists.GetListingText().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        ListInOne(keys.Select(key => App.Items.Catalogue?.GetValueOrDefault(key)).OfType<WeaponModel>());
    }

    private void ListInOne(IEnumerable<WeaponModel> items)
    {
        var group = new ItemGroup("", CardsInRow) { HasHeader = false };
        group.Items.AddRange(items);
        Groups.Add(group);
    }

    /// <summary>The first item of a group decides on its order.</summary>
    private void AddToGroup(string key, WeaponModel item, int order = 0)
    {
        ref ItemGroup? group = ref CollectionsMarshal.GetValueRefOrAddDefault(groupsByKey, key, out _);
        if (group == null) Groups.Add(group = new(key, CardsInRow) { OrderKey = order });
        group.Items.Add(item);
    }

    private int CardsInRow => !AsCards ? 1 : Math.Max(1, (int)ContentRect().Width / ItemGroup.CardPitch);

    private void CountRows()
    {
        firstRows = new int[Groups.Count + 1];
        int items = 0;
        for (int i = 0; i < Groups.Count; i++)
        {
            firstRows[i + 1] = firstRows[i] + Groups[i].ShownRows;
            if (Groups[i].Expanded) items += Groups[i].RowCount;
        }
        if (HasPictures != items < ManyRows) ForgetTexts();
        HasPictures = items < ManyRows;
        Count = firstRows[^1];
    }

    /// <summary>Rows lay theirs out when they are next drawn.</summary>
    private void ForgetTexts()
    {
        foreach (ItemGroup group in Groups)
        foreach (WeaponModel item in group.Items)
            item.TextCache.AsSpan((int)ItemText.ListName, ItemText.ListDetailB - ItemText.ListName + 1).Clear();
    }

    private int RowOf(ItemGroup group) => firstRows[Groups.IndexOf(group)];
}
