using System.Numerics;

namespace Lockwork.Content.Modelling;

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
