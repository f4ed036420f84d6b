using Lockwork.Content.Studio;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>The pictures of one item, at double density but for the thumbnail. They are taken side by side.</summary>
internal sealed class ItemPictures
{
    public SKBitmap Thumbnail { get; private set; } = null!;
    public SKBitmap Whole { get; private set; } = null!;
    public SKBitmap Front { get; private set; } = null!;
    public SKBitmap Apart { get; private set; } = null!;
    public SKBitmap Near { get; private set; } = null!;
    public SKBitmap Small { get; private set; } = null!;
    public SKBitmap Icon { get; private set; } = null!;
    public SKBitmap Strip { get; private set; } = null!;

    public ItemPictures(byte[] model)
    {
        var portraits = new Portraits(model);
        Parallel.Invoke(
            () => Thumbnail = portraits.Thumbnail(), () => Whole = portraits.Whole(), () => Front = portraits.Front(), () => Apart = portraits.Apart(),
            () => Near = portraits.Near(), () => Small = portraits.Small(), () => Icon = portraits.Icon(), () => Strip = portraits.Strip());
    }
}
