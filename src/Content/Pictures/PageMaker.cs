/*
 * Turns drawing callbacks into deferred jobs: nothing is drawn or written until a returned action
 * runs. Sprites and Cells wrap a page's layout in a callback that hands each name and its
 * rectangle to the caller's draw, and Both makes one job per density from it. All jobs end in
 * Write, which paints a bitmap of its own, so a draw callback passed to Both runs once for each
 * density and must give the same picture each time.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>Draws pages and writes them at both densities.</summary>
public static class PageMaker
{
    /// <summary>What is drawn in GUI units comes out with two pixels for each unit on the double-density page.</summary>
    public static IEnumerable<Action> Both(OutputFolder folder, string name, int width, int height, Action<SKCanvas> draw) =>
        [Once(folder, name, width, height, draw), () => Write(folder, name, width, height, 2, draw)];

    /// <summary>For pages whose pixels are fine enough for either density.</summary>
    public static Action Once(OutputFolder folder, string name, int width, int height, Action<SKCanvas> draw) =>
        () => Write(folder, name, width, height, 1, draw);

    public static IEnumerable<Action> Sprites(OutputFolder folder, SpritePage page, Action<SKCanvas, string, SKRect> draw) =>
        Both(folder, page.Name, page.Width, page.Height, canvas =>
        {
            foreach (SpritePlace sprite in page.Sprites)
                draw(canvas, sprite.Name, RectOf(sprite));
        });

    public static IEnumerable<Action> Cells(OutputFolder folder, GridPage page, Action<SKCanvas, string, SKRect> draw) =>
        Both(folder, page.Name, page.Width, page.Height, canvas =>
        {
            for (int i = 0; i < page.Cells.Length; i++)
                draw(canvas, page.Cells[i], RectOf(page, i));
        });

    /// <summary>
    /// Cells are counted along a row first, then downwards. With a page 512 wide and cells 128 wide
    /// there are four to a row, so cell 6 is row 1, column 2 and starts at x = 256. A page narrower
    /// than one cell would divide by zero.
    /// </summary>
    public static SKRect RectOf(GridPage page, int cell)
    {
        (int row, int column) = Math.DivRem(cell, page.Width / page.CellWidth);
        return SKRect.Create(column * page.CellWidth, row * page.CellHeight, page.CellWidth, page.CellHeight);
    }

    /// <summary>
    /// Position and size are both multiplied by Scale: X = 10 and Width = 20 at a scale of 2 give a
    /// rectangle from 20 to 60.
    /// </summary>
    public static SKRect RectOf(SpritePlace sprite) => SKRect.Create(
        sprite.X * sprite.Scale, sprite.Y * sprite.Scale, sprite.Width * sprite.Scale, sprite.Height * sprite.Scale);

    private static void Write(OutputFolder folder, string name, int width, int height, int density, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(width * density, height * density, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        // Untouched pixels have to be zero, as PagePicture gives just those the colour of a
        // neighbour.
        canvas.Clear(SKColors.Transparent);
        // Callers keep to GUI units: at density 2 a point drawn at (10, 5) lands on pixel (20,
        // 10).
        canvas.Scale(density);
        draw(canvas);
        folder.Write($"{(density == 2 ? AssetNames.DoublePrefix : "")}{name}.png", PagePicture.Encode(bitmap));
    }
}
