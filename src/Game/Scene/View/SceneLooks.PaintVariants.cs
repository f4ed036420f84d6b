/*
 * Lists the paint designs in a menu beside the PaintVariants button and applies the one picked.
 * Entry i has the element FirstPaintVariant + i, by which the current design is coloured and the
 * buttons are removed again.
 */
namespace Lockwork.Game.Scene;

// Designs of the paint workshop to choose from while the model is open for something else.
public partial class SceneLooks
{
    private void TogglePaintVariants()
    {
        UiManager gui = UiManager.Instance;
        // Looked up before the menus are closed, so that a press while the list is open only
        // closes it.
        bool open = gui.FindControl(ElementId.FirstPaintVariant) != null;
        scene.Hud.CloseMenus();
        if (open || scene.PaintScreen is not { } paint || !SceneHud.BeginMenuBeside(ElementId.PaintVariants)) return;
        for (int i = 0; i < paint.VariantNames.Length; i++)
            gui.AddMenuEntry(ElementId.FirstPaintVariant + i, UiManager.Finished(paint.VariantNames[i]), SceneHud.ButtonLook);
        gui.BuildMenu(0);
        gui.SetControlColor(ElementId.FirstPaintVariant + paint.CurrentVariant, SceneHud.onColor);
    }

    private void PickPaintVariant(int index)
    {
        scene.Hud.CloseMenus();
        scene.PaintScreen?.ChooseVariant(index);
        SetPaintPreview(false);
    }

    internal static void ClosePaintVariantButtons()
    {
        for (ElementId element = ElementId.FirstPaintVariant; element <= ElementId.LastPaintVariant; element++)
            UiManager.Instance.RemoveControlTree(element);
    }
}
