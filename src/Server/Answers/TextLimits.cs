namespace Lockwork.Server;

/// <summary>Texts that are kept, in characters. No game sends longer ones, and nobody else may fill the disk.</summary>
internal static class TextLimits
{
    private static readonly (string Key, int Most)[] rows =
    [
        // Digits, and a language with its region.
        (Keys.Once, 16), (Keys.Language, 16),
        // A digest and a word.
        (Keys.Device, 64),
        // Of a firearm.
        (Keys.Model, 64),
        // A thousand favourites.
        (Keys.Items, 4000),
        // Fifteen designs full of decals, each over half of the parts, take less than half of it.
        (Keys.Jobs, 1 << 20),
    ];

    public static bool AreKept(AskedPairs asked) => Array.TrueForAll(rows, row => asked.Text(row.Key).Length <= row.Most);
}
