using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Audio;

/// <summary>A sound in memory, read from a WAV or Ogg Vorbis file.</summary>
public sealed class AudioClip
{
    /// <summary>More than ten minutes in stereo. Silence takes no room in a file, so a small one could hold days.</summary>
    private const int MostSamples = 1 << 26;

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

            float[]? samples = ToFloats(found.format, new ReadOnlySpan<byte>(sound, (int)length));
            SDL_free(sound);
            return samples == null ? null : new AudioClip(name, samples, found.channels, found.freq);
        }
    }

    /// <summary>
    /// By hand: SDL converts through one of its streams, and when the game ends meanwhile on its own thread, it frees them all.
    /// </summary>
    private static float[]? ToFloats(SDL_AudioFormat format, ReadOnlySpan<byte> bytes)
    {
        if (format == SDL_AUDIO_F32) return MemoryMarshal.Cast<byte, float>(bytes).ToArray();
        float[] samples = new float[bytes.Length / (((int)format & 0xFF) / 8)];
        ReadOnlySpan<short> words = MemoryMarshal.Cast<byte, short>(bytes);
        ReadOnlySpan<int> longs = MemoryMarshal.Cast<byte, int>(bytes);
        for (int i = 0; i < samples.Length; i++)
        {
            if (format == SDL_AUDIO_S16) samples[i] = words[i] / 32768f;
            else if (format == SDL_AUDIO_S32) samples[i] = longs[i] / 2147483648f;
            else if (format == SDL_AudioFormat.SDL_AUDIO_U8) samples[i] = bytes[i] / 128f - 1;
            else return null;
        }
        return samples;
    }

    private static AudioClip DecodeOgg(ReadOnlySpan<byte> file, string name)
    {
        using var reader = new VorbisReader(new FiniteStream(file.ToArray()));
        // Piece by piece: how long the file says it is may be as damaged as anything else.
        float[] piece = new float[4096 * reader.Channels];
        var samples = new List<float>();
        for (int count; (count = reader.ReadSamples(piece, 0, piece.Length)) > 0;)
        {
            if (samples.Count > MostSamples) throw new InvalidDataException($"{name} is too long.");
            samples.AddRange(piece.AsSpan(0, count));
        }
        return new AudioClip(name, [.. samples], reader.Channels, reader.SampleRate);
    }

    /// <summary>Ends readers that go round in circles: the Ogg reader does in some damaged files, and never comes back.</summary>
    private sealed class FiniteStream(byte[] file) : MemoryStream(file, writable: false)
    {
        /// <summary>A sound file is read about once, in large pieces.</summary>
        private long left = 100_000 + file.Length * 10L;

        public override int Read(byte[] buffer, int offset, int count)
        {
            int read = base.Read(buffer, offset, count);
            left -= read + 1;
            return left >= 0 ? read : throw new InvalidDataException("The file has no end.");
        }
    }
}
