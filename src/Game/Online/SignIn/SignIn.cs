using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>The way from the start to the map, and out again.</summary>
public sealed partial class SignIn(AppController app)
{
    /// <summary>While a chosen way to sign in is tried, nothing else is.</summary>
    private const float ForEver = 99999;

    public SessionState SessionState { get; private set; }

    /// <summary>Seconds until the platform's game services are tried.</summary>
    private float SignInDelay { get; set; } = 1;

    public void SetSessionState(SessionState state)
    {
        DevConsole.LogPlain($"Session state {(int)SessionState} becomes {(int)state}");
        SessionState = state;
    }

    /// <summary>False ends the frame's step.</summary>
    internal bool Step()
    {
        switch (SessionState)
        {
            case SessionState.Start:
                // A game without a server stays at its logo.
                if (ServerLink.Instance?.Access == null) return false;
                SetSessionState(SessionState.LoadingConfig);
                StartConfigDownload();
                return false;
            case SessionState.LoadingConfig:
                return false;
            case SessionState.ConfigLoaded:
                SetSessionState(SessionState.WaitBeforeSignIn);
                CompleteBoot();
                AppLog.RecordCheckpoint(2735);
                return true;
            case SessionState.WaitBeforeSignIn when app.CurrentScreen is not (ScreenId.FatalError or ScreenId.ErrorAndQuit):
                CountDownToSignIn();
                return true;
            default:
                return true;
        }
    }

    private void CountDownToSignIn()
    {
        SignInDelay -= Host.Clock.FrameTime;
        if (SignInDelay > 0) return;
        UiManager.Instance.CloseBanner();
        if (TryPlatformSignIn()) return;
        DevConsole.LogPlain("There are no game services to sign in with");
        SetSessionState(SessionState.SignedIn);
        app.ShowScreen(ScreenId.SignInForm);
    }

    /// <summary>Why the login was refused.</summary>
    public ScreenSubMode ScreenSubMode { get; private set; }

    /// <summary>The newest version that there is; empty while nobody knows.</summary>
    public string NewestVersion { get; set; } = "";

    /// <summary>The account that waits to be confirmed.</summary>
    private string PendingAccountText { get; set; } = "";

    internal void OfferUpdate(string version)
    {
        NewestVersion = version;
        app.PushScreen(ScreenId.UpdateAvailable);
    }

    /// <summary>A model that needs a newer game says so like the login.</summary>
    internal void RefuseOldVersion(KeyValueArg answer)
    {
        ScreenSubMode = ScreenSubMode.VersionTooOld;
        NewestVersion = answer.GetString(Keys.Newest, NewestVersion);
        app.ShowScreen(ScreenId.LoginRefused);
    }

    /// <summary>After signing in: the map, or the page that was open last.</summary>
    public void ShowCatalogueAtStart()
    {
        AppLog.RecordCheckpoint(2413);
        bool pageOpen = Util.GetInt(ItemStore.ItemPageOpenKey) == 1;
        app.ShowScreen(ScreenId.Catalogue);
        int last = Util.GetInt(ItemStore.LastItemKey);
        // It may be gone since.
        if (last > 0 && app.Items.GetItem(last) != null)
        {
            Util.QueueStat((UsageStatId)(last + ItemStore.OpenedItemStat));
            if (pageOpen) app.Items.SelectItem(last, immediate: true, centreOnMap: true, record: false, leadsToList: false);
            else app.Items.ShowCatalogue(last, atOnce: true, centre: true, remember: false);
        }
        AppLog.RecordCheckpoint(2432);
        SayWhetherOffline();
        LoginAnswer = null;
        app.MainScreen.ResetHeader();
        app.ConfigAtlas?.Clear();
        app.ConfigAtlas = null;
        app.Pictures.ClearNamedTextures();
        AppLog.RecordCheckpoint(2448);
    }

    /// <summary>Playing without a server needs the word of an earlier answer.</summary>
    private void SayWhetherOffline()
    {
        if (!app.OfflineMode) return;
        if (LoginAnswer?.Contains(Keys.Offline) == true)
        {
            app.PushScreen(ScreenId.OfflineStarted);
            return;
        }
        app.OfflineMode = false;
        app.PushScreen(ScreenId.OnlineAgain);
    }
}
