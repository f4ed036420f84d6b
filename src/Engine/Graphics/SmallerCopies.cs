using System.Runtime.InteropServices;

namespace Lockwork.Engine.Graphics;

/// <summary>
/// Pictures that are drawn much smaller than they are bring copies of half the size, a quarter and so on, down to one
/// pixel. Made beside the game while a file is read: the driver would make them while the player waits.
/// </summary>
internal static class SmallerCopies
{
    // Two channels at a time, with room between them for the sum of four.
    private const uint EvenChannels = 0x00FF00FF, Half = 0x00020002;

    /// <summary>One after the other, each half as large as the one before.</summary>
    public static uint[] Of(ReadOnlySpan<uint> pixels, int width, int height)
    {
        int total = 0;
        for ((int w, int h) = (width, height); w > 1 || h > 1;)
        {
            (w, h) = Below(w, h);
            total += w * h;
        }
        uint[] copies = GC.AllocateUninitializedArray<uint>(total);
        Span<uint> rest = copies;
        while (rest.Length > 0)
        {
            (int w, int h) = Below(width, height);
            Halve(pixels, width, height, rest, w, h);
            pixels = rest[..(w * h)];
            rest = rest[(w * h)..];
            (width, height) = (w, h);
        }
        return copies;
    }

    public static (int Width, int Height) Below(int width, int height) => (Math.Max(1, width / 2), Math.Max(1, height / 2));

    private static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to, int newWidth, int newHeight)
    {
        for (int y = 0; y < newHeight; y++)
        {
            ReadOnlySpan<uint> low = from.Slice(2 * y * width, width), high = height > 1 ? from.Slice((2 * y + 1) * width, width) : low;
            Span<uint> row = to.Slice(y * newWidth, newWidth);
            if (width == 1)
            {
                row[0] = Mix(low[0], low[0], high[0], high[0]);
                continue;
            }
            ReadOnlySpan<ulong> lowPairs = MemoryMarshal.Cast<uint, ulong>(low), highPairs = MemoryMarshal.Cast<uint, ulong>(high);
            for (int x = 0; x < row.Length; x++)
                row[x] = Mix((uint)lowPairs[x], (uint)(lowPairs[x] >> 32), (uint)highPairs[x], (uint)(highPairs[x] >> 32));
        }
    }

    private static uint Mix(uint a, uint b, uint c, uint d)
    {
        uint even = (a & EvenChannels) + (b & EvenChannels) + (c & EvenChannels) + (d & EvenChannels) + Half;
        uint odd = (a >> 8 & EvenChannels) + (b >> 8 & EvenChannels) + (c >> 8 & EvenChannels) + (d >> 8 & EvenChannels) + Half;
        return even >> 2 & EvenChannels | (odd >> 2 & EvenChannels) << 8;
    }
}
