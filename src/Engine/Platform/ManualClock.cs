/*
 * Derives both the date and the timestamp from one sum of the seconds given to Advance, so the two
 * move together.
 */
namespace Lockwork.Engine.Platform;

/// <summary>Time that stands still until somebody moves it on.</summary>
public sealed class ManualClock(DateTimeOffset start) : TimeProvider
{
    private TimeSpan passed;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    /// <summary>
    /// Must match the unit of GetTimestamp: half a second is 5,000,000 ticks.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => start + passed;

    public override long GetTimestamp() => passed.Ticks;

    public void Advance(double seconds) => passed += TimeSpan.FromSeconds(seconds);
}
