using Lockwork.Engine.Animation;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>A weapon in the shooter's hands: what a press of FIRE, ZOOM, BREATH and RELOAD does.</summary>
public abstract partial class RangeWeapon : Component
{
    /// <summary>Seconds: two or three frames.</summary>
    private const float FlashTime = 0.025f;

    private const int PuffsOfSmoke = 3;

    /// <summary>Seconds between two shots are the rate through this.</summary>
    private const float SingleShots = 180;

    /// <summary>Rounds of a full magazine.</summary>
    [SceneData] public int magazine { get; set; } = 7;

    [SceneData] public float fireRate { get; set; } = 60;

    /// <summary>How far shots may stray.</summary>
    [SceneData] public int Acuracy { get; set; }

    // At the hip and aimed; for the last round and for an empty weapon there are others.
    [SceneData] public AnimationClip? reload, reload_E, p1_idle, p1_fire, p1_p2, p2_idle, p2_fire, p2_p1, p1_fire_L, p2_fire_L, p1_idle_E, p1_p2_E, p2_idle_E, p2_p1_E;

    [SceneData] public AudioSource? gun_dinamic { get; set; }
    [SceneData] public AudioSource? event_dinamic { get; set; }
    [SceneData] public AudioClip? fireSound { get; set; }
    [SceneData] public AudioClip? fireSoundL { get; set; }
    [SceneData] public List<AudioClip> evSound { get; set; } = [];

    // Seconds until sounds and changes of the mechanism.
    [SceneData] public float s_delley_1, s_delley_2, s_delley_3, s_delley_4, s_delley_5, s_delley_6, s_delley_7, s_delley_8, s_delley_9;

    /// <summary>The flash.</summary>
    [SceneData] public SceneObject? muzle { get; set; }

    /// <summary>At the muzzle; stays in the air when the weapon moves on.</summary>
    [SceneData] public ParticleSystem? smoke { get; set; }

    public WeaponState actionCounter { get; protected set; }

    /// <summary>Rounds in it.</summary>
    public int caseCounter { get; protected set; }

    /// <summary>Seconds since the last shot.</summary>
    public float actionDelley { get; private set; }

    public override int StepOrder => StepOrders.RangeWeapon;

    protected AnimationPlayer? Player { get; private set; }

    /// <summary>An empty weapon that is aimed comes down by itself.</summary>
    protected virtual bool LowersWhenEmpty => true;

    protected virtual bool HasMode => false;

    protected override void OnStart()
    {
        Player = Object.Find<AnimationPlayer>();
        muzle?.Active = false;
        caseCounter = magazine;
        ShootingEmiter.acuracy = Acuracy;
        TargetCamera?.Object.Active = false;
        fovKey = AtHip;
        if (Host.Settings.GetText(RangeKeys.Version) != "")
        {
            gun_dinamic?.Volume = LevelManager.SoundVolume;
            event_dinamic?.Volume = LevelManager.SoundVolume;
        }
        if (!HasMode) Mlook.enable_bnt(Mlook.BTN.MODE, false);
        Play(p1_idle);
    }

    protected override void OnFrame()
    {
        TOUCH_BTN_STATE fire = Mlook.get_btn_state(Mlook.BTN.FIRE);
        actionDelley += Host.Clock.FrameTime;
        if (actionDelley > FlashTime) muzle?.Active = false;
        maxSens = LevelManager.mouseSens;
        minSens = LevelManager.mouseSens2 > 0 ? LevelManager.mouseSens2 : 1;
        StepMechanism();
        if (Mlook.zoom_activated && actionCounter == WeaponState.Ready) Raise();
        if (Mlook.zoom_disabled && actionCounter == WeaponState.Aimed) Lower();
        bool fires = LevelManager.ShotsLeft >= 1 && WantsShot(fire);
        if (fires && actionCounter == WeaponState.Ready) Fire(isAimed: false);
        // A shot breaks off neither a reload nor the shooter who works the action.
        else if (actionCounter == WeaponState.Aimed && Mlook.zoom_activated)
        {
            if (Mlook.get_btn_state(Mlook.BTN.BREATH) == TOUCH_BTN_STATE.PRESS) HoldStill();
            if (fires) Fire(isAimed: true);
        }
        if (Mlook.get_btn_state(Mlook.BTN.RELOAD) == TOUCH_BTN_STATE.PRESS && actionCounter == WeaponState.Ready) TryReload();
        if (actionCounter == WeaponState.Aimed && caseCounter == 0 && LowersWhenEmpty) Lower();
        // Last: the figure changes in the frame of the shot.
        LevelManager.caseCount = caseCounter;
    }

    /// <summary>Before anything is fired in this frame.</summary>
    protected virtual void StepMechanism() { }

    protected virtual bool WantsShot(TOUCH_BTN_STATE fire) => fire == TOUCH_BTN_STATE.PRESS && actionDelley >= fireRate / SingleShots;

    protected virtual void Raise()
    {
        if (caseCounter > 0)
        {
            fovKey = ZoomingIn;
            if (p1_p2 != null) Player?.Queue(p1_p2.Name);
            actionCounter = WeaponState.Aimed;
        }
        HandsWawing.timeCount = Host.Clock.Time + 1;
    }

    protected virtual void Lower()
    {
        fovKey = ZoomingOut;
        Play(caseCounter == 0 ? p2_p1_E : p2_p1);
        actionCounter = WeaponState.Ready;
        HoldStill();
    }

    private void Fire(bool isAimed)
    {
        actionDelley = 0;
        if (caseCounter == 0)
        {
            FireEmpty(isAimed);
            return;
        }
        bool isLast = caseCounter == 1;
        ShootingEmiter.actionCounter = 1;
        Play(isAimed ? isLast ? p2_fire_L : p2_fire : isLast ? p1_fire_L : p1_fire);
        muzle?.Active = true;
        smoke?.Emit(PuffsOfSmoke);
        if (fireSound != null) gun_dinamic?.PlayOnce(fireSound, varied: true);
        if (--caseCounter == 0) OfferReload(true);
        AfterShot(isAimed, isLast);
    }

    /// <summary>A click, and nothing is counted.</summary>
    protected virtual void FireEmpty(bool isAimed)
    {
        Play(isAimed ? p2_idle_E : p1_idle_E);
        EventSound1();
    }

    protected virtual void AfterShot(bool isAimed, bool isLast)
    {
        LevelManager.ShotsLeft--;
        if (isLast) CallLater(EventSound1, s_delley_1);
    }

    /// <summary>Only a weapon at rest is reloaded.</summary>
    private void TryReload()
    {
        if (Player is { IsPlaying: true } || LevelManager.ShotsLeft < 1) return;
        Reload();
    }

    protected abstract void Reload();

    protected void StartReload(AnimationClip? clip)
    {
        Play(clip);
        actionCounter = WeaponState.Reloading;
        if (caseCounter == 0) OfferReload(false);
        HoldStill();
    }

    private static void OfferReload(bool on) => Mlook.set_btn_flag(Mlook.BTN.RELOAD, touch_btn_t.F_BLINK, on);

    /// <summary>The hands rest for two seconds.</summary>
    protected static void HoldStill() => HandsWawing.timeCount = Host.Clock.Time;

    protected void Play(AnimationClip? clip)
    {
        if (clip != null) Player?.Play(clip.Name);
    }

    protected void Sound(int number)
    {
        if (number < evSound.Count) event_dinamic?.PlayOnce(evSound[number]);
    }

    protected void EventSound() => Sound(0);

    protected void EventSound1() => Sound(1);

    protected void EventSound2() => Sound(2);

    protected void EventSound3() => Sound(3);

    /// <summary>The magazine is home.</summary>
    protected void EventSound4()
    {
        Sound(4);
        caseCounter = magazine;
    }

    /// <summary>The same, with a round still in the chamber.</summary>
    protected virtual void EventSound5()
    {
        Sound(4);
        caseCounter = magazine + 1;
    }

    protected void Event1() => actionCounter = WeaponState.Ready;

    /// <summary>The eye leaves the sights.</summary>
    protected void Event3() => fovKey = ZoomingOut;
}
