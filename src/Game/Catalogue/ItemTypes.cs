namespace Lockwork.Game.Catalogue;

/// <summary>What the groups of an item make of it.</summary>
[Flags]
public enum ItemTypes
{
    None = 0,

    /// <summary>A firearm to look at and take apart.</summary>
    Browsable = 0x2,
    SecondMap = 0x4,
    Flag08 = 0x8,

    /// <summary>For the shooting range.</summary>
    Free = 0x10,
    NoOperating = 0x20,

    /// <summary>Its texts and its thumbnail ship with the game.</summary>
    BuiltIn = 0x40,
    Flag80 = 0x80,
    Special = 0x100,
}
