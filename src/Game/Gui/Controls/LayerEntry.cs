namespace Lockwork.Game.Gui;

/// <summary>A modal layer that waits below the one that is open.</summary>
/// <param name="ElementBase">The first button of its dialog.</param>
/// <param name="Overlay">It darkens what lies behind it.</param>
/// <param name="Focused">What had the keyboard when the next one opened.</param>
public readonly record struct LayerEntry(LayerId Layer, ElementId ElementBase, bool Overlay, UiControl? Focused);
