namespace Lockwork.Game.Catalogue;

/// <summary>The laid-out texts that an item keeps for those who paint it.</summary>
public enum ItemText { MapCaption, CardCaption, BadgeNumber, ListName, ListPrice, ListDetailA, ListDetailB, CellName, Count }
