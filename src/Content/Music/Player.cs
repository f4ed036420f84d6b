namespace Lockwork.Content.Music;

/// <summary>
/// A small band in a large room: a music box, soft strings, a bass and a clock. Notes are semitones, 60 is the
/// middle C; times are seconds.
/// </summary>
internal sealed class Player(float seconds)
{
    private const int Rate = 22050;

    private readonly float[] left = new float[(int)(seconds * Rate)], right = new float[(int)(seconds * Rate)];

    /// <summary>A tooth of steel, plucked: clear at first, then only its lowest tone.</summary>
    /// <param name="side">From -1 at the left to 1 at the right.</param>
    public void Pluck(float at, int note, float level, float side)
    {
        float pitch = Pitch(note);
        Add(at, 2.6f, level, side, t =>
            Wave(pitch, t) * MathF.Exp(-t / 0.95f) + 0.42f * Wave(pitch * 2.003f, t) * MathF.Exp(-t / 0.4f)
            + 0.2f * Wave(pitch * 3.9f, t) * MathF.Exp(-t / 0.13f) + 0.1f * Wave(pitch * 6.7f, t) * MathF.Exp(-t / 0.045f), rise: 0.003f);
    }

    /// <summary>Several strings that never agree quite, swelling and sinking.</summary>
    public void Strings(float at, float length, int note, float level, float side)
    {
        float pitch = Pitch(note);
        Add(at, length + 2.5f, level, side, t =>
        {
            float swell = Math.Min(1, t / 2.2f) * Math.Clamp((length + 2.5f - t) / 2.5f, 0, 1), breath = 0.85f + 0.15f * Wave(0.21f, t + note);
            float tone = Wave(pitch * 0.9985f, t) + Wave(pitch * 1.0017f, t + 0.3f) + 0.35f * Wave(pitch * 2.001f, t) + 0.16f * Wave(pitch * 2.998f, t) + 0.06f * Wave(pitch * 4.003f, t);
            return tone * swell * swell * breath * 0.45f;
        }, rise: 0.02f);
    }

    public void Bass(float at, int note, float level)
    {
        float pitch = Pitch(note);
        Add(at, 4.5f, level, 0, t => (Wave(pitch, t) + 0.3f * Wave(pitch * 2, t) * MathF.Exp(-t / 0.5f)) * MathF.Exp(-t / 1.7f), rise: 0.035f);
    }

    /// <summary>The clock on the wall.</summary>
    public void Tick(float at, bool heavy, float level) =>
        Add(at, 0.12f, level, heavy ? -0.25f : 0.25f, t => (Wave(heavy ? 1650 : 2150, t) + 0.6f * Wave(heavy ? 3900 : 4700, t)) * MathF.Exp(-t / 0.008f), rise: 0.0008f);

    /// <summary>As a WAV file with two channels, in the room, its loudest moment at the given level.</summary>
    public byte[] Record(float peak)
    {
        float[] wetLeft = new Room(0).Answer(left, right), wetRight = new Room(23).Answer(right, left);
        var mixed = new float[left.Length * 2];
        for (int i = 0; i < left.Length; i++)
        {
            float end = Math.Clamp((float)(left.Length - 1 - i) / (3 * Rate), 0, 1);
            (mixed[i * 2], mixed[i * 2 + 1]) = ((left[i] + wetLeft[i]) * end, (right[i] + wetRight[i]) * end);
        }
        float loudest = mixed.Max(MathF.Abs);
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write("RIFF"u8);
        writer.Write(36 + mixed.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Rate);
        writer.Write(Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(mixed.Length * 2);
        foreach (float sample in mixed) writer.Write((short)MathF.Round(sample / loudest * peak * short.MaxValue));
        writer.Flush();
        return stream.ToArray();
    }

    private void Add(float at, float length, float level, float side, Func<float, float> sound, float rise)
    {
        int first = (int)(at * Rate), count = Math.Min((int)(length * Rate), left.Length - first);
        float onLeft = level * MathF.Sqrt((1 - side) / 2), onRight = level * MathF.Sqrt((1 + side) / 2);
        for (int i = 0; i < count; i++)
        {
            float t = (float)i / Rate, sample = sound(t) * Math.Min(1, t / rise) * Math.Min(1, (count - i) / 200f);
            left[first + i] += sample * onLeft;
            right[first + i] += sample * onRight;
        }
    }

    private static float Pitch(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);

    private static float Wave(float pitch, float t) => (float)Math.Sin(Math.Tau * pitch * t);
}
