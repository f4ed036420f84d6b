namespace Lockwork.Game.App;

// What the buttons of dialogs do.
public partial class AppController
{
    /// <param name="button">From 0 on; some dialogs have codes above 100.</param>
    public void HandleDialogResult(int button) { }
}
