using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

/// <summary>Packs texts for files and the server, and reports what fails.</summary>
public static class PackedText
{
    /// <summary>No text of the game comes near; a damaged or hostile one may claim any length.</summary>
    private const int LongestText = 64 << 20;

    /// <summary>Null when it failed, which is reported.</summary>
    public static byte[]? Compress(string text)
    {
        try
        {
            AppLog.RecordCheckpoint(3922);
            return Packing.Pack(text);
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
            return Packing.Unpack(packed, LongestText);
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
}
