namespace Lockwork.Game.Scene;

// Numbers that the rules of a model remember and reckon with.
public partial class ModelScene
{
    /// <summary>Their names begin with a dollar.</summary>
    public Dictionary<string, int> RuleVariables { get; } = [];
}
