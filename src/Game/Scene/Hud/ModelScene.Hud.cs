namespace Lockwork.Game.Scene;

// The buttons and texts over the model.
public partial class ModelScene
{
    /// <summary>Brings them up to date with the scene. Call it after whatever they show has changed.</summary>
    /// <param name="checklist">Also the list of what there is to try.</param>
    public void RefreshHud(bool checklist = false) { }

    /// <summary>The gauge of the timing drill.</summary>
    public void DrawViewport(int x, int y, int width, int height) { }
}
