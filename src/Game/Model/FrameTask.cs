namespace Lockwork.Game.Model;

/// <summary>Something small that the scene does a piece of in each frame.</summary>
public class FrameTask(string name = "")
{
    public string Name => name;

    /// <summary>True when it is done.</summary>
    public virtual bool Step() => false;
}
