using System.Text;
using Lockwork.Content.Levels;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>A place to shoot at: in the catalogue it is an item like the firearms, but leads to a level.</summary>
/// <param name="photos">The first also stands for it in lists.</param>
internal sealed class RangePlace(string key, SKBitmap[] photos) : MapItem(key, new(Sources.PathOf($"places/{key}.txt"), Encoding.UTF8.GetString(ShippedTexts.Read($"places/{key}.txt"))))
{
    /// <summary>What these items name under "picture".</summary>
    public const string Group = "range";

    private const int ThumbnailSize = 512;

    /// <summary>Where a firearm lies on its thumbnail; a photo has a frame there.</summary>
    private static readonly SKRect onThumbnail = new(72, 56, 488, 310);

    public static RangePlace[] All(OutputFolder made) => [new("indoor_hall", [.. LevelFiles.Photos.Select(photo => SKBitmap.Decode(made.Read(photo)))])];

    private SKBitmap Photo => photos[0];

    public void AddTo(ArchiveFile archive)
    {
        archive.Add($"{CatalogueNames.InfoPrefix}{Key}.txt", Info);
        archive.AddPicture(CatalogueNames.ThumbnailPrefix + CatalogueNames.RangePrefix + Key, Thumbnail());
        string page = CatalogueNames.PagePrefix + CatalogueNames.RangePrefix + Key;
        archive.AddBoth(page + CatalogueNames.MainSuffix, photos[1]);
        archive.AddBoth(page + CatalogueNames.SecondSuffix, photos[2]);
    }

    /// <summary>As much of the photo's middle as has that shape.</summary>
    public SKBitmap Cut(SKBitmap like)
    {
        var picture = new SKBitmap(new SKImageInfo(like.Width, like.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        Draw(canvas, SKRect.Create(like.Width, like.Height));
        return picture;
    }

    public SKBitmap Thumbnail()
    {
        var picture = new SKBitmap(new SKImageInfo(ThumbnailSize, ThumbnailSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        using var frame = new SKRoundRect(onThumbnail, 14);
        canvas.ClipRoundRect(frame, antialias: true);
        Draw(canvas, onThumbnail);
        return picture;
    }

    /// <summary>A strip of the photo, through the middle of the near boards.</summary>
    public void DrawStrip(SKCanvas canvas, SKRect place) => Draw(canvas, place, 0.6f);

    /// <param name="height">Where in the photo that part lies, from 0 at its top to 1.</param>
    private void Draw(SKCanvas canvas, SKRect place, float height = 0.55f)
    {
        float scale = MathF.Max(place.Width / Photo.Width, place.Height / Photo.Height);
        SKRect from = SKRect.Create((Photo.Width - place.Width / scale) / 2, (Photo.Height - place.Height / scale) * height, place.Width / scale, place.Height / scale);
        using SKImage image = SKImage.FromBitmap(Photo);
        canvas.DrawImage(image, from, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
