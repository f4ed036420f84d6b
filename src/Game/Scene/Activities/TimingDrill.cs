namespace Lockwork.Game.Scene;

/// <summary>The drill in which parts move by themselves, and the player stops each at its mark.</summary>
public partial class TimingDrill(ModelScene scene)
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

    /// <summary>What the last stop was, in words, until another part is chosen.</summary>
    public string? Verdict { get; private set; }

    internal void ForgetVerdict() => Verdict = null;

    /// <summary>The part that a stop would be about; null when it is too quick to count.</summary>
    internal ModelPart? GetTimedPart()
    {
        PartMoves moves = scene.Moves;
        return moves.MovingParts is [var part, ..] && moves.MoveDirection == (moves.IsDisassemblyDirection() ? 1 : -1) && IsTimedPart(part) ? part : null;
    }

    internal static bool IsTimedPart(ModelPart part) => part.HasFrameRange && part.GetAnimationDuration() >= GameDefs.MinimumTimedPart;

    /// <summary>Which frame of its move is the part's mark.</summary>
    internal float MarkOf(ModelPart part)
    {
        float lead = part.GetLeadFraction();
        return part.StartFrame + (part.EndFrame - part.StartFrame) * (scene.Moves.MoveDirection < 0 ? 1 - lead : lead);
    }

    /// <summary>False when there is nothing to stop.</summary>
    internal bool StopTimedPart()
    {
        if (GetTimedPart() is not { } part) return false;
        TimingFrame = part.Frame;
        KeepGauge(part);
        StoppedAtMark = MathF.Abs(part.Frame - MarkOf(part)) <= part.GetPlaybackRate();
        UiManager.Instance.Sounds.PlayUiSound(StoppedAtMark ? SoundNames.Hit : SoundNames.Miss);
        if (StoppedAtMark)
        {
            scene.Moves.GoOnAt(HitSpeed);
            scene.Run.DrillHits.Add(1);
        }
        else
        {
            scene.Moves.GoOnAt(MissSpeed, MissPause);
            scene.Run.DrillMisses.Add(1);
        }
        // In words as well, for whoever can't tell red from green.
        Verdict = $"{UiManager.Instance.Translate(StoppedAtMark ? "verdict_hit" : "verdict_miss")} \u2013 {part.DisplayName}";
        scene.Hud.RefreshHud();
        return true;
    }

    /// <summary>In the timing drill a press anywhere on the view can be the stop.</summary>
    internal bool StopsByPress() => scene.Activity == SceneActivity.TimingDrill && SettingsModule.SceneToggleD.GetBool()
        && GaugeValue > LeastGauge && GetTimedPart() != null && scene.Moves.CheckTimingStop();
}
