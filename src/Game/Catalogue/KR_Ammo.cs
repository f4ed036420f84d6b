namespace Lockwork.Game.Catalogue;

public delegate bool ammo_validator_t(AMMO_TYPE type);

/// <summary>All cartridges that firearms of the catalogue can take.</summary>
public static partial class KR_Ammo
{
    public static ammo_info_t? get_ammo_info(AMMO_TYPE type) => ammo_infos.GetValueOrDefault(type);

    public static string get_ammo_str(AMMO_TYPE type) => get_ammo_info(type)?.name ?? type.ToString();

    public static string get_ammo_str_long(AMMO_TYPE type) => get_ammo_info(type)?.get_long_name() ?? get_ammo_str(type);

    public static int get_ammo_muzzle_energy(AMMO_TYPE type) => get_ammo_info(type)?.muzzle_energy ?? 0;

    /// <summary>None when no cartridge has the full name.</summary>
    public static AMMO_TYPE get_ammo_type_long(string long_name) => find(row => row.get_long_name() == long_name);

    /// <summary>For lists to choose from, sorted.</summary>
    /// <param name="validator">Null takes them all.</param>
    public static List<string> get_menu_entries(ammo_validator_t? validator = null)
    {
        List<string> entries = [.. rows.Where(row => validator?.Invoke(row.ammo_type) ?? true).Select(row => row.get_menu_entry())];
        entries.Sort(StringComparer.InvariantCulture);
        return entries;
    }

    public static AMMO_TYPE get_by_menu_entry(string entry) => find(row => row.get_menu_entry() == entry);

    /// <summary>Of the name that the catalogue's texts use; None when there is no such cartridge.</summary>
    public static AMMO_TYPE parse_type(string text) => dict.GetValueOrDefault(text.Trim());

    private static AMMO_TYPE find(Predicate<ammo_info_t> test) => Array.Find(rows, test)?.ammo_type ?? AMMO_TYPE.None;
}
