namespace Lockwork.Game.Foundation;

/// <summary>A control of the GUI and the caption that belongs to it.</summary>
public enum ElementId
{
    None = -999,
    /// <summary>Asks for the next free id.</summary>
    Automatic = -1,
}
