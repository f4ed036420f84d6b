using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>The six planes between which a camera sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 worldToClip)
    {
        Matrix4x4 m = Matrix4x4.Transpose(worldToClip);
        (left, right, bottom, top, near, far) = (m.W + m.X, m.W - m.X, m.W + m.Y, m.W - m.Y, m.W + m.Z, m.W - m.Z);
    }

    /// <summary>False only for boxes that can't be seen; some that can't are let through.</summary>
    public bool Sees(in Bounds box)
    {
        var centre = new Vector4(box.Centre, 1);
        var extents = new Vector4(box.Extents, 0);
        return Reaches(left, centre, extents) && Reaches(right, centre, extents)
            && Reaches(bottom, centre, extents) && Reaches(top, centre, extents)
            && Reaches(near, centre, extents) && Reaches(far, centre, extents);
    }

    private static bool Reaches(Vector4 plane, Vector4 centre, Vector4 extents) =>
        Vector4.Dot(plane, centre) + Vector4.Dot(Vector4.Abs(plane), extents) >= 0;
}
