using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Widgets;

/// <summary>
/// Shows a part of something longer than its control. The player drags it or turns the wheel; it coasts on, gives way
/// past its ends like rubber and springs back. Whoever derives from it draws the content, after <see cref="UpdateInertia"/>.
/// </summary>
public abstract class ScrollPanel : UiWidget
{
    private const float DragGain = 1.5f;
    private const float WheelGain = 50;

    /// <summary>So far past an end it can be pulled.</summary>
    private const float Reach = 60;

    /// <summary>The part of the way back that one frame adds to the speed.</summary>
    private const float Spring = 0.125f;
    private const float Friction = 0.95f;
    private const float Standstill = 0.000001f;

    /// <summary>A slower glide looks like standing still.</summary>
    private const float SeenGlide = 0.5f;

    /// <summary>So many seconds without movement before the release, and the content stays.</summary>
    private const double RestSeconds = 0.05;

    private int movedFrame;
    private double movedAt;

    /// <summary>The content glides because it was pulled, and not by the wheel.</summary>
    private bool wasPulled;

    /// <summary>0 shows the beginning; below it, and beyond the end, lies the rubber.</summary>
    public float Offset { get; set; }

    /// <summary>The same as a part of the whole content: it stays when that is laid out anew.</summary>
    public float ScrolledPart
    {
        get => ContentSize() is > 0 and var size ? Offset / size : 0;
        set => Stop(Util.Clamp(value * ContentSize(), 0, MathF.Max(0, ContentSize() - View)));
    }

    /// <summary>GUI units in two frames.</summary>
    private float Velocity { get; set; }

    /// <summary>Scrolls to the side instead of up and down.</summary>
    public bool Horizontal { get; set; }

    /// <summary>Whether the last frame needed a scrollbar.</summary>
    public bool ScrollbarShown { get; private set; }

    /// <summary>0 draws none.</summary>
    public int ScrollbarWidth { get; set; } = 4;

    /// <summary>To the right.</summary>
    public int ScrollbarShiftX { get; set; }

    /// <summary>Kept free above and below the scrollbar.</summary>
    public int ScrollbarInset { get; set; }

    private Color ScrollbarColor { get; set; } = GameDefs.AccentColor;

    /// <summary>Where the content shows.</summary>
    public virtual Rect ContentRect() => OwnerControl.Rect;

    /// <summary>How long the whole content is.</summary>
    public virtual int ContentSize() => 0;

    /// <summary>The player has tapped the content; the place is counted from the upper left of <see cref="ContentRect"/>.</summary>
    public virtual void OnTap(int x, int y) { }

    public override bool OnPress()
    {
        StoppedGlide = wasPulled && MathF.Abs(Velocity) > SeenGlide;
        Velocity = 0;
        return true;
    }

    public override void OnDrag(Vector2 delta)
    {
        (movedFrame, movedAt, wasPulled) = (Host.Clock.Frame, Host.Clock.RealTime, true);
        Velocity = -DragGain * (Horizontal ? delta.X : delta.Y);
        Scroll(Velocity, ContentSize());
    }

    /// <summary>Each notch adds its own way to that of the last ones, which may still be going on. One back turns round at once.</summary>
    public override void OnScroll(float amount)
    {
        float notch = -WheelGain * amount;
        wasPulled = false;
        Velocity = Velocity * notch < 0 ? notch : Velocity + notch;
        Scroll(notch, ContentSize());
    }

    /// <summary>As far as a notch of the wheel.</summary>
    public override void OnArrow(int x, int y) => OnScroll(-0.2f * (Horizontal ? x : y));

    public override void OnRelease()
    {
        if (IsTap || Host.Clock.RealTime - movedAt > RestSeconds) Velocity = 0;
        if (!IsTap) return;
        Vector2 place = ScreenRenderer.PointerPosition - ContentRect().Position;
        OnTap((int)place.X, (int)place.Y);
    }

    /// <summary>Moves by half the distance, and by less the farther it is past an end.</summary>
    private void Scroll(float distance, int content)
    {
        float past = distance < 0 ? -Offset : distance > 0 ? PastEnd(Offset, content) : 0;
        if (past > 0) distance *= 1 - MathF.Min(past / Reach, 1);
        Offset += distance / 2;
    }

    /// <summary>One frame of coasting and springing back. Under a finger that rests nothing moves.</summary>
    public void UpdateInertia()
    {
        if (Gui.Input.PressedControl == OwnerControl && movedFrame != Host.Clock.Frame) return;
        int content = ContentSize();
        float before = Offset, end = Math.Max((int)(content - View), 0);
        if (before < 0) Velocity = -before * Spring;
        float past = PastEnd(before, content);
        if (past > 0) Velocity = -past * Spring;
        if (MathF.Abs(Velocity) <= Standstill) return;

        Scroll(Velocity, content);
        Velocity *= Friction;
        if (before < 0 && Offset > 0) Stop(0);
        else if (before > end && Offset < end) Stop(end);
    }

    public void DrawScrollbar()
    {
        if (ScrollbarWidth <= 0) return;
        Rect area = ContentRect();
        int content = ContentSize();
        ScrollbarShown = area.Height < content;
        if (!ScrollbarShown) return;

        // Past an end the bar is pressed together.
        float track = area.Height - 2 * ScrollbarInset;
        float top = Offset * track / content, bottom = MathF.Min(top + track * track / content, track);
        top = MathF.Max(top, 0);
        if (bottom <= top) return;
        Gui.FillRectXYWH(area.Right - ScrollbarWidth - 1 + ScrollbarShiftX, area.Y + top + ScrollbarInset, ScrollbarWidth, (int)(bottom - top),
            OwnerControl.WithControlAlpha(ScrollbarColor));
    }

    /// <summary>The pointer has hardly moved since its press.</summary>
    protected static bool IsTap => Gui.Input.DragDistanceMm < GameDefs.TapThreshold;

    /// <summary>The last press was there to stop the content: its release may choose something, but opens nothing.</summary>
    protected bool StoppedGlide { get; private set; }

    /// <summary>A tap of a quiet finger on content that stood still: it may open something.</summary>
    protected bool IsOpeningTap => !StoppedGlide && Gui.Input.DragDistanceMm <= GameDefs.ListTapThreshold;

    /// <summary>How much of the content shows.</summary>
    protected float View => Horizontal ? ContentRect().Width : ContentRect().Height;

    protected void Stop(float offset) => (Offset, Velocity) = (offset, 0);

    /// <summary>How far the content has been pulled past its end; what fits has its end at 0.</summary>
    private float PastEnd(float offset, int content) => View < content ? offset + View - content : offset;
}
