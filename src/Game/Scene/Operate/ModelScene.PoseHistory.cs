namespace Lockwork.Game.Scene;

// How the cylinder stood at each moment of an action, so that the slider can lead it back.
public partial class ModelScene
{
    /// <summary>In the order of their frames.</summary>
    public List<PoseSample> PoseHistory { get; } = [];

    /// <param name="frame">-1 for that of the action.</param>
    public void RecordPoseSample(float frame = -1)
    {
        if (CylinderNode == null || ActionRun is not { } run) return;
        float time = frame >= 0 ? frame : run.CurrentFrame;
        if (PoseHistory is [.., var last] && (frame >= 0 ? time <= last.Frame : time < last.Frame + 1)) return;
        PoseHistory.Add(new(time, Util.WrapAngle(CylinderNode.SpinAngle), FirearmState));
    }

    /// <summary>False when nothing is known of the action's frame.</summary>
    public bool ApplyPoseHistory()
    {
        if (PoseHistory.Count == 0 || ActionRun is not { } run) return false;
        float frame = run.CurrentFrame;
        if (frame < PoseHistory[0].Frame) return Take(PoseHistory[0], PoseHistory[0].Angle);
        for (int i = 1; i < PoseHistory.Count; i++)
        {
            (PoseSample before, PoseSample after) = (PoseHistory[i - 1], PoseHistory[i]);
            if (frame > after.Frame) continue;
            float from = before.Angle > after.Angle + 180 ? before.Angle - 360 : before.Angle;
            return Take(before, from + (after.Angle - from) * (frame - before.Frame) / (after.Frame - before.Frame));
        }
        return false;

        bool Take(PoseSample sample, float angle)
        {
            FirearmState = sample.State;
            SetCylinderAngle(angle);
            return true;
        }
    }
}
