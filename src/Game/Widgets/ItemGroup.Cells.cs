using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

// Cards of firearms as lists and windows show them: a small picture with the name below it.
public sealed partial class ItemGroup
{
    private const int CellWidth = 128, CellHeight = 64, NameHeight = 20;

    /// <summary>Of the card drawn last.</summary>
    public static Rect LastCellRect { get; private set; }

    /// <summary>How high a card with its name is.</summary>
    public static int RowHeightForScale(float scale) => (int)(scale * CellHeight) + (scale == 1 ? NameHeight : NameHeight - 2);

    public static int IconWidthForScale(float scale) => (int)(scale * CellWidth);

    /// <param name="nameFont">Of the name below the picture.</param>
    /// <param name="grey">Without colours while the player can't open it.</param>
    /// <param name="mark">How strong the mark of a model on disk is; 0 for none.</param>
    public static void DrawItemCell(WeaponModel item, int x, int y, ControlFlags nameFont = ControlFlags.None, bool grey = true, float alpha = 1,
        bool badge = true, float scale = 1, bool name = true, bool progress = true, float mark = 1)
    {
        if (AppController.Instance is not { } app) return;
        UiManager gui = UiManager.Instance;
        bool usable = item.State >= ItemState.Usable;
        int width = IconWidthForScale(scale), height = (int)(scale * CellHeight);
        Color frame = Palette.White15.WithAlphaScale(alpha), text = Palette.White90.WithAlphaScale(alpha);
        app.CatalogueAtlas?.DrawSprite(new(x, y, width, height), item.MarkSprite, Color.White with { A = alpha }, grey && !usable ? ScreenRenderer.CardMaterial : null);
        if (badge && item.Flagged) app.InterfaceAtlas?.DrawSpriteAtByName(x, y, SpriteNames.Favourite, text, 0.9f * scale);
        LastCellRect = new(x, y, width, height + (name ? NameHeight : 0));
        if (name)
        {
            gui.FillRect(new(x, y + height, width, NameHeight), Palette.Black50.WithAlphaScale(alpha));
            ref TextBlock? block = ref item.TextCache[(int)ItemText.ListName];
            gui.UpdateTextBlock(ref block, item.Caption, nameFont, width - 8);
            gui.DrawTextBlockInRect(new(x + 4, y + height, width - 8, NameHeight), block, text, nameFont | ControlFlags.Centred);
            gui.FillRectXYWH(x + 1, y + height, width - 2, 1, frame);
        }
        gui.DrawOutline(LastCellRect, 1, frame);
        if (progress && usable) item.DrawProgressBar(new(x + width + 4, y, 6, LastCellRect.Height), full: true, alpha);
        if (mark > 0 && item.IsBundleCached)
            app.InterfaceAtlas?.DrawSpriteAtByName(x + width - 14 * scale, y + height - 14 * scale, SpriteNames.Stored, Color.White with { A = 0.7f * mark * alpha }, 0.6f * scale);
        if (app.Profile.InIdList(item.Id)) app.InterfaceAtlas?.DrawSpriteAtByName(x + 4, y + 4, SpriteNames.Marked, text, 0.5f * scale);
    }
}
