using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// Draws the item as a card.
public sealed partial class WeaponModel
{
    /// <param name="selected">With a lit frame.</param>
    /// <param name="rect">512 units of the card are as wide as this.</param>
    /// <param name="detail">The map's level: from 4 on there is no caption.</param>
    /// <param name="extras">Caption, and the mark of a model on disk.</param>
    /// <param name="shadow">For cards that don't lie on the map.</param>
    public void DrawCard(bool selected, Rect rect, int detail, CardDrawMode mode, bool extras = true, float alpha = 1,
        bool shadow = false, bool rangeBadge = true) { }

    /// <param name="full">In the colours of an item that can be used.</param>
    public void DrawProgressBar(Rect rect, bool full, float alpha) { }

    public void DrawRangeBadge(float x, float y, float alpha) { }
}
