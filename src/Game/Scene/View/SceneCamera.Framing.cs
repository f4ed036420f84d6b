using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// How large the model is, and a camera that has all of it in the picture.
public partial class SceneCamera
{
    /// <summary>Models are loaded up here, out of sight.</summary>
    public const float ParkedHeight = 1000;

    /// <summary>A model lower than so many percent of its length fills the picture's width from so much nearer.</summary>
    private const float FlatPercent = 50, FlatDistance = 0.725f;

    /// <summary>Where the model is turned a little towards the player.</summary>
    private const float UsualPitch = 25;

    /// <summary>What a model that is seen whole leaves free at the edges of the picture, in GUI units. The buttons stand at the right.</summary>
    private const float SideMargin = 12, ButtonsWidth = 117, TopMargin = 34, BottomMargin = 40;

    /// <summary>A camera that is nearer than by this factor, to see all, looks closely at something.</summary>
    private const float Close = 1.4f;

    /// <summary>What shows of the model.</summary>
    private readonly List<Bounds> shown = [];

    /// <summary>All parts beside the model.</summary>
    private readonly List<Bounds> laidOut = [];

    /// <summary>The parts that this activity takes off, on their ways and beside the model. Empty where the camera goes along with them, or keeps them in the picture.</summary>
    private readonly List<Bounds> ways = [];

    /// <summary>Where the camera stands while a firearm turns and comes apart by itself, and how near it comes.</summary>
    private float showDistance, nearestInShow;

    /// <summary>Used again in each frame of such a show.</summary>
    private readonly BoundsBox inShow = new();

    private bool IsShow => scene.Activity == SceneActivity.Challenge && ModelScene.SpinningChallenge;

    /// <summary>How much farther away the camera had to be before something was switched.</summary>
    private float shortfall;

    /// <summary>The whole model; null until it was measured.</summary>
    public BoundsBox? ModelBounds { get; private set; }

    /// <summary>The model with all its parts laid out.</summary>
    public BoundsBox? TakenApartBounds { get; private set; }

    /// <summary>Once: how large the model is, whole and taken apart.</summary>
    public void MeasureModel()
    {
        if (ModelBounds != null) return;
        LeaveParkingPlace();
        scene.Moves.SamplePartTrack(scene.Moves.MaxPartOrder, null);
        TakenApartBounds = Measure();
        laidOut.AddRange(shown);
        scene.Moves.SamplePartTrack(0, null);
        ModelBounds = Measure();
    }

    /// <summary>Whenever an activity begins, with the model whole.</summary>
    internal void MeasureWays()
    {
        ways.Clear();
        if (Follows || IsShow) return;
        shown.Clear();
        foreach (ModelPart part in scene.Parts.Where(part => !part.IsLeftInFieldStrip).OrderBy(part => part.StartFrame)) MeasureWay(part);
        ways.AddRange(shown);
        scene.Moves.SamplePartTrack(0, null);
    }

    /// <summary>Takes a part off, and adds all places where it was to what was measured.</summary>
    private void MeasureWay(ModelPart part)
    {
        var box = new BoundsBox();
        for (int frame = part.StartFrame + 1; frame <= part.EndFrame; frame++)
        {
            scene.Moves.SamplePartTrack(frame, part);
            ModelScene.AccumulateNodeBounds(part.Object, box, shown);
        }
    }

    /// <summary>Moves the camera back until it sees the whole model and whatever lies beside it.</summary>
    /// <param name="duration">Seconds; 0 jumps.</param>
    /// <param name="angles">Yaw and pitch; null keeps them.</param>
    /// <param name="scale">Of the distance.</param>
    /// <returns>The model's box, with the distance for its radius.</returns>
    public BoundsBox FrameModel(float duration, Vector2? angles = null, float scale = 1)
    {
        LeaveParkingPlace();
        BoundsBox box = Measure();
        float nearest = box.Radius * 2.4f * (IsFlat ? FlatDistance : 1);
        box.Radius = Frame(box.Centre, MathF.Max(nearest, scene.Description.CameraDistanceRange[0]), duration, angles, scale);
        return box;
    }

    /// <summary>The same from where an activity begins or turns round.</summary>
    /// <param name="assembled">False: all parts will lie beside the model, or do so already.</param>
    /// <param name="covered">What a window will take up at the lower edge, in GUI units: the model stands above it.</param>
    public void FrameForActivity(bool assembled, float duration, float scale = 1, float covered = 0)
    {
        if (ModelBounds is not { } whole || TakenApartBounds is not { } apart) return;
        Measure();
        if (!assembled) shown.AddRange(ways.Count > 0 ? ways : laidOut);
        float nearest = assembled ? whole.Radius * 2.4f : MathF.Min(apart.Radius * 1.6f, whole.Radius * 4);
        float yaw = !IsFlat ? scene.Description.ViewAngles[0] : assembled ? 110 : 70;
        Frame((assembled ? whole : apart).Centre, nearest * (IsFlat ? FlatDistance : 1), duration, new Vector2(yaw, UsualPitch), scale, covered);
    }

    /// <summary>Where the camera doesn't follow the parts, its view takes in from the start where they will go.</summary>
    internal void FrameAtStart()
    {
        LeaveParkingPlace();
        if (IsShow) FrameForChallenge();
        else FrameForActivity(assembled: scene.Activity switch
        {
            SceneActivity.Assemble => false,
            SceneActivity.Challenge or SceneActivity.TimingDrill or SceneActivity.SpeedDrill => Follows,
            _ => true,
        }, 0);
        FitCameraClipPlanes();
    }

    /// <summary>A model that turns while it comes apart.</summary>
    private void FrameForChallenge()
    {
        if (ModelBounds is not { } whole || TakenApartBounds is not { } apart) return;
        showDistance = nearestInShow = 2 * MathF.Min(apart.Radius * 0.8f, whole.Radius * 2);
        ViewerCamera.Instance?.Orbit.MoveTo(whole.Centre, showDistance, 0, new Vector2(scene.Description.ViewAngles[0], UsualPitch));
    }

    /// <summary>In each frame of such a show: what comes near the picture's edge moves the camera back, and later it returns slowly.</summary>
    private void KeepShowInPicture(OrbitCamera orbit, float seconds)
    {
        const float room = 1.15f, back = 4, forth = 0.3f;
        // Whoever has zoomed sees what he wants to see.
        if (orbit.Distance != showDistance) return;
        shown.Clear();
        ModelScene.AccumulateNodeBounds(scene.Object, inShow, shown);
        float least = DistanceToSee(orbit.Target, new(orbit.Yaw, orbit.Pitch)), wanted = MathF.Max(least * room, nearestInShow);
        float step = (wanted - showDistance) * MathF.Min(1, seconds * (wanted > showDistance ? back : forth));
        showDistance = MathF.Max(showDistance + step, least);
        orbit.SetDistance(showDistance);
    }

    /// <summary>Something is about to be put on the firearm, or taken off.</summary>
    internal void BeforeSwitch() => shortfall = GetShortfall();

    /// <summary>What was put on may reach out of the picture: then the camera moves back, unless the player was looking closely at something.</summary>
    internal void AfterSwitch()
    {
        if (shortfall < Close && GetShortfall() > MathF.Max(1, shortfall) + 0.01f) FrameModel(FocusTime);
    }

    private bool IsFlat => GetHeightPercent() < FlatPercent;

    /// <summary>Height by the larger of width and depth.</summary>
    public float GetHeightPercent()
    {
        if (ModelBounds is not { } box) return 1;
        return MathF.Round(box.Size.Y * 100 / MathF.Max(box.Size.X, box.Size.Z));
    }

    private void LeaveParkingPlace()
    {
        if (scene.Transform.Position.Y == ParkedHeight) scene.Transform.Position = Vector3.Zero;
    }

    /// <summary>Of what shows at this moment; a point where nothing does.</summary>
    public BoundsBox Measure()
    {
        var box = new BoundsBox();
        shown.Clear();
        ModelScene.AccumulateNodeBounds(scene.Object, box, shown);
        if (box.IsEmpty) box.Grow(scene.Transform.Position);
        box.Recompute();
        return box;
    }

    /// <summary>Takes the camera to a distance from which it sees all that was measured last.</summary>
    private float Frame(Vector3 target, float nearest, float duration, Vector2? angles, float scale, float covered = 0)
    {
        if (ViewerCamera.Instance is not { Orbit: var orbit, Camera: { } camera }) return nearest;
        float distance = MathF.Max(nearest, DistanceToSee(target, angles ?? new(orbit.Yaw, orbit.Pitch), covered));
        target.Y -= distance * scale * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * covered / ScreenRenderer.ScreenHeight;
        orbit.MoveTo(target, distance * scale, duration, angles);
        return distance;
    }

    /// <summary>How far from its target a camera sees all that was measured last, free of buttons.</summary>
    /// <param name="covered">Of the picture's height; the target stands in the middle of the rest.</param>
    private float DistanceToSee(Vector3 target, Vector2 angles, float covered = 0)
    {
        if (ViewerCamera.Instance is not { Camera: { } camera }) return 0;
        Vector3 forward = OrbitCamera.DirectionFromAngles(angles.X, angles.Y);
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward)), up = Vector3.Cross(forward, right);
        float halfHeight = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2), halfWidth = halfHeight * camera.Aspect;
        float width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        float tools = scene.Activity == SceneActivity.Paint ? PaintWorkshopScreen.PanelWidth + SideMargin : ButtonsWidth;
        // What lies so far along one of these is seen at that edge from a distance of as much.
        ReadOnlySpan<Vector3> edges =
        [
            right / (halfWidth * (1 - 2 * tools / width)) - forward, -right / (halfWidth * (1 - 2 * SideMargin / width)) - forward,
            up / (halfHeight * (1 - (2 * TopMargin + covered) / height)) - forward, -up / (halfHeight * (1 - (2 * BottomMargin + covered) / height)) - forward,
        ];
        float distance = 0;
        foreach (Bounds box in shown)
            foreach (Vector3 edge in edges)
                distance = MathF.Max(distance, Vector3.Dot(box.Centre - target, edge) + Vector3.Dot(box.Extents, Vector3.Abs(edge)));
        return distance;
    }

    /// <summary>Above 1, the camera is nearer than it must be to see the whole model.</summary>
    private float GetShortfall()
    {
        if (ViewerCamera.Instance is not { Orbit: var orbit }) return 0;
        Measure();
        return DistanceToSee(orbit.Target, new(orbit.Yaw, orbit.Pitch)) / orbit.Distance;
    }
}
