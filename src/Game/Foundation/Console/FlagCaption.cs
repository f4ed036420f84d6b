namespace Lockwork.Game.Foundation;

/// <summary>Something that can be switched on a firearm, and the button that does it.</summary>
public sealed class FlagCaption(uint maskA, uint maskB, ElementId captionId)
{
    /// <summary>Its bit in the features that a model's description lists; 0 when it needs none.</summary>
    public uint MaskA => maskA;

    /// <summary>Its bit in the features that are switched on in the scene.</summary>
    public uint MaskB => maskB;

    /// <summary>0 where no button has it.</summary>
    public ElementId CaptionId => captionId;

    /// <summary>The open model has it, and it can be switched now.</summary>
    public bool Available { get; set; }
}
