namespace Lockwork.Engine.Animation;

/// <summary>How the nodes of a model move. Nodes are named by their path below the object that plays.</summary>
public sealed class AnimationClip
{
    public string Name { get; set; } = "";

    /// <summary>Seconds.</summary>
    public float Length { get; internal init; }

    /// <summary>Frames a second, as the clip was made.</summary>
    public float FrameRate { get; internal init; } = 25;

    public int FrameCount { get; internal init; }

    internal NodeTrack[] Tracks { get; init; } = [];
}
