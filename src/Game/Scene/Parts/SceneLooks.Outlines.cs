using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Ink lines around the parts that are pointed out.
public partial class SceneLooks
{
    private const uint PackMark = 0xABCD0001, PartMark = 0xABCD0002;

    private static readonly Color dimOutline = new(0.06f, 0.06f, 0.06f), selectedOutline = new(0.5f, 1, 1, 0.3f);

    /// <summary>Each once, however many ways it is pointed out in.</summary>
    public List<ModelNode> OutlinedNodes { get; } = [];

    /// <summary>Gives the nodes their lines. Whatever is wrong with the pack, the model can do without the rest of it.</summary>
    public void LoadPartMeshPack()
    {
        if (scene.EdgePackAsset == null)
        {
            DevConsole.PrintForced("The model has no edge lines");
            return;
        }
        try
        {
            using var reader = new BinaryReader(new MemoryStream(scene.EdgePackAsset));
            if (reader.ReadUInt32() != PackMark) DevConsole.PrintForced("The model's edge lines are something else");
            else ReadPartLines(reader);
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            DevConsole.PrintForced("The model's edge lines end early: " + e.Message);
        }
    }

    public void MarkPartOutline(ModelNode node, EdgeBits bits)
    {
        node.SetEdgeBits(bits);
        if (!OutlinedNodes.Contains(node)) OutlinedNodes.Add(node);
    }

    /// <summary>Nothing is pointed out any more.</summary>
    internal void ClearOutlines()
    {
        foreach (ModelNode node in OutlinedNodes) node.ClearEdgeBits(EdgeBits.Pulsing | EdgeBits.Selected);
        OutlinedNodes.Clear();
    }

    /// <summary>After the view camera has rendered.</summary>
    public void DrawPartOutlines()
    {
        if (OutlinedNodes.Count == 0 || ViewerCamera.OutlineMaterial is not { } material) return;
        Host.Draw.Use(material);
        foreach (ModelNode node in OutlinedNodes)
            if (node.Renderer.Enabled && node.IsVisible()) node.DrawEdges();
        // What is marked may lie inside others: its lines show through them, and all of what was chosen, and of the shape where it goes.
        if (ViewerCamera.HiddenOutlineMaterial is not { } through || ViewerCamera.CoveredMaterial is not { } covered) return;
        Host.Draw.Use(covered);
        foreach (ModelNode node in OutlinedNodes)
            if (Shines(node) && (node is not ModelPart || (node.EdgeBits & EdgeBits.Selected) != 0) && node.Renderer.Mesh is { } mesh)
                for (int i = 0; i < mesh.SubMeshCount; i++) Host.Draw.Mesh(mesh, node.Transform.LocalToWorld, i);
        Host.Draw.Use(through);
        foreach (ModelNode node in OutlinedNodes)
            if (Shines(node)) node.DrawEdges();

        static bool Shines(ModelNode node) => node.EdgeBits != EdgeBits.None && node.Renderer.Enabled && node.IsVisible();
    }

    /// <param name="alpha">0 to 1, for lines that fade.</param>
    public Color GetOutlineColor(EdgeBits bits, float alpha)
    {
        if (scene.Activity == SceneActivity.Compare) return dimOutline;
        if ((bits & EdgeBits.Selected) != 0) return selectedOutline;
        if ((bits & EdgeBits.Pulsing) != 0) return new(1, 1, 0.75f, (GetPulse(moving: false) + 0.1f) * 0.5f * alpha);
        return Color.White;
    }

    private void ReadPartLines(BinaryReader reader)
    {
        uint count = reader.ReadUInt32();
        for (uint i = 0; i < count; i++)
        {
            if (reader.ReadUInt32() != PartMark)
            {
                DevConsole.PrintForced($"The model's edge lines are damaged at part {i}");
                return;
            }
            string path = new(reader.ReadChars(ModelNode.ReadCount(reader, size: 1)));
            reader.ReadChar();
            if (scene.FindRendererByPath(path) is not { Mesh: { } mesh } renderer)
            {
                DevConsole.LogPlain("Edge lines for a part that isn't there: " + path);
                ModelNode.SkipEdgeData(reader);
                continue;
            }
            ModelNode node = renderer.Object.Get<ModelNode>() ?? renderer.Object.Add<ModelNode>();
            if (node.ReadEdgeData(reader, mesh.Bounds)) continue;
            DevConsole.LogPlain("Bad edge lines for " + path);
            return;
        }
    }
}
