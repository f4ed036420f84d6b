/*
 * Changes the shaders of materials that mesh renderers in the scene use, either to a variant of
 * each material's own shader or to one named shader for all. Both ways collect the materials with
 * FindSceneMaterials, which walks the scene through MaterialsOf. For variants, SwitchShaders
 * derives each wanted name with NameOfVariant and looks it up before assigning. Materials are
 * changed in place, so all objects that share one change together.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Switching every material in the scene to another variant of its shader: family/name and family/variant/name.
public abstract partial class AppControllerBase
{
    /// <summary>Asks for the shaders without a variant.</summary>
    private const string DefaultVariant = "default";

    /// <summary>Each once, in the order found.</summary>
    public static List<Material> FindSceneMaterials()
    {
        var found = new List<Material>();
        // The set only answers whether a material was seen; the list keeps the order. Without it a
        // material shared by ten objects would be switched and counted ten times.
        var known = new HashSet<Material>();
        foreach (SceneObject thing in Host.Scene.Objects)
            foreach (Material material in MaterialsOf(thing))
                if (known.Add(material)) found.Add(material);
        return found;
    }

    public static SceneObject[] FindObjectsUsingMaterial(Material material) =>
        [.. Host.Scene.Objects.Where(thing => MaterialsOf(thing).Contains(material))];

    /// <summary>A material whose shader lacks the variant stays as it is.</summary>
    /// <param name="verbose">Names each material, and the shaders that are missing.</param>
    public static void ApplyShaderVariant(string variant, bool verbose)
    {
        try
        {
            // NameOfVariant expects an empty string for the default, so the word is translated
            // here.
            SwitchShaders(variant == DefaultVariant ? "" : variant, verbose);
        }
        catch (Exception e)
        {
            // Materials switched before the exception keep their new shader.
            UiManager.Report(654, e);
        }
    }

    /// <summary>The console command's arguments, its own word first.</summary>
    public static void SetShaderForAllMaterials(string[] arguments)
    {
        // The command's own word is at index 0, so the shader's name needs a second element.
        if (arguments.Length < 2)
        {
            DevConsole.LogPlain("Give the name of a shader, such as model/lit");
            return;
        }
        // Looked up before any material is touched, so an unknown name changes nothing.
        if (Shader.Find(arguments[1]) is not { } shader)
        {
            DevConsole.LogPlain("There is no shader " + arguments[1]);
            return;
        }
        List<Material> materials = FindSceneMaterials();
        for (int i = 0; i < materials.Count; i++)
        {
            DevConsole.LogPlain($"{i + 1}: {materials[i].Name}: {materials[i].Shader} becomes {shader}");
            materials[i].Shader = shader;
        }
        DevConsole.LogPlain($"{materials.Count} materials");
    }

    /// <summary>The name of a shader's variant; an empty one is the default. Null when the name has no family.</summary>
    internal static string? NameOfVariant(string shader, string variant)
    {
        // With variant flat, model/lit has first and last both at 5 and becomes model/flat/lit.
        // With an empty variant, model/flat/lit has them at 5 and 10 and becomes model/lit again.
        // Whatever stood between the two slashes is dropped, and the second slice brings its own
        // slash.
        int first = shader.IndexOf('/'), last = shader.LastIndexOf('/');
        if (first < 0) return null;
        return variant.Length > 0 ? $"{shader[..first]}/{variant}{shader[last..]}" : shader[..first] + shader[last..];
    }

    private static void SwitchShaders(string variant, bool verbose)
    {
        List<Material> materials = FindSceneMaterials();
        // Many materials may want the same missing shader; the set names it once, in ordinal
        // order.
        var missing = new SortedSet<string>(StringComparer.Ordinal);
        int switched = 0, unchanged = 0;
        if (verbose) AppLog.Checkpoint(598, $"{materials.Count} materials");
        foreach (Material material in materials)
        {
            AppLog.RecordCheckpoint(603);
            string old = material.Shader.Name;
            if (NameOfVariant(old, variant) is not { } wanted)
            {
                // Logged even when verbose is false, unlike missing shaders, which are only
                // collected for the summary.
                AppLog.Checkpoint(612, $"The shader {old} of {material.Name} has no family");
                ListObjectsUsing(material);
            }
            else if (wanted == old) unchanged++;
            else if (Shader.Find(wanted) is { } shader)
            {
                material.Shader = shader;
                switched++;
                if (verbose) AppLog.Checkpoint(637, $"{switched}: {material.Name}: {old} becomes {wanted}");
            }
            else missing.Add(wanted);
        }
        if (!verbose) return;
        AppLog.Checkpoint(642, $"{switched} materials switched");
        if (missing.Count > 0) AppLog.Checkpoint(647, "Missing: " + string.Join(", ", missing));
        if (unchanged > 0) AppLog.Checkpoint(649, $"{unchanged} materials had the variant already");
    }

    private static void ListObjectsUsing(Material material)
    {
        int number = 0;
        foreach (SceneObject thing in FindObjectsUsingMaterial(material)) AppLog.Checkpoint(615, $"{++number}: {thing.Name}");
    }

    /// <summary>
    /// Yields a material again for each slot that holds it, so callers that count must remove
    /// duplicates. Empty slots and components other than mesh renderers are passed over.
    /// </summary>
    private static IEnumerable<Material> MaterialsOf(SceneObject thing)
    {
        foreach (Component component in thing.Components)
            if (component is MeshRenderer renderer)
                foreach (Material? material in renderer.SharedMaterials)
                    if (material != null) yield return material;
    }
}
