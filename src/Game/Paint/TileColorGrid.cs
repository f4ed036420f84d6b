namespace Lockwork.Game.Paint;

/// <summary>The finished picture of a painter, in tiles; those that nothing was painted on are absent.</summary>
public sealed class TileColorGrid(int width, int height, int tileSize)
{
    private readonly int across = (width + tileSize - 1) / tileSize;
    private readonly uint[]?[] tiles = new uint[(width + tileSize - 1) / tileSize * ((height + tileSize - 1) / tileSize)][];

    public int Width => width;
    public int Height => height;

    public void SetPixel(int x, int y, uint color) => (tiles[x / tileSize + y / tileSize * across] ??= new uint[tileSize * tileSize])[x % tileSize + tileSize * (y % tileSize)] = color;

    public uint GetPixel(int x, int y) => tiles[x / tileSize + y / tileSize * across]?[x % tileSize + tileSize * (y % tileSize)] ?? 0;

    /// <summary>The next tile with paint, row after row of <c>tileSize</c> pixels; null behind the last.</summary>
    /// <param name="cursor">0 begins.</param>
    /// <param name="tileWidth">The last ones of a row are narrower, where the picture ends within them.</param>
    public uint[]? NextTile(ref int cursor, out int x, out int y, out int tileWidth, out int tileHeight)
    {
        while (cursor < tiles.Length)
        {
            int i = cursor++;
            if (tiles[i] is not { } tile) continue;
            (x, y) = (tileSize * (i % across), tileSize * (i / across));
            (tileWidth, tileHeight) = (Math.Min(tileSize, width - x), Math.Min(tileSize, height - y));
            return tile;
        }
        x = y = tileWidth = tileHeight = 0;
        return null;
    }
}
