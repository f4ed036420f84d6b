namespace Lockwork.Game.Catalogue;

/// <summary>Writes to the console how far a download has come, while the main screens show.</summary>
public abstract class DownloadProgressModule : CommandModule
{
    /// <param name="address">Empty when a download has ended.</param>
    public static void SetDownloadActive(bool active, string address) { }
}
