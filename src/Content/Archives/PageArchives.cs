using System.Globalization;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>For who wants to know more of a firearm: three more pictures, and how it works. One archive for ten ids.</summary>
internal static class PageArchives
{
    private const string BaseLanguage = "en";

    /// <summary>Which text of a firearm's folder tells what.</summary>
    public static readonly Dictionary<string, string> Topics = new() { ["how"] = CatalogueNames.FirstTextSuffix, ["apart"] = CatalogueNames.SecondTextSuffix };

    public static IEnumerable<(string Name, ArchiveFile Archive)> Fill(CatalogueItem[] items) =>
        items.GroupBy(item => item.Id / 10 + 1).Select(ten => (ArchiveNames.PagePrefix + ten.Key.ToString("000", CultureInfo.InvariantCulture), FillOne(ten)));

    private static ArchiveFile FillOne(IEnumerable<CatalogueItem> items)
    {
        var archive = new ArchiveFile();
        foreach (CatalogueItem item in items)
        {
            using SKBitmap all = ItemPictures.Stack(item.Pictures.Front, item.Pictures.Working, item.Pictures.OtherSide);
            archive.AddBoth(item.Key + CatalogueNames.PagePicturesSuffix, all);
            foreach ((string topic, string language, string text) in item.PageTexts)
            {
                string name = CatalogueNames.PageTextPrefix + item.Key + Topics[topic];
                archive.Add($"{name}{(language == BaseLanguage ? "" : "." + language)}.txt", text.Trim());
            }
        }
        return archive;
    }
}
