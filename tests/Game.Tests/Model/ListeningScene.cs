namespace Lockwork.Game.Tests.Model;

/// <summary>A model's scene that notes what it is told, instead of doing it.</summary>
internal class ListeningScene : ModelScene
{
    public List<(MessageId Id, int Value, MessageArg? Arg)> Messages { get; } = [];

    /// <summary>Frames whose rules were run, with their direction.</summary>
    public List<(int Frame, int Amount)> RuleFrames { get; } = [];

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        Messages.Add((id, value, arg));
        return 0;
    }

    public override int RunPartRules(int value, string key, bool forced, float amount, bool log)
    {
        RuleFrames.Add((value, (int)amount));
        return 0;
    }
}
