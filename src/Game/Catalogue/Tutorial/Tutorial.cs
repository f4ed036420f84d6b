using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

/// <summary>Leads a new player through the first firearm, with hints and arrows.</summary>
public sealed partial class Tutorial(AppController app)
{
    internal const int Item = Beginning.FirstPurchase;

    /// <summary>Until here the steps take place in a model, and no dialog leads on.</summary>
    internal const int FirstHint = 4;

    internal const int OperateStep = 3, FindStep = 6, BuyStep = 7, FirstViewStep = 8, ReadPageStep = 9, IconsStep = 10, TextsStep = 11, RunsStep = 12, OwnRunStep = 13;

    /// <summary>So many explanations does the tutorial ask for.</summary>
    private const int IconsToRead = 3;

    private const float HintDelay = 0.75f;
    private const string TutorialTexts = "tutorial_";

    private static UiManager Gui => UiManager.Instance;

    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.TutorialHint, PostTutorialHint),
        Window(ScreenId.ChooseFirstItem, ShowItemRowWindow),
        Banner(ScreenId.TakingFirstItem) with { TextsOf = ScreenId.Waiting },
    ];

    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.TutorialHint, Way.Back, Do(OnTutorialHintClosed)),
        Always(ScreenId.ChooseFirstItem, Do(TakeFirstItem)),
    ];

    internal AnswerRow[] Answers => [AnswerRow.BackThen(AnswerRow.On(ServerRequestKind.RestartTutorial, TutorialRestarted))];

    /// <summary>Up to 15 the tutorial runs.</summary>
    public int Step { get; set; }

    /// <summary>How many were explained since the tutorial asks for some.</summary>
    private int statViews;

    /// <summary>The last hint's, which is still there when something lay over it.</summary>
    private LayerId hintWindow;

    /// <summary>The server knows how far the player was led. Without one nobody is.</summary>
    internal void TakeStep(KeyValueArg answer)
    {
        Step = app.OfflineMode ? Beginning.TutorialSkipped : answer.GetInt(Keys.Tutorial, Step);
        DevConsole.LogPlain($"Tutorial step {Step}");
    }

    /// <summary>The first steps take place in a model, before the map.</summary>
    public bool IsTutorialStart => (uint)Step < FirstHint;

    public bool IsTutorialRunning => (uint)Step < Beginning.TutorialSteps;

    private bool HasHint => IsTutorialRunning && !IsTutorialStart;

    /// <summary>What the step is about; -1 when it is about no item.</summary>
    public int GetTutorialItemId() => Step switch
    {
        >= 0 and < FirstHint or OwnRunStep or OwnRunStep + 1 => app.Profile.CurrentItemId,
        >= FirstViewStep and <= RunsStep => Item,
        _ => -1,
    };

    public string GetTutorialStepText() =>
        IsTutorialRunning ? Util.FormatText(UiManager.Instance.Translate($"tutorial_{Step}_title"), Step + 1, Beginning.TutorialSteps) : "";

    public void NextTutorialStep()
    {
        Step++;
        HintSuppressed = false;
        statViews = 0;
        app.Server.PostServerRequest(ServerRequestKind.TutorialStep, (Keys.Step, Pairs.Text(Step)), (Keys.Of, Pairs.Text(Beginning.TutorialSteps)));
    }

    public void SkipTutorial()
    {
        app.Server.PostServerRequest(ServerRequestKind.TutorialSkip);
        ClearHintState();
        Step = Beginning.TutorialSkipped;
    }

    /// <summary>False when the step has none.</summary>
    public bool ShowTutorialHint()
    {
        ClearHintState();
        if (!HasHint) return false;
        // One that still waits would say it a second time.
        app.News.Notices.RemoveAll(static notice => notice.Kind == TextEntryKind.TutorialHint);
        app.PushScreen(ScreenId.TutorialHint);
        return true;
    }

    /// <summary>The hint comes a moment later, when the player has seen what it is about. Its screen may be built anew before that.</summary>
    private void PostTutorialHint()
    {
        if (MessageQueue.Instance.FindPending(MessageSubId.Introduction, MessageQueue.ControllerGroup) != 0) return;
        MessageQueue.Instance.Post(app.MainScreen, HintDelay, MessageSubId.Introduction, group: MessageQueue.ControllerGroup);
    }

    internal void ShowTutorialDialog()
    {
        if (app.CurrentScreen != ScreenId.TutorialHint)
        {
            // Under something more urgent it waits; whoever was quick to open another page reads it there.
            if (!app.IsScreenInHistory(ScreenId.TutorialHint)) app.News.QueueNotice(new(TextEntryKind.TutorialHint, ""));
            return;
        }
        if (!HasHint)
        {
            // The player has begun anew since.
            app.Back();
            return;
        }
        Gui.CloseModalLayer(hintWindow);
        hintWindow = Gui.TakeLayerId();
        Gui.ShowSpriteDialog(0, 0, UiManager.Finished(GetTutorialStepText()), Pairs.Key(TutorialTexts, Step),
            app.IconGridAtlas, (int)DialogIcon.Guide, ["continue"], green: 0, layer: hintWindow);
    }

    /// <summary>Some steps were only to be read; for others the hint now shows where to press.</summary>
    public void OnTutorialHintClosed()
    {
        DevConsole.LogPlain($"The hint of step {Step} is closed");
        if (!HasHint) return;
        switch (Step)
        {
            case FirstHint or FirstHint + 1 or ReadPageStep or OwnRunStep + 1:
            case FindStep when app.CurrentScreen == ScreenId.ItemPage && app.Items.SelectedItemId == Item:
            case BuyStep when app.Items.CanUseItem(ownProfileOnly: true, Item, allowUnlockSwitch: true, force: false):
                NextTutorialStep();
                ShowTutorialHint();
                return;
            case Beginning.TutorialSteps - 1:
                NextTutorialStep();
                return;
            case OwnRunStep when app.CurrentScreen == ScreenId.ItemPage && app.Items.SelectedItemId != app.Profile.CurrentItemId:
                HintKind = OwnRunStep;
                app.HandleControl(ElementId.BackToCatalogue, ActivationKind.Clicked);
                return;
            case RunsStep when app.CurrentScreen == ScreenId.ItemPage && app.Page.PanelsShown:
                app.HandleControl(ElementId.CloseTextPanels, ActivationKind.Clicked);
                break;
        }
        HintKind = Step;
        ShowHintText();
        // It may lie beyond the edge.
        if (app.CurrentScreen == ScreenId.Catalogue && WeaponModel.HintedItem is { } item) app.Items.CentreMapOn(item, immediate: false);
    }

    /// <summary>The player has seen what a run has brought.</summary>
    internal void ContinueTutorialAfterRun()
    {
        if (Step == FirstHint) app.ShowScreen(ScreenId.Catalogue);
        else if (Step == FirstViewStep && app.Items.SelectedItemId == Item || Step == OwnRunStep && app.Items.SelectedItemId == app.Profile.CurrentItemId)
            NextTutorialStep();
        else return;
        ShowTutorialHint();
    }

    internal void StatisticShown()
    {
        if (Step == IconsStep && ++statViews >= IconsToRead) HintSuppressed = true;
    }

    internal void StatisticSeen()
    {
        if (Step != IconsStep || !HintSuppressed) return;
        // What comes next is on the page.
        if (app.CurrentScreen == ScreenId.Statistics)
        {
            Gui.FinishDialog(null, animate: false, 0);
            return;
        }
        NextTutorialStep();
        ShowTutorialHint();
    }

    private void TakeFirstItem()
    {
        if (FirstItemAt(app.PressedButton) is not { } item) return;
        app.Back();
        app.PushScreen(ScreenId.TakingFirstItem);
        app.Server.PostServerRequest(ServerRequestKind.TakeFirstItem, (Keys.Item, Pairs.Text(item.Id)));
    }

    private void TutorialRestarted(KeyValueArg answer)
    {
        Step = 0;
        HintKind = -1;
        if (app.Items.FindAnsweredItem(answer) is { } item) item.ProgressBits = answer.GetUInt(Keys.Bits, item.ProgressBits);
        app.Items.ShowProfileItem();
    }

    /// <summary>For the next player.</summary>
    internal void Forget() => (Step, HintKind, HintSuppressed) = (0, -1, false);
}
