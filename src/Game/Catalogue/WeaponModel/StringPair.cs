namespace Lockwork.Game.Catalogue;

/// <summary>Two texts that belong together, such as a label and its value.</summary>
public readonly record struct StringPair(string First, string Second);
