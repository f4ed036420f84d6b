namespace Lockwork.Game.Foundation;

/// <summary>The set of fonts that fits the screen's width.</summary>
public enum FontSet
{
    /// <summary>No fonts are loaded yet.</summary>
    None = 0,
    Small = 1,
    Large = 2,
}
