/*
 * Lets console commands list, add, replace and remove the rules of the open model. They work on
 * scene.Description.Rules, the very list that Run walks, so a changed rule counts without loading
 * the model again. Adding and changing both build the rule with ReadRule, which logs the reason
 * and gives null when the words don't make one; the list is touched only after that.
 */
namespace Lockwork.Game.Scene;

// Trying out rules of a description while the model is open.
public partial class RuleRunner
{
    /// <summary>Stands for no target and no key.</summary>
    private const string EmptyWord = "-", KeyedWord = "keyed";

    internal void ExecuteCommand(CommandId command, string[] words)
    {
        switch (command)
        {
            case CommandId.DetachLevel:
                scene.Moves.ChangeDetachCheckLevel(words);
                break;
            case CommandId.ListRules:
                // Without a word all are listed; '-' picks those without a key, "keyed" those with
                // one, and anything else must equal the key exactly.
                foreach (PartRule rule in scene.Description.Rules)
                    if (words.Length == 0 || (words[0] == EmptyWord ? rule.Key == "" : words[0] == KeyedWord ? rule.Key != "" : rule.Key == words[0]))
                        DevConsole.Log($"{rule.Id}: {rule}");
                break;
            case CommandId.RemoveRule:
                if (words.Length == 0 || FindRule(words[0]) is not { } removed) DevConsole.Log("There is no such rule");
                else
                {
                    scene.Description.Rules.Remove(removed);
                    DevConsole.Log($"{removed.Id}: {removed}");
                }
                break;
            case CommandId.AddRule:
                // One above the highest number in use: after 1, 2 and 5 comes 6, and an empty list
                // begins at 1.
                if (ReadRule(words, scene.Description.Rules.Count == 0 ? 1 : scene.Description.Rules.Max(rule => rule.Id) + 1, null) is { } added)
                {
                    scene.Description.Rules.Add(added);
                    DevConsole.Log($"{added.Id}: {added}");
                }
                break;
            case CommandId.ChangeRule:
                ChangeRule(words);
                break;
        }
    }

    private void ChangeRule(string[] words)
    {
        if (words.Length == 0 || FindRule(words[0]) is not { } old) DevConsole.Log("There is no such rule");
        else if (ReadRule(words[1..], old.Id, old) is { } changed)
        {
            DevConsole.Log($"{old.Id}: {old}");
            // The new rule takes the old one's place and number, because Run does the rules in the
            // order of the list.
            scene.Description.Rules[scene.Description.Rules.IndexOf(old)] = changed;
            DevConsole.Log($"{changed.Id}: {changed}");
        }
    }

    /// <summary>
    /// Null for a text that is no number as well as for a number that no rule has.
    /// </summary>
    private PartRule? FindRule(string id) => int.TryParse(id, out int number) ? scene.Description.Rules.Find(rule => rule.Id == number) : null;

    /// <summary>From a value, an action and, if given, target and key. Null, and lines that say why, when that is none.</summary>
    private static PartRule? ReadRule(string[] words, int id, PartRule? old)
    {
        if (words.Length < 2 || !int.TryParse(words[0], out int value))
        {
            DevConsole.Log(ModelScene.Usage + "[ID] FRAME ACTION [TARGET [KEY]]; '-' for no target or key");
            return null;
        }
        RuleAction action = GameDefs.RuleActionByName(words[1]);
        if (action == RuleAction.None)
        {
            DevConsole.Log("There is no action " + words[1]);
            return null;
        }
        // What is left out comes from the old rule, while '-' empties it: with a frame, an action
        // and '-' the target goes and the old key stays. Mask2 can't be typed and is carried over,
        // or is 0 for a new rule.
        return new PartRule(id)
        {
            Value = value, Action = action, Target = Word(2, old?.Target), Key = Word(3, old?.Key), Mask2 = old?.Mask2 ?? 0,
        };

        string Word(int at, string? before) => words.Length <= at ? before ?? "" : words[at] == EmptyWord ? "" : words[at];
    }
}
