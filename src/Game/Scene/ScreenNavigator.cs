using Lockwork.Engine.Scenes;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Scene;

/// <summary>Knows which screen of the model scene is shown, and which ones lie below it.</summary>
public abstract class ScreenNavigator : Component
{
    public SceneScreen CurrentScreen { get; protected set; }

    public int StackDepth => 0;
}
