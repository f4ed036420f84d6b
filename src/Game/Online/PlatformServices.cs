using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>The platform on which the game is played, with achievements, friends and lists of its own. A desktop has none: then all answers are neutral.</summary>
public class PlatformServices : Component
{
    /// <summary>How the game is named where no platform vouches for the player.</summary>
    private const string OwnCode = "own";

    private const ElementId NoControl = (ElementId)(-999);

    private static readonly Color busyColor = new(1, 0.92f, 0.016f);

    // The control whose action runs, and its colour before.
    private ElementId actionControl = NoControl;
    private Color actionControlColor;
    private bool actionBusy;

    public PlatformServices() => Instance = this;

    /// <summary>Null where there is no platform.</summary>
    public static PlatformServices? Instance { get; private set; }

    /// <summary>The platform's way to sign in.</summary>
    public string Code { get; protected init; } = "";
    public string PlatformPlayerId { get; protected set; } = "-";
    public string PlatformPlayerName { get; protected set; } = "Player";
    public uint Capabilities { get; protected set; }

    // The answers of the platform, or of none.

    public static string PlatformCode => Instance?.Code ?? OwnCode;
    public static string PlayerId => Instance?.PlatformPlayerId ?? AppController.Instance?.Profile.DisplayId ?? "";

    /// <summary>True when the platform has everything that the mask asks for.</summary>
    public static bool HasCapabilities(uint mask) => Instance is { } services && (services.Capabilities & mask) == mask;

    public static bool IsPlatform(string code) => Instance is { } services && services.Code == code;

    /// <summary>Kept when a design was published.</summary>
    public static bool QueryA => Instance?.QueryFlagA ?? false;
    /// <summary>Designs must have a name.</summary>
    public static bool QueryB => Instance?.QueryFlagB ?? false;
    /// <summary>Designs are published without their second picture.</summary>
    public static bool QueryC => Instance?.QueryFlagC ?? false;
    /// <summary>Designs of other players aren't asked for.</summary>
    public static bool QueryD => Instance?.QueryFlagD ?? false;

    public static void RequestAvatarUpload() => Instance?.UploadAvatar();
    /// <summary>A button of the paint workshop that only a platform gives a meaning.</summary>
    public static void RunHookC() => Instance?.OnHookC();
    public static void ItemHook(long design) => Instance?.OnItemHook(design);

    /// <summary>Adds players whom the platform knows to the list; those that it has already stay as they are.</summary>
    public static void AddFriendRows(IReadOnlyList<PlatformPlayerRow> rows)
    {
        AppController controller = AppController.Instance!;
        List<PlayerEntry> players = controller.Profile.Players;
        int before = players.Count;
        foreach (PlatformPlayerRow row in rows)
            if (controller.Profile.FindPlayerByKey(row.Key) == null) players.Add(new(0, row.Name, row.PictureUrl, -1, "", -1, row.Key));
        DevConsole.LogPlain($"The platform knows {rows.Count} players, {players.Count - before} of them are new");
        if (players.Count > before && !ScreenRenderer.IsTransitionActive) controller.MainScreen.RebuildScreens(reset: true);
    }

    public static void OpenUrl(string address)
    {
        DevConsole.LogPlain("Opening " + address);
        Util.OpenUrl(address, external: true);
    }

    public static void OpenLink(string address) => Util.OpenUrl(address);

    // What a platform can do in its own way.

    /// <summary>Adds what only this platform knows to a request that signs in.</summary>
    public virtual void AddLoginFields(List<string> keys, List<string> values) { }
    public virtual bool IsSignedIn() => true;
    public virtual void BuildSignInScreen() { }
    public virtual void OnSignInDialogResult(int button) { }
    public virtual void OnServicesControl() { }
    public virtual void OnServerAnswer(KeyValueArg answer) { }

    public virtual void LoadFriends() { }
    public virtual void OnFriendListLoaded() { }
    public virtual void UploadAvatar() { }
    public virtual void OpenPlayerProfile(UserProfile profile) { }

    /// <summary>False when the game must show the achievement itself.</summary>
    public virtual bool ReportAchievement(AchievementKind kind) => false;
    public virtual void ShowAchievementsUI() { }
    public virtual void ReportScore(long score) { }
    public virtual void ShowLeaderboardUI() { }
    public virtual void ShowBoard(int board) { }

    public virtual void ShareContent(string kind, string id, string text) { }
    public virtual void ShowRewardDialog() { }
    public virtual string TaskProgressText(bool full) => "";

    public virtual bool HasExtraButton() => false;
    public virtual void OnExtraButton() { }
    public virtual void OnOptionalScreen() { }
    public virtual void OnHookC() { }
    public virtual void OnItemHook(long design) { }
    protected virtual void RunAction(int action) { }

    // The answers to QueryA and those behind it.
    protected virtual bool QueryFlagA => false;
    protected virtual bool QueryFlagB => false;
    protected virtual bool QueryFlagC => false;
    protected virtual bool QueryFlagD => false;

    public virtual void Shutdown() => Instance = null;

    /// <summary>Colours a control while the platform is busy with what it stands for. One action runs at a time.</summary>
    public void StartAction(ElementId control, int action)
    {
        if (actionBusy) return;
        actionBusy = true;
        actionControl = control;
        if (control != NoControl && UiManager.Instance.FindControl(control) is { } shown)
        {
            actionControlColor = shown.Color;
            shown.Color = busyColor;
        }
        RunAction(action);
    }

    /// <summary>The platform is done, and says how it went.</summary>
    protected void FinishAction(string text)
    {
        ShowActionResult(text);
        actionBusy = false;
        if (actionControl != NoControl && UiManager.Instance.FindControl(actionControl) is { } shown) shown.Color = actionControlColor;
    }

    private static void ShowActionResult(string text)
    {
        if (ModelScene.Instance is { CurrentScreen: not SceneScreen.ShareFinished } scene) scene.Windows.ShowScreen(SceneScreen.ShareFinished, text);
        else if (AppController.Instance is { CurrentScreen: not ScreenId.ShareFinished } controller) controller.ShowScreen(ScreenId.ShareFinished, text);
    }

    /// <summary>While the platform shares something, the player can only wait.</summary>
    protected static void OpenSharePanel()
    {
        if (ModelScene.Instance is { } scene)
        {
            scene.PushScreen();
            scene.Windows.ShowScreen(SceneScreen.Sharing, "");
        }
        else AppController.Instance!.PushScreen(ScreenId.Sharing);
    }

    protected static void CloseSharePanel()
    {
        if (ModelScene.Instance is { CurrentScreen: SceneScreen.Sharing } scene) scene.PopScreens(1);
        else if (AppController.Instance is { CurrentScreen: ScreenId.Sharing } controller) controller.Back();
    }

    internal static void Reset() => Instance = null;
}
