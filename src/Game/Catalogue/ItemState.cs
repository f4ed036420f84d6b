namespace Lockwork.Game.Catalogue;

/// <summary>How far the map lets the player come to an item. Each step away from a usable one is a step down.</summary>
public enum ItemState
{
    Unknown = 0,

    /// <summary>Not on the map yet.</summary>
    Hidden = 1,

    /// <summary>Its outline shows.</summary>
    Locked = 2,

    /// <summary>Its page opens.</summary>
    Open = 3,
    Usable = 4,
}
