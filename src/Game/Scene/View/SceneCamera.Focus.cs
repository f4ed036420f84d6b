using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// The camera goes to the part that is pointed out, and along with it.
public partial class SceneCamera
{
    private const float FocusTime = 0.5f;

    /// <summary>It goes along with parts. In a timing drill only for those who watch: whoever plays it isn't shown what comes next.</summary>
    private bool Follows => scene.Activity != SceneActivity.TimingDrill && IsCameraFollowOn();

    /// <summary>The player wants it, or a part comes next by itself: it goes off when the camera is there.</summary>
    public bool IsCameraFollowOn() => !scene.IsSpeedDrill() && (SettingsModule.SceneToggleA.GetBool() || scene.Selection.IsProposed);

    /// <summary>The part that is pointed out, else the whole model.</summary>
    internal void FocusView()
    {
        if (CubeBuilder.Instance is { } builder) builder.FrameAllCubes();
        else if (scene.Selection.CurrentPartObject != null && scene.Activity != SceneActivity.Challenge) FocusCurrentPart();
        else FrameModel(FocusTime);
    }

    /// <summary>Around what is marked, and around the place where it goes.</summary>
    private BoundingSphere GetFocusSphere()
    {
        var sphere = new BoundingSphere();
        sphere.Reset();
        shown.Clear();
        if (scene.Selection.GetCurrentPart() is not { } part) return sphere;
        bool onlyPlace = scene.Selection.CurrentPartDetachable && (part.Flags2 & PartFlags2.FramesOnlyHighlight) != 0;
        if (!onlyPlace) EncloseMarked(ref sphere, part);
        // Of a part that lies inside others, the place is all that one sees.
        bool withPlace = scene.Selection.CurrentPartDetachable && ((part.Flags2 & PartFlags2.FramesAlone) == 0 || (part.Flags & PartFlags.FramesHighlight) != 0);
        if (withPlace && scene.Selection.DestinationOf(part) is { } place) Enclose(ref sphere, place.Object);
        return sphere;
    }

    private void EncloseMarked(ref BoundingSphere sphere, ModelPart part)
    {
        if ((part.Flags2 & PartFlags2.FramesAlone) != 0)
        {
            Enclose(ref sphere, part.Object);
            return;
        }
        foreach (ModelNode node in scene.Nodes)
            if (node.HasStateFlag(NodeFlags.Highlighted) && !node.HasStateFlag(NodeFlags.Private) && node.IsVisible()) Enclose(ref sphere, node.Object);
    }

    private void Enclose(ref BoundingSphere sphere, SceneObject thing)
    {
        sphere.EncloseRenderer(thing);
        if (thing.Get<MeshRenderer>() is { } renderer) shown.Add(renderer.Bounds);
    }

    /// <param name="withAngles">Looks from where the part's row says, even if it can't move now.</param>
    public void FocusCurrentPart(bool withAngles = false)
    {
        if (scene.Selection.GetCurrentPart() is not { } part) return;
        Vector2? angles = (withAngles || scene.Selection.CurrentPartDetachable) && ViewAnglesOf(part) is [var yaw, var pitch] ? new(yaw, pitch) : null;
        FocusOnSphere(GetFocusSphere(), FocusTime, angles);
    }

    private void FocusOnSphere(BoundingSphere sphere, float duration, Vector2? angles)
    {
        if (sphere.Radius < 0 || ViewerCamera.Instance is not { Orbit: var orbit }) return;
        // Behind a dialog the model turns: when that closes, this is the view to return to.
        if (poseHeld) angles ??= new(SavedCameraPose.Yaw, SavedCameraPose.Pitch);
        poseHeld = false;
        float[] range = scene.Description.CameraDistanceRange;
        float distance = Util.Clamp(scene.Description.CameraDistance[0] * sphere.Radius * 2.5f, range[0], range[1]);
        if (scene.Selection.CurrentPartDetachable && scene.Selection.GetCurrentPart() is { } part) distance *= part.GetCameraDistanceFactor();
        // Near enough for a tiny part, but never so near that it or the place where it goes leaves the picture.
        distance = MathF.Max(distance, DistanceToSee(sphere.Centre, angles ?? new(orbit.Yaw, orbit.Pitch)));
        if (scene.Activity == SceneActivity.Operate && scene.Description.CameraDistance[1] > 0) distance = scene.Description.CameraDistance[1];
        orbit.MoveTo(sphere.Centre, distance, duration, angles);
    }

    /// <summary>From where the camera looks at a part, for the way that it goes now.</summary>
    private float[]? ViewAnglesOf(ModelPart part) => scene.Moves.IsDisassemblyDirection() ? part.TakeApartViewAngles : part.AssembleViewAngles;

    /// <summary>A part sets out: if it would leave the picture on its way, the camera moves back, unless the player looks elsewhere.</summary>
    internal void MakeRoom(ModelPart part)
    {
        if (!Follows || ViewerCamera.Instance is not { Orbit: var orbit }) return;
        var view = new ViewPose();
        CopyGoal(orbit, view);
        shown.Clear();
        ModelScene.AccumulateNodeBounds(part.Object, new BoundsBox(), shown);
        if (DistanceToSee(view.Target, new(view.Yaw, view.Pitch)) > view.Distance * Close) return;
        MeasureWay(part);
        float distance = DistanceToSee(view.Target, new(view.Yaw, view.Pitch));
        float duration = MathF.Min(FocusTime, part.GetAnimationDuration() / 4);
        if (distance > view.Distance) orbit.MoveTo(view.Target, distance, duration, new Vector2(view.Yaw, view.Pitch));
    }

    /// <summary>While one part moves alone, the camera follows it or looks after it, as its row says.</summary>
    internal void FollowMovingPart(ModelPart part)
    {
        if (!Follows || ViewerCamera.Instance is not { Orbit: var orbit }) return;
        bool off = scene.Moves.MoveDirection > 0;
        PartFlags follows = off ? PartFlags.TakeOffCameraFollows : PartFlags.PutOnCameraFollows;
        PartFlags rests = off ? PartFlags.TakeOffCameraRests : PartFlags.PutOnCameraRests;
        PartFlags looks = off ? PartFlags.TakeOffCameraLooks : PartFlags.PutOnCameraLooks;
        if ((part.Flags & follows) != 0) orbit.SetTarget(GetFocusSphere().Centre);
        else if ((part.Flags & looks) != 0 || !off && (part.Flags & rests) == 0) orbit.LookAtKeepingEye(GetFocusSphere().Centre);
    }
}
