namespace Lockwork.Game.App;

// Console commands of the main screens.
public partial class AppController
{
    internal static readonly Dictionary<CommandId, CommandRow> Commands =
        new[] { reportCommands, itemCommands, playerCommands, testerCommands, administratorCommands, machineCommands, platformCommands }
            .SelectMany(rows => rows).ToDictionary(row => row.Id);

    /// <summary>Non-zero for players who test the game. Set by the login answer.</summary>
    public ProtectedInt TesterRight { get; } = new(0);

    /// <summary>Non-zero for those who run it.</summary>
    public ProtectedInt AdministratorRight { get; } = new(0);

    /// <summary>Once, at the start.</summary>
    public void RegisterConsoleCommands()
    {
        foreach (CommandRow row in Commands.Values) DevConsole.AddCommand(row.Name, MainScreen, row.Id);
        new ShareRateCommands().Register();
    }

    /// <param name="arguments">The first is the command's own word.</param>
    public void HandleConsoleCommand(ConsoleCommand command, string[] arguments)
    {
        if (!Commands.TryGetValue(command.Id, out CommandRow? row)) return;
        if (!row.Anywhere && CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage)) DevConsole.Log("Only on the map, or on a firearm's page");
        else if (HasRight(row.Right)) row.Run(this, arguments[1..]);
    }

    /// <summary>Opens the groups of commands that the player may use.</summary>
    public void UpdateConsoleFlags()
    {
        bool tests = HasRight(CommandRight.Tester);
        DevConsole.Instance.SetGroupEnabled(CommandRow.Testers, tests);
        DevConsole.Instance.SetGroupEnabled(CommandRow.Administrators, HasRight(CommandRight.Administrator));
        DevConsole.OverrideVariable(CardDetailsVariable.Key, release: tests, ConsoleVariable.Off);
    }

    private bool HasRight(CommandRight right) => right switch
    {
        CommandRight.Tester => TesterRight.IsNonZero(),
        CommandRight.Administrator => AdministratorRight.IsNonZero(),
        _ => true,
    };

    /// <summary>By number or key; without a word the chosen one. Says so when there is none.</summary>
    private WeaponModel? NamedItem(string[] words)
    {
        WeaponModel? item = words is not [var name, ..] ? GetSelectedItem() : Util.TryParseInt(name, out int id) ? GetItem(id) : FindItemByName(name);
        if (item == null) DevConsole.Log("There is no such item");
        return item;
    }

    /// <summary>For commands that can't do without one.</summary>
    private static CommandRow WithText(CommandId id, Action<AppController, string> run, CommandRight right = CommandRight.None, bool anywhere = false) =>
        new(id, (app, words) =>
        {
            if (words.Length == 0) DevConsole.Log("Something is missing behind the command");
            else run(app, string.Join(' ', words));
        }, right, anywhere);

    /// <summary>A question to the server about an item.</summary>
    private static CommandRow AskAboutItem(CommandId id, ServerRequestKind kind, CommandRight right) => new(id, (app, words) =>
    {
        if (app.NamedItem(words) is { } item) app.PostServerRequest(kind, [Keys.Item], [Pairs.Text(item.Id)]);
    }, right);

    private static CommandRow Ask(CommandId id, ServerRequestKind kind, CommandRight right = CommandRight.None) =>
        new(id, (app, _) => app.PostServerRequest(kind), right);
}
