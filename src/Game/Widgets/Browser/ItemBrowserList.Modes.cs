/*
 * Describes each mode of the browser as data: which items it lists, their order, their groups and
 * the captions of these. Rebuild looks up the row of the mode, and List then filters the index by
 * name, sorts the items, lets Place hand each one to AddToGroup, and calls Describe for the
 * finished groups before it sorts them. An item may go into several groups, or into none. The
 * empty key is the group of others: it gets its caption from List and never reaches Describe.
 */
using System.Globalization;

namespace Lockwork.Game.Widgets;

// What each mode lists, and by what it groups it. Most opened items come from a list of the server's, see ListPopular.
public sealed partial class ItemBrowserList
{
    /// <summary>
    /// Taken after sorting by date.
    /// </summary>
    private const int MostNewest = 10;

    /// <summary>Joules, from one group to the next.</summary>
    private static readonly int[] energySteps = [400, 600, 800, 1000, 2000, 3000, 4000, 5000, 10000, 20000, 30000];

    /// <summary>Keys of groups that have a number.</summary>
    private static readonly string[] numbers = [.. Enumerable.Range(0, energySteps.Length + 1).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    /// <summary>
    /// Found by id, so the order of the rows has no effect. ByPeriod borrows its keys from numbers,
    /// which has twelve, so a period must stay within 0 to 11. ByCalibre names no GroupOrder
    /// because List takes it from the page's setting.
    /// </summary>
    private static readonly Mode[] modes =
    [
        new(ElementId.NewestItems, item => IsSeen(item) && item.DateText.Length > 0) { Order = ItemDateComparer.Instance, Most = MostNewest },
        new(ElementId.RangeItems, item => IsSeen(item) && item.IsFree) { Order = WeaponModelByName.Instance },
        new(ElementId.Favourites, item => IsSeen(item) && item.Flagged) { Order = ItemDateComparer.Instance },

        new(ElementId.ByName, IsSeenFirearm) { Place = PlaceByLetter },
        new(ElementId.OwnItems, item => IsSeenFirearm(item) && IsUsable(item)) { Place = PlaceByLetter },
        new(ElementId.BySection, IsSeenFirearm) { Place = PlaceBySection },
        new(ElementId.SecondCatalogue, item => IsSeen(item) && !item.IsBrowsableOrFree && !item.HasInfoFlag40)
        {
            Place = (list, item) => list.AddToGroup(item.Sections is [var main, ..] ? main.Caption : "", item),
        },
        new(ElementId.ByRange, item => IsSeen(item) && item.RangeValue != 0)
        {
            Order = WeaponModelNumberComparer.Instance,
            Place = (list, item) => list.AddToGroup(item.GetRangeText(), item, -item.GetRangeClass()),
            GroupOrder = ItemGroupOrderComparer.Instance,
            Describe = group => group.Caption = Gui.Translate(group.Key),
        },
        new(ElementId.ByPeriod, IsSeenFirearm)
        {
            Order = WeaponModelByOrder.Instance,
            Place = (list, item) => list.AddToGroup(numbers[(int)item.GetProductionPeriod()], item, (int)item.GetProductionPeriod()),
            GroupOrder = ItemGroupOrderComparer.Instance,
            Describe = group => group.Caption = WeaponModel.PeriodCaption((ProductionPeriod)group.OrderKey),
        },
        new(ElementId.ByCountry, IsSeenFirearm)
        {
            Place = (list, item) => list.AddToGroup(item.PictureName, item),
            Describe = group => group.Caption = Gui.Translate(group.Items[0].GroupTextKey),
        },
        new(ElementId.ByMaker, IsSeenFirearm)
        {
            Place = PlaceByKind,
            Describe = DescribeKind,
        },
        // These two also list what the player doesn't see elsewhere.
        new(ElementId.ByCalibre, item => item.Calibres != null)
        {
            Place = PlaceByCalibre,
            Describe = group => group.LinkText = GameDefs.HomePageOf("calibres/" + KR_Ammo.get_ammo_info((AMMO_TYPE)group.OrderKey)?.wiki),
        },
        new(ElementId.ByEnergy, item => item.IsBrowsable)
        {
            Place = PlaceByEnergy,
            GroupOrder = ItemGroupOrderComparer.Instance,
            Describe = group => group.Caption = EnergyCaption(group.OrderKey),
        },
    ];

    private static bool IsSeen(WeaponModel item) => !item.IsUnavailable;

    private static bool IsSeenFirearm(WeaponModel item) => item.IsBrowsable && !item.IsUnavailable;

    /// <summary>
    /// Takes a whole text element, not a char, so a letter with a combining accent or a surrogate
    /// pair isn't cut in two. An empty name gives the empty key, thus the others.
    /// </summary>
    private static void PlaceByLetter(ItemBrowserList list, WeaponModel item) =>
        list.AddToGroup(item.DisplayName[..StringInfo.GetNextTextElementLength(item.DisplayName)], item);

    private static void PlaceBySection(ItemBrowserList list, WeaponModel item)
    {
        // A firearm in three sections is listed three times, one without sections not at all.
        // Sections with the same caption share a group.
        foreach (ItemSection section in item.Sections) list.AddToGroup(section.Caption, item);
    }

    private static void PlaceByKind(ItemBrowserList list, WeaponModel item)
    {
        int kind = item.GetCategory();
        // Kinds from 1 up to the last picture of the atlas have a group of their own. While there
        // is no atlas the comparison with null is false, and everything goes to the others.
        if (kind > 0 && kind < App.Pictures.CategoryAtlas?.SpriteCount) list.AddToGroup(ItemCategories.TextKey(kind), item, kind);
        else list.AddToGroup("", item);
    }

    /// <summary>A firearm with a title of its own doesn't speak for its kind, and has no address to offer.</summary>
    private static void DescribeKind(ItemGroup group)
    {
        // Items[0] exists, as a group is only made when an item is put into it.
        WeaponModel speaker = group.Items.Find(item => item.Title.Length == 0) ?? group.Items[0];
        group.Caption = speaker.GetTitle(out string address);
        // Only a well-formed absolute address is kept, because a tap on the link makes a Uri of
        // it, which throws on anything else.
        if (Uri.IsWellFormedUriString(address, UriKind.Absolute)) group.LinkText = address;
    }

    private static void PlaceByCalibre(ItemBrowserList list, WeaponModel item)
    {
        // Calibres can't be null here: the mode lists only items that have them. The first item of
        // a group sets its order key, from which Describe looks up the calibre's page.
        foreach (AMMO_TYPE calibre in item.Calibres!) list.AddToGroup(KR_Ammo.get_ammo_str_long(calibre), item, (int)calibre);
    }

    /// <summary>By its strongest cartridge.</summary>
    private static void PlaceByEnergy(ItemBrowserList list, WeaponModel item)
    {
        int energy = 0;
        foreach (AMMO_TYPE calibre in item.Calibres ?? []) energy = Math.Max(energy, KR_Ammo.get_ammo_muzzle_energy(calibre));
        // The first limit above the energy: 500 and also 400 give step 1, from 400 to 600. At
        // 30000 or more no limit is found, and the step becomes 11, one past the last limit.
        int step = Array.FindIndex(energySteps, limit => energy < limit);
        if (step < 0) step = energySteps.Length;
        // Without calibres, or with no energy known for them, an item goes to the others. Their
        // key is empty, so EnergyCaption never has to index the limits with int.MaxValue.
        if (energy > 0) list.AddToGroup(numbers[step], item, step);
        else list.AddToGroup("", item, int.MaxValue);
    }

    /// <summary>
    /// Step 0 is below 400, step 11 above 30000; a step between them lies from the limit before it
    /// to its own, such as 1000 to 2000 for step 4.
    /// </summary>
    private static string EnergyCaption(int step) =>
        step == 0 ? Util.FormatText(Gui.Translate("energy_below"), energySteps[0])
        : step == energySteps.Length ? Util.FormatText(Gui.Translate("energy_above"), energySteps[^1])
        : Util.FormatText(Gui.Translate("energy_between"), energySteps[step - 1], energySteps[step]);

    /// <param name="Lists">Which items belong there.</param>
    private sealed record Mode(ElementId Id, Func<WeaponModel, bool> Lists)
    {
        /// <summary>Puts an item into its groups. Null keeps all in one, without a header.</summary>
        public Action<ItemBrowserList, WeaponModel>? Place { get; init; }

        /// <summary>Null is by name.</summary>
        public IComparer<WeaponModel>? Order { get; init; }

        /// <summary>Null is by caption.</summary>
        public IComparer<ItemGroup>? GroupOrder { get; init; }

        /// <summary>Gives a group its caption and address once its items are there.</summary>
        public Action<ItemGroup>? Describe { get; init; }

        /// <summary>
        /// Counts only for modes without Place; groups are never cut short.
        /// </summary>
        public int Most { get; init; } = int.MaxValue;
    }
}
