using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Animation;

/// <summary>Poses the nodes below its object from clips; plays by itself only where asked to.</summary>
public sealed class AnimationPlayer : Component
{
    private List<ClipState> states = [];
    private Dictionary<string, NodePose>? poses;
    private ClipState? playing;
    private ClipState? next;
    private bool looping;
    private int startFrame;

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<ClipState> States => states;

    public bool IsPlaying => playing != null;

    public ClipState? this[string name]
    {
        get
        {
            foreach (ClipState state in states)
                if (state.Name == name) return state;
            return null;
        }
    }

    /// <summary>The same clip may be added under several names; null when the name is in use.</summary>
    public ClipState? Add(AnimationClip clip, string name)
    {
        if (this[name] != null) return null;
        var state = new ClipState(name, clip);
        states.Add(state);
        return state;
    }

    /// <summary>Poses once, at this moment, from the enabled states. What none of them moves keeps its pose.</summary>
    public void Sample()
    {
        foreach (ClipState state in states)
            if (state is { Enabled: true, Weight: > 0 }) state.Mix(this, state.Weight);
        Write();
    }

    /// <summary>
    /// Plays one clip from its start and leaves its last pose. Its first pose shows at once; its time runs from the next frame on.
    /// A missing name does nothing.
    /// </summary>
    public void Play(string name, bool loop = false)
    {
        if (this[name] is not { } state) return;
        next = null;
        Start(state, loop);
    }

    /// <summary>Plays a clip once, as soon as the one that is playing has ended.</summary>
    public void Queue(string name)
    {
        if (playing == null) Play(name);
        else next = this[name];
    }

    /// <summary>Leaves the nodes where they are.</summary>
    public void Stop() => playing = next = null;

    protected internal override void OnFrame()
    {
        if (playing is not { } state || startFrame == Host.Clock.Frame) return;
        float length = state.Clip.Length;
        state.Time += Host.Clock.FrameTime * state.Speed;
        bool ends = state.Time >= length && !looping;
        if (state.Time >= length) state.Time = looping && length > 0 ? state.Time % length : length;
        Pose(state);
        if (!ends) return;
        playing = null;
        if (next is not { } follower) return;
        next = null;
        Start(follower, loop: false);
    }

    protected internal override void OnCopied(CopyMap map)
    {
        ClipState? original = playing;
        List<ClipState> originals = states;
        states = [.. originals.Select(s => s.CopyFor(map))];
        playing = original == null ? null : states[originals.IndexOf(original)];
        next = next == null ? null : states[originals.IndexOf(next)];
        poses = null;
    }

    /// <summary>The node at a path below the player's object. They are looked up once, when first asked for.</summary>
    internal NodePose? PoseOf(string path)
    {
        if (poses == null)
        {
            poses = new() { [""] = new NodePose(Transform) };
            AddPosesBelow(Object, "");
        }
        return poses.GetValueOrDefault(path);
    }

    private void AddPosesBelow(SceneObject above, string path)
    {
        foreach (SceneObject child in above.Children)
        {
            string own = path + child.Name;
            poses!.TryAdd(own, new NodePose(child.Transform));
            AddPosesBelow(child, own + "/");
        }
    }

    private void Start(ClipState state, bool loop)
    {
        playing = state;
        looping = loop;
        startFrame = Host.Clock.Frame;
        state.Time = 0;
        Pose(state);
    }

    private void Pose(ClipState state)
    {
        state.Mix(this, 1);
        Write();
    }

    private void Write()
    {
        if (poses == null) return;
        foreach (NodePose pose in poses.Values) pose.Write();
    }
}
