using Lockwork.Engine.Graphics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Gui;

// Switching every material in the scene to another variant of its shader.
public abstract partial class AppControllerBase
{
    /// <summary>Each once, in the order found.</summary>
    public static List<Material> FindSceneMaterials() => throw new NotImplementedException();
    public static SceneObject[] FindObjectsUsingMaterial(Material material) => throw new NotImplementedException();
    public static void ApplyShaderVariant(string variant, bool verbose) => throw new NotImplementedException();

    /// <summary>The console command's arguments, its own word first.</summary>
    public static void SetShaderForAllMaterials(string[] arguments) => throw new NotImplementedException();
}
