using System.Numerics;

namespace Lockwork.Game.Paint;

/// <summary>Which pixels of an area are covered, a bit each. Rows begin with a number of their own.</summary>
internal sealed class PixelMask(int width, int height)
{
    private const int Shift = 6;

    private readonly int across = (width + 63) >> Shift;
    private readonly ulong[] words = new ulong[((width + 63) >> Shift) * height];

    /// <summary>All from the first to the last one, within the area.</summary>
    public void Cover(int first, int last, int y)
    {
        // Shifts go by the lowest six bits.
        ulong head = ulong.MaxValue << first, tail = ulong.MaxValue >> ~last;
        int from = y * across + (first >> Shift), to = y * across + (last >> Shift);
        if (from == to)
        {
            words[from] |= head & tail;
            return;
        }
        words[from] |= head;
        words.AsSpan(from + 1, to - from - 1).Fill(ulong.MaxValue);
        words[to] |= tail;
    }

    public bool Has(int x, int y) => (uint)x < (uint)width && (uint)y < (uint)height && (words[y * across + (x >> Shift)] >> x & 1) != 0;

    /// <summary>The next covered pixels side by side; false when the row has no more.</summary>
    /// <param name="end">Where to look from, then the first one behind them.</param>
    public bool FindRun(int y, ref int end, out int first)
    {
        first = Next(y, end, inverted: 0);
        end = first < width ? Math.Min(width, Next(y, first, inverted: ulong.MaxValue)) : width;
        return first < width;
    }

    /// <summary>Those beside which one isn't covered.</summary>
    public PixelMask FindEdge()
    {
        var edge = new PixelMask(width, height);
        for (int y = 0, i = 0; y < height; y++)
        for (int x = 0; x < across; x++, i++)
        {
            ulong word = words[i], left = word << 1 | (x > 0 ? words[i - 1] >> 63 : 0), right = word >> 1 | (x + 1 < across ? words[i + 1] << 63 : 0);
            ulong below = y > 0 ? words[i - across] : 0, above = y + 1 < height ? words[i + across] : 0;
            edge.words[i] = word & ~(left & right & below & above);
        }
        return edge;
    }

    /// <summary>From there on, the first one that is covered; inverted, the first that isn't. The width, or a little more, for none.</summary>
    private int Next(int y, int x, ulong inverted)
    {
        if (x >= width) return width;
        int i = x >> Shift;
        ReadOnlySpan<ulong> row = words.AsSpan(y * across, across);
        ulong word = (row[i] ^ inverted) & ulong.MaxValue << x;
        while (word == 0)
        {
            if (++i == row.Length) return width;
            word = row[i] ^ inverted;
        }
        return (i << Shift) + BitOperations.TrailingZeroCount(word);
    }
}
