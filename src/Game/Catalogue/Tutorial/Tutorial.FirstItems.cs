/*
 * Builds the window for the choice and later tells which firearm a button meant. ShowItemRowWindow
 * fills firstItems, measures the row and opens either ShowCards or ShowItemCarousel. When the
 * player has chosen, TakeFirstItem asks FirstItemAt, which reads the carousel's Instance if there
 * is one and firstItems otherwise, so both have to match the window that is open.
 */
namespace Lockwork.Game.Catalogue;

// The firearm that a new player begins with: cards side by side, or one large picture at a time where they don't fit.
public sealed partial class Tutorial
{
    private const int CardStep = 134, CardWidth = 128, ArrowWidth = 32, MostPicture = 512, LeastWindow = 376;

    private const string GradeNames = "first_item_grade_";

    private List<ItemTileModel> firstItems = [];

    /// <summary>The one that a button of the window stands for.</summary>
    private WeaponModel? FirstItemAt(int button)
    {
        // The carousel has one button for taking, number 0; with cards the number is an index into
        // firstItems. Null makes TakeFirstItem do nothing.
        if (ItemCarouselWidget.Instance is { } carousel) return button == 0 ? carousel.CurrentItem : null;
        return button >= 0 && button < firstItems.Count ? firstItems[button].Item : null;
    }

    public void ShowItemRowWindow()
    {
        AppLog.RecordCheckpoint(1343);
        // A window of another size goes on with the same one.
        WeaponModel? shown = MainScreenMode.IsRebuilding ? ItemCarouselWidget.Instance?.CurrentItem : null;
        // Must come after shown is read, and before cards open, or FirstItemAt would still answer
        // for the old carousel.
        ItemCarouselWidget.Reset();
        firstItems = BuildItemTiles();
        // The last card has no gap after it: 3 cards take 3 * 134 - 6 = 396.
        int width = firstItems.Count * CardStep - (CardStep - CardWidth);
        // FindIndex gives -1 when nothing was shown before or it is no longer listed; Max then
        // starts at the first tile.
        if (width < ScreenRenderer.ScreenWidth - 20) ShowCards(width);
        else ShowItemCarousel(Math.Max(0, firstItems.FindIndex(tile => tile.Item == shown)));
        AppLog.RecordCheckpoint(1368);
    }

    /// <summary>The text below the carousel, and its button, tell of another one.</summary>
    public static void DescribeFirstItem(ItemTileModel tile)
    {
        Gui.SetRichText(ElementId.TileText, $"<bold>{tile.Item.DisplayName}</bold><br>{UiManager.EscapeRichText(tile.Item.Description)}<br>{GradeOf(tile)}");
        Gui.SetControlText(Gui.ElementBase, Util.FormatText(Gui.Translate("first_item_take"), tile.Item.DisplayName));
    }

    /// <summary>Those that the server names, else all that can be had.</summary>
    private List<ItemTileModel> BuildItemTiles()
    {
        // OfType drops the ids for which GetItem finds nothing, so a list of unknown ids also
        // falls back to the catalogue.
        IEnumerable<WeaponModel> named = app.Profile.ItemIds.Select(app.Items.GetItem).OfType<WeaponModel>();
        if (!named.Any()) named = app.Items.Catalogue?.Values.Where(item => item.IsBrowsable && item.Id < WeaponModel.FirstSpecialId) ?? [];
        return [.. named.OrderBy(item => item.BadgeNumber).Select(item => new ItemTileModel(item, item.BadgeNumber, item.Caption))];
    }

    private static string GradeOf(ItemTileModel tile) => Gui.Translate(Pairs.Key(GradeNames, tile.Grade));

    private void ShowCards(int width)
    {
        const LayerId layer = LayerId.FirstItems;
        if (!Gui.OpenDialogFrame(-1, -1, "first_item_title", null, ControlFlags.FinishesDialog, layer, 400)) return;
        Gui.Dialog.SetMargins(12, 10);
        // Centres a row narrower than the window: 2 cards take 262, so they start at (376 - 262) /
        // 2 = 57.
        int left = Math.Max(0, (LeastWindow - width) / 2);
        for (int i = 0; i < firstItems.Count; i++)
        {
            ItemTileModel tile = firstItems[i];
            int x = left + i * CardStep;
            Gui.CreatePanel(ElementId.Automatic, (x, 84, CardWidth, 86), Palette.Black50, layer: layer);
            UiControl text = Gui.CreateRichText(ElementId.Automatic, (x + 4, 90, CardWidth - 8, 78),
                Util.FormatText(Gui.Translate("first_item_card"), tile.Item.BadgeNumber, GradeOf(tile)), tile.Color, null, ControlFlags.Centre, layer);
            // The text gives up presses so that they reach the widget that covers the whole card.
            text.SetFlag(ControlFlags.TakesPress, false);
            // The id has to be FirstItemTile plus the index, since the widget subtracts
            // FirstItemTile to get its answer.
            Gui.CreateWidgetControl(ElementId.FirstItemTile + i, (x, 0, CardWidth, 170), new AnimatedItemRowWidget(tile.Item),
                ControlFlags.Highlightable | ControlFlags.TakesPress | ControlFlags.FinishesDialog, layer);
        }
        Gui.CreateRichText(ElementId.Automatic, (0, 182, Math.Max(width, LeastWindow), 50), Gui.Translate("first_item_text"), Palette.White75, null, ControlFlags.Centre, layer);
        Gui.CloseDialogFrame();
    }

    private void ShowItemCarousel(int first)
    {
        const LayerId layer = LayerId.FirstItems;
        if (firstItems.Count == 0 || !Gui.OpenDialogFrame(0, -1, "first_item_title", ["first_item_take"], ControlFlags.FinishesDialog, layer, 400)) return;
        // The picture is twice as wide as high, so the width left beside the arrows is halved. On
        // a screen of 1024 x 768 the limits are 608, 512 and 450, and the picture becomes 900 x
        // 450.
        int height = Math.Min(Math.Min(ScreenRenderer.ScreenHeight - 160, MostPicture), (ScreenRenderer.ScreenWidth - 2 * ArrowWidth - 60) / 2);
        Gui.CreateButton(ElementId.PreviousTile, (0, 0, ArrowWidth, height), UiManager.Finished("<"), layer: layer).Skin = Gui.GreyGradientSkin;
        Gui.CreateWidgetControl(ElementId.ItemCarousel, (ArrowWidth + 4, 0, 2 * height, height), new ItemCarouselWidget(firstItems, first), ControlFlags.TakesPress, layer);
        Gui.CreateButton(ElementId.NextTile, (2 * height + ArrowWidth + 8, 0, ArrowWidth, height), UiManager.Finished(">"), layer: layer).Skin = Gui.GreyGradientSkin;
        Gui.CreateRichText(ElementId.TileText, (3, height + 8, 2 * height + 2 * ArrowWidth + 2, 56), " ", Palette.White80, null, ControlFlags.Centre, layer);
        Gui.CloseDialogFrame(green: 0);
        // Fills the text that was created blank, so it has to follow the creation of TileText;
        // later turns do the same through GoTo.
        DescribeFirstItem(firstItems[first]);
    }
}
