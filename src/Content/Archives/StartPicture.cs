using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>What lies behind the first windows: a pistol, taken apart, in the light. It promises what the game is about.</summary>
internal static class StartPicture
{
    private const int Quality = 92;

    public static void Write(OutputFolder folder, CatalogueItem[] items)
    {
        ItemPictures pictures = (items.FirstOrDefault(item => item.Key == ModelNames.ServicePistol) ?? items[0]).Pictures;
        using SKData data = pictures.Apart.Encode(SKEncodedImageFormat.Jpeg, Quality);
        folder.Write($"{AssetNames.BackdropPrefix}{AssetNames.StartPicture}.jpg", data.ToArray());
    }
}
