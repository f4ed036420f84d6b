namespace Lockwork.Game.Widgets;

/// <summary>Two texts that belong together, such as a label and its value.</summary>
public readonly record struct StringPair(string First, string Second);
