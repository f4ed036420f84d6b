using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// The GUI cuts its quads itself: one rectangle in GUI units, and textures that keep their place under the cut.
// And the step into screen pixels for lines and shapes drawn at once.
public static partial class Util
{
    private static bool clipActive;
    private static Rect clipRect;
    private static bool pixelSpaceActive;

    /// <summary>Replaces the rectangle; gives whether one was in force.</summary>
    public static bool SetClipRect(in Rect rect)
    {
        clipRect = rect;
        return SetClipFlag(true);
    }

    /// <summary>Ends clipping and gives whether it was on. What must not be cut hands that to <see cref="SetClipFlag"/> afterwards.</summary>
    public static bool TakeClipFlag() => SetClipFlag(false);

    /// <summary>The rectangle stays as it is.</summary>
    public static bool SetClipFlag(bool on)
    {
        bool before = clipActive;
        clipActive = on;
        return before;
    }

    public static bool HasClipRect() => clipActive && UiManager.Running?.SoftwareClip != false;

    /// <summary>Whether any of a box may be cut off. Boxes wholly inside need no more work.</summary>
    public static bool OutsideClip(float x, float y, float width, float height) =>
        HasClipRect() && (x < clipRect.X || y < clipRect.Y || x + width > clipRect.Right || y + height > clipRect.Bottom);

    /// <summary>Cuts a box by its left, upper, right and lower edge. Gives how many edges moved, or -1 when nothing of it is visible; then it stays as it was.</summary>
    public static int ClipSegmentRaw(ref float x1, ref float y1, ref float x2, ref float y2)
    {
        if (!HasClipRect()) return 0;
        if (x2 < clipRect.X || y2 < clipRect.Y || x1 > clipRect.Right || y1 > clipRect.Bottom) return -1;
        return Raise(ref x1, clipRect.X) + Raise(ref y1, clipRect.Y) + Lower(ref x2, clipRect.Right) + Lower(ref y2, clipRect.Bottom);

        static int Raise(ref float edge, float limit)
        {
            if (edge >= limit) return 0;
            edge = limit;
            return 1;
        }

        static int Lower(ref float edge, float limit)
        {
            if (edge <= limit) return 0;
            edge = limit;
            return 1;
        }
    }

    /// <summary>The same with texture coordinates: u1 at the left edge, v1 at the upper one.</summary>
    public static int ClipSegment(
        ref float x1, ref float y1, ref float x2, ref float y2, ref float u1, ref float v1, ref float u2, ref float v2)
    {
        float left = x1, top = y1, right = x2, bottom = y2;
        int moved = ClipSegmentRaw(ref x1, ref y1, ref x2, ref y2);
        if (moved <= 0) return moved;
        Follow(left, right, x1, x2, ref u1, ref u2);
        Follow(top, bottom, y1, y2, ref v1, ref v2);
        return moved;

        static void Follow(float from, float to, float newFrom, float newTo, ref float a, ref float b)
        {
            float perUnit = (b - a) / (to - from), start = a;
            if (newFrom != from) a = start + (newFrom - from) * perUnit;
            if (newTo != to) b = start + (newTo - from) * perUnit;
        }
    }

    /// <summary>The same for coordinates that run upwards: v2 at the upper edge.</summary>
    private static int ClipSegmentUv(
        ref float x1, ref float y1, ref float x2, ref float y2, ref float u1, ref float v1, ref float u2, ref float v2) =>
        ClipSegment(ref x1, ref y1, ref x2, ref y2, ref u1, ref v2, ref u2, ref v1);

    /// <summary>Cuts a rectangle, and the part of the texture that it shows. False when nothing is visible.</summary>
    public static bool ClipRectAndUv(ref Rect rect, ref Rect uv)
    {
        float x1 = rect.X, y1 = rect.Y, x2 = rect.Right, y2 = rect.Bottom;
        float u1 = uv.X, v1 = uv.Y, u2 = uv.Right, v2 = uv.Bottom;
        int moved = ClipSegmentUv(ref x1, ref y1, ref x2, ref y2, ref u1, ref v1, ref u2, ref v2);
        if (moved <= 0) return moved == 0;
        rect = new(x1, y1, x2 - x1, y2 - y1);
        uv = new(u1, v1, u2 - u1, v2 - v1);
        return true;
    }

    /// <summary>From here on what is drawn at once is placed in physical pixels from the top left. Once is enough, however often it is called.</summary>
    public static void BeginPixelSpace()
    {
        if (pixelSpaceActive) return;
        Host.Draw.Push();
        Host.Draw.LoadUnitSquare();
        Host.Draw.Multiply(Matrix4x4.CreateScale(1f / Host.Display.Width, -1f / Host.Display.Height, 1)
            * Matrix4x4.CreateTranslation(0, 1, 0));
        pixelSpaceActive = true;
    }

    public static void EndPixelSpace()
    {
        if (!pixelSpaceActive) return;
        Host.Draw.Pop();
        pixelSpaceActive = false;
    }

    private static void ResetClip()
    {
        clipActive = pixelSpaceActive = false;
        clipRect = default;
    }
}
