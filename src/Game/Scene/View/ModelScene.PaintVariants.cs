namespace Lockwork.Game.Scene;

// Designs of the paint workshop to choose from while the model is open for something else.
public partial class ModelScene
{
    private void TogglePaintVariants()
    {
        UiManager gui = UiManager.Instance;
        bool open = gui.FindControl(ElementId.FirstPaintVariant) != null;
        CloseMenus();
        if (open || PaintScreen is not { } paint || !BeginMenuBeside(ElementId.PaintVariants)) return;
        for (int i = 0; i < paint.VariantNames.Length; i++)
            gui.AddMenuEntry(ElementId.FirstPaintVariant + i, UiManager.Finished(paint.VariantNames[i]), ButtonLook);
        gui.BuildMenu(0);
        gui.SetControlColor(ElementId.FirstPaintVariant + paint.CurrentVariant, onColor);
    }

    private void PickPaintVariant(int index)
    {
        CloseMenus();
        PaintScreen?.ChooseVariant(index);
        SetPaintPreview(false);
    }

    private static void ClosePaintVariantButtons()
    {
        for (ElementId element = ElementId.FirstPaintVariant; element <= ElementId.LastPaintVariant; element++)
            UiManager.Instance.RemoveControlTree(element);
    }
}
