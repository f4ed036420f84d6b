/*
 * Builds a catalogue archive of a chosen size in memory, for tests that need many items. Archive
 * writes one info text per item, cycling through kinds, calibres, years and dates by the item's
 * index, so the same count gives the same content. Items with an even index also get a line in
 * map.txt; the rest are left for the game to place. AddCards then adds the pages of small
 * thumbnails and the text that tells where each one lies.
 */
using System.Globalization;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>A made-up catalogue of any size: half of its items have a place in the layout, the others find one.</summary>
internal static class ManyItems
{
    private static readonly string[] kinds = ["revolvers", "pump_shotguns", "bolt_rifles", "machine_guns"], calibres = ["_9x19", "_45_ACP", "_9x19,_45_ACP"];

    public static AssetArchive Archive(int count, bool pictures = false)
    {
        const string folder = "assets/catalogue/";
        var files = new List<(string, byte[])>();
        var layout = new StringBuilder();
        // Encoded once and shared by all entries, since encoding a picture per item would be slow.
        byte[] thumbnail = Archives.Picture(64, 64, new Color(0.7f, 0.7f, 0.75f)), page = Archives.Picture(8, 8, Color.White);
        // Half of the items are laid out in a square: 50 items give 25 places and 5 columns.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(count / 2f));
        for (int i = 0; i < count; i++)
        {
            int id = i + 1;
            // Five digits keep the keys in the order of the ids when they are sorted as text.
            string key = $"item{id:00000}";
            files.Add(($"{folder}info/{key}.txt", Archives.Text(
                $"""
                id = {id}
                name = {(char)('A' + i * 7 % 26)} Item {id}
                caption = Item {id}
                desc = One of many.
                year = {1900 + i % 120}
                date = {2000 + i % 26} {1 + i % 12} {1 + i % 28}
                range = {i % 300}
                calibre = {calibres[i % calibres.Length]}
                nametext = {kinds[i % kinds.Length]}
                picture = pistol
                groups = model/Firearms; {kinds[i % kinds.Length]}
                """)));
            if (pictures) files.Add(($"{folder}thumb/{key}.png", thumbnail));
            if (i % 2 != 0) continue;
            // Subtracting half the columns centres the square on the origin. With 5 columns, place
            // 7 gets column 2 - 2 = 0 and row 1 - 2 = -1.
            int place = i / 2, column = place % columns - columns / 2, row = place / columns - columns / 2;
            // The last number links to the right neighbour, whose id is two higher because odd
            // indices are skipped. The last item of a row names itself instead.
            layout.Append(CultureInfo.InvariantCulture, $"{id} {column * 1.25f} {row} {(place % columns < columns - 1 ? id + 2 : id)}\n");
        }
        files.Add((folder + "map.txt", Archives.Text(layout.ToString())));
        // Without pictures the count is 0, which still writes cards.txt, but empty.
        AddCards(files, folder, pictures ? count : 0);
        foreach (string atlas in (ReadOnlySpan<string>)["newest", "icons", "small", "header"])
        {
            files.Add(($"{folder}{atlas}0.png", page));
            files.Add(($"{folder}{atlas}.txt", Archives.Text("")));
        }
        files.Add((folder + "items.txt", Archives.Text("")));
        return Archives.Of([.. files]);
    }

    /// <summary>Of a small thumbnail: what isn't clear, from its upper left corner. Real ones keep within it too.</summary>
    public static readonly (int X, int Y, int Width, int Height) Seen = (8, 6, 54, 40);

    /// <summary>The small thumbnails, in the order of the items.</summary>
    private static void AddCards(List<(string, byte[])> files, string folder, int count)
    {
        // A page is 32 * 64 = 2048 pixels wide and high and holds 1024 cards.
        const int side = 32, cell = 64;
        using var cards = new Texture(side * cell, side * cell);
        // Pixel rows are counted from the bottom, so the row is taken from the height: card 0 with
        // y = 6 starts in row 2047 - 6 = 2041. Only the Seen part of each cell is filled.
        for (int i = 0; i < side * side; i++)
        for (int y = Seen.Y; y < Seen.Y + Seen.Height; y++)
            cards.Pixels.Slice((cards.Height - 1 - i / side * cell - y) * cards.Width + i % side * cell + Seen.X, Seen.Width).Fill(new Color(0.7f, 0.7f, 0.75f).ToPacked());
        byte[] page = cards.EncodePng();
        var text = new StringBuilder();
        for (int i = 0; i < count; i++)
        {
            (int number, int place) = Math.DivRem(i, side * side);
            // A new page begins with every 1024th card, so 1500 items get two pages, both with the
            // same bytes.
            if (place == 0) files.Add(($"{folder}cards{number}.png", page));
            // Place and size are fractions of the page: card 33 lies in column 1 of row 1, at 1/32
            // both ways. The invariant culture keeps the decimal point on any system.
            text.Append(CultureInfo.InvariantCulture,
                $"item{i + 1:00000}.png cards{number}.png {number} 2D {place % side / (float)side} {place / side / (float)side} 0 {1f / side} {1f / side}\n");
        }
        files.Add((folder + "cards.txt", Archives.Text(text.ToString())));
    }
}
