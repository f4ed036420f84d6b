using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Modal dialogs. Buttons are numbered from 0: those that Return and Escape press, and the green and the red one; -1 is none.
// Texts, titles and captions are translation keys, or what Finished made of a text. Layer 0 takes a new one. Results come as messages to the current module.
public sealed partial class UiManager
{
    private const int DialogWidth = 400;

    /// <summary>Of dialogs with a list.</summary>
    private const int ListDialogWidth = 266;
    private const int LeastListWidth = 246, LeastListHeight = 220;

    /// <summary>A dialog that covers more percent of the screen hides what is behind it.</summary>
    private const int CoveringPercent = 60;
    private const int MostHidden = 4;

    /// <summary>The frame that all dialogs are built with.</summary>
    public DialogFrame Dialog { get; } = new();

    /// <summary>Dialogs slide in and fade out.</summary>
    public bool AnimateDialogs { get; set; } = true;

    public void ShowTextDialog(int returnButton, int escapeButton, string title, string text, string[] captions,
        int green = -1, int red = -1, LayerId layer = 0)
    {
        if (!OpenDialogFrame(returnButton, escapeButton, title, captions, ControlFlags.FinishesDialog, layer, DialogWidth)) return;
        Dialog.LayoutBody(text);
        CloseDialogFrame(green, red);
    }

    /// <summary>The text's lines in a list that scrolls.</summary>
    /// <param name="label">Above the list; may be empty.</param>
    /// <param name="text">Shown as given.</param>
    public void ShowMessageBox(int returnButton, int escapeButton, string title, string label, string text, string[] captions,
        int green = -1, int red = -1) =>
        ShowLinesDialog(returnButton, escapeButton, title, label, [.. text.Split('\n', '\r')], captions, green, red);

    /// <inheritdoc cref="ShowMessageBox"/>
    public void ShowLinesDialog(int returnButton, int escapeButton, string title, string label, List<string> lines, string[] captions,
        int green = -1, int red = -1)
    {
        const int inset = 4, borderX = 16, borderY = 2;
        var room = new Rect(0, 0, ScreenRenderer.ScreenWidth - 40 - borderX, 0);
        var rows = new List<string>();
        Vector2 largest = Vector2.Zero;
        foreach (string line in lines)
            if (MeasureText(ControlFlags.None, line).X <= room.Width) Add(line);
            else WrapText(room, line, ControlFlags.None).ForEach(Add);
        ShowPanelDialog(returnButton, escapeButton, title, label, (int)largest.X + borderX, (int)largest.Y * rows.Count + borderY,
            new TextList(rows, inset, ControlFlags.NaturalRows), captions, green, red);

        void Add(string row)
        {
            if (row.Length == 0) return;
            largest = Vector2.Max(largest, MeasureText(ControlFlags.None, row));
            // A tag of its own, so that the end of the text is never taken for one.
            rows.Add(row + "#0");
        }
    }

    /// <param name="width">Of the list; it gets no less than its least size, and no more than the screen has room for.</param>
    /// <param name="label">Above the list; may be empty.</param>
    public void ShowPanelDialog(int returnButton, int escapeButton, string title, string label, int width, int height, ListBox list,
        string[] captions, int green = -1, int red = -1, LayerId layer = 0)
    {
        if (!OpenDialogFrame(returnButton, escapeButton, title, captions, ControlFlags.FinishesDialog, layer, ListDialogWidth)) return;
        width = Util.Clamp(width, LeastListWidth, ScreenRenderer.ScreenWidth - 40);
        height = Util.Clamp(height, LeastListHeight, Dialog.MaxBodyHeight() - 4);
        int y = 0;
        if (label.Length > 0)
        {
            width = Math.Max(width, (int)CreateDialogCaption(label, ControlFlags.None).Rect.Width);
            y = 20;
            height -= y;
        }
        CreateListControl(ElementId.Automatic, (0, y, width + 4, height + 4), list, ControlFlags.NaturalRows, CurrentLayer);
        CloseDialogFrame(green, red);
    }

    public void ShowInputDialog(int returnButton, int escapeButton, string title, string prompt, string[] captions, LayerId layer = 0,
        string initialText = "")
    {
        const ControlFlags kind = ControlFlags.FinishesInput;
        if (!OpenDialogFrame(returnButton, escapeButton, title, captions, kind, layer, DialogWidth)) return;
        // The field of a dialog below leaves its id to this one.
        if (FindControl(ElementId.InputField) is { } below) below.ElementId = TakeElementId();
        Dialog.SetMargins(marginY: 15);
        int y = (int)CreateDialogCaption(prompt, kind).Rect.Height;
        UiControl field = CreateTextField(ElementId.InputField, (0, y + 8, Dialog.Width - 2 * Dialog.MarginX, 18), initialText, Dialog.TextColor,
            kind, CurrentLayer);
        CreateLabel(ElementId.Automatic, (0, y + 33, 0, 10), "input_hint", DialogFrame.BodyColor.WithAlphaScale(0.6f), kind | ControlFlags.Small, CurrentLayer);
        Input.SetFocus(field);
        // A new name takes the place of the old one.
        Input.MarkText();
        CloseDialogFrame(green: 0);
    }

    /// <summary>One button for each option. Unless finished, the caller adds controls and calls <see cref="CloseDialogFrame"/>.</summary>
    public bool ShowChoiceDialog(int returnButton, int escapeButton, string title, string[] options, LayerId layer = 0, bool finish = true)
    {
        // The frame measures a row of buttons, which then is left out.
        if (!OpenDialogFrame(returnButton, escapeButton, title, ["ok"], ControlFlags.None, layer)) return false;
        Dialog.Buttons = null;
        Dialog.SetMargins(18, 10);
        Dialog.TitleFlags |= ControlFlags.Centre;

        float widest = MeasureText(ControlFlags.Bold, Translate(title)).X;
        foreach (string option in options) widest = MathF.Max(widest, MeasureText(ControlFlags.Bold, Translate(option)).X);
        int height = ScreenRenderer.AtLeastMillimetres(Dialog.ButtonHeight, GameDefs.SizeClassValueA());
        int width = Math.Min((int)(widest * 1.25f + 3 * height), Dialog.MaxWidth()), gap = height / 3;
        const ControlFlags look = ControlFlags.Centre | ControlFlags.Bold | ControlFlags.FinishesList | ControlFlags.UniformHeight;
        for (int i = 0; i < options.Length; i++)
        {
            int y = i * (height + gap) + (i == options.Length - 1 ? gap : 0);
            UiControl button = CreateButton(ElementId.Automatic, (0, y, width, height), options[i], look, CurrentLayer);
            button.Skin = ShadowGradientSkin;
            if (i == 0) ElementBase = button.ElementId;
        }
        if (finish) CloseDialogFrame();
        return true;
    }

    /// <summary>A frame with nothing but a title and buttons.</summary>
    public void ShowButtonsDialog(int returnButton, int escapeButton, string title, string[] captions, ControlFlags flags)
    {
        if (OpenDialogFrame(returnButton, escapeButton, title, captions, flags, minimumWidth: DialogWidth)) CloseDialogFrame();
    }

    /// <summary>Begins a dialog of the caller's own; false when it is open already.</summary>
    public bool OpenDialogFrame(int returnButton, int escapeButton, string title, string[]? captions, ControlFlags flags, LayerId layer = 0,
        int minimumWidth = 0, bool twoColumns = false) =>
        Dialog.Begin(returnButton, escapeButton, title, captions, 0, 0, flags, layer, minimumWidth, twoColumns);

    public void CloseDialogFrame(int green = -1, int red = -1)
    {
        Dialog.End(green, red);
        HideCoveredControls();
    }

    /// <summary>Hides the screen behind a dialog that covers most of it.</summary>
    /// <param name="always">However small the dialog is.</param>
    public void HideCoveredControls(bool always = false)
    {
        if (HiddenDepth == MostHidden || !HideCovered || FindControlOfLayer(CurrentLayer)?.Has(ControlFlags.HidesCovered) != false) return;
        long dialog = (long)Dialog.Width * Dialog.Height, screen = (long)ScreenRenderer.ScreenWidth * ScreenRenderer.ScreenHeight;
        if (!always && dialog * 100 / screen <= CoveringPercent) return;
        ControlFlags mark = HiddenMark(HiddenDepth++);
        foreach (UiControl control in Controls) control.SetFlag(control.LayerId == CurrentLayer ? ControlFlags.HidesCovered : mark, true);
        Input.InvalidateLayout();
    }

    /// <summary>Around all controls of a layer.</summary>
    public Rect LayerBounds(LayerId layer)
    {
        var bounds = new Rect(0, 0, -1, -1);
        foreach (UiControl control in Controls)
            if (control.LayerId == layer) Util.UnionRect(ref bounds, control.Rect);
        return bounds.Width < 0 ? default : bounds;
    }

    /// <summary>A line above what the dialog holds, cut where the screen ends.</summary>
    private UiControl CreateDialogCaption(string text, ControlFlags flags)
    {
        text = FitTextToWidth(flags, Translate(text), Dialog.MaxWidth());
        return CreateLabel(ElementId.Automatic, 0, 0, text, DialogFrame.BodyColor, flags | ControlFlags.Shadow | ControlFlags.Untranslated, CurrentLayer);
    }
}
