/*
 * Shows four toggles and two sliders for the 3D view. Build reads the stored values into the
 * controls, ToggleChanged ties the sliders' visibility to the gauge toggle, and Apply stores what
 * differs and reports it as flags, without calling the scene itself.
 */
namespace Lockwork.Game.Screens;

/// <summary>What the 3D view does by itself, and what it shows over the model.</summary>
internal sealed class ScenePage : SettingsPage
{
    private const int SliderWidth = 220;

    private UiControl follow = null!, fast = null!, gauge = null!, press = null!, markerHeading = null!, marker = null!, opacityHeading = null!, opacity = null!;

    public override void Build(int width, int height)
    {
        // With a width of 500, room is 380: the first toggle gets 228 and the second the remaining
        // 152.
        int room = width - Left, first = room * 3 / 5;
        follow = Toggle(Left, 0, first, "settings_camera_follow", SettingsModule.SceneToggleA);
        fast = Toggle(Left + first, 0, room - first, "settings_fast_motion", SettingsModule.SceneToggleB);
        gauge = Toggle(Left, RowStep, room, "settings_drill_gauge", SettingsModule.SceneToggleC);
        press = Toggle(Left, 2 * RowStep, room, "settings_drill_press", SettingsModule.SceneToggleD);
        markerHeading = Heading(Left, 3 * RowStep, "settings_marker_size");
        marker = Slider(ElementId.Automatic, 3 * RowStep + 22, SliderWidth, SettingsModule.MarkerSize.GetFloat(), snaps: true);
        opacityHeading = Heading(Left, 3 * RowStep + 52, "settings_overlay_opacity");
        opacity = Slider(ElementId.Automatic, 3 * RowStep + 74, SliderWidth, SettingsModule.OverlayOpacity.GetFloat(), snaps: true);
        // Comes last because it reads the gauge toggle and touches both sliders and their
        // headings, which must all exist.
        ToggleChanged();
    }

    /// <summary>The sliders are about the gauge.</summary>
    public override void ToggleChanged()
    {
        // Hiding doesn't reset anything: Apply still reads the sliders' values.
        foreach (UiControl control in (ReadOnlySpan<UiControl>)[markerHeading, marker, opacityHeading, opacity]) control.SetVisible(gauge.Checked);
    }

    /// <summary>
    /// The single | evaluates both sides, so each Take runs and stores its setting whatever the
    /// others return. The toggles use the overload that compares Checked, the sliders the one that
    /// ignores differences below 0.001.
    /// </summary>
    public override SettingsChange Apply() =>
        Take(follow, SettingsModule.SceneToggleA, SettingsChange.CameraFollow) | Take(fast, SettingsModule.SceneToggleB, SettingsChange.FastMotion)
        | Take(gauge, SettingsModule.SceneToggleC, SettingsChange.DrillGauge) | Take(press, SettingsModule.SceneToggleD, SettingsChange.DrillPress)
        | Take(marker.Value, SettingsModule.MarkerSize, SettingsChange.MarkerSize) | Take(opacity.Value, SettingsModule.OverlayOpacity, SettingsChange.OverlayOpacity);
}
