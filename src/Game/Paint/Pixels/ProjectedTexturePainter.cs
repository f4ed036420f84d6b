using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Paints a decal on a texture as it is seen through the rectangle of a projection.</summary>
/// <param name="shownWidth">Pixels of the texture that the decal gets there, about.</param>
internal sealed class ProjectedTexturePainter(DecalProjectionLayer zone, Texture texture, float shownWidth) : PixelCanvas(texture, zone.Color)
{
    private readonly TiledPixelBuffer buffer = new(texture.Width, texture.Height);
    private readonly PictureSampler? picture = zone.Decal == null ? null : new PictureSampler(zone.Decal, shownWidth);

    protected override void PlotVector(int x, int y, Vector3 value)
    {
        if (picture == null || !zone.TryMap(zone.ProjectToDecal(value), out Vector2 uv)) return;
        uint color = picture.Sample(uv, repeat: false);
        if (color >> 24 < LeastAlpha) return;
        (x, y) = Inside(x, y);
        Note(x, x, y);
        buffer.Blend(x, y, color);
    }

    protected override void LayRow(int y, Span<uint> pixels)
    {
        for (int x = 0; x < Width; x += TiledPixelBuffer.TileSize)
            if (buffer.GetRow(x, y) is { Length: > 0 } marks) Lay(marks, pixels.Slice(x, marks.Length));
    }
}
