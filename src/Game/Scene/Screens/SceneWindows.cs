namespace Lockwork.Game.Scene;

/// <summary>The menu, dialogs, help and results over the firearm, and what the player's answers to them do.</summary>
public partial class SceneWindows(ModelScene scene)
{
    /// <param name="button">From 0 on.</param>
    internal void HandleDialogResult(int button)
    {
        switch (scene.CurrentScreen)
        {
            case SceneScreen.ActivityIntro:
                scene.PopScreens(1);
                ShowFirstUseHelp();
                break;
            case SceneScreen.FirstUseHelp:
                CloseActivityHelp(button);
                break;
            case >= SceneScreen.FirstHelpPage and <= SceneScreen.LastHelpPage:
                TurnHelpPage(button);
                break;
            case SceneScreen.ConfirmRestart:
                if (button == 0) Restart();
                else scene.PopScreens(1);
                break;
            case SceneScreen.ConfirmLeave:
                if (button == 0) Leave();
                else scene.PopScreens(1);
                break;
            case SceneScreen.ActivityFinished:
                CloseFinished(button);
                break;
            case SceneScreen.Results:
                CloseResults(button);
                break;
            case SceneScreen.ConfirmHint:
                scene.PopScreens(1);
                if (button == 0) scene.Selection.GiveHint(focus: true);
                else scene.Run.LogActivityEvent("no hint");
                break;
            case SceneScreen.PictureSaved:
                if (button == 1) scene.Looks.SharePicture();
                scene.PopScreens(1);
                break;
            case SceneScreen.WrongPartNotice or SceneScreen.RunEndedRepeat:
                scene.PopScreens(1);
                if (button == 0) BeginActivity(scene.Activity);
                else if (IsNoRangeLoaded()) AppController.Instance?.Models.LeaveModelView(endTemporaryMode: false);
                else ReturnToChooser();
                break;
            case SceneScreen.RunEnded:
                AppController.Instance?.Models.LeaveModelView(endTemporaryMode: false);
                break;
            case SceneScreen.TakeApartView or SceneScreen.AssembleView or SceneScreen.ActivityChooser:
                break;
            // The paint workshop hears it next.
            case >= SceneScreen.RenameZone and <= SceneScreen.LoadingDesignPicture:
                break;
            default:
                if (scene.StackDepth > 0) scene.PopScreens(1);
                break;
        }
    }

    /// <summary>From the menu: the activity begins anew, with fresh controls.</summary>
    private void Restart()
    {
        ModalOverlay.Active = false;
        while (scene.StackDepth > 1) scene.CurrentScreen = scene.ScreenStack[--scene.StackDepth];
        BeginActivity(scene.Activity);
    }

    private void Leave()
    {
        ModalOverlay.Active = false;
        if (IsTutorialTargetDone()) AppController.Instance?.Tutorial.SkipTutorial();
        AppController.Instance?.Models.LeaveModelView(endTemporaryMode: true);
    }

    /// <summary>What leaving costs. Who only watches loses nothing, nor who has tried all.</summary>
    private string LeaveText()
    {
        if (IsTutorialTargetDone()) return "leave_text_tutorial";
        return scene.Activity switch
        {
            SceneActivity.Paint => "leave_text_painting",
            SceneActivity.Challenge => "leave_text_free",
            SceneActivity.Operate when scene.Checklist.ChecklistState != ChecklistState.Open => "leave_text_free",
            _ => "leave_text",
        };
    }

    /// <summary>Whoever leaves the tutorial's firearm doesn't want to be led on.</summary>
    private bool IsTutorialTargetDone() => AppController.Instance is { Tutorial.IsTutorialRunning: true } controller && controller.Tutorial.GetTutorialItemId() == scene.ItemId
        && (scene.Activity == SceneActivity.Operate ? scene.Checklist.ChecklistState == ChecklistState.Open : scene.Activity != SceneActivity.Paint);
}
