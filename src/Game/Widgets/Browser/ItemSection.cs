namespace Lockwork.Game.Widgets;

/// <summary>Firearms that belong together, such as all service pistols.</summary>
public sealed class ItemSection : IComparable<ItemSection>
{
    public ItemSection(string key)
    {
        Key = key;
        UpdateCaption();
    }

    public string Key { get; }

    /// <summary>In the player's language.</summary>
    public string Caption { get; private set; } = "";

    /// <summary>The badge numbers of all items together.</summary>
    public int Total { get; private set; }

    public List<WeaponModel> Items { get; } = [];

    public int Count => Items.Count;

    /// <summary>What stands behind the first backslash, else behind the first slash; a key that begins with one is shown whole.</summary>
    private string DisplayKey
    {
        get
        {
            int cut = Key.IndexOf('\\') is > 0 and var backslash ? backslash : Key.IndexOf('/');
            return cut > 0 ? Key[(cut + 1)..] : Key;
        }
    }

    /// <summary>Needed anew after a change of language.</summary>
    public void UpdateCaption() => Caption = UiManager.Instance.LookupString(DisplayKey, false, out _);

    public void Add(WeaponModel item)
    {
        Items.Add(item);
        Total += item.BadgeNumber;
    }

    /// <summary>Sections of firearms come first.</summary>
    public int CompareTo(ItemSection? other)
    {
        if (other is null) return 1;
        int order = IsBrowsable(other).CompareTo(IsBrowsable(this));
        return order != 0 ? order : string.Compare(Key, other.Key, StringComparison.InvariantCulture);

        static bool IsBrowsable(ItemSection section) => section.Items is [{ IsBrowsable: true }, ..];
    }
}
