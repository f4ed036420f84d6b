namespace Lockwork.Game.Gui;

/// <summary>A place in whole units with a letter.</summary>
public record struct RectRecord(int X, int Y, int Width, int Height, char Char = '\0');
