namespace Lockwork.Game.Catalogue;

/// <summary>The pickers of an item's page: the one whose things are shown stays lit.</summary>
public sealed class CurrentItemSkin() : StateColorSkin(
    [Palette.White05, Palette.White15, Palette.Amber20],
    [Palette.White10, Palette.White20, Palette.Amber50],
    [Palette.White65, Palette.White, Palette.Amber])
{
    public override void DrawButton(ControlState state, UiControl control) =>
        base.DrawButton(control.ElementId == AppController.Instance?.PickerBar.PagePicker ? ControlState.Pressed : state, control);
}
