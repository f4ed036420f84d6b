using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Foundation;

public sealed class TextTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("1e3", 1000, 0)]
    [InlineData(" -2.5 ", -2.5f, 0)]
    [InlineData("1,5", 0, 1)]
    [InlineData("NaN", 0, 1)]
    [InlineData("-Infinity", 0, 1)]
    [InlineData("", 0, 1)]
    [InlineData("1e999", float.PositiveInfinity, 0)]
    public void What_is_no_number_is_0_with_an_error_line(string text, float expected, int errors)
    {
        Assert.Equal(expected, Util.ParseFloat(text));
        Assert.Equal(expected, (float)Util.ParseDouble(text));
        Assert.Equal(errors * 2, game.Errors);
    }

    [Fact]
    public void Whole_numbers_take_no_fraction_and_no_prefix()
    {
        Assert.Equal([0, 0, 0, -7], new[] { "12.5", "0x10", "1,000", " -7 " }.Select(t => Util.ParseInt(t)));
        Assert.Equal(3, game.Errors);
        Assert.Equal(0xFFu, Util.ParseHex("fF"));
    }

    [Fact]
    public void Lists_split_at_any_of_their_separators()
    {
        _ = game.Errors;
        Assert.Equal([1, 2, 3], Util.ParseIntList("1, 2;;\"3\"\t")!);
        Assert.Equal([1.5f, 0], Util.ParseFloatList("1.5 x")!);
        Assert.All([null, "", "-", " ,"], text => Assert.Null(Util.ParseIntList(text)));
    }

    [Fact]
    public void Tuples_read_back_as_they_were_written()
    {
        Rect rect = new(0.1f, -2, 3e-7f, 4e9f);
        Assert.True(Util.TryParseRect(Util.RectToText(rect), out Rect readRect));
        Assert.Equal(rect, readRect);

        Color color = new(1, 0.5f, 0.25f, 0);
        Assert.True(Util.TryParseColorFloats(Util.ColorToText(color), out Color readColor));
        Assert.Equal(color, readColor);

        Matrix4x4 matrix = Matrix4x4.CreateFromYawPitchRoll(1, 2, 3) * Matrix4x4.CreateTranslation(4, 5, 6);
        Assert.True(Util.TryParseMatrix(Util.MatrixToText(matrix), out Matrix4x4 readMatrix));
        Assert.Equal(matrix, readMatrix);

        int[] numbers = [1, -2, 3];
        Assert.Equal(numbers, Util.ParseIntList(Util.IntsToText(numbers)));
        Assert.Null(Util.ParseIntList(Util.IntsToText(null)));
    }

    [Theory]
    [InlineData("1 2 3")]
    [InlineData("1  2 3 4")]
    [InlineData("1 2 3 x")]
    [InlineData(null)]
    public void A_tuple_that_is_not_whole_gives_its_default(string? text)
    {
        Assert.False(Util.TryParseRect(text, out Rect rect));
        Assert.Equal(default, rect);
        Assert.False(Util.TryParseColor255(text, out Color color));
        Assert.Equal(text is null ? Color.Clear : Color.White, color);
    }

    [Fact]
    public void A_bracketed_colour_has_no_alpha_unless_it_says_so()
    {
        Assert.Equal(new Color(1, 0.5f, 0, 0), Util.ParseColorText("(1, 0.5, 0)"));
        Assert.Equal(new Color(1, 0.5f, 0, 1), Util.ParseColorText("RGBA(1, 0.5, 0, 1)"));
    }

    [Fact]
    public void The_first_of_two_equal_query_keys_holds()
    {
        Dictionary<string, string> pairs = Util.ParseQuery("a = 1&b&&a=2&c=x=y");
        Assert.Equal(new() { ["a"] = "1", ["b"] = "", ["c"] = "x=y" }, pairs);
        Assert.Contains(game.Lines, line => line.Text.Contains("Key a "));

        Assert.True(Util.ParseQueryLists("a=1=2&b", out List<string>? keys, out List<string>? values));
        Assert.Equal(["a", "1"], [.. keys!, .. values!]);
        Assert.False(Util.ParseQueryLists("b", out keys, out _));
        Assert.Null(keys);
    }

    [Fact]
    public void Long_texts_of_nonsense_take_no_longer_than_reading_them()
    {
        string words = string.Join(' ', Enumerable.Repeat("\"a b", 50_000)), pairs = string.Join('&', Enumerable.Repeat("key=secret", 10_000));
        TimeSpan before = Environment.CpuUsage.TotalTime;
        Util.SplitQuoted(words);
        Util.ParseQuery(pairs);
        Util.ParseIntList(string.Join(',', Enumerable.Repeat("word", 50_000)));
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 2);
        Assert.InRange(game.Errors, 1, 20);
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("secret"));
    }

    [Theory]
    [InlineData("set name \"two words\" 3", "set|name|two words|3")]
    [InlineData("a \"one\" b", "a|one|b")]
    [InlineData("a \"three  short words\"", "a|three short words")]
    [InlineData("a \"\" b", "a||b")]
    [InlineData("key=\"two words\"", "key=two words")]
    [InlineData("a \" b\"", "a|b")]
    [InlineData("a \"never closed", "a")]
    [InlineData("\t a   b ", "a|b")]
    public void Quotes_hold_an_argument_together(string line, string expected) =>
        Assert.Equal(expected, string.Join('|', Util.SplitQuoted(line)));

    [Fact]
    public void Semicolons_end_a_statement_unless_they_are_quoted() =>
        Assert.Equal(["say \"a; b\"", "quit"], Util.SplitStatements(" say \"a; b\" ;; quit;"));

    [Theory]
    [InlineData("front_sight", false, "Front Sight")]
    [InlineData("bolt-carrier (rear)_x.y", false, "bolt-carrier (rear)_x.y")]
    [InlineData("bolt-carrier_(rear)", false, "Bolt-Carrier (Rear)")]
    [InlineData("Ready made_text", false, "Ready made_text")]
    [InlineData("a<b", true, "A<b")]
    [InlineData("_", false, "")]
    public void Names_become_captions(string name, bool force, string expected) => Assert.Equal(expected, Util.Titleize(name, force));

    [Theory]
    [InlineData(59.999, "00:59:99")]
    [InlineData(3725.5, "01:02:05:50")]
    [InlineData(90061, "1d 01:01:01:00")]
    public void Durations_show_what_they_need(double seconds, string expected)
    {
        Assert.Equal(expected, Util.FormatDuration(seconds, hundredths: true));
        Assert.Equal(expected[..^3], Util.FormatDuration(seconds));
    }

    [Fact]
    public void Arguments_go_into_their_places() =>
        Assert.Equal("2.5 of {1}, 2.5 again, {3}", Util.FormatText("{0} of {1}, {0} again, {3}", 2.5, null));

    [Fact]
    public void An_element_gives_up_its_character_data()
    {
        const string page = "<html><title> <![CDATA[Not found]]> \n</title>";
        Assert.Equal("Not found", Util.Tagged(page, "title"));
        Assert.Equal("", Util.Tagged(page, "html"));
    }

    [Theory]
    [InlineData("Some.One+x@Example.org", true)]
    [InlineData("one@example", false)]
    [InlineData("one two@example.org", false)]
    [InlineData("one@example.org\n", false)]
    [InlineData(null, false)]
    public void Mail_addresses_are_lower_case_and_whole(string? address, bool expected)
    {
        Assert.Equal(expected, Util.LowerAndMatch(ref address));
        Assert.Equal(address?.ToLowerInvariant(), address);
    }

    [Theory]
    [InlineData("_off", false, true)]
    [InlineData("_lever_off", true, false)]
    [InlineData("_lever_on", true, false)]
    [InlineData("_lever", false, true)]
    [InlineData("lever", false, false)]
    public void Variants_are_not_private(string name, bool variant, bool hidden) =>
        Assert.Equal((variant, hidden), (Util.IsVariantName(name), Util.IsPrivateName(name)));
}
