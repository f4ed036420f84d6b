using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Assets;

/// <summary>
/// A material as a small text file. Each line is <c>what = value</c>, the shader's first; <c>#</c> starts a comment.
/// </summary>
/// <example><code>
/// shader = model/lit
/// color = 1 0.6 0.1 1
/// texture = markers/ring
/// color rim = 0.2 0.2 0.2      # a colour or texture that the shader knows by name
/// </code></example>
internal static class MaterialFile
{
    /// <summary>Null, and a logged line, when the file says anything that can't be done.</summary>
    /// <param name="load">Gives the texture at a path.</param>
    public static Material? Read(string text, string path, Func<string, Texture?> load)
    {
        Material? material = null;
        int number = 0;
        foreach (ReadOnlySpan<char> raw in text.AsSpan().EnumerateLines())
        {
            number++;
            string line = raw.ToString().Split('#')[0].Trim();
            if (line == "") continue;
            if (Apply(line, load, ref material)) continue;
            Host.Log.Error($"The material {path} is damaged in line {number}: {line}");
            return null;
        }
        if (material == null) Host.Log.Error($"The material {path} names no shader.");
        else material.Name = Path.GetFileName(path);
        return material;
    }

    private static bool Apply(string line, Func<string, Texture?> load, ref Material? material)
    {
        if (line.Split('=', StringSplitOptions.TrimEntries) is not [var key, var value]) return false;
        string[] words = key.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (words is ["shader"]) return (material = Material.Create(value)) != null;
        if (material == null) return false;
        switch (words)
        {
            case ["color"] when ParseColor(value) is { } color:
                material.Color = color;
                return true;
            case ["color", var name] when ParseColor(value) is { } color:
                material.SetColor(name, color);
                return true;
            case ["texture"] when load(value) is { } texture:
                material.MainTexture = texture;
                return true;
            case ["texture", var name] when load(value) is { } texture:
                material.SetTexture(name, texture);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Three or four numbers, 0 to 1.</summary>
    private static Color? ParseColor(string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (3 or 4)) return null;
        Span<float> parts = [0, 0, 0, 1];
        for (int i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], CultureInfo.InvariantCulture, out parts[i])) return null;
        return new Color(parts[0], parts[1], parts[2], parts[3]);
    }
}
