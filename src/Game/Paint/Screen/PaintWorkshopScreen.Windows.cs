/*
 * Opens the workshop's dialogs by the scene's current screen and acts on what the player does in
 * them. OpenWorkshopPopup builds the window for a SceneScreen, and screens it doesn't know go to
 * BuildGalleryWindow. Answers come back through HandleMessage, which passes a closed dialog to
 * HandleDialogResult; that reads Scene.CurrentScreen, so the window's own screen must still be on
 * top when its answer arrives. The decal chooser keeps its state in three fields that outlast the
 * window: OpenDecalChooser and ShowGroup fill them, and TakePicture reads them once the screen is
 * gone.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// The workshop's windows, and what their buttons do.
public sealed partial class PaintWorkshopScreen
{
    private const int NamesWidth = 150, PicturesWidth = 292, PicturesInRow = 4, ChooserHeight = 284;

    /// <summary>Letters of a zone's name.</summary>
    private const int LongestName = 20;

    /// <summary>In the window that is open: the groups, and the pictures of the chosen one.</summary>
    private string[] groups = [];
    /// <summary>
    /// Together with the index in the picture list this names the chosen decal; ShowGroup sets it.
    /// </summary>
    private string group = "";
    /// <summary>
    /// Null until the chooser has been opened once.
    /// </summary>
    private IconBarList? pictures;

    /// <summary>One of the workshop's own windows over the model.</summary>
    public void OpenWorkshopPopup(SceneScreen screen)
    {
        switch (screen)
        {
            case SceneScreen.RenameZone:
                Gui.ShowInputDialog(0, 1, "paint_rename_title", UiManager.Finished(Util.FormatText(Gui.Translate("paint_rename_text"), LongestName)),
                    ["ok", "cancel"], LayerId.ZoneName, Workshop.CurrentName);
                break;
            case SceneScreen.ChooseDecal:
                OpenDecalChooser();
                break;
            case SceneScreen.ChooseColour:
                Gui.ShowColorPickerDialog("paint_colour_title", Workshop.GetColor(PaletteIndex));
                break;
            case SceneScreen.TooManyZones:
                Gui.ShowTextDialog(0, 0, "paint_full_title", UiManager.Finished(Util.FormatText(Gui.Translate("paint_full_text"), PaintWorkshop.MostZones)), ["ok"]);
                break;
            default:
                BuildGalleryWindow(screen);
                break;
        }
    }

    /// <summary>After the scene has heard it too. A non-zero answer objects.</summary>
    public int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        // A message whose guard fails fits no other case and is ignored.
        switch (id)
        {
            case MessageId.DialogClosed:
                HandleDialogResult(value);
                break;
            case MessageId.TextEntered when Scene.CurrentScreen == SceneScreen.RenameZone:
                // The screen goes on cancel too; only button 0 renames. A name of 25 letters is
                // cut to 20, and Math.Min keeps a shorter one from being sliced past its end.
                Scene.PopScreens(1);
                if (value == 0 && arg is TextArg name) Workshop.RenameZone(name.Text[..Math.Min(name.Text.Length, LongestName)]);
                RedrawWorkshop();
                break;
            case MessageId.ToggleChanged when value == (int)ElementId.MeshDecalOption:
                Workshop.SetDecalFlag(Gui.IsControlChecked(ElementId.MeshDecalOption));
                break;
            case MessageId.SliderMoved or MessageId.SliderReleased when arg is FloatArg slider:
                HandleSlider((ElementId)value, slider.Number, released: id == MessageId.SliderReleased);
                break;
            case MessageId.RowSelected when value == (int)ElementId.DecalNames && arg is ListBox { Selected: >= 0 } list && list.Selected < groups.Length:
                ShowGroup(groups[list.Selected]);
                break;
            case MessageId.RowDoubleClicked when value == (int)ElementId.ZoneList && arg is ListBox { Selected: >= 0, DoubleTapped: true } list && list.Selected < Workshop.ZoneCount:
                OpenZone(Workshop.Zones[list.Selected]);
                // OpenZone selects the zone and sets the tool after SelectTab has drawn, so the
                // panel has to be drawn again.
                RedrawWorkshop();
                break;
            case MessageId.WebRequestFinished or MessageId.WebRequestTimedOut when arg is WebReplyArg reply:
                HandleReply(subId, reply.Request, timedOut: id == MessageId.WebRequestTimedOut);
                break;
        }
        return 0;
    }

    private void HandleDialogResult(int button)
    {
        switch (Scene.CurrentScreen)
        {
            case SceneScreen.ChooseDecal:
                Scene.PopScreens(1);
                if (button == 0) TakePicture();
                break;
            case SceneScreen.ChooseColour:
                Scene.PopScreens(1);
                // How much it covers is the slider's.
                if (button == 0) Workshop.SetColor(Gui.PickerColor with { A = Workshop.GetColor(PaletteIndex).A }, PaletteIndex);
                break;
            case SceneScreen.TooManyZones:
                Scene.PopScreens(1);
                break;
            // Relies on the order of the SceneScreen members: one that is put between these two
            // ends up here, unless a case above names it.
            case >= SceneScreen.RenameZone and <= SceneScreen.LoadingDesignPicture:
                HandleGalleryResult(button);
                break;
            default:
                // Dialogs of other screens are left alone, without a redraw.
                return;
        }
        RedrawWorkshop();
    }

    private void OpenDecalChooser()
    {
        groups = DecalCatalogue.GetGroups(ListName);
        string title = Kind == ZoneKind.Pattern ? "paint_choose_pattern" : "paint_choose_decal";
        if (!Gui.OpenDialogFrame(0, 1, title, ["paint_take", "cancel"], ControlFlags.FinishesDialog, LayerId.DecalChooser, NamesWidth + PicturesWidth)) return;
        // The index of the picture in use is the count of those before it in its group: with two
        // before it, 2. It has to be worked out before the new list is created below, which
        // replaces the old one in the field.
        DecalTexture? used = Kind == ZoneKind.Pattern ? Workshop.Pattern : Workshop.Decal;
        // In a window of another size it shows what it showed before.
        (string shown, int picture) = CommandModule.IsRebuilding && pictures != null ? (group, pictures.CurrentIndex)
            : (used?.Bundle ?? "", used == null ? 0 : DecalCatalogue.GetGroup(ListName, used.Bundle).TakeWhile(other => other != used).Count());
        var names = new CheckList([.. groups.Select(static name => GroupName(name) + "#0")], ControlFlags.Bold);
        Gui.CreateListControl(ElementId.DecalNames, (0, 0, NamesWidth, ChooserHeight), names, ControlFlags.Bold, LayerId.DecalChooser).HighlightColor = Palette.Amber;
        Gui.CreateIconBarList(ElementId.DecalVariants, (NamesWidth + 2, 0, PicturesWidth, ChooserHeight), out pictures, ControlFlags.NaturalRows, LayerId.DecalChooser);
        names.DrawBackground = pictures.DrawBackground = false;
        Gui.CloseDialogFrame(green: 0);
        // Without groups the window stays empty; groups[first] would be out of range.
        if (groups.Length == 0) return;
        // IndexOf gives -1 for a group that isn't listed, which becomes 0, the first one.
        int first = Math.Max(0, Array.IndexOf(groups, shown));
        names.Select(first);
        ShowGroup(groups[first]);
        // Only now, because ShowGroup puts the index back to 0.
        pictures.CurrentIndex = picture;
    }

    /// <summary>
    /// A group without a caption shows its own name: "snow_camo" becomes "SNOW CAMO".
    /// </summary>
    private static string GroupName(string name)
    {
        string text = Gui.LookupString($"paint_group_{name}", forceCaption: false, out bool found);
        return (found ? text : name.Replace('_', ' ')).ToUpperInvariant();
    }

    /// <summary>
    /// Fills the list from the group's sheet, four pictures to a row: ten sprites give rows of 4, 4
    /// and 2. The sprites must stand in the same order as the pictures of DecalCatalogue.GetGroup,
    /// since TakePicture uses the list's index there.
    /// </summary>
    private void ShowGroup(string name)
    {
        group = name;
        if (pictures == null || DecalCatalogue.GetDecalAtlas(ListName, name) is not { } sheet) return;
        pictures.Items.Clear();
        pictures.Clear();
        foreach (int[] row in Enumerable.Range(0, sheet.SpriteCount).Chunk(PicturesInRow)) pictures.AddItem(new IconTabBar(sheet, row, 0));
        pictures.CurrentIndex = 0;
    }

    /// <summary>
    /// Looks the index up in the group again, with the list of the open tab. An index beyond the
    /// group gives null, and the decal stays as it was.
    /// </summary>
    private void TakePicture()
    {
        if (pictures == null || DecalCatalogue.GetGroup(ListName, group).ElementAtOrDefault(pictures.CurrentIndex) is not { } chosen) return;
        if (Kind == ZoneKind.Pattern) Workshop.SetMeshDecal(chosen);
        else Workshop.SetProjectionDecal(chosen);
    }
}
