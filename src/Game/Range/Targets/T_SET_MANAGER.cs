using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Leads an exercise: says which target comes up when, and keeps its time.</summary>
public sealed partial class T_SET_MANAGER : Component
{
    private const float Step = 0.02f;

    private float actionDelley;

    /// <summary>Bonus points that are still to come.</summary>
    private float counter;
    private double timL;

    public static SetState actionCounter { get; set; }

    /// <summary>Seconds that the exercise has taken.</summary>
    public static float timeLeft { get; set; }

    /// <summary>Points for a quick end.</summary>
    public static float timeItog { get; private set; }

    /// <summary>Each has a <see cref="Target"/>.</summary>
    [SceneData] public List<SceneObject> setElement { get; set; } = [];

    [SceneData] public SetKind targetType { get; set; }

    /// <summary>The one that was chosen last.</summary>
    private int setIndex { get; set; } = 1;

    private static int Rounds => LevelManager.caseCount;

    private static int ShotsLeft => LevelManager.ShotsLeft;

    public static void Reset()
    {
        actionCounter = SetState.Waiting;
        timeLeft = timeItog = 0;
    }

    protected override void OnCreated() => Reset();

    protected override void OnFixedStep()
    {
        actionDelley += Step;
        switch (targetType)
        {
            case SetKind.OneByOne or SetKind.SlowlyOneByOne:
                StepOneByOne();
                break;
            case SetKind.AllAtOnce:
                StepAllAtOnce();
                break;
            case SetKind.GroupsOfFive:
                StepGroups();
                break;
            case SetKind.UntilUsedUp:
                StepUsedUp();
                break;
            case SetKind.Single:
                if (Rounds == 0) actionDelley = 0;
                else if (actionDelley > 5 && actionCounter == SetState.Waiting) Raise(0, restart: true);
                break;
            case SetKind.Pair:
                StepPair();
                break;
            case SetKind.Runners or SetKind.RareRunners:
                StepRunners();
                break;
        }
    }

    /// <summary>One at random, again and again; while the magazine is empty none comes up.</summary>
    private void StepOneByOne()
    {
        if (Rounds > 0 && actionDelley > 2.5f && actionCounter == SetState.Waiting)
        {
            actionCounter = SetState.Going;
            StartClock();
        }
        // A target that fell by its last hit says so; here that means only to go on.
        if (actionCounter == SetState.Fallen) actionCounter = SetState.Going;
        if (actionCounter != SetState.Waiting) RunClock();
        if (Rounds > 0 && actionDelley > (targetType == SetKind.SlowlyOneByOne ? 8 : 7) && actionCounter == SetState.Going) RaiseRandom();
        if (Rounds == 0 && ShotsLeft > 0)
        {
            actionDelley = 0;
            actionCounter = SetState.Between;
        }
        if (Rounds > 0 && actionDelley > 2.5f && actionCounter == SetState.Between && ShotsLeft > 0) actionCounter = SetState.Going;
    }

    /// <summary>All of them, and points for those who are quick.</summary>
    private void StepAllAtOnce()
    {
        if (Rounds > 0 && actionDelley > 2.5f && actionCounter == SetState.Waiting)
        {
            actionCounter = SetState.Between;
            StartClock();
        }
        if (Rounds > 0 && actionDelley > 3 && actionCounter == SetState.Between)
        {
            for (int i = 0; i < setElement.Count; i++) Raise(i, restart: false);
            actionCounter = SetState.GoesOn;
        }
        if (actionCounter == SetState.GoesOn) RunClock();
        if (actionCounter is >= SetState.Between and <= SetState.GoesOn && ShotsLeft <= 0)
        {
            int count = setElement.Count;
            GiveBonus([(2 * count, 20), (3 * count, 15), (4 * count, 10)]);
        }
        CountBonus();
    }

    /// <summary>Five neighbours at a time. Reloading is offered between two groups, when too few rounds are left for the next.</summary>
    private void StepGroups()
    {
        const int group = 5;
        if (Rounds > 4 && actionDelley > 2.5f && actionCounter == SetState.Waiting) actionCounter = SetState.Between;
        Mlook.set_btn_flag(Mlook.BTN.RELOAD, touch_btn_t.F_BLINK, false);
        if (Rounds > 4 && ShotsLeft > 0 && actionDelley > 8 && actionCounter == SetState.Between)
        {
            setIndex = group * Random.Shared.Next(setElement.Count / group);
            actionCounter = SetState.Going;
        }
        if (actionCounter == SetState.Going)
        {
            for (int i = 0; i < group; i++) Raise(setIndex + i, restart: false);
            actionCounter = SetState.Up;
            actionDelley = 0;
        }
        if (actionCounter == SetState.Up && actionDelley <= 8) return;
        // Whoever has fired too often before the first group would wait for it in vain.
        if (Rounds <= 4 && ShotsLeft >= 0) Mlook.set_btn_flag(Mlook.BTN.RELOAD, touch_btn_t.F_BLINK, true);
        else if (Rounds > 4 && actionCounter == SetState.Up) (actionCounter, actionDelley) = (SetState.Between, 2.5f);
    }

    /// <summary>One at a time, until it has had all its hits; points for those who are quick.</summary>
    private void StepUsedUp()
    {
        if (Rounds > 0 && actionDelley > 2 && actionCounter == SetState.Waiting)
        {
            LevelManager.fireTip = 2;
            RaiseChosen();
            actionCounter = SetState.Going;
            StartClock();
        }
        if (actionCounter is not (SetState.Waiting or SetState.CountingBonus)) RunClock();
        if (Rounds > 0 && actionDelley > 3 && actionCounter == SetState.GoesOn)
        {
            RaiseChosen();
            actionCounter = SetState.Up;
        }
        if (actionCounter == SetState.Fallen) (actionCounter, actionDelley) = (SetState.GoesOn, 2);
        if (actionCounter != SetState.CountingBonus && ShotsLeft > 0 && Rounds == 0) actionDelley = 2;
        if (actionCounter is >= SetState.Up and <= SetState.GoesOn && ShotsLeft <= 0) GiveBonus([(150, 75), (200, 50), (250, 25)]);
        CountBonus();
    }

    private void StepPair()
    {
        if (Rounds == 0)
        {
            actionCounter = SetState.Waiting;
            actionDelley = 0;
        }
        else if (actionDelley > 5 && actionCounter == SetState.Waiting)
        {
            Raise(0, restart: false);
            actionCounter = SetState.Between;
        }
        else if (actionDelley > 10 && actionCounter == SetState.Between)
        {
            Raise(1, restart: true);
            actionCounter = SetState.Waiting;
        }
    }

    /// <summary>One at random now and then; who is touched brings the next one at once.</summary>
    private void StepRunners()
    {
        float pause = targetType == SetKind.RareRunners ? 50 : 20;
        if (Rounds > 0 && (actionDelley > 2.5f && actionCounter == SetState.Waiting || actionDelley > pause && actionCounter == SetState.Between))
        {
            RaiseRandom();
            actionCounter = SetState.Between;
        }
        if (actionCounter == SetState.GoesOn)
        {
            actionDelley = targetType == SetKind.RareRunners ? 50 : 24;
            actionCounter = SetState.Between;
        }
    }
}
