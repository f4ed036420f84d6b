/*
 * Reads the English and Russian texts once into static dictionaries and checks that they have the
 * same keys and placeholders, and that a font has their letters. The English one also serves the
 * firearm tests, which look up part names in it.
 */
using System.Text.RegularExpressions;

namespace Lockwork.Game.Tests.Content;

public class LanguageFileTests
{
    public static readonly Dictionary<string, string> English = Read("en"), Russian = Read("ru");

    [Fact]
    public void Both_languages_have_the_same_texts()
    {
        Assert.Empty(English.Keys.Except(Russian.Keys));
        Assert.Empty(Russian.Keys.Except(English.Keys));
        // Values are put in by number, so each language can order them as it needs.
        Assert.All(English, text => Assert.Equal(Places(text.Value), Places(Russian[text.Key])));
    }

    [Fact]
    public void The_fonts_have_every_letter_of_the_texts()
    {
        // In "char id=65" the third word is the code. Only the small face of the first style is
        // asked here.
        HashSet<char> letters = [.. Shipped.Lines($"{AssetNames.FontFolder}/{FontClass.All[0].Small.Name}")
            .Where(line => line.StartsWith("char ")).Select(line => (char)int.Parse(line.Split(' ', '=')[2]))];
        Assert.Equal("", string.Concat(English.Values.Concat(Russian.Values).SelectMany(text => text).Where(letter => !letters.Contains(letter)).Distinct()));
    }

    /// <summary>
    /// A set, so order and repeats don't matter: "{1} of {0}" matches "{0}: {1}".
    /// </summary>
    private static HashSet<string> Places(string text) => [.. Regex.Matches(text, @"\{\d\}").Select(match => match.Value)];

    /// <summary>
    /// Only the first equals sign divides, so a text may contain more of them. A repeated key
    /// throws.
    /// </summary>
    private static Dictionary<string, string> Read(string language) =>
        Shipped.Lines(AssetNames.LanguagePrefix + language)
            .Where(line => line.Length > 0 && !line.StartsWith("//"))
            .ToDictionary(line => line[..line.IndexOf('=')].Trim(), line => line[(line.IndexOf('=') + 1)..].Trim());
}
