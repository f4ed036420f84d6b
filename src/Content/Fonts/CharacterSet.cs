using System.Text;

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

    /// <summary>Rows of national character sets, which begin with what is written daily.</summary>
    private static readonly (string Encoding, int First, int Last)[] EasternRows =
    [
        ("gb2312", 0xA1, 0xA3), ("gb2312", 0xB0, 0xD7), // punctuation, 3755 Chinese letters
        ("euc-jp", 0xA4, 0xA5), ("euc-jp", 0xB0, 0xCF), // kana, 2965 Japanese letters, of which Chinese has most
    ];

    public static IEnumerable<int> All() =>
        from range in Ranges
        from code in Enumerable.Range(range.First, range.Last - range.First + 1)
        where code is < 0x7F or > 0x9F and not 0xAD // control characters and the soft hyphen draw nothing
        select code;

    /// <summary>Everyday Chinese and Japanese, without what the other fonts have as well.</summary>
    public static IEnumerable<int> Eastern()
    {
        const int firstEastern = 0x2E80;
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return (from rows in EasternRows
                let encoding = Encoding.GetEncoding(rows.Encoding)
                from row in Enumerable.Range(rows.First, rows.Last - rows.First + 1)
                from cell in Enumerable.Range(0xA1, 94)
                select (int)encoding.GetString([(byte)row, (byte)cell])[0])
            .Where(code => code is >= firstEastern and < 0xFFFD).Distinct();
    }
}
