namespace Lockwork.Game.Scene;

/// <summary>What is counted while an activity runs. Results are reported from these, so the plain numbers never stay in memory.</summary>
public partial class RunRecord(ModelScene scene)
{
    /// <summary>Marks what the run brings: that counts once, however often the server hears of it.</summary>
    public string Once { get; private set; } = "";

    /// <summary>Parts that the activity takes off.</summary>
    public ProtectedInt PartTotal { get; } = new(0);

    /// <summary>Parts that are still on.</summary>
    public ProtectedInt PartsAttached { get; } = new(0);

    public ProtectedInt HintsUsed { get; } = new(0);

    /// <summary>Taps on parts that weren't free to move.</summary>
    public ProtectedInt BlockedPartTaps { get; } = new(0);

    private ProtectedInt TapsWhileMoving { get; } = new(0);
    public ProtectedInt MostMovingAtOnce { get; } = new(0);

    /// <summary>Stops in the timing drill, at the mark and beside it.</summary>
    public ProtectedInt DrillHits { get; } = new(0);

    /// <inheritdoc cref="DrillHits"/>
    public ProtectedInt DrillMisses { get; } = new(0);

    // Seconds
    public ProtectedDouble DisassemblyTime { get; } = new(0);
    public ProtectedDouble AssemblyTime { get; } = new(0);
    public ProtectedDouble TotalTime { get; } = new(0);

    /// <summary>Of both ways, so far. The sum of what the player has read on both clocks, so without their parts of a hundredth.</summary>
    public double Seconds => (Util.CountHundredths(DisassemblyTime.Get()) + Util.CountHundredths(AssemblyTime.Get())) / 100.0;

    // How fast the player taps: releases since the start, and in the last two seconds.
    public ProtectedInt TapCount { get; } = new(0);
    public ProtectedInt RateWindowTaps { get; } = new(0);
    private ProtectedDouble RateWindowTime { get; } = new(0);

    /// <summary>The most taps a second.</summary>
    private ProtectedDouble PeakTapRate { get; } = new(0);

    /// <summary>How often an activity was begun in this scene.</summary>
    private ProtectedInt ActivityRuns { get; } = new(0);

    private const double RateWindow = 2;

    /// <summary>At the beginning of each activity.</summary>
    internal void Reset()
    {
        PartTotal.Set(CountParts());
        PartsAttached.Set(PartTotal.Get());
        foreach (ProtectedInt counter in (ReadOnlySpan<ProtectedInt>)
            [HintsUsed, BlockedPartTaps, TapsWhileMoving, MostMovingAtOnce, DrillHits, DrillMisses, TapCount, RateWindowTaps]) counter.Set(0);
        foreach (ProtectedDouble clock in (ReadOnlySpan<ProtectedDouble>)
            [DisassemblyTime, AssemblyTime, TotalTime, RateWindowTime, PeakTapRate]) clock.Set(0);
        ActivityRuns.Add(1);
        // A checklist counts once a visit, also for who starts over.
        if (Once.Length == 0 || scene.Activity != SceneActivity.Operate) Once = Results.NewOnce();
    }

    /// <summary>Those that the activity takes off the whole model.</summary>
    private int CountParts()
    {
        int count = 0;
        foreach (ModelPart part in scene.Parts)
            if (part.IsFixedSubpart()) count++;
        return count;
    }

    internal void StepTapRate()
    {
        if (RateWindowTime.Add(Util.ClockDelta()) <= RateWindow) return;
        double rate = RateWindowTaps.Get() * 0.5 / RateWindowTime.Get();
        if (rate > PeakTapRate.Get()) PeakTapRate.Set(rate);
        RateWindowTaps.Set(0);
        RateWindowTime.Set(0);
    }
}
