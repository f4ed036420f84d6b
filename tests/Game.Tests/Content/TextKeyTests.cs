using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Lockwork.Game.Tests.Content;

/// <summary>
/// A key without a text shows a caption made from the key itself, which is easily overlooked. So this reads the game's
/// source for the keys that it hands to whatever translates them.
/// </summary>
public class TextKeyTests
{
    private static readonly Regex
        Translating = new(@"\b(?:Translate\w*|LookupString|Create\w+|Show\w+|OpenDialogFrame|DrawVerdict|menuEntries\.\w+)\("),
        Key = new(@"""([a-z][a-z0-9_]*)""|\b(\w+Key)\b");

    [Fact]
    public void Every_key_that_the_game_looks_up_has_a_text()
    {
        var missing = new List<string>();
        int found = 0;
        foreach (string file in Directory.EnumerateFiles(SourceFolder(), "*.cs", SearchOption.AllDirectories))
        {
            string code = File.ReadAllText(file);
            foreach (Match call in Translating.Matches(code))
            foreach (Match match in Key.Matches(Arguments(code, call.Index + call.Length)))
            {
                string key = match.Groups[1].Success ? match.Groups[1].Value : Constant(code, match.Value);
                if (LanguageFileTests.English.ContainsKey(key)) found++;
                // What ends so is only the beginning of several keys.
                else if (key != "" && !key.EndsWith('_')) missing.Add($"{key} ({Path.GetFileName(file)})");
            }
        }
        Assert.NotEqual(0, found);
        Assert.True(missing.Count == 0, "No text for " + string.Join(", ", missing.Distinct()));
    }

    /// <summary>Up to the bracket that closes the call.</summary>
    private static string Arguments(string code, int start)
    {
        int end = start;
        for (int depth = 1; depth > 0 && end < code.Length; end++)
            depth += code[end] switch { '(' => 1, ')' => -1, _ => 0 };
        return code[start..end];
    }

    private static string Constant(string code, string name) =>
        Regex.Match(code, $@"const string {name} = ""([^""]*)""").Groups[1].Value;

    private static string SourceFolder([CallerFilePath] string thisFile = "") =>
        Path.Combine(Path.GetDirectoryName(thisFile)!, "..", "..", "..", "src", "Game");
}
