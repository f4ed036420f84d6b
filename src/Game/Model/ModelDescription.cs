namespace Lockwork.Game.Model;

/// <summary>What a model's author tells about it: how it is operated, and what happens as its parts move.</summary>
public sealed class ModelDescription
{
    public int FrameOffset { get; private set; }
    public bool HidesPartNames => false;
}
