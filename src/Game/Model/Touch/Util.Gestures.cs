using System.Numerics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Foundation;

// What two fingers mean.
public static partial class Util
{
    /// <summary>GUI units between fingers that are told apart, and that they must move in a step.</summary>
    private const float LeastSpread = 50, LeastMove = 5;

    /// <summary>Cosine of 30 degrees: how near to a line a movement counts as along it.</summary>
    private const float AlongLine = 0.8660254f;

    /// <summary>Tells what two fingers did from one step to the next.</summary>
    /// <param name="value">
    /// For a pan the way back to where the fingers were, in GUI units; for a pinch the old distance between them by the
    /// new one; else the angle by which the line between them turned, in radians.
    /// </param>
    public static GestureKind TwoFingerGesture(ReadOnlySpan<TouchPoint> before, ReadOnlySpan<TouchPoint> now, out Vector2 value)
    {
        value = Vector2.Zero;
        if (IsGone(before[0]) || IsGone(before[1]) || now[0].Phase == TouchPhase.Began || now[1].Phase == TouchPhase.Began)
            return GestureKind.Unclear;

        Vector2 move0 = before[0].Position - now[0].Position, move1 = before[1].Position - now[1].Position;
        Vector2 oldLine = before[0].Position - before[1].Position, newLine = now[0].Position - now[1].Position;
        float oldSpread = oldLine.Length(), newSpread = newLine.Length();
        if (MathF.Max(oldSpread, newSpread) < LeastSpread) return GestureKind.Unclear;

        Vector2 oldAxis = Direction(oldLine), newAxis = Direction(newLine);
        GestureKind kind = Classify(move0, move1, Direction(oldAxis + newAxis));
        value = kind switch
        {
            GestureKind.Pan => (move0 + move1) / 2,
            GestureKind.Pinch => new(oldSpread / newSpread, 0),
            GestureKind.Twist or GestureKind.FirstPivots or GestureKind.SecondPivots => new(MathF.Asin(Cross2(oldAxis, newAxis)), 0),
            _ => Vector2.Zero,
        };
        return kind;

        static bool IsGone(in TouchPoint finger) => finger.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
    }

    /// <param name="axis">From finger to finger.</param>
    private static GestureKind Classify(Vector2 move0, Vector2 move1, Vector2 axis)
    {
        float far0 = move0.Length(), far1 = move1.Length();
        if (MathF.Max(far0, far1) < LeastMove) return GestureKind.Still;

        Vector2 way0 = Direction(move0), way1 = Direction(move1);
        bool along0 = MathF.Abs(Vector2.Dot(axis, way0)) > AlongLine, along1 = MathF.Abs(Vector2.Dot(axis, way1)) > AlongLine;
        float together = Vector2.Dot(way0, way1);
        if (MathF.Min(far0, far1) > LeastMove)
        {
            if (along0 != along1 || together == 0) return GestureKind.Unclear;
            return together > 0 ? GestureKind.Pan : along0 ? GestureKind.Pinch : GestureKind.Twist;
        }

        bool firstLeads = far0 >= far1;
        if (!(firstLeads ? along0 : along1)) return firstLeads ? GestureKind.FirstPivots : GestureKind.SecondPivots;
        if (!SameSignRatio(MathF.Max(far0, far1), MathF.Min(far0, far1), 0.5f)) return GestureKind.Unclear;
        return together < 0 ? GestureKind.Pinch : GestureKind.Pan;
    }

    /// <summary>What has no length keeps none.</summary>
    private static Vector2 Direction(Vector2 v) => v.Length() is var length and > 0.0001f ? v / length : v;
}
