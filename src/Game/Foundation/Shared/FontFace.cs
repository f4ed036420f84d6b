namespace Lockwork.Game.Foundation;

/// <summary>One shipped font: its file name, its size in pixels and the height of its lines, both doubled at double density.</summary>
public readonly record struct FontFace(string Name, int Size, int LineHeight);
