namespace Lockwork.Game.Scene;

// The menu of the 3D view, and the way back from it.
public partial class ModelScene
{
    private static readonly string[] menuOptions = ["continue", "start_over", "settings", "help", "leave"];

    /// <summary>Seconds that a drill waits after the menu was opened: nobody shall think it over there.</summary>
    private const double ResumeDelay = 5;

    /// <summary>The number that the countdown shows.</summary>
    private int shownSeconds;

    /// <summary>Of the start menu, in seconds of the game's clock.</summary>
    public ProtectedDouble MenuOpenTime { get; } = new(0);

    public void OpenStartMenu()
    {
        if (IsPaused()) return;
        ReleaseTrigger();
        PushScreen();
        MenuOpenTime.Set(Util.SecondsSinceClockStart());
        ShowScreen(SceneScreen.StartMenu);
        LogActivityEvent("menu");
    }

    /// <summary>Goes on; a drill counts down first.</summary>
    public void ResumeFromMenu()
    {
        UiManager gui = UiManager.Instance;
        int left = (int)Math.Ceiling(ResumeDelay - (Util.SecondsSinceClockStart() - MenuOpenTime.Get()));
        bool waits = IsRanked() && left > 0, isCounting = CurrentScreen == SceneScreen.ResumeCountdown;
        if (waits && isCounting && left == shownSeconds) return;

        ModalOverlay.Active = false;
        if (isCounting) gui.CloseBanner();
        else gui.CloseModalLayer(LayerId.SceneMenu);
        if (waits)
        {
            shownSeconds = left;
            ShowScreen(SceneScreen.ResumeCountdown, Util.FormatInt(left));
            return;
        }
        LogActivityEvent("resume");
        PopScreens(1);
    }

    /// <summary>When other screens are made anew, the menu below them isn't.</summary>
    private void BuildStartMenu()
    {
        if (CurrentScreen != SceneScreen.StartMenu) return;
        UiManager.Instance.ShowChoiceDialog(-1, 0, UiManager.Finished(TitleText), menuOptions, LayerId.SceneMenu);
        ModalOverlay.Active = true;
    }

    private void ChooseFromMenu(int option)
    {
        switch (option)
        {
            case 0:
                ResumeFromMenu();
                break;
            case 1:
                PushScreen();
                ShowScreen(SceneScreen.ConfirmRestart);
                break;
            case 2:
                PushScreen();
                ShowScreen(SceneScreen.SettingsPage);
                break;
            case 3:
                PushScreen();
                ShowScreen(SceneScreen.FirstUseHelp);
                break;
            case 4:
                PushScreen();
                ShowScreen(SceneScreen.ConfirmLeave);
                break;
        }
    }
}
