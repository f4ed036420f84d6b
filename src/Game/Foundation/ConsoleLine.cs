namespace Lockwork.Game.Foundation;

/// <summary>A notice at the top of the screen.</summary>
internal sealed class ConsoleLine(string text)
{
    public string Text { get; } = text;

    /// <summary>Seconds since it came.</summary>
    public float Age { get; set; }
}
