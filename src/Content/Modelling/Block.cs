using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>A closed body that is given by its faces.</summary>
public sealed class Block : Solid
{
    // Any direction that runs along no face will do to count the walls around a point.
    private static readonly Matrix4x4 ray = Matrix4x4.CreateFromYawPitchRoll(0.7371f, 0.4219f, 0.2913f);

    public readonly Face[] Faces;
    public readonly Vector3 Min, Max;
    private readonly Vector3[] walls;

    public Block(Face[] faces)
    {
        Faces = faces;
        Min = new Vector3(float.MaxValue);
        Max = new Vector3(float.MinValue);
        var corners = new List<Vector3>();
        foreach (Face face in faces)
        {
            foreach (Vector3 point in face.Points)
            {
                Min = Vector3.Min(Min, point);
                Max = Vector3.Max(Max, point);
            }
            for (int i = 2; i < face.Points.Length; i++)
                corners.AddRange([face.Points[0], face.Points[i - 1], face.Points[i]]);
        }
        walls = [.. corners.Select(corner => Vector3.Transform(corner, ray))];
    }

    public override IEnumerable<Block> Blocks => [this];

    /// <summary>A point is inside when a ray from it crosses the surface an odd number of times.</summary>
    public override bool Contains(Vector3 point)
    {
        if (Vector3.Min(point, Min) != Min || Vector3.Max(point, Max) != Max) return false;
        Vector3 p = Vector3.Transform(point, ray);
        bool inside = false;
        for (int i = 0; i < walls.Length; i += 3)
        {
            Vector3 a = walls[i] - p, b = walls[i + 1] - p, c = walls[i + 2] - p;
            double ab = (double)a.X * b.Y - (double)a.Y * b.X;
            double bc = (double)b.X * c.Y - (double)b.Y * c.X;
            double ca = (double)c.X * a.Y - (double)c.Y * a.X;
            if (!(ab > 0 && bc > 0 && ca > 0) && !(ab < 0 && bc < 0 && ca < 0)) continue;
            if ((bc * a.Z + ca * b.Z + ab * c.Z) / (ab + bc + ca) > 0) inside = !inside;
        }
        return inside;
    }

    public override Solid Transform(Matrix4x4 matrix)
    {
        // A mirroring matrix turns the corners' order round.
        bool mirrored = matrix.GetDeterminant() < 0;
        T[] Order<T>(IEnumerable<T> items) => mirrored ? [.. items.Reverse()] : [.. items];
        return new Block([.. Faces.Select(face => new Face(
            Order(face.Points.Select(p => Vector3.Transform(p, matrix))),
            Order(face.Normals.Select(n => Vector3.Normalize(Vector3.TransformNormal(n, matrix)))),
            Vector3.Normalize(Vector3.TransformNormal(face.Normal, matrix)),
            face.Finish))]);
    }
}
