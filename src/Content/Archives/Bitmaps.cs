using System.Runtime.InteropServices;
using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>Puts pictures into archives, at both densities: drawn at the double one, halved for the other.</summary>
internal static class Bitmaps
{
    private const int Quality = 90;

    /// <param name="name">Without an ending: what has no clear spot becomes a JPEG.</param>
    public static void AddBoth(this ArchiveFile archive, string name, SKBitmap picture)
    {
        archive.AddHalf(name, picture);
        archive.AddDouble(name, picture);
    }

    public static void AddDouble(this ArchiveFile archive, string name, SKBitmap picture) =>
        archive.AddPicture(AssetNames.DoublePrefix + name, picture);

    public static void AddHalf(this ArchiveFile archive, string name, SKBitmap picture)
    {
        using var half = new SKBitmap(picture.Info.WithSize(picture.Width / 2, picture.Height / 2));
        // Halfway between four pixels lies their mean.
        picture.ScalePixels(half, new SKSamplingOptions(SKFilterMode.Linear));
        archive.AddPicture(name, half);
    }

    public static void AddPicture(this ArchiveFile archive, string name, SKBitmap picture)
    {
        if (IsOpaque(picture))
        {
            using SKData data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
            archive.Add(name + ".jpg", data.ToArray());
        }
        else archive.Add(name + ".png", PagePicture.Encode(picture));
    }

    private static bool IsOpaque(SKBitmap picture)
    {
        foreach (uint pixel in MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()))
            if (pixel < 0xFF000000) return false;
        return true;
    }
}
