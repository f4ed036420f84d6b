using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>A box along the axes that grows point by point. Its centre and radii hold after <see cref="Recompute"/>.</summary>
public sealed class BoundsBox
{
    private const float Nowhere = 1e38f;

    /// <summary>Half the diagonal. Whoever frames the box may store a wider one.</summary>
    public float Radius { get; set; }

    public Vector3 Min { get; private set; } = new(Nowhere);
    public Vector3 Centre { get; private set; }
    public Vector3 Max { get; private set; } = new(-Nowhere);

    /// <summary>Half the diagonal seen from above; may be widened too.</summary>
    public float HorizontalRadius { get; set; }

    public Vector3 Size => Max - Min;

    public bool IsEmpty => Min.X > Max.X;

    public void Grow(Vector3 point)
    {
        Min = Vector3.Min(Min, point);
        Max = Vector3.Max(Max, point);
    }

    public void Recompute()
    {
        Vector3 size = Size;
        Centre = (Min + Max) / 2;
        Radius = size.Length() / 2;
        HorizontalRadius = new Vector2(size.X, size.Z).Length() / 2;
    }

    /// <summary>About the origin of the world, so the box moves too.</summary>
    public void Scale(float factor)
    {
        Min *= factor;
        Max *= factor;
        Recompute();
    }
}
