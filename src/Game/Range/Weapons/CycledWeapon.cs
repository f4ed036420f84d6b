namespace Lockwork.Game.ShootingRange;

/// <summary>A weapon whose shooter has to work it after each shot, and only reloads it when it is empty.</summary>
public abstract class CycledWeapon : RangeWeapon
{
    /// <summary>1 after an aimed shot: coming back to the sights doesn't steady the hands.</summary>
    protected int p2fireFlag { get; set; }

    protected override float ExtraZoom => 0;

    protected override void Raise()
    {
        double kept = HandsWawing.timeCount;
        base.Raise();
        if (p2fireFlag == 1) HandsWawing.timeCount = kept;
        else HoldStill();
    }

    protected override void StepMechanism()
    {
        if (Mlook.zoom_disabled) p2fireFlag = 0;
    }

    protected override void FireEmpty(bool isAimed)
    {
        Play(isAimed ? p2_idle_E : p1_idle_E);
        if (fireSoundL != null) gun_dinamic?.PlayOnce(fireSoundL);
    }

    protected override void Reload()
    {
        if (caseCounter > 0) return;
        StartReload(reload_E);
        ReloadEmpty();
    }

    protected abstract void ReloadEmpty();

    /// <summary>Nothing can be fired from the hip until the action is closed again.</summary>
    protected void Cycle(float seconds)
    {
        actionCounter = WeaponState.Cycling;
        CallLater(Event1, seconds);
    }
}
