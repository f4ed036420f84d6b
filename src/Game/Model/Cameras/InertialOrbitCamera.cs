using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>Goes on turning and gliding for a moment when the hand lets go, equally far at any rate of frames.</summary>
public partial class InertialOrbitCamera : OrbitCamera
{
    /// <summary>How fast the speed wears off, a second.</summary>
    private const float Friction = 7;

    /// <summary>What is slower stands still.</summary>
    private const float Slowest = 0.05f;

    public PointerVelocityFilter TurnFilter { get; } = new(3);
    public PointerVelocityFilter PanFilter { get; } = new(3);

    /// <summary>Yaw and pitch, in degrees a second.</summary>
    private Vector2 TurnVelocity { get; set; }

    /// <summary>A second, as seen from a distance of 50.</summary>
    private Vector2 PanVelocity { get; set; }

    /// <summary>The hand moves the view itself: the speeds wait until it lets go.</summary>
    protected bool IsHeld { get; set; }

    public override void OnFrame()
    {
        if (IsHeld || TurnVelocity == Vector2.Zero && PanVelocity == Vector2.Zero) return;
        float left = MathF.Exp(-Friction * Util.ClockDelta()), seconds = (1 - left) / Friction;
        Turn(TurnVelocity.X * seconds, TurnVelocity.Y * seconds);
        PanAsSeen(PanVelocity * seconds);
        TurnVelocity = Slowed(TurnVelocity);
        PanVelocity = Slowed(PanVelocity);

        Vector2 Slowed(Vector2 velocity) => velocity.Length() * left < Slowest ? Vector2.Zero : velocity * left;
    }

    /// <summary>Takes the mean of the last few, against their way.</summary>
    public void SetTurnVelocity(Vector2 delta) => TurnVelocity = -TurnFilter.AddSample(delta);

    /// <inheritdoc cref="SetTurnVelocity"/>
    public void SetPanVelocity(Vector2 delta) => PanVelocity = -PanFilter.AddSample(delta);

    public void StopInertia() => TurnVelocity = PanVelocity = Vector2.Zero;

    /// <summary>The further the eye, the longer the way.</summary>
    protected void PanAsSeen(Vector2 way)
    {
        way *= Math.Clamp(Distance / 50, 0.2f, 5);
        Pan(way.X, way.Y);
    }
}
