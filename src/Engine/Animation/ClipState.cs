using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Animation;

/// <summary>One use of a clip: where it stands, how much it counts, and which nodes it may move.</summary>
public sealed class ClipState
{
    private readonly List<(Transform Node, bool WithChildren)> nodes = [];
    private bool restricted;
    private (NodeTrack Track, NodePose Pose)[]? moved;

    internal ClipState(string name, AnimationClip clip)
    {
        Name = name;
        Clip = clip;
    }

    public string Name { get; }
    public AnimationClip Clip { get; }
    public bool Enabled { get; set; }

    /// <summary>Seconds.</summary>
    public float Time { get; set; }

    /// <summary>2 plays it twice as fast.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Against the other enabled states that move the same node; 0 doesn't count at all.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>From now on the state moves only what was added; until the first call it moves every node.</summary>
    public void AddNode(Transform node, bool withChildren = true)
    {
        nodes.RemoveAll(n => n.Node == node);
        nodes.Add((node, withChildren));
        restricted = true;
        moved = null;
    }

    /// <summary>A state whose nodes were all removed moves nothing, until <see cref="ClearNodes"/>.</summary>
    public void RemoveNode(Transform node)
    {
        if (nodes.RemoveAll(n => n.Node == node) > 0) moved = null;
    }

    /// <summary>Back to moving every node.</summary>
    public void ClearNodes()
    {
        nodes.Clear();
        restricted = false;
        moved = null;
    }

    /// <summary>Adds the state's moment of the clip to the poses of its nodes.</summary>
    internal void Mix(AnimationPlayer player, float weight)
    {
        moved ??= FindMoved(player);
        foreach ((NodeTrack track, NodePose pose) in moved) pose.Mix(track, Time, weight);
    }

    internal ClipState CopyFor(CopyMap map)
    {
        var copy = new ClipState(Name, Clip) { Enabled = Enabled, Time = Time, Speed = Speed, Weight = Weight, restricted = restricted };
        foreach ((Transform node, bool withChildren) in nodes) copy.nodes.Add((map.Twin(node), withChildren));
        return copy;
    }

    private (NodeTrack, NodePose)[] FindMoved(AnimationPlayer player)
    {
        var found = new List<(NodeTrack, NodePose)>();
        foreach (NodeTrack track in Clip.Tracks)
            if (player.PoseOf(track.Path) is { } pose && Moves(pose.Node)) found.Add((track, pose));
        return [.. found];
    }

    private bool Moves(Transform node)
    {
        if (!restricted) return true;
        foreach ((Transform top, bool withChildren) in nodes)
        {
            if (top == node) return true;
            for (SceneObject? above = node.Object.Parent; withChildren && above != null; above = above.Parent)
                if (above.Transform == top) return true;
        }
        return false;
    }
}
