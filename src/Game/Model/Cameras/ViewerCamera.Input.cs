using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// What the player's hand does over the 3D view.
public sealed partial class ViewerCamera
{
    /// <summary>The last touches on the view. One that is on a control leaves its place as it was.</summary>
    private readonly TouchPoint[] gestureTouches = new TouchPoint[2];

    /// <summary>Which of them did nothing to the view in the last frame, most for being on a control.</summary>
    private readonly bool[] onControl = new bool[2];

    private Vector2 mousePlace;

    /// <summary>What shows of the model that the mouse drags along; null while it doesn't.</summary>
    private BoundsBox? draggedModel;

    private enum Act { None, Down, Move, Up }

    public static GestureAssistMode GestureAssist { get; set; }

    /// <summary>Pixels that the first finger has travelled since it came down: tells taps from drags.</summary>
    private float DragDistance { get; set; }

    private void HandleInput()
    {
        bool allowed = ModelScene.Instance?.Camera.AllowsCameraGestures() == true;
        if (allowed) HandleTouches();
        else
        {
            DragDistance = 0;
            // What moves meanwhile isn't made up for afterwards.
            onControl.AsSpan().Fill(true);
        }
        HandleMouse(allowed);
    }

    private void HandleTouches()
    {
        IReadOnlyList<Touch> touches = Host.Input.Touches;
        int count = Math.Min(touches.Count, gestureTouches.Length);
        int onGui = -1, onView = -1;
        var act = Act.None;
        for (int i = 0; i < count; i++)
        {
            Touch touch = touches[i];
            if (i == 0) MeasureDrag(touch);
            Vector2 place = ScreenRenderer.ScreenToGui(touch.Position.X, touch.Position.Y);
            bool holdsAssist = i == 0 && GestureAssist != GestureAssistMode.None;
            bool cameFromControl = onControl[i], ends = ActOf(touch.Phase) == Act.Up;
            onControl[i] = holdsAssist || cameFromControl && ends || UiManager.Instance.IsPointOverGui(place.X, place.Y, strict: GestureAssist == GestureAssistMode.None);
            if (onControl[i])
            {
                onGui = i;
                continue;
            }
            onView = i;
            // One that slides off a control comes down there: its way across mustn't turn the view at a stroke.
            TouchPhase phase = cameFromControl && touch.Phase is TouchPhase.Moved or TouchPhase.Stationary ? TouchPhase.Began : touch.Phase;
            gestureTouches[i] = new(place, phase);
            if (ActOf(phase) > act) act = ActOf(phase);
        }
        if (onGui >= 0 && onView >= 0 && GestureAssist != GestureAssistMode.None) AddMissingFinger(onGui, onView);

        ReadOnlySpan<TouchPoint> fingers = gestureTouches.AsSpan(0, count);
        switch (act)
        {
            case Act.Down:
                Orbit.TouchDown(fingers);
                break;
            case Act.Move:
                Orbit.HandleGesture(fingers, force: GestureAssist != GestureAssistMode.None);
                break;
            case Act.Up:
                Orbit.TouchUp(fingers);
                break;
        }
    }

    private static Act ActOf(TouchPhase phase) => phase switch
    {
        TouchPhase.Began => Act.Down,
        TouchPhase.Moved => Act.Move,
        TouchPhase.Ended or TouchPhase.Cancelled => Act.Up,
        _ => Act.None,
    };

    private void MeasureDrag(in Touch touch)
    {
        if (touch.Phase == TouchPhase.Moved) DragDistance += touch.Movement.Length();
        else if (touch.Phase != TouchPhase.Stationary) DragDistance = 0;
    }

    /// <summary>The finger that holds the button counts as if it moved along, or as the other half of a pinch.</summary>
    private void AddMissingFinger(int onGui, int onView)
    {
        Vector2 place = gestureTouches[onView].Position;
        if (GestureAssist == GestureAssistMode.Pan)
        {
            gestureTouches[onGui] = new(place - new Vector2(100), TouchPhase.Moved);
            return;
        }
        gestureTouches[onGui] = new(new(0, -place.Y), TouchPhase.Moved);
        gestureTouches[onView] = gestureTouches[onView] with { Position = new(0, place.Y) };
    }

    /// <summary>The right and the middle button drag the model along, and the wheel zooms. The left button is a finger.</summary>
    private void HandleMouse(bool allowed)
    {
        UiManager gui = UiManager.Instance;
        Vector2 place = ScreenRenderer.ScreenToGui(Host.Input.Pointer.X, Host.Input.Pointer.Y), move = place - mousePlace;
        mousePlace = place;
        bool onView = allowed && !gui.IsPointOverGui(place.X, place.Y, strict: true);
        if (IsAny(PointerButtonState.Pressed)) draggedModel = onView ? ModelScene.Instance!.Camera.Measure() : null;
        else if (!allowed || !IsAny(PointerButtonState.Held)) draggedModel = null;
        else if (draggedModel != null && move != Vector2.Zero) DragModel(draggedModel, move);

        float wheel = gui.Input.ScrollAmount();
        if (onView && wheel != 0) Orbit.HandleWheel(wheel);

        bool IsAny(PointerButtonState state) => gui.Input.ButtonStates[1] == state || gui.Input.ButtonStates[2] == state;
    }

    /// <summary>What the pointer holds stays under it, up to where the model would leave the picture.</summary>
    private void DragModel(BoundsBox model, Vector2 move)
    {
        if ((Orbit.GestureMask & Gestures.Pan) == 0) return;
        float halfHeight = Orbit.Distance * MathF.Tan(float.DegreesToRadians(Camera!.FieldOfView) / 2);
        move *= 2 * halfHeight / ScreenRenderer.ScreenHeight;
        Orbit.Pan(Limit(Orbit.Right, move.X, halfHeight * Camera.Aspect), Limit(Orbit.Up, move.Y, halfHeight));
        SceneTaps.CancelPendingTap(force: true);

        float Limit(Vector3 axis, float way, float halfPicture)
        {
            float reach = MathF.Max(Vector3.Dot(Vector3.Abs(axis), model.Size), halfPicture) / 2;
            float place = Vector3.Dot(Orbit.Target - model.Centre, axis);
            return Math.Clamp(way, MathF.Min(0, -reach - place), MathF.Max(0, reach - place));
        }
    }
}
