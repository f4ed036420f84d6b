using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>A drawing on a grid of its own, which fits itself into any rectangle.</summary>
public sealed class Picture(float width, float height, params Shape[] shapes)
{
    /// <summary>How high it is, by its width.</summary>
    public float Ratio => height / width;

    /// <summary>As large as it can be, centred, without distortion. Nothing of it leaves the rectangle.</summary>
    /// <param name="color">Replaces every colour of the picture and keeps its shape.</param>
    public void Draw(SKCanvas canvas, SKRect target, SKColor? color = null)
    {
        float scale = Math.Min(target.Width / width, target.Height / height);
        using var layer = new SKPaint();
        if (color is { } one) layer.ColorFilter = SKColorFilter.CreateBlendMode(one, SKBlendMode.SrcIn);
        canvas.Save();
        canvas.ClipRect(target);
        canvas.SaveLayer(layer); // holes are cut into this picture alone
        canvas.Translate(target.MidX - width * scale / 2, target.MidY - height * scale / 2);
        canvas.Scale(scale);
        foreach (Shape shape in shapes) shape.Draw(canvas);
        canvas.Restore();
        canvas.Restore();
    }
}
