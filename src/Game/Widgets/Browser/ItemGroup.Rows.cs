/*
 * Draws a group's rows one at a time: DrawRow takes the header or a row of items and hands it to
 * the header, list or grid drawing. The places of button, arrow, link and cards are worked out
 * from the row's rectangle by methods of their own, so whoever needs the same spot can ask for it.
 * Laid-out texts are kept, the header's in the group and the items' in each item's TextCache, and
 * the font and width of the first layout hold until the block is dropped.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

// The group's rows in the browser: its header, firearms one below the other, or cards side by side.
public sealed partial class ItemGroup
{
    /// <summary>From one card to the next, at least.</summary>
    public const int CardPitch = 150;

    /// <summary>
    /// TextX is the card picture's 128 plus 4 of space.
    /// </summary>
    private const int TextX = 132, Margin = 10;
    private const int ButtonWidth = 120, ButtonHeight = 30, KindSize = 45, TypeSize = 16, StatSize = 16, FoldSize = 20;
    private const int LinkY = 24, LinkIndent = 62, TypeIndent = 30;
    private const ControlFlags Heading = ControlFlags.Bold | ControlFlags.Large, HeadingLook = Heading | ControlFlags.Shadow;

    /// <summary>More items than this are counted in an open group as well.</summary>
    private const int SeenAtOnce = 4;

    private static readonly Color band = Color.FromPacked(0xFF606060).WithAlphaScale(0.6f);

    /// <summary>Of a text that isn't there.</summary>
    private static readonly TextBlock nothing = new();

    /// <summary>
    /// Setting Expanded drops captionBlock, because the count in it may come or go. linkBlock
    /// depends on neither and stays.
    /// </summary>
    private TextBlock? captionBlock, linkBlock;

    private static UiManager Gui => UiManager.Instance;
    /// <summary>
    /// Drawing rows needs a running AppController; without one this throws, whereas DrawItemCell
    /// just returns.
    /// </summary>
    private static AppController App => AppController.Instance!;

    /// <summary>Of the button in a chosen row.</summary>
    public static Rect ButtonPlace(in Rect row) =>
        new(row.Right - ButtonWidth - 2, row.Y + 2, ButtonWidth, MathF.Min(row.Height - 3, ButtonHeight));

    /// <summary>Of the arrow in a header that isn't chosen.</summary>
    public static Rect FoldPlace(in Rect row) => new(row.Right - FoldSize - 2 * Margin, row.Y, FoldSize + 2 * Margin, row.Height);

    /// <summary>Of the address in the header; empty without one.</summary>
    public Rect LinkPlace(ItemBrowserList list, in Rect row)
    {
        // The empty rectangle's width of 0 is what tells DrawHeader that there is no link.
        if (LinkText.Length == 0) return default;
        // Shows the address without its scheme: with "//" at index 6 the text starts at 8, and
        // without "//" at 0.
        linkBlock ??= Gui.CreateTextBlock(LinkText[(LinkText.IndexOf("//", StringComparison.Ordinal) is >= 0 and var start ? start + 2 : 0)..], ControlFlags.None, HeaderRoom(row));
        int x = (int)row.X + Margin + (list.CurrentMode == ElementId.ByMaker ? LinkIndent : 0);
        return new(x, (int)row.Y + LinkY, linkBlock?.Width ?? 0, linkBlock?.Height ?? 0);
    }

    /// <summary>
    /// What the cards leave of the width is shared out between them. With a row 1000 wide and
    /// PerRow 6, gap is 100 / 6 = 16, so column 1 starts at 3 + 8 + 166 = 177 from the row's left.
    /// </summary>
    public Rect CardPlace(in Rect row, int column)
    {
        int gap = ((int)row.Width - PerRow * CardPitch) / PerRow;
        return new((int)row.X + 3 + gap / 2 + column * (CardPitch + gap), (int)row.Y + 4, CellWidth, CellHeight + NameHeight);
    }

    /// <param name="index">Among the rows of items; -1 is the header.</param>
    public void DrawRow(ItemBrowserList list, int index, in Rect rect, bool selected)
    {
        // The header has to be ruled out first, as -1 is no index into Items. In the grid the
        // index counts rows of cards, in the list it is the item's own. Only the selected grid row
        // learns the selected item, so a card is outlined in that row alone.
        if (index < 0) DrawHeader(list, rect, selected);
        else if (list.AsCards) DrawGridRow(selected ? list.SelectedItem : null, rect, index);
        else DrawListRow(list, rect, Items[index], selected);
    }

    private void DrawHeader(ItemBrowserList list, in Rect r, bool selected)
    {
        if (selected) Gui.FillRectXYWH(r.X, r.Y + 1, r.Width, r.Height - 1, Palette.White25);
        else Gui.FillRect(r, band);
        float x = r.X + Margin;
        switch (list.CurrentMode)
        {
            case ElementId.ByMaker:
                // The group of what fits nowhere else has no icon, but its caption is indented all
                // the same and lines up with the others.
                if (!IsOther) App.Pictures.CategoryAtlas?.DrawSprite(new(r.X + 14, (int)(r.Y + (r.Height - KindSize) / 2), KindSize, KindSize), OrderKey, Palette.White85);
                x += LinkIndent;
                break;
            // The icon call is part of the condition: the caption moves right only if it returns
            // true, and otherwise starts at the margin.
            case ElementId.ByCountry when SettingsModule.DrawIcon(Key, x, (int)(r.Y + (r.Height - TypeSize) / 2), TypeSize, Color.White):
                x += TypeIndent;
                break;
        }
        // A closed group always shows its count, an open one only from 5 items on, when they may
        // not all be seen at once.
        captionBlock ??= Gui.CreateTextBlock(!Expanded || Items.Count > SeenAtOnce ? $"{Caption}  ({Items.Count.ToString(CultureInfo.InvariantCulture)})" : Caption, Heading, HeaderRoom(r));
        int height = captionBlock?.Height ?? 0;
        // This must come before linkBlock is drawn below, since LinkPlace is what lays it out. It
        // also decides whether the caption moves up to make room for a second line or stands in
        // the middle.
        Rect link = LinkPlace(list, r);
        Gui.DrawTextBlockAt((int)x, (int)(link.Width > 0 ? r.Y + 4 : r.Y + (r.Height - height) / 2), captionBlock, selected ? Palette.White : Palette.White90, HeadingLook);
        if (link.Width > 0)
        {
            Color color = list.IsInReach && Util.PointerInRectHalfOpen(link) ? Palette.Ice : Palette.Azure;
            Gui.DrawTextBlockAt(link.X, link.Y, linkBlock, color, ControlFlags.None);
            Gui.FillRectXYWH(link.X, link.Bottom - 1, link.Width, 1, color);
        }
        DrawLine(r);
        // Button and arrow share the right end of the header, so only one of them is drawn.
        if (selected) DrawButton(r, Expanded ? "browser_hide" : "browser_show");
        else DrawFold(r);
    }

    /// <summary>Points at the rows of an open group.</summary>
    private void DrawFold(in Rect r)
    {
        App.SharedAtlas?.DrawSpriteByName(new(r.Right - FoldSize - Margin, (int)(r.Y + (r.Height - FoldSize) / 2), FoldSize, FoldSize),
            Expanded ? SharedSprites.FoldUp : SharedSprites.FoldDown, Palette.White65);
    }

    /// <summary>For its texts: the button keeps its place.</summary>
    private static int HeaderRoom(in Rect r) => (int)r.Width - LinkIndent - ButtonWidth - 2 * Margin;

    /// <summary>
    /// The last pixel line inside the row, so the next row's background doesn't cover it.
    /// </summary>
    private static void DrawLine(in Rect r) => Gui.FillRectXYWH(r.X, r.Bottom - 1, r.Width, 1, Palette.White10);

    private static void DrawButton(in Rect r, string key)
    {
        Rect place = ButtonPlace(r);
        Gui.FillRect(place, Palette.Green30);
        Gui.DrawTextBlockInRect(place, Gui.GetCachedTextBlock(key, ControlFlags.Bold), Palette.White, ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.Centred);
    }

    /// <summary>
    /// The right end holds one thing only: the button if selected, else the progress of a usable
    /// item, else the price if the list shows prices.
    /// </summary>
    private static void DrawListRow(ItemBrowserList list, in Rect r, WeaponModel item, bool selected)
    {
        bool usable = ItemBrowserList.IsUsable(item);
        float left = list.HasPictures ? CellWidth : 0;
        if (selected) Gui.FillRectXYWH(r.X + left, r.Y + 1, r.Width - left, r.Height - 1, Palette.White15);
        int textY = (int)(list.HasPictures ? r.Y + 4 : r.Y + (r.Height - 16) / 2 - 1);
        if (list.HasPictures) DrawPictureRow(list, r, item, usable, textY);
        else DrawLowRow(list, r, item, usable, selected ? Palette.White : usable ? Palette.White65 : Palette.White35, textY);
        DrawLine(r);
        if (selected) DrawButton(r, "browser_open");
        else if (usable) DrawStatIcons(list, r.Right - Margin, textY, item);
        else if (list.ShowPriceLine && TextOf(list, item, ItemText.ListPrice, ControlFlags.None, 0) is { } price)
            Gui.DrawTextBlockAt(r.Right - Margin - price.Width, textY, price, Palette.White35, ControlFlags.None);
    }

    private static void DrawPictureRow(ItemBrowserList list, in Rect r, WeaponModel item, bool usable, int y)
    {
        var picture = new Rect(r.X, r.Y + 3, CellWidth, CellHeight);
        App.CatalogueAtlas?.DrawSprite(picture, item.MarkSprite, usable ? Palette.White : Palette.White65, usable ? null : ScreenRenderer.CardMaterial);
        DrawMarks(picture, item);
        // The button's width is left free even when the row isn't selected, so the details needn't
        // be laid out again when it is.
        int x = (int)r.X + TextX, room = (int)r.Width - TextX - ButtonWidth - Margin;
        Gui.DrawTextBlockAt(x, y, TextOf(list, item, ItemText.ListName, Heading, NameRoom(list, r, TextX, item, usable)), usable ? Palette.White : Palette.White65, HeadingLook);
        TextBlock kind = TextOf(list, item, ItemText.ListDetailA, ControlFlags.None, room);
        Gui.DrawTextBlockAt(x, y + 24, kind, usable ? Palette.White50 : Palette.White35, ControlFlags.None);
        // TextOf gives the shared empty block for a missing title; the description then moves up
        // into its line.
        Gui.DrawTextBlockAt(x, kind == nothing ? y + 24 : y + 44, TextOf(list, item, ItemText.ListDetailB, ControlFlags.None, room), usable ? Palette.White75 : Palette.White35, ControlFlags.None);
    }

    private static void DrawLowRow(ItemBrowserList list, in Rect r, WeaponModel item, bool usable, Color color, int y)
    {
        const int iconX = 4, nameX = 74;
        var icon = new Rect(r.X + iconX, y + 1, 60, 16);
        App.PagePictures.BadgeSprites?.DrawSpriteAt(icon.X, icon.Y, item.IconSprite, color);
        DrawMarks(icon, item, scale: 0.6f);
        Gui.DrawTextBlockAt((int)r.X + nameX, y, TextOf(list, item, ItemText.ListName, ControlFlags.Bold, NameRoom(list, r, nameX, item, usable)), color, ControlFlags.Bold);
    }

    /// <summary>What stands at the row's end keeps its place: the button, or the icons, which need more.</summary>
    private static int NameRoom(ItemBrowserList list, in Rect r, int nameX, WeaponModel item, bool usable)
    {
        // With 10 entries in the layout the icons get 10 * 16 + 10 = 170, otherwise 120 are kept.
        // Negative entries count here although they draw nothing, so the icons never need more
        // than this.
        int end = usable && list.ShowStatIcons && HasReachedAny(item) ? item.GetStatLayout().Length * StatSize + Margin : ButtonWidth;
        return (int)r.Width - nameX - end - Margin;
    }

    /// <summary>Laid out when it is first drawn. The list forgets it when it is made anew.</summary>
    private static TextBlock TextOf(ItemBrowserList list, WeaponModel item, ItemText what, ControlFlags font, int width)
    {
        // The reference makes the assignment below write into the item's cache. Once a block is
        // there, font and width are ignored; a text that gives no block is stored as the empty one
        // and isn't tried again at each draw.
        ref TextBlock? block = ref item.TextCache[(int)what];
        return block ??= Gui.CreateTextBlock(what switch
        {
            ItemText.ListName => list.CurrentMode == ElementId.ByPeriod ? string.Create(CultureInfo.InvariantCulture, $"{item.Year}  {NameOf(item)}") : NameOf(item),
            ItemText.ListDetailA => item.GetTitle(),
            ItemText.ListDetailB => item.Description,
            _ => PriceOf(item),
        }, font, width) ?? nothing;
    }

    private static string NameOf(WeaponModel item) => ItemIndex.FirstOf(item.DisplayName, item.Caption);

    /// <summary>Both prices, if there are two.</summary>
    private static string PriceOf(WeaponModel item)
    {
        string price = App.Buying.ItemPriceText("row_price", item, item.SpecA, variant: false, item.IsBrowsableOrFree);
        string other = App.Buying.ItemPriceText("row_price", item, item.SpecB, variant: true, item.IsBrowsableOrFree);
        return other.Length > 0 ? $"{price}  \u00B7  {other}" : price;
    }

    /// <summary>
    /// Both NameRoom and DrawStatIcons ask this, so room is kept for icons just when they are
    /// drawn.
    /// </summary>
    private static bool HasReachedAny(WeaponModel item) => item.CountProgress(out _) > 0;

    /// <summary>What was reached with the firearm; nothing before the first.</summary>
    private static void DrawStatIcons(ItemBrowserList list, float right, float y, WeaponModel item)
    {
        // As wide as the button, which is the room NameRoom keeps when there are no icons.
        const int barWidth = 120, barHeight = 13;
        if (!list.ShowStatIcons)
        {
            item.DrawProgressBar(new(right - barWidth, y + 2, barWidth, barHeight), full: true, 1);
            return;
        }
        if (!HasReachedAny(item)) return;
        int first = App.Pictures.PickAtlasForSize(17.5f, out float scale);
        int[] layout = item.GetStatLayout();
        float x = right;
        // Runs backwards from the right edge, so the icons read in layout order and end flush.
        // Negative entries are skipped before x moves and leave no gap: with right at 500 and the
        // middle one of three negative, icons stand at 484 and 468.
        for (int i = layout.Length - 1; i >= 0; i--)
        {
            if (layout[i] < 0) continue;
            x -= StatSize;
            StatDefinition statistic = GameDefs.Statistics[layout[i]];
            int column = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
            // Complete goes first and turns every icon of the item amber; otherwise green marks
            // the statistics reached one by one.
            Color color = item.HasProgressBit(Statistic.Complete) ? Palette.Amber75 : item.HasProgressBit(statistic.Index) ? Palette.Green75 : Palette.White65;
            App.Pictures.IconAtlases[statistic.Flag]?.DrawSpriteAt(x, y, first + column, color, scale);
        }
    }

    /// <param name="chosen">It may stand in other groups too.</param>
    private void DrawGridRow(WeaponModel? chosen, in Rect r, int row)
    {
        // The last row may be short: with 7 items and PerRow 3, row 2 starts at item 6 and ends
        // after it.
        for (int column = 0, i = row * PerRow; column < PerRow && i < Items.Count; column++, i++)
        {
            Rect card = CardPlace(r, column);
            DrawItemCell(Items[i], (int)card.X, (int)card.Y);
            if (Items[i] == chosen) Gui.DrawOutline(card.InflateBy(6), 2, Palette.Amber);
        }
    }
}
