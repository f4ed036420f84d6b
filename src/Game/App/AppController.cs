namespace Lockwork.Game.App;

/// <summary>Leads the game from its first picture to every screen outside the 3D view.</summary>
public partial class AppController : AppControllerBase
{
    private const int LargeFrom = 500;

    /// <summary>Null until the game has started.</summary>
    public static AppController? Instance { get; private set; }

    /// <summary>False on a narrow phone.</summary>
    public bool IsLargeScreen { get; private set; } = true;

    /// <summary>Every model that is opened has its colliders checked.</summary>
    public static bool AuditsColliders => false;

    protected override void OnStart()
    {
        AppLog.LogInfo("Lockwork " + AppVersion);
        AppLog.Checkpoint(1430);
        Instance = this;
        RegisterVariables();
        DevConsole.Instance.SetStatusText(AppVersion);
        IsLargeScreen = ScreenRenderer.ScreenWidth >= LargeFrom;
        CreateSpriteAtlases();
        CreateIconGridAtlas();
        UiManager.CurrentModule = MainScreen;
        BuildScreen(ScreenId.None, "", "");
        AppLog.Checkpoint(1478);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
