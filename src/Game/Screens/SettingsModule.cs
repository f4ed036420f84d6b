namespace Lockwork.Game.Screens;

/// <summary>What the player has set. Until the settings can be opened, everything is as on a first start.</summary>
public static class SettingsModule
{
    /// <summary>The key of the interface's language.</summary>
    public static ConsoleVariable UiLanguage => DevConsole.RegisterVariable("ui_language", ConsoleVariableType.Text, LanguageInfo.Default);

    /// <summary>1 to 100.</summary>
    public static int JpegQuality => 95;

    /// <summary>Pictures of the screen become JPEG files instead of PNG.</summary>
    public static bool SavesJpeg => false;

    /// <summary>Floor grid under the model.</summary>
    public static bool FloorShown => true;
    public static bool FloorReflects => false;

    /// <summary>How far around a tap parts are looked for; 1 is the usual radius.</summary>
    public static float PickRadius => 1;

    /// <summary>The tab that the settings' window shows.</summary>
    public static ElementId CurrentTab => ElementId.None;

    /// <summary>Shows where the rays of a tap went.</summary>
    public static bool ShowsPickMarkers => false;

    /// <summary>Of the light in the 3D view, in kelvin; 0 for the lamps' own colours.</summary>
    public static int LightTemperature => 5500;
    public static float LightIntensity => 1;

    /// <summary>The piece of the screen that pictures of a model are cut from has a frame.</summary>
    public static bool ShowsCaptureFrame => false;

    // Values for the shaders of all models: how strongly they mirror their surroundings, and how bright their outline is.
    public static float SceneLightingA => 3;
    public static float SceneLightingB => 3;

    public static bool IsSoundOn() => true;
    public static bool IsMusicOn() => true;
    public static float GetSoundVolume() => 1;
    public static float GetMusicVolume() => 1;

    /// <param name="touchDownTime">Unix seconds.</param>
    public static float GetOrbitSpeed(double touchDownTime) => 1;

    public static int DeviceScore() => 0;

    public static void LoadUiAtlases() { }

    /// <summary>A named icon for a text of this height.</summary>
    public static bool ResolveIcon(string? name, ref float height, out SpriteAtlas? atlas, out int index, out float width, out float offsetY, int alignment = 0)
    {
        (atlas, index, width, offsetY) = (null, -1, 0, 0);
        return false;
    }

    /// <summary>The key of the language file for a language.</summary>
    public static string ResolveLanguageCode(string language) => language == "ru" ? language : LanguageInfo.Default;

    public static void ResetAndRebuild(bool rebuild) { }

    public static void DeliverPendingResult() { }

    /// <summary>For developers: opening a model checks the list of parts that its animation stretches.</summary>
    public static bool AuditsColliders => false;
}
