namespace Lockwork.Content.Modelling;

/// <summary>How far something has moved at each frame, in straight pieces from step to step.</summary>
public sealed class Way(params (double Frame, double Value)[] steps)
{
    /// <summary>What follows along a curve is told so many times a frame.</summary>
    private const int TimesPerFrame = 4;

    /// <summary>Before the first step and after the last nothing moves.</summary>
    public double At(double frame)
    {
        int i = Math.Clamp(Array.FindIndex(steps, step => step.Frame >= frame), 0, steps.Length - 1);
        if (frame >= steps[^1].Frame) return steps[^1].Value;
        if (i == 0) return steps[0].Value;
        var (from, to) = (steps[i - 1], steps[i]);
        return from.Value + (to.Value - from.Value) * (frame - from.Frame) / (to.Frame - from.Frame);
    }

    /// <summary>Each step, and moments between them.</summary>
    public IEnumerable<(double Frame, double Value)> Moments
    {
        get
        {
            for (int i = 0; i + 1 < steps.Length; i++)
            {
                var (from, to) = (steps[i], steps[i + 1]);
                int parts = from.Value == to.Value ? 1 : (int)Math.Ceiling((to.Frame - from.Frame) * TimesPerFrame);
                for (int k = 0; k < parts; k++)
                    yield return (from.Frame + (to.Frame - from.Frame) * k / parts, from.Value + (to.Value - from.Value) * k / parts);
            }
            yield return steps[^1];
        }
    }
}
