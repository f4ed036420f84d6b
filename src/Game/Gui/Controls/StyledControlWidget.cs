namespace Lockwork.Game.Gui;

/// <summary>The behaviour of every button: holds, and closing the dialog that it belongs to.</summary>
public sealed class StyledControlWidget : UiWidget
{
    public override bool WantsPress() => !OwnerControl.IsAnimating() && base.WantsPress();

    public override bool WantsHighlight() => !OwnerControl.IsAnimating() && base.WantsHighlight();

    public override bool OnPress()
    {
        if (OwnerControl.Has(ControlFlags.HoldButton))
            OwnerControl.Owner?.ControlActivated(OwnerControl.ElementId, ActivationKind.Pressed);
        return false;
    }

    public override void OnRelease()
    {
        if (OwnerControl.IsUnderPointer()) Gui.FinishByKind(OwnerControl, animate: true);
        else if (OwnerControl.Has(ControlFlags.HoldButton))
            OwnerControl.Owner?.ControlActivated(OwnerControl.ElementId, ActivationKind.Clicked);
    }
}
