/*
 * Takes the player from an open model back to the main screens. LeaveModelView starts a transition
 * whose action calls CloseModelView; that destroys the scenes and hands over to
 * ReleaseSceneResources, which unloads the archives and chooses the screen to show. What the model
 * was opened for is read before its scene goes, because that choice depends on it.
 */
using System.Globalization;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// From the model back to the page.
public sealed partial class ModelOpening
{
    /// <summary>Behind a fade.</summary>
    public void LeaveModelView(bool endTemporaryMode)
    {
        if (endTemporaryMode) app.Slides.EndTemporaryMode();
        // Creating the action sets IsBusy and empties PendingScreen at once, so a screen asked for
        // before this line would be lost.
        ScreenRenderer.StartTransition(new CloseModelViewAction());
        app.Results.TellChecklistAfterModel();
    }

    /// <summary>Also works without a model: then the main screens come back all the same.</summary>
    public void CloseModelView()
    {
        AppLog.RecordCheckpoint(13081);
        // Declared outside the try, so that the release below still has it after an exception; it
        // stays None without a scene.
        SceneActivity activity = SceneActivity.None;
        try
        {
            activity = ModelScene.Instance?.StartActivity ?? SceneActivity.None;
            DestroyModels();
            if (activity != SceneActivity.Challenge)
            {
                DevConsole.LogPlain("The model is closed");
                // Whole seconds, the fraction cut off: 95.7 is posted as 95.
                int seconds = (int)(Util.SecondsSinceClockStart() - ModelOpenedAt);
                app.Server.PostServerRequest(ServerRequestKind.SceneClosed, (Keys.Seconds, seconds.ToString(CultureInfo.InvariantCulture)));
            }
            if (activity == SceneActivity.Operate) app.News.ScheduleReminders();
            AppLog.RecordCheckpoint(13120);
        }
        catch (Exception e)
        {
            UiManager.Report(13145, e);
        }
        // Stands after the catch, so the main screens come back even when destroying the model
        // failed.
        ReleaseSceneResources(activity);
        if (app.Tutorial.Step == Tutorial.FirstHint) app.Tutorial.ShowTutorialHint();
        AppLog.RecordCheckpoint(13142);
    }

    private void DestroyModels()
    {
        ViewerCamera.Instance?.Orbit.ClearGuides();
        MeshGhostRegistry.Instance.Clear();
        if (ModelScene.Instance is not { } scene) return;
        // Read before the release, so the second model of a comparison can be destroyed even if
        // Release throws.
        ModelScene? partner = scene.ComparisonPartner;
        try
        {
            scene.Release();
        }
        catch (Exception e)
        {
            // The model goes all the same.
            UiManager.Report(13096, e);
        }
        ModelScene.Instance = null;
        scene.Object.Destroy();
        partner?.Object.Destroy();
    }

    private void UnloadArchives()
    {
        foreach (AssetArchive archive in app.LoadedArchives) archive.Unload();
        app.LoadedArchives.Clear();
    }

    /// <summary>Gives back what a model or a level needed, and shows the main screens again.</summary>
    /// <param name="activity">What the model was opened for.</param>
    public void ReleaseSceneResources(SceneActivity activity)
    {
        DevConsole.UnlockToggle();
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        UiManager.CurrentModule = app.MainScreen;
        if (Host.Scene.MainCamera is { } camera)
        {
            camera.Clear = ClearMode.Color;
            camera.Background = Color.Black;
        }
        app.Map.LetGo();
        gui.Sounds.PurgeBundleClips();
        // By now CloseModelView has destroyed the scenes whose models came from these archives.
        UnloadArchives();
        app.Page.BuildAnew();
        if (activity == SceneActivity.Compare)
        {
            // The map lacks its bars while an item's page lies behind it.
            app.ClearHistory();
            app.ShowScreen(ScreenId.Catalogue, force: true);
            // Pushed after the catalogue is shown, so the catalogue lies behind the pairs.
            app.PushScreen(ScreenId.DailyPairs);
        }
        else if (app.Tutorial.Step == Tutorial.FirstHint || app.Items.GetSelectedItem() == null) app.ShowScreen(ScreenId.Catalogue, force: true);
        else app.ShowScreen(ScreenId.ItemPage, force: true);
        app.Slides.ModelClosed();
    }
}
