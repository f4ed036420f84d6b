using System.Text;

namespace Lockwork.Game.Foundation;

// The table of commands, and how a line becomes calls of them. A line holds statements with semicolons between;
// a statement is a command and its arguments. Commands may have a group, and the current group needn't be typed.
public sealed partial class DevConsole
{
    private const char GroupSeparator = ConsoleCommand.GroupSeparator;

    /// <summary>Aliases and scripts that call each other; more of them can only be a circle.</summary>
    private const int MostNested = 16;

    /// <summary>Brighter than what the commands answer.</summary>
    private const uint TypedColor = 0xFF00FFFF;

    private readonly SortedList<string, ConsoleCommand> commands = new(ConsoleCommand.Order);
    private readonly SortedSet<string> groups = new(StringComparer.InvariantCulture);
    private readonly Dictionary<string, string> aliases = [];
    private readonly List<string> history = [];
    private CommandId lastAutomaticId = (CommandId)0xFFFF;
    private string currentGroup = "";
    private int scriptDepth;
    private int nested;
    private bool isCircle;
    private bool fromContent;

    /// <summary>Shows the statement that was typed last.</summary>
    private TextBlock? echoedLine;

    /// <summary>What was typed, the oldest first.</summary>
    public IReadOnlyList<string> History => history;

    /// <param name="name">Lower case, with at most one group in front.</param>
    /// <param name="forContent">A model's description may run it. Only for what changes nothing that is stored.</param>
    /// <returns>None when there is such a command already, or when the name won't do.</returns>
    public static CommandId AddCommand(string name, CommandModule owner, CommandId id, bool forContent = false) =>
        Instance.Register(name, owner, id, forContent);

    /// <summary>Runs the statements of one line.</summary>
    /// <param name="echo">It was typed, so it is shown and remembered.</param>
    public void Submit(string line, bool echo)
    {
        if (nested == 0) isCircle = false;
        if (nested == MostNested && !isCircle)
        {
            isCircle = true;
            LogPlain("Given up: the commands call each other in a circle, last with " + line);
        }
        if (isCircle) return;
        nested++;
        try
        {
            foreach (string statement in Util.SplitStatements(line))
                if (!Run(statement, echo) || isCircle) break;
        }
        finally
        {
            nested--;
        }
    }

    /// <summary>Runs a script: each line as if it was typed, but silently, and the same whatever group is current.</summary>
    public void SubmitLines(string text)
    {
        string group = currentGroup;
        currentGroup = "";
        scriptDepth++;
        try
        {
            foreach (string line in text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries)) Submit(line, echo: false);
        }
        finally
        {
            scriptDepth--;
            currentGroup = group;
        }
    }

    /// <summary>
    /// Runs a script out of a model's description. That may come from the network, so only commands registered for it
    /// run, and what it sets isn't stored.
    /// </summary>
    public void SubmitContentLines(string text)
    {
        bool wasFromContent = fromContent;
        fromContent = true;
        try
        {
            SubmitLines(text);
        }
        finally
        {
            fromContent = wasFromContent;
        }
    }

    public void SetGroupEnabled(string group, bool on)
    {
        foreach (ConsoleCommand command in commands.Values)
            if (command.Group == group) command.Enabled = on;
    }

    private CommandId Register(string name, CommandModule owner, CommandId id, bool forContent)
    {
        if (id == CommandId.Automatic) id = ++lastAutomaticId;
        if (commands.ContainsKey(name)) return CommandId.None;
        string[] pieces = name.Split(GroupSeparator, StringSplitOptions.RemoveEmptyEntries);
        if (pieces.Length > 2)
        {
            AppLog.LogError($"The command {name} has {pieces.Length - 1} groups");
            return CommandId.None;
        }
        commands.Add(name, new ConsoleCommand(name, owner, id, forContent));
        if (pieces.Length == 2) groups.Add(pieces[0].ToLowerInvariant());
        return id;
    }

    /// <summary>False ends the line.</summary>
    private bool Run(string statement, bool echo)
    {
        bool prefixed = AddGroup(ref statement);
        if (echo) Echo(statement);
        string[] words = Util.SplitQuoted(statement);
        string word = words is [var first, ..] ? first.ToLowerInvariant() : statement;

        if (word is [.. var group, GroupSeparator] && !group.Contains(GroupSeparator)) EnterGroup(group);
        else if (Find(word, prefixed) is { } command)
        {
            // Remembered before it runs: when it fails, it can be mended and tried again.
            if (echo) Remember(Rewrite(command, words));
            Execute(command, words);
            return true;
        }
        else if (aliases.TryGetValue(word, out string? text))
        {
            Submit(text, echo: false);
            return false;
        }
        else LogPlain("There is no command " + word);
        if (echo) Remember(statement);
        return true;
    }

    /// <summary>Puts the current group in front, unless the statement names one. A colon alone in front stands for no group.</summary>
    private bool AddGroup(ref string statement)
    {
        int colon = statement.IndexOf(GroupSeparator), blank = statement.IndexOfAny([' ', '\t']);
        if (colon >= 0 && (blank < 0 || colon < blank))
        {
            if (colon == 0 && statement.Length > 1) statement = statement[1..];
            return false;
        }
        if (currentGroup.Length == 0) return false;
        statement = currentGroup + GroupSeparator + statement;
        return true;
    }

    private void EnterGroup(string group)
    {
        if (group.Length == 0 || groups.Contains(group)) currentGroup = group;
        else LogPlain("There is no group " + group);
    }

    /// <summary>Commands without a group can be reached from within one.</summary>
    private ConsoleCommand? Find(string word, bool prefixed) =>
        commands.GetValueOrDefault(word) ?? (prefixed ? commands.GetValueOrDefault(word[(word.IndexOf(GroupSeparator) + 1)..]) : null);

    private void Execute(ConsoleCommand command, string[] words)
    {
        if (!command.Enabled) LogPlain($"{command.Name} is switched off");
        else if (fromContent && !command.ForContent) LogPlain($"A model may not run {command.Name}");
        else
        {
            try
            {
                command.Owner.ExecuteCommand(command, words);
            }
            catch (Exception error)
            {
                // The report goes to the engine's log; whoever typed the command looks here.
                LogPlain($"{command.Name} failed: {error.Message}");
                throw;
            }
        }
    }

    private void Echo(string statement)
    {
        AddLine(statement, TypedColor);
        echoedLine = lines[^1];
        LogTyped(statement);
    }

    private void Remember(string statement)
    {
        history.Add(statement);
        LogTyped(statement);
    }

    private void LogTyped(string statement)
    {
        if (echoToLog.GetBool()) AppLog.LogInfo("> " + statement);
    }

    /// <summary>As it can be typed again: with the command's full name, and quotes where an argument needs them.</summary>
    private static string Rewrite(ConsoleCommand command, string[] words)
    {
        var text = new StringBuilder(command.Name);
        foreach (string word in words.AsSpan(1))
        {
            bool quoted = word.Length == 0 || word.AsSpan().ContainsAny(" ;");
            text.Append(Util.FieldSeparator).Append(quoted ? $"\"{word}\"" : word);
        }
        return text.ToString();
    }

    private void ListGroups(string[] arguments)
    {
        foreach (string group in groups) LogPlain(group);
    }

    private void ChangeAlias(string[] arguments)
    {
        // Stands for a double quote, which would end the alias's own text.
        const char innerQuote = '\'';
        const uint color = 0x40FFFFFF;

        if (arguments.Length == 0)
        {
            LogPlain("Give a name and a text in quotes: the name then stands for the text");
            LogPlain("Single quotes in the text become double ones");
            LogPlain("Give a name alone to remove it");
            return;
        }
        string name = arguments[0].ToLowerInvariant();
        bool removed = aliases.Remove(name);
        if (removed) Log("Removed the alias " + name, 0, color);
        else if (arguments.Length == 1) Log("There is no alias " + name, 0, color);
        if (arguments.Length == 1) return;
        string text = arguments[1].Replace(innerQuote, '"');
        aliases.Add(name, text);
        Log($"{name} now stands for \"{text}\"", 0, color);
    }
}
