using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Reads a picture that is painted smaller than it is: from a copy of about that size, or fine lines would break into dots.</summary>
internal sealed class PictureSampler
{
    private readonly int width, height;
    private readonly uint[] pixels;

    /// <param name="shownWidth">Pixels that the whole picture gets where it is painted.</param>
    public PictureSampler(Texture picture, float shownWidth)
    {
        (width, height, pixels) = (picture.Width, picture.Height, picture.Pixels.ToArray());
        while (width >= shownWidth * 1.5f && width > 8 && height > 8 && (width & 1) == 0 && (height & 1) == 0)
            (width, height, pixels) = (width / 2, height / 2, Halve(pixels, width, height));
    }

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

    /// <summary>Four pixels become one, weighted with their alpha so that clear ones don't colour it.</summary>
    private static uint[] Halve(uint[] pixels, int width, int height)
    {
        var half = new uint[width / 2 * (height / 2)];
        for (int y = 0; y < height / 2; y++)
        for (int x = 0; x < width / 2; x++)
        {
            uint red = 0, green = 0, blue = 0, alpha = 0, first = pixels[2 * y * width + 2 * x];
            for (int i = 0; i < 4; i++)
            {
                uint pixel = pixels[(2 * y + (i >> 1)) * width + 2 * x + (i & 1)], a = pixel >> 24;
                (red, green, blue, alpha) = (red + (pixel & 255) * a, green + (pixel >> 8 & 255) * a, blue + (pixel >> 16 & 255) * a, alpha + a);
            }
            half[y * (width / 2) + x] = alpha == 0 ? first & 0x00FFFFFF : red / alpha | green / alpha << 8 | blue / alpha << 16 | (alpha + 2) / 4 << 24;
        }
        return half;
    }
}
