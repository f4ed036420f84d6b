using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Letters and numbers in single lines, as a graver cuts them, to be drawn on a side of the firearm with <see cref="Solid.Drawn"/>.</summary>
/// <param name="x">Where the first letter begins.</param>
/// <param name="y">Where the letters stand.</param>
/// <param name="isLeft">On the left side, where one reads towards the butt.</param>
public sealed class Engraving(string text, double x, double y, double height, bool isLeft = false) : Solid
{
    /// <summary>Of the grid that letters are drawn on, with the room between two.</summary>
    private const int Rows = 6, Step = 6;

    /// <summary>Half the width of a line, on the same grid.</summary>
    private const float Line = 0.36f;

    /// <summary>The lines of each letter: column and row of one point after the other, from the lower left.</summary>
    private static readonly Dictionary<char, string> letters = new()
    {
        ['A'] = "002640 1232", ['B'] = "00063645443303 3342413000", ['C'] = "4536160501103041", ['D'] = "00062644422000", ['E'] = "46060040 0333", ['F'] = "460600 0333",
        ['G'] = "45361605011030414323", ['H'] = "0006 4046 0343", ['I'] = "2026", ['J'] = "4641301001", ['K'] = "0006 460340", ['L'] = "060040", ['M'] = "0006234640", ['N'] = "00064046",
        ['O'] = "160501103041453616", ['P'] = "00063645443303", ['Q'] = "160501103041453616 2240", ['R'] = "00063645443303 2340", ['S'] = "453616050413334241301001", ['T'] = "0646 2026",
        ['U'] = "060110304146", ['V'] = "062046", ['W'] = "0610233046", ['X'] = "0046 0640", ['Y'] = "062346 2023", ['Z'] = "06460040",
        ['0'] = "160501103041453616", ['1'] = "152620", ['2'] = "05163645440040", ['3'] = "05163645443313 334241301001", ['4'] = "30360242", ['5'] = "4606033342413000",
        ['6'] = "4536160501103041423303", ['7'] = "064610", ['8'] = "13040516364544331302011030414233", ['9'] = "0110304145361605041343", ['.'] = "2020", ['-'] = "1333", [' '] = "",
    };

    private readonly (Vector2 From, Vector2 To)[][] lines = [.. text.Select(letter => letters[letter].Split(' ').SelectMany(LinesOf).ToArray())];

    /// <summary>Takes a place back to where the text was written.</summary>
    private Matrix4x4 back = Matrix4x4.Identity;

    public override IEnumerable<Block> Blocks => [];

    public override bool Contains(Vector3 point)
    {
        Vector3 p = Vector3.Transform(point, back);
        float unit = (float)height / Rows, along = (isLeft ? (float)x - p.X : p.X - (float)x) / unit, up = (p.Y - (float)y) / unit;
        if (p.Z < 0 != isLeft || up < -Line || up > Rows + Line || along < -Line) return false;
        int letter = (int)((along + Line) / Step);
        return letter < lines.Length && Array.Exists(lines[letter], line => Distance(new(along - letter * Step, up), line.From, line.To) < Line);
    }

    public override Solid Transform(Matrix4x4 matrix)
    {
        Matrix4x4.Invert(matrix, out Matrix4x4 inverse);
        return new Engraving(text, x, y, height, isLeft) { back = inverse * back };
    }

    private static IEnumerable<(Vector2 From, Vector2 To)> LinesOf(string points)
    {
        for (int i = 0; i + 3 < points.Length; i += 2) yield return (new(points[i] - '0', points[i + 1] - '0'), new(points[i + 2] - '0', points[i + 3] - '0'));
    }

    private static float Distance(Vector2 p, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        return Vector2.Distance(p, from + way * Math.Clamp(Vector2.Dot(p - from, way) / Math.Max(way.LengthSquared(), 1e-6f), 0, 1));
    }
}
