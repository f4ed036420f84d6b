namespace Lockwork.Game.Catalogue;

/// <summary>An item that resembles the current one: how much, and in what.</summary>
/// <param name="Reason">For developers.</param>
public readonly record struct ItemSortEntry(WeaponModel Item, int Score, string Reason);
