namespace Lockwork.Game.Screens;

/// <summary>What a click on a control of the main screens does, or on any of several with ids in a row.</summary>
internal sealed record ClickRow(ElementId First, ElementId Last, Action<AppController, ElementId> Act);
