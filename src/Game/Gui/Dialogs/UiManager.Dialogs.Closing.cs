using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// How dialogs end: the button fades the dialog out, then it closes and its owner hears the result.
public sealed partial class UiManager
{
    private const float ClosingSeconds = 0.2f;

    /// <summary>It has ended the last dialog.</summary>
    private UiControl? endingButton;

    /// <summary>A dialog has had its answer, and its owner is yet to hear it. A screen that opened now would take it for its own.</summary>
    public bool IsDialogFadingOut => endingButton is { Listed: true } && endingButton.IsFadingOut();

    /// <summary>Closes a message or text dialog, unless its owner objects.</summary>
    /// <param name="control">The button; null finds it by the index.</param>
    /// <param name="animate">The player did it: there is a click and a fade.</param>
    /// <param name="index">-1 takes the button's own.</param>
    public void FinishDialog(UiControl? control, bool animate, int index = -1)
    {
        if (IsGone(control)) return;
        control = FindDialogButton(control, ref index);
        CommandModule? owner = OwnerOf(control);
        LayerId layer = LayerToClose(control);
        var told = new MessageArg((int)layer);
        if (animate)
        {
            if (owner?.HandleMessage(MessageId.DialogClosing, default, null, index, told) is not (null or 0))
            {
                owner.HandleMessage(MessageId.DialogClosed, default, null, index, told);
                return;
            }
            Sounds.PlayClickSound();
            if (BeginClosing(control, index)) return;
        }
        CloseModalLayer(layer);
        owner?.HandleMessage(MessageId.DialogClosed, default, null, index, told);
    }

    /// <summary>Closes a dialog with a text field. Its first button does nothing while the field is empty.</summary>
    /// <inheritdoc cref="FinishDialog"/>
    private void FinishInputDialog(UiControl? control, bool animate, int index = -1)
    {
        if (IsGone(control)) return;
        control = FindDialogButton(control, ref index);
        LayerId layer = LayerToClose(control);
        string text = Controls.Find(c => c.LayerId == layer && c.IsTextField)?.Text ?? "";
        if (index == 0 && text.Length == 0) return;
        Sounds.PlayClickSound();
        if (animate && BeginClosing(control, index)) return;
        CloseModalLayer(layer);
        OwnerOf(control)?.HandleMessage(MessageId.TextEntered, default, null, index, new TextArg(text));
    }

    /// <summary>Closes a dialog of choices.</summary>
    /// <inheritdoc cref="FinishDialog"/>
    private void FinishListDialog(UiControl? control, bool animate, int index = -1)
    {
        if (IsGone(control)) return;
        control = FindDialogButton(control, ref index);
        if (animate) Sounds.PlayClickSound();
        if (animate && BeginClosing(control, index)) return;
        CloseModalLayer(LayerToClose(control));
        OwnerOf(control)?.HandleMessage(MessageId.ListItemChosen, default, null, index, null);
    }

    /// <summary>What a dialog's button does by its kind.</summary>
    /// <returns>False for a control that finishes nothing.</returns>
    internal bool FinishByKind(UiControl control, bool animate, int index = -1)
    {
        if (control.Has(ControlFlags.FinishesList)) FinishListDialog(control, animate, index);
        else if (control.Has(ControlFlags.FinishesDialog)) FinishDialog(control, animate, index);
        else if (control.Has(ControlFlags.FinishesInput)) FinishInputDialog(control, animate, index);
        else if (control.Has(ControlFlags.FinishesSignIn)) FinishSignInForm(control, animate, index);
        else return false;
        return true;
    }

    private static CommandModule? OwnerOf(UiControl? control) => control?.Owner ?? CurrentModule;

    /// <summary>The button's own, as something may have opened over it while it faded out; else the open one.</summary>
    private LayerId LayerToClose(UiControl? control) => control != null && IsLayerWaiting(control.LayerId) ? control.LayerId : CurrentLayer;

    /// <summary>The button went with its dialog: there is nothing left to close, and what lies below is none of its business.</summary>
    private static bool IsGone(UiControl? control) => control is { Listed: false };

    /// <summary>Completes what a finisher was told: the button from its number, or the number from the button.</summary>
    private UiControl? FindDialogButton(UiControl? control, ref int index)
    {
        control ??= (index >= 0 ? FindControl(ElementBase + index) : null) ?? FindControl(ElementBase) ?? FindControlOfLayer(CurrentLayer);
        if (index < 0 && control != null)
        {
            index = control.ElementId - ElementBase;
            if (index < 0) index = (int)control.ElementId;
        }
        return control;
    }

    /// <summary>Fades the open dialog out; the button's finisher runs again when that has ended.</summary>
    /// <returns>False when the dialog is to close at once.</returns>
    private bool BeginClosing(UiControl? control, int index)
    {
        // With no dialog open, that would be the screen itself.
        if (!AnimateDialogs || CurrentLayer == 0) return false;
        if (control == null || control.LayerId != CurrentLayer)
        {
            DevConsole.LogPlain("The button isn't on the open dialog, which closes at once.");
            return false;
        }
        // What was typed is read again when the dialog has faded.
        if (Input.FocusedControl?.LayerId == CurrentLayer) Input.SetFocus(null);
        AnimateLayer((uint)CurrentLayer, Color.White with { A = 0 }, ClosingSeconds, TweenFlags.ByLayer | TweenFlags.OwnColor);
        Tween tween = control.ColorTween!;
        tween.State.SubId = MessageSubId.DialogFadedOut;
        tween.SetFlag(TweenFlags.Notify, true);
        tween.ResultValue = index;
        endingButton = control;
        return true;
    }
}
