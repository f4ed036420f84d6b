using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>
/// A colour ramp that fills a rectangle, with a grid and a frame over it when asked for. Keys at places from 0 to 100
/// hold a colour for each edge of the band that they make. It looks for good as it did when it was first drawn.
/// </summary>
public sealed class ColorGradient
{
    private const float Length = 100;

    private readonly List<GradientKey> keys = [];
    private QuadMeshDrawer? mesh;
    private float meshScale;

    /// <summary>The first colour belongs to the left edge, of a band from left to right to the lower one.</summary>
    private readonly record struct GradientKey(float Position, Color ColorA, Color ColorB);

    /// <summary>From black to white.</summary>
    public ColorGradient() : this(Color.Black, Color.White) { }

    /// <param name="first">Packed, at the top.</param>
    /// <param name="second">Packed, at the bottom.</param>
    public ColorGradient(uint first, uint second) : this(Color.FromPacked(first), Color.FromPacked(second)) { }

    public ColorGradient(Color first, Color second)
    {
        SetKey(0, first);
        SetKey(Length, second);
    }

    /// <summary>From top to bottom; else from left to right.</summary>
    public bool Vertical { get; set; } = true;

    /// <summary>GUI units between the lines of the grid; 0 draws none.</summary>
    public int GridSpacing { get; set; }

    /// <summary>Packed; 0 draws no grid.</summary>
    public uint GridColor { get; set; }

    /// <summary>Packed; 0 draws no frame.</summary>
    public uint FrameColor { get; set; }

    public void SetKey(float position, Color color) => SetKeyPair(position, color, color);

    /// <summary>Changes the key at exactly that place, or adds one.</summary>
    private void SetKeyPair(float position, Color first, Color second)
    {
        var key = new GradientKey(position, first, second);
        int found = keys.FindIndex(other => other.Position == position);
        if (found >= 0) keys[found] = key;
        else
        {
            keys.Add(key);
            Sort();
        }
    }

    /// <summary>Adds a key that changes nothing yet.</summary>
    public void AddKeyAt(float position)
    {
        if (Evaluate(position, out Color first, out Color second)) SetKeyPair(position, first, second);
    }

    public void MoveKey(float from, float to)
    {
        int found = keys.FindIndex(key => key.Position == from);
        if (found < 0) return;
        keys[found] = keys[found] with { Position = to };
        Sort();
    }

    /// <summary>A colour for each corner: the first two at 100, the others at 0, each pair with that of the second edge first.</summary>
    public void SetEndStops(Color end2, Color end1, Color start2, Color start1)
    {
        SetKeyPair(Length, end1, end2);
        SetKeyPair(0, start1, start2);
    }

    /// <summary>Turns the band around. The keys stay in their order, so from here on it can only be drawn.</summary>
    public void Mirror()
    {
        for (int i = 0; i < keys.Count; i++) keys[i] = keys[i] with { Position = Length - keys[i].Position };
    }

    /// <summary>The colours of both edges at a place, 0 to 100; white and false outside the keys.</summary>
    public bool Evaluate(float position, out Color first, out Color second)
    {
        for (int i = 1; i < keys.Count; i++)
        {
            GradientKey before = keys[i - 1], after = keys[i];
            if (position < before.Position || position > after.Position) continue;
            float way = after.Position - before.Position, t = way > 0 ? (position - before.Position) / way : 0;
            first = Color.Lerp(before.ColorA, after.ColorA, t);
            second = Color.Lerp(before.ColorB, after.ColorB, t);
            return true;
        }
        first = second = Color.White;
        return false;
    }

    /// <summary>With grid and frame, which are as transparent as the tint.</summary>
    public void Draw(in Rect rect, Color tint)
    {
        DrawBand(rect, tint);
        DrawFrame(rect, tint.A);
    }

    /// <summary>The same with grid and frame as their colours say.</summary>
    public void DrawOpaqueFrame(in Rect rect, Color tint)
    {
        DrawBand(rect, tint);
        DrawFrame(rect, 1);
    }

    public void DrawAlongHeight(in Rect rect, Color tint)
    {
        var place = Matrix4x4.CreateScale(rect.Width / Length, rect.Height / Length, 1);
        place.Translation = ScreenRenderer.GuiToWorld(rect.X, rect.Y);
        DrawWithMatrix(place, tint);
    }

    private void DrawAlongWidth(in Rect rect, Color tint)
    {
        var place = Matrix4x4.CreateScale(rect.Height / Length, rect.Width / Length, 1) * Matrix4x4.CreateRotationZ(MathF.PI / 2);
        place.Translation = ScreenRenderer.GuiToWorld(rect.X, rect.Bottom);
        DrawWithMatrix(place, tint);
    }

    /// <summary>The band is 100 x 100 GUI units before the matrix.</summary>
    private void DrawWithMatrix(in Matrix4x4 matrix, Color tint)
    {
        // It is as large as the display's density wants it, which may change.
        if (mesh == null || meshScale != ScreenRenderer.UiScale)
        {
            mesh?.Dispose();
            (mesh, meshScale) = (BuildMesh(), ScreenRenderer.UiScale);
        }
        mesh.Draw(matrix, tint);
    }

    private void DrawFrame(in Rect rect, float alpha)
    {
        UiManager gui = UiManager.Instance;
        if (GridSpacing > 0 && GridColor != 0) gui.DrawGrid(rect, GridSpacing, Color.FromPacked(GridColor).WithAlphaScale(alpha));
        if (FrameColor != 0) gui.DrawOutline(rect, 1, Color.FromPacked(FrameColor).WithAlphaScale(alpha));
    }

    private void DrawBand(in Rect rect, Color tint)
    {
        if (Vertical) DrawAlongHeight(rect, tint);
        else DrawAlongWidth(rect, tint);
    }

    private void Sort() => keys.Sort((a, b) => a.Position.CompareTo(b.Position));

    private QuadMeshDrawer BuildMesh()
    {
        ScreenRenderer.BeginBatch(ScreenRenderer.GradientMaterial);
        ScreenRenderer.SetTriangleMode(ScreenRendererMode.Strip);
        foreach (GradientKey key in keys)
        {
            AddCorner(0, key.Position, key.ColorA);
            AddCorner(Length, key.Position, key.ColorB);
        }
        return ScreenRenderer.BuildMesh("gradient");

        static void AddCorner(float x, float y, Color color)
        {
            ScreenRenderer.AddColor(color);
            ScreenRenderer.AddUv(x / Length, y / Length);
            ScreenRenderer.AddVertex2D(x, y);
        }
    }
}
