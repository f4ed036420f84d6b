/*
 * Lays out the controls for comparing two firearms and acts on them. Building clears the HUD
 * flags, then makes the menu at the upper right, a name over each half of the screen, the progress
 * bar and the lives label; ShowLives is called last, once that label stands. Presses arrive
 * through the chain in Press, where HandleComparisonControl passes them to the scene's comparison
 * or returns false so that the next handler is asked.
 */
namespace Lockwork.Game.Scene;

// Buttons and names while two firearms are compared.
public partial class SceneHud
{
    private const int StatusHeight = 22;

    private void BuildComparisonHud()
    {
        UiManager gui = UiManager.Instance;
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight, size = ButtonSize;
        // Without the Gestures flag, PlaceGestureButtons only removes its buttons and puts none
        // back.
        hudFlags = HudButtons.None;
        gui.BeginMenu(width, 0, size, size + 2, HorizontalAnchor.Right, LayerId.SceneHud);
        gui.AddMenuEntry(ElementId.MenuButton, "button_menu", ButtonLook);
        if (AppController.Instance?.IsDeveloperMode() == true)
        {
            gui.AddMenuEntry(ElementId.SkipPart, "comparison_skip", ButtonLook);
            gui.AddMenuEntry(ElementId.PauseComparison, "comparison_pause", ButtonLook);
            gui.AddMenuEntry(ElementId.PassPart, "comparison_pass", ButtonLook);
            gui.AddMenuEntry(ElementId.PreviousPart, "button_inspect_less", ButtonLook);
        }
        gui.BuildMenu(size);
        NameSide(0, scene.TitleText);
        NameSide(width / 2, scene.ComparisonPartner?.ItemName ?? "");
        gui.CreateWidgetControl(ElementId.Automatic, (width / 4, height - StatusHeight, width / 2, StatusHeight), new ProgressWidget(), layer: LayerId.SceneHud);
        gui.CreateLabel(ElementId.LivesLabel, 0, height - LabelHeight, "", Palette.White90, LabelLook & ~ControlFlags.Centred, LayerId.SceneHud);
        scene.Comparison?.ShowLives();

        void NameSide(int x, string name) => gui.CreateLabel(ElementId.Automatic, (x, height / 6, width / 2, LabelHeight), name, Palette.Amber,
            BottomLook, LayerId.SceneHud);
    }

    private bool HandleComparisonControl(ElementId element)
    {
        // Outside a comparison nothing is claimed here, so the chain in Press goes on.
        if (scene.Comparison is not { } comparison) return false;
        switch (element)
        {
            case ElementId.SkipPart:
                comparison.SkipCurrent();
                return true;
            case ElementId.PassPart:
                // The guess is the current part's own side. With no current part nothing is
                // submitted, yet the press counts as handled.
                if (comparison.Current is { } part) comparison.SubmitGuess(part.Side);
                return true;
            case ElementId.PreviousPart:
                comparison.StepBack();
                return true;
            case ElementId.PauseComparison:
                comparison.TogglePause();
                return true;
            default:
                return false;
        }
    }
}
