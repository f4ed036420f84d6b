/*
 * Makes PNG pictures with Skia. Png owns the bitmap and lends its canvas to the caller's callback;
 * the other methods are brushes for such a canvas. Each brush makes and disposes its own paint, so
 * a call leaves nothing behind but what it drew.
 */
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>Draws a see-through picture.</summary>
internal static class Sheet
{
    public static readonly SKColor Amber = new(255, 204, 0);

    public static byte[] Png(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Disposed before the encoding, so the callback must not keep the canvas.
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <param name="radius">Of the corners.</param>
    public static void Plate(SKCanvas canvas, SKRect place, float radius, params SKColor[] downwards)
    {
        using SKShader? shader = downwards.Length > 1 ? SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.Bottom), downwards, SKShaderTileMode.Clamp) : null;
        // At least one colour is needed: one alone fills flat, more run evenly from top to bottom.
        using var paint = new SKPaint { IsAntialias = true, Color = downwards[0], Shader = shader };
        canvas.DrawRoundRect(place, radius, radius, paint);
    }

    public static void Across(SKCanvas canvas, SKRect place, params SKColor[] rightwards)
    {
        using SKShader shader = SKShader.CreateLinearGradient(new(place.Left, 0), new(place.Right, 0), rightwards, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(place, paint);
    }

    public static void Frame(SKCanvas canvas, SKRect place, float radius, float width, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width };
        // A stroke lies half on each side of its path. Moved in by 2, a line of 4 stays just
        // inside the place.
        place.Inflate(-width / 2, -width / 2);
        canvas.DrawRoundRect(place, radius, radius, paint);
    }

    public static void Disc(SKCanvas canvas, float x, float y, float radius, SKColor color, float line = 0)
    {
        // A positive line makes a ring centred on the radius: 10 with a line of 2 covers 9 to 11.
        using var paint = new SKPaint { IsAntialias = true, Color = color, Style = line > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill, StrokeWidth = line };
        canvas.DrawCircle(x, y, radius, paint);
    }
}
