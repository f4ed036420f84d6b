/*
 * Reads the text descriptions and page pictures of the fonts that the styles use, at single and
 * double density. It checks that the needed letters are there, that each glyph has pixels of its
 * own on the page, and that line measures double exactly. Values turns a line of the description
 * into its numbers, and the tests pick them by position.
 */
using System.Globalization;
using SkiaSharp;

namespace Lockwork.Game.Tests.Content;

public class FontFileTests
{
    public static IEnumerable<string> Faces => FontClass.All.SelectMany(style => new[] { style.Small.Name, style.Large.Name }).Distinct();

    public static TheoryData<string> Files =>
        [.. Faces.SelectMany(name => new[] { $"{AssetNames.FontFolder}/{name}", $"{AssetNames.DoublePrefix}{AssetNames.FontFolder}/{name}" })];

    [Theory, MemberData(nameof(Files))]
    public void Holds_the_letters_of_both_languages_each_on_its_own_piece_of_the_page(string file)
    {
        // The first five numbers of a char line are the code, left, top, width and height. A code
        // given twice makes ToDictionary throw.
        Dictionary<int, SKRectI> glyphs = Shipped.Lines(file).Where(line => line.StartsWith("char ")).Select(Values)
            .ToDictionary(glyph => glyph[0], glyph => SKRectI.Create(glyph[1], glyph[2], glyph[3], glyph[4]));
        using SKBitmap page = Shipped.Picture(file);

        const string needed = " .,:;!?()[]<>|/\\+-*=#%&'\"0123456789×°№«»„“”’–—…•→←↑↓"
            + "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyzÄÖÜßéèçñłőžş"
            + "АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯабвгдеёжзийклмнопрстуфхцчшщъыьэюяіїєґўΑαΩω";
        Assert.Equal("", string.Concat(needed.Where(letter => !glyphs.ContainsKey(letter))));
        // Line ends and tabs are steps of the layout, not pictures.
        Assert.DoesNotContain(glyphs.Keys, code => code is 9 or 10 or 13);

        var taken = new bool[page.Width * page.Height];
        foreach ((int code, SKRectI place) in glyphs)
        {
            // A glyph without an area, as a space may be, has no pixels to place and passes.
            Assert.True(page.Info.Rect.Contains(place) || place.IsEmpty, $"U+{code:X} leaves the page");
            for (int y = place.Top; y < place.Bottom; y++)
            for (int x = place.Left; x < place.Right; x++)
            {
                ref bool pixel = ref taken[y * page.Width + x];
                Assert.False(pixel, $"U+{code:X} lies on another letter");
                pixel = true;
            }
        }
    }

    [Fact]
    public void Lines_are_exactly_twice_as_high_at_double_density()
    {
        foreach (string name in Faces)
        {
            int[] once = Common(AssetNames.FontFolder), twice = Common(AssetNames.DoublePrefix + AssetNames.FontFolder);
            // Compares the first two numbers of the common line: 20 and 15 must become 40 and 30,
            // with no rounding.
            Assert.Equal([2 * once[0], 2 * once[1]], twice[..2]);

            int[] Common(string folder) => Values(Shipped.Lines($"{folder}/{name}").First(line => line.StartsWith("common ")));
        }
    }

    /// <summary>
    /// "char id=65 x=2 y=3" splits into char, id, 65, x, 2, y, 3; after skipping two, the even
    /// places hold 65, 2, 3. A doubled space would add an empty word and shift the rest.
    /// </summary>
    private static int[] Values(string line) =>
        [.. line.Split(' ', '=').Skip(2).Where((_, place) => place % 2 == 0).Select(value => int.Parse(value, CultureInfo.InvariantCulture))];
}
