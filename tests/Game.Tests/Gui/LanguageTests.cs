using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Content;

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
        Assert.Contains("missing_key", Assert.Single(game.Errors));
        Assert.Equal("", game.Gui.Translate(""));
    }

    [Fact]
    public void A_small_screen_has_texts_of_its_own()
    {
        using var game = new TestGame(800, 600);
        game.Gui.ParseLanguageFile("a = long\na.medium = @@short\na.small = tiny\nb = fingers\nb.desktop = mouse");
        Assert.Equal("@@short", game.Gui.Translate("a"));
        Assert.Equal("mouse", game.Gui.Translate("b"));
        Assert.Equal("@@short", game.Gui.GetCachedTextBlock("a", ControlFlags.None)!.Text);
        game.Resize(1280, 720);
        Assert.Equal("long", game.Gui.GetCachedTextBlock("a", ControlFlags.None)!.Text);
        game.Resize(800, 600);
        game.Gui.UseWidthVariants = false;
        Assert.Equal("long", game.Gui.Translate("a"));
    }

    [Fact]
    public void The_language_changes_with_all_its_texts_and_is_remembered()
    {
        var settings = new SettingsStore();
        using (var game = new TestGame(settings: settings))
        {
            Assert.Equal("Magazine", game.Gui.GetCachedTextBlock("magazine", ControlFlags.None)!.Text);
            game.Gui.SetLanguage("ru");
            Assert.Equal("Магазин", game.Gui.GetCachedTextBlock("magazine", ControlFlags.None)!.Text);
            // There is no other to return to.
            game.Gui.RestorePreviousLanguage();
            Assert.Equal("ru", game.Gui.LanguageCode);
            game.Gui.SetLanguage("en");
            Assert.Equal("Magazine", game.Gui.Translate("magazine"));
            game.Gui.SetLanguage("ru");
        }
        using (var game = new TestGame(settings: settings))
        {
            Assert.Equal("ru", game.Gui.LanguageCode);
            Assert.Equal("Магазин", game.Gui.Translate("magazine"));
        }
    }

    [Fact]
    public void A_language_waits_for_its_letters()
    {
        var settings = new SettingsStore();
        using (var game = new TestGame(settings: settings))
        {
            game.Gui.SetLanguage("ja");
            Assert.Equal("en", game.Gui.LanguageCode);
            SettingsModule.UiLanguage.SetFromText("ja", store: true);
        }
        using (var game = new TestGame(settings: settings))
        {
            Assert.Equal(("en", "ja"), (game.Gui.LanguageCode, game.Gui.PreviousLanguage));
            Assert.Equal("Magazine", game.Gui.Translate("magazine"));
        }
    }

    [Fact]
    public void Letters_arrive_in_an_archive()
    {
        using var game = new TestGame();
        AssetArchive archive = Archives.Of([..
            from name in new[] { "tiny", "text", "medium", "title", "huge" }
            from extension in new[] { ".txt", ".png" }
            select ($"assets/letters/fonts/alternate_{name}{extension}", File.ReadAllBytes(Path.Combine(Shipped.Folder, "fonts", "large" + extension)))]);
        game.Gui.OnAlternateFontsLoaded("", Archives.Of(("other.txt", [])), new UiRequest("ja", "", false, 0), "");
        Assert.Equal((true, "en"), (game.Gui.AlternateFontsFailed, game.Gui.LanguageCode));
        game.Gui.OnAlternateFontsLoaded("", archive, new UiRequest("ja", "", false, 0), "");
        Assert.Equal((false, "ja"), (game.Gui.AlternateFontsFailed, game.Gui.LanguageCode));
        Assert.Equal("alternate_text", game.Gui.GetFont(ControlFlags.Bold)!.Name);
        Assert.NotNull(game.Gui.CreateTextBlock("text", ControlFlags.Huge | ControlFlags.Bold));
        Assert.Null(game.Gui.GetFont(ControlFlags.Large));
        Assert.NotEmpty(game.Errors);
    }

    [Theory]
    [InlineData("en", "us", "en-us")]
    [InlineData("de", "de", "de")]
    [InlineData("fil", "ph", "fil")]
    [InlineData("pt", "", "pt")]
    public void A_second_code_counts_after_two_letters(string code, string second, string key) =>
        Assert.Equal(key, new LanguageInfo("", code, second, false).ToString());
}
