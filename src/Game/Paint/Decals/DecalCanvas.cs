using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Covers triangles with a pattern that repeats over the texture.</summary>
public sealed class DecalCanvas : CoveringCanvas
{
    private readonly float scale;
    private readonly bool swap;
    private readonly PictureSampler? picture;

    /// <summary>Where each column of the texture lies in the picture. All rows have them in common.</summary>
    private readonly PictureSampler.Neighbours[] columns = [];

    /// <param name="scale">How often it fits side by side.</param>
    /// <param name="swap">Turns it by a quarter: parts lie on their side in some textures.</param>
    public DecalCanvas(DecalTexture? decal, Texture texture, float scale, bool swap, Color color) : base(texture, color)
    {
        (this.scale, this.swap) = (scale, swap);
        if (decal == null) return;
        picture = new PictureSampler(decal, Width / Math.Max(scale, 0.01f));
        columns = new PictureSampler.Neighbours[Width];
        for (int x = 0; x < Width; x++) columns[x] = swap ? picture.FindRows(scale * x / Width, repeat: true) : picture.FindColumns(scale * x / Width, repeat: true);
    }

    protected override void PlotRow(int first, int last, int y)
    {
        if (picture != null) base.PlotRow(first, last, y);
    }

    protected override void Mark(Span<uint> marks, int x, int y)
    {
        PictureSampler.Neighbours row = swap ? picture!.FindColumns(scale * y / Height, repeat: true) : picture!.FindRows(scale * y / Height, repeat: true);
        ReadOnlySpan<PictureSampler.Neighbours> there = columns.AsSpan(x, marks.Length);
        for (int i = 0; i < marks.Length; i++) marks[i] = swap ? picture.Sample(row, there[i]) : picture.Sample(there[i], row);
    }
}
