namespace Lockwork.Game.Scene;

/// <summary>The scene performs an activity by itself, and the player watches.</summary>
public class SceneChallenge(ModelScene scene)
{
    private const int MostParallel = 10, FewParallel = 3;

    /// <summary>Frames a second below which fewer parts move at once.</summary>
    private const double SlowMachine = 15;

    /// <summary>Seconds until the next step.</summary>
    private float challengeCountdown;

    /// <summary>How many parts a speed challenge keeps moving. A single slow frame, as after loading, changes nothing for long.</summary>
    private static int MaxMovingParts => DevConsole.Instance.MeasuredFps is > 0 and < SlowMachine ? FewParallel : MostParallel;

    internal void BeginChallenge() => challengeCountdown = scene.GetFollowDelay();

    internal void StepChallenge()
    {
        if (scene.HasViewFlag(ViewFlags.Blocked) || ModelScene.IsMessageQueued(MessageSubId.ActivityStart) || scene.IsPaused()) return;
        if (ModelScene.ChallengeKind == SceneActivity.SpeedDrill) MoveManyParts();
        else if (scene.Moves.MovingParts.Count > 0) StopAtMark();
        else if ((challengeCountdown -= Util.ClockDelta()) < 0)
        {
            BeginChallenge();
            if (scene.Selection.CurrentPartObject == null) scene.Selection.GiveHint();
            else scene.Moves.ActOnCurrentPart();
        }
    }

    private void MoveManyParts()
    {
        if (scene.Moves.MovingParts.Count >= MaxMovingParts) return;
        foreach (ModelPart part in scene.Parts)
        {
            if (!ModelPart.CanDetach(part.Object)) continue;
            scene.Selection.SelectPart(part.Object, quiet: true);
            scene.Moves.ActOnCurrentPart();
            return;
        }
    }

    private void StopAtMark()
    {
        if (ModelScene.ChallengeKind != SceneActivity.TimingDrill || scene.Moves.TimeScale.Get() != 1 || scene.TimingDrill.GetTimedPart() is not { } part) return;
        float mark = scene.TimingDrill.MarkOf(part), late = (part.Frame - mark) * scene.Moves.MoveDirection, near = part.GetPlaybackRate() / 2;
        if (late < -near) return;
        // A slow machine's frame leads past the mark.
        if (late > near) part.Frame = mark;
        scene.Moves.CheckTimingStop();
    }
}
