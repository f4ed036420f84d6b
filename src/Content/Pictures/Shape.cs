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
