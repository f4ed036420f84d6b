using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Assets;

/// <summary>What a model file says about a material, until it is made on the thread that draws.</summary>
/// <param name="Extras">The file's own data: <c>shader</c> names the shader, numbers and lists of numbers are values for it.</param>
internal sealed record ModelMaterial(string Name, Color Color, Texture? Texture, JsonObject? Extras)
{
    private const string UsualShader = "model/surface";

    public Material Make()
    {
        string? shader = Extras?["shader"]?.ToString();
        Material material = (shader != null ? Material.Create(shader) : null) ?? Material.Create(UsualShader)!;
        material.Name = Name;
        material.Color = Color;
        material.MainTexture = Texture;
        return material;
    }
}
