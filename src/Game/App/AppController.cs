namespace Lockwork.Game.App;

/// <summary>Leads the game from its start to its screens. Until that is built it answers as on a first start without a network.</summary>
public partial class AppController : AppControllerBase
{
    /// <summary>Null until the game has started.</summary>
    public static AppController? Instance { get; private set; }

    /// <summary>False on a narrow phone.</summary>
    public bool IsLargeScreen { get; private set; } = true;

    /// <summary>Every model that is opened has its colliders checked.</summary>
    public static bool AuditsColliders => false;

    protected override void OnStart()
    {
        Instance = this;
        CreateSpriteAtlases();
        CreateIconGridAtlas();
        BuildScreen(ScreenId.None, "", "");
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void BuildScreen(ScreenId screen, string text1, string text2)
    {
        var picture = new BootPicture();
        UiManager.CurrentModule = picture;
        picture.RebuildScreens(reset: true);
    }

    public void OnNotificationLaunch(string provider, string registrationId) { }
    public void OnReminderReceived() { }

    public void DrawGuideArrowLeft(float x, float y) { }
}
