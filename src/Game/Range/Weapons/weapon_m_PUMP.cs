/*
 * Times pumping and reloading with CallLater: a hip shot blocks firing through Cycle, while an
 * aimed one leaves the weapon Aimed.
 */
namespace Lockwork.Game.ShootingRange;

/// <summary>A shotgun that is pumped, and filled a shell at a time.</summary>
public sealed class weapon_m_PUMP : CycledWeapon
{
    protected override void FireEmpty(bool isAimed)
    {
        if (!isAimed) base.FireEmpty(isAimed);
        else if (LevelManager.fireTip == 1)
        {
            Play(p2_idle_E);
            EventSound();
        }
    }

    protected override void AfterShot(bool isAimed, bool isLast)
    {
        LevelManager.ShotsLeft--;
        CallLater(EventSound, s_delley_1);
        CallLater(EventSound1, s_delley_2);
        // s_delley_3 also times the first shell sound of ReloadEmpty.
        if (!isAimed) Cycle(s_delley_3);
        else if (!isLast) p2fireFlag = 1;
    }

    protected override void ReloadEmpty()
    {
        foreach (float seconds in (ReadOnlySpan<float>)[s_delley_3, s_delley_4, s_delley_5, s_delley_6, s_delley_7]) CallLater(EventSound3, seconds);
        CallLater(EventSound, s_delley_8);
        // The count jumps from 0 to magazine here, not shell by shell, at the same delay that
        // makes the weapon Ready.
        CallLater(EventSound4, s_delley_9);
        CallLater(Event1, s_delley_9);
    }
}
