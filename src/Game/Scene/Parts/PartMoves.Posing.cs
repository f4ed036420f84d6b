using Lockwork.Engine.Animation;

namespace Lockwork.Game.Scene;

// Parts in their places: the whole model, or one part somewhere on its way.
public partial class PartMoves
{
    public void SetMovedBits(bool moved)
    {
        foreach (ModelPart part in scene.Parts) part.Flags = moved ? part.Flags | PartFlags.Moved : part.Flags & ~PartFlags.Moved;
    }

    /// <summary>Back to how the model is before anything was done to it: whole, and with nothing marked.</summary>
    public void ResetModel()
    {
        scene.ClearRuns();
        scene.Rules.Reset();
        MeshGhostRegistry.Instance.Clear();
        foreach (ModelNode node in scene.Nodes) node.SetVisible(!node.HasStateFlag(NodeFlags.AlwaysSolid | NodeFlags.Variant));
        SetMovedBits(false);
        scene.SetFlagOnAllNodes(NodeFlags.Highlighted, false);
        foreach (string prefix in ModelNames.HiddenPrefixes) scene.SetVisibleByNamePrefix(prefix, false);
        foreach (ModelNode node in scene.Nodes)
        {
            node.SetStateFlag(NodeFlags.OwnBranch, node.Object.Name.StartsWith(ModelNames.SparePrefix, StringComparison.Ordinal));
            node.SelectionStamp = 0;
        }
        SamplePartTrack(0, null);
        scene.RunPartRules(0, "", forced: false, amount: 1, log: true);
    }

    /// <summary>Shows a part and its group at a frame of its move; for null the whole model, with all that moves by itself otherwise.</summary>
    public void SamplePartTrack(float frame, ModelPart? part, string trackName = AnimationTrack.Default)
    {
        AnimationTrack? track;
        if (part != null) track = GetPartTrack(part, trackName);
        else
        {
            scene.BaseFrame = frame;
            track = scene.Animations.GetOrCreateTrack(trackName);
            track?.ResetMixing();
        }
        track?.SampleFrame(frame);
    }

    /// <summary>A track that moves the part and its group alone. Null, and a line in the console, when there can be none of this name.</summary>
    private AnimationTrack? GetPartTrack(ModelPart part, string trackName)
    {
        if (scene.Animations.GetOrCreateTrack(trackName) is not { } track) return null;
        if (track.Marker == part.Id) return track;
        track.ResetMixing(part.Id);
        ModelScene.AddMixingSubtree(part.Transform, recursive: true, track);
        // Those that are off lie where they were put.
        foreach (ModelPart other in part.GroupParts)
            if (!other.IsMoved && !IsPartMoving(other.Object)) ModelScene.AddMixingSubtree(other.Transform, recursive: true, track);
        return track;
    }
}
