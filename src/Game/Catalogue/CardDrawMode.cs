namespace Lockwork.Game.Catalogue;

/// <summary>How an item's card looks.</summary>
public enum CardDrawMode
{
    /// <summary>In the colours of the item's state on the map.</summary>
    MapTile = 0,

    /// <summary>In full colours.</summary>
    Card = 1,

    /// <summary>Grey, without a ground.</summary>
    Dimmed = 2,
}
