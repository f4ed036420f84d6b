namespace Lockwork.Game.Foundation;

/// <summary>A notice at the top of the screen. Of a long text it shows the beginning of the first line; the console has the rest.</summary>
internal sealed class ConsoleLine(string text)
{
    /// <summary>No screen is wider. It is measured and drawn in each frame.</summary>
    private const int MostLetters = 400;

    public string Text { get; } = FirstLine(text);

    /// <summary>Seconds since it came.</summary>
    public float Age { get; set; }

    private static string FirstLine(string text)
    {
        int end = text.IndexOf('\n');
        return text[..Math.Min(end < 0 ? text.Length : end, MostLetters)].TrimEnd();
    }
}
