using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>How a firearm stands: its cylinder and what firing has done so far. Copied with <c>with</c> into the history of poses.</summary>
public sealed record PartPoseRecord
{
    /// <summary>One bit for each loaded chamber.</summary>
    public uint Mask { get; set; }

    /// <summary>The current chamber.</summary>
    public int Index { get; set; }

    // The cylinder turns from one angle to the other while an action runs from one frame to the other.
    public float TurnStartFrame { get; set; }
    public float TurnEndFrame { get; set; }
    public float TurnStartAngle { get; set; }
    public float TurnEndAngle { get; set; }

    /// <summary>Where the cylinder was left by earlier turns.</summary>
    public float AngleOffset { get; set; }

    /// <summary>Above 0 the cylinder keeps turning.</summary>
    public float SpinRate { get; set; }

    public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;

    /// <summary>The current chamber is empty.</summary>
    public bool IsBitClear => (Mask >> Index & 1) == 0;
}
