using System.IO.Compression;

namespace Lockwork.Game.Tests.Content;

/// <summary>A shipped sound, to be measured: nobody listens to a build.</summary>
sealed class Recording
{
    private const int Rate = 44100;

    private readonly float[] samples;

    private Recording(byte[] file) => samples = [.. Enumerable.Range(22, file.Length / 2 - 22).Select(i => BitConverter.ToInt16(file, i * 2) / 32768f)];

    public float Peak => samples.Max(MathF.Abs);

    /// <summary>Seconds until its loudest moment.</summary>
    public float Attack => (float)Array.FindIndex(samples, sample => MathF.Abs(sample) >= 0.99f * Peak) / Rate;

    public static Recording Of(string name) => new(File.ReadAllBytes(Path.Combine(Shipped.Folder, SoundNames.Folder, name + ".wav")));

    public static Recording OfRange(string name)
    {
        using ZipArchive level = ZipFile.OpenRead(Path.Combine(Shipped.Folder, "server/archives/range01_std.zip"));
        using Stream entry = level.GetEntry(name + ".wav")!.Open();
        var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return new(bytes.ToArray());
    }

    /// <summary>Decibels, 0 for a wave as high as can be.</summary>
    public double Loudness(float at, float seconds = 0.01f) => Loudness(samples.AsSpan((int)(at * Rate), (int)(seconds * Rate)));

    /// <summary>How far its last moment lies from its first, beside the usual way from one sample to the next.</summary>
    public float Seam() => MathF.Abs(samples[0] - samples[^1]) / samples.Zip(samples.Skip(1), (one, next) => MathF.Abs(one - next)).Average();

    /// <summary>The part of its power above a pitch, found by taking away what is below.</summary>
    public double ShareAbove(float hertz)
    {
        float step = 1 - MathF.Exp(-MathF.Tau * hertz / Rate);
        float[] high = [.. samples];
        // Three times: one pass alone lets much of what is below through.
        for (int pass = 0; pass < 3; pass++)
        {
            float low = 0;
            for (int i = 0; i < high.Length; i++) high[i] -= low += step * (high[i] - low);
        }
        return Math.Pow(10, (Loudness(high) - Loudness(samples)) / 10);
    }

    private static double Loudness(ReadOnlySpan<float> piece)
    {
        double power = 1e-12;
        foreach (float sample in piece) power += sample * sample / piece.Length;
        return 10 * Math.Log10(power);
    }
}
