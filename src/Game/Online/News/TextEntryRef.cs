namespace Lockwork.Game.Online;

/// <summary>A text, and what kind of notice it is.</summary>
public readonly record struct TextEntryRef(TextEntryKind Kind, string Text);
