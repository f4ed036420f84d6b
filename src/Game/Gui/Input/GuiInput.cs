using System.Globalization;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>What the GUI does in each frame before it is drawn: it hears the pointer, the keys and what is typed.</summary>
public sealed partial class GuiInput(UiManager gui)
{
    private ConsoleVariable? touchDebug;
    private bool skipNext;

    /// <summary>Off during screen changes: then nothing can be pressed.</summary>
    public bool InputEnabled { get; set; } = true;

    /// <summary>A text that the console shows while it isn't empty.</summary>
    private string DebugWatchText { get; set; } = "";

    // For modules: nothing is pressed while the console is open, a dialog fades out or the GUI takes no input.
    public bool IsPointerButtonDown(int button) => TakesInput && InputFacade.ButtonWentDown(button);
    public bool IsPointerButtonUp(int button) => TakesInput && InputFacade.ButtonWentUp(button);
    public bool IsKeyHeld(Key key) => TakesInput && InputFacade.IsKeyHeld(key);
    public bool IsKeyDown(Key key) => TakesInput && InputFacade.KeyWentDown(key);
    public bool IsKeyUp(Key key) => TakesInput && InputFacade.KeyWentUp(key);

    /// <param name="force">Also while the console is open.</param>
    public float ScrollAmount(bool force = false) => force || TakesInput ? InputFacade.ScrollAxis : 0;

    private bool TakesInput => InputEnabled && !DevConsole.IsActive && !gui.IsDialogFadingOut;

    internal void RegisterVariables() => touchDebug = DevConsole.RegisterVariable("touch_debug", ConsoleVariableType.Int, "0");

    /// <summary>What is pressed in the next frame was meant for what is gone by now.</summary>
    internal void SkipNext() => skipNext = true;

    internal void Step()
    {
        ShowWatches();
        UpdateHitCandidates();
        AppLog.RecordCheckpoint(4771);
        TrackPointer();
        AppLog.RecordCheckpoint(4812);
        if (skipNext)
        {
            skipNext = false;
            Array.Clear(ButtonStates);
            return;
        }
        gui.Sounds.StepMusicGap();
        gui.UpdateAnimations();
        AppLog.RecordCheckpoint(4829);
        StepConsoleGesture();
        StepTextEntry();
        ReadButtons(out bool press, out bool release);
        AppLog.RecordCheckpoint(4893);
        if (press) Press();
        else if (release) Release();
        else if (IsPointerLost()) LetGo(counts: false);
        else Hold();
        AppLog.RecordCheckpoint(5012);
        Scroll(ScrollAmount());
        AppLog.RecordCheckpoint(5028);
        StepKeys();
        AppLog.RecordCheckpoint(5167);
        gui.StepToasts();
        AppLog.RecordCheckpoint(5169);
        DevConsole.Instance.FrameStep();
        AppLog.RecordCheckpoint(5171);
    }

    private void ShowWatches()
    {
        if (DebugWatchText.Length > 0) DevConsole.Watch("gui", DebugWatchText);
        if (touchDebug?.GetBool() != true) return;
        foreach (Touch touch in Host.Input.Touches)
            DevConsole.Watch(string.Create(CultureInfo.InvariantCulture, $"touch {touch.Id}"), touch.Phase.ToString());
    }

    /// <summary>Two fingers in the upper corners open the developer console.</summary>
    private void StepConsoleGesture()
    {
        IReadOnlyList<Touch> touches = Host.Input.Touches;
        if (touches.Count != 2) return;
        if (!(IsInCorner(touches[0], left: true) && IsInCorner(touches[1], left: false))
            && !(IsInCorner(touches[1], left: true) && IsInCorner(touches[0], left: false))) return;
        PressedThisFrame = PointerUpThisFrame = false;
        DevConsole.Activate();

        static bool IsInCorner(in Touch touch, bool left)
        {
            float x = touch.Position.X / Host.Display.Width;
            return 1 - touch.Position.Y / Host.Display.Height < 0.2f && (left ? x < 0.1f : x > 0.9f);
        }
    }
}
