using SkiaSharp;

namespace Lockwork.Content.Decals;

/// <summary>Patterns that cover whole parts, by the groups in which players look for them. Their order never changes.</summary>
internal static class Patterns
{
    public static readonly (string Group, (string Name, Action<Tile> Draw)[] Patterns)[] All =
        [("camouflage", Camouflage.All), ("materials", Materials.All), ("weaves", Weaves.All)];

    public static SKBitmap Draw(string name, Action<Tile> draw)
    {
        var tile = new Tile(name.Length * 31 + name[0]);
        draw(tile);
        return tile.Bitmap;
    }
}
