using System.Reflection;
using System.Text;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content;

/// <summary>The files that ship as they were written. They are part of this program, most under their load names.</summary>
public static class ShippedTexts
{
    private static readonly string[] languages = ["en", "ru"];

    /// <summary>Everything under one of these names.</summary>
    private static readonly string[] folders = ["fonts/", "server/"];

    public static IEnumerable<Action> Jobs(OutputFolder folder) =>
    [
        .. Names.Where(name => folders.Any(name.StartsWith)).Select(name => (Action)(() => folder.Write(name, Read(name)))),
        .. Languages().Select(file => (Action)(() => folder.Write(file.Name, file.Bytes))),
    ];

    /// <summary>One file a language, which are many here: a file for each topic, and one for the parts that only one firearm has. And the number of these texts.</summary>
    public static IEnumerable<(string Name, byte[] Bytes)> Languages() =>
    [
        (AssetNames.LanguageVersion + ".txt", Read(AssetNames.LanguageVersion + ".txt")),
        .. from language in languages
           let parts = Encoding.UTF8.GetBytes(PartNames($"/parts.{language}.txt"))
           select ($"{AssetNames.LanguagePrefix}{language}.txt", (byte[])[.. Join($"{AssetNames.LanguagePrefix}{language}/"), .. parts]),
    ];

    /// <summary>Any file that was built into this program.</summary>
    public static byte[] Read(string name)
    {
        using Stream file = Assembly.GetExecutingAssembly().GetManifestResourceStream(name) ?? throw new FileNotFoundException($"There is no text {name}.");
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Of all files that were built into this program.</summary>
    public static string[] Names => Assembly.GetExecutingAssembly().GetManifestResourceNames();

    private static byte[] Join(string prefix) =>
        [.. Names.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal).SelectMany(name => (byte[])[.. Read(name), (byte)'\n'])];

    /// <summary>What a firearm calls its own parts, each name after the firearm's key.</summary>
    private static string PartNames(string file) => string.Concat(
        from name in Names.Where(name => name.EndsWith(file, StringComparison.Ordinal)).Order(StringComparer.Ordinal)
        let key = WrittenText.WordOf(name.Split('/')[^2])
        from line in new WrittenText(name, Encoding.UTF8.GetString(Read(name))).Lines
        select $"{key}.{line.Line}\n");
}
