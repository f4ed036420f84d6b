namespace Lockwork.Game.Catalogue;

// What lists, cards and pages call an item.
public sealed partial class WeaponModel
{
    public string GetTitle() => GetTitle(out _);

    /// <param name="subtitle">A web address, or empty.</param>
    public string GetTitle(out string subtitle)
    {
        subtitle = "";
        return DisplayName.Length > 0 ? DisplayName : Key;
    }

    /// <summary>The kind of firearm, which gives the icon; 0 when none fits.</summary>
    public int GetCategory() => 0;

    public string GetLinkUrl() => Link;

    /// <summary>The name that the search compares with what was typed.</summary>
    public string MatchNameOf() => DisplayName;

    public ProductionPeriod GetProductionPeriod() => ProductionPeriod.Before1900;
    public static string PeriodCaption(ProductionPeriod period) => "";

    /// <param name="withNumber">Sorts by period.</param>
    public string GetPeriodText(bool withNumber) => "";
    public string GetPeriodCaptionWrapped() => "";

    /// <summary>0 is beyond 200 m, 4 the shortest.</summary>
    public int GetRangeClass() => 0;
    public string GetRangeText() => "";
    public bool HasRangeBadge => !Has(ItemTypes.Free | ItemTypes.BuiltIn) && BadgeNumber > 0 && RangeValue > 0;
}
