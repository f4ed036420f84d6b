using System.Reflection;

namespace Lockwork.Game.Screens;

/// <summary>What the player has set, and the window where it is set.</summary>
public sealed partial class SettingsModule : CommandModule
{
    /// <summary>Up to these scores a mirror is too much, and even a sky.</summary>
    private const int PlainDevice = 999, SlowDevice = 499;

    private const int UsualVolume = 75;
    private const string UsualSpeed = "50";

    private static int deviceScore;

    public static SettingsModule Instance { get; private set; } = new();

    /// <summary>The key of the interface's language.</summary>
    public static ConsoleVariable UiLanguage => Text("ui_language", "");

    // The 3D view.
    /// <summary>The camera follows the part that was chosen.</summary>
    public static ConsoleVariable SceneToggleA => Switch("camera_follow", on: true);

    /// <summary>Parts move three times as fast.</summary>
    public static ConsoleVariable SceneToggleB => Switch("fast_motion", on: false);

    /// <summary>The timing drill shows its gauge.</summary>
    public static ConsoleVariable SceneToggleC => Switch("drill_gauge", on: true);

    /// <summary>In the timing drill a press anywhere stops the part.</summary>
    public static ConsoleVariable SceneToggleD => Switch("drill_press_anywhere", on: true);

    /// <summary>The rules of a model may make covers transparent, to show what moves inside.</summary>
    public static ConsoleVariable PartRuleOption => Switch("part_rules", on: true);
    public static ConsoleVariable MarkerSize => Number("marker_size", "50");
    public static ConsoleVariable OverlayOpacity => Number("overlay_opacity", "50");

    /// <summary>Seconds in which a second tap makes a double tap.</summary>
    public static ConsoleVariable TapOption => Number("double_tap_seconds", "0.33");
    public static ConsoleVariable ModelSetupOption => Switch("audit_colliders", on: false);

    // What is behind the model and under it.
    public static ConsoleVariable BackgroundMode => Whole("background_mode", deviceScore > SlowDevice ? "0" : "7");

    /// <summary>The lights of the room are down.</summary>
    public static ConsoleVariable SkyboxVariant => Switch("sky_variant", on: false);
    public static ConsoleVariable Floor => Switch("floor", on: true);
    public static ConsoleVariable Reflection => Switch("reflection", on: deviceScore > PlainDevice);

    /// <summary>Of one colour: 0 the theme's, 1 <see cref="CustomBackgroundColor"/>, 2 purple.</summary>
    public static ConsoleVariable BackgroundColorChoice => Whole("background_colour", "0");

    /// <summary>Packed, in hexadecimal digits, red in the low byte.</summary>
    public static ConsoleVariable CustomBackgroundColor => Text("background_custom_colour", "404040");

    /// <summary>Width x height; empty for the camera's own.</summary>
    public static ConsoleVariable WebcamResolution => Text("webcam_resolution", "");

    // The light.
    /// <summary>Of the light in the 3D view, in kelvin; 0 for the lamps' own colours.</summary>
    public static ConsoleVariable LightTemperatureSetting => Whole(DevConsole.LightTemperature, "5500");
    public static ConsoleVariable LightIntensitySetting => Number(DevConsole.LightIntensity, ConsoleVariable.On);
    public static ConsoleVariable SceneLightingASetting => Number("scene_reflections", "3");
    public static ConsoleVariable SceneLightingBSetting => Number("scene_rim", "3");
    /// <summary>Smooth edges, from the next start on.</summary>
    public static ConsoleVariable AntiAliasing => Switch("anti_aliasing", on: true);

    /// <summary>New decals are projected at twice the detail.</summary>
    public static ConsoleVariable DecalProjectionDetail => Switch("decal_detail", on: true);

    // The hand.
    /// <summary>0 to 100.</summary>
    public static ConsoleVariable OrbitSensitivity => Number("orbit_sensitivity", UsualSpeed);

    /// <summary>Seconds until a turn with one finger has its full speed.</summary>
    public static ConsoleVariable OrbitRampTime => Number("orbit_ramp_time", "0.2");

    /// <summary>The part of its speed that it begins with.</summary>
    public static ConsoleVariable OrbitRampStart => Number("orbit_ramp_start", ConsoleVariable.On);
    public static ConsoleVariable PickRadiusSetting => Number("pick_radius", ConsoleVariable.On);
    public static ConsoleVariable PickDebug => Switch("pick_markers", on: false);

    // Sounds, 0 to 100.
    public static ConsoleVariable MusicVolume => Number("music_volume", Pairs.Text(UsualVolume));
    public static ConsoleVariable SoundVolume => Number("sound_volume", Pairs.Text(UsualVolume));

    // Pictures of the screen.

    /// <summary>As JPEG files, not as PNG.</summary>
    public static ConsoleVariable ScreenshotOptionA => Switch("screenshot_jpeg", on: false);

    /// <summary>A frame around what pictures of a model are cut from.</summary>
    public static ConsoleVariable ScreenshotOptionB => Switch("capture_frame", on: false);

    /// <summary>How good a JPEG is, 1 to 100.</summary>
    public static ConsoleVariable ScreenshotOptionC => Whole("jpeg_quality", "95");

    // The same, as others read them.
    /// <summary>1 to 100.</summary>
    public static int JpegQuality => ScreenshotOptionC.GetInt();

    /// <summary>Pictures of the screen become JPEG files instead of PNG.</summary>
    public static bool SavesJpeg => ScreenshotOptionA.GetBool();

    /// <summary>Floor grid under the model.</summary>
    public static bool FloorShown => Floor.GetBool();
    public static bool FloorReflects => Reflection.GetBool();

    /// <summary>How far around a tap parts are looked for; 1 is the usual radius.</summary>
    public static float PickRadius => PickRadiusSetting.GetFloat();

    /// <summary>Shows where the rays of a tap went.</summary>
    public static bool ShowsPickMarkers => PickDebug.GetBool();

    /// <inheritdoc cref="LightTemperatureSetting"/>
    public static int LightTemperature => LightTemperatureSetting.GetInt();
    public static float LightIntensity => LightIntensitySetting.GetFloat();

    /// <summary>The piece of the screen that pictures of a model are cut from has a frame.</summary>
    public static bool ShowsCaptureFrame => ScreenshotOptionB.GetBool();

    // Values for the shaders of all models: how strongly they mirror their surroundings, and how bright their outline is.
    public static float SceneLightingA => SceneLightingASetting.GetFloat();
    public static float SceneLightingB => SceneLightingBSetting.GetFloat();

    /// <summary>For developers: opening a model checks the list of parts that its animation stretches.</summary>
    public static bool AuditsColliders => ModelSetupOption.GetBool();

    /// <summary>A new game in the same process. The console lists all settings from its start.</summary>
    internal static void Reset()
    {
        Instance = new();
        CurrentTab = ElementId.None;
        (backgroundKind, backgroundColor) = (BackgroundKind.Sky, withoutSky);
        (densityChoices, waitingDensity) = (null, 0);
        deviceScore = DeviceScore();
        foreach (PropertyInfo property in typeof(SettingsModule).GetProperties(BindingFlags.Static | BindingFlags.Public))
            if (property.PropertyType == typeof(ConsoleVariable)) property.GetValue(null);
        if (UiLanguage.GetString().Length == 0) UiLanguage.SetFromText(SystemLanguageCode(), store: true);
    }

    /// <summary>The settings that change what a model looks and sounds like, as they were at first.</summary>
    public static void ResetViewDefaults()
    {
        foreach ((ConsoleVariable setting, string value) in (ReadOnlySpan<(ConsoleVariable, string)>)
            [
                (Reflection, ConsoleVariable.On), (SkyboxVariant, ConsoleVariable.Off), (SceneToggleA, ConsoleVariable.On), (SceneToggleB, ConsoleVariable.Off),
                (PartRuleOption, ConsoleVariable.On), (OrbitSensitivity, UsualSpeed),
            ])
            setting.TrySetFromText(value, store: true);
        SetSoundVolume(UsualVolume);
        SetMusicVolume(UsualVolume);
    }

    private static ConsoleVariable Switch(string key, bool on) => Whole(key, on ? ConsoleVariable.On : ConsoleVariable.Off);

    private static ConsoleVariable Whole(string key, string missing) => DevConsole.RegisterVariable(key, ConsoleVariableType.Int, missing);

    private static ConsoleVariable Number(string key, string missing) => DevConsole.RegisterVariable(key, ConsoleVariableType.Float, missing);

    private static ConsoleVariable Text(string key, string missing) => DevConsole.RegisterVariable(key, ConsoleVariableType.Text, missing);
}
