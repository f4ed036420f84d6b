namespace Lockwork.Game.Catalogue;

/// <summary>Shows the player what is being downloaded.</summary>
public abstract class DownloadProgressModule : CommandModule
{
    /// <param name="address">Empty when a download has ended.</param>
    public static void SetDownloadActive(bool active, string address) { }
}
