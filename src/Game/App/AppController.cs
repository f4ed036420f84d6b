namespace Lockwork.Game.App;

/// <summary>Leads the game from its first picture to every screen outside the 3D view.</summary>
public partial class AppController : AppControllerBase
{
    private const int LargeFrom = 500;

    // Each topic owns its state, and reaches the others through here. None asks anything while it is made.
    public ItemStore Items { get; }
    public CatalogueMap Map { get; }
    public ItemPage Page { get; }
    public PagePictures PagePictures { get; }
    public PickerBar PickerBar { get; }
    public ItemBuying Buying { get; }
    public ModelOpening Models { get; }
    public DailyPairs DailyPairs { get; }
    public Tutorial Tutorial { get; }
    public SignIn SignIn { get; }
    public Account Account { get; }
    public ServerTalk Server { get; }
    public Results Results { get; }
    public RangeVisit Range { get; }
    public News News { get; }
    public QuizGame Quiz { get; }
    public BestLists Lists { get; }
    public Players Players { get; }
    public ScreenBars Bars { get; }
    public Slideshow Slides { get; }
    public OfflineBatch Batch { get; }
    public GamePictures Pictures { get; }
    public ConsoleCommands Commands { get; }

    public AppController()
    {
        Items = new(this);
        Map = new(this);
        Page = new(this);
        PagePictures = new(this);
        PickerBar = new(this);
        Buying = new(this);
        Models = new(this);
        DailyPairs = new(this);
        Tutorial = new(this);
        SignIn = new(this);
        Account = new(this);
        Server = new(this);
        Results = new(this);
        Range = new(this);
        News = new(this);
        Quiz = new(this);
        Lists = new(this);
        Players = new(this);
        Bars = new(this);
        Slides = new(this);
        Batch = new(this);
        Pictures = new(this);
        Commands = new(this);
    }

    /// <summary>Null until the game has started.</summary>
    public static AppController? Instance { get; private set; }

    /// <summary>False on a narrow phone.</summary>
    public bool IsLargeScreen { get; private set; } = true;

    /// <summary>Every model that is opened has its colliders checked.</summary>
    public bool AuditsColliders { get; internal set; }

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

    public override string TranslateText(string key)
    {
        string text = UiManager.Instance.Translate(key);
        return CurrentScreen != ScreenId.SignInForm && Items.GetSelectedItem() is { } item ? text.Replace(ItemPage.ItemPlace, item.GetTitle()) : text;
    }

    /// <summary>The player who is signed in.</summary>
    public UserProfile Profile { get; } = new();

    /// <summary>A line that goes away by itself, in the middle of the screen.</summary>
    internal static void ShowNotice(LayerId layer, string text, float seconds = 3) =>
        Gui.ShowToast(text, HorizontalAnchor.Centre, -1, 60, ScreenRenderer.ScreenWidth / 2, ControlFlags.None, seconds, layer, mode: ToastMode.Replace);

    /// <summary>-1 while the player's own collection is shown.</summary>
    public int VisitedPlayerId { get; private set; } = -1;

    /// <summary>Whose collection is shown; null for the player's own.</summary>
    public UserProfile? VisitedProfile { get; private set; }

    /// <summary>The screens show another player's collection from now on.</summary>
    /// <param name="player">-1 leads back to the own.</param>
    internal void Visit(int player) => (VisitedPlayerId, VisitedProfile) = (player, player < 0 ? null : new());

    /// <summary>The visited player's, or the own.</summary>
    public UserProfile GetProfile() => VisitedProfile ?? Profile;

    public override bool IsDeveloperMode() => IsDeveloperSwitchOn;

    public bool IsSmallScreen => ScreenRenderer.ScreenHeight < 400;

    /// <summary>False without a server, after a notice if there is a text for it.</summary>
    public bool RequireOnline(string? notice)
    {
        if (!OfflineMode) return true;
        if (notice != null) PushScreen(ScreenId.OnlineOnly, notice);
        return false;
    }

    internal static string YesIf(bool condition) => condition ? Keys.Yes : "0";

    public void RebuildMainScreens() => MainScreen.RebuildScreens(reset: true);

    /// <summary>Non-zero for players who test the game. Set by the login answer.</summary>
    public ProtectedInt DeveloperSwitch { get; } = new(0);
    public bool IsDeveloperSwitchOn => DeveloperSwitch.IsNonZero();

    /// <summary>Non-zero for those who run it.</summary>
    public ProtectedInt AdministratorRight { get; } = new(0);
}
