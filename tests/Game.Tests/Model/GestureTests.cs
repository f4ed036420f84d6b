using System.Numerics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Tests.Model;

public sealed class GestureTests
{
    /// <summary>Two fingers beside each other, the first on the left; both move.</summary>
    [Theory]
    [InlineData(35, -7, 0, 7, 0, GestureKind.Unclear, 0)]
    [InlineData(40, -10, 0, 10, 0, GestureKind.Pinch, 40f / 60)]
    [InlineData(200, 3, 0, 3, 0, GestureKind.Still, 0)]
    [InlineData(200, 0, 8, 0, 8, GestureKind.Pan, 0)]
    [InlineData(200, 8, 0, 8, 0, GestureKind.Pan, -8)]
    [InlineData(200, -50, 0, 50, 0, GestureKind.Pinch, 200f / 300)]
    [InlineData(200, 50, 0, -50, 0, GestureKind.Pinch, 2)]
    [InlineData(200, 0, 30, 0, -30, GestureKind.Twist, -0.2915f)]
    [InlineData(200, 0, 30, 0, 1, GestureKind.FirstPivots, -0.1440f)]
    [InlineData(200, 0, 1, 0, 30, GestureKind.SecondPivots, 0.1440f)]
    [InlineData(200, 0, 0, 20, 0, GestureKind.Unclear, 0)]
    [InlineData(200, 4, 0, 7, 0, GestureKind.Pan, -5.5f)]
    [InlineData(200, 30, 0, 0, 30, GestureKind.Unclear, 0)]
    public void Two_fingers_are_understood(float spread, float x0, float y0, float x1, float y1, GestureKind expected, float value)
    {
        Vector2 left = new(300, 400), right = left + new Vector2(spread, 0);
        GestureKind kind = Util.TwoFingerGesture(
            [new(left, TouchPhase.Moved), new(right, TouchPhase.Moved)],
            [new(left + new Vector2(x0, y0), TouchPhase.Moved), new(right + new Vector2(x1, y1), TouchPhase.Moved)],
            out Vector2 found);
        Assert.Equal(expected, kind);
        Assert.Equal(value, found.X, 0.0005f);
    }

    [Fact]
    public void A_finger_that_comes_or_goes_means_nothing_yet()
    {
        TouchPoint[] at = [new(new(0, 0), TouchPhase.Moved), new(new(200, 0), TouchPhase.Moved)];
        TouchPoint[] moved = [new(new(0, 20), TouchPhase.Moved), new(new(200, 20), TouchPhase.Moved)];
        Assert.Equal(GestureKind.Pan, Util.TwoFingerGesture(at, moved, out _));
        Assert.Equal(GestureKind.Unclear, Util.TwoFingerGesture(at, [moved[0], moved[1] with { Phase = TouchPhase.Began }], out _));
        Assert.Equal(GestureKind.Unclear, Util.TwoFingerGesture([at[0], at[1] with { Phase = TouchPhase.Ended }], moved, out _));
    }
}
