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

    /// <summary>What both have in common.</summary>
    public static Solid operator &(Solid a, Solid b) => new Pair(a, b, (inA, inB) => inA && inB);

    public abstract bool Contains(Vector3 point);

    public abstract IEnumerable<Block> Blocks { get; }

    public abstract Solid Transform(Matrix4x4 matrix);

    /// <summary>The finish that a spot of the surface ends up with.</summary>
    public virtual Finish Coat(Vector3 point, Finish finish) => finish;

    /// <summary>What is drawn on its surface, without an edge in the surface itself.</summary>
    public virtual IEnumerable<Drawing> Drawings => [];

    /// <summary>
    /// The same body with another finish on all of its surface that lies inside a second body. Its faces are split there:
    /// right for another material, and where the border shall have an edge.
    /// </summary>
    public Solid Painted(Solid where, Finish finish) => new Paint(this, where, finish);

    /// <summary>The same body with a finish drawn over another one inside a second body. Only the picture shows it: right for fields on round surfaces.</summary>
    public Solid Drawn(Solid where, Finish over, Finish finish) => new Picture(this, new Drawing(where, over, finish));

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

        public override IEnumerable<Drawing> Drawings => a.Drawings.Concat(b.Drawings);

        public override Solid Transform(Matrix4x4 matrix) => new Pair(a.Transform(matrix), b.Transform(matrix), rule);
    }

    private sealed class Paint(Solid body, Solid where, Finish finish) : Solid
    {
        public override bool Contains(Vector3 point) => body.Contains(point);

        public override IEnumerable<Block> Blocks => body.Blocks.Concat(where.Blocks);

        public override Finish Coat(Vector3 point, Finish old) => where.Contains(point) ? finish : body.Coat(point, old);

        public override IEnumerable<Drawing> Drawings => body.Drawings;

        public override Solid Transform(Matrix4x4 matrix) => new Paint(body.Transform(matrix), where.Transform(matrix), finish);
    }

    private sealed class Picture(Solid body, Drawing drawing) : Solid
    {
        public override bool Contains(Vector3 point) => body.Contains(point);

        public override IEnumerable<Block> Blocks => body.Blocks;

        public override IEnumerable<Drawing> Drawings => body.Drawings.Append(drawing);

        public override Finish Coat(Vector3 point, Finish finish) => body.Coat(point, finish);

        public override Solid Transform(Matrix4x4 matrix) => new Picture(body.Transform(matrix), drawing with { Where = drawing.Where.Transform(matrix) });
    }
}
