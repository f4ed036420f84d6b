/*
 * Supplies a blinking tile with the side panel's items, their pictures from the catalogue's
 * sprites, and the wipe from one picture to the next. It keeps no list or atlas of its own but
 * asks AppController.Instance each time, so that must exist first.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A tile of the side panel: one of the newest items, which the next one pushes out. A click opens its page.</summary>
public sealed class ItemTitleWidget : BlinkingTitleWidget
{
    public ItemTitleWidget(int index) => Start(index);

    private static AppController App => AppController.Instance!;

    protected override int ItemCount => App.Bars.SidePanelItems.Count;
    protected override int IndexStep => App.Bars.SidePanelRows;
    protected override SpriteAtlas? Atlas => App.PagePictures.CatalogueSprites;

    public override bool ClickActivates()
    {
        if (CurrentItem is { } item) App.Items.SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, leadsToList: false);
        Util.QueueStat(UsageStatId.NewItemOpened);
        return true;
    }

    protected override WeaponModel? GetItem(int index) => App.Bars.SidePanelItems.ElementAtOrDefault(index);

    protected override int SpriteOf(int index)
    {
        // Both an index outside the list and an item without a picture give -1, but only the
        // second is logged.
        if (GetItem(index) is not { } item) return -1;
        int sprite = Atlas?.FindSprite(item.Key) ?? -1;
        if (sprite < 0) DevConsole.LogPlain("The side panel has no picture of " + item.Key);
        return sprite;
    }

    protected override void DrawChange(SpriteAtlas atlas, int old, int next, in Rect rect, Color color, float left)
    {
        // With 0.25 left of a tile 100 wide, the old picture's right quarter fills the first 25
        // and the new one's left three quarters the other 75.
        float width = rect.Width * left;
        atlas.DrawSpritePart(rect with { Width = width }, old, new(1 - left, 0, left, 1), color);
        atlas.DrawSpritePart(rect with { X = rect.X + width, Width = rect.Width - width }, next, new(0, 0, 1 - left, 1), color);
    }
}
