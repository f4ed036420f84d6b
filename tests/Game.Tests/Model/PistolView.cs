namespace Lockwork.Game.Tests.Model;

/// <summary>Opens a firearm in the 3D view: on its floor, with its shadow, before the camera.</summary>
internal static class PistolView
{
    /// <param name="controls">False: nothing lies over the view.</param>
    public static ModelScene Open(TestGame game, SceneActivity activity = SceneActivity.Operate, string firearm = ModelNames.ServicePistol, bool controls = false)
    {
        ModelScene scene = Pistol.Open<ModelScene>(firearm: firearm, activity: activity);
        game.Wait(1);
        // Some have something to show first.
        game.WaitUntil(() => !scene.HasViewFlag(ViewFlags.Blocked));
        if (!controls) game.Gui.ClearAllControls();
        game.Step(3);
        return scene;
    }
}
