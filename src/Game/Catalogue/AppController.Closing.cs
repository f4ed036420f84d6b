namespace Lockwork.Game.App;

// From the model back to the page.
public partial class AppController
{
    /// <summary>Behind a fade.</summary>
    public void LeaveModelView(bool endTemporaryMode) { }

    public void CloseModelView(bool flag) { }

    /// <summary>Gives back what a model or a level needed, and shows the main screens again.</summary>
    public void ReleaseSceneResources(SceneActivity activity) { }
}
