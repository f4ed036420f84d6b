/*
 * Lays out the top row of an item's page from both ends towards the middle. BuildPageHeader first
 * settles how much the statistics grid and the favourite marks take at the right, and
 * BuildItemHeader gets the rest for the texts. There DrawCategory tells where the texts begin,
 * FitName picks a name and font for that room, and DrawTitle sets the line below it. Each later
 * step depends on the places found by the earlier ones, and the title found at the end is kept in
 * PageTitle.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The row at the top of an item's page: its kind, its name, its title, and what was reached.
public sealed partial class ItemPage
{
    /// <summary>
    /// Used just for the strip's proportions; its size on the page follows from the header.
    /// </summary>
    private const int StripWidth = 1024, StripHeight = 70;

    /// <summary>The largest first.</summary>
    private static readonly ControlFlags[] nameFonts =
    [
        ControlFlags.Huge | ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.DeepShadow,
        ControlFlags.Title | ControlFlags.Bold | ControlFlags.Shadow,
        ControlFlags.Large | ControlFlags.Bold | ControlFlags.Shadow,
    ];

    private void BuildPageHeader(UiManager gui, WeaponModel item, ItemStatGridWidget grid, int top, int width)
    {
        // Stay zero without the atlas, so the marks then take no room. Otherwise they are scaled
        // from a row 70 high: in a row of 35 they are half as large.
        int markWidth = 0, markHeight = 0;
        app.SharedAtlas?.GetSpriteSizeByName(SharedSprites.ItemFavourite, out markWidth, out markHeight);
        (markWidth, markHeight) = (markWidth * HeaderHeight / 70, markHeight * HeaderHeight / 70);
        bool usable = app.Items.CanUseItem(ownProfileOnly: false, item.Id, allowUnlockSwitch: true, force: true), hasGrid = usable && LacksFlagLetter('A');
        // Left edge of the marks, which stand before the grid: a width of 1200, marks of 40 and a
        // grid of 300 give 860.
        int marks = width - markWidth - (usable ? GridWidth : 0);

        if (LacksFlagLetter('F')) PageTitle = BuildItemHeader(gui, item, top, HeaderHeight, hasGrid ? marks : width - markWidth);
        if (hasGrid) gui.CreateWidgetControl(ElementId.StatisticGrid, (width - GridWidth, top, GridWidth, HeaderHeight), grid, ControlFlags.TakesPress, LayerId.Page);
        if (LacksFlagLetter('b'))
        {
            // One mark at the top of the row and one flush with its bottom.
            Mark(ElementId.MarkFavourite, top, item.Flagged ? SharedSprites.ItemFavourite : SharedSprites.ItemNoFavourite);
            Mark(ElementId.ShowFavourites, top + HeaderHeight - markHeight, SharedSprites.ItemFavouriteList);
        }
        // The group's name is right-aligned and ends 6 before the marks. In 400 or less it would
        // run into the item's name, so it is left out.
        if (LacksFlagLetter('c') && marks > 400 && item.PictureName.Length > 0)
            gui.CreateLabel(ElementId.Automatic, (0, top + 2, marks - 6, 20), item.GroupTextKey, Palette.White50,
                ControlFlags.Right | ControlFlags.Shadow, LayerId.Page);

        void Mark(ElementId element, int y, string sprite) =>
            gui.CreateSpriteButtonByName(element, (marks, y, markWidth, markHeight), app.SharedAtlas, sprite, Palette.White90, Color.White, Color.White,
                ControlFlags.Highlightable, LayerId.Page);
    }

    /// <summary>Returns the title.</summary>
    /// <param name="end">Where the texts must end.</param>
    private string BuildItemHeader(UiManager gui, WeaponModel item, int y, int height, int end)
    {
        // Drawn first, so that the symbol and the texts lie over it.
        DrawBanner(gui, item, y, height);
        int left = DrawCategory(gui, item, y, height);
        (string name, ControlFlags font) = FitName(gui, item, height < 70 ? 1 : 0, end - left);
        // Measured in the largest font this height allows, even if the name ends up in a smaller
        // one, so the title's line doesn't depend on the length of the name.
        float line = gui.MeasureText(nameFonts[height < 70 ? 1 : 0], name).Y;
        int squeeze = height < 50 ? 5 : 0;
        // Low and wide windows have large letters in a low row: there they begin higher, or the title loses its feet.
        int textY = Math.Min(y + (height >= 70 ? 4 : -2), (int)(y + height + squeeze - line - gui.MeasureText(nameFonts[^1], name).Y));
        UiControl label = gui.CreateLabel(ElementId.Automatic, left, textY, name, Palette.White90, font | ControlFlags.Untranslated, LayerId.Page);
        // Centres a smaller name in that line: a label 30 high in a line of 40 moves down by 5.
        label.Rect.Y += MathF.Round((line - label.Rect.Height) / 2);
        return DrawTitle(gui, item, left, (int)(textY + line) - squeeze, end);
    }

    /// <summary>The longer name where it has room, else the short one, smaller if need be; cut only at the end of that.</summary>
    private static (string Name, ControlFlags Font) FitName(UiManager gui, WeaponModel item, int largest, int room)
    {
        // In a low row, where the largest font is the second, the order is: long name in it, short
        // name in it, short name in the third, and then the short name cut.
        foreach (string name in (ReadOnlySpan<string>)[item.DisplayName, item.Caption])
            if (gui.MeasureText(nameFonts[largest], name).X <= room) return (name, nameFonts[largest]);
        foreach (ControlFlags font in nameFonts.AsSpan(largest + 1))
            if (gui.MeasureText(font, item.Caption).X <= room) return (item.Caption, font);
        return (gui.FitTextToWidth(nameFonts[^1], item.Caption, room), nameFonts[^1]);
    }

    /// <summary>The strip behind the name, dark where the texts begin.</summary>
    private void DrawBanner(UiManager gui, WeaponModel item, int y, int height)
    {
        // No atlas and no picture of that name both end as -1, and the header goes without a
        // strip.
        int strip = app.Pictures.BannerAtlas?.FindSprite(item.PictureName) ?? -1;
        if (strip < 0) return;
        Rect place = new Rect(0, y, HeaderWidth, height).FitAspect((float)StripWidth / StripHeight);
        gui.CreateSizedSprite(ElementId.Automatic, place, app.Pictures.BannerAtlas, strip, alpha: 0.5f, layer: LayerId.Page);
        // Must follow the strip, which it darkens from above.
        gui.CreateTextureSized(ElementId.Automatic, place, app.Pictures.BannerShadeTexture, layer: LayerId.Page).Color = Color.Black;
    }

    /// <summary>Returns where the texts begin.</summary>
    private int DrawCategory(UiManager gui, WeaponModel item, int y, int height)
    {
        int width = ScreenRenderer.ScreenWidth;
        // A wide screen gets a symbol of 64 at 13, centred in the 90 before the texts. A middle
        // one gets 48 at 2, so the texts begin at 50, and a narrow one 32, with texts from 34.
        int size = width < NarrowFrom ? 32 : width < MiddleFrom ? 48 : 64, x = width < MiddleFrom ? 2 : (90 - size) / 2;
        // The category is also the symbol's index in the atlas. Category 0 has no symbol, but the
        // texts begin at the same place.
        if (item.GetCategory() is > 0 and var category)
        {
            // In a row 50 high the symbol of 64 shrinks to 50 and moves right by 7, which keeps
            // its centre.
            int fitted = Math.Min(size, height);
            gui.CreateSizedSprite(ElementId.Automatic, (x + (size - fitted) / 2, y + (height - fitted) / 2, fitted, fitted), app.Pictures.CategoryAtlas, category,
                alpha: 0.65f, layer: LayerId.Page);
        }
        return width < MiddleFrom ? size + x : 90;
    }

    private static string DrawTitle(UiManager gui, WeaponModel item, int x, int y, int end)
    {
        const ControlFlags large = ControlFlags.Large | ControlFlags.Bold | ControlFlags.Shadow, normal = ControlFlags.Bold | ControlFlags.Shadow;
        // An item without a title shows its description here, but the method still returns the
        // empty title.
        string title = item.GetTitle(out string link), text = title.Length > 0 ? title : item.Description;
        string year = item.Year.ToString(CultureInfo.InvariantCulture);
        float yearWidth = gui.MeasureText(large, year).X + 10;
        // The year only where it doesn't cost the title its end.
        if (ScreenRenderer.ScreenWidth >= MiddleFrom && !item.IsFree && item.Year > 0 && gui.MeasureText(normal, text).X <= end - x - yearWidth)
            x = (int)gui.CreateLabel(ElementId.Automatic, x, y, year, Palette.White60, large | ControlFlags.Untranslated, LayerId.Page).Rect.Right + 10;
        // By now x may have moved behind the year, so font and cut go by the room that is really
        // left.
        ControlFlags font = gui.MeasureText(large, text).X <= end - x ? large : normal;
        text = gui.FitTextToWidth(font, text, end - x);
        // Just a real title becomes a link; a description standing in for it stays plain, even if
        // there is a link.
        if (title.Length > 0 && link.Length > 0)
            gui.CreateLinkLabel(ElementId.ItemTitle, (x, y, 0, 0), text, link, Palette.Honey, Palette.Ice, font | ControlFlags.Untranslated, LayerId.Page);
        else gui.CreateLabel(ElementId.ItemTitle, x, y, text, Palette.Honey, font | ControlFlags.Untranslated, LayerId.Page);
        return title;
    }
}
