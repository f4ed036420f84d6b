using System.Numerics;

namespace Lockwork.Game.Scene;

// The dial that rides on the part.
public partial class TimingDrill
{
    /// <summary>Seconds after a stop until the dial has faded.</summary>
    private const float GaugeFade = 0.5f;

    private TimingDial? dial;

    /// <summary>The part whose way the dial shows; it stays with it until it has faded.</summary>
    private ModelPart? dialPart;

    private double gaugeStopTime = -1;
    private float stopProgress;

    /// <summary>How clearly the dial shows, 0 to 1.</summary>
    private float GaugeValue => gaugeStopTime < 0 ? 1 : MathF.Max(0, 1 - (float)(Util.SecondsSinceClockStart() - gaugeStopTime) / GaugeFade);

    /// <summary>Called by the control that the gauge is drawn in.</summary>
    public void DrawViewport(int x, int y, int width, int height)
    {
        // Before it moves the player already sees what to look at.
        ModelPart? part = dialPart ?? GetTimedPart() ?? (scene.Moves.MovingParts.Count == 0 && scene.Selection.GetCurrentPart() is { } chosen && IsTimedPart(chosen) ? chosen : null);
        if (part == null || GaugeValue == 0 || ViewerCamera.Instance is not { Camera: { } camera }) return;
        dial ??= new TimingDial();
        bool waits = !scene.Moves.MovingParts.Contains(part) && dialPart == null;
        float progress = waits ? 0 : dialPart != null ? stopProgress : part.Progress;
        Vector3 pixel = camera.WorldToScreen(part.Transform.PointToWorld(part.TapPoint));
        dial.Prepare(part.GetPlaybackRate() / (part.EndFrame - part.StartFrame), SettingsModule.GetMarkerScale());
        // Where its part leaves the picture, the dial stays, and never lies over the part's name.
        Vector2 place = Vector2.Clamp(ScreenRenderer.ScreenToGui(pixel.X, pixel.Y), new(dial.Reach),
            new(ScreenRenderer.ScreenWidth - dial.Reach, ScreenRenderer.ScreenHeight - SceneHud.BottomLine - dial.Reach));
        dial.Draw(place, progress, part.GetLeadFraction(), gaugeStopTime < 0 ? null : StoppedAtMark, GaugeValue * SettingsModule.GetOverlayOpacity());
    }

    /// <summary>Makes the dial in the timing drill, and takes it away otherwise. Players may do without it; who watches a challenge sees it always.</summary>
    internal void BuildDrillGauge()
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveControlTree(ElementId.DrillGauge);
        if (!scene.IsTimingDrill() || scene.Activity != SceneActivity.Challenge && !SettingsModule.SceneToggleC.GetBool()) return;
        // It takes no room: clicks belong to the part below it.
        gui.CreateWidgetControl(ElementId.DrillGauge, (0, 0, 1, 1), new ViewportWidget(), layer: LayerId.SceneHud);
    }

    private void KeepGauge(ModelPart part)
    {
        dialPart = part;
        stopProgress = part.Progress;
        gaugeStopTime = Util.SecondsSinceClockStart();
    }

    internal void ResetGauge() => (TimingFrame, gaugeStopTime, dialPart) = (-1, -1, null);
}
