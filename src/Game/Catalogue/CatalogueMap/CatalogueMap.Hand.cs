using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// The map in the hand: dragging, flinging, wheel and fingers. Speeds are in units a second, so that every display feels alike.
public sealed partial class CatalogueMap
{
    private const int NoFinger = -1;

    /// <summary>Below it a glide has ended.</summary>
    private const float SlowestGlide = 6;

    /// <summary>What is left of a glide after a sixtieth of a second; the second counts beyond the map's edge.</summary>
    private const float GlideLeft = 1 - 5f / 60, SpringingGlideLeft = 1 - 10f / 60;

    /// <summary>Seconds without movement after which a touch pad's next stroke begins.</summary>
    private const float StrokePause = 0.12f;

    private const float PanSeconds = 0.5f;

    private readonly PointerVelocityFilter velocityFilter = new(5);
    private readonly Tween tween = new(TweenFlags.EaseInOut);
    private Vector2 velocity;
    private bool springing;

    /// <summary>The finger that drags, its last place, and whether it has come far enough to move the map.</summary>
    private int draggingFinger = NoFinger;
    private Vector2 lastPointer, pressPoint;
    private bool follows;

    /// <summary>Between two fingers, in millimetres.</summary>
    private float pinchDistance;

    /// <summary>Notches of the present stroke on a touch pad, and the seconds since it last moved. One stroke is one level.</summary>
    private float stroke, strokeRest;
    private bool strokeUsed;

    private bool MapDragging { get; set; }

    /// <summary>The last press was for a map in motion, and not for what lay under it.</summary>
    public bool StoppedByPress { get; private set; }

    /// <summary>Another screen has taken what the hand held.</summary>
    internal void LetGo() => MapDragging = false;

    private void HandleMapInput()
    {
        float seconds = Host.Clock.FrameTime;
        if (seconds <= 0) return;
        UiManager gui = UiManager.Instance;
        if (gui.Input.IsPointerButtonDown(0)) StoppedByPress = !tween.State.Done;
        if (AnimateMapMove(seconds)) return;
        if (app.CurrentScreen != ScreenId.Catalogue || gui.CurrentLayer != 0)
        {
            MapDragging = false;
            velocity = Vector2.Zero;
            return;
        }
        int fingers = CountFingers(out Touch first, out Touch second);
        FollowHand(gui, fingers, first, seconds);
        ReadWheel(gui, seconds);
        ReadPinch(fingers, first, second);
        if (!MapDragging && fingers < 2) SpringBack(seconds);
    }

    /// <summary>The left button of the mouse counts as a finger.</summary>
    private static int CountFingers(out Touch first, out Touch second)
    {
        (first, second) = (default, default);
        int count = 0;
        IReadOnlyList<Touch> touches = Host.Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) continue;
            if (count == 0) first = touches[i];
            else if (count == 1) second = touches[i];
            count++;
        }
        return count;
    }

    private void FollowHand(UiManager gui, int fingers, in Touch finger, float seconds)
    {
        if (fingers == 1 && gui.Input.IsPointerButtonDown(0) && MayDragMap(gui))
        {
            MapDragging = true;
            follows = false;
            draggingFinger = NoFinger;
            pressPoint = PlaceOf(finger);
            // What glides stands, and stays where it is.
            StoppedByPress = IsGliding || springing;
            velocity = Vector2.Zero;
            velocityFilter.Reset(clearTotal: true);
        }
        else if (fingers == 0) MapDragging = false;
        if (MapDragging) Drag(fingers, finger, seconds);
        else Glide(seconds);
    }

    private bool MayDragMap(UiManager gui)
    {
        if (gui.Input.PressedControl is { LayerId: not LayerId.Map } || IsMapOffScreen) return false;
        gui.Input.UpdateHitCandidates();
        return gui.Input.TopCandidate is null or { LayerId: LayerId.Map };
    }

    private void Drag(int fingers, in Touch finger, float seconds)
    {
        if (fingers != 1)
        {
            draggingFinger = NoFinger;
            return;
        }
        Vector2 pointer = PlaceOf(finger);
        // After a pinch the finger that stays goes on from where it is.
        if (draggingFinger != finger.Id) lastPointer = pointer;
        draggingFinger = finger.Id;
        Vector2 delta = pointer - lastPointer;
        lastPointer = pointer;
        follows |= ScreenRenderer.UnitsToMillimetres(Vector2.Distance(pointer, pressPoint)) > GameDefs.MapPanTravel;
        if (!follows) return;
        MoveMapOrigin(delta);
        velocity = velocityFilter.AddSample(delta / seconds);
    }

    private static Vector2 PlaceOf(in Touch finger) => ScreenRenderer.ScreenToGui(finger.Position.X, finger.Position.Y);

    private bool IsGliding => velocity.LengthSquared() > SlowestGlide * SlowestGlide;

    private void Glide(float seconds)
    {
        if (!IsGliding) return;
        float left = MathF.Pow(springing ? SpringingGlideLeft : GlideLeft, 60 * seconds);
        // The way that a speed covers while it falls.
        MoveMapOrigin(velocity * ((1 - left) / -MathF.Log(left) * seconds));
        velocity *= left;
    }

    /// <summary>A notch of the wheel is a level, and so is a stroke on a touch pad, however long it is.</summary>
    private void ReadWheel(UiManager gui, float seconds)
    {
        float pad = gui.Input.InputEnabled && !DevConsole.IsActive ? Host.Input.PadTurn : 0, wheel = gui.Input.ScrollAmount();
        strokeRest = pad == 0 ? strokeRest + seconds : 0;
        if (strokeRest > StrokePause) (stroke, strokeUsed) = (0, false);
        if (!IsPointerOnScreen()) return;
        if (pad == 0)
        {
            // Else it is what the stroke has left of a notch.
            if (wheel != 0 && stroke == 0) ZoomMap(-MathF.Sign(wheel));
            return;
        }
        stroke = stroke * pad < 0 ? pad : stroke + pad;
        if (strokeUsed || MapZooming || MathF.Abs(stroke) < 0.99f) return;
        ZoomMap(-MathF.Sign(stroke));
        strokeUsed = true;
    }

    private static bool IsPointerOnScreen() =>
        new Rect(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight).Contains(ScreenRenderer.PointerPosition);

    private void ReadPinch(int fingers, in Touch first, in Touch second)
    {
        if (fingers != 2)
        {
            pinchDistance = 0;
            return;
        }
        float distance = ScreenRenderer.PixelsToMillimetres(Vector2.Distance(first.Position, second.Position));
        if (pinchDistance == 0) pinchDistance = distance;
        float change = distance - pinchDistance;
        // While the map zooms, the fingers' way adds up.
        if (MapZooming || MathF.Abs(change) <= GameDefs.MapPinchStep) return;
        pinchDistance += MathF.CopySign(GameDefs.MapPinchStep, change);
        ZoomMap(-MathF.Sign(change));
    }

    private bool IsMapOffScreen
    {
        get
        {
            Rect bounds = MapBounds;
            return bounds.Right < 0 || bounds.Bottom < 0 || bounds.X > ScreenRenderer.ScreenWidth || bounds.Y > ScreenRenderer.ScreenHeight;
        }
    }

    /// <summary>Let go beyond its edge, the map comes back, quickly from far away and softly at the end.</summary>
    private void SpringBack(float seconds)
    {
        Rect bounds = MapBounds, view = GetMapViewport();
        Vector2 way = extent.Width < 0 || MapZooming ? default
            : new(ComeBack(bounds.X, bounds.Width, 0, view.Width), ComeBack(bounds.Y, bounds.Height, TopMargin, view.Height));
        springing = way != Vector2.Zero;
        if (!springing) return;
        (float part, float most) = IsMapOffScreen ? (0.75f, 100f) : (0.1f, 20f);
        float frames = 60 * seconds, share = 1 - MathF.Pow(1 - part, frames);
        MoveMapOrigin(new(StepOf(way.X), StepOf(way.Y)));

        // Never less than a unit a frame, and never beyond the goal.
        float StepOf(float way) => MathF.CopySign(MathF.Min(MathF.Abs(way), Math.Clamp(MathF.Abs(way) * share, frames, most * frames)), way);
    }

    /// <summary>Room above the map.</summary>
    private const int TopMargin = 20;

    /// <summary>How far one side of the map has to go: to close a gap, or to its middle when it is smaller than the view.</summary>
    private static float ComeBack(float start, float length, float least, float room)
    {
        if (length <= room) return CentreWithin(start, length, room);
        float end = start + length;
        return (start > least) == (end > room) ? Util.MinAbs(least - start, room - end) : 0;
    }

    private static float CentreWithin(float start, float length, float room)
    {
        const int unnoticed = 10;
        float way = room / 2 - (start + length / 2);
        return MathF.Abs(way) < unnoticed ? 0 : way;
    }

    /// <summary>Brings a place of the screen into the middle, as near as the map's edges let it. A map that can be seen whole stays whole.</summary>
    private void PanMapTo(float x, float y, bool immediate)
    {
        FinishZoom();
        Rect bounds = MapBounds, view = GetMapViewport();
        float width = ZoomedLength(CellWidth), height = ZoomedLength(CellHeight);
        if (FitsInto(view, width, height)) (x, y) = (origin.X + width * extent.Centre.X, origin.Y + height * extent.Centre.Y);
        var way = new Vector2(WayTo(x, bounds.X, bounds.Width, 0, view.Width), WayTo(y, bounds.Y, bounds.Height, TopMargin, view.Height));
        velocity = Vector2.Zero;
        tween.Complete();
        tween.StartVector2(origin, origin + way, PanSeconds);
        if (immediate) AnimateMapMove(999);
    }

    internal void PanMapTo(WeaponModel item, bool immediate)
    {
        Vector2 centre = MapCellRect(item.MapX, item.MapY).Centre;
        PanMapTo(centre.X, centre.Y, immediate);
    }

    private static float WayTo(float point, float start, float length, float least, float room)
    {
        if (length <= room) return CentreWithin(start, length, room);
        return MathF.Max(MathF.Min(room / 2 - point, least - start), room - (start + length));
    }

    private bool AnimateMapMove(float seconds)
    {
        if (tween.State.Done) return false;
        tween.Advance(seconds);
        MoveMapOrigin(tween.GetVector2() - origin);
        return true;
    }
}
