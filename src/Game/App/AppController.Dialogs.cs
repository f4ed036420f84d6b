namespace Lockwork.Game.App;

// What the dialogs show beside their own words. Whoever opens one fills it in first.
public partial class AppController
{
    public string DialogText { get; set; } = "";
    public string SpriteDialogText { get; set; } = "";

    /// <summary>The newest version that there is; empty while nobody knows.</summary>
    public string NewestVersion { get; set; } = "";

    /// <summary>The account that waits to be confirmed.</summary>
    public string PendingAccountText { get; set; } = "";
}
