using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Lockwork.Engine.Graphics;

internal enum PropertyType { Float, Vector, Matrix, Texture, Keyword }

/// <summary>A value that a shader reads from its material, as the shader's own text declares it.</summary>
internal sealed partial record Property(string Name, PropertyType Type, Vector4 Default)
{
    /// <summary>Set for each mesh by the renderer, not by materials.</summary>
    private static readonly HashSet<string> OfRenderer = ["toClip", "toStudio", "turn"];

    public static IEnumerable<Property> In(string shaderText)
    {
        foreach (Match match in Declaration().Matches(shaderText))
        {
            string name = match.Groups["name"].Value;
            if (OfRenderer.Contains(name)) continue;
            PropertyType type = match.Groups["type"].Value switch
            {
                "float" => PropertyType.Float,
                "vec4" => PropertyType.Vector,
                "mat4" => PropertyType.Matrix,
                "sampler2D" => PropertyType.Texture,
                _ => PropertyType.Keyword,
            };
            yield return new Property(name, type, Parse(match.Groups["value"].Value));
        }
    }

    /// <summary><c>0.5</c> or <c>vec4(1, 1, 1, 0.25)</c>.</summary>
    private static Vector4 Parse(string value)
    {
        if (value.Length == 0) return Vector4.Zero;
        string[] numbers = value.Replace("vec4(", "", StringComparison.Ordinal).TrimEnd(')').Split(',');
        Span<float> parsed = stackalloc float[4];
        for (int i = 0; i < 4; i++)
            parsed[i] = float.Parse(numbers[Math.Min(i, numbers.Length - 1)], CultureInfo.InvariantCulture);
        return new Vector4(parsed);
    }

    [GeneratedRegex(@"^uniform (?<type>float|vec4|mat4|sampler2D|bool) (?<name>\w+)(?: = (?<value>[^;]+))?;", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
