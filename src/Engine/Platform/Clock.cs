namespace Lockwork.Engine.Platform;

/// <summary>The time of the frame. All values stay the same during one frame.</summary>
public sealed class Clock
{
    private readonly TimeProvider source;
    private readonly long start;

    internal Clock(TimeProvider source)
    {
        this.source = source;
        start = source.GetTimestamp();
    }

    /// <summary>The wall clock at this moment; may jump when the player sets it.</summary>
    public DateTime UtcNow => source.GetUtcNow().UtcDateTime;

    /// <summary>Seconds since the start at this moment, never scaled.</summary>
    public double RealTime => source.GetElapsedTime(start).TotalSeconds;

    /// <summary>Scaled seconds since the start, up to this frame.</summary>
    public double Time { get; private set; }

    /// <summary>Scaled seconds that the last frame took.</summary>
    public float FrameTime { get; private set; }

    /// <summary>1 is the usual speed; 0 stops fixed steps and animation.</summary>
    public float Scale { get; set; } = 1;

    public int Frame { get; private set; }

    internal void Advance(float seconds)
    {
        FrameTime = seconds * Scale;
        Time += FrameTime;
        Frame++;
    }
}
