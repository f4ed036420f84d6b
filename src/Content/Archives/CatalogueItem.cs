using System.Globalization;
using System.Reflection;
using System.Text;

namespace Lockwork.Content.Archives;

/// <summary>One firearm of the catalogue, as its texts tell.</summary>
/// <param name="Date">On which it came out, as 2026-01-31.</param>
internal sealed record CatalogueItem(string Key, int Id, string Date, string Info, FirearmFiles Files, ItemPictures Pictures)
{
    private const string Folder = "items/", InfoFile = "/info.txt";

    private static readonly string[] needed = ["id", "name", "caption", "year", "date", "desc", "groups"];

    /// <summary>Texts about how it works and how it comes apart, each in the languages in which it is written.</summary>
    public IEnumerable<(string Topic, string Language, string Text)> PageTexts =>
        from name in Names(Folder + Key + "/")
        where !name.EndsWith(InfoFile, StringComparison.Ordinal)
        let parts = Path.GetFileName(name).Split('.')
        select (parts[0], parts[1], Read(name));

    /// <summary>Those that are modelled, in the order of their ids.</summary>
    public static CatalogueItem[] ReadAll(OutputFolder made)
    {
        CatalogueItem[] items =
        [
            .. from name in Names(Folder).Where(name => name.EndsWith(InfoFile, StringComparison.Ordinal)).ToArray().AsParallel()
            let key = name[Folder.Length..^InfoFile.Length]
            let text = Read(name)
            let values = Check(key, text)
            let id = int.Parse(values["id"], CultureInfo.InvariantCulture)
            let files = FirearmFiles.Find(made, key)
            where files != null
            orderby id
            select new CatalogueItem(key, id, string.Join('-', values["date"].Split(' ').Select(part => part.PadLeft(2, '0'))), text, files, new ItemPictures(made, key, files)),
        ];
        if (items.GroupBy(item => item.Id).FirstOrDefault(same => same.Count() > 1) is { } twins)
            throw new InvalidDataException($"{string.Join(" and ", twins.Select(item => item.Key))} have the id {twins.Key}.");
        return items;
    }

    /// <summary>Gives what the text says.</summary>
    private static Dictionary<string, string> Check(string key, string text)
    {
        if (key != key.ToLowerInvariant()) throw new InvalidDataException($"{key} has capitals: the game would never find it.");
        Dictionary<string, string> values = text.Split('\n').Where(line => line.Contains('='))
            .ToDictionary(line => line[..line.IndexOf('=')].Trim(), line => line[(line.IndexOf('=') + 1)..].Trim());
        foreach (string name in needed)
            if (string.IsNullOrEmpty(values.GetValueOrDefault(name))) throw new InvalidDataException($"The text of {key} has no {name}.");
        return values;
    }

    private static IEnumerable<string> Names(string prefix) =>
        Assembly.GetExecutingAssembly().GetManifestResourceNames().Where(name => name.StartsWith(prefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    private static string Read(string name) => Encoding.UTF8.GetString(ShippedTexts.Read(name));
}
