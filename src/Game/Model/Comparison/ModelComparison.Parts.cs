/*
 * Decides which parts of both firearms a round asks about, and how those parts look before and
 * after their turn. PreparePartList runs CollectComparisonParts once for each side; both runs add
 * to the same two lists, one of chains to ask about and one of chains shown as done from the
 * start. The ids left out are kept by side in skipped. A change to them goes to the server first,
 * its answer comes back through ApplySkipList, and only the next round's collecting reads it.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

// Which parts are asked about. Screws and pins say nothing of their firearm, and developers leave out more.
public sealed partial class ModelComparison
{
    private const int FewestVertices = 6;

    /// <summary>
    /// Indexed like sides. An id leaves its part out, and the same id negated keeps the part in.
    /// </summary>
    private readonly List<int>[] skipped;

    public void ExecuteCommand(CommandId command, string[] words)
    {
        ServerRequestKind kind = command == CommandId.ClearSkippedParts ? ServerRequestKind.ClearSkippedParts : ServerRequestKind.SkipPart;
        int wanted = kind == ServerRequestKind.SkipPart ? 2 : 1;
        if (command is not (CommandId.SkipPart or CommandId.KeepPart or CommandId.ClearSkippedParts)) return;
        int side = words.Length > 0 ? Util.ParseInt(words[0]) : -1;
        if (words.Length < wanted || side is not (0 or 1))
        {
            DevConsole.Log("Usage: 0|1" + (wanted == 2 ? " PART" : ""));
            return;
        }
        // Keeping a part is the same request as skipping it, only with the mark 0; clearing names
        // the model alone.
        if (kind == ServerRequestKind.SkipPart) SendSkipped(sides[side], words[1], command == CommandId.SkipPart);
        else AppController.Instance?.Server.PostServerRequest(kind, (Keys.Model, sides[side].ModelKey));
    }

    /// <summary>A developer leaves the part in question out from now on.</summary>
    public void SkipCurrent()
    {
        if (State != ComparisonState.Asking || current == null) return;
        SendSkipped(current.Scene, Pairs.Text(current.Part.Id), skip: true);
        // Giving the part's own side counts as a right answer: the streak grows, and the part
        // flies home.
        SubmitGuess(current.Side);
    }

    /// <summary>The server's answer to a change.</summary>
    public void ApplySkipList(KeyValueArg answer)
    {
        string model = answer.GetString(Keys.Model);
        int side = Array.FindIndex(sides, scene => scene.ModelKey == model);
        if (side < 0)
        {
            DevConsole.PrintForced($"{model} isn't compared");
            return;
        }
        skipped[side] = ReadIds(answer.GetString(Keys.Skipped));
        DevConsole.Log($"{model}: {skipped[side].Count} parts are left out");
    }

    private static void SendSkipped(ModelScene scene, string part, bool skip) => AppController.Instance?.Server.PostServerRequest(
        ServerRequestKind.SkipPart, (Keys.Model, scene.ModelKey), (Keys.Part, part), (Keys.Marked, skip ? "1" : "0"));

    private static List<int> ReadIds(string lines) => [.. lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => Util.ParseInt(line))];

    /// <summary>All that can be seen turns to glass; small parts that are fixed to others go along with them.</summary>
    private void CollectComparisonParts(int side, List<PartTransformChain> asked, List<PartTransformChain> left)
    {
        ModelScene scene = sides[side];
        foreach (ModelNode node in scene.Nodes)
            if (!node.HasStateFlag(NodeFlags.Private | NodeFlags.AlwaysSolid) && node.IsVisible()) Cover(node);

        // Carriers may come later in scene.Parts than what is fixed to them, so fixed parts wait
        // for a second pass.
        var chains = new Dictionary<ModelPart, PartTransformChain>();
        List<ModelPart> fixedParts = [];
        foreach (ModelPart part in scene.Parts)
        {
            bool follows = (part.Flags & PartFlags.Attached) != 0;
            if (part.HasStateFlag(NodeFlags.Private | NodeFlags.AlwaysSolid) || !part.IsVisible() || part.Renderer.Mesh is not { } mesh
                || mesh.VertexCount < FewestVertices && !follows) continue;
            // Without a parent the comparison with false fails, so such a part gets a chain of its
            // own.
            if (follows && part.GetParentPart()?.HasStateFlag(NodeFlags.Private) == false) fixedParts.Add(part);
            else chains[part] = new(scene, side, part);
        }
        foreach (ModelPart part in fixedParts)
        {
            // Climbs past carriers without a chain: a part on a plate that is itself fixed to a
            // slide joins the slide's chain.
            ModelPart? carrier = part.GetParentPart();
            while (carrier != null && !chains.ContainsKey(carrier)) carrier = carrier.GetParentPart();
            if (carrier == null)
            {
                AppLog.LogWarning($"Nothing carries {part.NodeName} of {scene.ModelKey}");
                chains[part] = new(scene, side, part);
                continue;
            }
            chains[carrier].ChainParts.Add(part);
            // Adds the diagonal of the mesh's box, so a chain with more on it sorts as larger,
            // here and in Arrange.
            chains[carrier].SizeKey += part.Renderer.Mesh!.Bounds.Size.Length();
        }
        List<PartTransformChain> kept = [];
        foreach (PartTransformChain chain in chains.Values) (IsLeftOut(chain) ? left : kept).Add(chain);
        kept.Sort(static (a, b) => a.SizeKey.CompareTo(b.SizeKey));
        // The limit holds for each side, and the smallest go first: of 50 chains with a limit of
        // 40, the first 10 are left out. Below the limit the difference is negative, and the slice
        // needs 0.
        int tooMany = Math.Max(0, kept.Count - (AppController.Instance?.Models.ComparisonPartLimit.Get() ?? int.MaxValue));
        left.AddRange(kept[..tooMany]);
        asked.AddRange(kept[tooMany..]);
    }

    /// <summary>A negative id takes a part in whose name says that it tells nothing.</summary>
    private bool IsLeftOut(PartTransformChain chain)
    {
        List<int> list = skipped[chain.Side];
        // Comes first, so it overrules both the name and a positive id.
        if (list.Contains(-chain.Part.Id)) return false;
        string name = chain.Part.Object.Name.ToLowerInvariant();
        // Words count anywhere in the name: firing_pin and recoil_spring tell something,
        // trigger_pin, extractor_spring and any screw do not.
        bool tells = (Has("firing") || !Has("pin")) && (Has("firing") || Has("recoil") || Has("mag") || Has("main") || Has("trigger") || !Has("spring")) && !Has("screw");
        return !tells || list.Contains(chain.Part.Id);

        bool Has(string word) => name.Contains(word, StringComparison.Ordinal);
    }

    private static void Cover(ModelNode node)
    {
        node.SetSeeThrough(true);
        foreach (Material material in node.Renderer.Materials) material.Color = openColor;
    }

    /// <summary>Glass with bright edges: one sees which parts are still to come.</summary>
    private void ShowOpen(PartTransformChain chain)
    {
        Open(chain.Part);
        foreach (ModelPart part in chain.ChainParts) Open(part);

        void Open(ModelPart part)
        {
            Cover(part);
            sides[0].Looks.MarkPartOutline(part, EdgeBits.None);
        }
    }

    private void ShowDone(PartTransformChain chain)
    {
        Settle(chain.Part);
        foreach (ModelPart part in chain.ChainParts) Settle(part);

        void Settle(ModelPart part)
        {
            // ShowOpen marks the outlines of both firearms in the left scene's Looks, so they are
            // removed there whichever side the part is from.
            sides[0].Looks.OutlinedNodes.Remove(part);
            part.SetSeeThrough(false);
            part.ApplyMaterialSet(MaterialMode.PaintPreview);
            Color own = part.PaintPreviewColor;
            foreach (Material material in part.Renderer.Materials)
                material.Color = new(own.R * DoneBrightness, own.G * DoneBrightness, own.B * DoneBrightness, own.A);
        }
    }
}
