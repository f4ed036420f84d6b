namespace Lockwork.Content.Sounds;

/// <summary>
/// A sound built up from rings, hisses and glides, each from its own moment on. Times are seconds, pitches hertz;
/// a fade is the time in which a part of the sound drops to a third.
/// </summary>
public sealed class Recipe(float seconds)
{
    private const int Rate = 44100;

    /// <summary>How the higher tones of a struck steel bar relate to its lowest.</summary>
    private static readonly (float Pitch, float Level)[] barTones = [(1, 1), (2.76f, 0.7f), (5.4f, 0.45f), (8.93f, 0.25f)];

    private float[] samples = new float[(int)(seconds * Rate)];
    private bool isLoop;
    private uint noise = 12345;

    /// <summary>A pure tone, like a small bell.</summary>
    public Recipe Ring(float at, float pitch, float fade, float level) => Glide(at, pitch, pitch, fade, level);

    /// <summary>Struck steel: tones that don't fit together, the higher the shorter.</summary>
    public Recipe Clang(float at, float pitch, float fade, float level)
    {
        foreach (var (ratio, part) in barTones) Ring(at, pitch * ratio, fade / MathF.Sqrt(ratio), level * part);
        return this;
    }

    /// <summary>A tone that falls or rises from one pitch to another while it fades.</summary>
    public Recipe Glide(float at, float from, float to, float fade, float level)
    {
        double turn = 0;
        return Add(at, fade, (t, strength) =>
        {
            turn += (to + (from - to) * MathF.Exp(-t / fade * 2)) / Rate;
            return level * strength * (float)Math.Sin(turn * Math.Tau);
        });
    }

    /// <summary>Noise between two pitches; it swells for a while before it fades.</summary>
    public Recipe Hiss(float at, float low, float high, float fade, float level, float swell = 0)
    {
        float soft = 0, softer = 0, under = 0;
        float a = 1 - MathF.Exp(-MathF.Tau * high / Rate), b = 1 - MathF.Exp(-MathF.Tau * low / Rate);
        return Add(at, fade, (t, strength) =>
        {
            noise = noise * 1664525 + 1013904223;
            soft += a * ((noise >> 8) / 8388608f - 1 - soft);
            softer += a * (soft - softer);
            under += b * (softer - under);
            return level * strength * 2 * (softer - under);
        }, swell);
    }

    /// <summary>Presses the loudest moments together, as a loud bang does to the ear.</summary>
    public Recipe Squash(float drive)
    {
        for (int i = 0; i < samples.Length; i++) samples[i] = MathF.Tanh(samples[i] * drive);
        return this;
    }

    /// <summary>All that was added until now comes later, as from a distance.</summary>
    public Recipe After(float seconds)
    {
        int silent = (int)(seconds * Rate);
        samples.AsSpan(..^silent).CopyTo(samples.AsSpan(silent));
        samples.AsSpan(..silent).Clear();
        return this;
    }

    /// <summary>Goes round without a seam: its last seconds become one with the first, and it is shorter by them.</summary>
    public Recipe Loop(float seconds)
    {
        int blend = (int)(seconds * Rate);
        float[] end = samples[^blend..];
        samples = samples[..^blend];
        // Noise adds up by its power, not by its height.
        for (int i = 0; i < blend; i++) samples[i] = samples[i] * MathF.Sqrt((float)i / blend) + end[i] * MathF.Sqrt(1 - (float)i / blend);
        isLoop = true;
        return this;
    }

    /// <summary>The finished sound as a WAV file, its loudest moment at the given level; below 1 nothing is cut off.</summary>
    /// <param name="slow">Half as fast, for slow motion.</param>
    public byte[] ToWav(float peak, bool slow)
    {
        float loudest = samples.Max(MathF.Abs);
        int fadeOut = samples.Length / 4;
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        int rate = slow ? Rate / 2 : Rate, size = samples.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        for (int i = 0; i < samples.Length; i++)
        {
            float end = isLoop ? 1 : Math.Min(1, (float)(samples.Length - 1 - i) / fadeOut);
            writer.Write((short)MathF.Round(samples[i] / loudest * peak * end * short.MaxValue));
        }
        writer.Flush();
        return stream.ToArray();
    }

    private Recipe Add(float at, float fade, Func<float, float, float> sound, float swell = 0)
    {
        // A start without a step, or it would crack.
        float rise = Math.Max(swell, 0.0006f);
        for (int i = (int)(at * Rate); i < samples.Length; i++)
        {
            float t = (float)i / Rate - at;
            float strength = t < rise ? t / rise : MathF.Exp((rise - t) / fade);
            if (t > rise && strength < 0.0005f) break;
            samples[i] += sound(t, strength);
        }
        return this;
    }
}
