namespace Lockwork.Game.Catalogue;

// Reads the item's text.
public sealed partial class WeaponModel
{
    public void LoadInfo() { }

    /// <summary>Needed anew after a change of language.</summary>
    public void LoadTexts() { }
}
