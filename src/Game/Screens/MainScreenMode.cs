/*
 * Links the user interface to the controller and paints what lies behind the controls. Messages,
 * control presses and commands are passed on to AppController; while there is none, they do
 * nothing or give 0. For the background, DrawsControls chooses between the header of the first
 * dialogs, the ground of the map, and nothing, going by the current screen and the history of
 * screens. The header is made on first use and kept until ResetHeader drops it.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Owns every screen outside the 3D view, and hands what happens there to the controller.</summary>
public sealed partial class MainScreenMode : DownloadProgressModule
{
    /// <summary>
    /// The first is the cell of the still grid, the second that of the map's grid at scale 1.
    /// </summary>
    private const int GridCell = 16, MapCell = 128;

    private static readonly ColorGradient ownGround = Ground(new(0.155f, 0.175f, 0.2f), new(0.255f, 0.285f, 0.32f), new(0.1f, 0.115f, 0.135f));
    private static readonly ColorGradient visitedGround = Ground(new(0.14f, 0.19f, 0.18f), new(0.23f, 0.31f, 0.29f), new(0.09f, 0.13f, 0.12f));

    /// <summary>
    /// It takes its texts and measures the screen when it is constructed, so after a change of
    /// either it must be dropped, not just drawn again.
    /// </summary>
    private MainScreenHeader? header;

    /// <summary>The lines on the ground move with the map.</summary>
    public static ConsoleVariable MapGrid => DevConsole.RegisterVariable("map_grid", ConsoleVariableType.Int, ConsoleVariable.On);

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) =>
        AppController.Instance?.HandleMessage(id, subId, sender, value, arg) ?? 0;

    /// <summary>
    /// Without a controller the pattern meets null and gives false.
    /// </summary>
    public override bool AllowsFindShortcut() => AppController.Instance?.CurrentScreen is ScreenId.Catalogue or ScreenId.ItemPage;

    public override void ControlActivated(ElementId element, ActivationKind kind) =>
        AppController.Instance?.HandleControl(element, kind);

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments) =>
        AppController.Instance?.Commands.HandleConsoleCommand(command, arguments);

    public override void RebuildScreens(bool reset)
    {
        // Set only for a full reset, and cleared in the finally block, so an exception from a
        // screen can't leave it on.
        IsRebuilding = reset;
        if (reset) ResetHeader();
        try
        {
            AppController.Instance?.RebuildOpenScreens(reset);
        }
        finally
        {
            IsRebuilding = false;
        }
    }

    /// <summary>The next frame that needs the first dialogs' surroundings makes them anew.</summary>
    public void ResetHeader() => header = null;

    /// <summary>What lies under the controls: the map's ground, or what surrounds the first dialogs.</summary>
    public override bool DrawsControls()
    {
        if (AppController.Instance is { } app)
        {
            // The header goes first: where both would apply, the ground isn't drawn.
            if (ShowsHeader(app)) (header ??= new()).Draw();
            else if (ShowsGround(app)) DrawGround(app);
        }
        return true;
    }

    /// <summary>A new game in the same process rebuilds nothing yet.</summary>
    internal static void Reset() => IsRebuilding = false;

    /// <summary>Pages that cover the whole screen.</summary>
    private static bool IsBare(ScreenId screen) => screen is ScreenId.OpeningItem or ScreenId.LoadingModel or ScreenId.Scene
        or ScreenId.Browser or ScreenId.BrowserModes or ScreenId.ItemPage or ScreenId.Information;

    /// <summary>
    /// A bare page rules the header out whatever the history holds. Otherwise the current screen or
    /// a sign-in screen in the history is enough. The condition after "when" covers all three
    /// failures: once signed in with a catalogue loaded, they fall to false, and only the history
    /// can still call for the header.
    /// </summary>
    private static bool ShowsHeader(AppController app) => !IsBare(app.CurrentScreen) && (app.CurrentScreen switch
    {
        ScreenId.PlatformSignInBanner or ScreenId.LoginBanner or ScreenId.PlatformSignIn or ScreenId.CatalogueFailed or ScreenId.FirstRun => true,
        ScreenId.FatalError or ScreenId.LoginRefused or ScreenId.SignInNeeded or ScreenId.AccountForm or ScreenId.CreatingAccount
            or ScreenId.AccountCreated or ScreenId.AccountRefused or ScreenId.LoadingCatalogue or ScreenId.ErrorAndQuit or ScreenId.PlatformUnavailable
            or ScreenId.NoRoomForCatalogue or ScreenId.PlatformMissing or ScreenId.CreatingGuest or ScreenId.StoredLoginFailed => true,
        // Before the map or a page has shown, nothing else is behind them.
        ScreenId.TransportFailed or ScreenId.AnswerRejected or ScreenId.AnswerChecksFailed
            when app.SignIn.SessionState != SessionState.SignedIn || app.Items.Catalogue == null => true,
        _ => false,
    } || app.IsScreenInHistory(ScreenId.SignInForm) || app.IsScreenInHistory(ScreenId.ChooseSignIn) || app.IsScreenInHistory(ScreenId.ResumeSignIn));

    /// <summary>
    /// IsBare looks at the current screen only, so Browser and Information are also sought in the
    /// history: a dialog opened over them gets no ground either.
    /// </summary>
    private static bool ShowsGround(AppController app) =>
        !IsBare(app.CurrentScreen) && !app.IsScreenInHistory(ScreenId.Browser) && !app.IsScreenInHistory(ScreenId.Information) && HasMap(app);

    private static bool HasMap(AppController app) => app.IsScreenInHistory(ScreenId.Catalogue) || ShowsList(app);

    /// <summary>
    /// These lists have the ground as well, but with a grid that doesn't follow the map.
    /// </summary>
    private static bool ShowsList(AppController app) => app.IsScreenInHistory(ScreenId.Leaderboard) || app.IsScreenInHistory(ScreenId.Records);

    private static void DrawGround(AppController app)
    {
        var screen = new Rect(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight);
        (app.VisitedPlayerId < 0 ? ownGround : visitedGround).Draw(screen, Color.White);
        float cell = GridCell;
        Vector2 origin = Vector2.Zero;
        if (MapGrid.GetBool() && !ShowsList(app))
        {
            // The cell grows with the zoom: at a scale of 0.5 it is 64 wide.
            cell = MapCell * app.Map.MapScale();
            origin = app.Map.GetMapOrigin();
            // The grid repeats every cell, so only the remainder of the origin matters, and the
            // lines still seem to move with the map.
            origin = new(Wrap(origin.X, cell), Wrap(origin.Y, cell));
        }
        // The origin lies between 0 and one cell, so starting a cell earlier and adding two covers
        // all edges. With a cell of 128 and an origin of 44 it runs from -84 to 172 past the far
        // edge.
        Gui.DrawGrid(new(origin.X - cell, origin.Y - cell, screen.Width + 2 * cell, screen.Height + 2 * cell), cell, Palette.Black10);
    }

    /// <summary>
    /// Floor, unlike the % operator, keeps the result from going negative: with a size of 128, 300
    /// gives 44 and -10 gives 118. The size has to be above 0.
    /// </summary>
    private static float Wrap(float value, float size) => value - size * MathF.Floor(value / size);

    private static ColorGradient Ground(Color top, Color middle, Color bottom)
    {
        var ground = new ColorGradient(top, bottom);
        ground.SetKey(42, middle);
        return ground;
    }
}
