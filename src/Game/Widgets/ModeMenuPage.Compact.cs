/*
 * Builds the bottom-bar labels of a compact page and the window in which a mode is chosen.
 * BuildFoot has the labels made once LabelRowY is set, then lets UpdateModeCaption fill in the
 * mode. SelectMode refreshes that caption and finishes the window. Modes and Captions share one
 * index.
 */
namespace Lockwork.Game.Widgets;

// Without a column: the bottom bar names the mode, and a window offers the others.
public abstract partial class ModeMenuPage
{
    private const int PopupIndent = 10, LeastPopupButton = 180, PopupRow = 35, PopupHeight = 30;

    /// <summary>Offers all modes as numbered buttons in two columns.</summary>
    public void OpenModePopup()
    {
        // SelectMode finishes the window with the index of "close", 1 with the search and 0
        // without, so the order here must match it.
        string[] buttons = Has(MenuPageOptions.Search) ? ["page_search", "close"] : ["close"];
        if (!Gui.OpenDialogFrame(-1, buttons.Length - 1, name, buttons, ControlFlags.FinishesDialog, LayerId.ModeMenu, 400)) return;
        Gui.Dialog.SetMargins(20, 20);
        // Holds indexes into Modes, while the captions count positions in this array: if only
        // modes 0 and 2 are shown, they are numbered 1 and 2.
        int[] shown = [.. Enumerable.Range(0, Modes.Length).Where(i => !Has(MenuPageOptions.SharesButtons) || IsModeEnabled(Modes[i], inPopup: true))];
        string[] captions = [.. shown.Select((mode, i) => $"{i + 1}. {Gui.Translate(Captions[mode])}")];
        BadgeButtonSkin.SetTextIndent(PopupIndent, 0);
        // Max throws on an empty array, so at least one mode must be shown.
        int width = Math.Max(LeastPopupButton, captions.Max(caption => (int)Gui.MeasureText(GameDefs.ControlTextFlags(), caption).X) + 2 * PopupIndent);
        for (int i = 0; i < shown.Length; i++)
        {
            UiControl button = Gui.CreateButton(Modes[shown[i]], (i % 2 * (width + 5), i / 2 * PopupRow, width, PopupHeight), captions[i],
                GameDefs.ControlTextFlags() | ControlFlags.Middle | ControlFlags.Untranslated, LayerId.ModeMenu);
            (button.Skin, button.Owner) = (MainDialogs.MenuSkin, AppController.Instance!.MainScreen);
        }
        Gui.CloseDialogFrame();
    }

    private void BuildCompactLabels()
    {
        // Their texts change, and all of a text can be pressed.
        const ControlFlags flags = ControlFlags.Bold | ControlFlags.Shadow | ControlFlags.AutoWidth;
        UiControl prefix = Gui.CreateHighlightLabel(ElementId.ModePrefix, 4, LabelRowY, 0, HorizontalAnchor.Left, "page_mode", Palette.White75, Palette.White, flags, Layer);
        Gui.CreateHighlightLabel(ElementId.ModeCaption, prefix.Rect.Right + 4, LabelRowY, 0, HorizontalAnchor.Left, " ", Palette.White75, Palette.White,
            flags | ControlFlags.Untranslated, Layer);
        // A sole toggle is centred on the middle; with a second one it starts at a third of the
        // width.
        if (Has(MenuPageOptions.FirstToggle))
            Gui.CreateHighlightLabel(ElementId.LayoutToggle, ScreenRenderer.ScreenWidth / (Has(MenuPageOptions.SecondToggle) ? 3 : 2), LabelRowY, 0,
                Has(MenuPageOptions.SecondToggle) ? HorizontalAnchor.Left : HorizontalAnchor.Centre, FirstToggleText, Palette.White75, Palette.White, flags, Layer);
    }

    /// <summary>
    /// A mode missing from Modes gives -1, which becomes the first caption.
    /// </summary>
    private void UpdateModeCaption() =>
        Gui.SetControlText(ElementId.ModeCaption, Gui.Translate(Captions[Math.Max(0, Array.IndexOf(Modes, CurrentMode))]));
}
