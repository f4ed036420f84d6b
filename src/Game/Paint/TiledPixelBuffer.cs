namespace Lockwork.Game.Paint;

/// <summary>Packed colours of a large area of which little is painted: memory is taken tile by tile. 0 is no paint.</summary>
public sealed class TiledPixelBuffer(int width, int height, int tileSize)
{
    private readonly int across = (width + tileSize - 1) / tileSize;
    private readonly uint[]?[] tiles = new uint[(width + tileSize - 1) / tileSize * ((height + tileSize - 1) / tileSize)][];

    /// <summary>0 outside.</summary>
    public uint Get(int x, int y) =>
        (uint)x < (uint)width && (uint)y < (uint)height && tiles[x / tileSize + y / tileSize * across] is { } tile ? tile[x % tileSize + tileSize * (y % tileSize)] : 0;

    /// <summary>Where something is painted already, both mix: a pixel that two triangles share belongs to each by half.</summary>
    public void Blend(int x, int y, uint color)
    {
        if ((uint)x >= (uint)width || (uint)y >= (uint)height) return;
        uint[] tile = tiles[x / tileSize + y / tileSize * across] ??= new uint[tileSize * tileSize];
        ref uint pixel = ref tile[x % tileSize + tileSize * (y % tileSize)];
        // Of each byte, half of the sum.
        pixel = pixel == 0 ? color : (pixel & color) + ((pixel ^ color) >> 1 & 0x7F7F7F7F);
    }
}
