using System.Globalization;

namespace Lockwork.Game.Catalogue;

/// <summary>Sorts firearms by kind. Each kind has an icon, a title, and a row in the list of all items.</summary>
public static class ItemCategories
{
    /// <summary>The first that fits counts, so submachine guns stand before machine guns.</summary>
    private static readonly (bool InName, string Word, int Category)[] rules =
    [
        (false, "self_loading_pistols", 1), (false, "submachine_guns", 9),
        (false, "revolvers", 3), (true, "revolver", 3),
        (true, "shotgun", 7), (false, "pump_shotguns", 7), (false, "bolt_rifles", 8), (true, "submachine gun", 9),
        (false, "assault_rifles", 20), (false, "machine_guns", 22),
    ];

    public static IEnumerable<int> All => rules.Select(rule => rule.Category).Distinct();

    /// <summary>The title, and an article about it behind a '|'.</summary>
    public static string TextKey(int category) => "category_" + category.ToString(CultureInfo.InvariantCulture);

    /// <summary>0 when none fits.</summary>
    public static int Find(WeaponModel item)
    {
        string name = item.MatchNameOf().ToLowerInvariant();
        foreach ((bool inName, string word, int category) in rules)
            if ((inName ? name : item.NameText).Contains(word)) return category;
        return 0;
    }
}
