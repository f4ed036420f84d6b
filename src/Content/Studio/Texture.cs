/*
 * Decodes an image and keeps it with a chain of halved copies, from which a lookup picks one by
 * level. The constructor builds the whole chain, each copy from the one before, and nothing
 * changes it afterwards. Lookups only read, blending four neighbouring pixels of one level.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lockwork.Content.Studio;

/// <summary>The picture on a surface, with smaller copies for when it is seen from afar.</summary>
internal sealed class Texture
{
    private readonly List<(int Width, int Height, uint[] Pixels)> levels = [];

    public Texture(ReadOnlySpan<byte> file)
    {
        using SKBitmap bitmap = SKBitmap.Decode(file) ?? throw new InvalidDataException("A picture of the model is damaged.");
        using SKBitmap plain = bitmap.Copy(SKColorType.Rgba8888)!;
        // Copied out, because the bitmap's memory goes when the constructor ends.
        levels.Add((plain.Width, plain.Height, MemoryMarshal.Cast<byte, uint>(plain.GetPixelSpan()).ToArray()));
        while (levels[^1] is { Width: > 4, Height: > 4 } last) levels.Add(Halve(last));
    }

    public Vector2 Size => new(levels[0].Width, levels[0].Height);

    /// <param name="level">0 is the whole picture, 1 half of it, and so on.</param>
    public Vector3 At(Vector2 place, int level)
    {
        (int width, int height, uint[] pixels) = levels[Math.Clamp(level, 0, levels.Count - 1)];
        // Half a pixel off, as colours sit at pixel centres. The upper bound keeps a right and a
        // lower neighbour in range: at width 4, x ends at 2.999, so left is at most 2.
        float x = Math.Clamp(place.X * width - 0.5f, 0, width - 1.001f), y = Math.Clamp(place.Y * height - 0.5f, 0, height - 1.001f);
        int left = (int)x, top = (int)y, at = top * width + left;
        return Vector3.Lerp(
            Vector3.Lerp(Colour(pixels[at]), Colour(pixels[at + 1]), x - left),
            Vector3.Lerp(Colour(pixels[at + width]), Colour(pixels[at + width + 1]), x - left), y - top);
    }

    /// <summary>
    /// Red lies in the lowest byte; alpha is dropped.
    /// </summary>
    private static Vector3 Colour(uint pixel) => new Vector3(pixel & 0xFF, pixel >> 8 & 0xFF, pixel >> 16 & 0xFF) / 255;

    private static (int, int, uint[]) Halve((int Width, int Height, uint[] Pixels) from)
    {
        // An odd last column or row is left out: 5 becomes 2.
        int width = from.Width / 2, height = from.Height / 2;
        var pixels = new uint[width * height];
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            int at = y * 2 * from.Width + x * 2;
            uint a = from.Pixels[at], b = from.Pixels[at + 1], c = from.Pixels[at + from.Width], d = from.Pixels[at + from.Width + 1];
            // Two channels at a time.
            uint even = ((a & 0xFF00FF) + (b & 0xFF00FF) + (c & 0xFF00FF) + (d & 0xFF00FF) + 0x20002) >> 2 & 0xFF00FF;
            // Each sum has 16 bits of room, and adding 2 before the division by 4 rounds: 1, 2, 2,
            // 2 give 9 >> 2 = 2.
            uint odd = ((a >> 8 & 0xFF00FF) + (b >> 8 & 0xFF00FF) + (c >> 8 & 0xFF00FF) + (d >> 8 & 0xFF00FF) + 0x20002) >> 2 & 0xFF00FF;
            pixels[y * width + x] = even | odd << 8;
        }
        return (width, height, pixels);
    }
}
