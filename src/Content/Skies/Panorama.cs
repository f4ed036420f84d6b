using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Skies;

/// <summary>
/// A picture all around the camera: from left to right once around, from top to bottom from straight up to straight
/// down. It is drawn softly, as a lens that looks at the firearm shows what lies behind, so that nobody counts its pixels.
/// </summary>
internal static class Panorama
{
    public const int Width = 2048, Height = 1024, Horizon = Height / 2;

    /// <summary>What is drawn near the left or right end comes out at the other end too.</summary>
    private const int Wrap = 160;

    private const int Quality = 96;

    /// <summary>Pixels for a degree.</summary>
    public const float Degree = Width / 360f;

    /// <param name="lowered">By so many degrees: one looks down at a firearm, and would see nothing but the ground behind it.</param>
    /// <param name="layers">From the farthest to the nearest, each with its blur in pixels.</param>
    public static void Write(OutputFolder folder, string name, float lowered, params (float Blur, Action<SKCanvas> Draw)[] layers)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width + 2 * Wrap, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(Wrap, 0);
        foreach ((float blur, Action<SKCanvas> draw) in layers)
        {
            using var soft = new SKPaint { ImageFilter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp) : null };
            canvas.SaveLayer(soft);
            for (int turn = -1; turn <= 1; turn++)
            {
                canvas.Save();
                canvas.Translate(turn * Width, lowered * Degree);
                canvas.ClipRect(new(turn < 0 ? Width - Wrap : 0, -Height, turn > 0 ? Wrap : Width, Height));
                draw(canvas);
                canvas.Restore();
            }
            canvas.Restore();
        }
        using var middle = new SKBitmap();
        bitmap.ExtractSubset(middle, SKRectI.Create(Wrap, 0, Width, Height));
        using SKData data = middle.Encode(SKEncodedImageFormat.Jpeg, Quality);
        folder.Write($"{AssetNames.SkyPrefix}{name}.jpg", data.ToArray());
    }

    /// <summary>Fills everything, with colours at heights in degrees above the horizon, from the highest down.</summary>
    public static void Fill(SKCanvas canvas, params (float Height, SKColor Color)[] stops)
    {
        using var paint = new SKPaint { IsDither = true, Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height),
            [.. stops.Select(stop => stop.Color)], [.. stops.Select(stop => (90 - stop.Height) / 180)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, -Height, Width, 2 * Height, paint);
    }

    /// <summary>A place by its direction and its height, in degrees.</summary>
    public static SKPoint At(float direction, float height) => new(direction * Degree, Horizon - height * Degree);

    /// <summary>About a middle, as wide and as high as that many degrees.</summary>
    public static SKRect Box(float direction, float height, float wide, float high)
    {
        SKPoint middle = At(direction, height);
        return SKRect.Create(middle.X - wide * Degree / 2, middle.Y - high * Degree / 2, wide * Degree, high * Degree);
    }
}
