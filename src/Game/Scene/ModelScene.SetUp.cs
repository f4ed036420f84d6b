using System.Globalization;

namespace Lockwork.Game.Scene;

// Making a model that was just loaded into one that can be taken apart and operated.
public partial class ModelScene
{
    public ModelDescription Description { get; private set; }

    /// <summary>Nodes that are other forms of others.</summary>
    public int VariantNodeCount { get; private set; }

    public bool IsSetUp { get; private set; }

    /// <summary>Once, after the rig has found its meshes.</summary>
    public void SetupModel()
    {
        AddParts();
        AppLog.Checkpoint(866);
        Looks.LoadPartMeshPack();
        AppLog.Checkpoint(869);
        LinkParts();
        AppLog.Checkpoint(953);
        // Several rows may mean the same node: they are one part that has more than one id.
        Parts = [.. Renderers.Select(renderer => renderer.Object.Get<ModelPart>()).OfType<ModelPart>()];
        PrepareNodes();
        foreach (ModelPart part in Parts)
        {
            part.Highlight?.TakeShape();
            part.SecondHighlight?.TakeShape();
        }
        AppLog.Checkpoint(985);
        LoadDescription();
        AppLog.Checkpoint(988);
        Rules.LoadTextures();
        AppLog.Checkpoint(1015);
        RootRenderer = FindNodeRenderer(Description.MainNodeName) ?? Renderers.MaxBy(r => r.Object.FindAll<MeshRenderer>().Count);
        AppLog.Checkpoint(1039, "Root: " + RootRenderer?.Object.Name);
        foreach (ModelPart part in Parts) part.PrepareCaption();
        AppLog.Checkpoint(1044);
        RefreshPartNames();
        AppLog.Checkpoint(1047);
        BuildColliders();
        AppLog.Checkpoint(1055);
        IsSetUp = true;
    }

    /// <summary>Also after a change of language.</summary>
    public void RefreshPartNames()
    {
        foreach (ModelPart part in Parts) part.DisplayName = LookupPartDisplayName(part, out _);
    }

    /// <summary>The model may have a name of its own for a part; else all models share it.</summary>
    public string LookupPartDisplayName(ModelPart part, out bool found)
    {
        string title = part.Caption.ToLowerInvariant();
        string name = UiManager.Instance.LookupString($"{ModelKey}.{title}", forceCaption: false, out found);
        return found ? name : UiManager.Instance.LookupString(title, forceCaption: false, out found);
    }

    private void AddParts()
    {
        if (AppController.Instance is not { Models.OpenItemAnswer: { } answer } controller) return;
        int count = Math.Min(answer.GetInt(PartRows.CountKey + VariantSuffix), answer.Pairs.Count);
        for (int row = 1; row <= count; row++)
        {
            try
            {
                AddPart(answer, row, controller.Models.OpenItemValue);
            }
            catch (Exception e)
            {
                DevConsole.LogPlain($"Part row {row} is bad: {e.Message}");
                controller.ReportError(863, e.Message);
            }
        }
    }

    private void AddPart(KeyValueArg answer, int row, int time)
    {
        string text = answer.GetString(PartRows.RowPrefix + row.ToString(CultureInfo.InvariantCulture) + VariantSuffix).Trim();
        if (text.StartsWith("//", StringComparison.Ordinal)) return;
        string[] tokens = text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        PartRows.Mask(tokens, row, ItemId, time);
        if (tokens.Length < 4) return;
        tokens[0] = string.Join('|', tokens[0].Split('|').Select(alias => answer.GetString(PartRows.AliasPrefix + alias + VariantSuffix)));
        FindRendererByPath(tokens[0])?.Object.Add<ModelPart>().ParseRow(tokens, row);
    }

    /// <summary>Turns the ids of the rows into parts. Rows that block each other in a circle would never come apart: the link that closes it goes.</summary>
    private void LinkParts()
    {
        foreach (MeshRenderer renderer in Renderers)
        {
            if (renderer.Object.Get<ModelPart>() is not { } part || part.StartFrame == 0 && part.EndFrame == 0) continue;
            foreach (ModelPart blocker in PartsById(part.BlockerIds))
            {
                if (blocker.IsInBlockingTree(part))
                {
                    AppLog.LogError($"{part.Path} and {blocker.Path} block each other");
                    continue;
                }
                part.BlockingParts.Add(blocker);
                blocker.BlockedParts.Add(part);
            }
            part.GroupParts.AddRange(PartsById(part.GroupIds));
        }
    }

    private IEnumerable<ModelPart> PartsById(int[]? ids) => (ids ?? [])
        .Where(id => id > 0)
        .Select(id => FindRendererByPartId(id)?.Object.Get<ModelPart>())
        .OfType<ModelPart>();

    private void PrepareNodes()
    {
        bool operates = Activity == SceneActivity.Operate || StartActivity == SceneActivity.Operate;
        foreach (MeshRenderer renderer in Renderers)
        {
            if (renderer == ScrollRenderer) continue;
            string name = renderer.Object.Name;
            ModelNode node = renderer.Object.Get<ModelNode>() ?? renderer.Object.Add<ModelNode>();
            node.InitNode();
            if (operates && renderer.SharedMaterials.All(material => material.Shader.Name.Contains(ModelShaders.Marker)))
                node.SetStateFlag(NodeFlags.Marker, true);
            if (Util.IsPrivateName(name))
            {
                node.SetStateFlag(NodeFlags.Private, true);
                renderer.Enabled = false;
            }
            if (Util.IsVariantName(name)) node.SetStateFlag(NodeFlags.AlwaysSolid, true);
            if (name.Length > ModelNames.VariantSuffix.Length && name.EndsWith(ModelNames.VariantSuffix, StringComparison.Ordinal))
            {
                node.SetStateFlag(NodeFlags.Variant, true);
                VariantNodeCount++;
            }
        }
        Nodes = [.. Renderers.Select(renderer => renderer.Object.Get<ModelNode>()).OfType<ModelNode>()];
    }

    private void LoadDescription()
    {
        Util.Assert(DescriptionAsset != null || AnswerDescriptionText.Length > 0);
        Description = new ModelDescription(this);
        Description.Parse(DescriptionAsset ?? AnswerDescriptionText);
        foreach (ModelPart part in Parts)
        {
            part.StartFrame = Description.ScaleFrame(part.StartFrame);
            part.EndFrame = Description.ScaleFrame(part.EndFrame);
            part.Speed *= Description.Scale;
        }
    }
}
