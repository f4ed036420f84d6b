namespace Lockwork.Game.Scene;

// The model before the picture of a live camera.
public partial class ModelScene
{
    public BackdropFlags BackdropFlags { get; set; }
}
