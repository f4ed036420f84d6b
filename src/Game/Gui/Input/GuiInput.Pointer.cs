using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Where the pointer goes, and what its buttons do.
public sealed partial class GuiInput
{
    private const int ButtonCount = 3;

    private Vector2 pressPoint;

    /// <summary>Null while the pointer's place isn't known.</summary>
    private Vector2? lastPointer;
    private Vector2 pointerMove;
    private float pathLength;

    /// <summary>Of the three pointer buttons.</summary>
    public PointerButtonState[] ButtonStates { get; } = new PointerButtonState[ButtonCount];

    public bool PressedThisFrame { get; private set; }
    public bool PointerUpThisFrame { get; private set; }

    /// <summary>Grows with each press.</summary>
    public int PressCount { get; private set; } = 1;

    /// <summary>Straight from where it was pressed, in GUI units; 0 at the press.</summary>
    private float DragDistance { get; set; }

    /// <summary>The same in millimetres: tells taps from drags.</summary>
    public float DragDistanceMm { get; private set; }

    /// <summary>How far the pointer has travelled since the press, turns included.</summary>
    public float DragDistanceMillimetres() => ScreenRenderer.UnitsToMillimetres(pathLength);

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
        // In a slow frame the way and its end come together.
        if (!IsPointerHeld() && !PointerUpThisFrame && !InputFacade.ButtonWentUp(1)) return;
        pointerMove = pointer - (lastPointer ?? pointer);
        lastPointer = pointer;
        pathLength += pointerMove.Length();
        DragDistance = Vector2.Distance(pointer, pressPoint);
        DragDistanceMm = ScreenRenderer.UnitsToMillimetres(DragDistance);
    }

    private static bool IsPointerHeld() => InputFacade.IsButtonHeld(0) || InputFacade.IsButtonHeld(1);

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
}
