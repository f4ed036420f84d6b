namespace Lockwork.Game.Scene;

public enum PartStateKind
{
    /// <summary>A node was shown or hidden.</summary>
    Visibility = 1,
    XrayDepth = 2,
    NumberedSet = 4,
}

/// <summary>What a rule has changed while an action runs, so that the slider can take it back.</summary>
/// <param name="Value">1 for shown, a depth or an index: what it is taken back from or to, by its kind.</param>
/// <param name="Frame">Of the action.</param>
/// <param name="MadeIn">The engine's frame.</param>
/// <param name="Text">One record for each.</param>
public sealed record PartStateRecord(PartStateKind Kind, ModelNode? Node, int Value, int Frame, int MadeIn, PartRule Rule, string Text);
