/*
 * Offers two sliders, for the colour temperature and the intensity of the light, both on a scale
 * from 0 to 100. Build turns the stored kelvin and intensity into places on that scale; Apply
 * turns the places back with KelvinOf and IntensityOf, stores what differs and updates the scene's
 * light once if either has changed.
 */
namespace Lockwork.Game.Screens;

/// <summary>How warm and how bright the light on the model is.</summary>
internal sealed class LightPage : SettingsPage
{
    private const int SliderWidth = 250, LeastKelvin = 1000, Kelvins = 9000;
    private const float LeastIntensity = 0.25f, Intensities = 1.5f;

    private UiControl temperature = null!, intensity = null!;

    /// <summary>
    /// Place 50 gives 50 * 9000 / 100 + 1000 = 5500 kelvin; the ends give 1000 and 10000.
    /// </summary>
    public static int KelvinOf(float value) => (int)MathF.Round(value * Kelvins / 100 + LeastKelvin);

    /// <summary>
    /// Runs from 0.25 at place 0 to 1.75 at place 100, with 1.0 in the middle.
    /// </summary>
    public static float IntensityOf(float value) => LeastIntensity + Intensities * value / 100;

    public override void Build(int width, int height)
    {
        Heading(Left, 0, "settings_temperature");
        temperature = Slider(ElementId.LightTemperature, 28, SliderWidth, ValueOf(SettingsModule.LightTemperature));
        // Its ends lie under the middle of the thumb at both ends.
        const int half = SettingsSliderSkin.ThumbWidth / 2;
        Gui.CreateTintedSpriteByName(ElementId.Automatic, (Left + half, 52, SliderWidth - 2 * half, 8), AppController.Instance!.SharedAtlas,
            SharedSprites.LightStrip, Palette.White, layer: Layer);
        Heading(Left, 80, "settings_intensity");
        intensity = Slider(ElementId.LightIntensity, 108, SliderWidth,
            Math.Clamp((SettingsModule.LightIntensity - LeastIntensity) * 100 / Intensities, 0, 100), snaps: true);
    }

    public override SettingsChange Apply()
    {
        SettingsChange changes = SettingsChange.None;
        // 0 kelvin are the lamps' own colours, which no place of the slider stands for.
        if (MathF.Abs(temperature.Value - ValueOf(SettingsModule.LightTemperature)) > 0.01f)
            changes |= Take(KelvinOf(temperature.Value), SettingsModule.LightTemperatureSetting, SettingsChange.LightTemperature);
        changes |= Take(IntensityOf(intensity.Value), SettingsModule.LightIntensitySetting, SettingsChange.LightIntensity);
        if (changes != 0) SceneLooks.ApplyLightSettings();
        return changes;
    }

    /// <summary>
    /// Reverses KelvinOf. A stored 0 would give about -11 and is clamped to place 0, so an
    /// untouched slider matches in Apply and the 0 stays stored.
    /// </summary>
    private static float ValueOf(int kelvin) => Math.Clamp((kelvin - LeastKelvin) * 100f / Kelvins, 0, 100);
}
