using System.Numerics;

namespace Lockwork.Game.Model;

// A turn of its own that a node keeps on top of what the animation does to it, as a cylinder does.
public partial class ModelNode
{
    /// <summary>Degrees about the node's own x axis, -360 to 360.</summary>
    public float SpinAngle { get; private set; }

    /// <summary>The angles that the animation gave the node, without its own turn.</summary>
    public Vector3 RestAngles { get; private set; } = new(999);

    /// <summary>Takes an angle, not a speed; it shows after <see cref="ApplySpin"/>.</summary>
    public void SetSpinSpeed(float angle) => SpinAngle = Util.WrapAngle(angle);

    /// <summary>Call it after each pose. The same angle again leaves the node where it is.</summary>
    public void ApplySpin()
    {
        if (SpinAngle == 0) return;
        if (Transform.Changed) RestAngles = Transform.LocalEulerAngles;
        else Transform.LocalEulerAngles = RestAngles;
        Transform.Rotate(Vector3.UnitX, SpinAngle);
        Transform.Changed = false;
    }
}
