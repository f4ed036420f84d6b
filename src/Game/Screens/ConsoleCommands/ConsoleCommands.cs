namespace Lockwork.Game.Screens;

/// <summary>Console commands of the main screens.</summary>
public sealed partial class ConsoleCommands(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    internal Dictionary<CommandId, CommandRow> Rows => field ??=
        new[] { reportCommands, itemCommands, playerCommands, testerCommands, administratorCommands, machineCommands, platformCommands }
            .SelectMany(rows => rows).ToDictionary(row => row.Id);

    /// <summary>Once, at the start.</summary>
    public void RegisterConsoleCommands()
    {
        foreach (CommandRow row in Rows.Values) DevConsole.AddCommand(row.Name, app.MainScreen, row.Id);
        new ShareRateCommands().Register();
    }

    /// <param name="arguments">The first is the command's own word.</param>
    public void HandleConsoleCommand(ConsoleCommand command, string[] arguments)
    {
        if (!Rows.TryGetValue(command.Id, out CommandRow? row)) return;
        if (!row.Anywhere && app.CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage)) DevConsole.Log("Only on the map, or on a firearm's page");
        else if (HasRight(row.Right)) row.Run(arguments[1..]);
    }

    /// <summary>Opens the groups of commands that the player may use.</summary>
    public void UpdateConsoleFlags()
    {
        bool tests = HasRight(CommandRight.Tester);
        DevConsole.Instance.SetGroupEnabled(CommandRow.Testers, tests);
        DevConsole.Instance.SetGroupEnabled(CommandRow.Administrators, HasRight(CommandRight.Administrator));
        DevConsole.OverrideVariable(AppController.CardDetailsVariable.Key, release: tests, ConsoleVariable.Off);
    }

    private bool HasRight(CommandRight right) => right switch
    {
        CommandRight.Tester => app.IsDeveloperSwitchOn,
        CommandRight.Administrator => app.AdministratorRight.IsNonZero(),
        _ => true,
    };

    private CommandRow Ask(CommandId id, ServerRequestKind kind, CommandRight right = CommandRight.None) => new(id, _ => app.Server.PostServerRequest(kind), right);

    /// <summary>A question to the server about an item.</summary>
    private CommandRow AskAboutItem(CommandId id, ServerRequestKind kind, CommandRight right = CommandRight.None) => new(id, words =>
    {
        if (NamedItem(words) is { } item) app.Server.PostServerRequest(kind, (Keys.Item, Pairs.Text(item.Id)));
    }, right);

    /// <summary>By number or key; without a word the chosen one. Says so when there is none.</summary>
    private WeaponModel? NamedItem(string[] words)
    {
        WeaponModel? item = words is not [var name, ..] ? app.Items.GetSelectedItem()
            : Util.TryParseInt(name, out int id) ? app.Items.GetItem(id) : app.Items.FindItemByName(name);
        if (item == null) DevConsole.Log("There is no such item");
        return item;
    }
}
