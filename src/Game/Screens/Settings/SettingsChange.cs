namespace Lockwork.Game.Screens;

/// <summary>What was changed in the settings since their window opened.</summary>
[Flags]
public enum SettingsChange
{
    None = 0,
    OrbitSensitivity = 0x1,
    CameraFollow = 0x4,
    PartRules = 0x8,
    Language = 0x10,
    Background = 0x20,
    Music = 0x80,
    Sound = 0x100,
    Reflection = 0x400,
    Floor = 0x800,
    DrillGauge = 0x1000,
    MarkerSize = 0x2000,
    OverlayOpacity = 0x4000,
    DrillPress = 0x8000,
    ExtraDisplay = 0x20000,
    Density = 0x80000,
    FastMotion = 0x100000,
    /// <summary>The new language waits for its letters: what follows from a change comes with them.</summary>
    LanguageWaits = 0x200000,
    SkyboxVariant = 0x400000,
    LightTemperature = 0x800000,
    LightIntensity = 0x1000000,

    /// <summary>These count from the next start on.</summary>
    NeedsRestart = 0x10000 | ExtraDisplay | Density,
}
