using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>One surface of a finished body: a plane bounded by loops of points, or one facet of a round surface.</summary>
public sealed class Sheet(Vector3 normal, Finish finish)
{
    public readonly Vector3 Normal = normal;
    public readonly Finish Finish = finish;

    /// <summary>Point numbers, counter-clockwise around the surface and clockwise around its holes.</summary>
    public readonly List<int[]> Loops = [];

    public readonly Dictionary<int, Vector3> Normals = [];
}
