namespace Lockwork.Game.Catalogue;

/// <summary>Keeps pictures that come from the network.</summary>
public sealed class ImageStore : Component
{
    public static bool IsEnabled { get; private set; } = true;

    /// <summary>Returns the key by which the picture is drawn.</summary>
    /// <param name="highResolution">On a dense display its twin will do too.</param>
    public static string RegisterImageUrl(string address, bool highResolution) => address;

    public static void SetEnabled(bool on) => IsEnabled = on;

    /// <summary>Writes what is kept to the console.</summary>
    public static void DumpEntries(bool onlyLoaded) { }
}
