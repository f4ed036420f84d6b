using SkiaSharp;

namespace Lockwork.Content.Sheets;

/// <summary>A picture of many small ones with their names, to judge what was made. It grows downwards as rows are added.</summary>
public sealed class ContactSheet(int width)
{
    public static readonly SKColor Ground = new(0xFF1B1E22), Ink = new(0xFFE8E8E8), Faint = new(0xFF7C8088);

    private readonly List<(int Height, Action<SKCanvas> Draw)> rows = [];

    public int Width => width;

    public void Add(int height, Action<SKCanvas> draw) => rows.Add((height, draw));

    public void Save(string path)
    {
        using var bitmap = new SKBitmap(width, rows.Sum(row => row.Height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Ground);
        foreach ((int height, Action<SKCanvas> draw) in rows)
        {
            draw(canvas);
            canvas.Translate(0, height);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, 100)!;
        File.WriteAllBytes(path, data.ToArray());
    }
}
