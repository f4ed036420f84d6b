namespace Lockwork.Game.Catalogue;

/// <summary>A family of cartridges; its name is shown, with blanks for the underscores.</summary>
public enum AMMO_GROUP
{
    Others, Misc_9mm, Rimfire, Russian, Gauge, NATO, Winchester, Colt, Mauser, Action_Express, Creedmor, Remington, CheyTac,
    SW, Grenades, Springfield, Arisaka, Ruger, Misc_Revolver, Misc_Rifle, Misc_Pistol, Misc_Anti_Tank, Misc_Machinegun,
    Misc_PDW,
}
