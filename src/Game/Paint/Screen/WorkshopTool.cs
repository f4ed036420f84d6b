namespace Lockwork.Game.Paint;

/// <summary>What the player is at in the paint workshop: it decides what the panel offers and what a tap on the model does.</summary>
public enum WorkshopTool
{
    /// <summary>Looks around; a tap chooses a zone.</summary>
    Browse = 0,
    NewZone = 1,
    Erase = 2,
    EditZone = 3,
    /// <summary>Moves the rectangle of a decal that is set already.</summary>
    EditRectangle = 4,
    ConfirmDelete = 5,
    Designs = 6,
    ConfirmNewDesign = 7,
}
