using System.Globalization;

namespace Lockwork.Game.Widgets;

/// <summary>The whole catalogue by name, and what the search reads of each firearm. Good until items or their texts change.</summary>
public sealed class ItemIndex
{
    private readonly OrderedDictionary<string, WeaponModel>? catalogue;
    private string[]? texts;
    private string[]? lines;

    public ItemIndex(OrderedDictionary<string, WeaponModel>? catalogue)
    {
        this.catalogue = catalogue;
        ByName = [.. catalogue?.Values ?? Enumerable.Empty<WeaponModel>()];
        Array.Sort(ByName, ItemNameComparer.Instance);
    }

    public WeaponModel[] ByName { get; }

    public bool IsOf(OrderedDictionary<string, WeaponModel>? other) => catalogue == other;

    /// <summary>Adds the firearms whose names hold the text, by name. An empty text finds all.</summary>
    /// <param name="found">Their names, each with '#' and the item's id behind it.</param>
    public void Search(string query, List<string> found, List<WeaponModel> items)
    {
        texts ??= [.. ByName.Select(item => string.Join('\n',
            new[] { item.DisplayName, item.Caption, item.MatchName, item.MatchCaption, item.NameText }.Select(NormaliseSearchText)))];
        lines ??= [.. ByName.Select(LineOf)];
        query = NormaliseSearchText(query);
        for (int i = 0; i < ByName.Length; i++)
        {
            WeaponModel item = ByName[i];
            if (item.Id >= WeaponModel.FirstSpecialId || !texts[i].Contains(query, StringComparison.Ordinal) || item.IsUnavailable) continue;
            found.Add(lines[i]);
            items.Add(item);
        }
    }

    /// <summary>The first of two names that is there; else the word for what has none.</summary>
    public static string FirstOf(string name, string other) => name.Length > 0 ? name : other.Length > 0 ? other : UiManager.Instance.Translate("other");

    /// <summary>The name, and the short one if it tells something else.</summary>
    public static string LineOf(WeaponModel item)
    {
        string name = FirstOf(item.DisplayName, item.Caption);
        string more = Array.TrueForAll(item.Caption.Split(' '), word => name.Contains(word, StringComparison.OrdinalIgnoreCase)) ? "" : $" ({item.Caption})";
        return string.Create(CultureInfo.InvariantCulture, $"{name}{more}#{item.Id}");
    }

    /// <summary>Lower case, and without what may stand before a number or not: p 12, P-12 and p12 are the same.</summary>
    public static string NormaliseSearchText(string text)
    {
        text = text.ToLowerInvariant().Trim();
        Span<char> kept = text.Length <= 256 ? stackalloc char[text.Length] : new char[text.Length];
        int start = text.Length;
        for (int i = text.Length - 1; i >= 0; i--)
        {
            bool parts = char.IsWhiteSpace(text[i]) || text[i] is '-' or ':' or '/' or '.';
            if (!parts || start < text.Length && !char.IsDigit(kept[start])) kept[--start] = text[i];
        }
        return kept[start..].ToString();
    }
}
