/*
 * Applies a short text script to the model's nodes. GetActivityScript picks the text for the
 * current activity, and ApplyActivityTextAsset reads it line by line, handing each to ShowTrees or
 * SetNodeFlag. Faulty lines are logged and skipped, so the rest still takes effect.
 */
namespace Lockwork.Game.Scene;

// Short texts beside a model that prepare its nodes for an activity.
public partial class ModelScene
{
    /// <summary>
    /// The three timed activities share one script. Null, for activities not listed, is accepted by
    /// ApplyActivityTextAsset and applies nothing.
    /// </summary>
    private string? GetActivityScript() => Activity switch
    {
        SceneActivity.TimedStripAndAssemble or SceneActivity.TimingDrill or SceneActivity.SpeedDrill => ActivityScripts[0],
        SceneActivity.StripAndAssemble => ActivityScripts[1],
        SceneActivity.Operate => ActivityScripts[2],
        SceneActivity.Disassemble => ActivityScripts[3],
        SceneActivity.Assemble => ActivityScripts[4],
        _ => null,
    };

    /// <summary>Each line names a node, a flag and whether it is on; or it shows or hides a node with all below it.</summary>
    private void ApplyActivityTextAsset(string? script)
    {
        foreach (string line in script?.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            string[] words = line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith(RuleWords.Comment, StringComparison.Ordinal)) continue;
            // Words after the third are ignored. The third is a number: 0 switches off, anything
            // else on.
            if (words is not [var first, var second, var third, ..]) DevConsole.LogPlain("A line of the model's script is too short: " + line);
            else if (first == RuleWords.ShowNode) ShowTrees(second, Util.ParseInt(third) != 0);
            else SetNodeFlag(first, second.ToUpperInvariant(), Util.ParseInt(third) != 0, line);
        }
    }

    private void ShowTrees(string name, bool show)
    {
        foreach (ModelNode node in NodesNamed(name)) SceneLooks.ShowPartTree(node.Object, !show, HideReasons.Scene, recursive: true);
    }

    private void SetNodeFlag(string name, string word, bool on, string line)
    {
        // The outline is handled first because it is an edge bit of the node and not one of the
        // NodeFlags looked up below.
        if (word == RuleWords.Outline)
        {
            foreach (ModelNode node in NodesNamed(name))
                if (on) Looks.MarkPartOutline(node, EdgeBits.Pulsing);
                else node.ClearEdgeBits(EdgeBits.Pulsing);
            return;
        }
        var flag = (NodeFlags)GameDefs.NodeFlagByWord(word);
        if (flag == NodeFlags.None)
        {
            DevConsole.LogPlain($"The model's script has the unknown flag {word}: {line}");
            return;
        }
        SetFlagOnNodes(name, flag, on, recursive: false);
        // IndexOf gives -1 for a flag that isn't an x-ray layer, so 0 is passed; the layer at
        // index 2 passes 3.
        Looks.RegisterXrayLayer(Array.IndexOf(SceneLooks.XrayLayers, flag) + 1);
    }
}
