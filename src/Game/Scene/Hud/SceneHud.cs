/*
 * Builds the column of buttons at the right edge of the view and the menus that open beside it:
 * speeds, camera, paint designs, and the buttons folded away on a small screen. Tables give the
 * order, caption and id of the entries, and hudFlags picks the rows of the bar. Nothing stores
 * whether a menu is open; it counts as open while its controls can be found. The toggles share one
 * path: ask whether their own menu is open, close the menus, and build theirs only if it was shut
 * and its button is there.
 */
using System.Numerics;

namespace Lockwork.Game.Scene;

/// <summary>Buttons, texts and menus over the firearm: what they show, and what a press on them does.</summary>
public partial class SceneHud(ModelScene scene)
{
    /// <summary>From the top. The last value says which share a row.</summary>
    private static readonly (HudButtons Button, ElementId Element, string Caption, ControlFlags Row)[] barButtons =
    [
        (HudButtons.Menu, ElementId.MenuButton, "button_menu", 0),
        (HudButtons.AutoNext, ElementId.AutoNext, "button_auto_next", 0),
        (HudButtons.Hint, ElementId.Hint, "button_hint", 0),
        (HudButtons.Undo, ElementId.Undo, "button_undo", 0),
        (HudButtons.Spin, ElementId.AutoSpin, "button_spin", 0),
        (HudButtons.SlowMotion, ElementId.SlowMotionMenu, "button_slow_motion", 0),
        (HudButtons.PaintVariants, ElementId.PaintVariants, "button_paint", 0),
        (HudButtons.ShowRemovable, ElementId.ShowRemovable, "button_free_parts", 0),
        (HudButtons.Xray, ElementId.Xray, "button_xray", 0),
        (HudButtons.Colours, ElementId.PaintPreview, "button_colours", 0),
        (HudButtons.Groups, ElementId.GroupView, "button_groups", 0),
        (HudButtons.Cutaway, ElementId.Cutaway, "button_cutaway", 0),
        (HudButtons.Inspect, ElementId.Inspect, "button_inspect", 0),
        (HudButtons.Inspect, ElementId.InspectOneLess, "button_inspect_less", ControlFlags.GroupStart),
        (HudButtons.Inspect, ElementId.InspectNothing, "button_inspect_none", ControlFlags.GroupNext),
        (HudButtons.Scene, ElementId.CameraMenu, "button_scene", 0),
        (HudButtons.Backdrop, ElementId.CameraBackdrop, "button_backdrop", 0),
        (HudButtons.Backdrop, ElementId.TurnModel, "button_turn_model", 0),
        (HudButtons.Backdrop, ElementId.BackdropFiring, "button_aim", 0),
    ];

    private static readonly (ElementId Element, string Caption, ViewFlags Flag)[] speeds =
    [
        (ElementId.FullSpeed, "speed_normal", ViewFlags.None), (ElementId.QuarterSpeed, "speed_quarter", ViewFlags.SlowMotion4),
        (ElementId.TenthSpeed, "speed_tenth", ViewFlags.SlowMotion10), (ElementId.FiftiethSpeed, "speed_fiftieth", ViewFlags.SlowMotion50),
    ];

    private static readonly (ElementId Element, string Caption)[] cameraEntries =
        [(ElementId.LiveCamera, "button_live_camera"), (ElementId.CameraBackdrop, "button_backdrop"), (ElementId.TurnModel, "button_turn_model"), (ElementId.BackdropFiring, "button_aim")];

    /// <summary>Of the bar of buttons at the right.</summary>
    internal float BarBottom { get; private set; }

    /// <summary>Gives the first button.</summary>
    private UiControl BuildHudButtonBar(int y)
    {
        UiManager gui = UiManager.Instance;
        int size = ButtonSize;
        // Folds only on a handheld screen lower than ten buttons, so below 640 for a size of 64,
        // and only if more than one foldable flag is wanted, as the "more" button needs a place
        // itself. Flags are counted here, not rows: Inspect counts once although it brings three
        // rows.
        bool folds = ScreenRenderer.IsHandheld && ScreenRenderer.ScreenHeight < 10 * size && BitOperations.PopCount((uint)(hudFlags & HudButtons.Foldable)) > 1;
        gui.BeginMenu(ScreenRenderer.ScreenWidth, y, size, size + 2, HorizontalAnchor.Right, LayerId.SceneHud);
        AddBarButtons(folds ? hudFlags & ~HudButtons.Foldable : hudFlags);
        if (folds) gui.AddMenuEntry(ElementId.FoldOutMenu, "button_more", ButtonLook);
        UiControl[] buttons = gui.BuildMenu(size);
        // The first and the last button are read without a check, so the wanted flags must bring
        // at least one entry.
        BarBottom = buttons[^1].Rect.Bottom;
        return buttons[0];
    }

    private void AddBarButtons(HudButtons wanted)
    {
        // Serves the bar and the fold-out menu alike. Entries come in the order of the table, and
        // one flag may bring several, as Backdrop does.
        foreach ((HudButtons button, ElementId element, string caption, ControlFlags row) in barButtons)
        {
            if ((wanted & button) == 0) continue;
            // While it is operated the x-ray goes deeper with each press.
            ElementId id = element == ElementId.Xray && scene.Activity == SceneActivity.Operate ? ElementId.XrayDepth : element;
            UiManager.Instance.AddMenuEntry(id, caption, ButtonLook | row);
        }
    }

    private static bool IsSlowMotionMenuOpen() => UiManager.Instance.FindControl(ElementId.FullSpeed) != null;

    private static bool IsCameraMenuOpen() => UiManager.Instance.FindControl(ElementId.LiveCamera) != null;

    /// <summary>
    /// The first test matters: without folding, the foldable buttons stand on the bar itself, and
    /// finding one would say nothing about a menu.
    /// </summary>
    private bool IsHudFoldOutOpen() => UiManager.Instance.FindControl(ElementId.FoldOutMenu) != null
        && Array.Exists(barButtons, row => (row.Button & HudButtons.Foldable) != 0 && UiManager.Instance.FindControl(row.Element) != null);

    private void ToggleSlowMotionMenu()
    {
        // Has to be asked before CloseMenus, which removes the very controls that tell. A press
        // while the menu is open therefore only closes it. The other toggles keep the same order.
        bool open = IsSlowMotionMenuOpen();
        CloseMenus();
        if (open || !BeginMenuBeside(ElementId.SlowMotionMenu)) return;
        foreach ((ElementId element, string caption, _) in speeds) UiManager.Instance.AddMenuEntry(element, caption, ButtonLook);
        UiManager.Instance.BuildMenu(0);
    }

    internal void ToggleCameraMenu()
    {
        bool open = IsCameraMenuOpen();
        CloseMenus();
        if (open || !BeginMenuBeside(ElementId.CameraMenu)) return;
        foreach ((ElementId element, string caption) in cameraEntries) UiManager.Instance.AddMenuEntry(element, caption, ButtonLook);
        UiManager.Instance.BuildMenu(0);
    }

    private void ToggleFoldOutMenu()
    {
        bool open = IsHudFoldOutOpen();
        CloseMenus();
        if (open || !BeginMenuBeside(ElementId.FoldOutMenu)) return;
        AddBarButtons(hudFlags & HudButtons.Foldable);
        UiManager.Instance.BuildMenu(0);
    }

    /// <summary>To the left of a button of the bar. False when it isn't there.</summary>
    private static bool BeginMenuBeside(ElementId anchor)
    {
        // After true a menu has been begun, and the caller must add its entries and finish it with
        // BuildMenu. After false nothing was begun, so the caller has to stop there.
        if (UiManager.Instance.FindControl(anchor) is not { } button) return false;
        int height = (int)button.Rect.Height;
        UiManager.Instance.BeginMenu((int)button.Rect.X - 2, (int)button.Rect.Y, height, height + 2, HorizontalAnchor.Right, LayerId.SceneHud);
        return true;
    }

    private void CloseMenus()
    {
        UiManager gui = UiManager.Instance;
        if (IsHudFoldOutOpen())
            foreach ((HudButtons button, ElementId element, _, _) in barButtons)
                if ((button & HudButtons.Foldable) != 0) gui.RemoveControlTree(element);
        foreach ((ElementId element, _, _) in speeds) gui.RemoveControlTree(element);
        // With the Backdrop flag, three of these ids belong to rows of the bar. Removal goes by
        // id, so without this test closing a menu would take those buttons along.
        if ((hudFlags & HudButtons.Backdrop) == 0)
            foreach ((ElementId element, _) in cameraEntries) gui.RemoveControlTree(element);
        ClosePaintVariantButtons();
    }

    /// <summary>Designs of the paint workshop, while the model is open for something else.</summary>
    private void TogglePaintVariants()
    {
        UiManager gui = UiManager.Instance;
        bool open = gui.FindControl(ElementId.FirstPaintVariant) != null;
        CloseMenus();
        if (open || scene.PaintScreen is not { } paint || !BeginMenuBeside(ElementId.PaintVariants)) return;
        // The id carries the index: design 2 gets FirstPaintVariant + 2. The ids up to
        // LastPaintVariant must be enough for all names, because ClosePaintVariantButtons removes
        // only that range.
        for (int i = 0; i < paint.VariantNames.Length; i++)
            gui.AddMenuEntry(ElementId.FirstPaintVariant + i, UiManager.Finished(paint.VariantNames[i]), ButtonLook);
        gui.BuildMenu(0);
        gui.SetControlColor(ElementId.FirstPaintVariant + paint.CurrentVariant, OnColor);
    }

    private void PickPaintVariant(int index)
    {
        // The preview is switched off at the end even when there is no paint screen and so nothing
        // to choose.
        CloseMenus();
        scene.PaintScreen?.ChooseVariant(index);
        scene.Looks.SetPaintPreview(false);
    }

    private static void ClosePaintVariantButtons()
    {
        for (ElementId element = ElementId.FirstPaintVariant; element <= ElementId.LastPaintVariant; element++)
            UiManager.Instance.RemoveControlTree(element);
    }
}
