using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>
/// The whole GUI: a list of controls that is drawn from its first to its last and pressed from its last to its first.
/// Screens are built by the factories and thrown away when they change.
/// </summary>
/// <remarks>
/// The list itself is in <c>Registry</c>, what a frame does to it in <c>Input</c>, and how it is shown in <c>Draw</c>.
/// Modal layers are in <c>Layers</c>; dialogs and notices are built on them.
/// </remarks>
public sealed partial class UiManager : Component
{
    private const int FrameRate = 60;

    public UiManager()
    {
        Input = new(this);
        Sounds = new(this);
    }

    public GuiInput Input { get; }

    public GuiSounds Sounds { get; }

    /// <summary>The GUI once it has started, for those who may come earlier.</summary>
    public static UiManager? Running { get; private set; }

    public static UiManager Instance => Running ?? throw new InvalidOperationException("The GUI hasn't started yet.");

    /// <summary>Owns the controls that are made from now on, and hears what no control takes.</summary>
    public static CommandModule? CurrentModule { get; set; }

    public override int StepOrder => StepOrders.Gui;

    protected override void OnStart()
    {
        DevConsole.LogPlain("The GUI starts");
        ModalOverlay.Reset();
        KeyPressLatch.Reset();
        // Lists coast and spring by the frame, not by the second.
        Host.Display.TargetFrameRate = FrameRate;
        Host.Display.VSync = 0;
        Input.RegisterVariables();
        Running = this;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        LoadLanguage();
        BuildFontTable();
        MainDialogs.ComputeLayoutMetrics();
        DevConsole.LogPlain("The GUI has started");
    }

    protected override void OnFrame()
    {
        PictureLoader.Step();
        try
        {
            Input.Step();
        }
        catch (Exception e)
        {
            Report(5175, e);
        }
    }

    protected override void OnDestroyed()
    {
        if (Running != this) return;
        Running = null;
        CurrentModule = null;
    }

    /// <summary>What went wrong here ends one step, not the game.</summary>
    internal static void Report(int code, Exception error, string where = "")
    {
        string text = where.Length > 0 ? $"{where}: {error}" : error.ToString();
        if (AppController.Instance is { } controller) controller.ReportError(code, text);
        else AppLog.LogError($"{code}: {text}");
    }
}
