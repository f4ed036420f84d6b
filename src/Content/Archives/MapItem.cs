using System.Globalization;

namespace Lockwork.Content.Archives;

/// <summary>Something that lies on the map: a firearm, or a place to shoot at. All that is told of it stands in one text.</summary>
internal abstract class MapItem
{
    private const string IdKey = "id", DateKey = "date";

    // For the map and for the server: the game isn't sent these lines.
    private const string PriceKey = "price", CellKey = "cell", LineKey = "line_from", LevelKey = "level";

    private static readonly string[] needed = [IdKey, "name", "caption", "year", DateKey, "desc", "groups", PriceKey, CellKey], kept = [PriceKey, CellKey, LineKey, LevelKey];

    private readonly Dictionary<string, string> values;

    protected MapItem(string key, string text)
    {
        Key = key;
        string[] lines = text.Split('\n');
        values = lines.Where(line => line.Contains('=')).ToDictionary(NameOf, line => line[(line.IndexOf('=') + 1)..].Trim());
        foreach (string name in needed)
            if (string.IsNullOrEmpty(values.GetValueOrDefault(name))) throw new InvalidDataException($"The text of {key} has no {name}.");
        Id = int.Parse(values[IdKey], CultureInfo.InvariantCulture);
        Info = string.Join('\n', lines.Where(line => !kept.Contains(NameOf(line))));
    }

    public string Key { get; }
    public int Id { get; }

    /// <summary>What the catalogue says of it.</summary>
    public string Info { get; }

    /// <summary>On which it came out, as 2026-01-31.</summary>
    public string Date => string.Join('-', values[DateKey].Split(' ').Select(part => part.PadLeft(2, '0')));

    public string Price => values[PriceKey];

    /// <summary>The archive that it leads to; null for a firearm.</summary>
    public string? Level => values.GetValueOrDefault(LevelKey);

    /// <summary>A line for each: its id, its column and row, where y grows downwards, then the items that a line leads to.</summary>
    public static string Map(MapItem[] items)
    {
        if (items.GroupBy(item => item.Id).FirstOrDefault(same => same.Count() > 1) is { } twins)
            throw new InvalidDataException($"{string.Join(" and ", twins.Select(item => item.Key))} have the id {twins.Key}.");
        foreach (MapItem item in items)
            if (item.values.TryGetValue(LineKey, out string? from) && !Array.Exists(items, other => other.Key == from)) throw new InvalidDataException($"A line leads to {item.Key} from {from}, which isn't there.");
        return string.Join('\n', items.Select(item => $"{item.Id} {item.values[CellKey]} {string.Join(',', items.Where(other => other.values.GetValueOrDefault(LineKey) == item.Key).Select(other => other.Id))}".TrimEnd()));
    }

    private static string NameOf(string line) => line.Split('=')[0].Trim();
}
