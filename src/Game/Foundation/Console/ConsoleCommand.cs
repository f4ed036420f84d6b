namespace Lockwork.Game.Foundation;

/// <summary>A command of the developer console, and the module that runs it.</summary>
/// <param name="name">Lower case; a group stands in front of it with a colon, as in <c>group:name</c>.</param>
/// <param name="forContent">A model's description may run it, so it changes nothing that is stored.</param>
public sealed class ConsoleCommand(string name, CommandModule owner, CommandId id, bool forContent = false)
{
    public const char GroupSeparator = ':';

    /// <summary>By name; those without a group come first.</summary>
    public static readonly Comparer<string> Order = Comparer<string>.Create(static (a, b) =>
    {
        int byGroup = a.Contains(GroupSeparator).CompareTo(b.Contains(GroupSeparator));
        return byGroup != 0 ? byGroup : string.Compare(a, b, StringComparison.InvariantCulture);
    });

    public string Name { get; } = name;
    public CommandModule Owner { get; } = owner;
    public CommandId Id { get; } = id;
    public bool ForContent { get; } = forContent;

    /// <summary>Empty when it has none.</summary>
    public string Group { get; } = name[..Math.Max(0, name.IndexOf(GroupSeparator))];

    /// <summary>Off refuses the command, and doesn't suggest it either.</summary>
    public bool Enabled { get; set; } = true;
}
