using System.Buffers;
using System.Buffers.Binary;
using System.Text;
using ICSharpCode.SharpZipLib.BZip2;

namespace Lockwork.Game.Online.Wire;

/// <summary>Texts in a small form: their length, then bzip2 of their ASCII characters. Others become question marks.</summary>
public static class Packing
{
    /// <summary>In characters, and packed in bytes. No answer comes near; a damaged or hostile one may claim any length.</summary>
    public const int LongestAnswer = 8 << 20, MostBytes = 4 << 20;

    private const int BlockSize = 1;

    /// <summary>Where the digit for it stands, behind the length and three letters.</summary>
    private const int BlockSizeAt = 7;
    private const int PieceSize = 16 * 1024;

    public static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        Span<byte> length = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, text.Length);
        packed.Write(length);
        using (var stream = new BZip2OutputStream(packed, BlockSize) { IsStreamOwner = false }) stream.Write(ToAscii(text));
        return packed.ToArray();
    }

    /// <summary>Throws when it is damaged, or claims to be longer than allowed. What it claims and lacks is filled with NUL.</summary>
    public static string Unpack(byte[] packed, int mostCharacters) =>
        Unpack(packed, mostCharacters, static ascii => Encoding.ASCII.GetString(ascii)).PadRight(LengthOf(packed), '\0');

    /// <summary>The same for who needn't keep the characters: they last as long as the call.</summary>
    public static T Unpack<T>(byte[] packed, int mostCharacters, Func<ReadOnlySpan<byte>, T> read)
    {
        int length = LengthOf(packed), filled = 0;
        if (length < 0 || length > mostCharacters) throw new InvalidDataException($"A text of {length} characters");
        using var stream = new BZip2InputStream(new MemoryStream(packed, sizeof(int), packed.Length - sizeof(int)));
        // Memory is taken for what is there, not for what is claimed.
        byte[] ascii = ArrayPool<byte>.Shared.Rent(PieceSize);
        try
        {
            for (int count; (count = stream.Read(ascii, filled, Math.Min(ascii.Length, length) - filled)) > 0;)
            {
                filled += count;
                if (filled == ascii.Length && filled < length) ascii = Grow(ascii);
            }
            return read(ascii.AsSpan(0, filled));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(ascii);
        }
    }

    /// <summary>Some fifty bytes may claim millions of characters, or hide them in blocks larger than <see cref="Pack"/> makes.</summary>
    public static bool TakesLong(byte[] packed, int characters) => LengthOf(packed) > characters || packed[BlockSizeAt] != '0' + BlockSize;

    private static int LengthOf(byte[] packed) => BinaryPrimitives.ReadInt32LittleEndian(packed);

    private static byte[] Grow(byte[] full)
    {
        byte[] larger = ArrayPool<byte>.Shared.Rent(2 * full.Length);
        full.CopyTo(larger, 0);
        ArrayPool<byte>.Shared.Return(full);
        return larger;
    }

    // One byte for each character, also where two make one letter.
    private static byte[] ToAscii(string text)
    {
        byte[] ascii = new byte[text.Length];
        for (int i = 0; i < ascii.Length; i++) ascii[i] = text[i] < 0x80 ? (byte)text[i] : (byte)'?';
        return ascii;
    }
}
