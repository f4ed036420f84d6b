namespace Lockwork.Game.Screens;

/// <summary>Owns every screen outside the 3D view, and hands what happens there to the controller.</summary>
public sealed class MainScreenMode : DownloadProgressModule
{
    /// <summary>All open screens are being built anew; only then may a page build a layer that exists.</summary>
    public static bool IsRebuilding { get; private set; }

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) =>
        AppController.Instance?.HandleMessage(id, subId, sender, value, arg) ?? 0;

    public override bool AllowsFindShortcut() => AppController.Instance?.CurrentScreen is ScreenId.Catalogue or ScreenId.ItemPage;

    public override void ControlActivated(ElementId element, ActivationKind kind, bool flag = false) =>
        AppController.Instance?.HandleControl(element, kind, flag ? 1 : 0);

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments) =>
        AppController.Instance?.HandleConsoleCommand(command, arguments);

    public override void RebuildScreens(bool reset, bool flag = false)
    {
        IsRebuilding = reset;
        AppController.Instance?.RebuildOpenScreens(reset, animate: flag);
        IsRebuilding = false;
    }

    /// <summary>The next frame that needs the first dialogs' surroundings makes them anew.</summary>
    public void ResetHeader() { }

    /// <summary>A new game in the same process rebuilds nothing yet.</summary>
    internal static void Reset() => IsRebuilding = false;
}
