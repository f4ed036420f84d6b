using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Hands that hold a weapon are never still: after two steady seconds they sway, ever faster, until a breath is held.</summary>
public sealed class HandsWawing : Component
{
    /// <summary>Fixed steps from one little movement to the next, at first.</summary>
    private const int FirstDelay = 5;

    private const float SmoothTime = 0.5f;

    private int counter, delley = FirstDelay;
    private float angX, angY;
    private Vector3 netral;

    /// <summary>When the present round of swaying began.</summary>
    public static double timeCount { get; set; }

    /// <summary>Where the hands come to rest.</summary>
    [SceneData] public SceneObject? pos0 { get; set; }

    /// <summary>Degrees of each little movement.</summary>
    [SceneData] public float angDelta { get; set; } = 0.01f;

    public static void Reset() => timeCount = 0;

    protected override void OnStart() => timeCount = Host.Clock.Time;

    protected override void OnFixedStep()
    {
        if (++counter < delley) return;
        counter = 0;
        double time = Host.Clock.Time - timeCount;
        if (time < 2)
        {
            (angX, angY) = (0, 0);
            delley = FirstDelay;
            if (pos0 != null) Transform.Position = SmoothDamp(Transform.Position, pos0.Transform.Position);
        }
        // Where two phases meet, both act.
        if (time is >= 2 and <= 3) Turn(1, 1);
        if (time is >= 3 and <= 5) Turn(-1, -1);
        if (time is >= 5 and <= 7) Turn(1, -1);
        if (time is >= 7 and <= 9)
        {
            Turn(-1, 1);
            delley--;
        }
        if (time is >= 9 and <= 10)
        {
            Turn(1, 1);
            delley -= 2;
        }
        if (time > 10)
        {
            timeCount = Host.Clock.Time - 2;
            delley = Math.Max(0, delley - 2);
        }
        else Transform.LocalEulerAngles = new Vector3(angX, angY, 0);
    }

    private void Turn(int x, int y)
    {
        angX += x * angDelta;
        angY += y * angDelta;
    }

    /// <summary>Like a spring that never swings past its end.</summary>
    private Vector3 SmoothDamp(Vector3 from, Vector3 to)
    {
        const float step = 0.02f, omega = 2 / SmoothTime, x = omega * step, decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        Vector3 change = from - to, pull = (netral + omega * change) * step;
        netral = (netral - omega * pull) * decay;
        return to + (change + pull) * decay;
    }
}
