using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>Turns a drawn page into the bytes of its file.</summary>
public static class PagePicture
{
    /// <summary>
    /// As PNG. Pixels without any ink take the colour of their inked neighbours: drawn scaled, an edge is mixed with
    /// what lies beside it, and black there would leave a dark rim.
    /// </summary>
    public static byte[] Encode(SKBitmap drawn)
    {
        using var plain = new SKBitmap(drawn.Width, drawn.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        drawn.PeekPixels()!.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        Bleed(MemoryMarshal.Cast<byte, uint>(plain.GetPixelSpan()), plain.Width, plain.Height);
        using SKPixmap pixels = plain.PeekPixels()!;
        using SKData data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6))!;
        return data.ToArray();
    }

    private static void Bleed(Span<uint> pixels, int width, int height)
    {
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            int at = y * width + x;
            if (pixels[at] != 0) continue;
            uint neighbour =
                x > 0 && IsInked(pixels[at - 1]) ? pixels[at - 1]
                : x + 1 < width && IsInked(pixels[at + 1]) ? pixels[at + 1]
                : y > 0 && IsInked(pixels[at - width]) ? pixels[at - width]
                : y + 1 < height && IsInked(pixels[at + width]) ? pixels[at + width]
                : 0;
            pixels[at] = neighbour & 0x00FFFFFF;
        }
    }

    /// <summary>Alpha is the high byte; a pixel that only took over a colour has none.</summary>
    private static bool IsInked(uint pixel) => pixel >> 24 != 0;
}
