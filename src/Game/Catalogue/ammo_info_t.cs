namespace Lockwork.Game.Catalogue;

/// <summary>What the catalogue knows of one cartridge.</summary>
/// <param name="wiki">The title of its article in an encyclopedia, with '_' for blanks.</param>
/// <param name="muzzle_energy">Joules; 0 where it isn't known, as below.</param>
/// <param name="velocity">Metres a second.</param>
/// <param name="mass">Of the bullet, in grains.</param>
public sealed class ammo_info_t(AMMO_TYPE ammo_type, string name, string long_name, string wiki, AMMO_GROUP group,
    int muzzle_energy, int velocity, int mass)
{
    public readonly AMMO_TYPE ammo_type = ammo_type;
    public readonly string name = name, wiki = wiki;
    private readonly AMMO_GROUP group = group;
    private readonly string long_name = long_name;
    public readonly int muzzle_energy = muzzle_energy, velocity = velocity, mass = mass;

    public string get_long_name() => long_name.Length > 0 ? long_name : name;

    private string get_group_name()
    {
        string text = group.ToString();
        return (text.StartsWith('_') ? text[1..] : text).Replace('_', ' ');
    }

    /// <summary>The family and the full name, as lists show it.</summary>
    public string get_menu_entry() => $"{get_group_name()}/{get_long_name()}";
}
