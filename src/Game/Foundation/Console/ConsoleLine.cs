namespace Lockwork.Game.Foundation;

/// <summary>A notice at the top of the screen. Of a long text it shows the first line; the console has the rest.</summary>
internal sealed class ConsoleLine(string text)
{
    public string Text { get; } = text.Split('\n', 2)[0].TrimEnd();

    /// <summary>Seconds since it came.</summary>
    public float Age { get; set; }
}
