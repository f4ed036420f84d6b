namespace Lockwork.Game.Catalogue;

/// <summary>The badge with a firearm's number and range, on its page.</summary>
public sealed class ItemIconWidget(WeaponModel item) : UiWidget
{
    /// <summary>As large as the badge's picture.</summary>
    public override void OnRegistered()
    {
        if (AppController.Instance?.SharedAtlas is not { } atlas || !atlas.GetSpriteSizeByName(SharedSprites.RangeBadge, out int width, out int height)) return;
        OwnerControl.Rect = OwnerControl.Rect with { Width = width, Height = height };
    }

    public override void Draw() => item.DrawRangeBadge(OwnerControl.Rect.X, OwnerControl.Rect.Y, OwnerControl.GetColor().A);
}
