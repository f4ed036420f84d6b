namespace Lockwork.Game.Gui;

public enum BlinkPhase
{
    Hold = 0,
    FadeOut = 1,
    FadeIn = 2,
}

/// <summary>Times a caption that stays a while, fades out and fades in again, over and over.</summary>
public sealed class BlinkTimer
{
    private readonly float holdDuration;
    private readonly float fadeDuration;
    private readonly bool catchUp;

    /// <param name="catchUp">Time past the end of a phase counts for the next one. Then the phases can't all be 0 long.</param>
    public BlinkTimer(float holdDuration, float fadeDuration, bool catchUp)
    {
        (this.holdDuration, this.fadeDuration, this.catchUp) = (holdDuration, fadeDuration, catchUp);
        SetPhase(BlinkPhase.Hold);
    }

    /// <summary>Seconds left in the phase.</summary>
    public float Remaining { get; private set; }

    public BlinkPhase Phase { get; private set; }

    public bool Running { get; private set; } = true;

    /// <summary>How visible the caption is.</summary>
    public float Alpha => Phase switch
    {
        BlinkPhase.FadeOut => Util.EaseInOut(PartLeft),
        BlinkPhase.FadeIn => Util.EaseInOut(1 - PartLeft),
        _ => 1,
    };

    /// <summary>Falls from 1 to 0 over both fades.</summary>
    public float Level => Phase switch
    {
        BlinkPhase.FadeOut => 0.5f + 0.5f * PartLeft,
        BlinkPhase.FadeIn => 0.5f * PartLeft,
        _ => 1,
    };

    private float PartLeft => Util.Clamp(Remaining / fadeDuration, 0, 1);

    /// <summary>Off, the caption is visible.</summary>
    public void SetRunning(bool on)
    {
        Running = on;
        if (!on) SetPhase(BlinkPhase.Hold);
    }

    /// <param name="duration">Negative takes the phase's own.</param>
    public void SetPhase(BlinkPhase phase, float duration = -1)
    {
        Phase = phase;
        Remaining = duration < 0 ? DurationOf(phase) : duration;
    }

    /// <summary>One frame; true when the phase has changed.</summary>
    public bool Step()
    {
        if (!Running) return false;
        Remaining -= Util.ClockDelta();
        if (Remaining >= 0) return false;
        do
        {
            Phase = Phase == BlinkPhase.FadeIn ? BlinkPhase.Hold : Phase + 1;
            Remaining = DurationOf(Phase) + (catchUp ? Remaining : 0);
        }
        while (Remaining < 0);
        return true;
    }

    private float DurationOf(BlinkPhase phase) => phase == BlinkPhase.Hold ? holdDuration : fadeDuration;
}
