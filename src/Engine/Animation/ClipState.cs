using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Animation;

/// <summary>One use of a clip: where it stands, how much it counts, and which nodes it may move.</summary>
public sealed class ClipState
{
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

    public float Weight { get; set; } = 1;

    /// <summary>From now on the state moves only what was added; until the first call it moves every node.</summary>
    public void AddNode(Transform node, bool withChildren = true) => throw new NotImplementedException();

    public void RemoveNode(Transform node) => throw new NotImplementedException();

    /// <summary>Back to moving every node.</summary>
    public void ClearNodes() => throw new NotImplementedException();
}
