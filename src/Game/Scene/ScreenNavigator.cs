namespace Lockwork.Game.Scene;

/// <summary>
/// Knows which screen of the model scene is shown and which ones lie below it, and sends the scene messages that come
/// later. The main screens have a history of their own.
/// </summary>
public abstract class ScreenNavigator : ModelRig
{
    public SceneScreen CurrentScreen { get; internal set; }

    /// <summary>The screens below the current one; the last of them is the nearest.</summary>
    public SceneScreen[] ScreenStack { get; } = new SceneScreen[8];

    /// <summary>How many places of the stack are taken.</summary>
    public int StackDepth { get; internal set; }

    /// <summary>Hears for the scene what controls, runs and the queue tell.</summary>
    public static CommandModule GetViewModule() => MessageTarget ??= new ModelViewModule();

    // The stack. What can't be done gives -1 and changes nothing.

    /// <summary>Whoever shows another screen leaves a way back first.</summary>
    public int PushScreen() => PushScreenId(CurrentScreen);

    private int PushScreenId(SceneScreen screen)
    {
        if (StackDepth == ScreenStack.Length) return Refuse();
        ScreenStack[StackDepth++] = screen;
        return 0;
    }

    public int DropTopScreen()
    {
        if (StackDepth == 0) return Refuse();
        StackDepth--;
        return 0;
    }

    /// <summary>Goes back so many screens and builds the one that it comes to; 0 builds the current one anew.</summary>
    public int PopScreens(int count)
    {
        if (StackDepth == 0) return Refuse();
        for (; count > 0 && StackDepth > 0; count--) CurrentScreen = ScreenStack[--StackDepth];
        GetViewModule().RebuildScreens(reset: false);
        return 0;
    }

    /// <summary>It is shown, or there is a way back to it.</summary>
    private bool IsScreenInHistory(SceneScreen screen) =>
        screen == CurrentScreen || Array.IndexOf(ScreenStack, screen, 0, StackDepth) >= 0;

    private static bool IsActivityViewScreen(SceneScreen screen) => screen is SceneScreen.TakeApartView or SceneScreen.AssembleView;

    /// <summary>The model itself is shown, and no dialog of the scene.</summary>
    public bool IsInActivityView() => IsActivityViewScreen(CurrentScreen);

    public override bool IsPaused() => IsScreenInHistory(SceneScreen.StartMenu) || IsScreenInHistory(SceneScreen.FirstUseHelp);

    // Messages to the scene itself. They wait while a dialog is open, but for those that are meant for that time.

    /// <param name="delay">Seconds.</param>
    public static uint PostMessage(float delay, MessageSubId subId, int value = 0, MessageSender? sender = null) =>
        Post(delay, subId, value, MessageQueue.SceneGroup, sender);

    /// <summary>Comes while a dialog is open.</summary>
    public static uint PostDialogMessage(float delay, MessageSubId subId, int value = 0, MessageSender? sender = null) =>
        Post(delay, subId, value, MessageQueue.SceneDialogGroup, sender);

    public static bool IsMessageQueued(MessageSubId subId) => MessageQueue.Instance.FindPending(subId, MessageQueue.SceneGroup) != 0;

    public static bool IsDialogMessageQueued(MessageSubId subId) => MessageQueue.Instance.FindPending(subId, MessageQueue.SceneDialogGroup) != 0;

    /// <summary>Lets a message that waits wait all its time again; false when there is none.</summary>
    public static bool RestartPendingMessage(MessageSubId subId)
    {
        if (MessageQueue.Instance.Find(MessageQueue.Instance.FindPending(subId, MessageQueue.SceneGroup)) is not { } message) return false;
        message.Countdown = message.Interval;
        return true;
    }

    public static void CancelMessage(MessageSubId subId) => MessageQueue.Instance.CancelBySubId(subId);

    /// <summary>Once, from the scene's start.</summary>
    public void Initialize()
    {
        InitRenderers();
        PushScreen();
    }

    /// <summary>Once a frame: messages that are due, tasks, and moving parts.</summary>
    public void UpdateFrame()
    {
        bool isDialogOpen = UiManager.Instance.CurrentLayer != 0;
        MessageQueue.Instance.Tick(Util.ClockDelta(), isDialogOpen ? MessageQueue.SceneDialogGroup : MessageQueue.SceneGroup);
        NamedFlagList.Instance.StepAll();
        StepRuns();
    }

    private static uint Post(float delay, MessageSubId subId, int value, uint group, MessageSender? sender) =>
        MessageQueue.Instance.Post(GetViewModule(), delay, subId, value, group: group, sender: sender);

    private static int Refuse()
    {
        Util.Assert(false);
        return -1;
    }
}
