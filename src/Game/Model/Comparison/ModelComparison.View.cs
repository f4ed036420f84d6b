using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// How both firearms stand, and how the part in question gets to its place.
public sealed partial class ModelComparison
{
    private const float LeastDistance = 40, CameraPitch = 15, PartDistance = 10, PartSize = 6;

    /// <summary>The camera stays so much farther than it must.</summary>
    private const float Room = 1.05f;

    /// <summary>The part in question has the lower half of the picture for itself: so far below the middle, of half the height.</summary>
    private const float PartDrop = 0.52f;

    /// <summary>A tiny part is shown so large, as against one that is as long as its firearm.</summary>
    private const float SmallPartShare = 0.2f;

    /// <summary>Degrees a second.</summary>
    private const float PartTurn = 40, ModelTurn = 6;

    /// <summary>What a part is shown in that found its place, of its own colour.</summary>
    private const float DoneBrightness = 0.45f;

    /// <summary>In millimetres, of firearms whose description does not tell.</summary>
    private const float UsualLength = 210;

    private static readonly Color openColor = new(0.68f, 0.8f, 0.96f, 1);

    private readonly Material material = Material.Create(ModelShaders.PaintPreview)!;

    // By side.
    private readonly float[] scales = new float[2], lengths = new float[2];
    private readonly Vector3[] offsets = new Vector3[2], places = new Vector3[2];

    /// <summary>Of the higher model's middle, half of what the larger one takes up around it, and how far from the middle both stand.</summary>
    private float height, radius, aside;

    /// <summary>Seconds. At first one sees both from their sides.</summary>
    private float time = 95 / ModelTurn;

    /// <summary>How the part in question last stood before the eye: from there it flies home.</summary>
    private Quaternion partTurn;

    /// <summary>Once: places both models beside each other in their true size.</summary>
    public void SetupComparison()
    {
        var boxes = new BoundsBox[2];
        for (int side = 0; side < 2; side++)
        {
            ModelScene scene = sides[side];
            scene.Activity = SceneActivity.Compare;
            scene.Transform.Position = Vector3.Zero;
            scene.Moves.ResetModel();
            scene.Looks.AssignRandomPartColours();
            lengths[side] = (scene.Description.Length > 0 ? scene.Description.Length : UsualLength) * 0.1f;
            boxes[side] = scene.Camera.Measure();
            scales[side] = lengths[side] / boxes[side].Size.X;
            height = MathF.Max(height, (boxes[side].Centre.Y - boxes[side].Min.Y) * scales[side]);
            radius = MathF.Max(radius, boxes[side].HorizontalRadius * scales[side]);
        }
        // The longer one needs that much to turn, and the shorter one stands as far from the middle.
        float longest = MathF.Max(lengths[0], lengths[1]);
        aside = longest * (longest < 50 ? 1.1f : 1) / 2;
        for (int side = 0; side < 2; side++)
        {
            Vector3 centre = boxes[side].Centre * scales[side];
            offsets[side] = new(-centre.X, height - centre.Y, 0);
            places[side] = new(0, 0, side == 0 ? aside : -aside);
        }
        TurnModels();
        PreparePartList();
        FitCamera();
        if (ViewerCamera.Instance is not { Orbit: var orbit }) return;
        orbit.BuildGrid(2, radius * 2, radius * 4 + 1, Palette.White10);
        orbit.SetGridPlacement(1, Vector3.Zero);
    }

    /// <summary>Moves the camera to where it sees both firearms, and however they turn.</summary>
    public void FitCamera()
    {
        if (ViewerCamera.Instance is not { Orbit: var orbit, Camera: { } camera }) return;
        float halfWidth = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * camera.Aspect;
        // What turns swings out and comes nearer at once: the edge of the picture only touches its circle.
        float turning = (aside + radius * MathF.Sqrt(1 + halfWidth * halfWidth)) / halfWidth * Room;
        float distance = MathF.Max(LeastDistance, MathF.Max(radius * 2 / halfWidth + 10, turning));
        orbit.MoveTo(new(0, height, 0), distance, 0, new Vector2(0, CameraPitch));
    }

    /// <summary>Both turn about their middles, against each other.</summary>
    private void TurnModels()
    {
        time += Util.ClockDelta();
        for (int side = 0; side < 2; side++)
        {
            Transform place = sides[side].Transform;
            Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(time * ModelTurn * (side == 0 ? 1 : -1)));
            place.LocalRotation = turn;
            place.LocalScale = new(scales[side]);
            place.LocalPosition = Vector3.Transform(offsets[side], turn) + places[side];
        }
    }

    private void DrawPart()
    {
        if (current == null || State is ComparisonState.Done or ComparisonState.Lost || ViewerCamera.Instance is not { Orbit: var orbit }) return;
        Matrix4x4 place = PlaceOfPart(current, orbit);
        Show(current.Part.Renderer.Mesh!, place, current.Part);
        foreach (ModelPart chained in current.ChainParts) Show(chained.Renderer.Mesh!, current.GetChainPartMatrix(chained) * place, chained);

        void Show(Mesh mesh, in Matrix4x4 matrix, ModelPart part)
        {
            material.Color = part.PaintPreviewColor;
            for (int i = 0; i < mesh.SubMeshCount; i++) Host.Graphics.Submit(mesh, matrix, material, ModelLayers.Solid, i);
        }
    }

    /// <summary>Turning before the eye, and then on its way home.</summary>
    private Matrix4x4 PlaceOfPart(PartTransformChain part, OrbitCamera orbit)
    {
        float drop = PartDrop * PartDistance * MathF.Tan(float.DegreesToRadians(ViewerCamera.Instance!.Camera!.FieldOfView) / 2);
        Vector3 point = orbit.OffsetFromEye(0, -drop) + orbit.Forward * PartDistance, centre = part.Box.Centre;
        float size = DisplayScaleOf(part);
        if (State != ComparisonState.Placing)
        {
            partTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians((float)Util.SecondsSinceClockStart() * PartTurn % 360));
            float grown = State == ComparisonState.Appearing ? Util.EaseInOut(MathF.Min(stateTime / AppearTime, 1)) : 1;
            return Compose(-centre, new(size * grown), partTurn, point);
        }
        float way = Util.EaseInOut(MathF.Min(stateTime / PlaceTime, 1));
        Transform home = part.Part.Transform;
        return Compose(-centre * (1 - way), Vector3.Lerp(new(size), home.LocalScale * scales[part.Side], way),
            Quaternion.Normalize(Quaternion.Lerp(partTurn, home.Rotation, way)), Vector3.Lerp(point, home.Position, way));
    }

    /// <summary>Large parts are shown larger, but not by as much as they are.</summary>
    private float DisplayScaleOf(PartTransformChain part)
    {
        float longest = Util.Max3(part.Box.Size.X, part.Box.Size.Y, part.Box.Size.Z);
        float share = scales[part.Side] * longest / lengths[part.Side];
        return PartSize / longest * (SmallPartShare + share * (1 - SmallPartShare));
    }

    private static Matrix4x4 Compose(Vector3 offset, Vector3 scale, Quaternion rotation, Vector3 position) =>
        Matrix4x4.CreateTranslation(offset) * Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
}
