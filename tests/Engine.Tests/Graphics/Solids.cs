/*
 * Builds a ball and a tube with exact normals by bending a flat grid. Ball and Tube each hand Wrap
 * a function that turns two fractions from 0 to 1 into a place and a normal, and Wrap makes the
 * vertices and triangles from it.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Tests.Graphics;

/// <summary>Round meshes to look at light on.</summary>
internal static class Solids
{
    public static Mesh Ball(float radius, int steps)
    {
        var mesh = new Mesh("ball");
        // Half as many rows as columns, since up covers half a turn and around a full one. Below 2
        // steps there would be no row to divide by.
        Wrap(mesh, steps, steps / 2, (around, up) =>
        {
            float a = around * MathF.Tau, b = (up - 0.5f) * MathF.PI;
            Vector3 normal = new(MathF.Cos(b) * MathF.Cos(a), MathF.Sin(b), MathF.Cos(b) * MathF.Sin(a));
            return (normal * radius, normal);
        });
        return mesh;
    }

    /// <summary>Lies along x, open at its ends.</summary>
    public static Mesh Tube(float radius, float length, int steps)
    {
        var mesh = new Mesh("tube");
        Wrap(mesh, steps, 1, (around, up) =>
        {
            float a = around * MathF.Tau;
            // The minus makes the triangles of Wrap face outwards. With a plus they would show
            // their backs.
            Vector3 normal = new(0, MathF.Cos(a), -MathF.Sin(a));
            return (normal * radius + Vector3.UnitX * (up - 0.5f) * length, normal);
        });
        return mesh;
    }

    private static void Wrap(Mesh mesh, int columns, int rows, Func<float, float, (Vector3 Place, Vector3 Normal)> surface)
    {
        var places = new List<Vector3>();
        var normals = new List<Vector3>();
        var triangles = new List<int>();
        for (int row = 0; row <= rows; row++)
        {
            // Runs to columns inclusive, so the seam has two vertices at one place. A grid of 48
            // by 1 gets 98 vertices.
            for (int column = 0; column <= columns; column++)
            {
                (Vector3 place, Vector3 normal) = surface((float)column / columns, (float)row / rows);
                places.Add(place);
                normals.Add(normal);
                if (row == rows || column == columns) continue;
                // A row holds columns + 1 vertices, so with 48 columns the vertex above number 0
                // is number 49.
                int i = row * (columns + 1) + column, above = i + columns + 1;
                triangles.AddRange([i, above, above + 1, i, above + 1, i + 1]);
            }
        }
        mesh.SetVertices([.. places]);
        mesh.SetNormals([.. normals]);
        mesh.SetTriangles([.. triangles]);
    }
}
