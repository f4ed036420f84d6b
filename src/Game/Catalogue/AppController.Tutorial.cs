namespace Lockwork.Game.App;

// The first steps of a new player.
public partial class AppController
{
    private const int TutorialSteps = 16;
    private const int TutorialSkipped = 999;

    /// <summary>Up to 15 the tutorial runs.</summary>
    public int TutorialStep { get; set; }

    /// <summary>The step whose hint lies in the corner; -1 for none.</summary>
    public int HintKind { get; set; } = -1;

    /// <summary>The guide keeps its arrows to itself.</summary>
    public bool HintSuppressed { get; private set; }

    /// <summary>False when the page that is there will do.</summary>
    private bool ContinueTutorialOnPage(UiManager gui, WeaponModel item) => false;

    /// <summary>What the tutorial points at among the pictures.</summary>
    internal void DrawPageHint() { }

    private void MarkForTutorial(WeaponModel item) { }

    /// <summary>What the player should hear of when there is time.</summary>
    public List<TextEntryRef> Notices { get; } = [];

    /// <summary>The first steps take place in a model, before the map.</summary>
    public bool IsTutorialStart => (uint)TutorialStep < 4;
    public bool IsTutorialRunning => (uint)TutorialStep < TutorialSteps;

    /// <summary>What the step is about; -1 when it is about no item.</summary>
    public int GetTutorialItemId() => -1;
    public string GetTutorialStepText() => "";

    public void NextTutorialStep() { }
    public void SkipTutorial() { }

    /// <summary>False when the step has none.</summary>
    public bool ShowTutorialHint() => false;
    public void OnTutorialHintClosed() { }
    public void ClearHintState() { }
    public void ShowHintText() { }

    /// <summary>Units by which the guide's arrow is off its place now.</summary>
    public float GuideArrowBounce() => MathF.Abs(MathF.Sin(6 * (float)Util.SecondsSinceClockStart())) * 15;
    public void DrawGuideArrowUp(float x, float y) { }
    public void DrawGuideArrowDown(float x, float y) { }

    /// <summary>During the tutorial only what belongs to it is kept.</summary>
    public void QueueNotice(TextEntryRef notice)
    {
        if (TutorialStep >= TutorialSteps || notice.Kind is TextEntryKind.TutorialHint or >= TextEntryKind.DensityHint) Notices.Add(notice);
    }
}
