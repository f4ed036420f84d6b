using Lockwork.Engine.Animation;

namespace Lockwork.Game.Model;

/// <summary>
/// One use of a model's clip: the nodes that it poses, and the frame at which they stand. So one part can be at the end
/// of its move while another is in the middle.
/// </summary>
public sealed class AnimationTrack
{
    /// <summary>Poses the whole model as it was loaded.</summary>
    public const string Base = "base";

    /// <summary>Poses whatever isn't given a track of its own, often the whole model.</summary>
    public const string Default = "pose";

    /// <summary>Runs the parts that move when the firearm is cycled by hand.</summary>
    public const string Cycle = "cycle";

    /// <summary>Marks for <see cref="Marker"/>: no nodes were chosen yet; chosen by a run. Part ids, which also go there, are positive.</summary>
    public const int NoNodes = -1, NodesOfRun = -2;

    private readonly AnimationPlayer player;
    private readonly ClipState state;
    private readonly List<MixingTransformEntry> entries = [];

    /// <summary>Other tracks move the same nodes in between, so what was posed last here says nothing.</summary>
    private readonly bool skipsSameFrame;

    internal AnimationTrack(string name, AnimationPlayer player, ClipState state)
    {
        Name = name;
        this.player = player;
        this.state = state;
        state.Weight = 0;
        state.Enabled = false;
        skipsSameFrame = name is not (Base or Default or Cycle);
    }

    public string Name { get; }

    /// <summary>Says for whom the nodes were chosen.</summary>
    public int Marker { get; private set; } = NoNodes;

    /// <summary>-1 when nothing was posed yet.</summary>
    public float CurrentFrame { get; private set; } = -1;

    /// <summary>While there are none, the track poses the whole model.</summary>
    public IReadOnlyList<MixingTransformEntry> Entries => entries;

    /// <param name="recursive">With everything below it.</param>
    /// <param name="register">False leaves the node where it is.</param>
    public void AddTrackedTransform(Transform node, bool recursive, bool register)
    {
        int known = entries.FindIndex(entry => entry.Transform == node);
        if (known >= 0 && entries[known].Recursive == recursive) return;
        if (known >= 0) RemoveEntryAt(known);
        entries.Add(new(node, recursive, register));
        if (register) state.AddNode(node, recursive);
    }

    private void RemoveEntryAt(int index)
    {
        if (entries[index].Registered) state.RemoveNode(entries[index].Transform);
        entries.RemoveAt(index);
        if (entries.Count == 0) state.ClearNodes();
    }

    public bool ContainsTransform(Transform node)
    {
        if (entries.Count == 0) return true;
        for (SceneObject? thing = node.Object; thing != null; thing = thing.Parent)
            foreach (MixingTransformEntry entry in entries)
                if (entry.Transform == thing.Transform) return true;
        return false;
    }

    /// <summary>Forgets the nodes and the last frame.</summary>
    public void ResetMixing(int marker = NoNodes)
    {
        state.ClearNodes();
        entries.Clear();
        Marker = marker;
        CurrentFrame = -1;
    }

    /// <summary>Others may have moved the nodes since: the next frame is posed, even if it is the last one again.</summary>
    internal void ForgetFrame() => CurrentFrame = -1;

    /// <summary>Poses the track's nodes, and nothing else.</summary>
    public void SampleFrame(float frame)
    {
        if (frame == CurrentFrame && skipsSameFrame) return;
        CurrentFrame = frame;
        if (MovesAnything())
        {
            state.Time = frame / state.Clip.FrameRate;
            (state.Enabled, state.Weight) = (true, 1);
            player.Sample();
            (state.Enabled, state.Weight) = (false, 0);
        }
        foreach (MixingTransformEntry entry in entries) ApplySpin(entry.Transform.Object, entry.Recursive);
    }

    public void LogEntries()
    {
        for (int i = 0; i < entries.Count; i++)
        {
            (Transform node, bool recursive, bool registered) = entries[i];
            DevConsole.LogPlain($"{i}: {node.Object.Name}{(recursive ? ", with all below" : "")}{(registered ? "" : ", not moved")}");
        }
    }

    /// <summary>Nodes that all stay where they are don't make it a track of the whole model.</summary>
    private bool MovesAnything()
    {
        foreach (MixingTransformEntry entry in entries)
            if (entry.Registered) return true;
        return entries.Count == 0;
    }

    private static void ApplySpin(SceneObject thing, bool recursive)
    {
        thing.Get<ModelNode>()?.ApplySpin();
        if (!recursive) return;
        IReadOnlyList<SceneObject> children = thing.Children;
        for (int i = 0; i < children.Count; i++) ApplySpin(children[i], recursive);
    }
}
