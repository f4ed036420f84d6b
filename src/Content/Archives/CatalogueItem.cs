using System.Text;

namespace Lockwork.Content.Archives;

/// <summary>One firearm of the catalogue, as its text tells.</summary>
public sealed record CatalogueItem(string Key, int Id, string Text)
{
    private const string Folder = "items/";

    /// <summary>In the order of the catalogue: the newest last.</summary>
    private static readonly string[] keys = ["service_pistol", "pocket_pistol"];

    public static CatalogueItem[] ReadAll() => [.. keys.Select(Read)];

    private static CatalogueItem Read(string key)
    {
        string text = Encoding.UTF8.GetString(ShippedTexts.Read($"{Folder}{key}.txt"));
        string id = text.Split('\n').First(line => line.StartsWith("id =", StringComparison.Ordinal))["id =".Length..];
        return new CatalogueItem(key, int.Parse(id, System.Globalization.CultureInfo.InvariantCulture), text);
    }
}
