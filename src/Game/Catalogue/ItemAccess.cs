namespace Lockwork.Game.Catalogue;

/// <summary>Who gets to see an item.</summary>
[Flags]
public enum ItemAccess
{
    None = 0,
    Owners = 1,
    Testers = 2,

    /// <summary>The server has named it to this player.</summary>
    Listed = 4,
}
