using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>The six planes between which a camera sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 worldToClip)
    {
        Matrix4x4 m = Matrix4x4.Transpose(worldToClip);
        Vector4 x = Row(m.M11, m.M12, m.M13, m.M14), y = Row(m.M21, m.M22, m.M23, m.M24);
        Vector4 z = Row(m.M31, m.M32, m.M33, m.M34), w = Row(m.M41, m.M42, m.M43, m.M44);
        (left, right, bottom, top, near, far) = (w + x, w - x, w + y, w - y, w + z, w - z);

        static Vector4 Row(float a, float b, float c, float d) => new(a, b, c, d);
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
