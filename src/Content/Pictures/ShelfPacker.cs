using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>Lays boxes on a page in rows from the top, each row as high as its first box. Hand it the highest boxes first.</summary>
public sealed class ShelfPacker(int width, int height)
{
    /// <summary>Free pixels between two boxes, so that a stretched picture takes nothing from its neighbour.</summary>
    private const int Gap = 1;

    private int x = Gap, top = Gap, rowHeight;

    /// <summary>False when the page is full.</summary>
    public bool TryPlace(int boxWidth, int boxHeight, out SKPointI place)
    {
        if (x + boxWidth + Gap > width)
        {
            x = Gap;
            top += rowHeight + Gap;
            rowHeight = 0;
        }
        rowHeight = Math.Max(rowHeight, boxHeight);
        place = new SKPointI(x, top);
        x += boxWidth + Gap;
        return top + boxHeight + Gap <= height;
    }

    /// <summary>The smallest page of powers of two, never higher than wide, that takes all boxes; with their places.</summary>
    public static SKSizeI Fit(IReadOnlyList<SKSizeI> boxes, Span<SKPointI> places)
    {
        for (var page = new SKSizeI(128, 128); ; page = page.Width > page.Height ? new(page.Width, page.Width) : new(page.Width * 2, page.Height))
        {
            var packer = new ShelfPacker(page.Width, page.Height);
            int placed = 0;
            while (placed < boxes.Count && packer.TryPlace(boxes[placed].Width, boxes[placed].Height, out places[placed])) placed++;
            if (placed == boxes.Count) return page;
        }
    }
}
