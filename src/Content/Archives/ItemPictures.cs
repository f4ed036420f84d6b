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

    public SKBitmap Steel { get; private set; } = null!;

    /// <summary>For those who want to see more.</summary>
    public SKBitmap[] More { get; } = new SKBitmap[3];

    /// <summary>How many pieces the model has.</summary>
    public int Parts { get; }

    private readonly Portraits portraits;

    public ItemPictures(FirearmFiles files)
    {
        portraits = new Portraits(files.Model, files.OuterNodes, files.ShotFrame);
        Parts = portraits.Parts;
        Parallel.Invoke(
            () => Thumbnail = portraits.Thumbnail(), () => Whole = portraits.Whole(), () => Front = portraits.Front(), () => Apart = portraits.Apart(),
            () => Near = portraits.Near(), () => Small = portraits.Small(), () => Icon = portraits.Icon(), () => Strip = portraits.Strip(),
            () => Steel = portraits.Steel(),
            () => More[0] = portraits.Inside(), () => More[1] = portraits.Working(), () => More[2] = portraits.OtherSide());
    }

    /// <summary>For the first windows, which few items do.</summary>
    public SKBitmap TakeInvitation(Moment moment) => portraits.Invitation(moment);

    public static SKBitmap Stack(params ReadOnlySpan<SKBitmap> pictures)
    {
        var all = new SKBitmap(pictures[0].Info.WithSize(pictures[0].Width, pictures[0].Height * pictures.Length));
        using var canvas = new SKCanvas(all);
        for (int i = 0; i < pictures.Length; i++) canvas.DrawBitmap(pictures[i], 0, i * pictures[0].Height, SKSamplingOptions.Default);
        return all;
    }
}
