using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Covers whole triangles. Keeps only where: the marks are made anew each time they are laid on, which takes less than to remember them.</summary>
public abstract class CoveringCanvas(Texture texture, Color color) : PixelCanvas(texture, color)
{
    private const int MostAtOnce = 256;

    private readonly PixelMask covered = new(texture.Width, texture.Height);

    protected override void PlotRow(int first, int last, int y)
    {
        if (first >= 0 && last < Width && (uint)y < (uint)Height)
        {
            Note(first, last, y);
            covered.Cover(first, last, y);
        }
        else
            for (int x = first; x <= last; x++)
            {
                (int column, int row) = Inside(x, y);
                Note(column, column, row);
                covered.Cover(column, column, row);
            }
    }

    protected override void LayRow(int y, Span<uint> pixels)
    {
        Span<uint> marks = stackalloc uint[MostAtOnce];
        for (int end = 0; covered.FindRun(y, ref end, out int first);)
        for (int x = first; x < end; x += MostAtOnce)
        {
            Span<uint> run = marks[..Math.Min(MostAtOnce, end - x)];
            Mark(run, x, y);
            Lay(run, pixels.Slice(x, run.Length));
        }
    }

    /// <summary>What comes on the pixels from there on to the right, before the zone tints it.</summary>
    protected abstract void Mark(Span<uint> marks, int x, int y);
}
