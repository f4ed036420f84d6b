using System.Globalization;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Which text field the keyboard types into, or which other control its keys press and set.
public sealed partial class GuiInput
{
    private TextEntry? entry;

    /// <summary>The field's text when field and keyboard last agreed.</summary>
    private string agreedText = "";

    public UiControl? FocusedControl { get; private set; }

    /// <summary>Letters go into a text field, so they are no shortcuts.</summary>
    public bool IsTyping => entry is { Open: true };

    /// <summary>All of the focused field's text is chosen, and the next letter takes its place.</summary>
    public bool IsTextMarked => entry is { Open: true, IsMarked: true };

    public void MarkText() => entry?.IsMarked = TypingField is { Text.Length: > 0 };

    /// <summary>Null takes the keyboard away from whoever has it.</summary>
    public void SetFocus(UiControl? control)
    {
        if (control == FocusedControl)
        {
            entry?.IsMarked = false;
            return;
        }
        FocusedControl = control;
        CloseEntry();
        // At once, so that not even the next letter is lost.
        StepTextEntry();
    }

    /// <summary>Into the focused field, as from a keyboard.</summary>
    public void TypeText(string text)
    {
        if (TypingField is { } field) Append(field, text);
    }

    /// <summary>Takes away the last letter of the focused field.</summary>
    public void TypeBackspace()
    {
        if (TypingField is not { Text.Length: > 0 } field) return;
        int[] letters = StringInfo.ParseCombiningCharacters(field.Text);
        field.Text = field.Text[..letters[^1]];
        Append(field, "");
    }

    public void FocusNextTextField() => MoveFocus(1);

    private void FocusPreviousTextField() => MoveFocus(-1);

    /// <summary>The focused text field; null while it can't be reached, such as behind a dialog. It keeps the focus.</summary>
    private UiControl? TypingField => FocusedControl is { IsTextField: true } focused && IsWithinReach(focused) ? focused : null;

    /// <summary>Passes over what is hidden or disabled.</summary>
    private void MoveFocus(int step)
    {
        // What is focused may lie behind a window that opened since.
        LayerId layer = gui.CurrentLayer != 0 ? gui.CurrentLayer : FocusedControl?.LayerId ?? 0;
        bool isForm = gui.Controls.Exists(c => c.LayerId == layer && c.IsTextField);
        List<UiControl> stops = gui.Controls.FindAll(c => c.LayerId == layer && IsWithinReach(c) && (c.IsTextField || layer != 0 && IsKeyStop(c, isForm)));
        if (stops.Count == 0) return;
        ElementId? last = FocusedControl?.ElementId ?? lastPressed;
        int index = stops.FindIndex(c => c.ElementId == last);
        SetFocus(stops[index < 0 ? step > 0 ? 0 : ^1 : (index + step + stops.Count) % stops.Count]);
    }

    /// <summary>All that can be pressed or set; of a form only boxes, and buttons that have no key of their own.</summary>
    private static bool IsKeyStop(UiControl control, bool isForm) => control switch
    {
        _ when isForm => control.Kind == ControlKind.Toggle || control.Kind == ControlKind.Button && !control.Has(ControlFlags.ReturnButton | ControlFlags.EscapeButton),
        { Widget: RichTextWidget text } => text.ContentHeight > control.Rect.Height,
        // Some only draw.
        { Kind: ControlKind.Widget } => control.Has(ControlFlags.TakesPress | ControlFlags.Highlightable),
        _ => control.IsInteractive() || control.IsHighlightable(),
    };

    /// <summary>The space bar presses the control, the arrows set it.</summary>
    private void StepChosenKeys(UiControl control)
    {
        if (InputFacade.KeyWentDown(Key.Space)) PressChosen(control);
        int x = Pressed(Key.Right) - Pressed(Key.Left), y = Pressed(Key.Down) - Pressed(Key.Up);
        if (x != 0 || y != 0) control.Widget?.OnArrow(x, y);

        static int Pressed(Key key) => InputFacade.KeyWentDown(key) ? 1 : 0;
    }

    /// <summary>As the mouse does. Only buttons end a dialog by themselves: a box on it has its mark, and a picture tells which one it is.</summary>
    private void PressChosen(UiControl control)
    {
        if (control.Widget is StyledControlWidget) gui.FinishByKind(control, animate: true);
        Click(control);
    }

    private void Append(UiControl field, string text)
    {
        field.Text = IsTextMarked ? text : field.Text + text;
        if (IsTyping) entry!.Text = agreedText = field.Text;
        TellTextChanged(field);
    }

    internal static void TellTextChanged(UiControl field) =>
        UiManager.CurrentModule?.HandleMessage(MessageId.SearchTextEntered, MessageSubId.None, null, (int)field.ElementId, null);

    private void CloseEntry()
    {
        entry?.Close();
        entry = null;
    }

    /// <summary>Lets the keyboard type into the focused field, and brings both to the same text.</summary>
    private void StepTextEntry()
    {
        if (TypingField is not { } field || !TakesInput)
        {
            CloseEntry();
            return;
        }
        if (entry is not { Open: true })
        {
            entry = Host.Input.OpenEntry(field.Text);
            agreedText = field.Text;
        }
        if (field.Text != agreedText) entry.Text = agreedText = field.Text;
        else if (entry.Text != agreedText)
        {
            field.Text = agreedText = entry.Text;
            TellTextChanged(field);
        }
    }
}
