namespace Lockwork.Game.App;

/// <summary>Leads the game from its start to its screens. Until that is built it answers as on a first start without a network.</summary>
public partial class AppController : AppControllerBase
{
    /// <summary>Null until the game has started.</summary>
    public static AppController? Instance { get; private set; }

    /// <summary>5 is signed in.</summary>
    public int SessionState => 0;

    public int TutorialStep => 0;

    /// <summary>-1 while none was chosen.</summary>
    public int SelectedItemId => -1;

    /// <summary>The guide keeps its arrows to itself.</summary>
    public bool HintSuppressed => false;

    /// <summary>A menu row with a line of its own beneath it.</summary>
    public UiControl? SeparatedControl => null;

    public ElementId PendingElement => ElementId.None;

    /// <summary>What the server said when the open model was asked for; null before the first.</summary>
    public KeyValueArg? OpenItemAnswer { get; set; }

    /// <summary>When it said so, in Unix seconds.</summary>
    public int OpenItemValue { get; set; }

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

    public bool IsNewsPending(int newsId) => false;
    public void OnNotificationLaunch(string provider, string registrationId) { }
    public void OnReminderReceived() { }

    public WeaponModel? FindItemByName(string name) => null;
    public WeaponModel? GetSelectedItem() => null;
    public void SelectItem(int itemId, bool immediate, bool centreOnMap, bool record, bool mode) { }
    public void ShowCatalogue(int itemId, bool pan, bool centre, bool flag) { }
    public void ApplyOpenItemResponse(KeyValueArg answer) { }

    public void BuyItemForCurrency(WeaponModel item, bool variant) { }

    public void NextTutorialStep() { }
    public bool ShowTutorialHint() => false;
    public void DrawGuideArrowLeft(float x, float y) { }

    public void BuildHeaderBar(int first, int second) { }
    public void HandleControl(ElementId element, ActivationKind kind) { }
}
