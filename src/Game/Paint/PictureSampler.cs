using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Reads a picture that is painted smaller than it is: from a copy of about that size, or fine lines would break into dots.</summary>
internal sealed class PictureSampler
{
    private readonly int width, height;
    private readonly uint[] pixels;

    /// <param name="shownWidth">Pixels that the whole picture gets where it is painted.</param>
    public PictureSampler(DecalTexture picture, float shownWidth) => (width, height, pixels) = picture.GetCopy(shownWidth);

    /// <summary>Packed, as every pixel of the paint goes through here.</summary>
    public uint Sample(Vector2 uv, bool repeat)
    {
        float x = uv.X * width - 0.5f, y = uv.Y * height - 0.5f;
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        uint across = (uint)((x - column) * 256), up = (uint)((y - row) * 256);
        int left = Inside(column, width), right = Inside(column + 1, width), bottom = Inside(row, height) * width, top = Inside(row + 1, height) * width;
        return Mix(Mix(pixels[bottom + left], pixels[bottom + right], across), Mix(pixels[top + left], pixels[top + right], across), up);

        int Inside(int i, int size)
        {
            if ((uint)i < (uint)size) return i;
            return repeat ? (i % size + size) % size : i < 0 ? 0 : size - 1;
        }
    }

    /// <summary>Two bytes at a time.</summary>
    /// <param name="share">Of the second one, in 256ths.</param>
    private static uint Mix(uint a, uint b, uint share)
    {
        const uint two = 0x00FF00FF;
        return ((a & two) * (256 - share) + (b & two) * share) >> 8 & two | (a >> 8 & two) * (256 - share) + (b >> 8 & two) * share & ~two;
    }
}
