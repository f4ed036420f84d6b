using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>
/// A body to make a part from. Bodies join with +, and - cuts one out of another.
/// Lengths are centimetres; x points to the muzzle, y up, z to the shooter's right (the frame of a glTF file).
/// </summary>
public abstract class Solid
{
    public static Solid operator +(Solid a, Solid b) => new Pair(a, b, (inA, inB) => inA || inB);

    public static Solid operator -(Solid a, Solid b) => new Pair(a, b, (inA, inB) => inA && !inB);

    /// <summary>What both bodies share.</summary>
    public static Solid operator &(Solid a, Solid b) => new Pair(a, b, (inA, inB) => inA && inB);

    public abstract bool Contains(Vector3 point);

    public abstract IEnumerable<Block> Blocks { get; }

    public abstract Solid Transform(Matrix4x4 matrix);

    /// <summary>The finish that a spot of the surface ends up with.</summary>
    public virtual Finish Coat(Vector3 point, Finish finish) => finish;

    /// <summary>The same body with another finish on all of its surface that lies inside a second body.</summary>
    public Solid Painted(Solid where, Finish finish) => new Paint(this, where, finish);

    public Solid Move(double x, double y, double z = 0) => Transform(Matrix4x4.CreateTranslation((float)x, (float)y, (float)z));

    /// <summary>Turns about an axis through the origin, in degrees.</summary>
    public Solid Turn(Vector3 axis, float degrees) =>
        Transform(Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(degrees)));

    /// <summary>The same on the other side, left for right.</summary>
    public Solid Mirrored => Transform(Matrix4x4.CreateScale(1, 1, -1));

    /// <summary>The body and its mirror image.</summary>
    public Solid OnBothSides => this + Mirrored;

    private sealed class Pair(Solid a, Solid b, Func<bool, bool, bool> rule) : Solid
    {
        public override bool Contains(Vector3 point) => rule(a.Contains(point), b.Contains(point));

        public override IEnumerable<Block> Blocks => a.Blocks.Concat(b.Blocks);

        public override Finish Coat(Vector3 point, Finish finish) => b.Coat(point, a.Coat(point, finish));

        public override Solid Transform(Matrix4x4 matrix) => new Pair(a.Transform(matrix), b.Transform(matrix), rule);
    }

    private sealed class Paint(Solid body, Solid where, Finish finish) : Solid
    {
        public override bool Contains(Vector3 point) => body.Contains(point);

        public override IEnumerable<Block> Blocks => body.Blocks.Concat(where.Blocks);

        public override Finish Coat(Vector3 point, Finish old) => where.Contains(point) ? finish : body.Coat(point, old);

        public override Solid Transform(Matrix4x4 matrix) => new Paint(body.Transform(matrix), where.Transform(matrix), finish);
    }
}

/// <summary>A flat, convex piece of a surface. Its corners run counter-clockwise as seen from outside.</summary>
public sealed class Face(Vector3[] points, Vector3[] normals, Vector3 normal, Finish finish)
{
    public readonly Vector3[] Points = points;

    /// <summary>Which way each corner meets the light; they differ from <see cref="Normal"/> on round surfaces.</summary>
    public readonly Vector3[] Normals = normals;

    public readonly Vector3 Normal = normal;
    public readonly Finish Finish = finish;

    /// <summary>Pieces of one sheet are one surface again after carving.</summary>
    public int Sheet = -1;

    public float Distance => Vector3.Dot(Normal, Points[0]);

    public bool IsFlat => Array.TrueForAll(Normals, n => Vector3.Dot(n, Normal) > 0.99999f);
}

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
