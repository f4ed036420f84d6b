using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>An item's card by itself, as large as its control.</summary>
/// <param name="style">How much the card tells: from 1, its picture and names.</param>
public sealed class ItemCardWidget(WeaponModel item, bool highlighted, int style) : UiWidget
{
    public override void Draw() =>
        item.DrawCard(highlighted || style == 1, OwnerControl.Rect, style, CardDrawMode.Card, alpha: OwnerControl.GetColor().A);
}
