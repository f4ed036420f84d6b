using System.Text;

namespace Lockwork.Game.Gui;

/// <summary>
/// Reads the texts of a language: a key, an equals sign and the text in each line. Lines without an equals sign go on
/// with the text before them, and two slashes begin a comment.
/// </summary>
public static class LanguageFile
{
    private const string Comment = "//";

    /// <summary>Marks a translation that someone still has to look over.</summary>
    private const string Draft = "[draft]";

    // Texts come from many hands; the player reads one spelling.
    private const string Spelling = "caliber", OneSpelling = "calibre";

    /// <summary>Letter case in keys doesn't count. Of a key that comes twice the first text holds.</summary>
    public static Dictionary<string, string> Read(string file)
    {
        var texts = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        string[] lines = file.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        int next = 0;
        while (next < lines.Length)
        {
            string line = lines[next++].Trim();
            if (line.Length < 3 || IsComment(line)) continue;
            int equals = line.IndexOf('=');
            if (equals < 0)
            {
                AppLog.LogWarning("A line of the language file has no key: " + line);
                continue;
            }
            var text = new StringBuilder(Bare(line[(equals + 1)..]));
            while (next < lines.Length && !lines[next].Contains('=') && !IsComment(lines[next])) text.Append(Bare(lines[next++]));
            texts.TryAdd(Bare(line[..equals]), Finish(text.ToString()));
        }
        return texts;
    }

    /// <summary>Replaces a word, given in lower case; capitals of the text stay capitals, letter for letter.</summary>
    public static string ReplaceKeepingCase(string word, string replacement, string text)
    {
        int found = text.IndexOf(word, StringComparison.OrdinalIgnoreCase);
        if (found < 0) return text;
        var result = new StringBuilder();
        int start = 0;
        for (; found >= 0; found = text.IndexOf(word, start, StringComparison.OrdinalIgnoreCase))
        {
            result.Append(text, start, found - start);
            for (int i = 0; i < replacement.Length; i++)
                result.Append(i < word.Length && char.IsUpper(text[found + i]) ? char.ToUpperInvariant(replacement[i]) : replacement[i]);
            start = found + word.Length;
        }
        return result.Append(text, start, text.Length - start).ToString();
    }

    private static bool IsComment(string line) => line.StartsWith(Comment, StringComparison.Ordinal);

    private static string Bare(string text) => text.Trim(' ', '\t', '"');

    private static string Finish(string text) =>
        ReplaceKeepingCase(Spelling, OneSpelling, text.Replace("\\n", "\n").Replace("\\t", "\t").Replace(Draft, ""));
}
