/*
 * Lays out the left column of icon buttons and hides those that would reach down to the bottom
 * bar. DrawSideButtons walks the table from the given height, adds the feed's count, and then
 * calls UpdateSideButtonVisibility. That method finds the controls by their ids, so it has to run
 * after they are made.
 */
namespace Lockwork.Game.Screens;

// The column of buttons at the left edge of the main screens.
public sealed partial class ScreenBars
{
    /// <summary>
    /// The order counts: the first two entries are drawn in either case, the others only with bit 2
    /// of the options.
    /// </summary>
    private static readonly (ElementId Button, string Sprite)[] sideButtons =
    [
        (ElementId.Search, SharedSprites.SideSearch), (ElementId.BrowseOrReturn, SharedSprites.SideBrowse),
        (ElementId.Feed, SharedSprites.SideFeed), (ElementId.Milestones, SharedSprites.SideMilestones),
    ];

    /// <param name="y">Of the first button.</param>
    /// <param name="options">2: also the buttons that aren't about items.</param>
    public void DrawSideButtons(int y, LayerId layer, int options)
    {
        bool all = (options & 2) != 0;
        UiManager gui = UiManager.Instance;
        int x = ScreenRenderer.SizeClass > ScreenSizeClass.Phone ? 1 : 0, step = ScreenRenderer.SizeClass > ScreenSizeClass.Phone ? 40 : 39;
        if (ScreenRenderer.SizeClass == ScreenSizeClass.LargePhone)
        {
            // The start and the step both grow, so the third button ends up three millimetres
            // lower than it would otherwise.
            int millimetre = ScreenRenderer.MillimetresToUnits(1);
            y += millimetre;
            step += millimetre;
        }
        for (int i = 0; i < (all ? sideButtons.Length : 2); i++, y += step)
            gui.CreateSpriteButtonByName(sideButtons[i].Button, (x, y, 0, 0), app.SharedAtlas, sideButtons[i].Sprite,
                Palette.White90, Palette.White, Palette.Amber, ControlFlags.Highlightable, layer);
        if (all) app.News.ShowCountToast(ElementId.Feed, ElementId.FeedBadge, app.News.FeedCounter, vertical: 1, offsetX: 0);
        UpdateSideButtonVisibility();
    }

    /// <summary>None lies over the bottom bar.</summary>
    private void UpdateSideButtonVisibility()
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(ElementId.FoldBottomBar) is not { } bar) return;
        foreach ((ElementId element, _) in sideButtons)
            if (gui.FindControl(element) is { } button) button.SetVisible(button.Rect.Bottom < bar.Rect.Y);
        // The badge is a control of its own, so it has to be hidden along with its button.
        if (gui.FindControl(ElementId.FeedBadge) is { } badge && gui.FindControl(ElementId.Feed) is { } feed) badge.SetVisible(feed.IsVisible());
    }
}
