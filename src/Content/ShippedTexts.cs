using System.Reflection;
using Lockwork.Content.Fonts;

namespace Lockwork.Content;

/// <summary>The files that ship as they were written. They are part of this program, each under its load name.</summary>
public static class ShippedTexts
{
    public static IEnumerable<Action> Jobs(OutputFolder folder) =>
        from name in Assembly.GetExecutingAssembly().GetManifestResourceNames()
        where name != InterFamily.Package
        select (Action)(() => folder.Write(name, Read(name)));

    /// <summary>Any file that was built into this program.</summary>
    public static byte[] Read(string name)
    {
        using Stream file = Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
