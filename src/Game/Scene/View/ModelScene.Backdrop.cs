using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// The model before the picture of a live camera.
public partial class ModelScene
{
    public BackdropFlags BackdropFlags { get; set; }

    private bool HandleBackdropControl(ElementId element) => false;

    private void RefreshBackdropButtons() { }

    private void ResetBackdropView() => BackdropFlags = BackdropFlags.None;

    /// <summary>The system asks the player whether the game may look through the camera.</summary>
    private void StepPermissionWait() { }

    /// <summary>Nothing behind the model but its own dark colour.</summary>
    private static void ApplyBackground()
    {
        if (Host.Scene.MainCamera is { } camera) camera.Background = new(0, 0, 0.075f);
    }
}
