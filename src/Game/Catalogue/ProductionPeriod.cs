namespace Lockwork.Game.Catalogue;

/// <summary>When a firearm was first made.</summary>
public enum ProductionPeriod { Before1900 = 0, From1900 = 1, From1930 = 2, From1970 = 3, From2000 = 4 }
