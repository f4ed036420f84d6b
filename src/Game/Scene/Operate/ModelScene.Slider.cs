namespace Lockwork.Game.Scene;

// The slider of slow motion: it takes the moment in hand, forwards and backwards.
public partial class ModelScene
{
    /// <summary>What the rules have changed since the action began, by the records' texts.</summary>
    public Dictionary<string, PartStateRecord> PartStates { get; } = [];

    /// <summary>Null while it isn't there.</summary>
    public UiControl? ActionProgress { get; private set; }

    /// <summary>Each once, and not while the slider takes them back.</summary>
    public void AddPartState(PartStateRecord record) { }

    /// <summary>Puts the slider and its button on the screen, while there is an action.</summary>
    public void BuildActionProgress() { }

    public void RemoveActionControls() { }

    /// <summary>What goes along with the action waits with it.</summary>
    public void SyncActionHold() { }

    /// <param name="percent">Of the action.</param>
    public void ScrubActionRun(float percent) { }
}
