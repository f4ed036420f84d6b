/*
 * Starts and steers a round in which the player assigns parts to one of two models.
 * StartComparison switches the scene over and creates the ModelComparison, which holds the round's
 * progress. BuildComparisonHud lays out the menu, the two names, the progress bar and the lives.
 * HandleComparisonControl turns clicks on the menu's entries into calls on that ModelComparison.
 */
namespace Lockwork.Game.Scene;

// Two firearms side by side.
public partial class ModelScene
{
    private const int StatusHeight = 22;

    private void StartComparison()
    {
        // Checked before anything is assigned, so a missing partner leaves the running activity
        // and screen as they were.
        if (ComparisonPartner is not { } partner)
        {
            AppLog.LogError("There is nothing to compare with");
            return;
        }
        Activity = SceneActivity.Compare;
        // Must be set before the HUD is built: BuildComparisonHud skips ShowLives while Comparison
        // is null.
        Comparison = new ModelComparison(this, partner);
        CurrentScreen = SceneScreen.TakeApartView;
        SettingsModule.ApplyBackground();
        Looks.PlaceMirrorFloor();
        Windows.BuildScreen(CurrentScreen);
        Comparison.SetupComparison();
        Camera.FitCameraClipPlanes();
    }

    internal void BuildComparisonHud()
    {
        UiManager gui = UiManager.Instance;
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight, size = SceneHud.ButtonSize;
        Hud.hudFlags = HudButtons.None;
        gui.BeginMenu(width, 0, size, size + 2, HorizontalAnchor.Right, LayerId.SceneHud);
        gui.AddMenuEntry(ElementId.MenuButton, "button_menu", SceneHud.ButtonLook);
        if (AppController.Instance?.IsDeveloperMode() == true)
        {
            gui.AddMenuEntry(ElementId.SkipPart, "comparison_skip", SceneHud.ButtonLook);
            gui.AddMenuEntry(ElementId.PauseComparison, "comparison_pause", SceneHud.ButtonLook);
            gui.AddMenuEntry(ElementId.PassPart, "comparison_pass", SceneHud.ButtonLook);
            gui.AddMenuEntry(ElementId.PreviousPart, "button_inspect_less", SceneHud.ButtonLook);
        }
        gui.BuildMenu(size);
        NameSide(0, TitleText);
        // Each name gets one half of the screen: at a width of 1280 the left label covers 0 to 640
        // and the right one 640 to 1280. The progress bar below runs from 320 to 960, so it is
        // centred across both.
        NameSide(width / 2, ComparisonPartner?.ItemName ?? "");
        gui.CreateWidgetControl(ElementId.Automatic, (width / 4, height - StatusHeight, width / 2, StatusHeight), new ProgressWidget(), layer: LayerId.SceneHud);
        gui.CreateLabel(ElementId.LivesLabel, 0, height - SceneHud.LabelHeight, "", Palette.White90, SceneHud.LabelLook & ~ControlFlags.Centred, LayerId.SceneHud);
        Comparison?.ShowLives();

        void NameSide(int x, string name) => gui.CreateLabel(ElementId.Automatic, (x, height / 6, width / 2, SceneHud.LabelHeight), name, Palette.Amber,
            SceneHud.BottomLook, LayerId.SceneHud);
    }

    internal bool HandleComparisonControl(ElementId element)
    {
        if (Comparison is not { } comparison) return false;
        switch (element)
        {
            case ElementId.SkipPart:
                comparison.SkipCurrent();
                return true;
            case ElementId.PassPart:
                // Submits the current part's own side as the guess. With no current part nothing
                // is submitted, yet the control still counts as handled.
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
