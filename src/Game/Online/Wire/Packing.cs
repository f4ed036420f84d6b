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
    public static string Unpack(byte[] packed, int mostCharacters)
    {
        int length = BinaryPrimitives.ReadInt32LittleEndian(packed);
        if (length < 0 || length > mostCharacters) throw new InvalidDataException($"A text of {length} characters");
        using var stream = new BZip2InputStream(new MemoryStream(packed, sizeof(int), packed.Length - sizeof(int)));
        // Memory is taken for what is there, not for what is claimed.
        using var ascii = new MemoryStream();
        byte[] piece = new byte[PieceSize];
        for (int count; ascii.Length < length && (count = stream.Read(piece, 0, (int)Math.Min(PieceSize, length - ascii.Length))) > 0;)
            ascii.Write(piece, 0, count);
        return string.Create(length, ascii, static (text, ascii) => Encoding.ASCII.GetChars(ascii.GetBuffer().AsSpan(0, (int)ascii.Length), text));
    }

    // One byte for each character, also where two make one letter.
    private static byte[] ToAscii(string text)
    {
        byte[] ascii = new byte[text.Length];
        for (int i = 0; i < ascii.Length; i++) ascii[i] = text[i] < 0x80 ? (byte)text[i] : (byte)'?';
        return ascii;
    }
}
