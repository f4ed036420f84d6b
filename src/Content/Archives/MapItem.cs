using System.Globalization;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Archives;

/// <summary>Something that lies on the map: a firearm, or a place to shoot at. All that is told of it stands in one text.</summary>
internal abstract class MapItem
{
    // For the map and for the server: the game isn't sent these lines.
    private const string PriceKey = "price", CellKey = "cell", LineKey = "line_from", LevelKey = "level";

    private static readonly string[]
        kept = [PriceKey, CellKey, LineKey, LevelKey],
        numbers = [ItemKeys.Id, ItemKeys.Year, PriceKey],
        needed = [.. numbers, ItemKeys.Name, ItemKeys.Caption, ItemKeys.Date, ItemKeys.Description, ItemKeys.Groups, ItemKeys.Picture, CellKey],
        known =
        [
            .. needed, .. kept, ItemKeys.SecondDescription, ItemKeys.Type, ItemKeys.Kind, ItemKeys.Link, ItemKeys.MatchName, ItemKeys.MatchCaption,
            ItemKeys.NameText, ItemKeys.Title, ItemKeys.PageA, ItemKeys.PageB, ItemKeys.PageC, ItemKeys.Extra, ItemKeys.List, ItemKeys.Calibres, ItemKeys.Range, ItemKeys.Badge,
            .. Enumerable.Range(0, 10).Select(number => string.Create(CultureInfo.InvariantCulture, $"{ItemKeys.Fact}{number}")),
        ];

    /// <summary>The words that some lines choose from.</summary>
    private static readonly Dictionary<string, string[]> choices = new()
    {
        [ItemKeys.Picture] = GridPage.Groups.Cells,
        [ItemKeys.NameText] = [.. GridPage.Categories.Cells.Where(name => name.Length > 0)],
    };

    private readonly Dictionary<string, string> values = [];

    protected MapItem(string key, WrittenText text)
    {
        Key = key;
        foreach ((int number, string line) in text.Lines)
        {
            string name = NameOf(line), value = line[(line.IndexOf('=') + 1)..].Trim();
            if (!values.TryAdd(name, value)) text.Refuse(number, $"{name} was told before.");
            else if (FaultOf(name, value) is { } fault) text.Refuse(number, fault);
        }
        foreach (string name in Level == null ? [.. needed, ItemKeys.NameText, ItemKeys.Calibres] : needed)
            if (string.IsNullOrEmpty(values.GetValueOrDefault(name))) text.Refuse(1, $"There is no {name}.");
        text.Check();
        Id = int.Parse(values[ItemKeys.Id], CultureInfo.InvariantCulture);
        Info = string.Join('\n', text.Lines.Select(line => line.Line).Where(line => !kept.Contains(NameOf(line))));
    }

    public string Key { get; }
    public int Id { get; }

    /// <summary>What the catalogue says of it.</summary>
    public string Info { get; }

    /// <summary>On which it came out, as 2026-01-31.</summary>
    public string Date => string.Join('-', values[ItemKeys.Date].Split(' ').Select(part => part.PadLeft(2, '0')));

    public string Price => values[PriceKey];

    /// <summary>The archive that it leads to; null for a firearm.</summary>
    public string? Level => values.GetValueOrDefault(LevelKey);

    private string Cell => values[CellKey];
    private string? LineFrom => values.GetValueOrDefault(LineKey);

    /// <summary>A line for each: its id, its column and row, where y grows downwards, then the items that a line leads to.</summary>
    public static string Map(MapItem[] items)
    {
        RefuseTwins(item => $"the id {item.Id}");
        RefuseTwins(item => $"the cell {item.Cell}");
        if (Array.Find(items, item => item.LineFrom != null && !Array.Exists(items, other => other.Key == item.LineFrom)) is { } lost)
            throw new InvalidDataException($"A line leads to {lost.Key} from {lost.LineFrom}, which isn't there.");
        return string.Join('\n', items.Select(item => $"{item.Id} {item.Cell} {string.Join(',', items.Where(other => other.LineFrom == item.Key).Select(other => other.Id))}".TrimEnd()));

        void RefuseTwins(Func<MapItem, string> own)
        {
            if (items.GroupBy(own).FirstOrDefault(same => same.Count() > 1) is { } twins)
                throw new InvalidDataException($"{string.Join(" and ", twins.Select(item => item.Key))} have {twins.Key}. The highest id is {items.Max(item => item.Id)}.");
        }
    }

    /// <summary>What is wrong with a line; null when nothing is.</summary>
    private static string? FaultOf(string name, string value) =>
        // A language may follow.
        !known.Contains(name.Split('.')[0]) ? $"Nothing is told by {name}."
        : numbers.Contains(name) && !int.TryParse(value, CultureInfo.InvariantCulture, out _) ? $"The {name} must be a number."
        : choices.TryGetValue(name, out string[]? words) && !words.Contains(value) ? $"There is no {name} {value}, only {string.Join(", ", words)}."
        : name == ItemKeys.Groups && value != ItemKeys.RangeGroup && !value.StartsWith(ItemKeys.BrowsableGroup, StringComparison.Ordinal)
            ? $"The first of a firearm's groups must begin with {ItemKeys.BrowsableGroup}."
        : null;

    private static string NameOf(string line) => line.Split('=')[0].Trim();
}
