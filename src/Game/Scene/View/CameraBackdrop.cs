namespace Lockwork.Game.Scene;

/// <summary>The picture of a live camera behind the model; there is none.</summary>
public sealed class CameraBackdrop
{
    public static bool IsLiveCameraPlaying => false;

    public void FollowMainCamera() { }

    public void DrawBackdrop() { }
}
