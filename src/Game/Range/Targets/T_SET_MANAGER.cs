using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Leads an exercise: says which target comes up when, and keeps its time.</summary>
public sealed partial class T_SET_MANAGER : Component
{
    private const float Step = 0.02f;

    /// <summary>The bonus is being counted into the score, a point at a time.</summary>
    public const int CountingBonus = 11;

    private float actionDelley;

    /// <summary>1 while the clock runs; then the bonus points that are still to come.</summary>
    private float counter;
    private double timL;

    /// <summary>What it means differs from one type to the next.</summary>
    public static int actionCounter { get; set; }

    /// <summary>Seconds that the exercise has taken.</summary>
    public static float timeLeft { get; set; }

    /// <summary>Points for a quick end.</summary>
    public static float timeItog { get; private set; }

    /// <summary>Each has a <see cref="Target"/>.</summary>
    [SceneData] public List<SceneObject> setElement { get; set; } = [];

    [SceneData] public int targetType { get; set; }

    /// <summary>The one that was chosen last.</summary>
    public int setIndex { get; private set; } = 1;

    private static int Rounds => LevelManager.caseCount;

    private static int ShotsLeft => LevelManager.ShotsLeft;

    public static void Reset()
    {
        actionCounter = 0;
        timeLeft = timeItog = 0;
    }

    protected override void OnCreated() => Reset();

    protected override void OnFixedStep()
    {
        actionDelley += Step;
        switch (targetType)
        {
            case 3 or 8:
                StepOneByOne();
                break;
            case 5:
                StepAllAtOnce();
                break;
            case 6:
                StepGroups();
                break;
            case 7:
                StepUsedUp();
                break;
            case 9:
                if (Rounds == 0) actionDelley = 0;
                else if (actionDelley > 5 && actionCounter == 0) Raise(0, restart: true);
                break;
            case 10:
                StepPair();
                break;
            case 11 or 12:
                StepRunners();
                break;
        }
    }

    /// <summary>One at random, again and again; an empty magazine stops all.</summary>
    private void StepOneByOne()
    {
        if (Rounds > 0 && actionDelley > 2.5f && actionCounter == 0)
        {
            actionCounter = 2;
            StartClock();
        }
        // A target that fell by its last hit says so; here that means only to go on.
        if (actionCounter == 4) actionCounter = 2;
        if (counter == 1) RunClock();
        if (Rounds > 0 && actionDelley > (targetType == 8 ? 8 : 7) && actionCounter == 2) RaiseRandom();
        if (Rounds == 0 && ShotsLeft > 0)
        {
            actionDelley = counter = 0;
            actionCounter = 1;
        }
        if (Rounds > 0 && actionDelley > 2.5f && actionCounter == 1 && ShotsLeft > 0)
        {
            actionCounter = 2;
            counter = 1;
        }
    }

    /// <summary>All of them, and points for those who are quick.</summary>
    private void StepAllAtOnce()
    {
        if (Rounds > 0 && actionDelley > 2.5f && actionCounter == 0)
        {
            actionCounter = 1;
            StartClock();
            counter = 0;
        }
        if (Rounds > 0 && actionDelley > 3 && actionCounter == 1)
        {
            for (int i = 0; i < setElement.Count; i++) Raise(i, restart: false);
            actionCounter = 10;
            counter = 0;
        }
        if (actionCounter == 10) RunClock();
        if (actionCounter is >= 1 and <= 10 && ShotsLeft <= 0)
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
        if (Rounds > 4 && actionDelley > 2.5f && actionCounter == 0) actionCounter = 1;
        Mlook.set_btn_flag(Mlook.BTN.RELOAD, touch_btn_t.F_BLINK, false);
        if (Rounds > 4 && ShotsLeft > 0 && actionDelley > 8 && actionCounter == 1)
        {
            setIndex = group * Random.Shared.Next(setElement.Count / group);
            actionCounter = 2;
        }
        if (actionCounter == 2)
        {
            for (int i = 0; i < group; i++) Raise(setIndex + i, restart: false);
            actionCounter = 3;
            actionDelley = 0;
        }
        if (actionCounter == 3 && actionDelley <= 8) return;
        // Whoever has fired too often before the first group would wait for it in vain.
        if (Rounds <= 4 && ShotsLeft >= 0) Mlook.set_btn_flag(Mlook.BTN.RELOAD, touch_btn_t.F_BLINK, true);
        else if (Rounds > 4 && actionCounter == 3) (actionCounter, actionDelley) = (1, 2.5f);
    }

    /// <summary>One at a time, until it has had all its hits; points for those who are quick.</summary>
    private void StepUsedUp()
    {
        if (Rounds > 0 && actionDelley > 2 && actionCounter == 0)
        {
            LevelManager.fireTip = 2;
            RaiseChosen();
            actionCounter = 2;
            StartClock();
        }
        if (counter == 1 && actionCounter != CountingBonus) RunClock();
        if (Rounds > 0 && actionDelley > 3 && actionCounter == 10)
        {
            RaiseChosen();
            actionCounter = 3;
        }
        if (actionCounter == 4) (actionCounter, actionDelley) = (10, 2);
        if (actionCounter != CountingBonus && ShotsLeft > 0)
        {
            if (Rounds == 0) (actionDelley, counter) = (2, 0);
            else if (actionDelley > 2.5f) counter = 1;
        }
        if (actionCounter is >= 3 and <= 10 && ShotsLeft <= 0) GiveBonus([(150, 75), (200, 50), (250, 25)]);
        CountBonus();
    }

    private void StepPair()
    {
        if (Rounds == 0)
        {
            actionCounter = 0;
            actionDelley = 0;
        }
        else if (actionDelley > 5 && actionCounter == 0)
        {
            Raise(0, restart: false);
            actionCounter = 1;
        }
        else if (actionDelley > 10 && actionCounter == 1)
        {
            Raise(1, restart: true);
            actionCounter = 0;
        }
    }

    /// <summary>One at random now and then; who is touched brings the next one at once.</summary>
    private void StepRunners()
    {
        float pause = targetType == 12 ? 50 : 20;
        if (Rounds > 0 && (actionDelley > 2.5f && actionCounter == 0 || actionDelley > pause && actionCounter == 1))
        {
            RaiseRandom();
            actionCounter = 1;
        }
        if (actionCounter == 10)
        {
            actionDelley = targetType == 12 ? 50 : 24;
            actionCounter = 1;
        }
    }
}
