/*
 * Declares the screen, dialog and click rows of the bars, and holds the helpers that make their
 * icon buttons and number badges. Clicks ties element ids to a screen to open or a method to run;
 * ToggleLocks, for one, changes the state first and then has the screens rebuilt from it.
 * ShowCountToast chooses the sprite for a number, and AttachBadge hangs it on a button that it
 * finds by id, so the button has to be made before its badge.
 */
using Lockwork.Engine.Graphics;
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Screens;

/// <summary>The bars and panels along the edges.</summary>
public sealed partial class ScreenBars(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const int BarMargin = 6, BarGap = 14;

    /// <summary>Narrower headers have icons without captions.</summary>
    private const int CaptionsFrom = 900;

    /// <summary>Counts above it are only "more".</summary>
    private const int LargestCount = 10;

    /// <summary>
    /// Values gets the method CountdownParts and not its result, so the time left can be worked out
    /// when the text is needed.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        ScreenRow.Dialog(ScreenId.ItemCountdown, ShowItemCountdown) with { Icon = DialogIcon.Countdown, Buttons = ["ok", "quit"], Values = CountdownParts },
    ];

    /// <summary>
    /// The two ways are in the same order as the buttons "ok" and "quit" of the screen's row.
    /// </summary>
    internal DialogRow[] Dialogs => [new(ScreenId.ItemCountdown, (1, [Way.Back, Way.Quit]))];

    /// <summary>
    /// The lambdas read their state at the click, not when the array is built: !IsSoundOff is the
    /// opposite of what holds at that moment. Each passes on which element was clicked, so one row
    /// can serve both FoldHeader and UnfoldHeader.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        Push(ElementId.Quit, ScreenId.ConfirmQuit),
        Push(ElementId.Settings, ScreenId.Settings),
        PushWithFade(ElementId.Information, ScreenId.Information),
        Push(ElementId.CreateAccount, ScreenId.AccountForm),
        Push(ElementId.SignOut, ScreenId.ConfirmSignOut),
        On(ElementId.Community, _ => Util.OpenUrl(GameDefs.HomePage)),
        Each(ElementId.FoldHeader, ElementId.UnfoldHeader, which => UnfoldHeader(which == ElementId.UnfoldHeader)),
        On(ElementId.VisitedPlayer, app => PlatformServices.Instance?.OpenPlayerProfile(app.GetProfile())),
        Push(ElementId.OfflineNote, ScreenId.OfflineExplained),
        On(ElementId.LockToggle, ToggleLocks),
        Push(ElementId.DailyPairs, ScreenId.DailyPairs),
        Push(ElementId.UpdateAvailable, ScreenId.UpdateAvailable),
        Push(ElementId.ItemCountdown, ScreenId.ItemCountdown),
        WithServer(Push(ElementId.RewardTasks, ScreenId.RewardTasks)),
        On(ElementId.PlatformExtra, _ => PlatformServices.Instance?.OnExtraButton()),

        Push(ElementId.AddFriend, ScreenId.AddFriend),
        On(ElementId.FoldBottomBar, () => TurnBottomBar(!IsSoundOff)),
        On(ElementId.OpenBottomBar, () => TurnBottomBar(true)),
        On(ElementId.PreviousFriends, () => ScrollFriends(-1)),
        On(ElementId.NextFriends, () => ScrollFriends(1)),

        PushWithFade(ElementId.Browse, ScreenId.Browser),
        On(ElementId.BrowseOrReturn, BrowseOrReturn),
        Push(ElementId.Search, ScreenId.Search),
        Push(ElementId.SearchFromPage, ScreenId.Search),
        WithServer(On(ElementId.Milestones, () => ShowTopic(ElementId.MilestonesTopic))),
        On(ElementId.SidePanelToggle, ToggleSidePanel),

        On(ElementId.GroupingModes, _ => AppController.SearchPage.CollectGroupingModes()),
        On(ElementId.LayoutToggle, _ => AppController.SearchPage.ToggleLayout()),
        On(ElementId.GroupOrderToggle, _ => AppController.SearchPage.ToggleGroupOrder()),
        Push(ElementId.ModePrefix, ScreenId.BrowserModes),
        Push(ElementId.ModeCaption, ScreenId.BrowserModes),
        Each(ElementId.ClosePage, ElementId.LastClosePage, (_, _) => ScreenRenderer.StartTransition(new ReturnToScreenAction(ScreenId.None))),
    ];

    /// <summary>For players who may see everything as it is for others.</summary>
    private void ToggleLocks()
    {
        // The same test decides whether the header gets this button; here it stops a click after
        // the right has gone.
        if (app.AdministratorRight.Get() == 0 && !app.IsDeveloperSwitchOn) return;
        // Has to come first: the request sends the flag as it is after the change, and the rebuilt
        // header chooses its caption by it.
        app.Profile.ToggleMarker();
        app.Server.PostServerRequest(ServerRequestKind.LockSetting, (Keys.On, AppController.YesIf(app.Profile.LacksFlagLowerA)));
        app.RebuildMainScreens();
    }

    /// <summary>From the page of an item to the map and back to the page, from the map to the list of all items.</summary>
    internal void BrowseOrReturn()
    {
        if (app.CurrentScreen == ScreenId.ItemPage)
        {
            // Both flags are set before the transition starts, since HomeScreenAction is given no
            // arguments that could carry them.
            ReturnToScreenAction.ShowItemPagePending = true;
            HomeScreenAction.PushAfterHome = true;
            ScreenRenderer.StartTransition(new HomeScreenAction());
        }
        else if (app.CurrentScreen == ScreenId.Catalogue) app.PushScreenWithTransition(ScreenId.Browser);
    }

    private void ShowTopic(ElementId topic)
    {
        // The topic is chosen before the screen is pushed, so that the page can open on it.
        InfoTopicsPage.ShowTopic(topic);
        app.PushScreenWithTransition(ScreenId.Information);
    }

    /// <summary>As wide as its icon and its caption.</summary>
    private UiControl BarButton(ElementId id, int x, int y, int height, string sprite, string caption, LayerId layer)
    {
        int width = BarButtonSkin.IconSize;
        // The translated caption is measured, not its key. The cast drops the fraction and the 1
        // makes up for it: a text 40.6 wide gets 41.
        if (caption.Length > 0) width += BarButtonSkin.Gap + (int)Gui.MeasureText(BarButtonSkin.TextFlags, Gui.Translate(caption)).X + 1;
        UiControl button = Gui.CreateButton(id, (x, y, width, height), caption, BarButtonSkin.TextFlags, layer);
        (button.Atlas, button.SpriteIndex) = (app.SharedAtlas, app.SharedAtlas?.FindSprite(sprite) ?? -1);
        if (button.SpriteIndex < 0) (button.Atlas, button.SpriteIndex) = (app.InterfaceAtlas, app.InterfaceAtlas?.FindSprite(sprite) ?? -1);
        button.Skin = BarButtonSkin.Instance;
        button.LineWidth = 4;
        return button;
    }

    /// <summary>Puts a number on a button; nothing for 0.</summary>
    /// <param name="vertical">Above 0 on the button's upper edge, below 0 beside its first line, 0 in its middle.</param>
    public void ShowCountToast(ElementId on, ElementId element, int count, int vertical, int offsetX)
    {
        // A count of 10 still has its own sprite, 11 and above share CountMore. A count of 0 or
        // less takes away the old badge, even if the button is gone.
        if (count <= 0) Gui.RemoveControlTree(element);
        else if (Gui.FindControl(on) is { } button)
            AttachBadge(button, element, count > LargestCount ? SharedSprites.CountMore : Pairs.Key(SharedSprites.CountPrefix, count), vertical, offsetX);
    }

    /// <summary>A sprite at the right edge of a control, in place of the one before.</summary>
    private void AttachBadge(UiControl control, ElementId element, string sprite, int vertical, int offsetX)
    {
        // The old badge goes before the search, so a sprite that is in no atlas leaves the button
        // without a badge rather than with an outdated one.
        Gui.RemoveControlTree(element);
        SpriteAtlas? atlas = Array.Find([app.SharedAtlas, app.InterfaceAtlas, app.Pictures.SignInAtlas], page => page?.FindSprite(sprite) >= 0);
        if (atlas == null) return;
        atlas.GetSpriteSizeByName(sprite, out int width, out int height);
        // Measured from the control's top to the badge's centre. For a control 22 high and a
        // sprite 16 high, 0 puts the badge 3 below the top, and a value above 0 lets it stick out
        // by 8. Below 0, a control without a text block is treated like 0.
        float middle = vertical > 0 ? 0 : (vertical < 0 && control.TextBlock is { } line ? line.Height : control.Rect.Height) / 2;
        float y = control.Rect.Y + middle - height / 2f;
        UiControl? badge = Gui.CreateSizedSpriteByName(element, (control.Rect.Right + offsetX, y, width, height), atlas, sprite, layer: control.LayerId);
        if (badge == null) return;
        badge.ParentElement = control.ElementId;
        // It goes where the control is, and hides with it: another page may be open.
        badge.CopyVisibility(control);
        // The badge moves to the place right behind its control, ahead of whatever followed it. If
        // it is there already, next is the badge itself and nothing moves.
        if (Gui.Controls[Gui.Controls.IndexOf(control) + 1] is var next && next != badge) Gui.MoveControlBefore(badge, next);
    }
}
