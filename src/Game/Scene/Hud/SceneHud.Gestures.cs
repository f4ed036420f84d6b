using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Help for hands: the button that brings the whole model back, and for one finger two that do the work of the other.
public partial class SceneHud
{
    private const int GestureButton = 40;

    private static readonly ElementId[] gestureButtons = [ElementId.FocusView, ElementId.PanHold, ElementId.ZoomHold];

    /// <summary>Those that were given since the game started.</summary>
    private static GestureHints givenHints;

    /// <summary>True the first time: each is given once.</summary>
    internal static bool IsNewHint(GestureHints hint)
    {
        bool isNew = (givenHints & hint) == 0;
        givenHints |= hint;
        return isNew;
    }

    /// <summary>A new game in the same process.</summary>
    internal static void Reset() => givenHints = GestureHints.None;

    /// <summary>A picture of what the fingers do, while a button is held.</summary>
    public void ShowGestureHint(GestureAssistMode mode)
    {
        UiManager gui = UiManager.Instance;
        if (AppController.Instance?.LargeCellAtlas is { } atlas)
        {
            float size = ScreenRenderer.ScreenHeight / 2;
            gui.RemoveControlTree(ElementId.GestureImage);
            string picture = mode == GestureAssistMode.Pan ? "tile_turn" : "tile_zoom";
            gui.CreateSizedSpriteByName(ElementId.GestureImage, ((ScreenRenderer.ScreenWidth - size) / 2, size / 2, size, size), atlas, picture, layer: LayerId.SceneHud);
            gui.AnimateLayer((uint)ElementId.GestureImage, Color.White with { A = 0 }, 0.2f, TweenFlags.EaseInOut | TweenFlags.Reverse, delay: 0.25f);
        }
        var hint = mode == GestureAssistMode.Pan ? GestureHints.Pan : GestureHints.Zoom;
        if (IsNewHint(hint)) ShowToast(mode == GestureAssistMode.Pan ? "gesture_hint_pan" : "gesture_hint_zoom");
    }

    public static void HideGestureHint() =>
        UiManager.Instance.AnimateLayer((uint)ElementId.GestureImage, Color.White with { A = 0 }, 0.25f, TweenFlags.EaseInOut);

    /// <summary>Below whatever stands in the upper left corner. A mouse needs only the first: where the list of tasks has that corner, it stands at the top.</summary>
    internal void PlaceGestureButtons()
    {
        UiManager gui = UiManager.Instance;
        foreach (ElementId button in gestureButtons) gui.RemoveControlTree(button);
        bool touched = Host.Input.WasTouched;
        if ((hudFlags & HudButtons.Gestures) == 0) return;
        if (!touched && gui.FindControl(ElementId.Checklist) != null && gui.FindControl(ElementId.ShareScreenshot) is { Rect: var picture })
        {
            AddWholeView(picture with { X = picture.X - TopIcon - TopGap });
            return;
        }
        float x = scene.Activity == SceneActivity.Paint && scene.PaintScreen is { LeftEdge: > 0 } paint ? paint.LeftEdge + 2 : 0, y = 0;
        foreach (ElementId element in (ReadOnlySpan<ElementId>)[ElementId.DrillClock, ElementId.DrillResult, ElementId.SpeedDrillNote, ElementId.Checklist])
            if (gui.FindControl(element) is { } control) y = MathF.Max(y, control.Rect.Bottom + 2);
        AddWholeView((x, y, GestureButton, GestureButton));
        if (!touched) return;
        gui.CreateWidgetControl(ElementId.PanHold, (x, y + GestureButton + 2, GestureButton, GestureButton), new PanAssistButton(), layer: LayerId.SceneHud);
        gui.CreateWidgetControl(ElementId.ZoomHold, (x, y + 2 * (GestureButton + 2), GestureButton, GestureButton), new ZoomAssistButton(), layer: LayerId.SceneHud);
    }

    private static void AddWholeView(in Rect place) => UiManager.Instance.CreateSpriteButtonByName(ElementId.FocusView, place, AppController.Instance?.SharedAtlas,
        SharedSprites.ViewWhole, Palette.White90, Palette.White, Palette.White, ControlFlags.Highlightable, LayerId.SceneHud);

    /// <summary>The first finger on the screen brings the buttons for it.</summary>
    internal void NoticeTouch()
    {
        if (Host.Input.WasTouched && UiManager.Instance.FindControl(ElementId.FocusView) != null && UiManager.Instance.FindControl(ElementId.PanHold) == null)
            PlaceGestureButtons();
    }
}
