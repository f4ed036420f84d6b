using Lockwork.Content.Pictures;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>The strips behind an item's name: steel of a firearm of its kind, or the boards of a range.</summary>
internal static class BannerPictures
{
    /// <summary>Whose steel it is; where that firearm isn't modelled, the service pistol's.</summary>
    private static readonly Dictionary<string, string> models = new()
    {
        ["pistol"] = "service_pistol", ["revolver"] = "revolver", ["shotgun"] = "pump_shotgun", ["rifle"] = "assault_rifle", ["machinegun"] = "machine_gun",
    };

    public static IEnumerable<Action> Jobs(OutputFolder folder, CatalogueItem[] items) =>
        PageMaker.Cells(folder, GridPage.Banners, (canvas, name, cell) =>
        {
            if (name == RangePlace.Group) RangePlace.All(folder)[0].DrawStrip(canvas, cell);
            else canvas.DrawBitmap(Find(items, models[name]).Pictures.Steel, cell, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        });

    private static CatalogueItem Find(CatalogueItem[] items, string key) =>
        items.FirstOrDefault(item => item.Key == key) ?? items.First(item => item.Key == ModelNames.ServicePistol);
}
