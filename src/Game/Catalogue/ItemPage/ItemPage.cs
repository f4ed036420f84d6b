/*
 * Builds the page of the selected item from top to bottom and remembers which pages were shown.
 * ShowItemPage leaves a standing page alone, or else clears the controls and calls the Build
 * methods in a fixed order: MeasurePage sets the places that the later steps read, and the side
 * buttons go below the description that was drawn before them. PageItemId tells whose page stands,
 * and PageHistory with its index tells the way back and forth. HiddenPageParts can leave out
 * single parts, so a step that looks for another's control must do without it.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

/// <summary>The page of one firearm.</summary>
public sealed partial class ItemPage(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    /// <summary>
    /// Screen widths where the layout changes: below 600 and 700 the grid of statistics shrinks,
    /// and the header bar needs more than 800.
    /// </summary>
    internal const int NarrowFrom = 600, MiddleFrom = 700, WideFrom = 800;

    internal static readonly Color LineColor = Palette.White20;
    private static readonly Color sideColor = Color.FromPacked(0xEE505050);

    /// <summary>Whose page was built last; -1 builds it anew.</summary>
    private int PageItemId { get; set; } = -1;

    /// <summary>The next time that it shows.</summary>
    internal void BuildAnew() => PageItemId = -1;

    /// <summary>Ids of the pages shown, the oldest first.</summary>
    public List<int> PageHistory { get; } = [];

    /// <summary>
    /// Where the page now shown stands in PageHistory; 0 also while that is empty.
    /// </summary>
    public int PageHistoryIndex { get; internal set; }

    /// <summary>A letter for each part of the page that a developer has switched off.</summary>
    public string HiddenPageParts { get; internal set; } = "";

    public string PageTitle { get; private set; } = "";

    // Places, in GUI units
    private int HeaderTop { get; set; }
    private int HeaderHeight { get; set; }
    private int HeaderWidth { get; set; } = 100;
    private int GridWidth { get; set; }
    /// <summary>
    /// Set by BuildPageMiddle; the badge, the description and the side buttons are placed from it.
    /// </summary>
    private int ContentTop { get; set; }

    // What the tutorial's arrows point at
    public Vector2 GridAnchor { get; private set; }
    /// <summary>
    /// Moved by ItemDescriptionPanel, and only while the tutorial runs and the text has a link.
    /// </summary>
    public Vector2 DescriptionAnchor { get; private set; }

    /// <summary>The page brought its own button for sharing a picture.</summary>
    private bool pageBackButton;

    /// <summary>
    /// True means that the part is built. Capitals count: 'p' is the side panel's background and
    /// divider, 'B' its buttons.
    /// </summary>
    private bool LacksFlagLetter(char letter) => !HiddenPageParts.Contains(letter);

    /// <summary>Shows the selected item.</summary>
    public void ShowItemPage(bool addToHistory)
    {
        UiManager gui = UiManager.Instance;
        if (app.Items.GetSelectedItem() is not { } item) return;
        AppLog.RecordCheckpoint(11947);
        // Compared before lastItem is overwritten, so showing the same item again doesn't end the
        // trial.
        if (item != lastItem) EndTrial();
        lastItem = item;
        // Stamped even when the page already stands, since RankRelatedItems weakens items by how
        // lately they were shown.
        item.PageShownTime = Util.SecondsSinceClockStart();
        // A standing page is kept unless the tutorial asks for a new one; the tutorial is only
        // asked when the page stands.
        if (IsPageBuilt(gui, item) && !app.Tutorial.ContinueTutorialOnPage(gui, item)) return;

        PageItemId = item.Id;
        // Read before PanelsShown is reset. The long texts come back only when the main screen is
        // being rebuilt; otherwise a page begins with the short one.
        bool isRead = PanelsShown && MainScreenMode.IsRebuilding;
        PanelsShown = false;
        Host.Scene.MainCamera?.Background = Color.Black;
        gui.ClearAllControls();
        // A page reached without adding to the history only moves the index; an id that isn't in
        // the list gives 0, not -1.
        if (addToHistory) RememberPage(item.Id);
        else PageHistoryIndex = Math.Max(0, PageHistory.IndexOf(item.Id));
        bool wide = ScreenRenderer.ScreenWidth > WideFrom;
        if (wide && LacksFlagLetter('C')) app.Bars.BuildHeaderBar();
        // The page reaches down to where the map has its lower bar.
        int top = wide ? MainDialogs.ContentTop : 0, width = MainDialogs.ContentWidth, bottom = ScreenRenderer.ScreenHeight;
        AppLog.RecordCheckpoint(12004);

        // Other screens may lie behind.
        gui.CreatePanel(ElementId.Automatic, (0, top, width, bottom - top), Color.Black, layer: LayerId.Page);
        // Comes before the header and the pictures: it sets HeaderHeight and places the picker
        // bar, and the pictures fill the room between the two.
        ItemStatGridWidget grid = MeasurePage(item, top, width, bottom);
        app.PagePictures.LoadItemAssets(item, forced: false);
        BuildPageHeader(gui, item, grid, top, width);
        AppLog.RecordCheckpoint(12070);
        if (LacksFlagLetter('S') && app.PagePictures.ItemPageAtlas != null)
            gui.CreateWidgetControl(ElementId.PictureCarousel, (0, top + HeaderHeight, width, app.PickerBar.PickerBarTop - top - HeaderHeight),
                new BannerCarouselWidget(item.Id), ControlFlags.TakesPress, LayerId.Page);
        BuildPageColumn(gui, width, top, bottom - top);
        AppLog.RecordCheckpoint(12150);
        BuildPageMiddle(gui, item, width);
        if (LacksFlagLetter('W')) app.PickerBar.Build(gui, width);
        AppLog.RecordCheckpoint(12220);
        // Before the side buttons, which look for the bottom of the description's panel.
        if (LacksFlagLetter('X')) ShowDescriptionOrPanels();
        if (LacksFlagLetter('L')) PlaceSideButtons(gui);
        BuildPageCamera(gui);
        app.Tutorial.ShowHintText();
        // Last, because it replaces the short text just drawn and disables the menu's controls,
        // which have to exist by then.
        if (isRead) ReadOn();
        AppLog.RecordCheckpoint(12265);
    }

    /// <summary>For the next player.</summary>
    internal void Forget()
    {
        PageHistory.Clear();
        PageHistoryIndex = 0;
    }

    /// <summary>
    /// The id alone isn't enough: the page's controls may have been cleared since.
    /// </summary>
    private bool IsPageBuilt(UiManager gui, WeaponModel item) => item.Id == PageItemId && gui.FindControlOfLayer(LayerId.Page) != null;

    private void RememberPage(int id)
    {
        // Built anew, or shown again after the 3D view: the way on from it stays.
        if (PageHistory.ElementAtOrDefault(PageHistoryIndex) == id) return;
        // An id stands in the list once. With 5, 8, 9 and the index at 9, showing 5 gives 8, 9, 5
        // and index 2.
        PageHistory.Remove(id);
        PageHistory.Add(id);
        PageHistoryIndex = PageHistory.Count - 1;
    }

    /// <summary>The grid of statistics decides how high the row with the name is.</summary>
    private ItemStatGridWidget MeasurePage(WeaponModel item, int top, int width, int bottom)
    {
        int screenWidth = ScreenRenderer.ScreenWidth, screenHeight = ScreenRenderer.ScreenHeight;
        // The smaller side decides: 650 by 480 gives 0.6 for its height, 650 by 600 gives 0.75 for
        // its width.
        float scale = screenHeight < 500 || screenWidth < NarrowFrom ? 0.6f : screenHeight < 540 || screenWidth < MiddleFrom ? 0.75f : 1;
        var grid = new ItemStatGridWidget(item, scale);
        (GridWidth, HeaderHeight) = (grid.GridWidth, grid.CellSize);
        app.PickerBar.Place(bottom);
        HeaderTop = top;
        HeaderWidth = width - GridWidth;
        // The left edge of the grid, halfway down the header.
        GridAnchor = new(HeaderWidth, top + HeaderHeight / 2);
        return grid;
    }

    /// <summary>The views at the right, and the way back to the map below them.</summary>
    private void BuildPageColumn(UiManager gui, int x, int y, int height)
    {
        // The fitted size serves as the height of one button, also for the way back at the bottom.
        int width = MainDialogs.SidePanelWidth, button = ModeMenuPage.FitButtonWidth(11, height);
        if (LacksFlagLetter('p'))
        {
            gui.CreatePanel(ElementId.SidePanel, (x, y, width, height), sideColor, layer: LayerId.Page);
            MainDialogs.DrawShade(x, y, width, height, LayerId.Page);
        }
        if (LacksFlagLetter('B'))
        {
            // Empties PageButtons and fills it again, so the way back can only be added
            // afterwards.
            int end = ItemPageButtons(x, y, width, button, LayerId.Page, out bool noted);
            if (noted) gui.CreateRichText(ElementId.Automatic, (x + 8, end + 6, width - 16, 40), gui.Translate("page_can_try"), Palette.White65, flags: ControlFlags.Small, layer: LayerId.Page);
            // Not made by AddPageButton, so LastPageButton stays the last of the upper buttons. It
            // still joins PageButtons, to be aligned with them.
            UiControl home = gui.CreateButton(ElementId.BackToCatalogue, (x, y + height - button, width, button), "page_to_map", PageButtonFlags, LayerId.Page);
            home.Skin = BadgeButtonSkin.Instance;
            PageButtons.Add(home);
            // After all buttons are in the list, as the longest caption decides the font and
            // indent of every one.
            AlignPageButtons(gui, width);
        }
        if (LacksFlagLetter('p')) MainDialogs.DrawVerticalDivider(x, y, height, LayerId.Page);
    }

    /// <summary>The line under the header, and the badge below it.</summary>
    private void BuildPageMiddle(UiManager gui, WeaponModel item, int width)
    {
        if (LacksFlagLetter('T'))
        {
            ContentTop = HeaderTop + HeaderHeight + (ScreenRenderer.ScreenWidth < WideFrom ? 4 : 10);
            gui.CreatePanel(ElementId.Automatic, (0, HeaderTop + HeaderHeight, width, 1), LineColor, layer: LayerId.Page);
        }
        // The height given here is provisional: ItemDescriptionPanel centres the badge on its
        // panel.
        if (LacksFlagLetter('D') && item.HasRangeBadge)
            gui.CreateWidgetControl(ElementId.ItemIcon, (1, ContentTop - 1, 1, 1), new ItemIconWidget(item), layer: LayerId.Page);
    }

    /// <summary>Below the description, so that neither covers the other.</summary>
    private void PlaceSideButtons(UiManager gui)
    {
        // A panel ending at 130.7 puts the buttons at 134. Without a panel they keep 40 units
        // below the content's top.
        int y = gui.FindControl(ElementId.DescriptionPanel) is { } text ? (int)text.Rect.Bottom + 4 : ContentTop + 40;
        app.Bars.DrawSideButtons(y, LayerId.Page, all: false);
        // Looked up after the buttons are drawn; if either control is missing, the arrows stay
        // where they are.
        if (gui.FindControl(ElementId.PictureCarousel)?.Widget is BannerCarouselWidget pictures && gui.FindControl(ElementId.BrowseOrReturn) is { } last)
            pictures.KeepArrowsBelow(last.Rect.Bottom);
    }

    private void BuildPageCamera(UiManager gui)
    {
        // The page makes its own button only when no other control for sharing a picture exists,
        // and only over the pictures, near their lower right corner.
        pageBackButton = gui.FindControl(ElementId.ShareScreenshot) == null;
        if (pageBackButton && gui.FindControl(ElementId.PictureCarousel) is { } pictures)
            app.CreateBackButton((int)pictures.Rect.Right - 36, (int)pictures.Rect.Bottom - 33, 1, LayerId.Page);
    }

    private void RaiseSideButtons()
    {
        UiManager gui = UiManager.Instance;
        // ItemDescriptionPanel calls this after creating its panel, which would otherwise cover
        // these buttons when the text is drawn again on a standing page.
        foreach (ElementId button in (ReadOnlySpan<ElementId>)[ElementId.Search, ElementId.BrowseOrReturn, ElementId.Feed, ElementId.Milestones])
            gui.BringControlToFront(button);
    }
}
