using System.Globalization;

namespace Lockwork.Game.Widgets;

// The orders in which lists show firearms. Names sort as a reader expects it.

/// <summary>By name; of the same name, by the short one.</summary>
public sealed class ItemNameComparer : ItemComparer
{
    public static readonly ItemNameComparer Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) =>
        Compare(a.DisplayName, b.DisplayName) is not 0 and var order ? order : Compare(a.Caption, b.Caption);
}

/// <summary>The newest firearms first.</summary>
public sealed class ItemDateComparer : ItemComparer
{
    public static readonly ItemDateComparer Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) => Compare(b.DateText, a.DateText);
}

/// <summary>By the number on the range badge.</summary>
public sealed class ItemNumberComparer : ItemComparer
{
    public static readonly ItemNumberComparer Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) => a.BadgeNumber.CompareTo(b.BadgeNumber);
}

/// <summary>The shortest range first.</summary>
public sealed class WeaponModelNumberComparer : ItemComparer
{
    public static readonly WeaponModelNumberComparer Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) => a.RangeValue.CompareTo(b.RangeValue);
}

/// <summary>The oldest firearms first; those of a year by name.</summary>
public sealed class WeaponModelByOrder : ItemComparer
{
    public static readonly WeaponModelByOrder Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) =>
        a.Year != b.Year ? a.Year.CompareTo(b.Year) : Compare(a.DisplayName, b.DisplayName);
}

/// <summary>By the key that archives know the item by.</summary>
public sealed class WeaponModelByName : ItemComparer
{
    public static readonly WeaponModelByName Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) => Compare(a.Key, b.Key);
}

/// <summary>Firearms before everything else; then by group and name.</summary>
public sealed class ItemFlagComparer : ItemComparer
{
    public static readonly ItemFlagComparer Instance = new();

    protected override int CompareItems(WeaponModel a, WeaponModel b) =>
        a.IsBrowsable != b.IsBrowsable ? b.IsBrowsable.CompareTo(a.IsBrowsable)
        : Compare(a.MainGroup, b.MainGroup) is not 0 and var order ? order
        : Compare(a.DisplayName, b.DisplayName);
}

public abstract class ItemComparer : IComparer<WeaponModel>
{
    private static readonly CompareInfo texts = CultureInfo.InvariantCulture.CompareInfo;

    public int Compare(WeaponModel? a, WeaponModel? b) => CompareItems(a!, b!);

    protected static int Compare(string a, string b) => texts.Compare(a, b);

    protected abstract int CompareItems(WeaponModel a, WeaponModel b);
}
