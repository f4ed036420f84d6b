namespace Lockwork.Content.Fonts;

/// <summary>The characters that a shipped font holds where its typeface has them.</summary>
public static class CharacterSet
{
    private static readonly (int First, int Last)[] Ranges =
    [
        (0x0020, 0x024F), // Latin with its extensions, digits, punctuation
        (0x0370, 0x03FF), // Greek
        (0x0400, 0x052F), // Cyrillic
        (0x1E00, 0x1EFF), // Latin with two marks, Vietnamese among them
        (0x2010, 0x2044), // dashes, quotes, bullet, ellipsis
        (0x2070, 0x208E), // raised and lowered digits
        (0x20A0, 0x20BF), // currencies
        (0x2100, 0x215E), // number sign, trade mark, fractions
        (0x2190, 0x21FF), // arrows
        (0x2200, 0x22FF), // mathematics
        (0x2300, 0x23FF), // keys
        (0x25A0, 0x25FF), // squares, triangles, circles
        (0x2600, 0x2718), // stars, check marks, crosses
    ];

    /// <summary>
    /// The everyday part of each alphabet, whose letters are moved together. Kerning for all would be 20,000 pairs a
    /// font, read at every start; and no word mixes two alphabets.
    /// </summary>
    public static readonly (int First, int Last)[] Kerned = [(0x0021, 0x00FF), (0x0386, 0x03CE), (0x0401, 0x0451)];

    public static IEnumerable<int> All() =>
        from range in Ranges
        from code in Enumerable.Range(range.First, range.Last - range.First + 1)
        where code is < 0x7F or > 0x9F and not 0xAD // control characters and the soft hyphen draw nothing
        select code;
}
