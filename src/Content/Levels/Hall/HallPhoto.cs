/*
 * Renders a JPEG of the hall on the processor. Take sets up a camera, traces several rays for each
 * pixel through both worlds, and encodes the averaged colours. Both worlds must have been through
 * Developed, since Look reads the corner colours and pictures filled there.
 */
using System.Numerics;
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>The hall as the catalogue shows it, with two rows of boards.</summary>
internal static class HallPhoto
{
    private const int Width = 2048, Height = 1024;

    /// <summary>Rays for each side of a pixel.</summary>
    private const int Fine = 2;

    /// <param name="from">The eye.</param>
    public static byte[] Take(LitWorld hall, LitWorld boards, Vector3 from, Vector3 towards)
    {
        Vector3 ahead = Vector3.Normalize(towards - from);
        // The view must not point straight up or down, or the cross product is zero and has no
        // direction.
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead)), up = Vector3.Cross(ahead, right);
        byte[] pixels = new byte[Width * Height * 4];
        Parallel.For(0, Height, y =>
        {
            for (int x = 0; x < Width; x++)
            {
                Vector3 sum = default;
                for (int i = 0; i < Fine * Fine; i++)
                {
                    // Samples sit at 0.25 and 0.75 of the pixel, both ways.
                    float across = (x + (i % Fine + 0.5f) / Fine) / Width * 2 - 1, down = (y + (i / Fine + 0.5f) / Fine) / Height * 2 - 1;
                    // 0.86 to 0.43 matches the 2:1 picture, so pixels stay square.
                    Vector3 way = Vector3.Normalize(ahead + right * (across * 0.86f) - up * (down * 0.43f));
                    float far = LitWorld.Farthest;
                    Vector3 color = default;
                    boards.Look(from, way, ref far, ref color);
                    // Sharing far lets the hall replace a board's colour only where it is nearer.
                    hall.Look(from, way, ref far, ref color);
                    // Clamping each ray keeps the scaled sum within a byte.
                    sum += Vector3.Clamp(color, Vector3.Zero, Vector3.One);
                }
                sum *= 255f / (Fine * Fine);
                int at = (y * Width + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, 255);
            }
        });
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        pixels.CopyTo(bitmap.GetPixelSpan());
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }
}
