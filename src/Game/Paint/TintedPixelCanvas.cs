using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Covers whole triangles with one colour.</summary>
public sealed class TintedPixelCanvas(Texture texture, Color color) : PixelCanvas(texture, color)
{
    protected override void PlotRow(int first, int last, int y) => Cover(first, last, y);
}
