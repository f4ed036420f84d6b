using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// Seeing through the model.
public partial class ModelScene
{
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
