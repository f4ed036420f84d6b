/*
 * Measures an exercise, turns its time into bonus points and passes ComeUp to targets, on behalf
 * of the step methods that OnFixedStep chooses. StartClock has to come before RunClock, whose
 * result GiveBonus rates. CountBonus then pays out one point a fixed step.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// The clock, the bonus, and telling targets to come up.
public sealed partial class T_SET_MANAGER
{
    private void StartClock()
    {
        timeLeft = 0;
        timL = Host.Clock.Time;
    }

    private void RunClock()
    {
        if (ShotsLeft > 0) timeLeft = (float)(Host.Clock.Time - timL);
    }

    /// <param name="steps">Points for an end within so many seconds, the quickest first.</param>
    private void GiveBonus(ReadOnlySpan<(int Seconds, int Points)> steps)
    {
        // With four targets at once the steps end at 8, 12 and 16 seconds: 8.6 rounds to 9 and
        // earns 15, while 17 earns nothing.
        int time = (int)MathF.Round(timeLeft), bonus = 0;
        foreach ((int seconds, int points) in steps)
        {
            if (time > seconds) continue;
            bonus = points;
            break;
        }
        timeItog = counter = bonus;
        actionCounter = SetState.CountingBonus;
        TOVBridge.echo($"Time bonus: {bonus}");
    }

    private void CountBonus()
    {
        if (actionCounter != SetState.CountingBonus || ShotsLeft > 0 || counter <= 0) return;
        counter--;
        LevelManager.Score++;
    }

    private void Raise(int index, bool restart)
    {
        if (index < setElement.Count && setElement[index].Get<Target>() is { } target) target.actionCounter = TargetState.ComeUp;
        if (restart) actionDelley = 0;
    }

    private void RaiseRandom()
    {
        setIndex = Random.Shared.Next(setElement.Count);
        Raise(setIndex, restart: true);
    }

    private void RaiseChosen()
    {
        // Raises the index drawn by the call before, then draws the next.
        Raise(setIndex, restart: false);
        setIndex = Random.Shared.Next(setElement.Count);
    }
}
