namespace Lockwork.Game.Online;

/// <summary>Achievements, friends and the like; a desktop has none.</summary>
public sealed class PlatformServices : Component
{
    public static PlatformServices? Instance => null;

    /// <summary>True when the platform has everything that the mask asks for.</summary>
    public static bool HasCapabilities(uint mask) => false;

    public static void OpenUrl(string address) => Util.OpenUrl(address);

    public static void OpenLink(string address) => Util.OpenUrl(address);
}
