namespace Lockwork.Game.Screens;

/// <summary>A line of a topic: a picture or a key at the left, and what it means.</summary>
/// <param name="Sprite">On the shared page; empty for a line with a key, or for a heading without one.</param>
/// <param name="Mark">What to press, translated; empty for none.</param>
/// <param name="Text">A text key; a '|' parts the title from what stands below it.</param>
public sealed record TopicLine(string Sprite, string Mark, string Text);
