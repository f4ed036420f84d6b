using System.Globalization;

namespace Lockwork.Game.Catalogue;

// What lists, cards and pages call an item.
public sealed partial class WeaponModel
{
    private const string AddressMark = "://";

    /// <summary>The first and the last year of the periods between the first and the last.</summary>
    private static readonly (int First, int Last)[] periodYears = [(1900, 1929), (1930, 1969), (1970, 1999)];

    private static bool UsesBaseNames => Array.IndexOf(ItemKeys.BaseNameLanguages, UiManager.Instance.LanguageCode) >= 0;

    public string GetTitle() => GetTitle(out _);

    /// <summary>What kind of firearm it is, or a title of its own.</summary>
    /// <param name="subtitle">A web address, or empty.</param>
    public string GetTitle(out string subtitle)
    {
        subtitle = NameText;
        if (Title.Length > 0) return Title;
        string text = !NameText.Contains('|') && GetCategory() is > 0 and var category ? UiManager.Instance.Translate(ItemCategories.TextKey(category)) : NameText;
        string[] parts = text.Split('|');
        subtitle = parts.Length > 1 ? Uri.UnescapeDataString(parts[1]) : "";
        return parts[0];
    }

    /// <summary>The kind of firearm, which gives the icon; 0 when none fits.</summary>
    public int GetCategory() => ItemCategories.Find(this);

    /// <summary>The key of what its group is called.</summary>
    public string GroupTextKey => "group_" + PictureName;

    /// <summary>The name in the alphabet that the search understands.</summary>
    public string MatchNameOf() => UsesBaseNames ? MatchName : DisplayName;

    /// <summary>Without a link of its own an item has the game's home. Empty when there is neither.</summary>
    public string GetLinkUrl() => Link.Contains(AddressMark) ? Link : GameDefs.HomePageOf(Link);

    public ProductionPeriod GetProductionPeriod() => Year switch
    {
        < 1900 => ProductionPeriod.Before1900,
        < 1930 => ProductionPeriod.From1900,
        < 1970 => ProductionPeriod.From1930,
        < 2000 => ProductionPeriod.From1970,
        _ => ProductionPeriod.From2000,
    };

    public static string PeriodCaption(ProductionPeriod period)
    {
        UiManager gui = UiManager.Instance;
        if (period == ProductionPeriod.Before1900) return gui.Translate("period_before");
        if (period >= ProductionPeriod.From2000) return gui.Translate("period_since");
        (int first, int last) = periodYears[(int)period - 1];
        return Util.FormatText(gui.Translate("period_between"), first, last);
    }

    /// <param name="withNumber">Sorts by period.</param>
    public string GetPeriodText(bool withNumber)
    {
        ProductionPeriod period = GetProductionPeriod();
        string caption = PeriodCaption(period);
        return withNumber ? string.Create(CultureInfo.InvariantCulture, $"{(int)period} {caption}") : caption;
    }

    /// <summary>The first three words, as narrow buttons show them.</summary>
    public string GetPeriodCaptionWrapped() =>
        string.Join(' ', PeriodCaption(GetProductionPeriod()).Split(' ', StringSplitOptions.RemoveEmptyEntries).Take(3));

    /// <summary>0 is beyond 200 m, 4 the shortest.</summary>
    public int GetRangeClass() => RangeValue switch { > 200 => 0, > 120 => 1, > 50 => 2, > 30 => 3, _ => 4 };

    /// <summary>The key of its text.</summary>
    public string GetRangeText() => rangeTexts[GetRangeClass()];

    private static readonly string[] rangeTexts = ["range_far", "range_200", "range_120", "range_50", "range_30"];

    public bool HasRangeBadge => !Has(ItemTypes.Free | ItemTypes.BuiltIn) && BadgeNumber > 0 && RangeValue > 0;

    /// <summary>All that is known of the item, for the console.</summary>
    public void DumpToConsole()
    {
        DevConsole.LogPlain(string.Join('\n',
            $"{Id} {Key}", $"{Caption}, {DisplayName}", Description, $"{PictureName} {Year}", $"{DateText} {string.Join(", ", Sections.Select(section => section.Key))}",
            SecondDescription, $"Prices: {PriceLine(SpecA)}; {PriceLine(SpecB)}", Link, PageTextA, NameText, PageTextB, string.Join('\n', ServerTexts)));

        static string PriceLine(IntTripleSpec? price) =>
            price == null ? "none" : string.Create(CultureInfo.InvariantCulture, $"{price.First}, {price.Second}, {price.Third}");
    }
}
