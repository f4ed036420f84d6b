namespace Lockwork.Game.Scene;

// Numbers that the rules of a model remember and reckon with.
public partial class RuleRunner
{
    /// <summary>Marks the names of what rules remember; all others ask the firearm.</summary>
    private const char VariableMark = '$';

    public Dictionary<string, int> RuleVariables { get; } = [];

    /// <summary>Without a text it is true: a condition that is left out holds.</summary>
    private int EvaluateExpression(string? text)
    {
        if (text == null) return 1;
        if (RuleExpression.Evaluate(text, GetVariable) is { } value) return value;
        DevConsole.PrintForced($"This can't be reckoned: {text}");
        return 0;
    }

    /// <summary>Unknown names are 0.</summary>
    public int GetVariable(string name)
    {
        SceneFeatures mode = scene.Features.FeatureMask & SceneFeatures.FiresOn;
        return name switch
        {
            [VariableMark, ..] => RuleVariables.GetValueOrDefault(name),
            RuleWords.Rounds => scene.Operation.Rounds,
            RuleWords.Burst => scene.Operation.BurstCount,
            RuleWords.Mode => scene.Features.ModeIndex,
            RuleWords.IsSemi => mode == SceneFeatures.None ? 1 : 0,
            RuleWords.IsAuto => mode == SceneFeatures.Automatic ? 1 : 0,
            RuleWords.IsBurst => mode == SceneFeatures.Burst ? 1 : 0,
            _ => 0,
        };
    }

    /// <summary>The target is a name, what it is from now on, and a condition.</summary>
    private void AssignVariable(PartRule rule)
    {
        (string name, string? value, string? condition) = ThreePieces(rule);
        if (!name.StartsWith(VariableMark) || EvaluateExpression(condition) == 0) return;
        int before = RuleVariables.GetValueOrDefault(name);
        scene.Slider.AddPartState(() => RuleVariables[name] = before);
        RuleVariables[name] = EvaluateExpression(value);
    }

    /// <summary>The target is an action, the one that is played in its place from now on, and a condition.</summary>
    private void LinkActions(PartRule rule)
    {
        (string name, string? other, string? condition) = ThreePieces(rule);
        if (Find(name) is not { } action) return;
        ModelAction? stand = null;
        if (other is not (null or RuleWords.Nothing) && (stand = Find(other)) == null) return;
        if (EvaluateExpression(condition) == 0) return;
        ModelAction? before = action.LinkedAction;
        scene.Slider.AddPartState(() => action.LinkedAction = before);
        action.LinkedAction = stand;

        ModelAction? Find(string key)
        {
            if (scene.Description.FindAction(key) is { } found) return found;
            DevConsole.PrintForced($"There is no action {key}: {rule}");
            return null;
        }
    }

    private static (string First, string? Second, string? Third) ThreePieces(PartRule rule)
    {
        string[] pieces = rule.Pieces();
        return (pieces[0], pieces.ElementAtOrDefault(1), pieces.ElementAtOrDefault(2));
    }
}
