/*
 * Shows one of the related items and opens its page on a click. The base class asks it for the
 * count, the step, the atlas and the sprites; all come from the picker bar, so the bar must have
 * set them before it makes these widgets. The step is the number of columns, which brings each
 * tile to the same column of the next row.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>A picture in the bar of an item's page: a similar firearm, which gives way to the next one from below. A click opens its page.</summary>
public sealed class MainItemListWidget : BlinkingTitleWidget
{
    public MainItemListWidget(int index) => Start(index);

    private static AppController App => AppController.Instance!;

    protected override int ItemCount => App.PickerBar.RelatedCount;
    protected override int IndexStep => App.PickerBar.RelatedColumns;
    protected override SpriteAtlas? Atlas => App.PickerBar.RelatedAtlas;

    public override bool ClickActivates()
    {
        Util.QueueStat(UsageStatId.RelatedItemOpened);
        if (CurrentItem is { } item) ScreenRenderer.StartTransition(new ControllerAction(item.Id));
        return true;
    }

    /// <summary>
    /// The cast turns a negative index into a huge one, so one comparison rejects both ends.
    /// </summary>
    protected override WeaponModel? GetItem(int index) => (uint)index < App.PickerBar.RelatedItems.Count ? App.PickerBar.RelatedItems[index].Item : null;

    protected override int SpriteOf(int index) => GetItem(index) is { } item ? Atlas?.FindSprite(item.Key) ?? -1 : -1;

    protected override void DrawChange(SpriteAtlas atlas, int old, int next, in Rect rect, Color color, float left)
    {
        // The old picture leaves at the top. With 0.25 left of a height of 80, its lowest quarter
        // fills the upper 20, and the upper three quarters of the next one fill the 60 below.
        float height = rect.Height * left;
        atlas.DrawSpritePart(rect with { Height = height }, old, new(0, 1 - left, 1, left), color);
        atlas.DrawSpritePart(rect with { Y = rect.Y + height, Height = rect.Height - height }, next, new(0, 0, 1, 1 - left), color);
    }
}
