using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>Strips of steel behind an item's name, black along both edges: nobody sees where they end.</summary>
public static class BannerPictures
{
    public static void Draw(SKCanvas canvas, string name, SKRect place)
    {
        using var steel = new SKPaint { Shader = SKShader.CreateLinearGradient(
            new(0, place.Top), new(0, place.Bottom), [SKColors.Black, new(0xFF4A525B), new(0xFF8A949F), new(0xFF3A4149), SKColors.Black], [0, 0.25f, 0.5f, 0.75f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(place, steel);
    }
}
