using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public class ShaderVariantTests
{
    [Theory]
    [InlineData("family/name", "new", "family/new/name")]
    [InlineData("family/old/name", "new", "family/new/name")]
    [InlineData("family/new/name", "new", "family/new/name")]
    [InlineData("family/old/name", "", "family/name")]
    [InlineData("family/name", "", "family/name")]
    [InlineData("name", "new", null)]
    public void A_variant_stands_between_family_and_name(string shader, string variant, string? expected) =>
        Assert.Equal(expected, AppControllerBase.NameOfVariant(shader, variant));

    [Fact]
    public void Every_material_of_the_scene_gets_the_shader_once()
    {
        using var game = new HeadlessGame();
        Material shared = Material.Create("model/lit")!, other = Material.Create("model/glow")!;
        SceneObject first = Add(shared, other), second = Add(shared);
        Assert.Equal([shared, other], AppControllerBase.FindSceneMaterials());
        Assert.Equal([first, second], AppControllerBase.FindObjectsUsingMaterial(shared));

        // There are no such variants: everything stays as it is.
        AppControllerBase.ApplyShaderVariant("missing", verbose: true);
        Assert.Equal("model/lit", shared.Shader.Name);
        AppControllerBase.SetShaderForAllMaterials(["shader", "model/xray"]);
        Assert.Equal(("model/xray", "model/xray"), (shared.Shader.Name, other.Shader.Name));

        static SceneObject Add(params Material[] materials)
        {
            var thing = new SceneObject("thing");
            thing.Add<MeshRenderer>().SharedMaterials = materials;
            return thing;
        }
    }
}
