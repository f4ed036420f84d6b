using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Rules that change how nodes look: their pictures, colours, materials and meshes.
public partial class RuleRunner
{
    /// <summary>By a material's name its colour before any rule has changed it, packed.</summary>
    private readonly Dictionary<string, uint> firstColours = [];

    /// <summary>The own materials of nodes that rules have given others, with the target of the rule.</summary>
    private readonly Dictionary<(ModelNode Node, string Target), Material[]> swappedMaterials = [];

    /// <summary>What brings back the looks that rules have changed, in the order of the changes.</summary>
    private readonly List<Action> changedLooks = [];

    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyLook(PartRule rule, float amount)
    {
        switch (rule.Action)
        {
            case RuleAction.SwapTexture:
                StepTextures(rule);
                return true;
            case RuleAction.NextColour:
                StepColours(rule);
                return true;
            case RuleAction.SwapMaterial:
                SwapMaterial(rule);
                return true;
            case RuleAction.ScrollNode:
                ScrollNode(rule);
                return true;
            case RuleAction.BorrowMesh or RuleAction.ToggleMesh:
            case RuleAction.BorrowMeshForward when amount >= 0:
            case RuleAction.BorrowMeshBackward when amount <= 0:
                BorrowMeshes(rule);
                return true;
            default:
                return rule.Action is RuleAction.BorrowMeshForward or RuleAction.BorrowMeshBackward;
        }
    }

    /// <summary>As the model came.</summary>
    private void ResetLooks()
    {
        for (int i = changedLooks.Count - 1; i >= 0; i--) changedLooks[i]();
        changedLooks.Clear();
    }

    /// <summary>For a change that both the slider and a new beginning undo.</summary>
    private void RememberLook(Action takeBack)
    {
        changedLooks.Add(takeBack);
        scene.Slider.AddPartState(() =>
        {
            changedLooks.Remove(takeBack);
            takeBack();
        });
    }

    /// <summary>The nodes' own materials, each once, whatever the nodes show at the moment.</summary>
    private IEnumerable<Material> OwnMaterials() => scene.Nodes.SelectMany(node => node.GetMaterialSet(MaterialMode.Own) ?? []).Distinct();

    /// <summary>The target names a material and the colours that it goes through, beginning with its own.</summary>
    private void StepColours(PartRule rule)
    {
        if (rule.Pieces(':') is not [var name, var list, ..])
        {
            DevConsole.LogPlain($"Colours need a material: {rule}");
            return;
        }
        List<uint> colours = [.. list.Split('+').Select(text => Util.TryParseHex(text, out uint colour) ? colour : 0)];
        Material[] materials = [.. OwnMaterials().Where(material => IsMaterialNamed(material, name))];
        if (materials.Length == 0) return;
        uint now = materials[0].Color.ToPacked();
        if (!firstColours.TryGetValue(name, out uint first)) firstColours[name] = first = now;
        colours.Insert(0, first);
        var next = Color.FromPacked(colours[(colours.IndexOf(now) + 1) % colours.Count]);
        Color[] before = [.. materials.Select(material => material.Color)];
        RememberLook(() =>
        {
            for (int i = 0; i < materials.Length; i++) materials[i].Color = before[i];
        });
        foreach (Material material in materials) material.Color = next;
    }

    private static bool IsMaterialNamed(Material material, string name) =>
        material.Name == name || material.Name.StartsWith(name, StringComparison.Ordinal) && material.Name.AsSpan(name.Length).StartsWith(MeshRenderer.InstanceMark);

    /// <summary>The target names pictures that follow each other: whatever wears one of them gets the next.</summary>
    private void StepTextures(PartRule rule)
    {
        if (rule.Textures is not { Length: > 0 } textures) return;
        foreach (Material material in OwnMaterials())
        {
            Texture? before = material.MainTexture;
            int place = before == null ? -1 : Array.FindIndex(textures, texture => texture?.Name == before.Name);
            if (place < 0) continue;
            if (textures[(place + 1) % textures.Length] is not { } next)
            {
                DevConsole.LogPlain($"A picture is missing: {rule}");
                continue;
            }
            RememberLook(() => material.MainTexture = before);
            material.MainTexture = next;
        }
    }

    /// <summary>From the model's archive, beside it.</summary>
    internal void LoadTextures()
    {
        if (scene.StartActivity is not (SceneActivity.Operate or SceneActivity.Paint) || AppController.Instance is not { } controller) return;
        foreach (PartRule rule in scene.Description.Rules)
            if (rule.Action == RuleAction.SwapTexture) rule.Textures = [.. rule.Target.Split('+').Select(name => controller.LoadTextureFromArchive(scene.ArchiveIndex, name))];
    }

    /// <summary>The target is a node, a shipped material, and perhaps the only one of the node's materials that it replaces. The second time it goes again.</summary>
    private void SwapMaterial(PartRule rule)
    {
        if (rule.Pieces() is not [var name, var wanted, .. var rest] || Host.Resources.Material(ModelNames.Folder + wanted) is not { } material)
        {
            DevConsole.LogPlain($"There is no such material: {rule}");
            return;
        }
        foreach (ModelNode node in scene.NodesNamed(name))
        {
            Swap(node);
            RememberLook(() => Swap(node));
        }

        void Swap(ModelNode node)
        {
            if (node.GetMaterialSet(MaterialMode.Own) is not { } own) return;
            if (swappedMaterials.Remove((node, rule.Target), out Material[]? before)) before.CopyTo(own, 0);
            else
            {
                swappedMaterials[(node, rule.Target)] = [.. own];
                for (int slot = 0; slot < own.Length; slot++)
                    if (rest.Length == 0 || IsMaterialNamed(own[slot], rest[0])) own[slot] = material;
            }
            node.ApplyMaterialSet(node.MaterialMode);
        }
    }

    /// <summary>The target is a node, and how many widths and heights of its picture run by in a second.</summary>
    private void ScrollNode(PartRule rule)
    {
        if (rule.Pieces() is not [var name, var x, var y, ..]) return;
        if (scene.FindNodeRenderer(name)?.Object.Get<ModelNode>() is not { } node)
        {
            DevConsole.LogPlain($"Nothing is there whose picture could run: {rule}");
            return;
        }
        Vector2 before = node.ScrollSpeed;
        RememberLook(() => node.SetTextureScroll(before.X, before.Y));
        node.SetTextureScroll(Util.ParseFloat(x), Util.ParseFloat(y));
    }

    /// <summary>The target is a node and the one whose mesh it shows from now on, by preference one beside it; or none, for its own.</summary>
    private void BorrowMeshes(PartRule rule)
    {
        if (rule.Pieces() is not [var name, var wanted, ..])
        {
            DevConsole.LogPlain($"A mesh needs two nodes: {rule}");
            return;
        }
        bool found = false;
        foreach (ModelNode node in scene.NodesNamed(name))
        {
            found = true;
            ModelNode? source = wanted == RuleWords.Nothing ? null
                : scene.NodesNamed(wanted).FirstOrDefault(other => other.Object.Parent == node.Object.Parent) ?? scene.NodesNamed(wanted).FirstOrDefault();
            if (source == null && wanted != RuleWords.Nothing) break;
            ModelNode? before = node.MeshSource;
            RememberLook(() => ShowMeshOf(node, before));
            ShowMeshOf(node, rule.Action == RuleAction.ToggleMesh && source == before ? null : source);
        }
        if (!found) DevConsole.LogPlain($"The model has no {name}: {rule}");
    }

    /// <summary>One goes on seeing through it, if one did.</summary>
    private static void ShowMeshOf(ModelNode node, ModelNode? source)
    {
        MaterialMode mode = node.MaterialMode;
        node.BorrowMesh(source);
        if (mode != MaterialMode.Own) node.ApplyMaterialSet(mode);
    }
}
