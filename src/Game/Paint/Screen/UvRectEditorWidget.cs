using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>A decal in a rectangle over the model: a corner resizes it, anything else within moves it. It will lie on the model as it is seen here.</summary>
public sealed class UvRectEditorWidget(PaintWorkshop workshop) : UiWidget
{
    private enum Grip { Move, TopLeft, TopRight, BottomRight, BottomLeft }

    private const int HandleSize = 5;
    private const float HandleMillimetres = 1.5f, ReachMillimetres = 5, PreviewAlpha = 0.9f;

    /// <summary>The least side, in handles.</summary>
    private const int LeastHandles = 6;

    // Half the side of a corner's square, and how near a press must be.
    private int handle = HandleSize, reach = HandleSize;

    private Grip grip;
    private Vector2 pressed;
    private Rect before;

    // The view that the rectangle lies over: its middle, and how large it shows things, in GUI units.
    private Vector2 middle, scale;

    public DecalPlacement Placement { get; set; }

    public Rect Place
    {
        get => OwnerControl.Rect;
        set
        {
            OwnerControl.Rect = value;
            NoteView();
        }
    }

    public override void OnRegistered()
    {
        handle = ScreenRenderer.AtLeastMillimetres(HandleSize, HandleMillimetres);
        reach = ScreenRenderer.AtLeastMillimetres(handle, ReachMillimetres);
    }

    public override bool OnPress()
    {
        Vector2 pointer = ScreenRenderer.PointerPosition;
        Grip nearest = Grip.TopLeft;
        for (Grip corner = Grip.TopRight; corner <= Grip.BottomLeft; corner++)
            if (Vector2.Distance(pointer, CornerAt(corner)) < Vector2.Distance(pointer, CornerAt(nearest))) nearest = corner;
        if (Vector2.Distance(pointer, CornerAt(nearest)) < reach) grip = nearest;
        else if (Place.Contains(pointer)) grip = Grip.Move;
        else
        {
            Gui.Input.ReleasePointerCapture();
            return false;
        }
        (pressed, before) = (pointer, Place);
        return true;
    }

    /// <summary>The corner opposite the one that is dragged stays where it is.</summary>
    public override void OnDrag(Vector2 delta)
    {
        Vector2 way = ScreenRenderer.PointerPosition - pressed;
        if (grip == Grip.Move)
        {
            Place = before with { X = before.X + way.X, Y = before.Y + way.Y };
            return;
        }
        bool left = grip is Grip.TopLeft or Grip.BottomLeft, top = grip is Grip.TopLeft or Grip.TopRight;
        float least = handle * LeastHandles;
        float width = MathF.Max(least, before.Width + (left ? -way.X : way.X)), height = MathF.Max(least, before.Height + (top ? -way.Y : way.Y));
        Place = new(left ? before.Right - width : before.X, top ? before.Bottom - height : before.Y, width, height);
    }

    public override void Draw()
    {
        FollowView();
        Rect place = Place;
        float pixels = ScreenRenderer.UiScale;
        // Until the picture has come the rectangle is empty: what stands in for it would look like a mistake.
        if (workshop.Decal is { } decal && ImageStore.Instance?.IsBundleLoaded(decal.ArchivePath) == true)
            Gui.DrawTexturedQuad(null, decal.GetTexture(), new(place.X * pixels, place.Y * pixels, place.Width * pixels, place.Height * pixels),
                Placement.Map(0, 1), Placement.Map(1, 1), Placement.Map(1, 0), Placement.Map(0, 0), workshop.GetColor(2).WithAlphaScale(PreviewAlpha));
        Gui.DrawOutline(place, 1, Palette.Amber);
        for (Grip corner = Grip.TopLeft; corner <= Grip.BottomLeft; corner++)
        {
            Vector2 at = CornerAt(corner);
            Gui.FillRectXYWH(at.X - handle, at.Y - handle, 2 * handle, 2 * handle, Palette.Amber);
        }
    }

    /// <summary>In a window of another size it stays over the same place of the model.</summary>
    private void FollowView()
    {
        (Vector2 oldMiddle, Vector2 oldScale) = (middle, scale);
        NoteView();
        if (oldScale == scale && oldMiddle == middle || oldScale == Vector2.Zero) return;
        Vector2 change = scale / oldScale, corner = middle + (Place.Position - oldMiddle) * change;
        OwnerControl.Rect = new(corner.X, corner.Y, Place.Width * change.X, Place.Height * change.Y);
    }

    private void NoteView()
    {
        if (ViewerCamera.Instance?.Camera is not { Projection: var view }) return;
        middle = new Vector2(ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight) / 2;
        scale = middle * new Vector2(view.M11, view.M22);
    }

    private Vector2 CornerAt(Grip corner) => new(
        corner is Grip.TopLeft or Grip.BottomLeft ? Place.X : Place.Right, corner is Grip.TopLeft or Grip.TopRight ? Place.Y : Place.Bottom);
}
