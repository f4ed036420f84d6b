using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Paint;

public sealed class RasterizerTests
{
    private sealed class Sheet : TriangleRasterizer
    {
        public readonly Dictionary<(int, int), float> Pixels = [];
        protected override int MapColumn(int x) => x;
        protected override int MapRow(int y) => y;
        protected override bool AcceptTriangle(Vector2 a, Vector2 b, Vector2 c) => true;
        protected override void PlotFloat(int x, int y, float value) => Pixels[(x, y)] = value;
    }

    /// <summary>In whatever order the corners come, there is no hole, and values run on from one triangle to the next.</summary>
    [Fact]
    public void Triangles_that_share_an_edge_leave_no_hole()
    {
        Vector2[] corners = [new(0, 0), new(20, 0), new(20, 10), new(0, 10)];
        foreach (int[] order in (int[][])[[0, 1, 2, 0, 2, 3], [2, 1, 0, 3, 0, 2], [1, 2, 0, 2, 3, 0]])
        {
            var sheet = new Sheet();
            for (int i = 0; i < 6; i += 3)
            {
                (Vector2 a, Vector2 b, Vector2 c) = (corners[order[i]], corners[order[i + 1]], corners[order[i + 2]]);
                sheet.FillTriangleFloat(a, b, c, a.X, b.X, c.X);
            }
            for (int y = 0; y < 10; y++)
            for (int x = 0; x <= 20; x++) Assert.Equal(x, sheet.Pixels[(x, y)], 1.01f);
        }
    }

    /// <summary>In a design of somebody else, triangles may cross a grid of any height and hardly touch a cell.</summary>
    [Fact]
    public void Endless_triangles_end()
    {
        const int height = 8_000_000;
        var grid = new MinDepthGrid(2, height);
        for (int i = 0; i < 30; i++) grid.FillTriangleFloat(new(0, 0), new(height, height), new(height + 2, height), 1, 1, 1);
        Assert.False(grid.FillTriangleUntil(new(0, 0), new(2, 0), new(0, 2), 1, 1, 1));
    }

    [Fact]
    public void Paint_mixes_wraps_and_covers()
    {
        using var game = new TestGame();
        // No multiple of a tile, and a shape that leaves on the right.
        using var texture = new Texture(200, 70);
        var canvas = new TintedPixelCanvas(texture, new Color(1, 0, 0, 0.5f));
        canvas.FillTriangleScaled(new(0.9f, 0), new(1.1f, 0), new(1.1f, 1));
        canvas.FillTriangleScaled(new(0.9f, 0), new(1.1f, 1), new(0.9f, 1));
        canvas.ApplyToTexture();
        // On bare ground: the colour times its alpha, and the square of that.
        foreach (int x in (int[])[185, 199, 0, 15]) Assert.Equal(0x3F00007Fu, texture.GetPixel(x, 69));
        Assert.Equal(0u, texture.GetPixel(100, 30));
        canvas.Color = new Color(0, 1, 0);
        canvas.ApplyToTexture();
        Assert.Equal(0xFF00FF00, texture.GetPixel(190, 5));

        var buffer = new TiledPixelBuffer(10, 10);
        buffer.Blend(9, 9, 0xFF0000FF);
        buffer.Blend(9, 9, 0xFFFF0000);
        buffer.Blend(10, 9, 1);
        Assert.Equal((0xFF7F007Fu, 0u), (buffer.Get(9, 9), buffer.Get(10, 9)));
    }
}
