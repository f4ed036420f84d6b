using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

/// <summary>
/// A stopwatch that rides on a moving part: its hand runs round with the part, and is to be stopped in the bright window
/// at the top. It is drawn of a few small shapes, which only turn.
/// </summary>
internal sealed class TimingDial : IDisposable
{
    private const float Radius = 40, TrackWidth = 5, WindowWidth = 13, HandWidth = 7, HandInside = 15, HandBeyond = 10, Rim = 12;

    /// <summary>The track is one short piece, drawn all around.</summary>
    private const int Pieces = 48;

    private readonly ConsoleVariable back = Colour("dial_back", "16 19 22 178"), track = Colour("dial_track", "255 255 255 77"),
        way = Colour("dial_way", "255 255 255 191"), window = Colour("dial_window", "255 204 0 255"), hand = Colour("dial_hand", "255 255 255 255"),
        hit = Colour("dial_hit", "0 255 0 255"), miss = Colour("dial_miss", "255 0 0 255");

    private QuadMeshDrawer? disc, piece, pointer, target;
    private float size, tolerance;

    /// <summary>From the middle to the edge.</summary>
    public float Reach => (Radius + Rim) * size;

    /// <summary>Makes the shapes, if those that are there don't fit.</summary>
    /// <param name="tolerance">To each side of the mark, as a part of the whole way.</param>
    /// <param name="size">Times the usual.</param>
    public void Prepare(float tolerance, float size)
    {
        if (tolerance == this.tolerance && size == this.size) return;
        Dispose();
        (this.tolerance, this.size) = (tolerance, size);
        float radius = Radius * size;
        disc = Ring(0, radius + Rim * size, Rim * size, -0.5f, 0.5f);
        piece = Ring(radius - TrackWidth * size / 2, radius + TrackWidth * size / 2, 1, 0, 1f / Pieces);
        target = Ring(radius - WindowWidth * size / 2, radius + WindowWidth * size / 2, 1, -tolerance, tolerance);
        pointer = Hand(HandInside * size, radius + HandBeyond * size, HandWidth * size / 2);
    }

    /// <param name="progress">Of the part on its way.</param>
    /// <param name="mark">Where on that way it is to be stopped.</param>
    /// <param name="verdict">Null until it was stopped.</param>
    public void Draw(Vector2 place, float progress, float mark, bool? verdict, float alpha)
    {
        Matrix4x4 middle = Matrix4x4.CreateTranslation(ScreenRenderer.GuiToWorld(place.X, place.Y));
        disc!.Draw(middle, back.GetColorFaded(alpha));
        for (int i = 0; i < Pieces; i++)
            piece!.Draw(Turned((float)i / Pieces - mark, middle), ((i + 1f) / Pieces <= progress ? way : track).GetColorFaded(alpha));
        ConsoleVariable? judged = verdict switch { true => hit, false => miss, null => null };
        target!.Draw(middle, (judged ?? window).GetColorFaded(alpha));
        pointer!.Draw(Turned(progress - mark, middle), (judged ?? hand).GetColorFaded(alpha));
    }

    public void Dispose()
    {
        disc?.Dispose();
        piece?.Dispose();
        target?.Dispose();
        pointer?.Dispose();
    }

    private static ConsoleVariable Colour(string name, string value) => DevConsole.RegisterVariable(name, ConsoleVariableType.Color, value, ConsoleVariableFlags.SetByContent);

    /// <summary>Clockwise.</summary>
    private static Matrix4x4 Turned(float turns, in Matrix4x4 place) => Matrix4x4.CreateRotationZ(-turns * MathF.Tau) * place;

    /// <summary>A piece of a ring, clockwise from the top; its edges fade out.</summary>
    private static QuadMeshDrawer Ring(float inner, float outer, float fade, float from, float to)
    {
        int steps = Math.Max(2, (int)((to - from) * 96));
        ScreenRenderer.BeginBatch(null);
        for (int i = 0; i <= steps; i++)
        {
            (float sin, float cos) = MathF.SinCos((from + (to - from) * i / steps) * MathF.Tau);
            AddAcross(i, inner == 0 ? 0 : inner - fade / 2, inner == 0 ? 0 : inner + fade / 2, outer - fade, outer, r => new(sin * r, -cos * r));
        }
        return ScreenRenderer.BuildMesh("dial");
    }

    /// <summary>Stands upright.</summary>
    private static QuadMeshDrawer Hand(float inner, float outer, float half)
    {
        ScreenRenderer.BeginBatch(null);
        AddAcross(0, -half - 0.5f, 0.5f - half, half - 0.5f, half + 0.5f, x => new(x, -inner));
        AddAcross(1, -half - 0.5f, 0.5f - half, half - 0.5f, half + 0.5f, x => new(x, -outer));
        return ScreenRenderer.BuildMesh("dial");
    }

    /// <summary>Four points across a band, clear at both ends, joined to the four before them.</summary>
    private static void AddAcross(int row, float a, float b, float c, float d, Func<float, Vector2> pointAt)
    {
        int first = 4 * row;
        ReadOnlySpan<float> places = [a, b, c, d];
        for (int i = 0; i < 4; i++)
        {
            Vector2 point = pointAt(places[i]);
            ScreenRenderer.AddVertex2D(point.X, point.Y);
            ScreenRenderer.AddUv(0.5f, 0.5f);
            ScreenRenderer.AddColor(i == 0 && a != b || i == 3 ? Color.White.WithAlphaScale(0) : Color.White);
            if (row == 0 || i == 0) continue;
            ScreenRenderer.AddTriangle(first + i - 5, first + i - 4, first + i);
            ScreenRenderer.AddTriangle(first + i - 5, first + i, first + i - 1);
        }
    }
}
