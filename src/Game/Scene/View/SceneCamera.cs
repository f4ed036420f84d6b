using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// Where the camera stands before the model, how far it sees, and the floor under both.
public partial class SceneCamera(ModelScene scene)
{
    /// <summary>Models are loaded up here, out of sight.</summary>
    public const float ParkedHeight = 1000;

    /// <summary>Size of the floor's grid before it is scaled.</summary>
    public const float GridSize = 100;

    /// <summary>Seconds between two looks at how far the camera must see.</summary>
    internal const double ClipFitPause = 0.5;

    /// <summary>A model lower than so many percent of its length fills the picture's width from so much nearer.</summary>
    internal const float FlatPercent = 50, FlatDistance = 0.725f;

    /// <summary>Times the distance: the near end of a long firearm is seen larger than the far one.</summary>
    internal const float NearEndRoom = 1.08f;

    /// <summary>The buttons at the right edge, in GUI units.</summary>
    private const float ButtonsWidth = 105;

    /// <summary>Half of a long firearm that fires, by the height of the picture.</summary>
    private const float FlatReach = 0.7f;

    /// <summary>A model that reaches so far out of the picture, in GUI units, is looked at closely.</summary>
    private const float ClosestOverhang = 100;

    /// <summary>As it was before something was switched.</summary>
    internal float overhang;

    /// <summary>0 asks for a fit in the next frame.</summary>
    internal double lastClipFitTime;
    private ConsoleVariable? leastFarPlane, clipRatio;

    /// <summary>The whole model; null until it was measured.</summary>
    public BoundsBox? ModelBounds { get; private set; }

    /// <summary>The model with all its parts laid out.</summary>
    public BoundsBox? TakenApartBounds { get; private set; }

    /// <summary>Turns, drags and zooms go to the camera.</summary>
    public bool AllowsCameraGestures() => scene.CurrentScreen is SceneScreen.TakeApartView or SceneScreen.AssembleView
        && scene.Activity != SceneActivity.Compare && !((scene.Looks.BackdropFlags & BackdropFlags.Aims) != 0 && CameraBackdrop.IsLiveCameraPlaying);

    /// <summary>Once: how large the model is, whole and taken apart.</summary>
    public void MeasureModel()
    {
        if (ModelBounds != null) return;
        LeaveParkingPlace();
        scene.Moves.SamplePartTrack(scene.Moves.MaxPartOrder, null);
        TakenApartBounds = Measure();
        scene.Moves.SamplePartTrack(0, null);
        ModelBounds = Measure();
    }

    /// <summary>Moves the camera back until it sees the whole model.</summary>
    /// <param name="duration">Seconds; 0 jumps.</param>
    /// <param name="angles">Yaw and pitch; null keeps them.</param>
    /// <param name="scale">Of the distance.</param>
    /// <returns>The model's box, with the distance for its radius.</returns>
    public BoundsBox FrameModel(float duration, Vector2? angles = null, float scale = 1)
    {
        LeaveParkingPlace();
        BoundsBox box = Measure();
        box.Radius *= 2.4f;
        if (GetHeightPercent() < FlatPercent) box.Radius *= FlatDistance * GetRoomForButtons();
        box.Radius = MathF.Max(box.Radius, scene.Description.CameraDistanceRange[0]);
        ViewerCamera.Instance?.Orbit.MoveTo(box.Centre, box.Radius * scale, duration, angles);
        return box;
    }

    /// <summary>How much farther away a long firearm must be to end beside the buttons: above 1 only in narrow windows.</summary>
    internal static float GetRoomForButtons()
    {
        float width = ScreenRenderer.ScreenWidth, height = MathF.Min(ScreenRenderer.ScreenHeight, width / ViewerCamera.LeastAspect);
        return MathF.Max(1, FlatReach * height / MathF.Max(width / 2 - ButtonsWidth, width / 4));
    }

    /// <summary>Height by the larger of width and depth.</summary>
    public float GetHeightPercent()
    {
        if (ModelBounds is not { } box) return 1;
        return MathF.Round(box.Size.Y * 100 / MathF.Max(box.Size.X, box.Size.Z));
    }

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

    /// <summary>How far the model reaches out of the picture or under the buttons at its right edge, in GUI units.</summary>
    internal float GetOverhang()
    {
        if (ViewerCamera.Instance is not { Camera: { } camera }) return 0;
        BoundsBox box = Measure();
        float most = 0;
        for (int corner = 0; corner < 8; corner++)
        {
            Vector3 point = new((corner & 1) == 0 ? box.Min.X : box.Max.X, (corner & 2) == 0 ? box.Min.Y : box.Max.Y, (corner & 4) == 0 ? box.Min.Z : box.Max.Z);
            Vector3 pixel = camera.WorldToScreen(point);
            Vector2 place = ScreenRenderer.ScreenToGui(pixel.X, pixel.Y);
            most = MathF.Max(most, MathF.Max(MathF.Max(-place.X, place.X - ScreenRenderer.ScreenWidth + ButtonsWidth), MathF.Max(-place.Y, place.Y - ScreenRenderer.ScreenHeight)));
        }
        return most;
    }

    /// <summary>What was put on the firearm may reach out of the picture: then the camera moves back, unless the player was looking closely at something.</summary>
    internal void KeepInView()
    {
        if (overhang < ClosestOverhang && GetOverhang() > overhang + 1) FrameModel(FocusTime, scale: NearEndRoom);
    }

    internal void LeaveParkingPlace()
    {
        if (scene.Transform.Position.Y == ParkedHeight) scene.Transform.Position = Vector3.Zero;
    }

    /// <summary>Of what shows at this moment; a point where nothing does.</summary>
    public BoundsBox Measure()
    {
        var box = new BoundsBox();
        ModelScene.AccumulateNodeBounds(scene.Object, box);
        if (box.IsEmpty) box.Grow(scene.Transform.Position);
        box.Recompute();
        return box;
    }
}
