namespace Lockwork.Game.Scene;

// The timing drill: parts move by themselves, and the player stops each at its mark.
public partial class PartMoves
{
    /// <summary>Speeds of a part after a hit, and after a miss.</summary>
    private const double HitSpeed = 3, MissSpeed = 0.9;

    /// <summary>Seconds for which a missed part stands still.</summary>
    private const double MissPause = 0.25;

    /// <summary>Below it the gauge is too faint to aim by.</summary>
    private const float LeastGauge = 0.05f;

    /// <summary>The frame at which the last part was stopped; -1 while it moves towards its mark.</summary>
    public float TimingFrame { get; private set; } = -1;

    /// <summary>The last stop was a hit.</summary>
    public bool StoppedAtMark { get; private set; }

    /// <summary>Stops the part that moves, or hurries it on, whichever the activity is about. True when that did something.</summary>
    public bool CheckTimingStop()
    {
        if (MovingParts.Count == 0 || TimeScale.Get() != 1) return false;
        if (scene.IsTimingDrill()) pressUsed = Viewport != null && StopTimedPart();
        else if (scene.Activity is SceneActivity.TimedStripAndAssemble or SceneActivity.StripAndAssemble or SceneActivity.Disassemble or SceneActivity.Assemble)
            pressUsed = HurryParts();
        else return false;
        return pressUsed;
    }

    /// <summary>Which frame of its move is the part's mark.</summary>
    private float MarkOf(ModelPart part)
    {
        float lead = part.GetLeadFraction();
        return part.StartFrame + (part.EndFrame - part.StartFrame) * (MoveDirection < 0 ? 1 - lead : lead);
    }

    private bool StopTimedPart()
    {
        if (GetTimedPart() is not { } part) return false;
        TimingFrame = part.Frame;
        KeepGauge(part);
        StoppedAtMark = MathF.Abs(part.Frame - MarkOf(part)) <= part.GetPlaybackRate();
        UiManager.Instance.Sounds.PlayUiSound(StoppedAtMark ? SoundNames.Hit : SoundNames.Miss);
        if (StoppedAtMark)
        {
            TimeScale.Set(HitSpeed);
            scene.Run.DrillHits.Add(1);
        }
        else
        {
            TimeScale.Set(MissSpeed);
            StopTimer.Set(MissPause);
            scene.Run.DrillMisses.Add(1);
        }
        ShowVerdict(part);
        scene.Hud.RefreshHud();
        return true;
    }

    /// <summary>In the timing drill a press anywhere on the view can be the stop.</summary>
    private bool StopsByPress() => scene.Activity == SceneActivity.TimingDrill && SettingsModule.SceneToggleD.GetBool()
        && GaugeValue > LeastGauge && GetTimedPart() != null && CheckTimingStop();
}
