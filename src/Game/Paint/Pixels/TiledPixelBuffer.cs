namespace Lockwork.Game.Paint;

/// <summary>Packed colours of a large area of which little is painted: memory is taken tile by tile. 0 is no paint.</summary>
public sealed class TiledPixelBuffer(int width, int height)
{
    /// <summary>Side of a tile; a power of two, as all pixels go through here.</summary>
    public const int TileSize = 1 << Shift;

    private const int Shift = 5, Mask = TileSize - 1;

    private readonly int across = (width + Mask) >> Shift;
    private readonly uint[]?[] tiles = new uint[((width + Mask) >> Shift) * ((height + Mask) >> Shift)][];

    /// <summary>0 outside.</summary>
    public uint Get(int x, int y) =>
        (uint)x < (uint)width && (uint)y < (uint)height && tiles[(x >> Shift) + (y >> Shift) * across] is { } tile ? tile[(x & Mask) + ((y & Mask) << Shift)] : 0;

    /// <summary>Where something is painted already, both mix: a pixel that two triangles share belongs to each by half.</summary>
    public void Blend(int x, int y, uint color)
    {
        if ((uint)x >= (uint)width || (uint)y >= (uint)height) return;
        uint[] tile = tiles[(x >> Shift) + (y >> Shift) * across] ??= new uint[TileSize * TileSize];
        ref uint pixel = ref tile[(x & Mask) + ((y & Mask) << Shift)];
        // Of each byte, half of the sum.
        pixel = pixel == 0 ? color : (pixel & color) + ((pixel ^ color) >> 1 & 0x7F7F7F7F);
    }

    /// <summary>From there to the end of the tile; nothing where it holds no paint.</summary>
    public ReadOnlySpan<uint> GetRow(int x, int y) => tiles[(x >> Shift) + (y >> Shift) * across] is { } tile
        ? tile.AsSpan((x & Mask) + ((y & Mask) << Shift), Math.Min(TileSize - (x & Mask), width - x)) : default;
}
