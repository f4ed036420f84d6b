using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Animation;

/// <summary>Poses the nodes below its object from clips; plays by itself only where asked to.</summary>
public sealed class AnimationPlayer : Component
{
    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<ClipState> States => throw new NotImplementedException();

    public ClipState? this[string name] => throw new NotImplementedException();

    /// <summary>The same clip may be added under several names; null when the name is in use.</summary>
    public ClipState? Add(AnimationClip clip, string name) => throw new NotImplementedException();

    public void Remove(string name) => throw new NotImplementedException();

    /// <summary>Poses once, at this moment, from the enabled states. What none of them moves keeps its pose.</summary>
    public void Sample() => throw new NotImplementedException();

    /// <summary>Plays one clip from its start in the frames that follow, and leaves its last pose.</summary>
    public void Play(string name, bool loop = false) => throw new NotImplementedException();

    public void Stop() => throw new NotImplementedException();

    public bool IsPlaying => throw new NotImplementedException();
}
