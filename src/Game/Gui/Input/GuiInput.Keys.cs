using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// What keys do: typing and pasting, moving from field to field, and pressing a dialog's buttons.
public sealed partial class GuiInput
{
    /// <summary>What the arrow keys type.</summary>
    public const char TypedUp = '\uF700', TypedDown = '\uF701';

    /// <summary>Of what is pasted. Nobody takes longer texts, and each key would have all of it laid out anew.</summary>
    private const int MostPasted = 10_000;

    /// <summary>They lead to the end of a marked text, where one goes on writing.</summary>
    private static readonly Key[] unmarkingKeys = [Key.Left, Key.Right, Key.Home, Key.End];

    private static bool IsControlHeld => InputFacade.IsKeyHeld(Key.LeftControl) || InputFacade.IsKeyHeld(Key.RightControl);

    private void StepKeys()
    {
        if (DevConsole.IsActive)
        {
            if (InputFacade.KeyWentDown(Key.Escape)) DevConsole.Deactivate();
            return;
        }
        if (gui.IsDialogFadingOut) return;
        if (TypingField is { } field) StepFieldKeys(field);
        else if (InputEnabled && FocusedControl is { IsTextField: false } chosen && IsWithinReach(chosen)) StepChosenKeys(chosen);
        if (InputFacade.KeyWentDown(Key.Tab))
        {
            if (InputFacade.IsKeyHeld(Key.LeftShift) || InputFacade.IsKeyHeld(Key.RightShift)) FocusPreviousTextField();
            else FocusNextTextField();
        }
        AppLog.RecordCheckpoint(5042);
        if (ScreenRenderer.IsTransitionActive) return;
        // Both are read, so that a press made on screen is used up.
        bool escape = InputFacade.KeyWentDown(Key.Escape);
        if (InputFacade.KeyWentDown(Key.Return) || escape) PressDefaultButton(escape);
        AppLog.RecordCheckpoint(5093);
    }

    private void StepFieldKeys(UiControl field)
    {
        if (IsControlHeld && InputFacade.KeyWentDown(Key.A)) MarkText();
        if (IsTextMarked && Array.Exists(unmarkingKeys, InputFacade.KeyWentDown)) entry?.IsMarked = false;
        if (IsControlHeld && field.Kind == ControlKind.TextField && InputFacade.KeyWentDown(Key.V)) Paste(field, Host.Input.Clipboard);
        if (InputFacade.KeyWentDown(Key.Up)) TellTyped(field, TypedUp);
        if (InputFacade.KeyWentDown(Key.Down)) TellTyped(field, TypedDown);
    }

    private void Paste(UiControl field, string text)
    {
        text = text[..Math.Min(text.Length, MostPasted)].ReplaceLineEndings("\n");
        int lineEnd = text.IndexOf('\n');
        Append(field, lineEnd < 0 || field.Has(ControlFlags.MultiLine) ? text : text[..lineEnd]);
    }

    private static void TellTyped(UiControl field, char key) =>
        UiManager.CurrentModule?.HandleMessage(MessageId.TextTyped, MessageSubId.None, null, (int)field.ElementId, new TextArg(key.ToString()));

    /// <summary>Return or Escape: the open dialog's button for it, else whoever else may want the key.</summary>
    private void PressDefaultButton(bool escape)
    {
        // Whoever has gone to 'Cancel' means that one.
        if (!escape && FocusedControl is { Kind: ControlKind.Button } chosen && IsWithinReach(chosen))
        {
            PressChosen(chosen);
            return;
        }
        UiControl? button = FindDefaultButton(escape, out bool any);
        if (button == null)
        {
            // In a longer text Return begins a line, and with the control key it ends typing.
            if (!any && !escape && TypingField is { Kind: ControlKind.TextField } field && field.Has(ControlFlags.MultiLine) && !IsControlHeld) Append(field, "\n");
            else TellUnclaimed(escape);
            return;
        }
        AppLog.RecordCheckpoint(5067);
        MessageId offer = escape ? MessageId.EscapeOffered : MessageId.ReturnOffered;
        if (button.Owner?.HandleMessage(offer, default, null, (int)button.ElementId, null) is null or 0) gui.FinishByKind(button, animate: true);
        AppLog.RecordCheckpoint(5085);
    }

    /// <param name="any">There are buttons that a key may press, though perhaps not this key.</param>
    private UiControl? FindDefaultButton(bool escape, out bool any)
    {
        UiControl? first = null, marked = null;
        int count = 0;
        foreach (UiControl control in gui.Controls)
        {
            if (control.LayerId != gui.CurrentLayer || !IsDefaultButton(control)) continue;
            // Return chooses nothing from a list of choices.
            if (first == null && !escape && control.Has(ControlFlags.FinishesList)) break;
            first ??= control;
            count++;
            if (control.Has(escape ? ControlFlags.EscapeButton : ControlFlags.ReturnButton)) marked = control;
        }
        any = count > 0;
        return count == 1 ? first : marked;
    }

    private static bool IsDefaultButton(UiControl control) =>
        control.Has(ControlFlags.FinishMask) && control.IsVisible() && control.IsEnabled()
        && (control.Kind == ControlKind.Button || control.Kind == ControlKind.Label && control.Has(ControlFlags.Highlightable));

    private void TellUnclaimed(bool escape)
    {
        // Return ends typing, as the button of a phone's keyboard does.
        if (!escape && TypingField is { Text.Length: > 0 } field)
            UiManager.CurrentModule?.HandleMessage(MessageId.TouchKeyboardDone, MessageSubId.None, null, (int)field.ElementId, null);
        else
            UiManager.CurrentModule?.HandleMessage(escape ? MessageId.EscapeUnclaimed : MessageId.ReturnUnclaimed, MessageSubId.None, null, 0, null);
    }
}
