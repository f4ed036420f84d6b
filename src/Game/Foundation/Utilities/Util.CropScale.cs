using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

public static partial class Util
{
    /// <summary>The middle of a picture at another size, without distortion.</summary>
    /// <param name="zoom">1 shows as much as fits; less comes closer.</param>
    public static Texture CropScale(Texture source, int width, int height, float zoom)
    {
        var result = new Texture(width, height, mipmaps: true);
        float step = MathF.Min((float)source.Width / width, (float)source.Height / height) * zoom;
        float left = (source.Width - step * width) / 2, bottom = (source.Height - step * height) / 2;
        // Where it shrinks a lot, each pixel is the mean of several.
        int samples = Math.Clamp((int)MathF.Round(step), 1, 4);
        Span<uint> pixels = result.Pixels;
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            Vector4 sum = Vector4.Zero;
            for (int i = 0; i < samples * samples; i++)
            {
                float across = x + (i % samples + 0.5f) / samples, up = y + (i / samples + 0.5f) / samples;
                sum += source.Sample(new((left + step * across) / source.Width, (bottom + step * up) / source.Height)).ToVector4();
            }
            pixels[y * width + x] = Color.FromVector4(sum / (samples * samples)).ToPacked();
        }
        result.Apply();
        return result;
    }
}
