/*
 * Blocks the rifle after each shot until its bolt timers have run; after an aimed one Event3
 * widens the view, and Raise brings the sights back once Event1 sets Ready, if zoom is still on
 * and rounds are left.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>A rifle with a bolt: the eye leaves the sights to work it.</summary>
public sealed class weapon_manager_BAR : CycledWeapon
{
    protected override bool SlowsGradually => false;

    protected override void StepMechanism()
    {
        if (Host.Input.WentDown(1)) p2fireFlag = 0;
    }

    protected override void Lower()
    {
        base.Lower();
        p2fireFlag = 0;
    }

    protected override void AfterShot(bool isAimed, bool isLast)
    {
        LevelManager.ShotsLeft--;
        CallLater(EventSound, isAimed ? s_delley_2 : s_delley_1);
        // The last round leaves this sound to ReloadEmpty.
        if (!isLast) CallLater(EventSound1, isAimed ? s_delley_4 : s_delley_3);
        if (isAimed)
        {
            CallLater(Event3, s_delley_1);
            // Makes the next Raise keep the sway timer.
            if (!isLast) p2fireFlag = 1;
        }
        Cycle(isAimed ? s_delley_6 : s_delley_4);
    }

    protected override void ReloadEmpty()
    {
        CallLater(EventSound4, s_delley_7);
        CallLater(EventSound3, s_delley_8);
        CallLater(EventSound1, s_delley_9);
        CallLater(Event1, s_delley_5);
    }
}
