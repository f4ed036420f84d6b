namespace Lockwork.Game.Scene;

// Everything that the scene shows over the model, but for its buttons.
public partial class SceneWindows
{
    /// <summary>Goes to a screen; whoever wants a way back pushes the current one first.</summary>
    public bool ShowScreen(SceneScreen screen, string text = "")
    {
        scene.CurrentScreen = screen;
        BuildScreen(screen, text);
        return true;
    }

    /// <summary>Makes the controls of a screen. A language or a window that changes has all of them made again.</summary>
    /// <param name="text">What a few of them show, already translated.</param>
    public void BuildScreen(SceneScreen screen, string text = "")
    {
        UiManager.CurrentModule = ModelScene.GetViewModule();
        UiManager gui = UiManager.Instance;
        switch (screen)
        {
            case SceneScreen.TakeApartView or SceneScreen.AssembleView:
                scene.Hud.BuildActivityHud();
                break;
            case SceneScreen.StartMenu:
                BuildStartMenu();
                break;
            case SceneScreen.ActivityChooser:
                BuildChooser();
                break;
            case SceneScreen.ActivityIntro:
                gui.Input.InputEnabled = false;
                // It may be built anew before it has come.
                if (!ModelScene.IsMessageQueued(MessageSubId.Introduction)) ModelScene.PostMessage(IntroDelay, MessageSubId.Introduction);
                break;
            case SceneScreen.FirstUseHelp:
                BuildActivityHelp();
                break;
            case >= SceneScreen.FirstHelpPage and <= SceneScreen.LastHelpPage:
                BuildHelpPage(screen - SceneScreen.FirstHelpPage);
                break;
            case SceneScreen.SettingsPage:
                SettingsModule.BuildPages();
                break;
            case SceneScreen.ActivityFinished:
                BuildFinished();
                break;
            case SceneScreen.Results:
                BuildResults();
                break;
            case SceneScreen.Checklist:
                gui.ShowMessageBox(0, 0, "checklist_title", "", scene.Checklist.BuildChecklistText(), ["ok"]);
                break;
            case SceneScreen.Sharing:
                gui.ShowBanner("banner_sharing");
                break;
            case SceneScreen.ShareFinished:
                AppController.Instance?.Page.ShowShareDialog(text);
                break;
            case SceneScreen.ComparisonBusy:
                gui.ShowBanner("banner_comparison");
                break;
            case SceneScreen.ResumeCountdown:
                gui.ShowBanner("banner_resume", argument: Util.FormatInt(shownSeconds));
                break;
            case SceneScreen.CameraPermissionWait:
                gui.ShowBanner("banner_camera_permission");
                break;
            default:
                if (!BuildNotice(screen)) scene.PaintScreen?.OpenWorkshopPopup(screen);
                break;
        }
    }

    /// <summary>Dialogs that say something or ask something, and nothing else. False for a screen that is none.</summary>
    private bool BuildNotice(SceneScreen screen)
    {
        switch (screen)
        {
            case SceneScreen.ConfirmRestart:
                Ask(DialogIcon.Question, "restart_title", scene.Activity == SceneActivity.Paint ? "restart_text_painting" : "restart_text", ["restart", "cancel"], red: 0);
                return true;
            case SceneScreen.ConfirmLeave:
                Ask(DialogIcon.Exit, "leave_title", LeaveText(), ["leave", "stay"], red: 0);
                return true;
            case SceneScreen.ConfirmHint:
                Ask(DialogIcon.Stopwatch, "hint_title", "hint_text", ["take_hint", "cancel"], red: -1);
                return true;
            case SceneScreen.WrongPartNotice:
                Tell("wrong_part_title", "wrong_part_text", ["start_over", "leave"], green: -1);
                return true;
            case SceneScreen.CalmRunExplained:
                Tell("calm_run_title", scene.Run.IsBelowTapWarning() ? "calm_run_text" : "calm_run_lost", ["ok"], scene.Run.IsBelowTapWarning() ? 0 : -1);
                return true;
            case SceneScreen.CleanRunExplained:
                Tell("clean_run_title", scene.Run.IsCleanRun() ? "clean_run_text" : "clean_run_lost", ["ok"], scene.Run.IsCleanRun() ? 0 : -1);
                return true;
            case SceneScreen.ActivityLocked:
                Tell(UiManager.Finished(scene.TitleText), UiManager.Finished(LockedText()), ["ok"], green: -1);
                return true;
            case SceneScreen.ChooserInformation:
                UiManager.Instance.ClearAllControls();
                Tell(UiManager.Finished(scene.TitleText), "chooser_information", ["ok"], green: -1);
                return true;
            case SceneScreen.RunEndedRepeat:
                Ask(DialogIcon.Warning, "comparison_lost_title", "comparison_lost_text", ["start_over", "leave"], red: 1);
                return true;
            case SceneScreen.RunEnded:
                Ask(DialogIcon.Success, "comparison_won_title", "comparison_won_text", ["ok"], green: 0);
                return true;
            case SceneScreen.PictureSaved:
                UiManager.Instance.ShowSpriteDialog(1, 0, "picture_saved_title", UiManager.Finished(scene.Looks.PictureSavedText()),
                    AppController.Instance?.IconGridAtlas, (int)DialogIcon.Picture, ["close", "picture_show"], green: 1);
                return true;
            case SceneScreen.CameraUnavailable:
                Ask(DialogIcon.Warning, "no_camera_title", "no_camera_text", ["ok"]);
                return true;
            default:
                return false;
        }
    }

    /// <summary>A dialog with a picture. Return presses the first button, Escape the last.</summary>
    private static void Ask(DialogIcon icon, string title, string text, string[] captions, int green = -1, int red = -1) =>
        UiManager.Instance.ShowSpriteDialog(0, captions.Length - 1, title, text, AppController.Instance?.IconGridAtlas, (int)icon, captions, green, red);

    private static void Tell(string title, string text, string[] captions, int green) =>
        UiManager.Instance.ShowTextDialog(0, captions.Length - 1, title, text, captions, green);
}
