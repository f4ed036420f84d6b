/*
 * Lays out the workshop's panel and fills it according to the open tab and the current tool.
 * BuildHud works out the panel's size and side and then calls RedrawWorkshop, which throws the
 * whole layer away and builds it anew. From there BuildTab leads to the designs, the list of zones
 * or the tool, and BuildTool on to a zone's settings and buttons. All places are reckoned from the
 * panel's rectangle: content runs down from the title, while buttons are counted in rows up from
 * the tabs. What a control shows is read from the workshop as it is built, so a change there needs
 * another redraw.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// The panel at the lower right: a dark tray whose order never changes. The picture on top, then sliders, then the ways
// to lay it on; buttons grow from the bottom up.
public sealed partial class PaintWorkshopScreen
{
    /// <summary>
    /// The width of the open panel; LeftEdge is reckoned from it too.
    /// </summary>
    internal const int PanelWidth = 170;

    /// <summary>
    /// SliderStep is the slider's height of 20 and 8 below it. TabHeight is taken off at the bottom
    /// and TitleHeight at the top, so the content lies between them.
    /// </summary>
    private const int TabHeight = 35, TitleHeight = 22, Margin = 5, Inset = 6, Gap = 4, ButtonHeight = 30, SliderStep = 28, CaptionWidth = 46, PictureSize = 64;

    private const ControlFlags Small = ControlFlags.Small, Plain = ControlFlags.Untranslated;

    /// <summary>
    /// The order here is the order from left to right. The list of zones is a tab without an icon:
    /// it isn't found here, and BuildTab then falls back to its own title.
    /// </summary>
    private static readonly (ElementId Tab, string Icon, string Title)[] tabs =
    [
        (ElementId.ColourZonesTab, SharedSprites.PaintColours, "paint_colours"), (ElementId.MeshDecalsTab, SharedSprites.PaintPatterns, "paint_patterns"),
        (ElementId.ProjectedDecalsTab, SharedSprites.PaintDecals, "paint_decals"), (ElementId.JobSlotsTab, SharedSprites.PaintDesigns, "paint_designs"),
    ];

    /// <summary>
    /// Shared by the ways to lay paint on and by the slots of designs: amber marks the one in use,
    /// and also a count that leads to the gallery.
    /// </summary>
    private static readonly StateColorSkin
        chosenSkin = new([Palette.Amber20, Palette.Amber30, Palette.Amber50], [Palette.Amber60, Palette.Amber60, Palette.Amber60], [Palette.Amber, Palette.Amber, Palette.Amber]),
        otherSkin = new([Palette.White05, Palette.White15, Palette.White25], [Palette.White15, Palette.White15, Palette.White15], [Palette.White70, Palette.White, Palette.White]);

    /// <summary>
    /// Set by BuildHud alone. RedrawWorkshop uses it as it is, so a new screen size or folding the
    /// panel takes effect only through BuildHud.
    /// </summary>
    private Rect panel;

    /// <summary>In a low window the panel would lie over the buttons at the right: it stands at the left, and this far out. Else 0.</summary>
    public int LeftEdge { get; private set; }

    /// <summary>Its height without margins, for buttons of this size.</summary>
    private static int ButtonSize => ScreenRenderer.AtLeastMillimetres(ButtonHeight, GameDefs.SizeClassValueA());

    /// <summary>
    /// Needed when the layout changes; for new content RedrawWorkshop is enough. The old panel is
    /// removed first, so outside painting, where the redraw does nothing, none is left over.
    /// </summary>
    public void BuildHud()
    {
        Workshop.TakeUpJob();
        Workshop.RestoreEditorControl();
        Gui.CloseLayer(LayerId.WorkshopPanel);
        Gui.RemoveControlTree(ElementId.WorkshopPanel);
        // Room for six buttons and the rest: with buttons of 30 that is 6 * 30 + 159 = 339. A low
        // screen cuts it to its height less both margins.
        int open = Math.Min(6 * ButtonSize + 159, ScreenRenderer.ScreenHeight - 2 * Margin);
        // Reckoned with the open height even when folded, so that folding doesn't move the panel
        // to the other side. On a screen 400 high with a panel of 339, a button that ends below
        // 400 - 339 - 10 = 51 would be covered. Without that button the panel stays at the right.
        bool isLow = Gui.FindControl(ElementId.InspectNothing) is { } button && button.Rect.Bottom > ScreenRenderer.ScreenHeight - open - 2 * Margin;
        LeftEdge = isLow ? Margin + PanelWidth : 0;
        // Folded, only the tabs remain. The 34 taken off is the place of the fold button, which
        // isn't drawn then: 136 is left, and the fourth icon ends at 6 + 3 * 32 + 30 = 132.
        int height = collapsed ? TabHeight + 2 : open, width = collapsed ? PanelWidth - 34 : PanelWidth;
        panel = new(isLow ? Margin : ScreenRenderer.ScreenWidth - Margin - width, ScreenRenderer.ScreenHeight - Margin - height, width, height);
        RedrawWorkshop();
    }

    /// <summary>Shows what the open tab offers now.</summary>
    public void RedrawWorkshop()
    {
        if (Scene.Activity != SceneActivity.Paint) return;
        // The layer is emptied first, or each redraw would lay its controls over the old ones.
        Gui.CloseLayer(LayerId.WorkshopPanel);
        Gui.CreatePanel(ElementId.WorkshopPanel, panel, Palette.Black70, ControlFlags.InputShield | ControlFlags.TakesPress, LayerId.WorkshopPanel);
        Gui.CreateFrame(ElementId.Automatic, panel, 1, Palette.White15, layer: LayerId.WorkshopPanel);
        BuildTabs();
        if (!collapsed) BuildTab();
        // An open window stays in front.
        if (Gui.CurrentLayer != LayerId.Screen) Gui.SendLayerToBack(LayerId.WorkshopPanel);
    }

    private void BuildTab()
    {
        Gui.CreatePanel(ElementId.Automatic, panel with { Height = TitleHeight }, Palette.White10, layer: LayerId.WorkshopPanel);
        // Find gives an empty tuple when no tab matches, so Title is null and the fallback
        // applies.
        string title = Array.Find(tabs, one => one.Tab == tab).Title ?? "paint_zones";
        Label(0, title, ControlFlags.Bold | ControlFlags.Middle, Palette.White, TitleHeight);
        // Designs come before the test for foreign work, so that the slots can still be reached
        // while such work is shown. The other tabs offer only a note then.
        if (tab == ElementId.JobSlotsTab) BuildDesigns();
        else if (Workshop.IsForeign) Note("paint_foreign");
        else if (tab == ElementId.ZoneListTab) BuildZoneList();
        else BuildTool();
    }

    private void BuildTabs()
    {
        float y = panel.Bottom - TabHeight;
        Gui.CreatePanel(ElementId.Automatic, panel with { Y = y, Height = 1 }, Palette.White15, layer: LayerId.WorkshopPanel);
        for (int i = 0; i < tabs.Length; i++)
        {
            // Folded, no tab is marked, since none shows its content.
            bool chosen = tabs[i].Tab == tab && !collapsed;
            var place = new Rect(panel.X + Inset + i * 32, y + 1, 30, TabHeight - 2);
            if (chosen)
            {
                Gui.CreatePanel(ElementId.Automatic, place, Palette.Amber20, layer: LayerId.WorkshopPanel);
                Gui.CreatePanel(ElementId.Automatic, place with { Height = 2 }, Palette.Amber, layer: LayerId.WorkshopPanel);
            }
            AddIcon(tabs[i].Tab, place, tabs[i].Icon, chosen ? Palette.White : Palette.White50);
        }
        if (!collapsed) AddIcon(ElementId.CollapseWorkshop, new(panel.Right - 34, y + 1, 30, TabHeight - 2), SharedSprites.PaintFold, Palette.White50);
    }

    /// <summary>
    /// Centres an icon of 20 in its place. The 5 at the side fits places that are 30 wide, as both
    /// callers make them; the height is reckoned. The button can be missing, so its line width is
    /// set only if there is one.
    /// </summary>
    private static void AddIcon(ElementId element, Rect place, string icon, Color color)
    {
        Rect middle = new(place.X + 5, place.Y + (place.Height - 20) / 2, 20, 20);
        if (Gui.CreateSpriteButtonByName(element, middle, AppController.Instance?.SharedAtlas, icon, color, Palette.White, Palette.Amber,
                ControlFlags.TakesPress | ControlFlags.Highlightable, LayerId.WorkshopPanel) is { } button) button.LineWidth = 6;
    }

    /// <summary>
    /// The tools named here replace the settings by a note and a few buttons; all others work on a
    /// zone and share BuildZone.
    /// </summary>
    private void BuildTool()
    {
        switch (tool)
        {
            case WorkshopTool.Browse:
                Note(Kind switch { ZoneKind.Colour => "paint_hint_colour", ZoneKind.Pattern => "paint_hint_pattern", _ => "paint_hint_decal" });
                Button(0, ElementId.NewZone, "paint_new", Gui.GreenButtonSkin);
                // Erasing is offered only if the open tab's kind has a zone to erase.
                if (Workshop.Zones.Any(zone => zone.Kind == Kind)) Button(1, ElementId.EraseZones, "paint_erase");
                break;
            case WorkshopTool.Erase:
                Note("paint_hint_erase");
                Buttons(0, (ElementId.EraseDone, "done"), (ElementId.EraseUndo, "button_undo"));
                // Has to follow Buttons, as the control is looked up by its element.
                Gui.SetControlEnabled(ElementId.EraseUndo, Workshop.CanUndo);
                break;
            case WorkshopTool.ConfirmDelete:
                // The name is escaped, because the note is drawn as rich text. Finished keeps the
                // sentence as it is, since Note passes its text on to be translated.
                Note(UiManager.Finished(Util.FormatText(Gui.Translate("paint_ask_delete"), UiManager.EscapeRichText(Workshop.CurrentName))));
                Button(1, ElementId.DeleteConfirmed, "paint_delete", Gui.RedButtonSkin);
                Button(0, ElementId.DeleteCancelled, "paint_keep");
                break;
            default:
                BuildZone();
                break;
        }
    }

    /// <summary>
    /// Stacks the settings of a zone from the top. Slider and BuildLayers take y by reference and
    /// move it on, so their order in the code is the order on the panel, and one that is left out
    /// leaves no hole.
    /// </summary>
    private void BuildZone()
    {
        // A decal that is being placed or moved can be turned; one that is merely selected can't.
        bool places = Kind == ZoneKind.Decal && tool != WorkshopTool.EditZone;
        float y = panel.Y + TitleHeight + 7;
        DecalTexture? picture = Kind switch { ZoneKind.Pattern => Workshop.Pattern, ZoneKind.Decal => Workshop.Decal, _ => null };
        // A colour has no picture, so its text starts at 6 and is 158 wide. Beside a picture it
        // starts at 6 + 64 + 8 = 78, which leaves 86.
        int left = Kind == ZoneKind.Colour ? Inset : Inset + PictureSize + 8;
        if (Kind != ZoneKind.Colour) AddPicture(picture, new(panel.X + Inset, y, PictureSize, PictureSize));
        float width = panel.Width - left - Inset;
        Color color = Workshop.GetColor(PaletteIndex);
        UiControl name = Gui.CreateLabel(ElementId.RenameZone, (panel.X + left, y, width, 18), Workshop.CurrentName, Palette.White,
            Plain | ControlFlags.Bold | ControlFlags.FitToWidth | ControlFlags.TakesPress | ControlFlags.Highlightable, LayerId.WorkshopPanel);
        name.HighlightColor = Palette.Amber;
        Gui.CreateLabel(ElementId.Automatic, (panel.X + left, y + 18, width, 16), SubTitle(picture), Palette.White50, Plain | Small | ControlFlags.FitToWidth, LayerId.WorkshopPanel);
        // Shown opaque, or a colour that covers little would hardly be seen; the slider below
        // tells how much it covers.
        UiControl swatch = Gui.CreatePanel(ElementId.PaintColour, (panel.X + left, y + 40, width, 24), color with { A = 1 }, ControlFlags.TakesPress | ControlFlags.Highlightable, LayerId.WorkshopPanel);
        swatch.HighlightColor = color with { A = 0.85f };
        Gui.CreateFrame(ElementId.Automatic, swatch.Rect, 1, Palette.White30, layer: LayerId.WorkshopPanel);

        // The swatch ends at 40 + 24 = 64, level with the picture, so one step clears both.
        y += PictureSize + 12;
        // Turns the scale into percent of its range: the least gives 0, the most 100.
        if (Kind == ZoneKind.Pattern)
            Slider(ref y, ElementId.DecalSize, "paint_size", (Workshop.PatternScale - LeastPatternScale) * 100 / (MostPatternScale - LeastPatternScale));
        if (places) Slider(ref y, ElementId.DecalRotation, "paint_turn", Util.AngleToPercent(Workshop.Editor.Placement.Degrees), ControlFlags.SnapToMiddle);
        Slider(ref y, ElementId.PaintAlpha, "paint_cover", color.A * 100);
        BuildLayers(ref y);
        if (Kind == ZoneKind.Pattern && tool == WorkshopTool.EditZone)
        {
            Gui.CreateToggle(ElementId.MeshDecalOption, (panel.X + Inset, y, panel.Width - 2 * Inset, 22), "paint_quarter", Workshop.IsPatternTurned, Palette.White80, layer: LayerId.WorkshopPanel);
            y += 24;
        }
        // A white stain, whatever it covers, gets its own hint. It goes before the hint that the
        // zone is covered, as there is room for one.
        bool isClear = Kind == ZoneKind.Colour && Workshop.Layer == PaintLayer.Stain && color with { A = 1 } == Color.White;
        if (isClear || Workshop.IsCovered(Workshop.Selected))
            Gui.CreateRichText(ElementId.Automatic, (panel.X + Inset, y, panel.Width - 2 * Inset, 48), Gui.Translate(isClear ? "paint_clear_stain" : "paint_covered"),
                Palette.Amber, flags: Small, layer: LayerId.WorkshopPanel);
        BuildZoneButtons();
    }

    /// <summary>Engraving is for decals: a whole part can't lie deeper than itself.</summary>
    private void BuildLayers(ref float y)
    {
        (ElementId, string, PaintLayer)[] ways =
        [
            (ElementId.PaintLayer0, "paint_layer_paint", PaintLayer.Paint),
            Kind == ZoneKind.Decal ? (ElementId.PaintLayer2, "paint_layer_engrave", PaintLayer.Engraving) : (ElementId.PaintLayer1, "paint_layer_stain", PaintLayer.Stain),
        ];
        // The workshop may still hold a way that this kind doesn't offer. With Stain set and a
        // decal open, the second way is Engraving, so Paint is shown as chosen.
        PaintLayer current = Workshop.Layer == ways[1].Item3 ? ways[1].Item3 : PaintLayer.Paint;
        // Written back only while no zone is selected: drawing the panel must not change a zone
        // that exists.
        if (Workshop.Selected == null && Workshop.Layer != current) Workshop.SetPaintLayer(current);
        float width = (panel.Width - 2 * Inset) / 2;
        for (int i = 0; i < 2; i++)
        {
            (ElementId element, string caption, PaintLayer layer) = ways[i];
            Gui.CreateButton(element, (panel.X + Inset + i * width, y, width, 25), caption, ControlFlags.Bold, LayerId.WorkshopPanel).Skin = layer == current ? chosenSkin : otherSkin;
        }
        y += 31;
    }

    /// <summary>
    /// Row 0 is the lowest. A new decal is set with a button, while a new colour or pattern waits
    /// for a tap on a part and so has only "cancel".
    /// </summary>
    private void BuildZoneButtons()
    {
        switch (tool)
        {
            case WorkshopTool.NewZone when Kind == ZoneKind.Decal:
                Buttons(1, (ElementId.MirrorDecal, "paint_mirror"), (ElementId.TurnDecalOver, "paint_flip"));
                Buttons(0, (ElementId.ApplyProjection, "paint_set"), (ElementId.CancelZone, "cancel"));
                break;
            case WorkshopTool.NewZone:
                // Stands about where the buttons of row 1 would be, in place of them.
                Label((int)(panel.Height - TabHeight - 2 * (ButtonSize + Gap)), "paint_tap_part", Small | ControlFlags.Centred, Palette.Amber, ButtonSize);
                Button(0, ElementId.CancelZone, "cancel");
                break;
            case WorkshopTool.EditRectangle:
                Buttons(1, (ElementId.MirrorDecal, "paint_mirror"), (ElementId.TurnDecalOver, "paint_flip"));
                Buttons(0, (ElementId.ApplyRectangle, "paint_set"), (ElementId.CancelRectangle, "cancel"));
                break;
            default:
                if (Kind == ZoneKind.Decal)
                {
                    Button(2, ElementId.EditRectangle, "paint_move");
                    Buttons(1, (ElementId.ZoneToTop, "paint_on_top"), (ElementId.ZoneToBottom, "paint_below"));
                    // A zone that is already outermost can't go further that way.
                    Gui.SetControlEnabled(ElementId.ZoneToTop, !Workshop.IsOutermost(above: true));
                    Gui.SetControlEnabled(ElementId.ZoneToBottom, !Workshop.IsOutermost(above: false));
                }
                Buttons(0, (ElementId.DeselectZone, "done"), (ElementId.DeleteZone, "paint_delete"));
                break;
        }
        // Buttons takes no skin, so it is set afterwards. At most one of the two exists at a time;
        // the other is passed over.
        foreach (ElementId green in (ReadOnlySpan<ElementId>)[ElementId.ApplyProjection, ElementId.ApplyRectangle])
            Gui.FindControl(green)?.Skin = Gui.GreenButtonSkin;
    }

    /// <summary>
    /// Lists the slots from the top and puts what can be done with the current one at the bottom.
    /// While the player is asked about starting over, the question stands in place of both.
    /// </summary>
    private void BuildDesigns()
    {
        if (tool == WorkshopTool.ConfirmNewDesign)
        {
            Note(UiManager.Finished(Util.FormatText(Gui.Translate("paint_ask_new"), Workshop.CurrentSlot.ToString(CultureInfo.InvariantCulture))));
            Button(1, ElementId.NewDesignConfirmed, "paint_start_over", Gui.RedButtonSkin);
            Button(0, ElementId.NewDesignCancelled, "paint_keep");
            return;
        }
        const int shownSlots = 5, row = 24;
        for (int slot = 0; slot < shownSlots; slot++)
        {
            int zones = Workshop.SlotZoneCount(slot);
            // Slot 0 has no count and takes the full 158. The others leave 42 for it: a button of
            // 39 and a gap of 3.
            float y = panel.Y + TitleHeight + 7 + slot * (row + 3), width = panel.Width - 2 * Inset - (slot > 0 ? 42 : 0);
            UiControl button = Gui.CreateButton(ElementId.FirstJobSlot + slot, (panel.X + Inset, y, width, row),
                slot == 0 ? "paint_trial" : UiManager.Finished(PaintWorkshop.SlotName(slot)), ControlFlags.Bold, LayerId.WorkshopPanel);
            button.Skin = slot == Workshop.CurrentSlot ? chosenSkin : otherSkin;
            if (slot == 0) continue;
            // Leads to what the gallery says of it.
            UiControl count = Gui.CreateButton(ElementId.FirstSlotDesign + slot, (panel.Right - Inset - 39, y, 39, row),
                UiManager.Finished(zones.ToString(CultureInfo.InvariantCulture)), ControlFlags.Bold, LayerId.WorkshopPanel);
            // The number is the count of zones, but the button works only if the slot's design has
            // an id in the gallery; 0 means that it has none.
            count.Skin = Workshop.SlotGalleryId(slot) != 0 ? chosenSkin : otherSkin;
            count.SetDisabled(Workshop.SlotGalleryId(slot) == 0);
        }
        // Slot 0, the trial, can be neither published nor started anew from here, and doesn't lead
        // to the gallery.
        if (Workshop.CurrentSlot == 0) return;
        // Only the player's own work with at least one zone can be shown to others.
        if (!Workshop.IsForeign && Workshop.ZoneCount > 0) Button(2, ElementId.PublishDesign, "paint_publish", Gui.GreenButtonSkin);
        Button(1, ElementId.OpenGallery, "paint_gallery");
        Button(0, ElementId.NewDesign, "paint_new_design");
    }

    private void BuildZoneList()
    {
        var place = new Rect(panel.X + Inset, panel.Y + TitleHeight + Gap, panel.Width - 2 * Inset, panel.Height - TitleHeight - TabHeight - 2 * Gap);
        // The names are in the order of Workshop.Zones, which the selected index has to refer to.
        UiControl list = Gui.CreateTextList(ElementId.ZoneList, place, 4, [.. Workshop.Zones.Select(static zone => zone.Name)], layer: LayerId.WorkshopPanel);
        ((ListBox)list.Widget!).Select(Workshop.SelectedIndex);
    }
}
