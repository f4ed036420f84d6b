using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// Rectangles of the GUI (y runs down), points and packed colours.
public static partial class Util
{
    public static Rect ScaleRectWidth(this Rect rect, float factor) => rect with { Width = rect.Width * factor };

    public static Rect ScaleRectHeight(this Rect rect, float factor) => rect with { Height = rect.Height * factor };

    /// <summary>What remains when the left part of the rectangle, 0 to 1 of its width, is taken off.</summary>
    public static Rect RightPart(this Rect rect, float left) =>
        rect with { X = rect.X + rect.Width * left, Width = rect.Width * (1 - left) };

    /// <summary>What remains when the top part of the rectangle, 0 to 1 of its height, is taken off.</summary>
    public static Rect BottomPart(this Rect rect, float top) =>
        rect with { Y = rect.Y + rect.Height * top, Height = rect.Height * (1 - top) };

    /// <summary>Grown about its centre by so much in all, not on each side.</summary>
    public static Rect Inflate(this Rect rect, float width, float height) =>
        new(rect.X - width / 2, rect.Y - height / 2, rect.Width + width, rect.Height + height);

    public static Rect InflateBy(this Rect rect, float size) => rect.Inflate(size, size);

    public static void InflateRef(ref Rect rect, float size) => rect = rect.Inflate(size, size);

    public static Rect ScaleRectCentered(this Rect rect, float scale) => rect.ScaleRectCenteredXY(scale, scale);

    private static Rect ScaleRectCenteredXY(this Rect rect, float scaleX, float scaleY) =>
        rect.Inflate(rect.Width * (scaleX - 1), rect.Height * (scaleY - 1));

    /// <summary>To whole units, halves to even, and a hair more: so truncating an edge later never loses a unit.</summary>
    public static Rect RoundRect(this Rect rect)
    {
        const float hair = 0.00001f;
        return new(MathF.Round(rect.X) + hair, MathF.Round(rect.Y) + hair,
            MathF.Round(rect.Width) + hair, MathF.Round(rect.Height) + hair);
    }

    /// <summary>Rectangles that only touch overlap too.</summary>
    public static bool RectsOverlap(in Rect a, in Rect b) =>
        a.X <= b.Right && b.X <= a.Right && a.Y <= b.Bottom && b.Y <= a.Bottom;

    /// <summary>Grows a until it holds b. An a of negative size is none yet and becomes b.</summary>
    public static void UnionRect(ref Rect a, in Rect b)
    {
        if (a.Width < 0 || a.Height < 0)
        {
            a = b;
            return;
        }
        float x = MathF.Min(a.X, b.X), y = MathF.Min(a.Y, b.Y);
        a = new(x, y, MathF.Max(a.Right, b.Right) - x, MathF.Max(a.Bottom, b.Bottom) - y);
    }

    /// <summary>From a point to the nearest one of the rectangle; 0 inside.</summary>
    public static float DistanceToRect(in Rect rect, Vector2 point) =>
        Vector2.Distance(point, new(Clamp(point.X, rect.X, rect.Right), Clamp(point.Y, rect.Y, rect.Bottom)));

    /// <summary>The largest rectangle of an aspect inside another. Align 1 keeps the left and top edges, 0 the others, 0.5 centres.</summary>
    /// <param name="pixelAspect">1 on screen; for a part of a texture, its width by its height.</param>
    public static Rect FitAspect(this Rect rect, float aspect, float align = 0.5f, float pixelAspect = 1) =>
        aspect > rect.Width * pixelAspect / rect.Height
            ? Place(rect, rect.Width, rect.Width * pixelAspect / aspect, align)
            : Place(rect, rect.Height * aspect / pixelAspect, rect.Height, align);

    /// <summary>The largest rectangle shaped like another one.</summary>
    public static Rect FitAspectIn(this Rect rect, in Rect shape, float align = 0.5f) =>
        rect.FitAspect(shape.Width / shape.Height, align);

    private static Rect Place(in Rect rect, float width, float height, float align) => new(
        rect.X + (1 - align) * (rect.Width - width), rect.Y + (1 - align) * (rect.Height - height), width, height);

    /// <summary>All four edges count as inside, unlike in <see cref="Rect.Contains"/>.</summary>
    public static bool PointerInRect(in Rect rect)
    {
        Vector2 pointer = ScreenRenderer.PointerPosition;
        return InRange(pointer.X, rect.X, rect.Right) && InRange(pointer.Y, rect.Y, rect.Bottom);
    }

    public static bool PointerInRectHalfOpen(in Rect rect) => rect.Contains(ScreenRenderer.PointerPosition);

    /// <summary>Where the main camera sees a box, in pixels from the top left. False when a corner lies behind it.</summary>
    public static bool BoundsOnScreen(in Bounds box, out Rect rect)
    {
        rect = default;
        if (Host.Scene.MainCamera is not { } camera) return false;
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            Vector3 side = new((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            Vector3 seen = camera.WorldToScreen(box.Centre + box.Extents * side);
            min = Vector3.Min(min, seen);
            max = Vector3.Max(max, seen);
        }
        rect = new(min.X, Host.Display.Height - max.Y, max.X - min.X, max.Y - min.Y);
        return min.Z >= 0;
    }

    private static float Cross2(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Points on an edge are inside; the corners may run either way round.</summary>
    public static bool PointInTriangle(Vector2 p, Vector2 a, Vector2 b, Vector2 c)
    {
        float ab = Cross2(a - p, b - p), bc = Cross2(b - p, c - p), ca = Cross2(c - p, a - p);
        return Min3(ab, bc, ca) >= 0 || Max3(ab, bc, ca) <= 0;
    }

    public static Color WithAlphaScale(this Color color, float factor) => color with { A = color.A * factor };

    /// <summary>A packed colour, its alpha multiplied by that of another.</summary>
    public static uint MultiplyAlpha(uint color, uint by) => color & 0xFFFFFF | (color >> 24) * (by >> 24) / 255 << 24;

    /// <summary>Between two packed colours; t is kept within 0 to 1.</summary>
    public static uint LerpPacked(uint from, uint to, float t) =>
        Color.Lerp(Color.FromPacked(from), Color.FromPacked(to), Clamp(t, 0, 1)).ToPacked();
}
