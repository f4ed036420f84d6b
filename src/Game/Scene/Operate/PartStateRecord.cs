namespace Lockwork.Game.Scene;

/// <summary>What a rule has changed while an action runs, so that the slider can take it back.</summary>
/// <param name="Frame">Of the action.</param>
public readonly record struct PartStateRecord(float Frame, Action TakeBack);
