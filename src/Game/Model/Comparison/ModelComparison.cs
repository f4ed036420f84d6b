using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

public enum ComparisonState
{
    Prepared = 0,

    /// <summary>The part in question grows before the eye.</summary>
    Appearing = 1,
    Asking = 2,

    /// <summary>The part flies to where it belongs.</summary>
    Placing = 3,
    Done = 4,
    Lost = 5,
    Wrong = 6,
    Paused = 7,
}

/// <summary>
/// Two firearms stand side by side in their true size. One part after the other turns before the eye, and the player says
/// to which of them it belongs.
/// </summary>
public sealed partial class ModelComparison
{
    private const int FirstLives = 3, MostLivesToGain = 2, StreakForLife = 10;
    private const float AppearTime = 0.5f, PlaceTime = 1, WrongTime = 0.75f, VerdictTime = 2;

    private readonly ModelScene[] sides;
    private readonly ProtectedInt lives = new(0), livesLost = new(0), streak = new(0);

    /// <summary>Still to come, in their order.</summary>
    private readonly List<PartTransformChain> order = [];

    private PartTransformChain? current, previous;
    private ComparisonState stateBeforePause;
    private float stateTime;

    public ModelComparison(ModelScene left, ModelScene right)
    {
        sides = [left, right];
        skipped = [ReadIds(left.SkipListText), ReadIds(right.SkipListText)];
    }

    public ComparisonState State { get; private set; }

    public int Lives => lives.Get();

    /// <summary>Parts of the round that are still to come.</summary>
    public int PartsLeft => order.Count + (current != null && State is not (ComparisonState.Done or ComparisonState.Lost) ? 1 : 0);

    /// <summary>Parts of the whole round.</summary>
    public int OrderCount { get; private set; }

    /// <summary>Seconds for which the last answer is called wrong.</summary>
    public float WrongTimer { get; set; }

    /// <summary>Seconds for which a life is called gained.</summary>
    public float LifeGainedTimer { get; set; }

    /// <summary>The part in question.</summary>
    public PartTransformChain? Current => current;

    /// <summary>Begins a round.</summary>
    public void PreparePartList()
    {
        if (scales[0] == 0) return;
        lives.Set(FirstLives);
        livesLost.Set(0);
        streak.Set(0);
        LifeGainedTimer = WrongTimer = stateTime = 0;
        current = previous = null;
        State = ComparisonState.Prepared;

        List<PartTransformChain> asked = [], left = [];
        for (int side = 0; side < sides.Length; side++) CollectComparisonParts(side, asked, left);
        foreach (PartTransformChain part in asked) part.Measure(scales[part.Side]);
        foreach (PartTransformChain part in left) ShowDone(part);
        foreach (PartTransformChain part in asked) ShowOpen(part);
        Arrange(asked);
        OrderCount = order.Count;
        ShowLives();
        StartNextPart();
    }

    /// <param name="side">0 for the left firearm, 1 for the right one.</param>
    public void SubmitGuess(int side)
    {
        if (State != ComparisonState.Asking || current == null) return;
        if (side == current.Side)
        {
            CountRight();
            PlacePart();
            return;
        }
        UiManager.Instance.Sounds.PlayUiSound(SoundNames.Miss);
        lives.Subtract(1);
        livesLost.Add(1);
        streak.Set(0);
        WrongTimer = VerdictTime;
        ShowLives();
        Enter(ComparisonState.Wrong);
    }

    /// <summary>Once a frame.</summary>
    public void UpdateComparison()
    {
        // A round doesn't end behind the menu.
        if (State != ComparisonState.Paused && !sides[0].IsPaused()) stateTime += Util.ClockDelta();
        switch (State)
        {
            case ComparisonState.Appearing when stateTime >= AppearTime:
                Enter(ComparisonState.Asking);
                break;
            case ComparisonState.Placing when stateTime >= PlaceTime:
                StartNextPart();
                break;
            case ComparisonState.Wrong when stateTime >= WrongTime && Lives < 0:
                Enter(ComparisonState.Lost);
                FinishRound(completed: false);
                break;
            case ComparisonState.Wrong when stateTime >= WrongTime:
                PlacePart();
                break;
        }
        DrawPart();
        TurnModels();
    }

    /// <summary>Asks the last question again, and then the present one.</summary>
    public void StepBack()
    {
        if (previous == null) return;
        if (current != null) order.Insert(0, current);
        ShowOpen(previous);
        (current, previous) = (previous, null);
        Enter(ComparisonState.Appearing);
    }

    public void TogglePause()
    {
        if (State == ComparisonState.Paused) State = stateBeforePause;
        else (stateBeforePause, State) = (State, ComparisonState.Paused);
    }

    private void StartNextPart()
    {
        if (current != null) ShowDone(current);
        previous = current;
        current = order.Count > 0 ? order[0] : null;
        if (current == null)
        {
            Enter(ComparisonState.Done);
            FinishRound(completed: true);
            return;
        }
        order.RemoveAt(0);
        Enter(ComparisonState.Appearing);
    }

    /// <summary>After a wrong answer too: the part shows where it belongs.</summary>
    private void PlacePart()
    {
        UiManager.Instance.Sounds.PlayUiSound(SoundNames.Hit);
        Enter(ComparisonState.Placing);
    }

    private void Enter(ComparisonState state) => (State, stateTime) = (state, 0);

    private void CountRight()
    {
        streak.Add(1);
        if (streak.Get() < StreakForLife) return;
        streak.Set(0);
        if (Lives > MostLivesToGain) return;
        lives.Add(1);
        LifeGainedTimer = VerdictTime;
        ShowLives();
    }

    public void ShowLives() => UiManager.Instance.SetControlText(ElementId.LivesLabel,
        $"\u00A0\u00A0{UiManager.Instance.Translate("comparison_lives")} {Math.Max(0, Lives)}\u00A0\u00A0");

    /// <summary>In bands from small to large, each in random order.</summary>
    private void Arrange(List<PartTransformChain> parts)
    {
        const int bands = 6;
        order.Clear();
        parts.Sort(static (a, b) => a.SizeKey.CompareTo(b.SizeKey));
        int band = Math.Max(1, parts.Count / bands);
        for (int first = 0; first < parts.Count; first += band)
        {
            List<PartTransformChain> candidates = parts.GetRange(first, Math.Min(band, parts.Count - first));
            while (candidates.Count > 0)
            {
                int pick = Util.RandomBelow(candidates.Count);
                order.Add(candidates[pick]);
                candidates.RemoveAt(pick);
            }
        }
    }

    private void FinishRound(bool completed)
    {
        sides[0].PushScreen();
        sides[0].Windows.ShowScreen(SceneScreen.ComparisonBusy);
        AppController.Instance?.Results.ReportComparison(completed, livesLost.Get());
    }
}
