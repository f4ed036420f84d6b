namespace Lockwork.Engine.Audio;

/// <summary>A sound in memory, read from a WAV or Ogg Vorbis file.</summary>
public sealed class AudioClip
{
    internal AudioClip(string name, float[] samples, int channels, int rate)
    {
        Name = name;
        Samples = samples;
        Channels = channels;
        Rate = rate;
    }

    public string Name { get; set; }

    /// <summary>Seconds.</summary>
    public float Length => Samples.Length / (float)(Channels * Rate);

    internal float[] Samples { get; }
    internal int Channels { get; }
    internal int Rate { get; }

    /// <summary>Null when the file is damaged or of another kind.</summary>
    public static AudioClip? Decode(ReadOnlySpan<byte> file, string name) => throw new NotImplementedException();
}
