using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

/// <summary>What a press on the view does, and its release.</summary>
public partial class SceneTaps(ModelScene scene)
{
    internal const int AllLayers = 0xFFFF;

    /// <summary>Seconds that a finger rests on a part before the camera goes there.</summary>
    private const float LongPressTime = 0.3f;

    /// <summary>Seconds in which a second tap at the same place means the same part.</summary>
    private const double RepeatTime = 2;

    /// <summary>Unix time of the tap before.</summary>
    private double lastTapTime;

    // Where and when a tap has sent the current part off.
    private Vector2 actPointer;
    private double actTime;

    // What the player has chosen with the last tap that chose, and where: the camera may have gone to it since.
    private SceneObject? tappedPart;
    private Vector2 tappedAt;

    /// <summary>The press has done something already: its release does nothing more.</summary>
    private bool tapConsumed;

    /// <summary>A press on the view waits for its release.</summary>
    private static bool TapPending { get; set; }

    /// <summary>Of the last press on the view, in seconds of the engine's clock.</summary>
    public static float PointerDownTime { get; private set; } = -1;

    /// <summary>The pointer hasn't gone so far that its release would be no tap: what doesn't turn the model yet is one.</summary>
    public static bool IsTapStill() => UiManager.Instance.Input.DragDistanceMm < GameDefs.OrbitTravelMin
        && UiManager.Instance.Input.DragDistanceMillimetres() < GameDefs.TapThreshold;

    /// <summary>The release won't count as a tap.</summary>
    /// <param name="force">Even when the pointer has hardly moved.</param>
    public static void CancelPendingTap(bool force)
    {
        if (ModelScene.Instance is not { Activity: not (SceneActivity.Operate or SceneActivity.Paint or SceneActivity.Compare) }) return;
        if (force || !IsTapStill()) TapPending = false;
    }

    internal void ConsumeTap() => tapConsumed = true;

    /// <summary>Of a press on the model before.</summary>
    internal static void Forget() => (TapPending, PointerDownTime, PickPoint, LastPickHit) = (false, -1, default, default);

    private static bool IsPointerOverGui()
    {
        Vector2 pointer = ScreenRenderer.PointerPosition;
        return UiManager.Instance.IsPointOverGui(pointer.X, pointer.Y);
    }

    internal void StepPointer()
    {
        if (DevConsole.IsActive) return;
        if (InputFacade.ButtonWentDown(0))
        {
            scene.Hud.NoticeTouch();
            OnPointerDown();
        }
        if (InputFacade.ButtonWentUp(0))
        {
            scene.Run.RateWindowTaps.Add(1);
            scene.Run.TapCount.Add(1);
            HandleTap();
        }
        else if (TapPending && !InputFacade.IsButtonHeld(0))
        {
            // Its release was for the console or another program, or the system took the finger.
            TapPending = false;
            scene.Operation.ReleaseTrigger();
        }
        if (IsLongPressCandidate() && Host.Clock.Time - PointerDownTime >= LongPressTime) ModelViewModule.LongPressFocus();
    }

    private void OnPointerDown()
    {
        if (scene.HasViewFlag(ViewFlags.Blocked) || IsPointerOverGui()) return;
        TapPending = true;
        PointerDownTime = (float)Host.Clock.Time;
        if (IsLongPressCandidate()) ModelViewModule.SetLongPressState(LongPressState.Pressed);
        if (scene.Activity == SceneActivity.Paint) return;
        tapConsumed = false;
        if (scene.TimingDrill.StopsByPress()) return;
        if (IsActRepeated()) scene.Hud.HandleControl(ElementId.MovePart, ActivationKind.Pressed);
        else if (scene.Activity == SceneActivity.Operate && !scene.HasViewFlag(ViewFlags.Inspect)) scene.Operation.PressOnFirearm();
    }

    private void HandleTap()
    {
        if (!TapPending) return;
        double now = Util.UnixTimeNow(), sinceLast = now - lastTapTime;
        lastTapTime = now;
        TapPending = false;
        ModelViewModule.PointerReleased();
        if (tapConsumed || scene.Activity == SceneActivity.Challenge) return;
        if (scene.Activity == SceneActivity.Paint)
        {
            scene.PaintScreen?.PickOnModel();
            return;
        }
        bool releasesTrigger = scene.Activity == SceneActivity.Operate && scene.Operation.TriggerHeld;
        if (releasesTrigger ? scene.HasViewFlag(ViewFlags.Blocked) : !IsTapHeard()) return;
        if (SceneHud.TapOnCube()) return;
        if (scene.Activity == SceneActivity.Compare) scene.Comparison?.SubmitGuess(ScreenRenderer.PointerPosition.X < ScreenRenderer.ScreenWidth / 2f ? 0 : 1);
        else if (scene.Activity == SceneActivity.Operate) scene.Operation.TapOnFirearm();
        else if (scene.Moves.MovingParts.Count > 0 && !scene.IsSpeedDrill()) scene.Run.NoteTapWhileMoving();
        else TapOnPart(sinceLast);
    }

    /// <summary>The view takes taps now, and this release is one. While an undo is on its way, another part would get in its way.</summary>
    private bool IsTapHeard() => !scene.HasViewFlag(ViewFlags.Blocked) && IsTapStill() && !scene.IsPaused() && !IsPointerOverGui()
        && !ModelScene.IsMessageQueued(MessageSubId.ActivityStart) && !ModelScene.IsMessageQueued(MessageSubId.Undo);

    /// <summary>The first tap points a part out, the second one sends it off.</summary>
    private void TapOnPart(double sinceLastTap)
    {
        if (IsChoiceRepeated(sinceLastTap))
        {
            SendOff();
            return;
        }
        if (PickPartAtPointer(resolve: true, direct: false, AllLayers)?.Get<ModelPart>() is not { } part) return;
        if (scene.IsSpeedDrill() && scene.Moves.IsPartMoving(part.Object)) return;
        part.TapPoint = part.Transform.PointToLocal(PickPoint);
        part.LastPickFrame = Host.Clock.Frame;
        if (part.Object != scene.Selection.CurrentPartObject)
        {
            scene.Selection.SelectPart(part.Object);
            (tappedPart, tappedAt) = (part.Object, ScreenRenderer.PointerPosition);
            UiManager.Instance.Sounds.PlayPartSound();
            if (scene.IsSpeedDrill() && scene.Selection.CurrentPartDetachable) scene.Moves.ActOnCurrentPart();
        }
        else if (scene.Selection.CurrentPartDetachable) SendOff();
        else if (scene.IsTimingDrill() && sinceLastTap < SettingsModule.TapOption.GetFloat())
            scene.Hud.HandleControl(ElementId.MovePart, ActivationKind.Clicked);
    }

    /// <summary>Another tap at the same place hurries the part on.</summary>
    private void SendOff()
    {
        (actTime, actPointer) = (Util.UnixTimeNow(), ScreenRenderer.PointerPosition);
        scene.Moves.ActOnCurrentPart();
    }

    /// <summary>Who taps twice at one place means one part, even when the camera has moved it away from there.</summary>
    private bool IsChoiceRepeated(double sinceLastTap) =>
        scene.Selection.CurrentPartDetachable && scene.Selection.CurrentPartObject == tappedPart && sinceLastTap < RepeatTime && IsPointerStillAt(tappedAt);

    /// <summary>Whoever can't wait taps once more at the same place while the part is on its way.</summary>
    private bool IsActRepeated() =>
        scene.Moves.MovingParts.Count > 0 && scene.Activity is SceneActivity.TimedStripAndAssemble or SceneActivity.StripAndAssemble or SceneActivity.Disassemble or SceneActivity.Assemble
        && Util.UnixTimeNow() - actTime < GameDefs.DoubleTapSeconds && IsPointerStillAt(actPointer);

    private static bool IsPointerStillAt(Vector2 place) =>
        Vector2.Distance(ScreenRenderer.PointerPosition, place) < ScreenRenderer.MillimetresToUnits(GameDefs.DoubleTapDistance);

    private bool IsLongPressCandidate() => TapPending && Host.Input.Touches.Count == 1 && IsTapStill() && !scene.IsPaused()
        && scene.Activity is not (SceneActivity.Operate or SceneActivity.Paint or SceneActivity.Compare);
}
