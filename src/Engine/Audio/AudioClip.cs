using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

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

    /// <summary>By hand: SDL shares what it needs for this with the device, which another thread may be opening or closing.</summary>
    private static AudioClip? DecodeWav(ReadOnlySpan<byte> file, string name)
    {
        const int headerLength = 12, named = 8, otherFormats = 0xFFFE;
        int format = 0, channels = 0, rate = 0, bits = 0;
        for (long at = headerLength; at + named <= file.Length;)
        {
            ReadOnlySpan<byte> rest = file[(int)at..];
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            ReadOnlySpan<byte> chunk = rest[named..(int)Math.Min(rest.Length, length + (long)named)];
            if (rest.StartsWith("fmt "u8))
            {
                format = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
                if (format == otherFormats) format = BinaryPrimitives.ReadUInt16LittleEndian(chunk[24..]);
            }
            else if (rest.StartsWith("data"u8))
            {
                if (channels is < 1 or > 8 || rate is < 1 or > 400_000) return null;
                int frame = channels * bits / 8;
                return frame > 0 && chunk.Length / frame <= MostSamples / channels && ToFloats(format, bits, chunk[..(chunk.Length / frame * frame)]) is { } samples
                    ? new AudioClip(name, samples, channels, rate)
                    : null;
            }
            // An odd chunk has one more byte behind it.
            at += named + (long)length + (length & 1);
        }
        return null;
    }

    private static float[]? ToFloats(int format, int bits, ReadOnlySpan<byte> bytes)
    {
        const int whole = 1, real = 3;
        if ((format, bits) == (real, 32)) return MemoryMarshal.Cast<byte, float>(bytes).ToArray();
        if (format != whole || bits is not (8 or 16 or 24 or 32)) return null;
        float[] samples = new float[bytes.Length / (bits / 8)];
        ReadOnlySpan<short> words = MemoryMarshal.Cast<byte, short>(bytes);
        ReadOnlySpan<int> longs = MemoryMarshal.Cast<byte, int>(bytes);
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = bits switch
            {
                8 => bytes[i] / 128f - 1,
                16 => words[i] / 32768f,
                24 => (bytes[i * 3] << 8 | bytes[i * 3 + 1] << 16 | bytes[i * 3 + 2] << 24) / 2147483648f,
                _ => longs[i] / 2147483648f,
            };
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
