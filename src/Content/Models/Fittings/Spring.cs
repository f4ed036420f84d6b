using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A coil spring between two places. Its node lies along it, so that it can be pressed towards the first.</summary>
public static class Spring
{
    /// <param name="flat">Its width, as a share of its depth.</param>
    /// <param name="plain">Small or hidden: fewer pieces do.</param>
    public static Part AddSpring(this Part parent, string name, Vector3 from, Vector3 to, float radius, float wire, int turns, float flat = 1, bool plain = false)
    {
        Vector3 way = to - from;
        Quaternion lie = Towards(Vector3.Normalize(way));
        // Long ones are thin beside the rest: three sides do.
        bool isLong = turns > 7;
        Part spring = parent.Add(name, from, () => Shapes.Wire(Finish.SpringSteel,
            [.. Shapes.Helix(0, way.Length(), radius - wire, wire, turns, plain ? 8 : isLong ? 10 : 13).Select(p => from + Vector3.Transform(p with { Z = p.Z * flat }, lie))], wire, isLong || plain ? 3 : 4));
        spring.Lie = lie;
        return spring;
    }

    /// <summary>Stands a spring between two other places at a frame.</summary>
    public static Part Stretch(this Part spring, double frame, Vector3 from, Vector3 to, float restLength)
    {
        Quaternion turn = Towards(Vector3.Normalize(to - from)) * Quaternion.Conjugate(spring.Lie);
        spring.Keys[(float)frame] = new Pose(from - spring.Pivot, turn, Vector3.Distance(from, to) / restLength);
        return spring;
    }

    /// <summary>Turns x into a direction: in the upright plane of the barrel about z alone.</summary>
    private static Quaternion Towards(Vector3 way) => way.Z == 0 ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X))
        : Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(-way.Z, way.X)) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Asin(way.Y));
}
