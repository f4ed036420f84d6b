namespace Lockwork.Engine.Scenes;

/// <summary>One line of a level's text, with the lines that stand further in below it.</summary>
internal sealed class SceneLine(int number, string text)
{
    /// <summary>Blanks that each level of lines stands further in.</summary>
    private const int Step = 2;

    /// <summary>Of lines, and of templates in templates. No level made by hand comes near it.</summary>
    public const int Deepest = 32;

    public int Number => number;
    public string Text => text;
    public string[] Words { get; } = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public List<SceneLine> Below { get; } = [];

    /// <summary>A line without a text, above all others. Comments and empty lines are left out.</summary>
    public static SceneLine Parse(string text)
    {
        var top = new SceneLine(0, "");
        var open = new List<SceneLine> { top };
        int number = 0;
        foreach (ReadOnlySpan<char> raw in text.AsSpan().EnumerateLines())
        {
            number++;
            ReadOnlySpan<char> written = raw;
            if (written.IndexOf('#') is var comment and >= 0) written = written[..comment];
            written = written.TrimEnd();
            ReadOnlySpan<char> line = written.TrimStart(' ');
            if (line.IsEmpty) continue;
            int depth = (written.Length - line.Length) / Step;
            if ((written.Length - line.Length) % Step != 0 || depth >= open.Count) throw new SceneError(number, "this line belongs to nothing");
            if (depth >= Deepest) throw new SceneError(number, "this line lies too deep");
            var next = new SceneLine(number, line.ToString());
            open.RemoveRange(depth + 1, open.Count - depth - 1);
            open[depth].Below.Add(next);
            open.Add(next);
        }
        return top;
    }

    /// <summary>The two sides of <c>name = value</c>.</summary>
    public (string Name, string Value) Setting()
    {
        int sign = text.IndexOf('=');
        if (sign < 1) throw new SceneError(number, $"what is '{text}'?");
        return (text[..sign].Trim(), text[(sign + 1)..].Trim());
    }
}
