using System.Text;
using System.Text.RegularExpressions;

namespace Lockwork.Game.Foundation;

// Cutting and turning texts: command lines, marked-up pieces, names and captions.
public static partial class Util
{
    /// <summary>Stands between the values of a written tuple; their readers split at it.</summary>
    public const string FieldSeparator = " ";

    /// <summary>Cuts a command line into its arguments. Words between double quotes are one argument.</summary>
    public static string[] SplitQuoted(string line)
    {
        List<string> arguments = [];
        var quoted = new StringBuilder();
        bool inWord = false;
        foreach (string piece in line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries))
        {
            int quote = piece.IndexOf('"');
            if (quoted.Length == 0 && quote < 0)
            {
                arguments.Add(piece);
            }
            else if (quoted.Length == 0)
            {
                inWord |= quote > 0;
                string rest = piece.Remove(quote, 1);
                int end = rest.IndexOf('"', quote);
                if (end >= 0) arguments.Add(rest[..end]);
                else if (quote > 0 && quote == rest.Length) arguments.Add(rest);
                else quoted.Append(rest);
            }
            else if (quote < 0)
            {
                quoted.Append(FieldSeparator).Append(piece);
            }
            else
            {
                inWord |= quote < piece.Length - 1;
                arguments.Add(quoted.Append(FieldSeparator).Append(piece, 0, quote).ToString());
                quoted.Clear();
            }
        }
        if (inWord) AppLog.LogWarning("A quote inside a word opens or closes an argument");
        if (quoted.Length > 0) AppLog.LogWarning("An argument without a closing quote is dropped: " + quoted);
        return [.. arguments];
    }

    /// <summary>The statements of a command line: what stands between semicolons, except inside double quotes.</summary>
    public static List<string> SplitStatements(string text)
    {
        List<string> statements = [];
        bool quoted = false;
        int start = 0;
        for (int i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '"') quoted = !quoted;
            if (i < text.Length && (text[i] != ';' || quoted)) continue;
            string statement = text[start..i].Trim();
            if (statement.Length > 0) statements.Add(statement);
            start = i + 1;
        }
        return statements;
    }

    /// <summary>What stands from a position up to the next such character or the end; the position moves there.</summary>
    public static string ReadUntil(string text, char stop, ref int position)
    {
        int start = position, end = text.IndexOf(stop, start);
        position = end < 0 ? text.Length : end;
        return text[start..position];
    }

    /// <summary>Reads on until a stop character, a number of characters or a width in the font of the flags; the position moves to what isn't taken.</summary>
    /// <param name="maxWidth">In GUI units; 0 for any width.</param>
    public static string ReadToken(string text, ReadOnlySpan<char> stops, ref int position, int maxCount, int maxWidth, ControlFlags fontFlags)
    {
        int start = position;
        float width = 0;
        while (position < text.Length && position - start < maxCount && !stops.Contains(text[position]))
        {
            if (maxWidth > 0)
            {
                width += UiManager.Instance.MeasureText(fontFlags, text.AsSpan(position, 1)).X;
                if (width > maxWidth) break;
            }
            position++;
        }
        return text[start..position];
    }

    /// <summary>The text between a mark and the next end mark after it; empty when either is missing.</summary>
    private static string Between(string text, string startMark, string endMark)
    {
        int start = text.IndexOf(startMark, StringComparison.Ordinal);
        if (start < 0) return "";
        start += startMark.Length;
        int end = text.IndexOf(endMark, start, StringComparison.Ordinal);
        return end < 0 ? "" : text[start..end];
    }

    /// <summary>The content of the first element of a name, as it stands.</summary>
    public static string TaggedRaw(string text, string name) => Between(text, $"<{name}>", $"</{name}>");

    /// <summary>The same without white space around it, and without the marks of a character-data section.</summary>
    public static string Tagged(string text, string name)
    {
        string content = TaggedRaw(text, name).Trim(' ', '\n', '\r');
        return content.StartsWith("<![CDATA[", StringComparison.Ordinal) ? content[8..].Trim('<', '>', '[', ']') : content;
    }

    /// <summary>The text up to its first blank or bracket, unless it begins with that.</summary>
    public static string FirstWord(string text)
    {
        int blank = text.IndexOf(' ');
        if (blank > 0) text = text[..blank];
        int bracket = text.IndexOf('(');
        return bracket > 0 ? text[..bracket] : text;
    }

    /// <summary>The last name of a path of parts, whose names are joined by bars.</summary>
    public static string AfterMarker(string text) => text[(text.LastIndexOf('|') + 1)..];

    public static string Repeat(string text, int count) => new StringBuilder().Insert(0, text, Math.Max(count, 0)).ToString();

    public static string Reverse(string text) => string.Create(text.Length, text, (characters, source) =>
    {
        source.CopyTo(characters);
        characters.Reverse();
    });

    /// <summary>Not empty, and every character one of those that ASCII shows.</summary>
    public static bool IsPrintable(string text) => text.Length > 0 && !text.AsSpan().ContainsAnyExceptInRange(' ', '~');

    /// <summary>Control characters, and the range from U+F700 on in which systems report keys without a character.</summary>
    public static bool IsUnprintable(char character) => char.IsControl(character) || character > '\uF6FF';

    /// <summary>Meshes that show where a part goes when it is put on or taken off.</summary>
    public static bool IsVariantName(string name) => HasEnding(name, ModelNames.OffSuffix) || HasEnding(name, ModelNames.OnSuffix);

    private static bool HasEnding(string name, string ending) =>
        name.Length > ending.Length && name.EndsWith(ending, StringComparison.Ordinal);

    /// <summary>Names that a player never sees.</summary>
    public static bool IsPrivateName(string name) => name.StartsWith('_') && !IsVariantName(name);

    /// <summary>Lower-cases a mail address in place and says whether it looks like one.</summary>
    public static bool LowerAndMatch(ref string? address)
    {
        if (address is null) return false;
        address = address.ToLowerInvariant();
        return MailAddress().IsMatch(address);
    }

    [GeneratedRegex(@"^[a-z0-9!#$%&'*+/=?^_`{|}~.-]+@([a-z0-9]([a-z0-9-]*[a-z0-9])?\.)+[a-z0-9][a-z0-9-]*[a-z0-9]\z", RegexOptions.NonBacktracking)]
    private static partial Regex MailAddress();

    /// <summary>Turns a name such as front_sight into a caption, Front Sight. A text that looks like a caption already stays, unless forced.</summary>
    public static string? Titleize(string? text, bool force = false)
    {
        if (text is null)
        {
            AppLog.LogInfo("A missing text can't become a caption");
            return null;
        }
        if (!force && text.Any(c => char.IsUpper(c) || char.IsWhiteSpace(c) || c is '<' or '>')) return text;
        char[] caption = text.Replace('_', ' ').Trim().ToCharArray();
        for (int i = 0; i < caption.Length; i++)
        {
            if (i == 0 || caption[i - 1] is ' ' or '(' or ')' or ',' or '-' or '.') caption[i] = char.ToUpperInvariant(caption[i]);
        }
        return new(caption);
    }

    /// <summary>What the keyboard on screen types, control characters included: 8 deletes, 13 ends. Whoever reads it empties it.</summary>
    private static string TypedText { get; set; } = "";

    public static void AppendTypedText(string text) => TypedText += text;

    public static void AppendTypedChar(char character) => TypedText += character;
}
