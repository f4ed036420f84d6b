using System.Numerics;

namespace Lockwork.Engine.Animation;

/// <summary>A value that changes over time, given at some moments. Before the first and after the last it stands still.</summary>
/// <param name="times">Seconds, ascending.</param>
/// <param name="values">One for each time: points, sizes or quaternions.</param>
/// <param name="steps">Holds each value until the next, instead of moving towards it.</param>
internal sealed class Curve(float[] times, Vector4[] values, bool steps)
{
    public Vector3 PointAt(float time)
    {
        float part = Find(time, out Vector4 from, out Vector4 to);
        Vector4 value = from == to ? from : Vector4.Lerp(from, to, part);
        return new Vector3(value.X, value.Y, value.Z);
    }

    /// <summary>Turns the short way from one rotation to the next.</summary>
    public Quaternion RotationAt(float time)
    {
        float part = Find(time, out Vector4 from, out Vector4 to);
        var start = new Quaternion(from.X, from.Y, from.Z, from.W);
        return from == to ? start : Quaternion.Slerp(start, new Quaternion(to.X, to.Y, to.Z, to.W), part);
    }

    private float Find(float time, out Vector4 from, out Vector4 to)
    {
        int next = Array.BinarySearch(times, time);
        // A moment that isn't among the times comes as the complement of the one after it.
        next = next >= 0 ? next + 1 : ~next;
        int before = Math.Max(next - 1, 0);
        next = steps || next == times.Length ? before : next;
        from = values[before];
        to = values[next];
        return next == before ? 0 : (time - times[before]) / (times[next] - times[before]);
    }
}
