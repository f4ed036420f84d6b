/*
 * Shows the firearms as a page with a column of mode buttons and a list beside it. Build restores
 * the last way of grouping, lets the base class lay out the page, then adds the column's extras,
 * the list and the order button. While the page is open, a change of mode, layout or group order
 * ends in Refill, which regroups the same list instead of building the page again. Layout and
 * group order are read from the settings once and kept in Instance until Reset replaces it;
 * ItemBrowserList asks for both here as it rebuilds.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>The page that lists the catalogue's firearms, by whatever the player likes to sort them.</summary>
public sealed partial class CatalogueSearchPage : ModeMenuPage
{
    /// <summary>
    /// Layout and order are stored as numbers, 0 for the list and for order by name, 1 for the
    /// other choice; the grouping is stored as the name of its element.
    /// </summary>
    private const string GroupingKey = "browser_grouping", LayoutKey = "browser_layout", OrderKey = "browser_group_order";
    private const int PictureWidth = 256, PictureHeight = 220, WideFrom = 801, StatIconsFrom = 700, PricesFrom = 650;

    /// <summary>Longer names leave no picture to see: the short one stands there.</summary>
    private const int LongestHeaderName = 24;

    /// <summary>Of the column, what its buttons need at most.</summary>
    private const int ButtonsHeight = 450;

    /// <summary>How many buttons stand above the picture, at most.</summary>
    private const int ButtonsAbovePicture = 9;

    /// <summary>
    /// Ids and captions go to the base class as two arrays in this order, and SelectMode finds a
    /// caption by the index of its id, so each pair must stay together.
    /// </summary>
    private static readonly (ElementId Id, string Caption)[] modes =
    [
        (ElementId.NewestItems, "browse_newest"), (ElementId.PopularItems, "browse_popular"), (ElementId.RangeItems, "browse_range"),
        (ElementId.ByName, "browse_by_name"), (ElementId.ByRange, "browse_by_distance"), (ElementId.BySection, "browse_by_group"),
        (ElementId.ByPeriod, "browse_by_period"), (ElementId.ByCountry, "browse_by_type"), (ElementId.ByMaker, "browse_by_kind"),
        (ElementId.ByCalibre, "browse_by_calibre"), (ElementId.ByEnergy, "browse_by_energy"),
        (ElementId.OwnItems, "browse_own"), (ElementId.SecondCatalogue, "section_others"), (ElementId.Favourites, "browse_favourites"),
    ];

    private readonly ColorGradient ground = new(new Color(0.12f, 0.135f, 0.155f), new Color(0.085f, 0.095f, 0.11f));

    /// <summary>The way of grouping that has a button in the column.</summary>
    private ElementId grouping = ElementId.ByName;

    private readonly GroupOrderToggleSkin groupOrderSkin = new();

    // As stored; null until they are first asked for.
    private bool? listLayout, calibresByName;

    /// <summary>
    /// Kept together with the archive it was loaded from, so that another archive leads to a new
    /// load.
    /// </summary>
    private SpriteAtlas? headers;
    private ArchiveIndex? headersArchive;
    /// <summary>
    /// Still set after the page has closed; List checks that the control on screen really holds it.
    /// </summary>
    private ItemBrowserList? list;
    /// <summary>
    /// Set by ShowMode, used up by the next BuildList.
    /// </summary>
    private (WeaponModel Item, int Section)? wanted;

    private CatalogueSearchPage() : base(LayerId.Search,
        MenuPageOptions.Search | MenuPageOptions.SharesButtons | MenuPageOptions.FirstToggle | MenuPageOptions.SecondToggle,
        "all_firearms", [.. modes.Select(mode => mode.Id)], [.. modes.Select(mode => mode.Caption)])
    {
        ground.SetKey(42, new(0.15f, 0.17f, 0.195f));
    }

    public static CatalogueSearchPage Instance { get; private set; } = new();

    /// <summary>A row for each firearm; else cards side by side.</summary>
    public bool ListLayout => listLayout ??= Util.GetInt(LayoutKey) == 0;

    /// <summary>Else those with the most firearms stand first.</summary>
    public bool GroupCalibresByName => calibresByName ??= Util.GetInt(OrderKey) == 0;

    /// <summary>The catalogue by name.</summary>
    internal ItemIndex Index
    {
        // An index made for another catalogue, or none after ForgetTexts, is replaced at the next
        // request.
        get => field?.IsOf(App.Items.Catalogue) == true ? field : field = new(App.Items.Catalogue);
        private set;
    }

    /// <summary>The firearm whose picture the header shows.</summary>
    private WeaponModel? HeaderItem { get; set; }

    /// <summary>Null while the page is closed.</summary>
    public ItemBrowserList? List => Gui.FindControl(ElementId.CatalogueItems)?.Widget == list ? list : null;

    /// <summary>What was pressed in it last.</summary>
    public WeaponModel? PendingItem => List?.SelectedItem;

    /// <summary>
    /// Names the layout in use, not the one that a press leads to.
    /// </summary>
    protected override string FirstToggleText => ListLayout ? "layout_list" : "layout_grid";
    protected override ControlSkin FirstToggleSkin { get; } = new LayoutToggleSkin();

    /// <summary>There is room for the picture below the buttons.</summary>
    private bool IsWide => ScreenRenderer.ScreenWidth >= WideFrom
        && ScreenRenderer.ScreenHeight - BarHeight - HeaderHeight - ButtonsHeight >= PictureWidth;

    protected override int MinColumnWidth => IsWide ? PictureWidth : 0;

    private static AppController App => AppController.Instance!;
    private string GroupOrderText => GroupCalibresByName ? "order_name" : "order_size";

    /// <summary>
    /// Goes by the order of the enum, not by the table above: an id put between these two would
    /// count as a way of grouping.
    /// </summary>
    private static bool IsGroupingMode(ElementId mode) => mode is >= ElementId.ByName and <= ElementId.ByEnergy;

    /// <summary>The page opens in this mode, at the selected firearm's group when a section is given.</summary>
    /// <param name="section">Of the firearm's sections.</param>
    public void ShowMode(ElementId mode, int section = -1)
    {
        // Nothing is rebuilt here. The item is taken now, so a later selection doesn't change the
        // wish, and a call without a section drops an earlier one.
        SaveMode(mode);
        wanted = section >= 0 && App.Items.GetSelectedItem() is { } item ? (item, section) : null;
    }

    /// <summary>The texts of items have changed.</summary>
    public void ForgetTexts() => Index = null!;

    /// <summary>
    /// A way of grouping is also stored on its own, so that its button stays in the column when a
    /// mode such as the favourites is opened afterwards.
    /// </summary>
    public override void SaveMode(ElementId mode)
    {
        base.SaveMode(mode);
        if (IsGroupingMode(mode)) Util.SetString(GroupingKey, GameDefs.ElementName(mode));
    }

    public override void SelectMode(ElementId mode, bool clickSound = true)
    {
        if (Gui.CurrentLayer == LayerId.GroupingMenu) CloseCurrentLayer();
        // The column isn't built again, so the one grouping button gets the new way's caption
        // here.
        if (IsGroupingMode(mode)) Gui.SetControlText(ElementId.GroupingModes, Gui.Translate(Captions[Array.IndexOf(Modes, mode)]));
        base.SelectMode(mode, clickSound);
        if (List == null) return;
        Refill();
        UpdateGroupOrderButton();
    }

    public override bool Build()
    {
        // Settled before the base class builds, because IsModeEnabled and the search for the
        // button below depend on it. A stored name that is no way of grouping falls back to the
        // names.
        grouping = GameDefs.ElementIdByName(Util.GetString(GroupingKey), quiet: true);
        if (!IsGroupingMode(grouping)) grouping = ElementId.ByName;
        if (!base.Build())
        {
            // The list of what is opened most has arrived.
            if (CurrentMode == ElementId.PopularItems && List?.Count == 0) Refill();
            return false;
        }
        // A press on the button offers the other ways of grouping.
        Gui.FindControl(grouping)?.ElementId = ElementId.GroupingModes;
        // Only now, as the column puts an arrow on GroupingModes, an id that the button has just
        // been given.
        if (!IsCompact) BuildColumn();
        BuildList();
        UpdateGroupOrderButton();
        return true;
    }

    /// <summary>All ways of grouping, beside their button.</summary>
    public void CollectGroupingModes()
    {
        (ElementId Id, string Caption)[] groupings = [.. modes.Where(mode => IsGroupingMode(mode.Id))];
        CreateModeButtonsNextTo(ElementId.GroupingModes, 1, [.. groupings.Select(mode => mode.Id)], [.. groupings.Select(mode => mode.Caption)], LayerId.GroupingMenu);
    }

    public void ToggleLayout()
    {
        // The field changes first: the stored number, the statistic, the caption and the refilled
        // list all read ListLayout. From the list, a press stores 1 and shows cards.
        listLayout = !ListLayout;
        Util.SetInt(LayoutKey, ListLayout ? 0 : 1);
        Util.QueueStat(ListLayout ? UsageStatId.ListLayout : UsageStatId.GridLayout);
        Gui.SetControlText(ElementId.LayoutToggle, Gui.Translate(FirstToggleText));
        Refill();
    }

    public void ToggleGroupOrder()
    {
        calibresByName = !GroupCalibresByName;
        Util.SetInt(OrderKey, GroupCalibresByName ? 0 : 1);
        Gui.SetControlText(ElementId.GroupOrderToggle, Gui.Translate(GroupOrderText));
        Refill();
    }

    /// <summary>
    /// A new instance has no cached settings, pictures or index, so they are fetched again when
    /// needed.
    /// </summary>
    internal static void Reset() => Instance = new();

    /// <summary>
    /// In the column only the current way of grouping has a button; the menu beside it offers them
    /// all.
    /// </summary>
    protected override bool IsModeEnabled(ElementId mode, bool inPopup) => inPopup || !IsGroupingMode(mode) || mode == grouping;

    protected override int ModeButtonWidth(int mode) => base.ModeButtonWidth(mode) + (IsGroupingMode(Modes[mode]) ? ArrowRoom : 0);

    /// <summary>
    /// Picks a picture at random and finds its firearm by the sprite's name. HeaderItem is set on
    /// the way, for BuildColumn to use. A picture without a known firearm gives false, though atlas
    /// and sprite are filled in by then.
    /// </summary>
    protected override bool GetHeaderImage(out SpriteAtlas? atlas, out int sprite, out string caption)
    {
        (atlas, sprite, caption, HeaderItem) = (OpenHeaders(), -1, "", null);
        // An empty atlas must not get to the remainder below, which would divide by zero.
        if (atlas is not { SpriteCount: > 0 }) return false;
        sprite = Util.RandomInt() % atlas.SpriteCount;
        string key = atlas.GetSprite(sprite)?.Name ?? "";
        HeaderItem = App.Items.FindItemByName(key);
        if (HeaderItem == null) DevConsole.LogPlain("There is a header of an unknown item: " + key);
        // A name of 24 characters is still shown in full, one of 25 gives way to the caption.
        caption = HeaderItem == null ? "" : HeaderItem.DisplayName.Length <= LongestHeaderName ? HeaderItem.DisplayName : HeaderItem.Caption;
        return HeaderItem != null;
    }

    private SpriteAtlas? OpenHeaders()
    {
        if (App.Pictures.CatalogueArchive is not { } archive) return null;
        if (headers == null || headersArchive != archive)
            (headers, headersArchive) = (ScreenRenderer.LoadFrom(archive, () => new SpriteAtlas(CatalogueNames.Header, -1, -1, lazy: false)), archive);
        return headers;
    }

    private void BuildColumn()
    {
        MainDialogs.AddControlIcon(ElementId.Favourites, SpriteNames.Favourite, 4, Layer, 0.75f)?.Color = Palette.Amber90;
        MainDialogs.AddControlIcon(ElementId.GroupingModes, SpriteNames.PopupArrow, 4, Layer);
        MainDialogs.AddControlIcon(ElementId.SearchFromPage, SharedSprites.Search, 4, Layer, 0.8f);
        // Starts below the room for nine buttons, however many there are; without a known header
        // item there is no picture.
        if (IsWide && HeaderItem is { } item)
            Gui.CreateWidgetControl(ElementId.CataloguePicture, (0, HeaderHeight + ButtonsAbovePicture * ButtonHeight, PictureWidth, PictureHeight),
                new ItemPictureWidget(item), layer: Layer);
        // What follows is for fetching items, so anything needed offline as well belongs above.
        if (App.OfflineMode) return;
        Gui.CreateTintedSpriteByName(ElementId.Automatic, (5, LabelRowY + 3, 12, 12), App.InterfaceAtlas, SpriteNames.Offline, Palette.White80, layer: Layer);
        Gui.CreateLabelAt(ElementId.CountUsableItems, 21, LabelRowY, "browser_fetch_all", Palette.White75, Palette.White, ControlFlags.Shadow, Layer);
    }

    private void BuildList()
    {
        Gui.CreateGradientBox(ElementId.Automatic, (ColumnWidth, HeaderHeight, ContentWidth, ContentHeight), ground, layer: Layer);
        int width = ScreenRenderer.ScreenWidth;
        // Read before the field is overwritten. Only when the screen is being rebuilt do groups
        // closed in the old list stay closed in the new one.
        ItemBrowserList? before = MainScreenMode.IsRebuilding ? list : null;
        list = new ItemBrowserList(this) { ShowStatIcons = width >= StatIconsFrom, ShowPriceLine = !IsCompact && width >= PricesFrom };
        // The list needs its place before Rebuild, which divides the width of its content among
        // the cards.
        Gui.CreateListControl(ElementId.CatalogueItems, (ColumnWidth, HeaderHeight, ContentWidth - 4, ContentHeight), list, layer: Layer);
        list.Rebuild(CurrentMode, before);
        // A wish from ShowMode goes before the stored choice, and is cleared so that the next
        // build restores what was stored.
        if (wanted is { } item) list.SelectItem(item.Item, item.Section);
        else list.RestoreSelection();
        wanted = null;
    }

    /// <summary>Only groups of calibres have an order to choose.</summary>
    private void UpdateGroupOrderButton()
    {
        // Removed first in any case: the mode may have changed, and a button left there would be
        // doubled or keep its old text.
        Gui.RemoveControlTree(ElementId.GroupOrderToggle);
        if (CurrentMode != ElementId.ByCalibre) return;
        // Compact pages have it as a label at 0.6 of the width, at 480 on a screen of 800.
        // Elsewhere it takes the layout button's size, one button height above it.
        if (IsCompact)
            Gui.CreateHighlightLabel(ElementId.GroupOrderToggle, (int)(0.6f * ScreenRenderer.ScreenWidth), LabelRowY, 0, HorizontalAnchor.Left, GroupOrderText,
                Palette.White75, Palette.White, ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.AutoWidth, Layer);
        else if (Gui.FindControl(ElementId.LayoutToggle) is { } below)
            Gui.CreateButton(ElementId.GroupOrderToggle, below.Rect with { Y = below.Rect.Y - ButtonHeight }, GroupOrderText,
                GameDefs.ControlTextFlags() | ControlFlags.Middle | ControlFlags.TopSeparator, Layer).Skin = groupOrderSkin;
    }

    /// <summary>
    /// Rebuilding makes new groups and clears the rows, so the choice stored for this mode has to
    /// be applied again afterwards. Does nothing while the page is closed.
    /// </summary>
    private void Refill()
    {
        List?.Rebuild(CurrentMode);
        List?.RestoreSelection();
    }
}
