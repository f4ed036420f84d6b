using System.Text;

namespace Lockwork.Engine.Assets;

internal static class TextFile
{
    /// <summary>UTF-8, without the mark that some editors put in front.</summary>
    public static string Decode(ReadOnlySpan<byte> bytes) =>
        Encoding.UTF8.GetString(bytes.StartsWith(Encoding.UTF8.Preamble) ? bytes[3..] : bytes);
}
