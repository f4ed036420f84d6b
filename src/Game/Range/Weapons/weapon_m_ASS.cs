/*
 * Adds a fire selector to the common weapon. LevelManager.fireTip holds the mode, 1 for single
 * shots and otherwise automatic, while fireTypeFlag holds the mode last shown on the lever.
 * StepMechanism compares the two before WantsShot decides on a shot, and the timers of Reload
 * refill the count and end the Reloading state.
 */
using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>A rifle that fires single shots or by itself, as its lever says.</summary>
public sealed class weapon_m_ASS : RangeWeapon
{
    private const float AutomaticShots = 640;

    private int fireTypeFlag;

    [SceneData] public SceneObject? SafetyLever { get; set; }

    /// <summary>How the lever lies, in degrees.</summary>
    [SceneData] public Vector3 semiV3 { get; set; }

    /// <inheritdoc cref="semiV3"/>
    [SceneData] public Vector3 autoV3 { get; set; }

    protected override bool HasMode => true;

    protected override void OnStart()
    {
        base.OnStart();
        // Equal from the start, so the first frame neither turns the lever nor clicks.
        fireTypeFlag = LevelManager.fireTip;
    }

    protected override void StepMechanism()
    {
        // Zero differs from a nonzero fireTip, so a press turns the lever and clicks even if
        // fireTip is the same as before.
        if (Mlook.get_btn_state(Mlook.BTN.MODE) == TOUCH_BTN_STATE.PRESS) fireTypeFlag = 0;
        if (fireTypeFlag != LevelManager.fireTip) SemiAuto();
    }

    /// <summary>
    /// At a fireRate of 60, single shots need a new press and 60 / 180 = 0.33 s; automatic ones
    /// need FIRE held and 60 / 640 = 0.094 s.
    /// </summary>
    protected override bool WantsShot(TOUCH_BTN_STATE fire) => LevelManager.fireTip == 1
        ? base.WantsShot(fire)
        : fire is TOUCH_BTN_STATE.DOWN_INSIDE or TOUCH_BTN_STATE.DOWN_OUTSIDE && actionDelley >= fireRate / AutomaticShots;

    protected override void Raise()
    {
        base.Raise();
        HoldStill();
    }

    protected override void Lower()
    {
        fovKey = ZoomingOut;
        // Queued, not played: the last aimed shot and this call fall in one frame, and Play would
        // cut off the clip of that shot.
        if ((caseCounter == 0 ? p2_p1_E : p2_p1) is { } clip) Player?.Queue(clip.Name);
        actionCounter = WeaponState.Ready;
        HoldStill();
    }

    protected override void FireEmpty(bool isAimed)
    {
        // A held FIRE would otherwise click again at each automatic interval.
        if (LevelManager.fireTip != 1) return;
        Play(isAimed ? p2_idle_E : p1_idle_E);
        EventSound();
    }

    protected override void AfterShot(bool isAimed, bool isLast)
    {
        LevelManager.ShotsLeft--;
        if (isLast) CallLater(EventSound, s_delley_1);
    }

    protected override void Reload()
    {
        bool isEmpty = caseCounter == 0;
        StartReload(isEmpty ? reload_E : reload);
        CallLater(EventSound1, s_delley_3);
        if (isEmpty)
        {
            CallLater(EventSound2, s_delley_4);
            CallLater(EventSound3, s_delley_5);
            CallLater(EventSound4, s_delley_6);
        }
        else CallLater(EventSound5, s_delley_4);
        CallLater(Event1, isEmpty ? 2.5f : 1.6f);
    }

    protected override void EventSound5()
    {
        Sound(2);
        caseCounter = magazine + 1;
    }

    private void SemiAuto()
    {
        SafetyLever?.Transform.LocalEulerAngles = LevelManager.fireTip == 1 ? semiV3 : autoV3;
        if (fireSoundL != null) gun_dinamic?.PlayOnce(fireSoundL);
        fireTypeFlag = LevelManager.fireTip;
    }
}
