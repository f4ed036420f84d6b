using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>One sprite: its place on a page of its atlas.</summary>
/// <param name="Uv">In texture coordinates, y up.</param>
/// <param name="Width">In pixels of the page.</param>
/// <param name="Height">In pixels of the page.</param>
public sealed record SpriteFrame(Rect Uv, int Width, int Height, string? Name, int Page)
{
    public string? Name { get; set; } = Name;

    /// <param name="place">In pixels of the page, from its upper left.</param>
    public static SpriteFrame FromPixels(in Rect place, int pageWidth, int pageHeight, string? name, int page) => new(
        new(place.X / pageWidth, 1 - place.Bottom / pageHeight, place.Width / pageWidth, place.Height / pageHeight),
        (int)place.Width, (int)place.Height, name, page);

    /// <param name="place">In parts of the page, 0 to 1, from its upper left.</param>
    public static SpriteFrame FromParts(in Rect place, int pageWidth, int pageHeight, string? name, int page) => new(
        place with { Y = 1 - place.Bottom }, (int)(pageWidth * place.Width), (int)(pageHeight * place.Height), name, page);
}
