namespace Lockwork.Server;

/// <summary>A catalogue item: what the game knows of it, and what only the server does.</summary>
/// <param name="Section">Among whose items the quiz asks; empty for those that it leaves out.</param>
/// <param name="PriceText">As the game reads it: one price, or two between ';'.</param>
/// <param name="Level">The archive of the range to which the item leads; empty for firearms.</param>
internal sealed record Item(
    string Key, ItemFacts Facts, bool IsBrowsable, string Section, string PriceText, string Level, Dictionary<string, string> Texts)
{
    private const char PriceSeparator = ';';

    public int Id => Facts.Id;

    public Price[] Prices { get; } = [.. PriceText.Split(PriceSeparator).Select(Price.Parse)];

    /// <summary>The game tests the first price alone when there is one.</summary>
    public bool IsGift => Prices[0].IsFree;

    public LevelProgress Progress(uint bits) => new(Id, Facts.IsFree, Facts.NoOperating, bits);

    /// <summary>In the player's language, else the plain one.</summary>
    public string Text(string key, string language) =>
        Texts.TryGetValue(key + KeyValueText.Separator + language, out string? text) || Texts.TryGetValue(key, out text) ? text : "";
}
