using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

/// <summary>
/// The developer console. All of the game writes its log here; the back-quote key opens it over whatever is on screen,
/// and then it takes commands and changes variables.
/// </summary>
public sealed partial class DevConsole : CommandModule
{
    private const string DebugArgument = "--debug", IgnoreSavedArgument = "--ignore-saved";

    private static DevConsole? running;

    private readonly PerformanceStats stats = new();
    private readonly ConsoleVariable guideX, guideY, echoToLog, debugKeys, debugChannel;
    private readonly bool ignoreSaved;
    private bool debugSwitch;
    private bool active;
    private int closedFrame = -1;
    private bool toggleLocked;

    private DevConsole()
    {
        // At once, so that what is logged from here on arrives.
        running = this;
        ignoreSaved = TakeArgument(IgnoreSavedArgument, "Stored values of variables are ignored");
        debugSwitch = TakeArgument(DebugArgument, "Debugging is on");

        LineLimit = RegisterVariable("line_limit", ConsoleVariableType.Int, "20");
        guideX = RegisterVariable("guide_x", ConsoleVariableType.Int, NoGuide);
        guideY = RegisterVariable("guide_y", ConsoleVariableType.Int, NoGuide);
        echoToLog = RegisterVariable("echo_to_log", ConsoleVariableType.Int, ConsoleVariable.Off);
        debugKeys = RegisterVariable("debug_keys", ConsoleVariableType.Int, ConsoleVariable.Off);
        debugChannel = RegisterVariable("debug_channel", ConsoleVariableType.Int, ConsoleVariable.Off);
        RegisterBuiltIns();
        FpsBox = Util.GetInt(FrameRateBoxCommand);
    }

    public static DevConsole Instance => running ?? throw new InvalidOperationException("The console hasn't been made yet.");

    /// <summary>Also in the frame in which it closes: the press or key that did it is meant for nobody behind it.</summary>
    public static bool IsActive => running is { } console && (console.active || console.closedFrame == Host.Clock.Frame);

    /// <summary>Whether the program prints the steps it goes through. A held D does it too, where it types nothing.</summary>
    public static bool DebugKeysEnabled =>
        running is { } console && (console.debugSwitch || console.debugKeys.GetBool())
        || !IsActive && UiManager.Running?.Input.IsTyping != true && InputFacade.IsKeyHeld(Key.D);

    /// <summary>Started so, variables keep their defaults.</summary>
    public static bool IgnoreSavedValues => running is { ignoreSaved: true };

    /// <summary>Frames in the last whole second; 0 before there was one.</summary>
    public double MeasuredFps => stats.Fps;

    /// <summary>Above 0 the frame rate stands in the corner of the screen.</summary>
    public int FpsBox { get; set; }

    /// <summary>How many lines of one text are shown.</summary>
    public ConsoleVariable LineLimit { get; }

    public static void Activate()
    {
        Instance.active = Host.Input.ReadsText = true;
        Instance.notices.Clear();
        // The pointer may be held already: that moves nothing here yet.
        (Instance.pressedButton, Instance.pointerPos, Instance.scrollVelocity) = (null, ScreenRenderer.PointerPosition, 0);
    }

    public static void Deactivate()
    {
        if (Instance.active) Instance.closedFrame = Host.Clock.Frame;
        Instance.active = Host.Input.ReadsText = false;
    }

    /// <summary>Until it is unlocked, the back-quote key neither opens nor closes the console.</summary>
    public static void LockToggle() => Instance.toggleLocked = true;
    public static void UnlockToggle() => Instance.toggleLocked = false;

    public static void EnableDebug() => Instance.debugSwitch = true;

    /// <summary>A new game starts with a console that knows nothing of the last.</summary>
    internal static void Reset() => _ = new DevConsole();

    private static bool TakeArgument(string argument, string confirmation)
    {
        bool given = Host.Arguments.Contains(argument);
        if (given) LogPlain(confirmation);
        return given;
    }
}
