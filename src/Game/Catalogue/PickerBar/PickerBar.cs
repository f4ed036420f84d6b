/*
 * Lays out three pickers at the foot of an item's page and, beside them, a layer with what the
 * chosen one stands for. Place must run before Build, which reads the top and height it sets.
 * Build fixes the column and area widths, gathers the sections and makes the pickers on the page
 * layer. RefreshPickerLayer ends Build and follows each choice; it replaces the picker layer
 * alone, so the pickers stay.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>The bar at the foot of an item's page: three pickers, and what the chosen one stands for.</summary>
public sealed partial class PickerBar(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const ControlFlags PickerFont = ControlFlags.Small | ControlFlags.Shadow | ControlFlags.Untranslated | ControlFlags.Centred;
    private const int HistoryButton = 29, LeastHistoryWidth = 87;

    private static readonly string[] pickerCaptions = ["picker_related", "picker_sections", "picker_runs"];

    private readonly CurrentItemSkin pickerSkin = new();

    /// <summary>What the bar at the bottom shows.</summary>
    public ElementId PagePicker { get; private set; } = ElementId.StatisticsPicker;

    // Places, in GUI units
    public int PickerBarTop { get; private set; }
    public int PickerBarHeight { get; private set; }
    public int PickerColumnWidth { get; private set; }
    private int SectionAreaWidth { get; set; }

    // What the tutorial's arrows point at
    public Vector2 PickerAnchor { get; private set; }
    public Vector2 StatsAnchor { get; private set; }

    /// <summary>The bar is lower on small screens, and the page needs to know before it builds what lies above.</summary>
    internal void Place(int bottom)
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        // The smallest screens are tested first, since they would pass the second test too. The
        // bar becomes 128, 90 or 64 high.
        float scale = height < 540 || width < ItemPage.NarrowFrom ? 0.5f : width < ItemPage.MiddleFrom || height < 600 ? 0.7f : 1;
        TitleBarWidget.SetLargeUi(scale == 1);
        PickerBarHeight = (int)MathF.Round(128 * scale);
        PickerBarTop = bottom - PickerBarHeight;
    }

    internal void Build(UiManager gui, int width)
    {
        bool wide = ScreenRenderer.ScreenWidth > ItemPage.WideFrom;
        gui.CreatePanel(ElementId.PickerLine, (0, PickerBarTop - 1, width, 1), ItemPage.LineColor, layer: LayerId.Page);
        string[] captions = [.. pickerCaptions.Select(caption => app.Page.TranslateCached(caption))];
        if (wide) captions = [.. captions.Select(caption => caption.ToUpperInvariant())];
        // Room for the number of related firearms, which follows from the room that is left.
        int widest = WidestOf(gui, wide ? [captions[0], captions[1] + " (99)", captions[2]] : captions);
        PickerColumnWidth = widest + 6;
        // Must be known before BuildItemSections, which drops the sections that have no room in
        // it. With a widest caption of 114 and a width of 1000, the column takes 120 and 880 are
        // left.
        SectionAreaWidth = width - widest - 6;
        int related = BuildItemSections();
        if (wide && related > 0) captions[1] = Util.FormatText("{0} ({1})", captions[1], related);
        // The sections picker is about to be disabled, so it can't stay the chosen one. This has
        // to come before RefreshPickerLayer, which goes by PagePicker.
        if (related == 0 && PagePicker == ElementId.SectionsPicker) PagePicker = ElementId.StatisticsPicker;
        if (ScreenRenderer.SizeClass > ScreenSizeClass.Phone) BuildHistoryButtons(gui, Math.Max(widest + 5, LeastHistoryWidth));

        // A whole-number division: heights of 128, 90 and 64 give rows of 42, 30 and 21.
        float row = PickerBarHeight / 3;
        for (int i = 0; i < captions.Length; i++)
        {
            Rect place = (0, MathF.Round(i * row + PickerBarTop + 1), widest + 5, row - 1);
            // The captions must stand in the order of the element ids that start at
            // RelatedItemsPicker.
            UiControl picker = gui.CreateButton(ElementId.RelatedItemsPicker + i, place, captions[i], PickerFont, LayerId.Page);
            picker.Skin = pickerSkin;
            picker.SetDisabled(picker.ElementId == ElementId.SectionsPicker && related == 0);
            // Each turn overwrites it, so the anchor ends up at the right edge of the last picker.
            PickerAnchor = new(place.Right, place.Centre.Y);
        }
        RefreshPickerLayer();
    }

    private static int WidestOf(UiManager gui, ReadOnlySpan<string> captions)
    {
        float widest = 0;
        foreach (string caption in captions) widest = MathF.Max(widest, gui.MeasureText(PickerFont, caption).X);
        // Rounded up, so that the widest caption isn't cut by a fraction of a unit.
        return (int)MathF.Ceiling(widest);
    }

    /// <summary>
    /// Back at the left, history in the middle, forward at the right, 9 units above the bar. At
    /// either end of the history its button is dimmer and no longer lights up.
    /// </summary>
    private void BuildHistoryButtons(UiManager gui, int width)
    {
        int y = PickerBarTop - 38;
        Button(ElementId.PreviousItem, 0, SharedSprites.PageBack, app.Page.PageHistoryIndex > 0);
        Button(ElementId.ItemHistory, (width - HistoryButton) / 2, SharedSprites.PageHistory, true);
        Button(ElementId.NextItem, width - HistoryButton, SharedSprites.PageForward, app.Page.PageHistoryIndex < app.Page.PageHistory.Count - 1);

        void Button(ElementId element, int x, string sprite, bool enabled) =>
            gui.CreateSpriteButtonByName(element, (x, y, HistoryButton, HistoryButton), app.SharedAtlas, sprite, enabled ? Palette.White90 : Palette.White35,
                Color.White, Color.White, enabled ? ControlFlags.Highlightable : ControlFlags.None, LayerId.Page);
    }

    /// <summary>
    /// The choice is stored first, because the refresh reads it to decide what to build.
    /// </summary>
    internal void ChoosePicker(ElementId picker)
    {
        Gui.Sounds.PlayClickSound();
        PagePicker = picker;
        RefreshPickerLayer();
    }

    /// <summary>Fills the bar with what its chosen picker stands for.</summary>
    public void RefreshPickerLayer()
    {
        // The old content goes first, so a picker that has nothing to show leaves the bar empty.
        Gui.CloseLayer(LayerId.Picker);
        switch (PagePicker)
        {
            case ElementId.StatisticsPicker: ShowItemStatistics(); break;
            case ElementId.SectionsPicker: BuildSectionTabs(); break;
            case ElementId.RelatedItemsPicker: LayoutRelatedItems(PickerColumnWidth, SectionAreaWidth, PickerBarTop, PickerBarHeight); break;
        }
        Gui.MoveLayerBehindDialog(LayerId.Picker);
    }
}
