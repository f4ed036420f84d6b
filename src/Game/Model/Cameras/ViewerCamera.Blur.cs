using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

// What makes the shadow soft.
public sealed partial class ViewerCamera
{
    private const int BlurReach = 3;

    /// <summary>More take seconds, and change nothing any more.</summary>
    private const int MostBlurPasses = 200;

    /// <summary>Of a pixel and its neighbours up to the third, on both sides.</summary>
    private static readonly float[] blurWeights = [0.4744297f, 0.2339264f, 0.0280415f, 0.0008172f];

    /// <summary>Blurs a picture's alpha over and over, and makes it black. The outermost pixels take no part.</summary>
    /// <param name="gamma">The exponent that each pass applies to alpha.</param>
    public static void BlurAlpha(Texture picture, int passes, float gamma)
    {
        if (passes <= 0) return;
        int width = picture.Width, height = picture.Height;
        Span<uint> pixels = picture.Pixels;
        var alpha = new float[pixels.Length];
        var halfway = new float[pixels.Length];
        for (int i = 0; i < alpha.Length; i++) alpha[i] = pixels[i] >> 24;
        for (int pass = 0; pass < passes; pass++)
        {
            // First along the rows, then along the columns: that is the same as all 49 neighbours at once.
            for (int i = BlurReach; i < alpha.Length - BlurReach; i++) halfway[i] = Mix(alpha, i, 1);
            for (int y = BlurReach; y < height - BlurReach - 1; y++)
                for (int i = y * width + BlurReach; i < (y + 1) * width - BlurReach - 1; i++)
                    alpha[i] = (int)(MathF.Pow(Mix(halfway, i, width) / 255, gamma) * 255);
        }
        for (int i = 0; i < alpha.Length; i++) pixels[i] = (uint)alpha[i] << 24;
        picture.Apply();
    }

    private static float Mix(float[] values, int at, int step)
    {
        float sum = values[at] * blurWeights[0];
        for (int i = 1; i <= BlurReach; i++) sum += (values[at - i * step] + values[at + i * step]) * blurWeights[i];
        return sum;
    }
}
