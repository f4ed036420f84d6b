namespace Lockwork.Game.Widgets;

/// <summary>A row of a text list: its text, and a number that comes with it.</summary>
public readonly record struct TextBlockRef(TextBlock Block, int Value);
