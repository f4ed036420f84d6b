namespace Lockwork.Game.ShootingRange;

/// <summary>What the shooter does with the weapon.</summary>
public enum WeaponState
{
    /// <summary>At the hip.</summary>
    Ready = 0,

    Aimed = 5,
    Reloading = 6,

    /// <summary>Its action is worked by hand.</summary>
    Cycling = 7,
}
