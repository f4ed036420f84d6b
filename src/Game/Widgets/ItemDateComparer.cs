/*
 * Sorts models by date text in descending invariant-culture order, by passing b before a; the text
 * is compared, not a parsed date.
 */
using System.Globalization;

namespace Lockwork.Game.Widgets;

/// <summary>The newest items first.</summary>
public sealed class ItemDateComparer : IComparer<WeaponModel>
{
    public static readonly ItemDateComparer Instance = new();

    public int Compare(WeaponModel? a, WeaponModel? b) =>
        CultureInfo.InvariantCulture.CompareInfo.Compare(b?.DateText ?? "", a?.DateText ?? "");
}
