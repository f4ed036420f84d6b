using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Covers triangles with a pattern that repeats over the texture.</summary>
/// <param name="scale">How often it fits side by side.</param>
/// <param name="swap">Turns it by a quarter: parts lie on their side in some textures.</param>
public sealed class DecalCanvas(DecalTexture? decal, Texture texture, float scale, bool swap, Color color) : CoveringCanvas(texture, color)
{
    private readonly PictureSampler? picture = decal == null ? null : new PictureSampler(decal, texture.Width / Math.Max(scale, 0.01f));

    protected override void PlotRow(int first, int last, int y)
    {
        if (picture != null) base.PlotRow(first, last, y);
    }

    protected override void Mark(Span<uint> marks, int x, int y)
    {
        for (int i = 0; i < marks.Length; i++)
        {
            var place = new Vector2(scale * (x + i) / Width, scale * y / Height);
            marks[i] = picture!.Sample(swap ? new(place.Y, place.X) : place, repeat: true);
        }
    }
}
