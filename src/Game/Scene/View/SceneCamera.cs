using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

/// <summary>Where the camera stands before the firearm and what it has in the picture, and how far it sees.</summary>
public partial class SceneCamera(ModelScene scene)
{
    /// <summary>Size of the floor's grid before it is scaled.</summary>
    public const float GridSize = 100;

    /// <summary>Seconds between two looks at how far the camera must see.</summary>
    private const double ClipFitPause = 0.5;

    /// <summary>0 asks for a fit in the next frame.</summary>
    private double lastClipFitTime;
    private ConsoleVariable? leastFarPlane, clipRatio;

    /// <summary>Turns, drags and zooms go to the camera.</summary>
    public bool AllowsCameraGestures() => scene.CurrentScreen is SceneScreen.TakeApartView or SceneScreen.AssembleView
        && scene.Activity != SceneActivity.Compare && !((scene.Backdrop.BackdropFlags & BackdropFlags.Aims) != 0 && CameraBackdrop.IsLiveCameraPlaying);

    /// <summary>Moves the camera to one part, without turning it.</summary>
    public void FocusCameraOnRenderer(MeshRenderer renderer)
    {
        Bounds bounds = renderer.Bounds;
        float[] range = scene.Description.CameraDistanceRange;
        float distance = Util.Clamp(1.2f * Util.Max3(bounds.Size.X, bounds.Size.Y, bounds.Size.Z), 0.75f * range[0], range[1]);
        ViewerCamera.Instance?.Orbit.MoveTo(bounds.Centre, distance, 0.5f);
    }

    /// <summary>The floor lies under the model, and under its parts while they can come off.</summary>
    public void GetFloorPlacement(out float size, out Vector3 centre)
    {
        MeasureModel();
        BoundsBox whole = ModelBounds!, apart = TakenApartBounds!;
        size = MathF.Max(MathF.Max(whole.Size.X, whole.Size.Z), MathF.Max(apart.Size.X, apart.Size.Z));
        size = MathF.Min(size, 4 * whole.HorizontalRadius);
        centre = new(whole.Centre.X, (scene.Activity == SceneActivity.Operate ? whole : apart).Min.Y, 0);
    }

    internal void StepClipPlanes()
    {
        if (Util.SecondsSinceClockStart() - lastClipFitTime > ClipFitPause) FitCameraClipPlanes();
    }

    /// <summary>The next frame looks anew how far the camera must see.</summary>
    public void RequestClipPlaneFit() => lastClipFitTime = 0;

    /// <summary>Sets the camera's planes as near to each other as what shows allows: that keeps depth exact.</summary>
    public void FitCameraClipPlanes()
    {
        if (ViewerCamera.Instance is not { Camera: { } camera, Orbit: var orbit }) return;
        lastClipFitTime = Util.SecondsSinceClockStart();
        float far = 0;
        foreach (MeshRenderer renderer in scene.Renderers)
            if (renderer.Object.ActiveInScene) far = MathF.Max(far, orbit.FarDepth(renderer.Bounds));
        if (SettingsModule.FloorShown && orbit.GridScale > 0)
        {
            float half = orbit.GridScale * GridSize / 2;
            far = MathF.Max(far, orbit.FarDepth(new(orbit.GridCentre, new(half, 0, half))));
        }
        if (far == 0)
        {
            RequestClipPlaneFit();
            far = 10_000;
        }
        leastFarPlane ??= DevConsole.RegisterVariable("far_plane", ConsoleVariableType.Float, "100", ConsoleVariableFlags.SetByContent);
        clipRatio ??= DevConsole.RegisterVariable("clip_ratio", ConsoleVariableType.Float, "400", ConsoleVariableFlags.SetByContent);
        camera.Far = MathF.Max(far, Math.Clamp(leastFarPlane.GetFloat(), 1, 1_000_000));
        // Lower, and the model is cut; higher, and its surfaces flicker.
        camera.Near = camera.Far / Math.Clamp(clipRatio.GetFloat(), 20, 100_000);
    }
}
