using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

/// <summary>A list that scrolls and lets the player choose a row.</summary>
public abstract class ListBox : UiWidget;
