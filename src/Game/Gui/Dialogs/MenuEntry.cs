namespace Lockwork.Game.Gui;

/// <summary>A button of a menu that is being put together.</summary>
public readonly record struct MenuEntry(string Caption, ControlFlags Flags, ElementId Element);
