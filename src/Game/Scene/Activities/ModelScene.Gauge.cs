namespace Lockwork.Game.Scene;

// The dial that rides on a part of the timing drill.
public partial class ModelScene
{
    private double gaugeStopTime = -1;

    /// <summary>Draws the gauge; null outside the drill.</summary>
    public ViewportWidget? Viewport { get; private set; }

    /// <summary>How clearly the dial shows, 0 to 1.</summary>
    public float GaugeValue { get; private set; } = 1;

    /// <summary>Called by the control that the gauge is drawn in.</summary>
    public void DrawViewport(int x, int y, int width, int height) { }

    /// <summary>Makes the dial in the timing drill, if the player wants to see it, and takes it away otherwise.</summary>
    private void BuildDrillGauge() { }

    private void ResetGauge() => (TimingFrame, gaugeStopTime, GaugeValue) = (-1, -1, 1);
}
