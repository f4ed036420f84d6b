using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>One sprite: its place on a page of its atlas.</summary>
/// <param name="Uv">In texture coordinates, y up.</param>
/// <param name="Width">In pixels of the page.</param>
/// <param name="Height">In pixels of the page.</param>
public sealed record SpriteFrame(Rect Uv, int Width, int Height, string? Name, int Page)
{
    public string? Name { get; set; } = Name;
}
