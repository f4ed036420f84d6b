namespace Lockwork.Game.Gui;

/// <summary>The behaviour of every text and password field: a tap gives it the keyboard.</summary>
public sealed class TextFieldWidget : UiWidget
{
    public override void OnRelease()
    {
        if (OwnerControl.IsUnderPointer()) Gui.Input.SetFocus(OwnerControl);
    }
}
