namespace Lockwork.Game.App;

// The end of a session. The next one, of whomever, begins as in a new game.
public partial class AppController
{
    /// <summary>Signs out. A guest's login stays: nobody else knows it, and the profile would be lost.</summary>
    /// <param name="next">What is shown then.</param>
    /// <param name="forget">The form to sign in doesn't fill itself in again.</param>
    public void ResetSession(ScreenId next, bool forget)
    {
        AbandonModel();
        if (ModelScene.Instance != null) CloseModelView(false);
        if (CurrentScreen == ScreenId.Range) LeaveLevelScene();
        EndRequests();
        ForgetPlayer();
        ForgetItems();
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        ClearHistory();
        if (forget) gui.ForgetStoredPassword();
        SignInMethods.Stored = "";
        AccountFieldA = AccountFieldB = AccountPassword = "";
        OfflineMode = false;
        SettingsModule.ResetViewDefaults();
        // An item's page has made it black.
        SettingsModule.ForgetBackground();
        UpdateConsoleFlags();
        SetSessionState(SessionState.SignedOut);
        if (next != ScreenId.SignInForm || !TryPlatformSignIn()) ShowScreen(next, force: true);
    }

    /// <summary>What the server must still hear is kept for the player's next session; nobody answers the next player by mistake.</summary>
    private void EndRequests()
    {
        Util.FlushStats();
        FinishRequests();
        WebRequestQueue.Instance.Forget();
        ResetHeartbeat();
    }

    private void ForgetPlayer()
    {
        if (PlatformServices.Instance is { } platform)
        {
            platform.Shutdown();
            platform.Destroy();
        }
        Profile.Reset();
        VisitedProfile = null;
        VisitedPlayerId = -1;
        PendingProfileAction = null;
        LoginAnswer = null;
        SessionId = 0;
        ClearLocalStores();
        Notices.Clear();
        Announcements.Clear();
        UnreadNewsIds.Clear();
        PendingAchievements = 0;
        (TutorialStep, HintKind) = (0, -1);
        HintSuppressed = false;
        DeveloperSwitch.Set(0);
        UnlockAllSwitch.Set(0);
    }

    private void ForgetItems()
    {
        RememberLastItem(0);
        Util.SetInt(ItemPageOpenKey, 0);
        SelectedItemId = -1;
        (SecondMapShown, MapZoomLevel) = (false, FirstLevel);
        WeaponModel.HintedItem = null;
        foreach (WeaponModel item in AllItems)
        {
            item.ClearServerStats();
            item.Counter.Set(0);
            // The player's best scores: the next one may have none.
            Array.Fill(item.AnswerTexts, "");
        }
    }
}
