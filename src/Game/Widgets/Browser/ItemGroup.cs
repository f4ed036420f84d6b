using System.Globalization;

namespace Lockwork.Game.Widgets;

/// <summary>Some of the browser's firearms, below a header that opens and closes them.</summary>
/// <param name="key">What its items have in common. The caption too, unless another is set.</param>
/// <param name="perRow">1 in the list; in the grid as many cards as have room.</param>
public sealed partial class ItemGroup(string key, int perRow) : IComparable<ItemGroup>
{
    public string Key { get; } = key;

    public string Caption { get; set; } = key;

    /// <summary>A web address, or empty.</summary>
    public string LinkText { get; set; } = "";

    /// <summary>Where it stands among the groups, in modes that don't sort them by caption. The kind's icon, where there are any.</summary>
    public int OrderKey { get; set; }

    /// <summary>What fits nowhere else stands last.</summary>
    public bool IsOther { get; set; }

    public bool HasHeader { get; set; } = true;

    public bool Expanded
    {
        get;
        set => (field, captionBlock) = (value, null);
    } = true;

    public List<WeaponModel> Items { get; } = [];

    public int PerRow { get; } = perRow;

    /// <summary>Of its items, open or not.</summary>
    public int RowCount => (Items.Count + PerRow - 1) / PerRow;

    /// <summary>What it takes of the list at this moment.</summary>
    public int ShownRows => (HasHeader ? 1 : 0) + (Expanded ? RowCount : 0);

    /// <summary>Counted from the group's beginning, its header included; -1 for an item that isn't in it.</summary>
    public int RowOfItem(WeaponModel? item)
    {
        int index = item == null ? -1 : Items.IndexOf(item);
        return index < 0 ? -1 : index / PerRow + (HasHeader ? 1 : 0);
    }

    public int CompareTo(ItemGroup? other) =>
        other == null ? 1
        : IsOther != other.IsOther ? IsOther.CompareTo(other.IsOther)
        : ItemGroupNameComparer.Instance.Compare(this, other);
}

/// <summary>As a reader looks for them.</summary>
public sealed class ItemGroupNameComparer : IComparer<ItemGroup>
{
    public static readonly ItemGroupNameComparer Instance = new();

    public int Compare(ItemGroup? a, ItemGroup? b) => CultureInfo.InvariantCulture.CompareInfo.Compare(a!.Caption, b!.Caption);
}

/// <summary>The largest groups first.</summary>
public sealed class ItemGroupSizeComparer : IComparer<ItemGroup>
{
    public static readonly ItemGroupSizeComparer Instance = new();

    public int Compare(ItemGroup? a, ItemGroup? b) =>
        a!.Items.Count != b!.Items.Count ? b.Items.Count.CompareTo(a.Items.Count) : ItemGroupNameComparer.Instance.Compare(a, b);
}

/// <summary>In an order of their own, such as from the oldest to the newest.</summary>
public sealed class ItemGroupOrderComparer : IComparer<ItemGroup>
{
    public static readonly ItemGroupOrderComparer Instance = new();

    public int Compare(ItemGroup? a, ItemGroup? b) => a!.OrderKey.CompareTo(b!.OrderKey);
}
