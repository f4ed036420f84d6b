using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// Seeing through the model.
public partial class ModelScene
{
    /// <summary>How many layers the x-ray view has.</summary>
    public int XrayLayerCount { get; private set; }

    /// <summary>How many of them are seen through.</summary>
    public int XrayDepth { get; set; }

    public void RegisterXrayLayer(int layer) => XrayLayerCount = Math.Max(XrayLayerCount, layer);

    public void SetXray(bool on) { }

    /// <summary>The layers that are seen through now.</summary>
    public NodeFlags GetXrayLayerMask() => NodeFlags.None;

    /// <summary>Sets whether the hint node moves with the others; null decides by what the firearm does.</summary>
    public void ShowHintParts(bool? moves) { }

    public Material SeeThroughMaterial => field ??= Make(ModelShaders.SeeThrough, Color.White);

    /// <summary>For marks on what one sees through.</summary>
    public Material MarkerSeeThroughMaterial => field ??= Make(ModelShaders.MarkerSeeThrough, Color.White);

    /// <summary>For marked parts among what one sees through.</summary>
    public Material XrayTintMaterial => field ??= Make(ModelShaders.XrayTint, new(0, 0.1f, 0));

    private static Material Make(string shader, Color color)
    {
        Material material = Material.Create(shader) ?? throw new InvalidOperationException($"There is no shader {shader}.");
        material.Color = color;
        return material;
    }
}
