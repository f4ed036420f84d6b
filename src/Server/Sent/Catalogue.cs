/*
 * Builds the table of items from two sources and answers lookups by key or id. Read picks the info
 * entries out of the archive, ReadItem joins each one's own texts with the lines of items.txt for
 * its key, and the constructor indexes the result. The indexes are filled once and stay as they
 * are, so new data needs another Read.
 */
using System.IO.Compression;

namespace Lockwork.Server;

/// <summary>The items that the catalogue archive holds, in its order, with their prices and rewards from items.txt.</summary>
internal sealed class Catalogue
{
    private const string ModelGroup = "model/", RangeGroup = "range", StillGroup = "no_operating";
    private const string Reward = "stat", PriceKey = "price", MovesKey = "moves", TargetsKey = "targets", LevelKey = "level";
    private const int Targets = 3;

    private readonly Dictionary<string, Item> byKey;
    private readonly Dictionary<int, Item> byId;

    private Catalogue(Item[] items)
    {
        Items = items;
        // ToDictionary throws on a repeat, so two entries with the same file name or the same id
        // stop the whole catalogue from loading.
        byKey = items.ToDictionary(static item => item.Key);
        byId = items.ToDictionary(static item => item.Id);
    }

    public IReadOnlyList<Item> Items { get; }

    /// <summary>Without the tiles that only lead somewhere.</summary>
    public IEnumerable<Item> Firearms => Items.Where(static item => item.Id < LevelProgress.FirstSpecialItem);

    /// <param name="archive">Null when there is none: then there are no items.</param>
    /// <param name="itemsText">What the catalogue doesn't say.</param>
    public static Catalogue Read(Stream? archive, string itemsText)
    {
        if (archive == null) return new([]);
        Dictionary<string, string> more = KeyValueText.ToTable(itemsText);
        // One text for each statistic, in their order, and empty where items.txt has none. All
        // items share this array.
        string[] rewards = [.. GameDefs.Statistics.Select(statistic => more.GetValueOrDefault(Pairs.Key(Reward, statistic.Index), ""))];
        using var zip = new ZipArchive(archive);
        return new([.. zip.Entries
            .Where(static entry => entry.FullName.Contains('/' + CatalogueNames.InfoPrefix, StringComparison.Ordinal))
            .Select(entry => ReadItem(entry, more, rewards))]);
    }

    /// <summary>By key or by id, as the game asks for it.</summary>
    public Item? Find(string name) =>
        byKey.TryGetValue(name, out Item? item) || Util.TryParseInt(name, out int id) && byId.TryGetValue(id, out item) ? item : null;

    public Item? Find(int id) => byId.GetValueOrDefault(id);

    private static Item ReadItem(ZipArchiveEntry entry, Dictionary<string, string> more, string[] rewards)
    {
        using var reader = new StreamReader(entry.Open());
        Dictionary<string, string> texts = KeyValueText.ToTable(reader.ReadToEnd());
        string key = Path.GetFileNameWithoutExtension(entry.Name);
        string[] groups = texts.GetValueOrDefault("groups", "").Split([';', ',', '|'], StringSplitOptions.TrimEntries);
        // Split gives at least one element, even for an empty text, so the first group exists. It
        // alone decides, and becomes the section.
        bool isBrowsable = groups[0].Contains(ModelGroup, StringComparison.Ordinal);
        Util.TryParseInt(texts.GetValueOrDefault("id", ""), out int id);
        Util.TryParseInt(More(MovesKey), out int moves);
        // Padded, then cut, to exactly three: "a b" gives "a", "b" and "".
        string[] targets = [.. More(TargetsKey).Split(' ').Concat(Enumerable.Repeat("", Targets)).Take(Targets)];
        var facts = new ItemFacts(id, groups.Contains(RangeGroup), groups.Contains(StillGroup), moves, targets, rewards);
        // An item without a price gets "0", which Price.Parse reads as free.
        string price = More(PriceKey);
        return new(key, facts, isBrowsable, isBrowsable ? groups[0] : "", price.Length > 0 ? price : "0", More(LevelKey), texts);

        string More(string name) => more.GetValueOrDefault(key + KeyValueText.Separator + name, "");
    }
}
