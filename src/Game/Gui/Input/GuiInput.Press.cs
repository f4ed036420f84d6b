using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// What a press does to controls, from the button going down until it is let go, and the wheel.
public sealed partial class GuiInput
{
    /// <summary>The widget that holds the pointer doesn't want its movements; until the release nobody else gets the pointer.</summary>
    private bool pressWithoutDrag;

    /// <summary>The layer on which the last press met nothing; null when it met a control. Only there its release is a tap beside all.</summary>
    private LayerId? emptyLayer;

    /// <summary>Holds the pointer from press to release.</summary>
    public UiControl? PressedControl { get; private set; }

    /// <summary>Lit up, and clicked when the pointer is let go on it.</summary>
    public UiControl? HotControl { get; internal set; }

    /// <summary>Tab goes on from there; the control itself may have been made anew.</summary>
    private ElementId? lastPressed;

    public int LastPressFrame { get; private set; }
    public int LastReleaseFrame { get; private set; }

    /// <summary>Lets go of the pointer without a release.</summary>
    public void ReleasePointerCapture() => PressedControl = null;

    /// <summary>Offers the press to the controls under the pointer, the likeliest first.</summary>
    private void Press()
    {
        LastPressFrame = Host.Clock.Frame;
        // The mark is for who has only keys.
        if (FocusedControl is { IsTextField: false }) SetFocus(null);
        if (PressedControl != null) LetGo(counts: false);
        UpdateHitCandidates();
        if (TopCandidate != null) HotControl = null;
        // What a widget does on its press may clear the list.
        for (int i = 0; i < candidates.Count && HotControl == null && PressedControl == null; i++)
        {
            UiControl control = candidates[i].Control;
            if (control.IsHighlightable()) HotControl = control;
            if (!pressWithoutDrag && control.Widget?.WantsPress() == true) Capture(control, control.Widget);
        }
        lastPressed = (HotControl ?? PressedControl)?.ElementId;
        AppLog.RecordCheckpoint(4925);
        emptyLayer = IsOverEmptySpace() ? gui.CurrentLayer : null;
        if (emptyLayer != null)
            UiManager.CurrentModule?.HandleMessage(MessageId.EmptySpacePressed, MessageSubId.None, null, 0, null);
    }

    /// <summary>Nothing holds the pointer, and none of the buttons that refuse it while they move lies under it.</summary>
    private bool IsOverEmptySpace() =>
        HotControl == null && PressedControl == null && !pressWithoutDrag && TopCandidate?.Kind != ControlKind.Button;

    private void Capture(UiControl control, UiWidget widget)
    {
        PressedControl = control;
        try
        {
            pressWithoutDrag = !widget.OnPress();
        }
        catch (Exception e)
        {
            UiManager.Report(4915, e);
        }
    }

    private void Release()
    {
        AppLog.RecordCheckpoint(4933);
        LastReleaseFrame = Host.Clock.Frame;
        Drag();
        if (emptyLayer == gui.CurrentLayer && IsOverEmptySpace())
        {
            MessageId message = gui.CurrentLayer == 0 ? MessageId.EmptySpaceReleased : MessageId.ModalEmptySpaceReleased;
            UiManager.CurrentModule?.HandleMessage(message, MessageSubId.None, null, 0, null);
        }
        emptyLayer = null;
        // A button's own finisher may close the dialog that it lies on: its click still counts.
        UiControl? clicked = HotControl?.IsUnderPointer() == true ? HotControl : null;
        LetGo(counts: true);
        if (clicked != null) Click(clicked);
        AppLog.RecordCheckpoint(4987);
    }

    /// <summary>The pointer is no longer held, but its release never came here.</summary>
    private bool IsPointerLost() =>
        (PressedControl != null || HotControl != null || pressWithoutDrag) && !IsPointerHeld() && !IsFingerResting();

    /// <summary>Ends the capture.</summary>
    /// <param name="counts">False for a release that must be no tap and no click: holds end, nothing else happens.</param>
    private void LetGo(bool counts)
    {
        UiControl? released = PressedControl;
        PressedControl = HotControl = null;
        pressWithoutDrag = false;
        if (released?.Widget is not { } widget) return;
        (float units, float millimetres) = (DragDistance, DragDistanceMm);
        if (!counts || !released.Listed || !IsWithinReach(released))
        {
            // Widgets take a release that is far from its press, and beside them, for the end of a drag.
            DragDistance = DragDistanceMm = float.PositiveInfinity;
            released.HoverIndex = -1;
            InvalidateLayout();
        }
        try
        {
            widget.OnRelease();
        }
        catch (Exception e)
        {
            UiManager.Report(4956, e);
        }
        finally
        {
            (DragDistance, DragDistanceMm) = (units, millimetres);
        }
    }

    private void Click(UiControl control)
    {
        // A field's hint is no link: fields only take the focus.
        if (control.IsTextField) return;
        if (control.HintText is { } link)
        {
            if (link.Length > 0) gui.OpenLink(control.ElementId, link, control.LinkTrusted);
        }
        else if (control.Kind == ControlKind.Toggle)
        {
            control.Checked = control.CheckedByClick;
            control.Owner?.HandleMessage(MessageId.ToggleChanged, default, null, (int)control.ElementId, null);
            AppLog.RecordCheckpoint(4965);
        }
        else if (control.Widget?.ClickActivates() != false)
        {
            AppLog.RecordCheckpoint(4972);
            control.Owner?.ControlActivated(control.ElementId, ActivationKind.Clicked);
        }
    }

    private void Drag()
    {
        AppLog.RecordCheckpoint(4990);
        if (pointerMove == Vector2.Zero || pressWithoutDrag || PressedControl is not { Listed: true } held) return;
        try
        {
            held.Widget?.OnDrag(pointerMove);
        }
        catch (Exception e)
        {
            UiManager.Report(4997, e, held.DebugName());
        }
    }

    private void Hold()
    {
        Drag();
        if (PressedControl is not { } held) return;
        AppLog.RecordCheckpoint(5001);
        if (held.Kind == ControlKind.Button && held.Has(ControlFlags.HoldButton) && held.IsUnderPointer())
            held.Owner?.ControlActivated(held.ElementId, ActivationKind.Held);
    }

    /// <summary>The wheel is for what lies under the pointer.</summary>
    private void Scroll(float amount)
    {
        if (amount == 0 || PressedControl != null) return;
        UpdateHitCandidates();
        for (int i = 0; i < candidates.Count; i++)
        {
            UiControl control = candidates[i].Control;
            if (IsOnCurrentLayer(control) && control.Rect.Contains(ScreenRenderer.PointerPosition)) control.Widget?.OnScroll(2 * amount);
        }
    }
}
