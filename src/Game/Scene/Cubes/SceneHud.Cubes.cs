/*
 * Puts the block toy in the place of the model and connects it with the view. OpenCubes hides the
 * model's nodes, creates the builder and has the current screen built again; BuildCubeHud makes
 * the toy's few controls, whose clicks end in the builder's HandleControl. TapOnCube casts a ray
 * from the pointer and hands a block that it meets to the builder.
 */
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Blocks in place of the firearm.
public partial class SceneHud
{
    internal void OpenCubes()
    {
        if (CubeBuilder.Instance != null) return;
        foreach (ModelNode node in scene.Nodes) node.SetVisible(false, HideReasons.Cubes);
        // The builder's constructor sets Instance, so from here on the toy counts as open, before
        // the screen is rebuilt.
        new SceneObject(CubeBuilder.ObjectName, scene.Object).Add<CubeBuilder>();
        ViewerCamera.Instance?.RebakeShadow();
        UiManager.Instance.ClearAllControls();
        scene.Windows.BuildScreen(scene.CurrentScreen);
    }

    private void BuildCubeHud()
    {
        UiManager gui = UiManager.Instance;
        int width = ScreenRenderer.ScreenWidth, button = 120;
        hudFlags = HudButtons.Gestures;
        gui.BeginMenu(width, 0, ButtonSize, ButtonSize + 2, HorizontalAnchor.Right, LayerId.SceneHud);
        gui.AddMenuEntry(ElementId.MenuButton, "button_menu", ButtonLook);
        gui.BuildMenu(ButtonSize);
        // The two buttons leave a gap of 2 around the middle: in a width of 1000 they span 379 to
        // 499 and 501 to 621.
        AddButton(ElementId.NextCubeStep, "cubes_next", width / 2 - button - 1);
        AddButton(ElementId.ReplayCubes, "cubes_replay", width / 2 + 1);
        gui.CreateLabel(ElementId.ModelName, (0, 0, width, LabelHeight), "", Palette.Amber, BottomLook, LayerId.SceneHud);
        // The label was made empty, so the step is written only once it exists.
        CubeBuilder.Instance?.ShowStep();

        void AddButton(ElementId element, string caption, int x) =>
            gui.CreateButton(element, (x, ScreenRenderer.ScreenHeight - 30, button, 30), caption, ButtonLook, LayerId.SceneHud);
    }

    /// <summary>True when blocks are built: then no tap is meant for a firearm.</summary>
    internal static bool TapOnCube()
    {
        if (CubeBuilder.Instance is not { } builder || Host.Scene.MainCamera is not { } eye) return false;
        if (Host.Physics.Cast(eye.RayThrough(Host.Input.Pointer), out RayHit hit) && hit.Object.Get<BuildCube>() is { } cube) builder.OnCubeTapped(cube, hit);
        return true;
    }
}
