/*
 * Works out the text that the input line offers as its completion. Setting InputText calls
 * SuggestionFor, and AcceptSuggestion later puts the result into the line. Complete looks through
 * the commands, or passes a text with a blank inside on to CompleteVariable; group names come
 * last. An empty string means that there is nothing to offer.
 */
namespace Lockwork.Game.Foundation;

// What the input line may become: the first command, variable or group that begins like it.
public sealed partial class DevConsole
{
    private string SuggestionFor(string input)
    {
        // An empty text would match the first command, as every name begins with it.
        if (input.Length == 0) return "";
        if (!input.EndsWith(GroupSeparator))
        {
            bool namesGroup = input.Contains(GroupSeparator);
            // The current group goes first. Within a group "ui", "cl" is tried as "ui:cl" and
            // offered without "ui:", which Run adds again.
            string found = !namesGroup && currentGroup.Length > 0
                ? Complete(currentGroup + GroupSeparator + input, stripGroup: true)
                : "";
            if (found.Length == 0) found = Complete(input, stripGroup: !namesGroup);
            if (found.Length > 0) return found;
        }
        foreach (string group in groups)
            if (group.StartsWith(input, StringComparison.Ordinal) && HasCommandGroup(group)) return group + GroupSeparator;
        return "";
    }

    /// <summary>Empty when nothing begins so.</summary>
    private string Complete(string text, bool stripGroup)
    {
        text = text.Trim();
        // A blank left after trimming means that an argument has begun.
        if (text.Contains(' ')) return CompleteVariable(text);
        bool namesGroup = NamesGroup(text);
        foreach (ConsoleCommand command in commands.Values)
        {
            // Commands of a group are passed over until the text names a group.
            if (!command.Enabled || NamesGroup(command.Name) && !namesGroup) continue;
            if (!command.Name.StartsWith(text, StringComparison.Ordinal)) continue;
            // Without a separator IndexOf gives -1, so the cut starts at 0 and keeps the whole
            // name.
            return stripGroup ? command.Name[(command.Name.IndexOf(GroupSeparator) + 1)..] : command.Name;
        }
        return "";

        static bool NamesGroup(string name) => name.IndexOf(GroupSeparator) > 0;
    }

    /// <summary>Behind the command that shows and sets variables stands the name of one.</summary>
    private string CompleteVariable(string text)
    {
        const string start = VariableCommand + " ";
        if (!text.StartsWith(start, StringComparison.Ordinal)) return "";
        string name = text[start.Length..].TrimStart();
        // Replaces just the last word: "set vo" keeps "set " and gets the full key behind it.
        return FindVariableByPrefix(name) is { } variable ? text[..(text.LastIndexOf(' ') + 1)] + variable.Key : "";
    }

    private ConsoleVariable? FindVariableByPrefix(string prefix)
    {
        const ConsoleVariableFlags unseen = ConsoleVariableFlags.Overridden | ConsoleVariableFlags.Hidden;
        foreach (ConsoleVariable variable in variables.Values)
            if (variable.Key.StartsWith(prefix, StringComparison.Ordinal) && !variable.HasFlag(unseen)) return variable;
        return null;
    }

    /// <summary>Whether any command of the group can be run.</summary>
    private bool HasCommandGroup(string group)
    {
        foreach (ConsoleCommand command in commands.Values)
            if (command.Enabled && command.Group == group) return true;
        return false;
    }
}
