namespace Lockwork.Game.Scene;

// Playing what the firearm can do.
public partial class ModelScene
{
    /// <summary>The action that is being shown, if any.</summary>
    public MessageTimer? ActionRun { get; set; }

    /// <summary>By the scene's clock.</summary>
    public float ActionStartTime { get; private set; }

    /// <summary>Seconds.</summary>
    public float ActionDuration { get; private set; }

    /// <summary>No action is being shown.</summary>
    public bool IsAnimationIdle() => ActionRun == null;

    /// <summary>Gives the run; null when there is nothing to play, or it is being played already.</summary>
    /// <param name="tag">Comes with the message at the end.</param>
    public MessageTimer? PlayAction(ModelAction? action, MessageSubId tag, bool reverse = false, MessageSender? sender = null) => null;

    public void EndActionRun() { }

    /// <summary>Loads the firearm, in the way that its state asks for.</summary>
    public void PlayReadyAction() { }

    // What is possible now

    public bool IsActionBlocked() => false;
    public bool CanFire() => false;
    public bool CanReload() => false;
    public bool CanUnloadRound() => false;
    public bool CanCycleChamber() => false;

    /// <summary>After a shot, the action has to be cycled by hand.</summary>
    public bool MustCycleAction() => false;

    /// <summary>Shows how many rounds it fires, and fires on while the trigger is held.</summary>
    public bool UsesRoundCounting() => false;

    /// <summary>The player looks over the firearm into the live picture: a tap anywhere fires.</summary>
    public bool IsBackdropFiring() => Activity == SceneActivity.Operate && (BackdropFlags & BackdropFlags.AimsBare) == BackdropFlags.AimsBare;
}
