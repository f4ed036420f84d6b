using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A ball around the eye, seen from within. Its picture goes once around from left to right, and from straight down to straight up.</summary>
internal static class SkyBall
{
    private const int Columns = 64, Rows = 32;

    public static Mesh Make()
    {
        var vertices = new Vector3[(Columns + 1) * (Rows + 1)];
        var uv = new Vector2[vertices.Length];
        var triangles = new List<int>(6 * Columns * Rows);
        for (int i = 0; i < vertices.Length; i++)
        {
            uv[i] = new((float)(i % (Columns + 1)) / Columns, (float)(i / (Columns + 1)) / Rows);
            (float right, float ahead) = MathF.SinCos(uv[i].X * MathF.Tau);
            (float up, float level) = MathF.SinCos((uv[i].Y - 0.5f) * MathF.PI);
            vertices[i] = new(level * right, up, level * ahead);
        }
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                int first = row * (Columns + 1) + column, above = first + Columns + 1;
                triangles.AddRange([first, above, first + 1, above, above + 1, first + 1]);
            }
        var ball = new Mesh("sky");
        ball.SetVertices(vertices);
        ball.SetUv(uv);
        ball.SetTriangles([.. triangles]);
        return ball;
    }
}
