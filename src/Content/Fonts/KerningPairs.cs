using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Fonts;

/// <summary>All pairs of characters that a typeface moves by a visible amount, in parts of the letter size.</summary>
public sealed class KerningPairs
{
    /// <summary>Half a pixel at the largest size that is drawn.</summary>
    private const float Least = 0.5f / 52;

    private static readonly Lazy<KerningPairs> Regular = new(() => new(InterFamily.Regular)), SemiBold = new(() => new(InterFamily.SemiBold));

    public readonly List<(int First, int Second, float Amount)> Pairs = [];

    public static KerningPairs Of(FontStyle style) => (style == FontStyle.SemiBold ? SemiBold : Regular).Value;

    private KerningPairs(SKTypeface face)
    {
        var table = new KerningTable(face);
        using var font = new SKFont(face);
        foreach ((int first, int last) in CharacterSet.Kerned)
        {
            var letters = CharacterSet.All()
                .Where(code => code >= first && code <= last)
                .Select(code => (Code: code, Glyph: font.GetGlyph(code)))
                .Where(letter => letter.Glyph != 0).ToArray();
            foreach (var left in letters)
            foreach (var right in letters)
            {
                float amount = table.Between(left.Glyph, right.Glyph) / (float)face.UnitsPerEm;
                if (MathF.Abs(amount) >= Least) Pairs.Add((left.Code, right.Code, amount));
            }
        }
    }
}
