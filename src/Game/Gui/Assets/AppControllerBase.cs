using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>What screens need of the application's controller: which one is shown, and the way back.</summary>
public abstract partial class AppControllerBase : Component
{
    /// <summary>The version that servers are told.</summary>
    public const string AppVersion = "1.0";

    /// <summary>Names this kind of program to servers; each kind keeps settings and archives of its own.</summary>
    public const string ClientTag = "desktop";

    private const uint BackCapability = 4;
    private const int BackButtonWidth = 44, BackButtonMargin = 18;
    private const uint BackColor = 0x80FFFFFF, BackPressedColor = 0xFF00A0FF;

    /// <summary>The way back, the last screen at the end.</summary>
    private readonly List<ScreenId> history = [];

    public override int StepOrder => StepOrders.Controller;

    /// <summary>The controller may set it without building the screen.</summary>
    public ScreenId CurrentScreen { get; internal set; }

    /// <summary>Where the way back leads, the nearest screen at the end.</summary>
    internal IReadOnlyList<ScreenId> History => history;

    public string CurrentScreenText => GameDefs.ScreenIdText(CurrentScreen);

    /// <summary>Counts down on the item page.</summary>
    public float ScreenCountdown { get; protected set; } = 1;

    /// <summary>Begins at the time of the start, so that no two runs count alike.</summary>
    public int ItemPageVisits { get; private set; } = (int)Util.UnixTimeNow();

    /// <param name="force">Builds the screen anew even when it is shown already.</param>
    public void ShowScreen(ScreenId screen, string text1 = "", string text2 = "", bool force = false)
    {
        if (screen == ScreenId.SignInForm) AppLog.LogInfo(screen);
        if (screen == CurrentScreen && !force) return;
        // Nothing lies behind these two, whatever was open when they came.
        if (screen is ScreenId.ItemPage or ScreenId.Catalogue) history.Clear();
        if (screen == ScreenId.ItemPage) ItemPageVisits++;
        CurrentScreen = screen;
        try
        {
            BuildScreen(screen, text1, text2);
            if (screen is ScreenId.ItemPage or ScreenId.Catalogue) ScreenCountdown = 1;
        }
        catch (Exception e)
        {
            ReportError(378, e.ToString());
        }
    }

    /// <summary>Shows a screen from which <see cref="Back"/> leads here again.</summary>
    public void PushScreen(ScreenId screen, string text = "")
    {
        if (screen == CurrentScreen) return;
        history.Add(CurrentScreen);
        ShowScreen(screen, text);
    }

    /// <summary>Where the way back ends when nothing is left of it.</summary>
    protected virtual ScreenId HomeScreen => ScreenId.None;

    /// <summary>Returns the screen shown afterwards.</summary>
    public ScreenId Back()
    {
        ScreenId screen = history.Count > 0 ? PeekScreen() : HomeScreen;
        if (history.Count > 0) history.RemoveAt(history.Count - 1);
        ShowScreen(screen);
        return screen;
    }

    /// <summary>Ends a screen that waited for something. What was opened over it meanwhile stays.</summary>
    public void Leave(ScreenId screen)
    {
        if (screen == CurrentScreen) Back();
        else history.Remove(screen);
    }

    /// <summary>Steps back without showing anything.</summary>
    public ScreenId PopScreen()
    {
        if (history.Count == 0) return CurrentScreen;
        CurrentScreen = PeekScreen();
        history.RemoveAt(history.Count - 1);
        return CurrentScreen;
    }

    /// <summary>Where <see cref="Back"/> leads.</summary>
    public ScreenId PeekScreen() => history.Count > 0 ? history[^1] : ScreenId.None;

    /// <summary>Also when it is the one shown.</summary>
    public bool IsScreenInHistory(ScreenId screen) => screen == CurrentScreen || history.Contains(screen);

    public void ReplaceInHistory(ScreenId old, ScreenId by)
    {
        for (int i = 0; i < history.Count; i++)
            if (history[i] == old) history[i] = by;
    }

    internal void ClearHistory() => history.Clear();

    public void LogScreenHistory() =>
        DevConsole.Log("Screens: " + string.Join(" > ", history.Append(CurrentScreen).Select(GameDefs.ScreenIdText)));

    // Showing, pushing and going back, behind a fade.

    public void ShowScreenWithTransition(ScreenId screen, string text1 = "", string text2 = "", bool force = false) =>
        ScreenRenderer.StartTransition(new ShowScreenAction(screen, text1, text2, force));

    public void PushScreenWithTransition(ScreenId screen, string text = "") =>
        ScreenRenderer.StartTransition(new PushScreenAction(screen, text));

    public void BackWithTransition() => ScreenRenderer.StartTransition(new BackAction());

    /// <summary>Returns the width to leave free for it.</summary>
    public int CreateBackButton(float x, float y, float alpha, LayerId layer = 0)
    {
        UiControl? button = PlatformServices.HasCapabilities(BackCapability) ? CreateButton(ElementId.Share, SpriteNames.Back) : null;
        if (button == null && ScreenRenderer.IsHandheld)
        {
            button = CreateButton(ElementId.ShareScreenshot, SpriteNames.SharePicture);
            button?.LineWidth = BackButtonMargin;
        }
        if (button == null) return 0;
        button.Color = Color.FromPacked(BackColor).WithAlphaScale(alpha);
        button.HighlightColor = Color.FromPacked(BackPressedColor);
        return BackButtonWidth;

        UiControl? CreateButton(ElementId element, string sprite) =>
            UiManager.Instance.CreateSpriteByName(element, x, y, InterfaceAtlas, sprite, flags: ControlFlags.Highlightable, layer: layer);
    }

    public virtual string TranslateText(string key) => key;
    public virtual bool IsDeveloperMode() => false;

    /// <summary>Makes the controls of a screen.</summary>
    protected virtual void BuildScreen(ScreenId screen, string text1, string text2) { }

    /// <summary>Something went wrong at the place that the code names.</summary>
    public virtual void ReportError(int code, string text) => DevConsole.Warn($"Error {code}: {text}");
}
