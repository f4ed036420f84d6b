namespace Lockwork.Game.Catalogue;

/// <summary>Keeps pictures that come from the network.</summary>
public sealed class ImageStore : Component
{
    public static bool IsEnabled { get; private set; } = true;

    public static void SetEnabled(bool on) => IsEnabled = on;

    /// <summary>Writes what is kept to the console.</summary>
    public static void DumpEntries(bool onlyLoaded) { }
}
