using System.Buffers.Binary;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>One text in a file that only this device can read. Those derived from it turn what they hold into that text and back.</summary>
public abstract class SecureSaveFile
{
    private string fileKey = "";

    private string Name { get; set; } = "";

    /// <summary>Empty until the file was bound.</summary>
    public string Path { get; private set; } = "";

    /// <summary>What the file begins with, another for each kind.</summary>
    protected abstract string HeaderText { get; }

    protected internal abstract string WriteText();

    protected internal abstract void ReadText(string text);

    public abstract void Clear();

    private void Bind(string name, string secret)
    {
        Name = name;
        fileKey = Util.FileKey(secret);
        Path = $"{Host.Device.DataFolder}/saves/{Util.Md5Hex(name + Host.Device.Id)}.sav";
    }

    /// <summary>Binds and then reads. False when there is no such file, or when it is of another kind or damaged.</summary>
    public bool Read(string name, string secret)
    {
        Bind(name, secret);
        return ReadFile(ReadText);
    }

    /// <summary>Hands over what the file holds at this moment.</summary>
    protected bool ReadFile(Action<string> take)
    {
        if (!File.Exists(Path)) return false;
        try
        {
            ReadOnlySpan<byte> rest = File.ReadAllBytes(Path);
            byte[] header = Encoding.UTF8.GetBytes(HeaderText);
            if (!rest.StartsWith(header)) return false;
            rest = rest[header.Length..];
            int stampLength = BinaryPrimitives.ReadInt32LittleEndian(rest);
            rest = rest[sizeof(int)..];
            string stamp = Encoding.ASCII.GetString(rest[..stampLength]);
            byte[] content = rest[stampLength..].ToArray();
            ScrambleBytes(content, stamp);
            take(FromAscii(PackedText.Decompress(content)));
            return true;
        }
        catch (Exception error)
        {
            AppController.Instance?.ReportError(16136, error.Message);
            DevConsole.LogPlain($"Reading {Name} failed: {error.Message}");
            return false;
        }
    }

    /// <summary>Moves the content to another name.</summary>
    public bool SaveAs(string name, string secret)
    {
        Bind(name, secret);
        return Write();
    }

    /// <summary>Replaces the file as a whole: after a failure the old one is still there.</summary>
    public virtual bool Write()
    {
        if (Path.Length == 0) return false;
        try
        {
            string stamp = Util.FileStamp();
            if (PackedText.Compress(ToAscii(WriteText())) is not { } content) return false;
            ScrambleBytes(content, stamp);
            byte[] stampLength = new byte[sizeof(int)];
            BinaryPrimitives.WriteInt32LittleEndian(stampLength, stamp.Length);
            SafeFile.Write(Path, [.. Encoding.UTF8.GetBytes(HeaderText), .. stampLength, .. Encoding.ASCII.GetBytes(stamp), .. content]);
            return true;
        }
        catch (Exception error) when (!Util.IsIgnorable(error))
        {
            AppController.Instance?.ReportError(16186, error.Message);
            DevConsole.LogPlain($"Writing {Name} failed: {error.Message}");
            return false;
        }
    }

    // The same way there and back; the key exists only while this runs.
    private void ScrambleBytes(Span<byte> content, string stamp) =>
        Util.XorBytes(content, Util.Md5Hex(fileKey + stamp + Util.Reverse(fileKey)));

    // Packed texts hold ASCII alone, names of items and players don't: they are packed as JSON strings.

    private static string ToAscii(string text) => $"\"{JavaScriptEncoder.Default.Encode(text)}\"";

    private static string FromAscii(string ascii)
    {
        using JsonDocument json = JsonDocument.Parse(ascii);
        return json.RootElement.GetString() ?? "";
    }
}
