using System.Buffers.Binary;
using System.Text;
using ICSharpCode.SharpZipLib.BZip2;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

/// <summary>Texts in a small form: their length, then bzip2 of their ASCII characters. Others become question marks.</summary>
public static class PackedText
{
    /// <summary>No text of the game comes near; a damaged or hostile one may claim any length.</summary>
    private const int LongestText = 64 << 20;

    private const int BlockSize = 1;

    /// <summary>Null when it failed, which is reported.</summary>
    public static byte[]? Compress(string text)
    {
        try
        {
            AppLog.RecordCheckpoint(3922);
            using var packed = new MemoryStream();
            Span<byte> length = stackalloc byte[sizeof(int)];
            BinaryPrimitives.WriteInt32LittleEndian(length, text.Length);
            packed.Write(length);
            AppLog.RecordCheckpoint(3931);
            using (var stream = new BZip2OutputStream(packed, BlockSize) { IsStreamOwner = false })
            {
                AppLog.RecordCheckpoint(3932);
                stream.Write(ToAscii(text));
                AppLog.RecordCheckpoint(3933);
            }
            return packed.ToArray();
        }
        catch (Exception error)
        {
            AppController.Instance?.ReportError(3941, $"Packing {text.Length} characters: {error.Message}, {Log.Stack}");
            DevConsole.PrintForced($"Packing a text failed: {error.Message}, {Log.Stack}");
            return null;
        }
    }

    /// <summary>Empty when the bytes are damaged, which is reported.</summary>
    public static string Decompress(byte[] packed)
    {
        try
        {
            AppLog.RecordCheckpoint(3949);
            int length = BinaryPrimitives.ReadInt32LittleEndian(packed);
            AppLog.RecordCheckpoint(3957);
            if (length is < 0 or > LongestText) throw new InvalidDataException($"A text of {length} characters");
            using var stream = new BZip2InputStream(new MemoryStream(packed, sizeof(int), packed.Length - sizeof(int)));
            AppLog.RecordCheckpoint(3958);
            byte[] ascii = new byte[length];
            stream.ReadAtLeast(ascii, length, throwOnEndOfStream: false);
            AppLog.RecordCheckpoint(3960);
            return Encoding.ASCII.GetString(ascii);
        }
        catch (Exception error)
        {
            AppController.Instance?.ReportError(3970, error.Message);
            DevConsole.PrintForced($"Unpacking a text failed: {error.Message}, {Log.Stack}");
            DevConsole.PrintForced(Encoding.UTF8.GetString(packed.AsSpan(0, Math.Min(packed.Length, 200))));
            return "";
        }
    }

    /// <summary>As Base64; empty when packing failed.</summary>
    public static string Pack(string text) => Compress(text) is { } packed ? Convert.ToBase64String(packed) : "";

    /// <summary>Throws when the text isn't Base64.</summary>
    public static string Unpack(string text) => Decompress(Convert.FromBase64String(text));

    // One byte for each character, also where two make one letter.
    private static byte[] ToAscii(string text)
    {
        byte[] ascii = new byte[text.Length];
        for (int i = 0; i < ascii.Length; i++) ascii[i] = text[i] < 0x80 ? (byte)text[i] : (byte)'?';
        return ascii;
    }
}
