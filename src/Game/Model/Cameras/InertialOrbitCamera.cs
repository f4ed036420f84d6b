using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>Goes on turning, gliding and zooming for a moment when the fingers let go.</summary>
public partial class InertialOrbitCamera : OrbitCamera
{
    /// <summary>Beyond this, a jerk of the fingers would throw the view away.</summary>
    private const float LeastZoom = 0.8f, MostZoom = 1.25f;

    [Flags]
    private enum Moves { None = 0, Turning = 1, Zooming = 2, Panning = 4 }

    private Moves moves;

    public PointerVelocityFilter TurnFilter { get; } = new(3);
    public PointerVelocityFilter PanFilter { get; } = new(3);

    /// <summary>Yaw and pitch for each frame, in degrees.</summary>
    public Vector2 TurnVelocity { get; private set; }

    /// <summary>For each frame, as seen from a distance of 50.</summary>
    public Vector2 PanVelocity { get; private set; }

    /// <summary>What the distance is still to be multiplied by, on its way to 1.</summary>
    public float ZoomInertia { get; private set; } = 1;

    public override void OnFrame()
    {
        if (Has(Moves.Turning)) StepTurn();
        if (Has(Moves.Panning)) StepPan();
        if (Has(Moves.Zooming)) StepZoom();
    }

    /// <summary>Takes the mean of the last few, against their way.</summary>
    public void SetTurnVelocity(Vector2 delta)
    {
        TurnVelocity = -TurnFilter.AddSample(delta);
        moves |= Moves.Turning;
    }

    /// <inheritdoc cref="SetTurnVelocity"/>
    public void SetPanVelocity(Vector2 delta)
    {
        PanVelocity = -PanFilter.AddSample(delta);
        moves |= Moves.Panning;
    }

    /// <param name="factor">Below 1 comes nearer.</param>
    public void SetZoomInertia(float factor)
    {
        ZoomInertia = Math.Clamp(factor, LeastZoom, MostZoom);
        moves |= Moves.Zooming;
    }

    public virtual void StopInertia()
    {
        TurnVelocity = PanVelocity = Vector2.Zero;
        ZoomInertia = 1;
        moves = Moves.None;
    }

    private bool Has(Moves move) => (moves & move) != 0;

    private void StepTurn()
    {
        Turn(TurnVelocity.X, TurnVelocity.Y);
        // A long frame stops the turn; it mustn't reverse it.
        TurnVelocity *= MathF.Max(0, 1 - 7 * Util.ClockDelta());
        if (TurnVelocity.Length() >= 0.001f) return;
        moves &= ~Moves.Turning;
        TurnFilter.Reset(clearTotal: false);
    }

    private void StepPan()
    {
        Vector2 way = PanVelocity * Math.Clamp(Distance / 50, 0.2f, 5);
        Pan(way.X, way.Y);
        PanVelocity *= 0.8f;
        if (PanVelocity.Length() >= 0.01f) return;
        moves &= ~Moves.Panning;
        PanFilter.Reset(clearTotal: false);
    }

    private void StepZoom()
    {
        Zoom((ZoomInertia - 1) * 0.75f + 1);
        ZoomInertia += (1 - ZoomInertia) * 0.2f;
        if (MathF.Abs(ZoomInertia - 1) <= 0.00001f) moves &= ~Moves.Zooming;
    }
}
