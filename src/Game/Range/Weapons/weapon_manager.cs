/*
 * Plays the reload of a pistol as timed sounds, leaving all else to RangeWeapon.
 */
namespace Lockwork.Game.ShootingRange;

/// <summary>A pistol that loads itself.</summary>
public sealed class weapon_manager : RangeWeapon
{
    protected override void Reload()
    {
        bool isEmpty = caseCounter == 0;
        StartReload(isEmpty ? reload_E : reload);
        CallLater(EventSound2, s_delley_3);
        CallLater(EventSound3, s_delley_4);
        // With a magazine of 7, an empty pistol ends with 7 rounds, a loaded one with 7 + 1 = 8.
        if (isEmpty)
        {
            CallLater(EventSound4, s_delley_5);
            CallLater(EventSound1, s_delley_6);
        }
        else CallLater(EventSound5, s_delley_5);
        CallLater(Event1, isEmpty ? 1.8f : 1.4f);
    }
}
