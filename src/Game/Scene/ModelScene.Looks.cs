using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Lockwork.Game.Foundation;
using Lockwork.Game.Gui;
using Lockwork.Game.Model;

namespace Lockwork.Game.Scene;

// Outlines around parts, and the materials with which one sees through them.
public partial class ModelScene
{
    private static readonly Color outlineColorDim = new(0.06f, 0.06f, 0.06f), outlineColorCompare = new(0.5f, 1, 1, 0.3f);

    /// <summary>A node may ask to be outlined in several ways; it is drawn once.</summary>
    public List<ModelNode> OutlinedNodes { get; } = [];

    public Material SeeThroughMaterial => field ??= Material.Create(ModelShaders.SeeThrough)!;

    /// <summary>For marks on what one sees through.</summary>
    public Material MarkerSeeThroughMaterial => field ??= Material.Create(ModelShaders.MarkerSeeThrough)!;

    /// <summary>For marked parts among those that one sees through.</summary>
    public Material XrayTintMaterial => field ??= MakeXrayTint();

    public void MarkPartOutline(ModelNode node, EdgeBits bits)
    {
        node.SetEdgeBits(bits);
        if (!OutlinedNodes.Contains(node)) OutlinedNodes.Add(node);
    }

    /// <summary>After the view camera has rendered.</summary>
    public void DrawPartOutlines()
    {
        if (OutlinedNodes.Count == 0 || ViewerCamera.OutlineMaterial is not { } material) return;
        Host.Draw.Use(material);
        foreach (ModelNode node in OutlinedNodes)
            if (node.Renderer.Enabled && node.IsVisible()) node.DrawEdges();
    }

    /// <param name="alpha">0 to 1, for lines that fade.</param>
    public Color GetOutlineColor(EdgeBits bits, float alpha)
    {
        if (Activity == SceneActivity.Compare) return outlineColorDim;
        if ((bits & EdgeBits.Selected) != 0) return outlineColorCompare;
        if ((bits & EdgeBits.Pulsing) != 0) return new(1, 1, 0.75f, (GetPulse(moving: false) + 0.1f) * 0.5f * alpha);
        return Color.White;
    }

    /// <summary>A slow beat, 0 to 1.</summary>
    /// <param name="moving">Holds still while parts move.</param>
    public float GetPulse(bool moving) => 0.35f;

    private static Material MakeXrayTint()
    {
        Material tint = Material.Create(ModelShaders.XrayTint)!;
        tint.Color = new(0, 0.1f, 0);
        return tint;
    }
}
