namespace Lockwork.Game.Gui;

// What the main screens do behind the fade of a screen change.

/// <summary>One screen back.</summary>
public sealed class BackAction : ScreenAction
{
    public override void RunAction() => Controller.Back();
}

/// <summary>Closes the open dialog on the way back.</summary>
public sealed class CloseLayerBackAction : ScreenAction
{
    public override void RunAction()
    {
        AppLog.Checkpoint(15940, "closing the layer");
        Gui.PopLayer();
        AppLog.Checkpoint(15942);
        Controller.Back();
        AppLog.Checkpoint(15944, "back");
    }
}

/// <summary>Closes the open dialog, and frees the controls that it had locked.</summary>
public sealed class UnlockBackAction : ScreenAction
{
    public override void RunAction()
    {
        CloseDialog();
        Controller.Back();
    }
}

/// <summary>Back to the catalogue, at the item chosen last.</summary>
public sealed class PopScreenAction : ScreenAction
{
    private const int TutorialStep = 12;

    public override void RunAction()
    {
        Gui.PopLayer();
        Controller.Back();
        Controller.Items.ShowCatalogue(Controller.Items.SelectedItemId, atOnce: true, centre: true, remember: false);
        ContinueTutorial(TutorialStep);
    }
}

/// <summary>To the catalogue, whatever was open.</summary>
public sealed class HomeScreenAction : ScreenAction
{
    /// <summary>The next one also opens the list of all items.</summary>
    public static bool PushAfterHome { get; set; }

    public override void RunAction()
    {
        Gui.ClearAllControls();
        Controller.ShowScreen(ScreenId.Catalogue);
        if (!PushAfterHome) return;
        PushAfterHome = false;
        Controller.PushScreen(ScreenId.Browser);
    }
}

public sealed class ShowScreenAction(ScreenId screen, string text1, string text2, bool force) : ScreenAction
{
    /// <summary>The next one clears the screen first.</summary>
    public static bool ClearBeforeShow { get; set; }

    /// <summary>Once the item page is there, the control that waits is pressed.</summary>
    public static bool RunPendingControl { get; set; }

    public override void RunAction()
    {
        if (ClearBeforeShow)
        {
            ClearBeforeShow = false;
            Gui.ClearAllControls();
        }
        Controller.ShowScreen(screen, text1, text2, force);
    }

    public override void FinishAction()
    {
        if (screen != ScreenId.ItemPage) return;
        FoundInTutorial();
        if (!RunPendingControl) return;
        RunPendingControl = false;
        Controller.HandleControl(Controller.Buying.PendingElement, ActivationKind.Clicked);
    }
}

/// <summary>Shows a screen from which the way back leads here.</summary>
public sealed class PushScreenAction(ScreenId screen, string text) : ScreenAction
{
    public override void RunAction() => Controller.PushScreen(screen, text);
}

/// <summary>Closes the open dialog, goes back, and from there to another screen.</summary>
public sealed class ReturnToScreenAction(ScreenId screen) : ScreenAction
{
    /// <summary>The next one shows the item page instead.</summary>
    public static bool ShowItemPagePending { get; set; }

    public override void RunAction()
    {
        CloseDialog();
        Controller.Back();
        if (ShowItemPagePending)
        {
            ShowItemPagePending = false;
            Controller.ShowScreen(ScreenId.ItemPage);
        }
        else if (screen != ScreenId.None) Controller.PushScreen(screen);
    }
}

/// <summary>Leaves the list of all items for the page of one.</summary>
public sealed class OpenItemByIdAction(int item) : ScreenAction
{
    public override void RunAction()
    {
        CloseDialog();
        Controller.Bars.BuildHeaderBar();
        Controller.Back();
        // Whoever came to the list from a page is done with both.
        bool fromPage = ReturnToScreenAction.ShowItemPagePending;
        ReturnToScreenAction.ShowItemPagePending = false;
        Controller.Items.SelectItem(item, immediate: true, centreOnMap: true, record: true, leadsToList: !fromPage);
    }

    public override void FinishAction() => FoundInTutorial();
}

/// <summary>The server has let the player open a model: shows that it loads, then loads it.</summary>
public sealed class OpenItemReplyAction : ScreenAction
{
    private readonly KeyValueArg answer;

    /// <summary>The model is fetched while the screen fades.</summary>
    public OpenItemReplyAction(KeyValueArg answer)
    {
        this.answer = answer;
        Controller.Models.FetchModel(answer);
    }

    public override void RunAction() => Controller.ShowScreen(ScreenId.LoadingModel);

    public override void FinishAction() => Controller.Models.ApplyOpenItemResponse(answer);
}

/// <summary>The page of an item, by its id.</summary>
/// <param name="advance">The tutorial has waited for this.</param>
/// <param name="share">Then the item is shared.</param>
/// <param name="page">Handed to the item page.</param>
public sealed class ControllerAction(int item, bool advance = false, bool share = false, bool page = true) : ScreenAction
{
    public override void RunAction()
    {
        Controller.Items.SelectAndRemember(item);
        Controller.Page.ShowItemPage(page);
        AppLog.RecordCheckpoint(15883);
    }

    public override void FinishAction()
    {
        if (advance)
        {
            Controller.Tutorial.NextTutorialStep();
            Controller.Tutorial.ShowTutorialHint();
        }
        else FoundInTutorial();
        if (share) Controller.Page.ShareItem(item);
    }
}

/// <summary>A screen change of the main controller.</summary>
public abstract class ScreenAction : DeferredAction
{
    protected static AppController Controller => AppController.Instance ?? throw new InvalidOperationException("The game hasn't started yet.");

    protected static UiManager Gui => UiManager.Instance;

    /// <summary>A new game in the same process has asked for nothing yet.</summary>
    internal static void Reset() => HomeScreenAction.PushAfterHome = ReturnToScreenAction.ShowItemPagePending
        = ShowScreenAction.ClearBeforeShow = ShowScreenAction.RunPendingControl = false;

    protected static void CloseDialog()
    {
        Gui.PopLayer();
        Gui.UnlockAllControls();
    }

    /// <summary>The page that the tutorial asks for is open, whichever way led there.</summary>
    protected static void FoundInTutorial()
    {
        if (Controller.Items.SelectedItemId == Tutorial.Item) ContinueTutorial(Tutorial.FindStep);
    }

    /// <summary>Goes on when the player has done what this step of the tutorial asked for.</summary>
    protected static void ContinueTutorial(int step)
    {
        if (Controller.Tutorial.Step != step) return;
        Controller.Tutorial.NextTutorialStep();
        Controller.Tutorial.ShowTutorialHint();
    }
}
