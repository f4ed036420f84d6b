namespace Lockwork.Game.Widgets;

/// <summary>A firearm's card with its name, in full colours whoever owns it.</summary>
public sealed class ItemPictureWidget(WeaponModel item) : UiWidget
{
    public override void Draw() => item.DrawCard(selected: false, OwnerControl.Rect, 1, CardDrawMode.Card, alpha: OwnerControl.GetColor().A);
}
