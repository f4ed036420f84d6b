using Lockwork.Game.Foundation;
using Lockwork.Game.Gui;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Reading language files, looking texts up, and changing the language.</summary>
public class LanguageTests
{
    [Theory]
    [InlineData("Title = \"Hello\"\nworld\ntitle = Other", "title", "Helloworld")]
    [InlineData("a=b", "a", "b")]
    [InlineData("a=\r\nx = y = z\r\n", "x", "y = z")]
    [InlineData("// a = comment\na = one\n// and = another\nb = two", "a", "one")]
    [InlineData("no key at all\nx = y", "x", "y")]
    [InlineData("a = one\\n\\ttwo [draft]", "a", "one\n\ttwo ")]
    public void A_file_is_read_line_by_line(string file, string key, string text)
    {
        using var game = new Foundation.HeadlessGame();
        Assert.Equal(text, LanguageFile.Read(file)[key]);
    }

    [Theory]
    [InlineData("color", "colour", "Color, COLOR and color", "Colour, COLOUr and colour")]
    [InlineData("a", "aa", "banana", "baanaanaa")]
    public void A_word_is_replaced_in_its_own_case(string word, string by, string text, string expected) =>
        Assert.Equal(expected, LanguageFile.ReplaceKeepingCase(word, by, text));

    [Fact]
    public void Texts_name_others_and_circles_end()
    {
        using var game = new TestGame();
        game.Gui.ParseLanguageFile("ok = OK\nask = Press @@ok or @@no_way <b>@@ok</b>\nme = @@you @@you\nyou = @@me @@me\nlone = at @@");
        Assert.Equal("Press OK or no_way <b>OK</b>", game.Gui.Translate("ask"));
        Assert.InRange(game.Gui.Translate("me").Length, 1, 1000);
        Assert.Equal("at ", game.Gui.Translate("lone"));
        Assert.Equal("Missing Key", game.Gui.Translate("missing_key"));
        Assert.Equal("", game.Gui.Translate(""));
    }

    [Fact]
    public void A_small_screen_has_texts_of_its_own()
    {
        using var game = new TestGame(800, 600);
        game.Gui.ParseLanguageFile("a = long\na.medium = @@short\na.small = tiny\nb = fingers\nb.desktop = mouse");
        Assert.Equal("@@short", game.Gui.Translate("a"));
        Assert.Equal("mouse", game.Gui.Translate("b"));
        game.Gui.UseWidthVariants = false;
        Assert.Equal("long", game.Gui.Translate("a"));
    }

    [Fact]
    public void The_language_changes_with_all_its_texts()
    {
        using var game = new TestGame();
        Assert.Equal("Magazine", game.Gui.Translate("magazine"));
        Assert.Equal("Magazine", game.Gui.GetCachedTextBlock("magazine", ControlFlags.None)!.Text);
        Assert.False(game.Gui.SetLanguage("ru"));
        Assert.Equal("ru", game.Gui.LanguageCode);
        Assert.Equal("Магазин", game.Gui.GetCachedTextBlock("magazine", ControlFlags.None)!.Text);
    }

    [Theory]
    [InlineData("en", "us", "en-us")]
    [InlineData("de", "de", "de")]
    [InlineData("fil", "ph", "fil")]
    [InlineData("pt", "", "pt")]
    public void A_second_code_counts_after_two_letters(string code, string second, string key) =>
        Assert.Equal(key, new LanguageInfo("", code, second, false).ToString());
}
