using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>Covers whole triangles. Keeps only where: the marks are made anew each time they are laid on, which takes less than to remember them.</summary>
public abstract class CoveringCanvas(Texture texture, Color color) : PixelCanvas(texture, color)
{
    /// <summary>For each core at once.</summary>
    private const int Rows = 32;

    private readonly PixelMask covered = new(texture.Width, texture.Height);

    protected override void PlotRow(int first, int last, int y)
    {
        if (first > last) return;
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

    protected override void Lay(Texture target)
    {
        (_, int bottom, _, int height) = Area;
        Parallel.For(0, (height + Rows - 1) / Rows, block =>
        {
            Span<uint> marks = new uint[Width], pixels = target.Pixels;
            for (int y = bottom + block * Rows, last = Math.Min(y + Rows, bottom + height); y < last; y++)
            for (int end = 0; covered.FindRun(y, ref end, out int first);)
            {
                Span<uint> run = marks[..(end - first)];
                Mark(run, first, y);
                Lay(run, pixels.Slice(y * Width + first, run.Length));
            }
        });
    }

    /// <summary>What comes on the pixels from there on to the right, before the zone tints it.</summary>
    protected abstract void Mark(Span<uint> marks, int x, int y);
}
