namespace Lockwork.Game.Foundation;

/// <summary>One sprite's place on its page, in GUI units; a page at double density has two pixels for each.</summary>
public readonly record struct SpritePlace(string Name, int X, int Y, int Width, int Height, float Scale = 1);
