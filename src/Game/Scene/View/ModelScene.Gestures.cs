namespace Lockwork.Game.Scene;

// Help for hands: the button that brings the whole model back, and for one finger two that do the work of the other.
public partial class ModelScene
{
    private const int GestureButton = 40;

    /// <summary>Those that were given since the game started.</summary>
    public static GestureHints GestureHints { get; set; }

    private void ShowGestureButtons()
    {
        UiManager gui = UiManager.Instance;
        if ((hudFlags & HudButtons.Gestures) == 0 || gui.FindControl(ElementId.FocusView) != null) return;
        gui.CreateSpriteButtonByName(ElementId.FocusView, (0, GestureTop(), GestureButton, GestureButton), AppController.Instance?.SharedAtlas,
            SharedSprites.ViewWhole, Palette.White90, Palette.White, Palette.White, ControlFlags.Highlightable, LayerId.SceneHud);
    }

    /// <summary>Below whatever stands in the upper left corner.</summary>
    private static float GestureTop()
    {
        UiManager gui = UiManager.Instance;
        float top = 0;
        foreach (ElementId element in (ReadOnlySpan<ElementId>)[ElementId.DrillClock, ElementId.DrillResult, ElementId.SpeedDrillNote, ElementId.Checklist])
            if (gui.FindControl(element) is { } control) top = MathF.Max(top, control.Rect.Bottom + 2);
        return top;
    }
}
