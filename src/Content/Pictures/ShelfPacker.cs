using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>Lays boxes on a page in rows from the top, each row as high as its first box. Hand it the highest boxes first.</summary>
public static class ShelfPacker
{
    /// <summary>Free pixels between two boxes, so that a stretched picture takes nothing from its neighbour.</summary>
    private const int Gap = 1;

    /// <summary>The smallest page of powers of two, never higher than wide, that takes all boxes; with their places.</summary>
    public static SKSizeI Fit(IReadOnlyList<SKSizeI> boxes, Span<SKPointI> places)
    {
        var page = new SKSizeI(128, 128);
        while (!Fits(page, boxes, places)) page = page.Width > page.Height ? new(page.Width, page.Width) : new(page.Width * 2, page.Height);
        return page;
    }

    private static bool Fits(SKSizeI page, IReadOnlyList<SKSizeI> boxes, Span<SKPointI> places)
    {
        int x = Gap, top = Gap, rowHeight = 0;
        for (int i = 0; i < boxes.Count; i++)
        {
            if (x + boxes[i].Width + Gap > page.Width)
            {
                x = Gap;
                top += rowHeight + Gap;
                rowHeight = 0;
            }
            if (top + boxes[i].Height + Gap > page.Height) return false;
            places[i] = new SKPointI(x, top);
            x += boxes[i].Width + Gap;
            rowHeight = Math.Max(rowHeight, boxes[i].Height);
        }
        return true;
    }
}
