/*
 * Ties the buttons of the edge bars and of the map to what a click does, and holds some of the
 * actions behind them. Each row of the table pairs an element with a screen to push or with a
 * function that gets the controller; rows that talk to the server are mostly wrapped in Online.
 * The methods below push a screen, send a request or both, and use the state of the controller,
 * such as the visited player and the profile.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// Clicks on the bars along the edges, and on the buttons of the map.
public partial class AppController
{
    /// <summary>
    /// Each read builds the whole table anew, so a caller that looks up clicks often should keep
    /// the result.
    /// </summary>
    private static ClickRow[] barClicks =>
    [
        Push(ElementId.Quit, ScreenId.ConfirmQuit),
        Push(ElementId.Settings, ScreenId.Settings),
        PushWithFade(ElementId.Information, ScreenId.Information),
        Online(On(ElementId.Records, app => app.RequestRecordList(first: false))),
        Online(On(ElementId.PlayerCaption, app => app.RequestProfile())),
        Online(On(ElementId.PlayerPicture, app => app.RequestProfile())),
        Online(On(ElementId.Profile, app => app.RequestProfile())),
        Push(ElementId.CreateAccount, ScreenId.AccountForm),
        Push(ElementId.SignOut, ScreenId.ConfirmSignOut),
        On(ElementId.Community, _ => Util.OpenUrl(GameDefs.HomePage)),
        Each(ElementId.FoldHeader, ElementId.UnfoldHeader, (app, which) => app.UnfoldHeader(which == ElementId.UnfoldHeader)),
        On(ElementId.VisitedPlayer, app => PlatformServices.Instance?.OpenPlayerProfile(app.GetProfile())),
        Push(ElementId.OfflineNote, ScreenId.OfflineExplained),
        On(ElementId.LockToggle, app => app.ToggleLocks()),
        Push(ElementId.DailyPairs, ScreenId.DailyPairs),
        Online(On(ElementId.Quiz, app => app.OpenQuiz())),
        Push(ElementId.UpdateAvailable, ScreenId.UpdateAvailable),
        Push(ElementId.ItemCountdown, ScreenId.ItemCountdown),
        Online(Push(ElementId.RewardTasks, ScreenId.RewardTasks)),
        On(ElementId.PlatformExtra, _ => PlatformServices.Instance?.OnExtraButton()),

        Push(ElementId.AddFriend, ScreenId.AddFriend),
        On(ElementId.RemoveFriend, app => app.AskToRemoveFriend()),
        On(ElementId.FoldBottomBar, app => app.TurnBottomBar(!IsSoundOff)),
        On(ElementId.OpenBottomBar, app => app.TurnBottomBar(true)),
        On(ElementId.PreviousFriends, app => app.ScrollFriends(-1)),
        On(ElementId.NextFriends, app => app.ScrollFriends(1)),
        Online(On(ElementId.GlobalLeaderboard, app => app.OpenLeaderboard(0))),
        On(ElementId.ZoomIn, app => app.ZoomMap(-1)),
        On(ElementId.ZoomOut, app => app.ZoomMap(1)),
        On(ElementId.CentreMap, app => app.CentreMap()),
    ];

    /// <summary>
    /// The loading screen is pushed before the request goes out, so it is already there when an
    /// answer comes.
    /// </summary>
    private void RequestProfile()
    {
        PushScreen(ScreenId.LoadingProfile);
        // Keys and values are matched by position and must stay in the same order. The two lowest
        // bits of clickFlags go out separately: a value of 2 sends "0" for the third key and yes
        // for the fourth.
        PostServerRequest(ServerRequestKind.Profile, [Keys.Id, Keys.Second, Keys.A, Keys.B],
            [Pairs.Text(VisitedPlayerId), Pairs.Text(visitedSecondId), YesIf((clickFlags & 1) != 0), YesIf((clickFlags & 2) != 0)]);
    }

    private static string YesIf(bool condition) => condition ? Keys.Yes : "0";

    /// <summary>For players who may see everything as it is for others.</summary>
    private void ToggleLocks()
    {
        // One of the two rights is enough; only when both are 0 does the click do nothing.
        if (AdministratorRight.Get() == 0 && TesterRight.Get() == 0) return;
        Profile.ToggleMarker();
        // The flag is read after ToggleMarker has run, so the order of these two lines decides
        // which state the server is told. The screens are rebuilt last, from the changed profile.
        PostServerRequest(ServerRequestKind.LockSetting, [Keys.On], [YesIf(Profile.LacksFlagLowerA)]);
        RebuildMainScreens();
    }

    private void OpenQuiz()
    {
        // From 0 up the player has to wait, so 0 itself still leads to the waiting screen. Below 0
        // the stored setting decides: 1 starts the request at once, and any other value shows the
        // offer first.
        if (SecondsUntilRefill() >= 0) PushScreen(ScreenId.QuizWait);
        else if (Util.GetInt(QuizAtOnceKey) == 1) StartRefillRequest();
        else PushScreen(ScreenId.QuizOffer);
    }

    /// <summary>1: the quiz begins without a question first.</summary>
    private const string QuizAtOnceKey = "quiz_at_once";

    private void AskToRemoveFriend()
    {
        // A visited player who is not found in the profile opens no question. The name is handed
        // to the screen along with its id.
        if (Profile.FindPlayerById(VisitedPlayerId) is { } friend) PushScreen(ScreenId.ConfirmRemoveFriend, friend.Name);
    }

    private void CentreMap()
    {
        // The viewport is read at the click, so the target fits the current size of the screen;
        // the map is asked not to jump there at once.
        Rect map = GetMapViewport();
        PanMapTo(map.Centre.X, map.Centre.Y, immediate: false);
    }
}
