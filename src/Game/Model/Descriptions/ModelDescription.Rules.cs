/*
 * Turns the lines that start with # into rules, in the order of the text. ParseRules remembers the
 * key of the open block, AddRule takes a line apart, and a flash gets a second rule that hides it
 * again. Scale and actions must be there before, since both go into the frames.
 */
namespace Lockwork.Game.Model;

// Rules: "#frame = word target key ?query". Between "key {" and "}" they all have that key.
public sealed partial class ModelDescription
{
    private const string MaskName = "mask", Comment = "//";

    /// <summary>A flash that is seen only while shots are shown slowly is hidden by a rule of its own.</summary>
    private const uint OnlyInSlowShots = 0x30;

    private void ParseRules()
    {
        string block = "";
        foreach (ConfigLine line in config.Lines)
        {
            // Blocks don't nest: a new opening replaces the key. Both "reload {" and "reload = {"
            // open the block reload.
            if (line.Key.Contains('{') || line.Value.Contains('{')) block = line.Key.Split('{')[0].Trim();
            else if (line.Key.Contains('}')) block = "";
            else if (line.Key.StartsWith('#')) AddRule(Util.ParseInt(line.Key.AsSpan(1)), line.Value, block);
        }
    }

    private void AddRule(int value, string text, string block)
    {
        List<string> tokens = [.. text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)];
        if (tokens.Count == 0) return;
        RuleAction action = GameDefs.RuleActionByName(tokens[0]);
        if (action == RuleAction.None)
        {
            DevConsole.LogPlain("A rule has the unknown word " + tokens[0]);
            return;
        }
        if (tokens.Count > 4) Cut(tokens, 4);
        // Cut before the query is looked for, so that a ? in a comment isn't taken for one.
        Cut(tokens, tokens.FindIndex(1, token => token.StartsWith(Comment, StringComparison.Ordinal)));
        int query = tokens.FindIndex(1, token => token.StartsWith('?'));
        string conditions = query < 0 ? "" : tokens[query];
        Cut(tokens, query);

        // Its number is its place in Rules, so it must be added before the next rule is made.
        // Halves round to even here: frame 5 at scale 0.5 gives 2, where ScaleFrame gives 3. A %
        // in the target stands for a blank, which would split it.
        var rule = new PartRule(Rules.Count)
        {
            Action = action,
            Value = (int)MathF.Round(value * Scale),
            Target = tokens.Count > 1 ? tokens[1].Replace('%', ' ') : "",
            Key = tokens.Count > 2 ? tokens[2] : block,
        };
        foreach (string condition in conditions.TrimStart('?').Split('&'))
            if (condition.Split('=') is [MaskName, var mask]) rule.SetMask(mask);
        Rules.Add(rule);
        if (action == RuleAction.Flash) AddFlashEnd(rule);
    }

    private void AddFlashEnd(PartRule flash)
    {
        // Two frames when no action is found; otherwise 0.05 seconds, at least one frame and not
        // past the action's end. At rate 60 a flash on frame 10 ends on 13, or on 12 if the action
        // ends there.
        int end = flash.Value + 2;
        if (FindAction('_' + flash.Key) is { } action)
            end = Math.Min(flash.Value + (int)MathF.Round(MathF.Max(1, action.Rate * 0.05f)), action.EndFrame);
        Rules.Add(new PartRule(Rules.Count)
        {
            Action = RuleAction.HideFlash, Value = end, Target = flash.Target, Key = flash.Key, Mask2 = OnlyInSlowShots,
        });
    }

    /// <summary>Drops the rest from an index on, if there is one.</summary>
    private static void Cut(List<string> tokens, int from)
    {
        if (from >= 0) tokens.RemoveRange(from, tokens.Count - from);
    }
}
