/*
 * Puts an item's long texts and its table of facts over the area of the pictures. ItemPagePanels
 * takes its place from the picture carousel, so the page must stand before it is called; it
 * measures the facts first and gives the texts what is left. Wide windows show both texts, narrow
 * ones the text chosen by PanelsTab. FactsText writes the table as rich text, both for measuring
 * and for drawing. SetMenuControlsEnabled fades the surroundings out when the texts come and back
 * in when they go.
 */
using System.Text;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The long texts of an item's page, in place of its pictures.
public sealed partial class ItemPage
{
    /// <summary>From here on both texts have room beside each other.</summary>
    private const int BothTextsFrom = 1000;

    /// <summary>
    /// The inset leaves room above the texts for captions or tabs, and is the least kept below them
    /// for the way back. The other number is the width that one label with its value needs.
    /// </summary>
    private const int PanelInset = 42, FactWidth = 300;
    private const ControlFlags PanelFont = ControlFlags.Large | ControlFlags.Shadow;

    /// <summary>What the long texts take the place of.</summary>
    private static readonly ElementId[] aroundPictures =
    [
        ElementId.PictureCarousel, ElementId.ItemIcon, ElementId.Search, ElementId.BrowseOrReturn, ElementId.Feed, ElementId.Milestones,
        ElementId.FeedBadge, ElementId.PreviousItem, ElementId.ItemHistory, ElementId.NextItem, ElementId.HintBox,
    ];

    /// <summary>
    /// Faded on small screens alone, where the texts also cover the bar.
    /// </summary>
    private static readonly ElementId[] pickerBar = [ElementId.PickerLine, ElementId.RelatedItemsPicker, ElementId.SectionsPicker, ElementId.StatisticsPicker];

    private void ItemPagePanels()
    {
        UiManager gui = UiManager.Instance;
        AppLog.RecordCheckpoint(11569);
        gui.CloseToast(LayerId.PointsToast);
        gui.CloseLayer(LayerId.PagePanels);
        // The old panels are closed by now, so without an item or the carousel the layer stays
        // empty.
        if (app.Items.GetSelectedItem() is not { } item || gui.FindControl(ElementId.PictureCarousel) is not { } pictures) return;
        Rect area = pictures.Rect;
        if (app.IsSmallScreen) area.Height += app.PickerBar.PickerBarHeight;
        area = new(area.X + 10, area.Y + PanelInset, area.Width - 20, area.Height - PanelInset);
        bool both = ScreenRenderer.ScreenWidth >= BothTextsFrom;
        // In an area 1000 wide the first text gets 592 and the second 392, with 16 between them.
        Rect first = both ? area with { Width = MathF.Round(area.Width * 0.6f) - 8 } : area;
        // The facts lie under the first text, the way back to the pictures under the second.
        int factsHeight = MeasureFacts(item, (int)first.Width, withName: false);
        // Facts 50 high take 62 off the texts. Low or missing facts still take 42, as the way back
        // needs its line.
        first.Height -= Math.Max(PanelInset, factsHeight + 12);
        bool waiting = !app.PagePictures.ItemPageLoaded;
        string[] texts = waiting ? [gui.Translate("page_fetching"), ""] : [app.PagePictures.LoadItemText(item.Key), app.PagePictures.LoadItemSecondText(item.Key)];
        if (both)
        {
            Rect second = first with { X = first.Right + 16, Width = area.Right - first.Right - 16 };
            CreateTextPanel(gui, ElementId.FirstPanelText, first, texts[0], "page_how");
            CreateTextPanel(gui, ElementId.SecondPanelText, second, texts[1], "page_apart");
        }
        else
        {
            // Any tab but 0 counts as the second, so the index into the texts stays in range.
            int tab = PanelsTab == 0 ? 0 : 1;
            CreatePanelTabs(gui, first, tab);
            CreateTextPanel(gui, tab == 0 ? ElementId.FirstPanelText : ElementId.SecondPanelText, first, texts[tab], "");
        }
        AddItemFactsTable(item, (int)first.X + 4, (int)first.Bottom + 6, (int)first.Width, factsHeight, LayerId.PagePanels, withName: false);
        gui.CreateHighlightLabel(ElementId.CloseTextPanels, area.Right - 4, area.Bottom - 30, 24, HorizontalAnchor.Right, "page_to_pictures",
            Palette.White75, Palette.White90, PanelFont, LayerId.PagePanels);
        BannerCarouselWidget.StartAutoPlay();
        // Asked for once the panels stand with their waiting text.
        if (waiting) app.PagePictures.FetchItemPage(fromPage: true);
        AppLog.RecordCheckpoint(11632);
        // What follows belongs to one step of the tutorial alone; anything needed at each opening
        // must go above.
        if (app.Tutorial.Step != Tutorial.TextsStep) return;
        app.Tutorial.NextTutorialStep();
        app.Tutorial.ClearHintState();
        // Once the player has read them.
        app.News.QueueNotice(new(TextEntryKind.TutorialHint, ""));
    }

    /// <summary>
    /// The caption lies above the given area, which the caller has to keep free. With tabs it is
    /// empty, since they take that place.
    /// </summary>
    private static void CreateTextPanel(UiManager gui, ElementId id, Rect area, string text, string caption)
    {
        if (caption.Length > 0) gui.CreateLabel(ElementId.Automatic, area.X + 4, area.Y - 22, caption, Palette.White90, PanelFont, LayerId.PagePanels);
        gui.CreateFramedLabel(id, area, 1, 8, text, Palette.White75, Palette.Black60, Palette.White20, flags: ControlFlags.ClipRichText, layer: LayerId.PagePanels);
    }

    /// <summary>
    /// Set from right to left, because a tab's width is known only once its caption has been laid
    /// out. So the second tab stands first in the list, and the next one ends 24 before it.
    /// </summary>
    private static void CreatePanelTabs(UiManager gui, Rect area, int chosen)
    {
        float x = area.Right - 4;
        foreach ((ElementId id, string caption, bool isChosen) in new[]
            { (ElementId.SecondPanelTab, "page_apart", chosen == 1), (ElementId.FirstPanelTab, "page_how", chosen == 0) })
        {
            UiControl tab = gui.CreateHighlightLabel(id, x, area.Y - 26, 22, HorizontalAnchor.Right, caption,
                isChosen ? Palette.White90 : Palette.White50, Palette.White90, PanelFont | (isChosen ? ControlFlags.Underline : ControlFlags.None), LayerId.PagePanels);
            x = tab.Rect.X - 24;
        }
    }

    /// <summary>What can be said in numbers and addresses, in as many columns as fit.</summary>
    public void AddItemFactsTable(WeaponModel item, int x, int y, int width, int height, LayerId layer, bool withName) =>
        UiManager.Instance.CreateRichText(ElementId.Automatic, (x, y, width, height), FactsText(item, width, withName), Palette.White75, new DefaultEmptyHandler(), layer: layer);

    /// <summary>
    /// Needs the width and the name setting that the table will be drawn with, and uses the same
    /// handler: other columns or bold headings could change the height.
    /// </summary>
    internal static int MeasureFacts(WeaponModel item, int width, bool withName)
    {
        UiManager.Instance.LayoutRichText(ControlFlags.None, FactsText(item, width, withName), width, out _, out int height, new DefaultEmptyHandler(), keepWidth: true);
        return height;
    }

    private static string FactsText(WeaponModel item, int width, bool withName)
    {
        UiManager gui = UiManager.Instance;
        var text = new StringBuilder("<table>");
        // A width of 920 holds 3 facts side by side. Below 300 the division gives 0, which is
        // raised to 1, or the remainder in Add would fail.
        int columns = Math.Max(1, width / FactWidth), cell = 0;
        if (item.Link.Length > 0) AddAddress("fact_web", item.GetLinkUrl());
        if (item.PageTextB.Length > 0) AddAddress("fact_maker", Util.WithScheme(GameDefs.HomePage, item.PageTextB));
        if (item.PageTextA.Length > 0) AddAddress("fact_museum", Util.WithScheme(GameDefs.HomePage, item.PageTextA));
        if (withName && item.GetTitle() is { Length: > 0 } title) Add(gui.Translate("fact_kind"), UiManager.EscapeRichText(title));
        // An item without pairs adds none here. Labels and values are escaped, so that signs in
        // them aren't read as markup.
        foreach ((string label, string value) in item.StatPairs ?? []) Add(UiManager.EscapeRichText(label), UiManager.EscapeRichText(value));
        return text.Append("</table>").ToString();

        void AddAddress(string label, string address)
        {
            // An address that can't be read as an absolute one is left out with its label. Just
            // the host is shown, while the link keeps the whole address.
            if (Uri.TryCreate(address, UriKind.Absolute, out Uri? known)) Add(gui.Translate(label), $"<link {known.AbsoluteUri}>{known.Host}</link>");
        }

        void Add(string label, string value)
        {
            // With 3 columns the second and third fact continue the row and the fourth begins a
            // new one. Each fact fills two table columns, which StyleRun relies on for its
            // colours.
            if (cell > 0) text.Append(cell % columns == 0 ? "<br>" : "<col>");
            text.Append(label).Append("<col>").Append(value);
            cell++;
        }
    }

    /// <summary>Fades what lies around the pictures.</summary>
    private void SetMenuControlsEnabled(bool on)
    {
        const float seconds = 0.5f;
        const TweenFlags comes = TweenFlags.ShowFirst | TweenFlags.ToSavedAlpha | TweenFlags.OwnColor;
        // Going stores the alpha that coming returns to, so the two belong together as a pair.
        const TweenFlags goes = TweenFlags.SaveAlpha | TweenFlags.HideAtEnd | TweenFlags.OwnColor;
        UiManager gui = UiManager.Instance;
        TweenFlags way = on ? comes : goes;
        Color target = Color.White with { A = on ? 1 : 0 };
        foreach (ElementId control in aroundPictures) gui.AnimateLayer((uint)control, target, seconds, way);
        if (pageBackButton) gui.AnimateLayer((uint)ElementId.ShareScreenshot, target, seconds, way);
        // Reversed, the fade to nothing becomes a fade in: of the page's text on the way back,
        // else of the panels. That layer must have been built before.
        gui.AnimateLayer((uint)(on ? LayerId.PageText : LayerId.PagePanels), Color.White with { A = 0 }, seconds,
            TweenFlags.ByLayer | TweenFlags.OwnColor | TweenFlags.Reverse);
        if (!app.IsSmallScreen) return;
        gui.AnimateLayer((uint)LayerId.Picker, target, seconds, way | TweenFlags.ByLayer);
        foreach (ElementId control in pickerBar) gui.AnimateLayer((uint)control, target, seconds, way);
    }

    /// <summary>The look of facts: labels stand out from what they name, and headings from both.</summary>
    private sealed class DefaultEmptyHandler : EmptyHandler
    {
        private const uint LabelColor = 0xFF80FF80, HeadingColor = 0xFF80FFFF;

        public override void StyleRun(int argument, int column, ref ControlFlags flags, ref uint color)
        {
            // Labels stand in the even columns and values in the odd ones, which keep their
            // colour; a column below zero is a heading.
            if (column < 0) (color, flags) = (HeadingColor, flags | ControlFlags.Bold);
            else if (column % 2 == 0) color = LabelColor;
        }
    }
}
