/*
 * Draws forty small squares that drift outwards from the middle of a rectangle as their depth
 * shrinks. Draw both moves and paints the one shared set, so each further call in a frame moves it
 * again. Reset clears a flag, and the next Draw scatters new stars.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Stars that fly towards the viewer.</summary>
public static class StarfieldEffect
{
    private const int Count = 40;
    private const float Spread = 100, Depth = 100, Speed = 10, Size = 0.01f, FadeIn = 0.2f, FadeOut = 0.05f;

    private static readonly Vector3[] stars = new Vector3[Count];
    private static bool made;

    /// <summary>New ones, wherever they are.</summary>
    public static void CreateStars()
    {
        // Mixed depths keep the stars from arriving all at once.
        for (int i = 0; i < Count; i++) stars[i] = Born(Util.RandomRange(0, Depth));
        made = true;
    }

    /// <summary>Moves them by a frame, too.</summary>
    public static void Draw(in Rect rect, Color color)
    {
        if (!made) CreateStars();
        float step = Speed * Util.ClockDelta();
        for (int i = 0; i < Count; i++)
        {
            stars[i].Z -= step;
            if (stars[i].Z < 0) stars[i] = Born(Depth);
            // Runs from 0 at the far end to 1 at the viewer; a depth of 75 gives 0.25.
            float near = 1 - stars[i].Z / Depth, size = MathF.Max(1, Size * rect.Height * MathF.Pow(near, 1.5f));
            // From the middle outwards.
            float scale = 1 / (0.2f + stars[i].Z / Depth), x = rect.Centre.X + stars[i].X / Spread * rect.Width / 2 * scale, y = rect.Centre.Y + stars[i].Y / Spread * rect.Height / 2 * scale;
            if (!rect.Contains(new Vector2(x, y))) continue;
            // Fades in over the first fifth of the way and out over the last twentieth: near 0.1
            // and near 0.975 both give half.
            float alpha = MathF.Min(1, near / FadeIn) * MathF.Min(1, (1 - near) / FadeOut);
            UiManager.Instance.FillRectXYWH(x, y, size, size, color.WithAlphaScale(alpha));
        }
    }

    internal static void Reset() => made = false;

    private static Vector3 Born(float depth) => new(Util.RandomRange(-Spread, Spread), Util.RandomRange(-Spread, Spread), depth);
}
