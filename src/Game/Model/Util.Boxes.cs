using System.Numerics;

namespace Lockwork.Game.Foundation;

// Boxes seen through a transform.
public static partial class Util
{
    /// <summary>The box along the axes around the eight corners of another one after the matrix moved them.</summary>
    public static void ProjectBox(out Vector3 min, out Vector3 max, in Matrix4x4 matrix, Vector3 boxMin, Vector3 boxMax)
    {
        min = new(float.PositiveInfinity);
        max = new(float.NegativeInfinity);
        ProjectBoxCorners(ref min, ref max, matrix, boxMin, boxMax);
    }

    /// <summary>Grows a box until it holds the moved corners of another one.</summary>
    public static void ProjectBoxCorners(ref Vector3 min, ref Vector3 max, in Matrix4x4 matrix, Vector3 boxMin, Vector3 boxMax)
    {
        for (int corner = 0; corner < 8; corner++)
        {
            var point = Vector3.Transform(new(
                (corner & 1) == 0 ? boxMin.X : boxMax.X,
                (corner & 2) == 0 ? boxMin.Y : boxMax.Y,
                (corner & 4) == 0 ? boxMin.Z : boxMax.Z), matrix);
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
    }
}
