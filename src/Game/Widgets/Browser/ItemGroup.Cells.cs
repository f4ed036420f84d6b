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
        bool usable = ItemBrowserList.IsUsable(item);
        int width = IconWidthForScale(scale), height = (int)(scale * CellHeight);
        Color frame = Palette.White15.WithAlphaScale(alpha), text = Palette.White90.WithAlphaScale(alpha);
        grey &= !usable;
        if (grey) text = Palette.White50.WithAlphaScale(alpha);
        app.CatalogueAtlas?.DrawSprite(new(x, y, width, height), item.MarkSprite, (grey ? Palette.White65 : Palette.White).WithAlphaScale(alpha),
            grey ? ScreenRenderer.CardMaterial : null);
        LastCellRect = new(x, y, width, height + (name ? NameHeight : 0));
        if (name)
        {
            gui.FillRect(new(x, y + height, width, NameHeight), Palette.Black50.WithAlphaScale(alpha));
            ref TextBlock? block = ref item.TextCache[(int)ItemText.CellName];
            if (block?.Shows(item.Caption, width - 8) != true) block = LayOutName(item, nameFont, width - 8);
            gui.DrawTextBlockInRect(new(x + 4, y + height, width - 8, NameHeight), block, text, ControlFlags.Centred);
            gui.FillRectXYWH(x + 1, y + height, width - 2, 1, frame);
        }
        gui.DrawOutline(LastCellRect, 1, frame);
        if (progress && usable) item.DrawProgressBar(new(x + width + 4, y, 6, LastCellRect.Height), full: true, alpha);
        DrawMarks(new(x, y, width, height), item, alpha, scale, badge, mark);
    }

    /// <summary>Long names have smaller letters, and of the longest only the first words stand there.</summary>
    private static TextBlock? LayOutName(WeaponModel item, ControlFlags font, int width)
    {
        UiManager gui = UiManager.Instance;
        foreach (ControlFlags smaller in (ReadOnlySpan<ControlFlags>)[ControlFlags.Small, ControlFlags.Tiny])
            if (gui.MeasureText(font, item.Caption).X > width) font = smaller;
        return gui.CreateTextBlock(item.Caption.Length > 0 ? item.FitCaption(font, width, twoLines: false) : NameOf(item), font, width);
    }

    /// <summary>The player's star, and signs for a model on disk and for one of the player's list.</summary>
    private static void DrawMarks(in Rect picture, WeaponModel item, float alpha = 1, float scale = 1, bool star = true, float stored = 1)
    {
        if (AppController.Instance is not { InterfaceAtlas: { } signs } app) return;
        if (star && item.Flagged) signs.DrawSpriteAtByName(picture.X, picture.Y, SpriteNames.Favourite, Palette.Amber90.WithAlphaScale(alpha), 0.9f * scale);
        if (stored > 0 && item.IsBundleCached)
            signs.DrawSpriteAtByName(picture.Right - 14 * scale, picture.Bottom - 14 * scale, SpriteNames.Stored, Color.White with { A = 0.7f * stored * alpha }, 0.6f * scale);
        if (app.Profile.InIdList(item.Id)) signs.DrawSpriteAtByName(picture.X + 4, picture.Y + 4, SpriteNames.Marked, Palette.White90.WithAlphaScale(alpha), 0.5f * scale);
    }
}
