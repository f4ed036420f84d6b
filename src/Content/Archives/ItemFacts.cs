using System.Globalization;
using System.Text;

namespace Lockwork.Content.Archives;

/// <summary>What the server has to know of an item beside the catalogue: what runs are measured by, and the news that it is there.</summary>
internal static class ItemFacts
{
    /// <summary>Seconds for each move that a run may take for the first, second and third target. A part alone takes up to 1.7 of them on its way.</summary>
    private static readonly float[] paces = [4.4f, 3.05f, 2.5f];

    /// <param name="rewards">What is the same for all.</param>
    public static string Write(string rewards, CatalogueItem[] items, RangePlace[] places)
    {
        var text = new StringBuilder(rewards);
        foreach (CatalogueItem item in items)
        {
            // Each part comes off and goes on again.
            int moves = 2 * item.Files.DrillParts;
            Add(item, $"moves = {moves}", $"targets = {string.Join(' ', paces.Select(pace => Time(pace * moves)))}");
        }
        foreach (RangePlace place in places) Add(place, $"level = {place.Level}");
        return text.ToString();

        void Add(MapItem item, params string[] facts) => text.Append($"\n{item.Key} {{\n  price = {item.Price}\n{string.Concat(facts.Select(fact => $"  {fact}\n"))}}}\n");
    }

    /// <summary>The newest first, each with a row that the game fills from the item.</summary>
    public static string News(CatalogueItem[] items) =>
        string.Join('\n', items.OrderByDescending(item => item.Date).Select(item => $"{item.Id}||{item.Date}||new_item {item.Key}"));

    /// <summary>Minutes and seconds, in steps of five.</summary>
    private static string Time(float seconds)
    {
        int whole = (int)MathF.Round(seconds / 5) * 5;
        return string.Create(CultureInfo.InvariantCulture, $"{whole / 60}:{whole % 60:00}");
    }
}
