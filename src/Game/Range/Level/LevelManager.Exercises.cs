using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// From START to the result.
public sealed partial class LevelManager
{
    /// <summary>Seconds before an exercise begins, and after its last shot.</summary>
    private const float Preparing = 2, Closing = 5;

    private static readonly Vector3 shooter = new(0, 1.09f, -5.4f);

    private int min_10, min_1, sec_10, sec_1;

    /// <summary>What START does.</summary>
    public void Begin(int row)
    {
        // An earlier exercise may still have been closing.
        CancelCalls();
        targetIndex = row;
        rows[row].Starts++;
        fireTip = 1;
        actionCounter = RangeState.Changing;
        LoadTarget();
    }

    private void LoadTarget()
    {
        ClearFigures();
        Score = 0;
        T_SET_MANAGER.actionCounter = SetState.Waiting;
        ShowMenu(false);
        Target[targetIndex].Place(Transform.Position, Transform.Rotation);
        FPCweapon?.Place(shooter, Transform.FromEuler(new Vector3(0, 180, 0)));
        CallLater(StartExercise, Preparing);
    }

    private void StartExercise()
    {
        Siren();
        ShotsLeft = TarHitCouter[targetIndex];
        actionCounter = RangeState.Running;
    }

    /// <summary>Shots are used up: a moment to look at the boards.</summary>
    private void EndExercise()
    {
        hitPoint = 0;
        Siren();
        actionCounter = RangeState.Changing;
        CallLater(Return2menu, Closing);
    }

    private void AbandonExercise()
    {
        ClearFigures();
        caseCount = 0;
        ShotsLeft = 0;
        buttonDelley = 0;
        actionCounter = RangeState.Menu;
        ShowMenu(true);
    }

    private void Return2menu()
    {
        AchivmentControl();
        StoreResults();
        ClearFigures();
        T_SET_MANAGER.actionCounter = SetState.Waiting;
        T_SET_MANAGER.timeLeft = 0;
        caseCount = 0;
        actionCounter = RangeState.Menu;
        ShowMenu(true);
    }

    private void AchivmentControl()
    {
        ExerciseRow row = rows[targetIndex];
        row.Best = Math.Max(row.Best, Score);
        if (row.Best >= achivPoint[targetIndex]) row.achivFlag = 1;
    }

    /// <summary>Writes what the visit has brought; the game sees it, and takes the level away.</summary>
    private void UnloadRange()
    {
        is_unloaded = true;
        StoreResults();
        StoreSensitivity();
        Host.Settings.Set(RangeKeys.Ended, 1);
        GiveLightBack();
    }

    /// <summary>After each exercise too: who closes the window loses only the one that is running.</summary>
    private void StoreResults()
    {
        Host.Settings.Set(RangeKeys.Results, string.Join(',', rows.Select(row => row.achivFlag.ToString(CultureInfo.InvariantCulture))));
        Host.Settings.Set(RangeKeys.Score, Total());
    }

    /// <summary>The menu has its own camera, ears and music.</summary>
    private void ShowMenu(bool on)
    {
        cameraMain?.Active = on;
        Listn?.Active = on;
        dinamic?.Object.Active = on;
    }

    private void ClearFigures()
    {
        hitCount = hitPoint = 0;
        min_10 = min_1 = sec_10 = sec_1 = 0;
    }

    private void Siren()
    {
        if (finishSiren != null) dinamic2?.PlayOnce(finishSiren);
    }

    /// <summary>Follows the exercise's clock, one carry a frame.</summary>
    private void Timer()
    {
        int seconds = (int)MathF.Round(T_SET_MANAGER.timeLeft);
        sec_1 = seconds - 10 * sec_10 - 60 * min_1 - 600 * min_10;
        if (sec_1 >= 10) (sec_1, sec_10) = (0, sec_10 + 1);
        if (sec_10 >= 6) (sec_10, min_1) = (0, min_1 + 1);
        if (min_1 > 9) (min_1, min_10) = (0, min_10 >= 5 ? 0 : min_10 + 1);
    }
}
