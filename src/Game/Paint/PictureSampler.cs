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
        (int left, int right) = Beside(column, width);
        (int bottom, int top) = Beside(row, height);
        (bottom, top) = (bottom * width, top * width);
        return Mix(Mix(pixels[bottom + left], pixels[bottom + right], across), Mix(pixels[top + left], pixels[top + right], across), up);

        (int, int) Beside(int i, int size)
        {
            if ((uint)i < (uint)size - 1) return (i, i + 1);
            if (!repeat) return (Math.Clamp(i, 0, size - 1), Math.Clamp(i + 1, 0, size - 1));
            i %= size;
            if (i < 0) i += size;
            return (i, i + 1 < size ? i + 1 : 0);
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
