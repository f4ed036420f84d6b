using System.Numerics;

namespace Lockwork.Game.Paint;

/// <summary>Reads a picture that is painted smaller than it is: from a copy of about that size, or fine lines would break into dots.</summary>
internal sealed class PictureSampler
{
    private readonly int width, height;
    private readonly uint[] pixels;

    /// <param name="shownWidth">Pixels that the whole picture gets where it is painted.</param>
    public PictureSampler(DecalTexture picture, float shownWidth) => (width, height, pixels) = picture.GetCopy(shownWidth);

    /// <summary>Packed, as every pixel of the paint goes through here.</summary>
    public uint Sample(Vector2 uv, bool repeat) => Sample(FindColumns(uv.X, repeat), FindRows(uv.Y, repeat));

    public uint Sample(in Neighbours columns, in Neighbours rows) => Mix(
        Mix(pixels[rows.First + columns.First], pixels[rows.First + columns.Second], columns.Share),
        Mix(pixels[rows.Second + columns.First], pixels[rows.Second + columns.Second], columns.Share),
        rows.Share);

    public Neighbours FindColumns(float u, bool repeat) => Find(u, width, 1, repeat);

    public Neighbours FindRows(float v, bool repeat) => Find(v, height, width, repeat);

    private static Neighbours Find(float place, int size, int step, bool repeat)
    {
        float at = place * size - 0.5f;
        int first = (int)MathF.Floor(at), second = first + 1;
        uint share = (uint)((at - first) * 256);
        if ((uint)first >= (uint)size - 1)
        {
            if (repeat) (first, second) = (Inside(first), Inside(second));
            else (first, second) = (Math.Clamp(first, 0, size - 1), Math.Clamp(second, 0, size - 1));
        }
        return new(first * step, second * step, share);

        int Inside(int i) => (i % size + size) % size;
    }

    /// <summary>Two bytes at a time.</summary>
    /// <param name="share">Of the second one, in 256ths.</param>
    private static uint Mix(uint a, uint b, uint share)
    {
        const uint two = 0x00FF00FF;
        return ((a & two) * (256 - share) + (b & two) * share) >> 8 & two | (a >> 8 & two) * (256 - share) + (b >> 8 & two) * share & ~two;
    }

    /// <summary>The two columns or rows that a place lies between.</summary>
    /// <param name="First">Where its pixels begin.</param>
    /// <param name="Share">Of the second one, in 256ths.</param>
    public readonly record struct Neighbours(int First, int Second, uint Share);
}
