namespace Lockwork.Game.Scene;

// The floor that mirrors the model.
public partial class ModelScene
{
    /// <summary>Call it when the model or the floor has changed.</summary>
    public void PlaceMirrorFloor() { }
}
