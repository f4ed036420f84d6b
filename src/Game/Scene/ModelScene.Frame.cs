using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// What the scene does in each frame, and with taps. Of its activities there is only the selecting of parts yet.
public partial class ModelScene
{
    /// <summary>Seconds that a finger rests on a part before the camera goes there.</summary>
    private const float LongPressTime = 0.3f;

    /// <summary>Those that were given since the game started.</summary>
    public static GestureHints GestureHints { get; set; }

    /// <summary>Width of the pictures that are taken of a model, in pixels.</summary>
    public static int CaptureWidth { get; set; } = 1024;

    /// <summary>A press on the view waits for its release.</summary>
    public static bool TapPending { get; private set; }

    /// <summary>Of the last press on the view, in seconds of the engine's clock.</summary>
    public static float PointerDownTime { get; private set; } = -1;

    /// <summary>The pointer hasn't gone so far that its release would be no tap.</summary>
    public static bool IsTapStill() => !(ViewerCamera.Instance?.DragDistance >= ScreenRenderer.TapTolerance);

    /// <summary>The release won't count as a tap.</summary>
    /// <param name="force">Even when the pointer has hardly moved.</param>
    public static void CancelPendingTap(bool force)
    {
        if (Instance is not { Activity: not (SceneActivity.Operate or SceneActivity.Paint or SceneActivity.Compare) }) return;
        if (force || !IsTapStill()) TapPending = false;
    }

    /// <summary>Called by the view camera, which has no other scene to step.</summary>
    public void Tick()
    {
        if (!IsSetUp) return;
        if (Renderers.Length > 0 && Util.SecondsSinceClockStart() - lastClipFitTime > ClipFitPause) FitCameraClipPlanes();
        if (InputFacade.ButtonWentDown(0)) OnPointerDown();
        if (InputFacade.ButtonWentUp(0)) HandleTap();
        if (IsLongPressCandidate() && Host.Clock.Time - PointerDownTime >= LongPressTime) ModelViewModule.LongPressFocus();
        if (!lightsApplied) ApplyLightSettings();
        lightsApplied = true;
        ApplySceneLighting();
    }

    /// <summary>Points a part out, in place of the one before; null for none.</summary>
    public void SelectPart(SceneObject? thing)
    {
        if (thing == CurrentPartObject) return;
        foreach (ModelNode node in OutlinedNodes) node.ClearEdgeBits(EdgeBits.Pulsing | EdgeBits.Selected);
        OutlinedNodes.Clear();
        CurrentPartObject?.Get<ModelPart>()?.SetStateFlag(NodeFlags.Highlighted, false);
        CurrentPartObject = thing;
        if (thing?.Get<ModelPart>() is not { } part) return;
        SelectionCount++;
        part.SetStateFlag(NodeFlags.Highlighted, true);
        MarkPartOutline(part, EdgeBits.Selected);
    }

    /// <summary>Makes the controls of a screen.</summary>
    public void BuildScreen(SceneScreen screen, string text) { }

    /// <summary>Goes to a screen; whoever wants a way back pushes the current one first.</summary>
    public bool ShowScreen(SceneScreen screen, string text = "")
    {
        CurrentScreen = screen;
        BuildScreen(screen, text);
        return true;
    }

    public virtual int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => 0;

    public void HandleControl(ElementId element, ActivationKind kind, bool flag, string text) { }
    public void SubmitActivityResult() { }

    public void ExecuteConsoleCommand(ConsoleCommand command, string[] arguments) { }

    private static bool IsPointerOverGui()
    {
        var pointer = ScreenRenderer.PointerPosition;
        return UiManager.Instance.IsPointOverGui(pointer.X, pointer.Y);
    }

    private void OnPointerDown()
    {
        if (HasViewFlag(ViewFlags.Blocked) || IsPointerOverGui()) return;
        TapPending = true;
        PointerDownTime = (float)Host.Clock.Time;
        if (IsLongPressCandidate()) ModelViewModule.SetLongPressState(LongPressState.Pressed);
    }

    private void HandleTap()
    {
        if (!TapPending) return;
        TapPending = false;
        ModelViewModule.PointerReleased();
        if (HasViewFlag(ViewFlags.Blocked) || !IsTapStill() || IsPointerOverGui()) return;
        if (PickPartAtPointer(resolve: true, direct: false, 0xFFFF)?.Get<ModelPart>() is not { } part) return;
        part.LastPickFrame = Host.Clock.Frame;
        SelectPart(part.Object);
    }

    /// <summary>The scene introduces the next activity, if the controller has something to say about it.</summary>
    public static bool IntroPending { get; set; } = true;

    public void OpenStartMenu() { }

    /// <summary>Begins the activity, or begins it again.</summary>
    public void ResetActivity() { }

    /// <summary>Parts that count, on the whole model.</summary>
    public int CheckPartList() => Parts.Count(part => part.IsFixedSubpart());

    private bool IsLongPressCandidate() => TapPending && Host.Input.Touches.Count == 1 && IsTapStill()
        && Activity is not (SceneActivity.Operate or SceneActivity.Paint or SceneActivity.Compare);
}
