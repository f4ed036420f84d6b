namespace Lockwork.Game.Scene;

// The cylinder that turns from chamber to chamber.
public partial class ModelScene
{
    public PartPoseRecord FirearmState { get; private set; } = new();

    /// <summary>Null for most firearms.</summary>
    public ModelNode? CylinderNode { get; private set; }

    /// <summary>In the order of their frames.</summary>
    public List<PoseSample> PoseHistory { get; } = [];

    /// <summary>The hammer falls on the current chamber. False when there is nothing in it.</summary>
    private bool TakeChamberShot() => true;

    /// <summary>The current chamber is empty, and wasn't fired by this shot. Never without a cylinder.</summary>
    private bool IsChamberSpent() => false;

    /// <summary>Finds the cylinder, and turns it back to where it was loaded.</summary>
    public void ResetCylinder() { }

    /// <summary>Turns end here; the next one begins where the cylinder stands.</summary>
    public void ResetTurn() { }

    /// <param name="spin">Shows it at once.</param>
    public void TurnCylinder(bool spin) { }

    public void TurnCylinderForFrame(float frame) { }

    public void SpinCylinderRandom() { }

    /// <summary>Once a frame, while it turns by itself.</summary>
    public void StepCylinderSpin() { }

    /// <param name="frame">-1 for that of the action.</param>
    public void RecordPoseSample(float frame = -1) { }

    public bool ApplyPoseHistory() => false;
}
