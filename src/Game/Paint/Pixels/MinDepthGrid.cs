using System.Numerics;

namespace Lockwork.Game.Paint;

/// <summary>How near the nearest surface is, for each cell of a rectangle on the screen: what lies behind takes no decal.</summary>
public sealed class MinDepthGrid : TriangleRasterizer
{
    /// <summary>Layers so near to each other are both seen.</summary>
    private const float Tolerance = 0.1f;

    /// <summary>Cells that all triangles may fill together, and rows that they may cross. In a hostile design each could do so with the whole grid, for minutes.</summary>
    private const int MostFilled = 200_000_000;

    private readonly int width, height;
    private readonly float[] depths;
    private int filled;

    public MinDepthGrid(int width, int height)
    {
        (this.width, this.height) = (width, height);
        depths = new float[width * height];
        Array.Fill(depths, float.MaxValue);
    }

    /// <summary>Cells of the triangles filled since it was last set to 0 that weren't behind what was there before.</summary>
    public int SeenCount { get; set; }

    /// <summary>False outside.</summary>
    public bool IsVisible(int x, int y, float depth) => (uint)x < (uint)width && (uint)y < (uint)height && depths[y * width + x] - depth >= -Tolerance;

    protected override int MapColumn(int x) => Math.Clamp(x, 0, width - 1);

    protected override int MapRow(int y) => Math.Clamp(y, 0, height - 1);

    protected override bool AcceptTriangle(Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 least = Vector2.Min(a, Vector2.Min(b, c)), most = Vector2.Max(a, Vector2.Max(b, c));
        if (filled >= MostFilled || !(most.X >= 0 && most.Y >= 0 && least.X < width && least.Y < height)) return false;
        filled += MapRow((int)most.Y) - MapRow((int)least.Y);
        return true;
    }

    protected override void PlotFloat(int x, int y, float value)
    {
        if ((uint)x >= (uint)width || (uint)y >= (uint)height) return;
        filled++;
        ref float stored = ref depths[y * width + x];
        if (stored - value >= -Tolerance) SeenCount++;
        if (stored >= value) stored = value;
    }

    protected override bool PlotFloatUntil(int x, int y, float value)
    {
        filled++;
        return IsVisible(x, y, value);
    }
}
