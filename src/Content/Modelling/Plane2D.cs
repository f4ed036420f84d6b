using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>A plane's own two axes, to work on a flat shape in space as on paper.</summary>
public readonly struct Plane2D
{
    private readonly Vector3 origin, right, up;

    public Plane2D(Vector3 origin, Vector3 normal)
    {
        this.origin = origin;
        right = Vector3.Normalize(Vector3.Cross(MathF.Abs(normal.Y) < 0.8f ? Vector3.UnitY : Vector3.UnitX, normal));
        up = Vector3.Cross(normal, right);
    }

    public Plane2D(Vector3[] loop) : this(loop[0], Vector3.Normalize(AreaOf(loop))) { }

    public Vector2 Flatten(Vector3 point) => new(Vector3.Dot(point - origin, right), Vector3.Dot(point - origin, up));

    /// <summary>The normal of a flat loop, as long as twice its area.</summary>
    public static Vector3 AreaOf(Vector3[] loop)
    {
        Vector3 sum = Vector3.Zero;
        for (int i = 2; i < loop.Length; i++) sum += Vector3.Cross(loop[i - 1] - loop[0], loop[i] - loop[0]);
        return sum;
    }
}
