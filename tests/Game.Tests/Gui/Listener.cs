namespace Lockwork.Game.Tests.Gui;

/// <summary>Owns the controls of a test and writes down what it hears of them.</summary>
internal sealed class Listener : CommandModule
{
    /// <summary>Since it was last asked.</summary>
    private readonly List<string> heard = [];

    /// <summary>Objects to these messages.</summary>
    public HashSet<MessageId> Vetoes { get; } = [];

    /// <summary>Runs with each activation.</summary>
    public Action<ElementId>? Activated { get; set; }

    /// <summary>Makes a listener the current module of an empty screen.</summary>
    public static Listener On(TestGame game)
    {
        game.Gui.ClearAllControls();
        var listener = new Listener();
        UiManager.CurrentModule = listener;
        game.Step();
        listener.Heard();
        return listener;
    }

    public string[] Heard()
    {
        string[] news = [.. heard];
        heard.Clear();
        return news;
    }

    public override void ControlActivated(ElementId element, ActivationKind kind)
    {
        heard.Add($"{kind} {(int)element}");
        Activated?.Invoke(element);
    }

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        heard.Add(arg is TextArg text ? $"{id} {value} {text.Text}" : $"{id} {value}");
        return Vetoes.Contains(id) ? 1 : 0;
    }
}
