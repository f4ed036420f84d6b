namespace Lockwork.Game.Foundation;

/// <summary>How wide the settings pages may be.</summary>
public enum SettingsLayout
{
    Narrow = 0,
    Medium = 1,
    Wide = 2,
    ExtraWide = 3,
}
