using System.Text.RegularExpressions;
using Lockwork.Content.Archives;
using Lockwork.Content.Models;
using SharpGLTF.Schema2;

namespace Lockwork.Content.Levels;

/// <summary>
/// Refuses a level that names something its archive doesn't have: the game would only say so when somebody enters it.
/// Files, nodes, clips and firearms begin with a small letter; the level's own objects, and words, with a capital.
/// </summary>
internal static partial class SceneNames
{
    private static readonly string[] words = ["yes", "no"];

    /// <param name="archive">With everything but the scene itself.</param>
    public static void Check(string level, string scene, ArchiveFile archive)
    {
        HashSet<string> known = [.. words, .. ModelFiles.All.Select(model => model.Key)];
        foreach ((string name, byte[] bytes) in archive.Files)
        {
            known.Add(Path.GetFileNameWithoutExtension(name));
            if (!name.EndsWith(".glb", StringComparison.Ordinal)) continue;
            ModelRoot model = ModelRoot.ParseGLB(bytes);
            known.UnionWith([.. model.LogicalNodes.Select(node => node.Name), .. model.LogicalAnimations.Select(clip => clip.Name)]);
        }
        foreach ((int index, string line) in scene.Split('\n').Index())
        {
            foreach (string name in NamesIn(line))
                if (!known.Contains(name)) throw new InvalidDataException($"{level}.scene, line {index + 1}: nothing is called {name}.");
        }
    }

    private static IEnumerable<string> NamesIn(string line)
    {
        line = line.Split('#')[0].Trim();
        string[] values = line.StartsWith("model ", StringComparison.Ordinal) ? [line[6..]] : line.Contains('=') ? line[(line.IndexOf('=') + 1)..].Split(',') : [];
        return values.Select(value => value.Trim()).Where(value => Name().IsMatch(value));
    }

    [GeneratedRegex(@"^[a-z]\w*$")]
    private static partial Regex Name();
}
