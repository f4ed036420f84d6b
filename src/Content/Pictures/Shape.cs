using Lockwork.Content.Fonts;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>One stroke, area or smaller picture within a picture, on that picture's own grid.</summary>
public sealed class Shape
{
    private readonly Action<SKCanvas> draw;

    private Shape(Action<SKCanvas> draw) => this.draw = draw;

    private Shape(string data, SKPaint paint)
    {
        SKPath path = SKPath.ParseSvgPathData(data) ?? throw new FormatException($"No path: {data}");
        draw = canvas => canvas.DrawPath(path, paint);
    }

    public static Shape Area(string data, SKColor? color = null) => new(data, Fill(color ?? Palette.White));

    /// <summary>An area in which each outline within another is a hole.</summary>
    public static Shape Cutout(string data, SKColor? color = null)
    {
        SKPath path = SKPath.ParseSvgPathData(data)!;
        path.FillType = SKPathFillType.EvenOdd;
        SKPaint fill = Fill(color ?? Palette.White);
        return new Shape(canvas => canvas.DrawPath(path, fill));
    }

    /// <summary>With round ends and corners.</summary>
    public static Shape Line(string data, float width = 2, SKColor? color = null) => new(data, Stroke(width, color ?? Palette.White));

    /// <summary>An area whose colour runs from one height of the grid to another.</summary>
    public static Shape Shaded(string data, float top, SKColor above, float bottom, SKColor below)
    {
        SKPaint fill = Fill(above);
        fill.Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [above, below], SKShaderTileMode.Clamp);
        return new Shape(data, fill);
    }

    /// <summary>An area that grows out of nothing at its left end and into nothing at its right one.</summary>
    public static Shape Fading(string data, float left, float right, SKColor color)
    {
        SKPaint fill = Fill(color);
        SKColor gone = color.WithAlpha(0);
        fill.Shader = SKShader.CreateLinearGradient(new(left, 0), new(right, 0), [gone, color, color, gone], [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp);
        return new Shape(data, fill);
    }

    /// <summary>An area whose colour changes from one point to another, with stops in parts of that way.</summary>
    public static Shape Blended(string data, SKPoint from, SKPoint to, params (float At, SKColor Color)[] stops)
    {
        SKPaint fill = Fill(Palette.White);
        fill.Shader = SKShader.CreateLinearGradient(from, to, [.. stops.Select(stop => stop.Color)], [.. stops.Select(stop => stop.At)], SKShaderTileMode.Clamp);
        return new Shape(data, fill);
    }

    /// <summary>A disc whose colour changes from its middle to its rim.</summary>
    public static Shape Disc(float x, float y, float radius, params (float At, SKColor Color)[] stops)
    {
        SKPaint fill = Fill(Palette.White);
        fill.Shader = SKShader.CreateRadialGradient(new(x, y), radius, [.. stops.Select(stop => stop.Color)], [.. stops.Select(stop => stop.At)], SKShaderTileMode.Clamp);
        return new Shape(Outline.Circle(x, y, radius), fill);
    }

    /// <summary>Takes away more and more of what is there, from nothing at one point to the given part at another.</summary>
    public static Shape Vanishing(string data, SKPoint from, SKPoint to, float part)
    {
        SKPaint fill = Erase(Fill(Palette.White));
        fill.Shader = SKShader.CreateLinearGradient(from, to, [SKColors.Transparent, SKColors.White.WithAlpha((byte)(255 * part))], SKShaderTileMode.Clamp);
        return new Shape(data, fill);
    }

    /// <summary>Light around a line.</summary>
    public static Shape Glow(string data, float width, float blur, SKColor color)
    {
        SKPaint stroke = Stroke(width, color);
        stroke.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        return new Shape(data, stroke);
    }

    /// <summary>Takes away what lies under the area.</summary>
    public static Shape Hole(string data) => new(data, Erase(Fill(Palette.White)));

    /// <summary>Takes away what lies under the line, to part what is drawn next from what is there.</summary>
    public static Shape Gap(string data, float width) => new(data, Erase(Stroke(width, Palette.White)));

    /// <summary>Letters about a middle, standing on a line.</summary>
    public static Shape Letters(string text, float middle, float baseline, float size, SKColor color)
    {
        var font = new SKFont(InterFamily.SemiBold, size) { Subpixel = true, Edging = SKFontEdging.Antialias };
        SKPaint fill = Fill(color);
        return new Shape(canvas => canvas.DrawText(text, middle, baseline, SKTextAlign.Center, font, fill));
    }

    /// <summary>A whole picture, in one colour where one is given.</summary>
    public static Shape Inset(Picture picture, float x, float y, float width, float height, SKColor? color = null) =>
        new(canvas => picture.Draw(canvas, SKRect.Create(x, y, width, height), color));

    public void Draw(SKCanvas canvas) => draw(canvas);

    private static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };

    private static SKPaint Stroke(float width, SKColor color) => new()
    {
        Color = color,
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    private static SKPaint Erase(SKPaint paint)
    {
        paint.BlendMode = SKBlendMode.DstOut;
        return paint;
    }
}
