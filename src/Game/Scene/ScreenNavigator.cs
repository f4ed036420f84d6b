namespace Lockwork.Game.Scene;

/// <summary>Knows which screen of the model scene is shown, and which ones lie below it.</summary>
public abstract class ScreenNavigator : ModelRig
{
    public SceneScreen CurrentScreen { get; internal set; }

    /// <summary>The screens below the current one; the last of them is the nearest.</summary>
    public SceneScreen[] ScreenStack { get; } = new SceneScreen[8];

    /// <summary>How many places of the stack are taken.</summary>
    public int StackDepth { get; protected set; }
}
