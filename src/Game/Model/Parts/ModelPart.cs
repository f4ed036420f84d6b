using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>A piece of the model that the player can take off and put back.</summary>
public sealed partial class ModelPart : ModelNode
{
    /// <summary>Frames a second at which parts move, whatever the clip's own rate.</summary>
    public const float FrameRate = 25;

    public PartFlags Flags { get; set; }
    public PartFlags2 Flags2 { get; private set; }

    // The move of a part that is under way.

    /// <summary>Tells its track from those of other parts that move.</summary>
    public int MoveSlot { get; set; }

    /// <summary>Null takes the track of its slot.</summary>
    public string? TrackName { get; set; }

    public float Frame { get; set; }

    /// <summary>The last whole frame posed.</summary>
    public int LastFrame { get; set; }

    /// <summary>Part of a drill's move that is done; -1 before it.</summary>
    public float Progress { get; set; } = -1;

    /// <summary>The number of the move that took it off.</summary>
    public uint MoveStamp { get; set; }

    /// <summary>How many parts come off with it, itself included.</summary>
    public int CountWeight { get; set; } = 1;

    /// <summary>Where a tap last met it, in its own space: there the gauge of the timing drill rides along.</summary>
    public Vector3 TapPoint { get; set; }

    /// <summary>The engine's frame in which a tap last selected it.</summary>
    public int LastPickFrame { get; set; }

    public bool HasFrameRange => StartFrame < EndFrame;

    public bool IsMoved => (Flags & PartFlags.Moved) != 0;

    public static bool IsObjectMoved(SceneObject thing) => thing.Get<ModelPart>()?.IsMoved == true;

    /// <summary>Notes that the part is off. In the field strip some parts always count as on.</summary>
    public void MarkMoved(uint stamp)
    {
        if (IsLeftInFieldStrip) return;
        MoveStamp = stamp;
        Flags |= PartFlags.Moved;
    }

    public void ResetProgress() => Progress = -1;

    /// <summary>The part that it lies directly under.</summary>
    public ModelPart? GetParentPart() => HasRenderedParent() ? Object.Parent!.Get<ModelPart>() : null;

    /// <summary>Whether the part counts: pieces that are fixed to others don't, nor does the one that carries them all.</summary>
    public bool IsFixedSubpart()
    {
        if (HasStateFlag(NodeFlags.Private) || (Flags & PartFlags.Attached) != 0) return false;
        if (!IsLeftInFieldStrip) return HasRenderedParent();
        if (HasFrameRange) return false;
        // It comes off with the part above it that moves.
        for (ModelNode carried = this; carried.HasRenderedParent();)
        {
            SceneObject above = carried.Object.Parent!;
            if (above.Get<ModelPart>() is not { } part)
            {
                DevConsole.LogPlain($"{above.Name} carries {Object.Name} and is no part");
                return false;
            }
            if ((part.Flags2 & Scene.StripLetters) != 0) return true;
            if (part.HasFrameRange) return false;
            carried = part;
        }
        return false;
    }

    /// <summary>Seconds.</summary>
    public float GetAnimationDuration() => (EndFrame - StartFrame) / (Speed * FrameRate);

    /// <summary>Frames a second. Long moves are sped up, so that none takes longer than about 27 seconds.</summary>
    public float GetPlaybackRate() =>
        MathF.Max(GameDefs.PartAnimationSpeed * FrameRate * Speed, (EndFrame - StartFrame) * 0.0375f);

    /// <summary>Which part of the move leads up to the mark of a drill: 0.3, but not more than half a second.</summary>
    public float GetLeadFraction() =>
        HasFrameRange ? MathF.Min(0.3f, 0.5f / GetAnimationDuration()) : 0.3f;

    /// <summary>How far the camera stands from the part, as against others.</summary>
    public float GetCameraDistanceFactor()
    {
        ReadOnlySpan<PartFlags> flags = Scene.Moves.IsDisassemblyDirection()
            ? [PartFlags.TakeApartFar, PartFlags.TakeApartFarther, PartFlags.TakeApartNear, PartFlags.TakeApartNearer, PartFlags.TakeApartNearest]
            : [PartFlags.AssembleFar, PartFlags.AssembleFarther, PartFlags.AssembleNear, PartFlags.AssembleNearer, PartFlags.AssembleNearest];
        ReadOnlySpan<float> factors = [1.5f, 2.5f, 0.7f, 0.5f, 0.25f];
        for (int i = 0; i < flags.Length; i++)
            if ((Flags & flags[i]) != 0) return factors[i];
        return 1;
    }

    /// <summary>The middle of everything that shows of the part and below it.</summary>
    public Vector3 GetVisualCenter()
    {
        Vector3 sum = Vector3.Zero;
        int count = 0;
        foreach (ModelNode node in Object.FindAll<ModelNode>())
        {
            if (!node.IsVisible() || node.HasStateFlag(NodeFlags.Private)) continue;
            sum += node.Renderer.Bounds.Centre;
            count++;
        }
        return count == 0 ? Transform.Position : sum / count;
    }

    /// <summary>There is nothing to see of the part itself, only of what goes with it.</summary>
    public bool IsEmptyGroup() =>
        (Flags2 & PartFlags2.EmptyGroup) != 0
        || NodeName.StartsWith('_') && !Object.Children.Any(child => child.Get<MeshRenderer>() is { Enabled: true });

    public static bool IsEmptyGroupObject(SceneObject thing) => thing.Get<ModelPart>()?.IsEmptyGroup() == true;

    public static bool IsRendererHidden(SceneObject thing) => thing.Get<MeshRenderer>() is { Enabled: false };

    /// <summary>The green shape where the part goes when it is put on.</summary>
    public void SetHighlightState(bool on) => Highlight?.SetShown(on);

    /// <summary>The green shape where the part goes when it is taken off.</summary>
    public void SetSecondHighlightState(bool on) => SecondHighlight?.SetShown(on);

    // Marking the part together with others

    public void HighlightTree()
    {
        foreach (ModelPart part in Object.FindAll<ModelPart>()) part.SetStateFlag(NodeFlags.Highlighted, true);
    }

    public void HighlightGroup()
    {
        SetStateFlag(NodeFlags.Highlighted, true);
        foreach (ModelPart part in GroupParts) part.HighlightTree();
    }

    public void HighlightAttached()
    {
        SetStateFlag(NodeFlags.Highlighted, true);
        foreach (ModelPart part in AttachedParts) part.HighlightAttached();
        // Rounds in a belt are no parts, but go along.
        foreach (SceneObject child in Object.Children)
            if (child.Get<ModelNode>() is not (null or ModelPart) and { Renderer.Enabled: true } piece && !piece.HasStateFlag(NodeFlags.AlwaysSolid | NodeFlags.Variant | NodeFlags.Untouchable))
                piece.SetStateFlag(NodeFlags.Highlighted, true);
    }

    public void MarkAttachedOutlines()
    {
        foreach (ModelPart part in AttachedParts)
        {
            Scene.Looks.MarkPartOutline(part, EdgeBits.Selected);
            part.MarkAttachedOutlines();
        }
    }

    public override void Release()
    {
        Highlight = SecondHighlight = null;
        GroupParts.Clear();
        BlockingParts.Clear();
        BlockedParts.Clear();
        base.Release();
    }

    /// <summary>Whether this activity stops before it.</summary>
    internal bool IsLeftInFieldStrip => Scene.StripLetters is not 0 and var letters && (Flags2 & letters) == 0;

    private IEnumerable<ModelPart> AttachedParts =>
        Object.Children.Select(child => child.Get<ModelPart>()).OfType<ModelPart>().Where(part => (part.Flags & PartFlags.Attached) != 0);
}
