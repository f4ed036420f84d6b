/*
 * Ties the buttons of the edge bars to what a click on them does, one row of ClickRow for each
 * button or run of ids. Rows either open a screen, reach out to the platform, or call methods of
 * this class that change a setting and build the bars anew. WithServer wraps a row whose action
 * needs a connection.
 */
using Lockwork.Engine.Graphics;
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Screens;

// Clicks on the bars along the edges, and on the buttons of the map.
public sealed partial class ScreenBars
{
    /// <summary>
    /// Made anew at each read, but the lambdas look at the state only when clicked, so
    /// FoldBottomBar turns the bar from however it stands then.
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
    ];

    /// <summary>For players who may see everything as it is for others.</summary>
    private void ToggleLocks()
    {
        // Either right is enough; without both the click does nothing.
        if (app.AdministratorRight.Get() == 0 && app.TesterRight.Get() == 0) return;
        // Toggled first, so that the request and the rebuilt screens carry the new setting.
        app.Profile.ToggleMarker();
        app.Server.PostServerRequest(ServerRequestKind.LockSetting, [Keys.On], [AppController.YesIf(app.Profile.LacksFlagLowerA)]);
        app.RebuildMainScreens();
    }
}
