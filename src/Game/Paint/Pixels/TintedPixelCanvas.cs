using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Covers whole triangles with one colour.</summary>
public sealed class TintedPixelCanvas(Texture texture, Color color) : CoveringCanvas(texture, color)
{
    protected override void Mark(Span<uint> marks, int x, int y) => marks.Fill(uint.MaxValue);
}
