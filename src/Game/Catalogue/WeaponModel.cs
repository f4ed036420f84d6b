namespace Lockwork.Game.Catalogue;

/// <summary>A firearm of the catalogue.</summary>
public sealed class WeaponModel
{
    public int Id { get; init; }
    public string Key { get; init; } = "";

    /// <summary>Its sprite in the catalogue's atlas.</summary>
    public int ListSpriteIndex { get; init; } = -1;

    public string GetTitle() => Key;
}
