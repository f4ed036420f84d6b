/*
 * Maps combinations of font bits to a style and a face for each screen size. Keys are distinct but
 * share bits: 0x9080 contains 0x8000, 0x1000 and 0x80, each a key of its own, so only the whole
 * value identifies an entry. Bit 0x1000 is set in just the SemiBold entries, and key 0 is the
 * plain text font.
 */
namespace Lockwork.Game.Foundation;

/// <summary>The font that the font bits of a control's flags choose, for small and for large screens.</summary>
public readonly record struct FontClass(ulong Key, FontStyle Style, FontFace Small, FontFace Large)
{
    /// <summary>In the order in which the game loads them.</summary>
    public static readonly FontClass[] All =
    [
        One(0x8000, FontStyle.Regular, new("tiny", 11, 14)),
        new(0x9080, FontStyle.SemiBold, new("fine_bold_s", 11, 14), new("fine_bold_l", 12, 15)),
        new(0x80, FontStyle.Regular, new("fine_s", 11, 14), new("fine_l", 12, 15)),
        new(0, FontStyle.Regular, new("text_s", 12, 15), new("text_l", 14, 18)),
        new(0x2000, FontStyle.Italic, new("text_italic_s", 12, 15), new("text_italic_l", 14, 18)),
        new(0x1000, FontStyle.SemiBold, new("text_bold_s", 12, 15), new("text_bold_l", 14, 18)),
        new(0x11080, FontStyle.SemiBold, new("heading_s", 13, 17), new("heading_l", 16, 20)),
        new(0x21000, FontStyle.SemiBold, new("title_s", 20, 25), new("title_l", 24, 30)),
        One(0x10000, FontStyle.Regular, new("large", 18, 23)),
        One(0x11000, FontStyle.SemiBold, new("large_bold", 18, 23)),
        One(0x1080, FontStyle.SemiBold, new("medium_bold", 14, 18)),
        One(0x41000, FontStyle.SemiBold, new("huge", 26, 33)),
    ];

    /// <summary>
    /// Small and Large become equal, so 0x8000 gives "tiny" at 11 pixels on either screen.
    /// </summary>
    private static FontClass One(ulong key, FontStyle style, FontFace face) => new(key, style, face, face);
}
