using System.Numerics;

namespace Lockwork.Game.Gui;

/// <summary>Smooths the movements of a dragging pointer: each answer is the mean of the last few.</summary>
public sealed class PointerVelocityFilter(int capacity)
{
    /// <summary>Seconds after which older movements no longer count.</summary>
    private const double Window = 0.5;

    private readonly Vector2[] samples = new Vector2[capacity];
    private int next;
    private int count;
    private double resetTime = Util.SecondsSinceClockStart();

    /// <summary>Added since they were last cleared.</summary>
    public int SampleTotal { get; private set; }

    public Vector2 AddSample(Vector2 delta)
    {
        if (Util.SecondsSinceClockStart() - resetTime > Window) Reset(clearTotal: false);
        SampleTotal++;
        samples[next] = delta;
        next = (next + 1) % samples.Length;
        count = Math.Min(count + 1, samples.Length);

        Vector2 sum = Vector2.Zero;
        foreach (Vector2 sample in samples.AsSpan(0, count)) sum += sample;
        return sum / count;
    }

    public void Reset(bool clearTotal)
    {
        next = count = 0;
        if (clearTotal) SampleTotal = 0;
        resetTime = Util.SecondsSinceClockStart();
    }
}
