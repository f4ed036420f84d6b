using NVorbis;
using SDL;
using static SDL.SDL3;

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

    /// <summary>Null when the file is damaged or of another kind. May run on any thread.</summary>
    public static AudioClip? Decode(ReadOnlySpan<byte> file, string name)
    {
        try
        {
            AudioClip? clip = file.StartsWith("RIFF"u8) ? DecodeWav(file, name)
                : file.StartsWith("OggS"u8) ? DecodeOgg(file, name)
                : null;
            return clip is { Samples.Length: > 0 } ? clip : null;
        }
        catch (Exception)
        {
            // The Ogg reader throws many kinds of exception on damaged files.
            return null;
        }
    }

    private static unsafe AudioClip? DecodeWav(ReadOnlySpan<byte> file, string name)
    {
        fixed (byte* bytes = file)
        {
            SDL_AudioSpec found;
            byte* sound;
            uint length;
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)bytes, (nuint)file.Length), true, &found, &sound, &length)) return null;

            SDL_AudioSpec wanted = found with { format = SDL_AUDIO_F32 };
            byte* converted;
            int convertedLength;
            bool done = SDL_ConvertAudioSamples(&found, sound, (int)length, &wanted, &converted, &convertedLength);
            SDL_free(sound);
            if (!done) return null;

            float[] samples = new ReadOnlySpan<float>(converted, convertedLength / sizeof(float)).ToArray();
            SDL_free(converted);
            return new AudioClip(name, samples, found.channels, found.freq);
        }
    }

    private static AudioClip DecodeOgg(ReadOnlySpan<byte> file, string name)
    {
        using var reader = new VorbisReader(new MemoryStream(file.ToArray()));
        // A second at a time: how long the file says it is may be as damaged as anything else.
        float[] piece = new float[reader.SampleRate * reader.Channels];
        var samples = new List<float>();
        for (int count; (count = reader.ReadSamples(piece, 0, piece.Length)) > 0;) samples.AddRange(piece.AsSpan(0, count));
        return new AudioClip(name, [.. samples], reader.Channels, reader.SampleRate);
    }
}
