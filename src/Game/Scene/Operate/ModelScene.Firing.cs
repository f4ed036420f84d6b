namespace Lockwork.Game.Scene;

// One shot, and many.
public partial class ModelScene
{
    /// <summary>The shot that is being shown, or what goes on while something is held.</summary>
    public MessageTimer? FireRun { get; set; }

    public int ShotCount { get; private set; }
    public bool ShotInProgress { get; private set; }
    public bool TriggerHeld { get; set; }

    /// <summary>The firearm does something as long as it is held.</summary>
    public bool HoldActive { get; private set; }

    /// <summary>Shots of this burst.</summary>
    public int BurstCount { get; private set; }

    /// <summary>Seconds since the last automatic shot.</summary>
    public float AutoFireTimer { get; private set; }

    public void FireShot() { }

    /// <summary>Once a frame while the firearm is operated: fires on, and turns the cylinder.</summary>
    /// <param name="seconds">Of the scene's own time.</param>
    public void StepFiring(float seconds) { }

    /// <summary>Throws an empty case out, or a whole round.</summary>
    /// <param name="frame">Of the rule: with the shot it tells one case from the next.</param>
    /// <param name="side">0 or 1.</param>
    /// <param name="steady">Not at the speed that the description sets.</param>
    private void EjectCasing(int frame, string part, int side, bool steady) { }

    /// <summary>The node that gives a hint moves along with the others now.</summary>
    private bool AreHintsSuppressed() => true;

    /// <summary>A press that ended without a release doesn't fire on.</summary>
    public void ReleaseTrigger() => TriggerHeld = false;

    /// <summary>As nobody had ever fired.</summary>
    private void ResetFiring() { }
}
