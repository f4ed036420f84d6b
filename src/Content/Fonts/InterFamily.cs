using System.Reflection;
using System.Text;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Fonts;

/// <summary>The letters that every text and every picture with letters uses, read from the font package's assembly.</summary>
public static class InterFamily
{
    /// <summary>The package's assembly, as it lies in this program.</summary>
    private const string Package = "inter";

    private static readonly Dictionary<string, byte[]> Files = ReadFiles();

    public static readonly SKTypeface Regular = Load("Regular");
    public static readonly SKTypeface SemiBold = Load("SemiBold");

    /// <summary>The family has no italics: <see cref="FontStyle.Italic"/> is the regular face, which its user slants.</summary>
    public static SKTypeface Face(FontStyle style) => style == FontStyle.SemiBold ? SemiBold : Regular;

    public static byte[] FileOf(string weight) => Files[$"/Assets/Inter-{weight}.ttf"];

    private static SKTypeface Load(string weight) => SKTypeface.FromData(SKData.CreateCopy(FileOf(weight)));

    /// <summary>The assembly keeps its files in one resource: an index, then the bytes of all of them.</summary>
    private static Dictionary<string, byte[]> ReadFiles()
    {
        using Stream resource = Assembly.Load(ShippedTexts.Read(Package)).GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(resource, Encoding.UTF8);

        int start = reader.ReadInt32() + 4;
        reader.ReadInt32(); // version of the index
        var entries = new (string Path, int Offset, int Size)[reader.ReadInt32()];
        foreach (ref var entry in entries.AsSpan())
            entry = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());

        var files = new Dictionary<string, byte[]>();
        foreach (var (path, offset, size) in entries)
        {
            resource.Position = start + offset;
            files[path] = reader.ReadBytes(size);
        }
        return files;
    }
}
