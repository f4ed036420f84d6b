namespace Lockwork.Game.Foundation;

// The table of variables, and the commands that make, show and set them.
public sealed partial class DevConsole
{
    /// <summary>The lights of a model's scene follow these at once.</summary>
    public const string LightTemperature = "light_temperature", LightIntensity = "light_intensity";

    /// <summary>May stand around a new variable's value, which is taken without it.</summary>
    private const char ValueQuote = '\\';

    private readonly OrderedDictionary<string, ConsoleVariable> variables = [];

    /// <summary>The variable of that name; makes it when there is none yet.</summary>
    public static ConsoleVariable RegisterVariable(string key, ConsoleVariableType type, string missing, ConsoleVariableFlags flags = 0)
    {
        if (FindVariable(key) is not { } variable)
        {
            variable = new ConsoleVariable(key, type, missing);
            Instance.variables.Add(key, variable);
        }
        else if (variable.Type != type)
        {
            LogPlain($"{key} is {GameDefs.ConsoleVariableTypeName(variable.Type)}, not {GameDefs.ConsoleVariableTypeName(type)}");
        }
        variable.SetFlags(flags, true);
        return variable;
    }

    /// <summary>All there are, in the order of their making.</summary>
    public IReadOnlyCollection<ConsoleVariable> Variables => variables.Values;

    public static ConsoleVariable? FindVariable(string key) => Instance.variables.GetValueOrDefault(key);

    /// <summary>Holds a variable at a value, which the console then can't change.</summary>
    /// <param name="release">Gives it free again; the value stays.</param>
    public static void OverrideVariable(string key, bool release, string value = "")
    {
        if (FindVariable(key) is not { } variable) return;
        variable.SetFlags(ConsoleVariableFlags.Overridden, !release);
        if (!release) variable.SetFromText(value, store: true);
    }

    /// <summary>Makes what was set up from variables follow them.</summary>
    public void RunBuiltInScript() => SubmitLines(RefreshCommand);

    private void NewVariable(string[] arguments)
    {
        if (arguments is not [var key, var word, var value, ..])
        {
            LogPlain($"Give a name, a type ({string.Join(", ", TypeWords())}) and a value");
            return;
        }
        int type = Array.IndexOf(TypeWords(), word) + 1;
        if (type == 0)
        {
            LogPlain("There is no type " + word);
            return;
        }
        if (value.StartsWith(ValueQuote)) value = value.Trim(ValueQuote);
        bool exists = FindVariable(key) != null;
        ConsoleVariable variable = RegisterVariable(key, (ConsoleVariableType)type, value);
        if (exists && !Set(variable, value) || scriptDepth > 0) return;
        LogPlain(variable.Describe());
        RunBuiltInScript();
    }

    private void ShowOrSetVariable(string[] arguments)
    {
        if (arguments is not [var name, ..])
        {
            LogPlain("Give a variable's name or its number in the list, and a value to set it");
            return;
        }
        if (VariableOf(name) is not { } variable) LogPlain("There is no variable " + name);
        else if (arguments.Length == 1)
        {
            if (IsFree(variable)) LogPlain(variable.Describe());
        }
        else if (Set(variable, arguments[1]))
        {
            if (scriptDepth == 0 && !variable.Key.StartsWith('$')) RunBuiltInScript();
            else if (variable.Key is LightTemperature or LightIntensity) SceneLooks.ApplyLightSettings();
        }
    }

    private void ListVariables(string[] arguments)
    {
        string prefix = arguments is [var start, ..] ? start : "";
        int number = 0;
        foreach (ConsoleVariable variable in variables.Values)
        {
            bool listed = !variable.HasFlag(ConsoleVariableFlags.Overridden) && variable.Key.StartsWith(prefix, StringComparison.Ordinal);
            variable.ListNumber = listed ? ++number : -1;
            if (listed) LogPlain($"{number}: {variable.Describe()}");
        }
    }

    /// <summary>False when it may not be set. What a model's description sets holds until the game ends.</summary>
    private bool Set(ConsoleVariable variable, string value)
    {
        if (!IsFree(variable)) return false;
        if (fromContent && !variable.HasFlag(ConsoleVariableFlags.SetByContent))
        {
            LogPlain($"A model may not set {variable.Key}");
            return false;
        }
        if (!variable.SetFromText(value, store: !fromContent))
            LogPlain($"\"{value}\" is no {GameDefs.ConsoleVariableTypeName(variable.Type)}");
        return true;
    }

    private static bool IsFree(ConsoleVariable variable)
    {
        bool free = !variable.HasFlag(ConsoleVariableFlags.Overridden);
        if (!free) LogPlain($"The game holds {variable.Key} at its value");
        return free;
    }

    private ConsoleVariable? VariableOf(string name) =>
        Util.TryParseInt(name, out int number)
            ? variables.Values.FirstOrDefault(v => v.ListNumber == number && number > 0)
            : FindVariable(name);

    private static string[] TypeWords() =>
        [.. Enum.GetValues<ConsoleVariableType>().Skip(1).Select(GameDefs.ConsoleVariableTypeName)];
}
