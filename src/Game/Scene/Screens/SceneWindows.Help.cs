namespace Lockwork.Game.Scene;

// Help: what an activity is about, shown when it is done for the first time, and pages on what can be done with a model.
public partial class SceneWindows
{
    private const string HelpShownKey = "scene_help_";

    private const float IntroDelay = 0.75f;

    private static readonly string[] helpPages = ["turning", "choosing", "taking_off", "looking_inside", "operating"];

    /// <summary>Key of the words for an activity.</summary>
    public string GetActivityTitleKey() => CaptionKeyOf(scene.Activity);

    private static string CaptionKeyOf(SceneActivity activity) => "view_" + GameDefs.SceneActivityName(activity);

    /// <summary>Each activity explains itself once with each model.</summary>
    private bool ShowFirstUseHelp()
    {
        if (scene.Activity == SceneActivity.Challenge || Util.GetInt(HelpKey()) != 0 || WasIntroduced()) return false;
        scene.PushScreen();
        scene.Run.LogActivityEvent("help");
        return ShowScreen(SceneScreen.FirstUseHelp);
    }

    private string HelpKey() => IntroductionKey() + "_" + scene.ModelKey;

    private string IntroductionKey() => HelpShownKey + GameDefs.SceneActivityName(scene.Activity);

    /// <summary>The tutorial has told it with the player's first firearm, a few minutes ago.</summary>
    private bool WasIntroduced() => AppController.Instance is { Tutorial.IsTutorialRunning: true } && Util.GetInt(IntroductionKey()) != 0;

    internal void Introduce()
    {
        // Quick hands open something else before the first steps begin.
        if (AppController.Instance is not { Tutorial.IsTutorialStart: true } || !Results.IsOfFirstSteps(scene.Activity))
        {
            ShowFirstUseHelp();
            return;
        }
        scene.PushScreen();
        scene.Run.AppendActivityLogLine("introduction");
        ShowScreen(SceneScreen.ActivityIntro);
    }

    /// <summary>The tutorial says what comes now, and how it goes: a second window would only be in the way.</summary>
    internal void ShowIntroduction()
    {
        Util.SetInt(HelpKey(), 1);
        Util.SetInt(IntroductionKey(), 1);
        UiManager gui = UiManager.Instance;
        gui.Input.InputEnabled = true;
        string activity = GameDefs.SceneActivityName(scene.Activity);
        string title = AppController.Instance?.Tutorial.GetTutorialStepText() is { Length: > 0 } step ? UiManager.Finished(step) : GetActivityTitleKey();
        Ask(DialogIcon.Guide, title, "intro_" + activity, ["begin"], green: 0);
    }

    /// <summary>The player has begun already, and asked for the help.</summary>
    private bool IsFromMenu => scene.StackDepth > 0 && scene.ScreenStack[scene.StackDepth - 1] == SceneScreen.StartMenu;

    private void BuildActivityHelp()
    {
        // The pages that it leads to have taken its place, also when all screens are made anew.
        if (scene.CurrentScreen != SceneScreen.FirstUseHelp || scene.Activity is SceneActivity.None or SceneActivity.FreeView) return;
        Util.SetInt(HelpKey(), 1);
        string text = "help_" + GameDefs.SceneActivityName(scene.Activity);
        // The first button leads on to the pages.
        UiManager.Instance.ShowSpriteDialog(1, 1, GetActivityTitleKey(), text, AppController.Instance?.IconGridAtlas,
            (int)DialogIcon.Guide, ["more_help", IsFromMenu ? "continue" : "begin"], green: 1);
        ModalOverlay.Active = true;
    }

    private void BuildHelpPage(int page)
    {
        string[] captions = PageButtons(page);
        int on = Array.IndexOf(captions, "page_on");
        // Return leafs on, and Escape closes them.
        UiManager.Instance.ShowSpriteDialog(on >= 0 ? on : captions.Length - 1, captions.Length - 1, "help_title_" + helpPages[page], "help_page_" + helpPages[page],
            AppController.Instance?.IconGridAtlas, (int)DialogIcon.Guide, captions, green: on >= 0 ? on : captions.Length - 1);
    }

    private static string[] PageButtons(int page) => page == 0 ? ["page_on", "close"] : page < helpPages.Length - 1 ? ["page_back", "page_on", "close"] : ["page_back", "close"];

    private void TurnHelpPage(int button)
    {
        int page = scene.CurrentScreen - SceneScreen.FirstHelpPage;
        string chosen = PageButtons(page)[button];
        if (chosen == "close") scene.PopScreens(1);
        else ShowScreen(SceneScreen.FirstHelpPage + (chosen == "page_on" ? page + 1 : page - 1));
    }

    private void CloseActivityHelp(int button)
    {
        if (button == 0)
        {
            scene.PushScreen();
            ShowScreen(SceneScreen.FirstHelpPage);
            return;
        }
        if (IsFromMenu)
        {
            // Back to the firearm at once, not to the menu.
            scene.DropTopScreen();
            scene.CurrentScreen = SceneScreen.StartMenu;
            ResumeFromMenu();
            return;
        }
        ModalOverlay.Active = false;
        scene.PopScreens(1);
    }
}
