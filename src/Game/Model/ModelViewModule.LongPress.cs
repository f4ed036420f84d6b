using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// A finger held still on a part takes the camera there. A ring that closes around the part says so.
public sealed partial class ModelViewModule
{
    /// <summary>Seconds since the press between which the ring shows.</summary>
    private const float RingStart = 0.2f, RingEnd = 0.55f;

    /// <summary>Seconds in which the ring of a press that was broken off fades.</summary>
    private const float CancelTime = 0.15f;

    /// <summary>How wide the ring is at first, in millimetres.</summary>
    private const float RingMillimetres = 18;

    private const LayerId HintToast = LayerId.GestureHint;

    /// <summary>A language without words for the hint has this in their place.</summary>
    private const string NoHint = "-";

    private static SceneObject? target;

    /// <summary>Where the part was pressed, in the world.</summary>
    private static Vector3 pressedPoint;

    private static float ringRadius, ringAlpha, fadeTime;

    /// <summary>There is one long press at a time.</summary>
    public static LongPressState LongPress { get; private set; }

    /// <summary>The view opens: a press on an earlier one is forgotten.</summary>
    public ModelViewModule() => SetLongPressState(LongPressState.Idle);

    internal static void Reset() => (target, pressedPoint, ringRadius, ringAlpha, fadeTime, LongPress) = (null, default, 0, 0, 0, LongPressState.Idle);

    public static void SetLongPressState(LongPressState state)
    {
        LongPress = state;
        if (state is LongPressState.Idle or LongPressState.Pressed) target = null;
    }

    /// <summary>The finger has rested long enough.</summary>
    public static void LongPressFocus()
    {
        if (LongPress != LongPressState.TargetShown || !target.Exists()) return;
        SceneTaps.CancelPendingTap(force: true);
        if (target.Get<MeshRenderer>() is { } renderer) Scene?.Camera.FocusCameraOnRenderer(renderer);
        LongPress = LongPressState.Used;
    }

    public static void PointerReleased()
    {
        if (LongPress != LongPressState.Used) EndLongPress();
    }

    private static void DrawLongPressRing()
    {
        if (LongPress == LongPressState.Idle || Scene is not { } scene) return;
        bool cancelled = LongPress == LongPressState.Cancelled;
        if (!cancelled && (Host.Input.Touches.Count > 1 || !SceneTaps.IsTapStill()))
        {
            EndLongPress();
            return;
        }
        float time = (float)Host.Clock.Time - SceneTaps.PointerDownTime;
        if (time < RingStart) return;
        if (time > RingEnd || LongPress == LongPressState.Pressed && !PickTarget(scene))
        {
            SetLongPressState(LongPressState.Idle);
            return;
        }
        if (!cancelled)
        {
            float progress = (time - RingStart) / (RingEnd - RingStart);
            ringRadius = Util.Lerp(1, 0.1f, progress) * ScreenRenderer.MillimetresToUnits(RingMillimetres);
            ringAlpha = 1 - progress;
        }
        DrawRing(cancelled);
    }

    /// <summary>False when the finger is on no part.</summary>
    private static bool PickTarget(ModelScene scene)
    {
        target = scene.Taps.PickPartAtPointer(resolve: false, direct: false, 0xFFFF);
        if (target == null || target.Get<PartHighlight>() != null) return false;
        pressedPoint = SceneTaps.PickPoint;
        LongPress = LongPressState.TargetShown;
        return true;
    }

    private static void DrawRing(bool cancelled)
    {
        // It stays on the part while the camera moves.
        if (Host.Scene.MainCamera?.WorldToScreen(pressedPoint) is not { } pixel) return;
        Vector2 centre = ScreenRenderer.ScreenToGui(pixel.X, pixel.Y);
        var color = new Color(1, 1, 1, ringAlpha * 0.8f);
        if (cancelled)
        {
            color = new(1, 0.5f, 0.5f, color.A * (1 - fadeTime / CancelTime));
            fadeTime += Host.Clock.FrameTime;
            if (fadeTime >= CancelTime) SetLongPressState(LongPressState.Idle);
        }
        var ring = new Rect(centre.X - ringRadius, centre.Y - ringRadius, 2 * ringRadius, 2 * ringRadius);
        ScreenRenderer.DrawTexture(ring, null, ScreenRenderer.ViewModuleTexture, color);
    }

    private static void EndLongPress()
    {
        if (LongPress != LongPressState.TargetShown)
        {
            SetLongPressState(LongPressState.Idle);
            return;
        }
        LongPress = LongPressState.Cancelled;
        fadeTime = 0;
        ShowHintOnce();
    }

    /// <summary>Who lets go too early may not know what the ring is for.</summary>
    private static void ShowHintOnce()
    {
        if (!SceneHud.IsNewHint(GestureHints.LongPress)) return;
        string hint = Gui.LookupString("hint_long_press", forceCaption: false, out bool found);
        if (!found || hint == NoHint) return;
        Gui.ShowToast(hint, HorizontalAnchor.Centre, -1, 30, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow, 5, HintToast, 20, 10, ToastMode.Replace);
    }
}
