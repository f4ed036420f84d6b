/*
 * Turns the finished items and places into two archives. Fill writes for each item its text, its
 * thumbnail and the pictures of its page, then the map and an atlas for each of several kinds of
 * picture. FillAtlas repeats one of those atlases at double density. In an atlas the items come
 * first and the places after them, and the first item lends its picture to the places' Cut, so at
 * least one item has to be there.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>The items' texts, the map, and every picture that shows an item outside its model.</summary>
internal static class CatalogueArchive
{
    // Stand in an item's text for what its model knows best.
    private const string PartCount = "{parts}", Length = "{length}";

    /// <summary>At double density.</summary>
    private static readonly SKSizeI cardSize = new(256, 256);

    /// <summary>Of a pixel with at least so much colour: shadows have less.</summary>
    private const uint Solid = 0xC0000000;

    public static ArchiveFile Fill(CatalogueItem[] items, RangePlace[] places)
    {
        var archive = new ArchiveFile(ArchiveNames.CatalogueFolder);
        foreach (CatalogueItem item in items)
        {
            ItemPictures shown = item.Pictures;
            string info = item.Info.Replace(PartCount, item.Files.PartCount.ToString(CultureInfo.InvariantCulture)).Replace(Length, shown.Length);
            archive.Add($"{CatalogueNames.InfoPrefix}{item.Key}.txt", $"{info}\n{ItemKeys.Middle} = {Middle(shown.Thumbnail)}");
            archive.AddPicture(CatalogueNames.ThumbnailPrefix + item.Key, shown.Thumbnail);
            string page = CatalogueNames.PagePrefix + item.Key;
            archive.AddBoth(page + CatalogueNames.MainSuffix, shown.Inside);
            archive.AddBoth(page + CatalogueNames.SecondSuffix, shown.Apart);
            using SKBitmap slides = ItemPictures.Stack(shown.Whole, shown.Apart);
            archive.AddBoth(page + CatalogueNames.SlidesSuffix, slides);
        }
        foreach (RangePlace place in places) place.AddTo(archive);
        archive.Add(CatalogueNames.Map + ".txt", MapItem.Map([.. items, .. places]));
        archive.AddAtlas(CatalogueNames.Newest, archive.AddBoth, Sprites(shown => shown.Near));
        // Only the halved pages go in here; those of double density fill the archive of FillAtlas.
        archive.AddAtlas(CatalogueNames.Items, archive.AddHalf, Sprites(shown => shown.Whole), whole: true);
        archive.AddAtlas(CatalogueNames.Icons, archive.AddBoth, Sprites(shown => shown.Icon, CatalogueNames.IconSuffix));
        archive.AddAtlas(CatalogueNames.Cards, archive.AddBoth, [.. items.Select(item => (item.Key, Card(item.Pictures.Thumbnail))), .. places.Select(place => (place.Key, Card(place.Thumbnail())))]);
        archive.AddAtlas(CatalogueNames.Small, archive.AddBoth, Sprites(shown => shown.Small));
        archive.AddAtlas(CatalogueNames.Header, archive.AddBoth, Sprites(shown => shown.Strip));
        return archive;

        static SKBitmap Card(SKBitmap thumbnail) => thumbnail.Resize(cardSize, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

        (string, SKBitmap)[] Sprites(Func<ItemPictures, SKBitmap> picture, string suffix = "") =>
            [.. items.Select(item => (item.Key + suffix, picture(item.Pictures))), .. places.Select(place => (place.Key + suffix, place.Cut(picture(items[0].Pictures))))];
    }

    /// <summary>
    /// Finds the box around the solid pixels and gives its centre as fractions of width and height.
    /// In a thumbnail 256 wide with solid pixels from x = 40 to 199, left is 40 and right is 200,
    /// one past the last, which gives 240 / 2 / 256 = 0.469. Without a solid pixel the starting
    /// values stay, and the result is 0.500 0.500.
    /// </summary>
    private static string Middle(SKBitmap thumbnail)
    {
        ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(thumbnail.GetPixelSpan());
        int left = thumbnail.Width, top = thumbnail.Height, right = 0, bottom = 0;
        for (int i = 0; i < pixels.Length; i++)
        {
            // Alpha is the highest byte of the number, so the comparison goes by alpha alone,
            // whatever the colour: 0xC0 asks for 192 of 255.
            if (pixels[i] < Solid) continue;
            (int y, int x) = Math.DivRem(i, thumbnail.Width);
            (left, right, top, bottom) = (Math.Min(left, x), Math.Max(right, x + 1), Math.Min(top, y), Math.Max(bottom, y + 1));
        }
        return string.Create(CultureInfo.InvariantCulture, $"{(left + right) / 2f / thumbnail.Width:0.000} {(top + bottom) / 2f / thumbnail.Height:0.000}");
    }

    /// <summary>The largest pictures once more, for dense displays alone.</summary>
    public static ArchiveFile FillAtlas(CatalogueItem[] items, RangePlace[] places)
    {
        var archive = new ArchiveFile(ArchiveNames.AtlasFolder);
        // Name, pictures, order and whole match the call in Fill, so a picture lies on the same
        // page and in the same place at both densities. Change both together.
        archive.AddAtlas(CatalogueNames.Items, archive.AddDouble, [.. items.Select(item => (item.Key, item.Pictures.Whole)), .. places.Select(place => (place.Key, place.Cut(items[0].Pictures.Whole)))], whole: true);
        return archive;
    }
}
