using Lockwork.Content.Pictures;
using SkiaSharp;

namespace Lockwork.Content.Decals;

/// <summary>
/// A sign to set on a part: white, so that the player's colour shows, with nothing within 4 of the edges of its grid of
/// 128. One silhouette; inner lines are cut out, 2.4 to 3 wide.
/// </summary>
internal sealed record Decal(string Name, params Shape[] Shapes)
{
    /// <summary>Clear pixels are white too: dark ones would leave a rim where the game mixes neighbours.</summary>
    public SKBitmap Draw(int side)
    {
        using var drawn = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(drawn)) new Picture(Repeats.Side, Repeats.Side, Shapes).Draw(canvas, SKRect.Create(side, side));
        var white = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Span<byte> from = drawn.GetPixelSpan(), to = white.GetPixelSpan();
        to.Fill(255);
        for (int i = 3; i < from.Length; i += 4) to[i] = from[i];
        return white;
    }
}
