using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Turns pointer and wheel into what happens to controls, once a frame. Keys follow in their own file.
public sealed partial class UiManager
{
    private const int ButtonCount = 3;

    private ConsoleVariable? touchDebug;
    private bool skipNextInput;

    /// <summary>The widget that holds the pointer doesn't want its movements; until the release nobody else gets the pointer.</summary>
    private bool pressWithoutDrag;
    private Vector2 pressPoint;

    /// <summary>Null while the pointer's place isn't known.</summary>
    private Vector2? lastPointer;
    private Vector2 pointerMove;
    private float pathLength;

    /// <summary>Off during screen changes: then nothing can be pressed.</summary>
    public bool InputEnabled { get; set; } = true;

    /// <summary>Holds the pointer from press to release.</summary>
    public UiControl? PressedControl { get; private set; }

    /// <summary>Lit up, and clicked when the pointer is let go on it.</summary>
    public UiControl? HotControl { get; private set; }

    /// <summary>Of the three pointer buttons.</summary>
    public PointerButtonState[] ButtonStates { get; } = new PointerButtonState[ButtonCount];

    public bool PressedThisFrame { get; private set; }
    public bool PointerUpThisFrame { get; private set; }

    /// <summary>Grows with each press.</summary>
    public int PressCount { get; private set; } = 1;

    /// <summary>Straight from where it was pressed, in GUI units; 0 at the press.</summary>
    public float DragDistance { get; private set; }

    /// <summary>The same in millimetres: tells taps from drags.</summary>
    public float DragDistanceMm { get; private set; }

    public int LastPressFrame { get; private set; }
    public int LastReleaseFrame { get; private set; }

    /// <summary>A text that the console shows while it isn't empty.</summary>
    public string DebugWatchText { get; set; } = "";

    /// <summary>How far the pointer has travelled since the press, turns included.</summary>
    public float DragDistanceMillimetres() => ScreenRenderer.UnitsToMillimetres(pathLength);

    /// <summary>Lets go of the pointer without a release.</summary>
    public void ReleasePointerCapture() => PressedControl = null;

    /// <summary>False while the console is open or the GUI takes no input, as the next four.</summary>
    public bool IsPointerButtonDown(int button) => TakesInput && InputFacade.ButtonWentDown(button);
    public bool IsPointerButtonUp(int button) => TakesInput && InputFacade.ButtonWentUp(button);
    public bool IsKeyHeld(Key key) => TakesInput && InputFacade.IsKeyHeld(key);
    public bool IsKeyDown(Key key) => TakesInput && InputFacade.KeyWentDown(key);
    public bool IsKeyUp(Key key) => TakesInput && InputFacade.KeyWentUp(key);

    /// <param name="force">Also while the console is open.</param>
    public float ScrollAmount(bool force = false) => force || TakesInput ? InputFacade.ScrollAxis : 0;

    private bool TakesInput => InputEnabled && !DevConsole.IsActive;

    protected override void OnFrame()
    {
        ShowWatches();
        try
        {
            StepInput();
        }
        catch (Exception e)
        {
            Report(5175, e);
        }
    }

    private void StepInput()
    {
        UpdateHitCandidates();
        AppLog.RecordCheckpoint(4771);
        TrackPointer();
        AppLog.RecordCheckpoint(4812);
        if (skipNextInput)
        {
            skipNextInput = false;
            Array.Clear(ButtonStates);
            return;
        }
        StepMusicGap();
        UpdateAnimations();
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
        StepToasts();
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

    /// <summary>How far the pointer has come, now and since its press.</summary>
    private void TrackPointer()
    {
        PressedThisFrame = InputFacade.ButtonWentDown(0);
        PointerUpThisFrame = InputFacade.ButtonWentUp(0);
        pointerMove = Vector2.Zero;
        if (!InputEnabled)
        {
            lastPointer = null;
            return;
        }
        Vector2 pointer = ScreenRenderer.PointerPosition;
        // The second button begins a way of its own, unless the first one is on its way.
        if (PressedThisFrame || InputFacade.ButtonWentDown(1) && !InputFacade.IsButtonHeld(0))
        {
            PressCount++;
            pathLength = DragDistance = DragDistanceMm = 0;
            pressPoint = pointer;
            lastPointer = pointer;
        }
        if (!IsPointerHeld()) return;
        pointerMove = pointer - (lastPointer ?? pointer);
        lastPointer = pointer;
        pathLength += pointerMove.Length();
        DragDistance = Vector2.Distance(pointer, pressPoint);
        DragDistanceMm = ScreenRenderer.UnitsToMillimetres(DragDistance);
    }

    private static bool IsPointerHeld() => InputFacade.IsButtonHeld(0) || InputFacade.IsButtonHeld(1);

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

    private void ReadButtons(out bool press, out bool release)
    {
        press = release = false;
        Array.Clear(ButtonStates);
        if (!TakesInput) return;
        for (int i = 0; i < ButtonCount; i++)
        {
            ButtonStates[i] = InputFacade.ButtonWentDown(i) ? PointerButtonState.Pressed
                : InputFacade.ButtonWentUp(i) ? PointerButtonState.Released
                : InputFacade.IsButtonHeld(i) ? PointerButtonState.Held : PointerButtonState.Up;
        }
        press = ButtonStates[0] == PointerButtonState.Pressed || ButtonStates[1] == PointerButtonState.Pressed;
        release = ButtonStates[0] == PointerButtonState.Released || ButtonStates[1] == PointerButtonState.Released;
        // While one finger rests, what another does is no press.
        if (!(press || release) || !IsFingerResting()) return;
        if (touchDebug != null) DevConsole.LogAtLevel(touchDebug, press ? "A press is dropped" : "A release is dropped", 2);
        press = release = false;
    }

    private static bool IsFingerResting()
    {
        IReadOnlyList<Touch> touches = Host.Input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Phase is TouchPhase.Stationary or TouchPhase.Moved) return true;
        return false;
    }

    /// <summary>Offers the press to the controls under the pointer, the likeliest first.</summary>
    private void Press()
    {
        LastPressFrame = Host.Clock.Frame;
        if (PressedControl != null) LetGo(counts: false);
        UpdateHitCandidates();
        if (TopCandidate != null) HotControl = null;
        // What a widget does on its press may clear the list.
        for (int i = 0; i < candidates.Count && HotControl == null && PressedControl == null; i++)
        {
            UiControl control = candidates[i].Control;
            if (control.IsHighlightable()) HotControl = control;
            if (!pressWithoutDrag && control.Widget?.WantsPress() == true) Capture(control, control.Widget);
        }
        AppLog.RecordCheckpoint(4925);
        if (HotControl == null && PressedControl == null && !pressWithoutDrag)
            CurrentModule?.HandleMessage(MessageId.EmptySpacePressed, MessageSubId.None, null, 0, null);
    }

    private void Capture(UiControl control, UiWidget widget)
    {
        PressedControl = control;
        try
        {
            pressWithoutDrag = !widget.OnPress();
        }
        catch (Exception e)
        {
            Report(4915, e);
        }
    }

    private void Release()
    {
        AppLog.RecordCheckpoint(4933);
        LastReleaseFrame = Host.Clock.Frame;
        if (HotControl == null && PressedControl == null && !pressWithoutDrag)
        {
            MessageId message = CurrentLayer == 0 ? MessageId.EmptySpaceReleased : MessageId.ModalEmptySpaceReleased;
            CurrentModule?.HandleMessage(message, MessageSubId.None, null, 0, null);
        }
        // A button's own finisher may close the dialog that it lies on: its click still counts.
        UiControl? clicked = HotControl?.IsUnderPointer() == true ? HotControl : null;
        LetGo(counts: true);
        if (clicked != null) Click(clicked);
        AppLog.RecordCheckpoint(4987);
    }

    /// <summary>The pointer is no longer held, but its release never came here.</summary>
    private bool IsPointerLost() =>
        (PressedControl != null || HotControl != null || pressWithoutDrag) && !IsPointerHeld() && !IsFingerResting();

    /// <summary>Ends the capture.</summary>
    /// <param name="counts">False for a release that must be no tap and no click: holds end, nothing else happens.</param>
    private void LetGo(bool counts)
    {
        UiControl? released = PressedControl;
        PressedControl = HotControl = null;
        pressWithoutDrag = false;
        if (released?.Widget is not { } widget) return;
        (float units, float millimetres) = (DragDistance, DragDistanceMm);
        if (!counts || !released.Listed || !IsWithinReach(released))
        {
            // Widgets take a release that is far from its press, and beside them, for the end of a drag.
            DragDistance = DragDistanceMm = float.PositiveInfinity;
            released.HoverIndex = -1;
            InvalidateLayout();
        }
        try
        {
            widget.OnRelease();
        }
        catch (Exception e)
        {
            Report(4956, e);
        }
        finally
        {
            (DragDistance, DragDistanceMm) = (units, millimetres);
        }
    }

    private void Click(UiControl control)
    {
        if (control.HintText is { } link)
        {
            if (link.Length > 0) OpenLink(control.ElementId, link, control.LinkTrusted);
        }
        else if (control.Kind == ControlKind.Toggle)
        {
            control.Checked = control.CheckedByClick;
            control.Owner?.HandleMessage(MessageId.ToggleChanged, default, null, (int)control.ElementId, null);
            AppLog.RecordCheckpoint(4965);
        }
        else if (control.Widget?.ClickActivates() != false)
        {
            AppLog.RecordCheckpoint(4972);
            control.Owner?.ControlActivated(control.ElementId, ActivationKind.Clicked);
        }
    }

    private void Hold()
    {
        if (PressedControl is not { } held) return;
        AppLog.RecordCheckpoint(4990);
        if (pointerMove != Vector2.Zero && !pressWithoutDrag && held.Listed)
        {
            try
            {
                held.Widget?.OnDrag(pointerMove);
            }
            catch (Exception e)
            {
                Report(4997, e, held.DebugName());
            }
        }
        AppLog.RecordCheckpoint(5001);
        if (held.Kind == ControlKind.Button && held.Has(ControlFlags.HoldButton) && held.IsUnderPointer())
            held.Owner?.ControlActivated(held.ElementId, ActivationKind.Held);
    }

    /// <summary>The wheel is for what lies under the pointer.</summary>
    private void Scroll(float amount)
    {
        if (amount == 0 || PressedControl != null) return;
        UpdateHitCandidates();
        for (int i = 0; i < candidates.Count; i++)
        {
            UiControl control = candidates[i].Control;
            if (IsOnCurrentLayer(control) && control.Rect.Contains(ScreenRenderer.PointerPosition)) control.Widget?.OnScroll(2 * amount);
        }
    }
}
