using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

public sealed partial class SettingsModule
{
    /// <summary>The tab that the settings' window shows.</summary>
    public static ElementId CurrentTab { get; private set; } = ElementId.None;

    /// <param name="touchDownTime">Unix seconds.</param>
    public static float GetOrbitSpeed(double touchDownTime) => 1;

    public static float GetMarkerScale() => MarkerSize.MapPercent(0.3f, 1, 3);
    public static float GetOverlayOpacity() => OverlayOpacity.MapPercent(0.25f, 1, 2);

    public static int DeviceScore() => 0;

    /// <summary>What servers are told about this machine.</summary>
    public static string GetDeviceInfoText() => "";

    /// <summary>By country code.</summary>
    public static SpriteAtlas? FlagAtlas { get; private set; }

    public static void LoadUiAtlases() => FlagAtlas = SpriteAtlas.Open(GridPage.Flags, lazy: false);

    /// <summary>A named icon for a text of this height.</summary>
    public static bool ResolveIcon(string? name, ref float height, out SpriteAtlas? atlas, out int index, out float width, out float offsetY,
        IconAlign align = IconAlign.None)
    {
        (atlas, index, width, offsetY) = (null, -1, 0, 0);
        return false;
    }

    /// <summary>False when there is no such icon.</summary>
    public static bool DrawIcon(string? name, float x, float y, float size, Color color, IconAlign align = IconAlign.None) => false;

    /// <summary>The key of the language file for a language.</summary>
    public static string ResolveLanguageCode(string language) => language == "ru" ? language : LanguageInfo.Default;

    public static string SystemLanguageCode() => LanguageInfo.Default;

    /// <summary>Takes the language that was chosen from the list. True: wait, its letters must be fetched first.</summary>
    public static bool ApplyLanguage() => false;

    /// <summary>The language has changed.</summary>
    public static void ResetAndRebuild(bool rebuild) { }

    /// <summary>Tells the screens what was changed in the settings.</summary>
    public static void DeliverPendingResult() { }

    /// <summary>Background, backdrop and floor as they are set.</summary>
    public static void ApplyBackground() { }

    /// <summary>The mirroring floor under the model; null without one.</summary>
    public static SceneObject? UpdateMirrorFloor(bool on) => null;

    public static void ApplyAtBoot() { }

    public static void ResetViewDefaults() { }

    /// <summary>Builds the settings' window.</summary>
    /// <param name="rebuild">Stays on its tab.</param>
    public static void BuildPages(bool rebuild = false) { }

    /// <summary>The first dialog of all: which language the game speaks.</summary>
    public static void BuildLanguageChooser() { }

    /// <summary>Closes the choice of the screen's density, if it is open.</summary>
    public static void ClosePopup() { }
}
