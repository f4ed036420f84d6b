namespace Lockwork.Game.Scene;

// The menu of the 3D view, and the way back from it.
public partial class SceneWindows
{
    private static readonly string[] menuOptions = ["continue", "start_over", "settings", "help", "leave"];

    /// <summary>Seconds that a drill waits after the menu was opened: nobody shall think it over there.</summary>
    private const double ResumeDelay = 5;

    /// <summary>The number that the countdown shows.</summary>
    private int shownSeconds;

    /// <summary>Of the start menu, in seconds of the game's clock.</summary>
    private ProtectedDouble MenuOpenTime { get; } = new(0);

    public void OpenStartMenu()
    {
        if (scene.Rests) return;
        scene.Operation.ReleaseTrigger();
        scene.PushScreen();
        MenuOpenTime.Set(Util.SecondsSinceClockStart());
        ShowScreen(SceneScreen.StartMenu);
        scene.Run.LogActivityEvent("menu");
    }

    /// <summary>Goes on; a drill counts down first.</summary>
    public void ResumeFromMenu()
    {
        UiManager gui = UiManager.Instance;
        int left = (int)Math.Ceiling(ResumeDelay - (Util.SecondsSinceClockStart() - MenuOpenTime.Get()));
        bool waits = scene.Run.IsRanked() && left > 0, isCounting = scene.CurrentScreen == SceneScreen.ResumeCountdown;
        if (waits && isCounting && left == shownSeconds) return;

        ModalOverlay.Active = false;
        if (isCounting) gui.CloseBanner();
        else gui.CloseModalLayer(LayerId.SceneMenu);
        if (waits)
        {
            shownSeconds = left;
            ShowScreen(SceneScreen.ResumeCountdown);
            return;
        }
        scene.Run.LogActivityEvent("resume");
        scene.PopScreens(1);
    }

    /// <summary>When other screens are made anew, the menu below them isn't.</summary>
    private void BuildStartMenu()
    {
        if (scene.CurrentScreen != SceneScreen.StartMenu) return;
        UiManager.Instance.ShowChoiceDialog(-1, 0, UiManager.Finished(scene.TitleText), menuOptions, LayerId.SceneMenu);
        ModalOverlay.Active = true;
    }

    internal void ChooseFromMenu(int option)
    {
        switch (option)
        {
            case 0:
                ResumeFromMenu();
                break;
            case 1:
                scene.PushScreen();
                ShowScreen(SceneScreen.ConfirmRestart);
                break;
            case 2:
                scene.PushScreen();
                ShowScreen(SceneScreen.SettingsPage);
                break;
            case 3:
                scene.PushScreen();
                ShowScreen(SceneScreen.FirstUseHelp);
                break;
            case 4:
                scene.PushScreen();
                ShowScreen(SceneScreen.ConfirmLeave);
                break;
        }
    }
}
