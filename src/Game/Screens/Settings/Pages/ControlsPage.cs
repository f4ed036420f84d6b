/*
 * Shows one slider that starts at the stored orbit sensitivity; Apply hands its value to Take and
 * needs Build to have run, since only Build creates the slider.
 */
namespace Lockwork.Game.Screens;

/// <summary>How fast the model turns under the hand.</summary>
internal sealed class ControlsPage : SettingsPage
{
    private const int SliderWidth = 250;

    private UiControl sensitivity = null!;

    public override void Build(int width, int height)
    {
        Heading(Left, 0, "settings_orbit_speed");
        sensitivity = Slider(ElementId.OrbitSensitivity, 28, SliderWidth, SettingsModule.OrbitSensitivity.GetFloat(), snaps: true);
    }

    public override SettingsChange Apply() => Take(sensitivity.Value, SettingsModule.OrbitSensitivity, SettingsChange.OrbitSensitivity);
}
