namespace Lockwork.Game.Scene;

// The camera goes to a part that is chosen. When it is done and no other one follows, the whole firearm shows again.
public partial class PartMoves
{
    /// <summary>Seconds without a choice until the view goes back, and how long that takes.</summary>
    private const float OverviewDelay = 2.5f, OverviewTime = 0.8f;

    /// <summary>Where the camera came to rest beside a part: whoever has turned it since looks at something.</summary>
    private readonly ViewPose closeView = new();

    private bool isClose;
    private float restTime;

    private void LookAtCurrentPart()
    {
        scene.Camera.FocusCurrentPart();
        isClose = true;
    }

    /// <summary>Once a frame while parts can move.</summary>
    private void StepOverview()
    {
        if (!isClose || ViewerCamera.Instance is not { Orbit: var orbit }) return;
        if (CurrentPartObject != null || MovingParts.Count > 0 || orbit.IsMoving || scene.IsPaused())
        {
            restTime = 0;
            return;
        }
        if (restTime == 0) closeView.CopyFrom(orbit);
        isClose = (orbit.Target, orbit.Yaw, orbit.Pitch, orbit.Distance) == (closeView.Target, closeView.Yaw, closeView.Pitch, closeView.Distance);
        if (!isClose || (restTime += Util.ClockDelta()) < OverviewDelay) return;
        isClose = false;
        scene.Camera.FrameModel(OverviewTime);
    }
}
