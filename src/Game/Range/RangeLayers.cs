namespace Lockwork.Game.ShootingRange;

/// <summary>What lies on which layer of a level, as bits.</summary>
public static class RangeLayers
{
    /// <summary>Rays pass: the shooter.</summary>
    public const int Passed = 1 << 2;
}
