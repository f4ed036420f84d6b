namespace Lockwork.Game.Paint;

/// <summary>Hears for the open workshop what the gallery answers, and what the console asks.</summary>
public sealed class PaintWorkshopModule : CommandModule
{
    private static PaintWorkshopScreen? Screen => ModelScene.Instance?.PaintScreen;

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) =>
        Screen?.HandleMessage(id, subId, sender, value, arg) ?? 0;

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments) => Screen?.ExecuteCommand(arguments);
}
