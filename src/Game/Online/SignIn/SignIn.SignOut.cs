namespace Lockwork.Game.Online;

// The end of a session. The next one, of whomever, begins as in a new game.
public sealed partial class SignIn
{
    /// <summary>Signs out. A guest's login stays: nobody else knows it, and the profile would be lost.</summary>
    /// <param name="next">What is shown then.</param>
    /// <param name="forget">The form to sign in doesn't fill itself in again.</param>
    public void ResetSession(ScreenId next, bool forget)
    {
        // While its model is there.
        app.Results.KeepFinishedRun();
        ScreenRenderer.HurryTransition();
        app.Models.AbandonModel();
        if (ModelScene.Instance != null) app.Models.CloseModelView();
        if (app.CurrentScreen == ScreenId.Range) app.Range.LeaveLevelScene();
        EndRequests();
        ForgetPlayer();
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        app.ClearHistory();
        if (forget) gui.ForgetStoredPassword();
        SignInMethods.Stored = "";
        app.Account.Forget();
        app.OfflineMode = false;
        SettingsModule.ResetViewDefaults();
        // An item's page has made it black.
        SettingsModule.ForgetBackground();
        app.Commands.UpdateConsoleFlags();
        SetSessionState(SessionState.SignedOut);
        if (next != ScreenId.SignInForm || !TryPlatformSignIn()) app.ShowScreen(next, force: true);
    }

    /// <summary>What the server must still hear is kept for the player's next session; nobody answers the next player by mistake.</summary>
    private void EndRequests()
    {
        Util.FlushStats();
        app.Server.FinishRequests();
        WebRequestQueue.Instance.Forget();
        app.Server.ResetHeartbeat();
    }

    private void ForgetPlayer()
    {
        if (PlatformServices.Instance is { } platform)
        {
            platform.Shutdown();
            platform.Destroy();
        }
        app.Profile.Reset();
        app.DeveloperSwitch.Set(0);
        app.AdministratorRight.Set(0);
        app.Visit(-1);
        LoginAnswer = null;
        app.Server.Forget();
        app.News.Forget();
        app.Players.Forget();
        app.Tutorial.Forget();
        app.Items.Forget();
        app.Page.Forget();
        app.DailyPairs.Forget();
        app.Results.Forget();
        app.Slides.Forget();
        app.Map.ShowFirst();
    }
}
