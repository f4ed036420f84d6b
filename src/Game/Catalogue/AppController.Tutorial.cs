namespace Lockwork.Game.App;

// The first steps of a new player: four views of his own firearm, then the first one that he buys, its page, and a run against the clock.
public partial class AppController
{
    /// <summary>Until here the steps take place in a model, and no dialog leads on.</summary>
    private const int FirstHint = 4;

    private const int OperateStep = 3, FindStep = 6, BuyStep = 7, FirstViewStep = 8, ReadPageStep = 9, IconsStep = 10, TextsStep = 11, RunsStep = 12, OwnRunStep = 13;

    /// <summary>Up to 15 the tutorial runs.</summary>
    public int TutorialStep { get; set; }

    /// <summary>The first steps take place in a model, before the map.</summary>
    public bool IsTutorialStart => (uint)TutorialStep < FirstHint;
    public bool IsTutorialRunning => (uint)TutorialStep < Beginning.TutorialSteps;

    /// <summary>What the step is about; -1 when it is about no item.</summary>
    public int GetTutorialItemId() => TutorialStep switch
    {
        >= 0 and < FirstHint or OwnRunStep or OwnRunStep + 1 => Profile.CurrentItemId,
        >= FirstViewStep and <= RunsStep => TutorialItem,
        _ => -1,
    };

    public string GetTutorialStepText() =>
        IsTutorialRunning ? Util.FormatText(UiManager.Instance.Translate($"tutorial_{TutorialStep}_title"), TutorialStep + 1, Beginning.TutorialSteps) : "";

    public void NextTutorialStep()
    {
        TutorialStep++;
        HintSuppressed = false;
        StatViews = 0;
        PostServerRequest(ServerRequestKind.TutorialStep, [Keys.Step, Keys.Of], [Pairs.Text(TutorialStep), Pairs.Text(Beginning.TutorialSteps)]);
    }

    public void SkipTutorial()
    {
        PostServerRequest(ServerRequestKind.TutorialSkip);
        ClearHintState();
        TutorialStep = Beginning.TutorialSkipped;
    }

    /// <summary>False when the step has none.</summary>
    public bool ShowTutorialHint()
    {
        ClearHintState();
        if (!IsTutorialRunning || IsTutorialStart) return false;
        PushScreen(ScreenId.TutorialHint);
        return true;
    }

    /// <summary>Some steps were only to be read; for others the hint now shows where to press.</summary>
    public void OnTutorialHintClosed()
    {
        DevConsole.LogPlain($"The hint of step {TutorialStep} is closed");
        if (!IsTutorialRunning || IsTutorialStart) return;
        switch (TutorialStep)
        {
            case FirstHint or FirstHint + 1 or ReadPageStep or OwnRunStep + 1:
            case BuyStep when CanUseItem(ownProfileOnly: true, TutorialItem, allowUnlockSwitch: true, force: false):
                NextTutorialStep();
                ShowTutorialHint();
                return;
            case Beginning.TutorialSteps - 1:
                NextTutorialStep();
                return;
            case OwnRunStep when CurrentScreen == ScreenId.ItemPage && SelectedItemId != Profile.CurrentItemId:
                HintKind = OwnRunStep;
                HandleControl(ElementId.BackToCatalogue, ActivationKind.Clicked);
                return;
            case RunsStep when CurrentScreen == ScreenId.ItemPage && PanelsShown:
                HandleControl(ElementId.CloseTextPanels, ActivationKind.Clicked);
                break;
        }
        HintKind = TutorialStep;
        ShowHintText();
    }

    /// <summary>The player has seen what a run has brought.</summary>
    private void ContinueTutorialAfterRun()
    {
        if (TutorialStep == FirstHint) ShowScreen(ScreenId.Catalogue);
        else if (TutorialStep == FirstViewStep && SelectedItemId == TutorialItem || TutorialStep == OwnRunStep && SelectedItemId == Profile.CurrentItemId)
            NextTutorialStep();
        else return;
        ShowTutorialHint();
    }

    /// <summary>What the player should hear of when there is time. During the tutorial only what belongs to it is kept, and that the server has yet to hear of runs.</summary>
    public List<TextEntryRef> Notices { get; } = [];

    public bool HasQueuedMessage(TextEntryKind kind) => Notices.Exists(notice => notice.Kind == kind);

    public void QueueNotice(TextEntryRef notice)
    {
        if (!IsTutorialRunning || notice.Kind is TextEntryKind.StoredResults or TextEntryKind.TutorialHint or >= TextEntryKind.DensityHint) Notices.Add(notice);
    }
}
