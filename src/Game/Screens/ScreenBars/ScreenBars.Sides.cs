/*
 * Fills the right edge of the main screens with tiles of the newest items, and the left edge with
 * a column of buttons. BuildSidePanel clears the panel's layer, picks a scale for the screen,
 * lists the items, builds the tiles unless the panel is folded, and adds the tab last, since its
 * place depends on the panel's width. A click on the tab flips the fold flag and runs the same
 * build again. DrawSideButtons works apart from this and gets its height and layer from its
 * caller.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// At the edges of the main screens: a column of buttons at the left, the newest items at the right.
public sealed partial class ScreenBars
{
    /// <summary>
    /// The size at full scale; at 0.6 a tile is rounded to 154 by 77.
    /// </summary>
    private const int TileWidth = 256, TileHeight = 128;

    /// <summary>Stays as the player has left it until the game ends.</summary>
    private bool sidePanelFolded;

    /// <summary>
    /// Kept over rebuilds, even while the panel is folded, so its length doesn't tell whether the
    /// panel is on the screen. SidePanelShown asks the first tile's control instead.
    /// </summary>
    private ItemTitleWidget[] sidePanelTiles = [];

    /// <summary>
    /// Set in a folded build too, while SidePanelRows changes only when tiles are built.
    /// </summary>
    public int SidePanelWidth { get; private set; }
    public int SidePanelRows { get; private set; }

    /// <summary>The newest first.</summary>
    public List<WeaponModel> SidePanelItems { get; } = [];

    /// <summary>The map keeps clear of it.</summary>
    public bool SidePanelShown => sidePanelTiles is [{ OwnerControl.Listed: true }, ..];

    private void ToggleSidePanel()
    {
        sidePanelFolded = !sidePanelFolded;
        BuildSidePanel();
    }

    private void BuildSidePanel()
    {
        // An exception is reported and goes no further, so the caller carries on with as much of
        // the panel as was built.
        try
        {
            // Comes first so that old tiles are also gone when the panel is folded or has no items
            // left.
            Gui.CloseLayer(LayerId.SidePanel);
            float scale = SidePanelScale();
            TitleBarWidget.SetLargeUi(scale >= 0.75f);
            SidePanelWidth = (int)MathF.Round(TileWidth * scale);
            AppLog.RecordCheckpoint(11281);
            ListNewestItems();
            AppLog.RecordCheckpoint(11309);
            if (SidePanelItems.Count > 0 && !sidePanelFolded) BuildSidePanelTiles((int)MathF.Round(TileHeight * scale));
            BuildSidePanelToggle();
            AppLog.RecordCheckpoint(11335);
        }
        catch (Exception e)
        {
            app.ReportError(11339, e.ToString());
        }
    }

    /// <summary>
    /// The first match wins, and one small dimension is enough: 1280 by 700 gives 1, 1280 by 560
    /// gives 0.75, 1280 by 500 gives 0.6, and 1280 by 320 gives 0.5.
    /// </summary>
    private static float SidePanelScale()
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        return width < 600 || height <= 320 ? 0.5f
            : width < 800 || height < 530 ? 0.6f
            : height < 600 || width <= 960 ? 0.75f
            : 1;
    }

    /// <summary>Those whose close-ups came with the catalogue.</summary>
    private void ListNewestItems()
    {
        // The list object stays the same and is filled again. Without catalogue sprites it ends up
        // empty, and then there are neither tiles nor a tab.
        SidePanelItems.Clear();
        for (int i = 0; i < (app.PagePictures.CatalogueSprites?.SpriteCount ?? 0); i++)
        {
            if (app.PagePictures.CatalogueSprites!.GetSprite(i)?.Name is not { Length: > 0 } key) continue;
            if (app.Items.FindItemByName(key) is not { } item) AppLog.LogError("There is a close-up of an unknown item: " + key);
            else if (!item.IsUnavailable) SidePanelItems.Add(item);
        }
        SidePanelItems.Sort(ItemDateComparer.Instance);
    }

    private void BuildSidePanelTiles(int height)
    {
        int top = MainDialogs.ContentTop + (ScreenRenderer.SizeClass > ScreenSizeClass.LargePhone ? 4 : 0);
        int room = ScreenRenderer.ScreenHeight - MainDialogs.ContentTop - (IsSoundOff ? MainDialogs.BottomBarHeight : 0);
        // Whole rows only; what is left over is shared among the gaps above, between and below
        // them. A room of 600 and tiles of 128 give 4 rows, and the remaining 88 make 5 gaps of
        // 17.
        SidePanelRows = room / height;
        int space = (room - SidePanelRows * height) / (SidePanelRows + 1), bottom = MainDialogs.ContentTop + room;
        if (SidePanelItems.Count < SidePanelRows)
        {
            // Too few items to fill the height: the gaps become small and fixed, and the black
            // panel ends below the last tile instead of running down the whole room.
            SidePanelRows = SidePanelItems.Count;
            space = ScreenRenderer.SizeClass < ScreenSizeClass.Tablet ? 2 : 4;
            bottom = top + SidePanelRows * (height + space);
        }
        // Else a little of the map shows through the pictures, and between them.
        Gui.CreatePanel(ElementId.Automatic, (ScreenRenderer.ScreenWidth - SidePanelWidth, MainDialogs.ContentTop, SidePanelWidth, bottom - MainDialogs.ContentTop),
            Color.Black, layer: LayerId.SidePanel);
        // Tiles that are still right go on from the item that they show.
        if (sidePanelTiles.Length != SidePanelRows) sidePanelTiles = [.. Enumerable.Range(0, SidePanelRows).Select(row => new ItemTitleWidget(row))];
        for (int row = 0, y = top + space; row < SidePanelRows; row++, y += height + space)
            Gui.CreateWidgetControl(ElementId.Automatic, (ScreenRenderer.ScreenWidth - SidePanelWidth, y, SidePanelWidth, height), sidePanelTiles[row],
                ControlFlags.Highlightable | ControlFlags.PreferredTarget, LayerId.SidePanel);
    }

    /// <summary>A tab that folds the panel away and brings it back.</summary>
    private void BuildSidePanelToggle()
    {
        const int width = 18, height = 40;
        // The tab is on the header's layer, not on the panel's, so it is removed by its id.
        Gui.RemoveControlAndChildren(Gui.FindControl(ElementId.SidePanelToggle));
        if (SidePanelItems.Count == 0) return;
        // On a screen 1280 wide with a panel of 256 the tab is at 1006, and at 1262 when folded.
        int x = ScreenRenderer.ScreenWidth - width - (sidePanelFolded ? 0 : SidePanelWidth);
        UiControl tab = Gui.CreatePanel(ElementId.SidePanelToggle, (x, MainDialogs.ContentTop + 8, width, height), Palette.Black75,
            ControlFlags.Highlightable, LayerId.Header);
        tab.HighlightColor = Color.Black;
        string sprite = sidePanelFolded ? SpriteNames.Previous : SpriteNames.Next;
        // As a child of the tab, the arrow goes when the tab is removed with its children.
        if (Gui.CreateSpriteByName(ElementId.Automatic, x, tab.Rect.Y + 10, app.InterfaceAtlas, sprite, layer: LayerId.Header) is { } arrow)
            arrow.ParentElement = tab.ElementId;
    }

    /// <summary>
    /// Without the full column only the first two are drawn, so those about items have to stay in
    /// front.
    /// </summary>
    private static readonly (ElementId Button, string Sprite)[] sideButtons =
    [
        (ElementId.Search, SharedSprites.SideSearch), (ElementId.BrowseOrReturn, SharedSprites.SideBrowse),
        (ElementId.Feed, SharedSprites.SideFeed), (ElementId.Milestones, SharedSprites.SideMilestones),
    ];

    /// <param name="y">Of the first button.</param>
    /// <param name="all">Also the buttons that aren't about items.</param>
    public void DrawSideButtons(int y, LayerId layer, bool all)
    {
        int x = ScreenRenderer.SizeClass > ScreenSizeClass.Phone ? 1 : 0, step = ScreenRenderer.SizeClass > ScreenSizeClass.Phone ? 40 : 39;
        if (ScreenRenderer.SizeClass == ScreenSizeClass.LargePhone)
        {
            int millimetre = ScreenRenderer.MillimetresToUnits(1);
            y += millimetre;
            step += millimetre;
        }
        for (int i = 0; i < (all ? sideButtons.Length : 2); i++, y += step)
            Gui.CreateSpriteButtonByName(sideButtons[i].Button, (x, y, 0, 0), app.SharedAtlas, sideButtons[i].Sprite,
                Palette.White90, Palette.White, Palette.Amber, ControlFlags.Highlightable, layer);
        if (all) app.News.ShowFeedCountToast();
        UpdateSideButtonVisibility();
    }

    /// <summary>None lies over the bottom bar.</summary>
    private void UpdateSideButtonVisibility()
    {
        // Without this control there is no edge to measure against, and the buttons keep the
        // visibility they have.
        if (Gui.FindControl(ElementId.FoldBottomBar) is not { } bar) return;
        foreach ((ElementId element, _) in sideButtons)
            if (Gui.FindControl(element) is { } button) button.SetVisible(button.Rect.Bottom < bar.Rect.Y);
        if (Gui.FindControl(ElementId.FeedBadge) is { } badge && Gui.FindControl(ElementId.Feed) is { } feed) badge.SetVisible(feed.IsVisible());
    }
}
