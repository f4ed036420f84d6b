/*
 * Turns a marked-up text into a flat list of pieces, of the kinds that RichTextLayout places. Read
 * is the way in: it mends the punctuation, Cut fills the list, and two passes then change that
 * list in place, one marking lines that mustn't wrap, the other joining the words of links and
 * able to reject the text. Blanks between words are dropped here, as the layout sets its own gaps.
 * The list is never emptied, so each text needs a new reader.
 */
using System.Text;

namespace Lockwork.Game.Gui;

/// <summary>
/// Cuts a marked-up text into its words and tags. A tag is a word between angle brackets, some with an argument;
/// two opening brackets are one that is shown.
/// </summary>
internal sealed class RichTextReader(ControlFlags font, int width)
{
    private const int LongestWord = 100;
    /// <summary>
    /// Cut has cases of its own for these; a word has to stop before them, or it would swallow tags
    /// and breaks.
    /// </summary>
    private const string WordEnds = " \t\n<";

    /// <summary>
    /// Letter case counts in these names. A new kind also needs a case in RichTextLayout, which
    /// passes over kinds that it doesn't handle.
    /// </summary>
    private static readonly Dictionary<string, RichTextRunKind> tags = new()
    {
        ["br"] = RichTextRunKind.LineBreak,
        ["cbr"] = RichTextRunKind.ColumnLineBreak,
        ["b"] = RichTextRunKind.BoldStart, ["bold"] = RichTextRunKind.BoldStart,
        ["/b"] = RichTextRunKind.BoldEnd, ["/bold"] = RichTextRunKind.BoldEnd,
        ["i"] = RichTextRunKind.ItalicStart, ["italic"] = RichTextRunKind.ItalicStart,
        ["/i"] = RichTextRunKind.ItalicEnd, ["/italic"] = RichTextRunKind.ItalicEnd,
        ["color"] = RichTextRunKind.ColorStart, ["colour"] = RichTextRunKind.ColorStart,
        ["/color"] = RichTextRunKind.ColorEnd, ["/colour"] = RichTextRunKind.ColorEnd,
        ["right"] = RichTextRunKind.AlignRight,
        ["x"] = RichTextRunKind.Position,
        ["link"] = RichTextRunKind.LinkStart,
        ["/link"] = RichTextRunKind.LinkEnd,
        ["tab"] = RichTextRunKind.Tab,
        ["table"] = RichTextRunKind.TableStart,
        ["/table"] = RichTextRunKind.TableEnd,
        ["col"] = RichTextRunKind.NextColumn,
        ["icon"] = RichTextRunKind.Icon,
    };

    private readonly List<RichTextRun> runs = [];

    /// <summary>Null when a link has no text.</summary>
    /// <param name="font">Words are broken that are wider in this font than the width.</param>
    public static List<RichTextRun>? Read(string text, ControlFlags font, int width)
    {
        var reader = new RichTextReader(font, width);
        reader.Cut(SpacePunctuation(text));
        reader.KeepRightAlignedLines();
        return reader.JoinLinks() ? reader.runs : null;
    }

    /// <summary>Writes the blank that is missing behind a full stop or a comma before the next sentence, but not into tags.</summary>
    public static string SpacePunctuation(string text)
    {
        var spaced = new StringBuilder();
        bool inTag = false;
        for (int i = 0; i < text.Length; i++)
        {
            spaced.Append(text[i]);
            if (text[i] is '<' or '>') inTag = text[i] == '<';
            if (inTag || text[i] is not ('.' or ',') || i + 1 == text.Length) continue;
            char next = text[i + 1];
            // Letters without case, as in Chinese, count as a beginning too. "End.Next" gets a
            // blank, "1.5" and "e.g." stay as they are.
            bool begins = next == '(' || char.IsLetter(next) && !char.IsLower(next);
            // As in "G.m.b.H.".
            bool isCompany = next == 'H' && i > 0 && text[i - 1] == 'b';
            if (begins && !isCompany) spaced.Append(' ');
        }
        return spaced.ToString();
    }

    private void Cut(string text)
    {
        int position = 0;
        while (position < text.Length)
        {
            switch (text[position])
            {
                case ' ':
                    position++;
                    break;
                case '\t':
                    Add(RichTextRunKind.Tab);
                    position++;
                    break;
                case '\n':
                    Add(RichTextRunKind.LineBreak);
                    position++;
                    break;
                // Has to stand before the case for tags, which would read "<<b>" as the tag for
                // bold.
                case '<' when text.AsSpan(position + 1).StartsWith('<'):
                    Add(RichTextRunKind.Text, "<");
                    position += 2;
                    break;
                // Without a closing bracket further on, the sign falls through to the default case
                // and is shown as text.
                case '<' when text.IndexOf('>', position) >= 0:
                    AddTag(Util.ReadUntil(text, '>', ref position).TrimStart('<'));
                    position++;
                    break;
                default:
                    int start = position;
                    Util.ReadToken(text, WordEnds, ref position, LongestWord, width, font);
                    // If nothing was read, one letter is taken all the same, or the loop would
                    // never end.
                    if (position == start) position++;
                    Add(RichTextRunKind.Text, text[start..position]);
                    break;
            }
        }
    }

    private void Add(RichTextRunKind kind, string text = "") => runs.Add(new RichTextRun { Kind = kind, Text = text });

    private void AddTag(string tag)
    {
        string[] words = tag.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        // The text of the piece is the second word, or the name itself when there is no argument:
        // "x 40" gives "40", "br" gives "br". Unknown and empty tags vanish.
        if (words.Length > 0 && tags.TryGetValue(words[0], out RichTextRunKind kind)) Add(kind, words[Math.Min(1, words.Length - 1)]);
    }

    private void KeepRightAlignedLines()
    {
        int start = 0;
        // Goes one step beyond the last piece, to finish a line that no break ends.
        for (int end = 0; end <= runs.Count; end++)
        {
            if (end < runs.Count && runs[end].Kind is not (RichTextRunKind.LineBreak or RichTextRunKind.ColumnLineBreak)) continue;
            List<RichTextRun> line = runs[start..end];
            // The slice is a new list of the same run objects, so the mark reaches the pieces in
            // runs. It holds for the whole line, also for what stands before the tag.
            if (line.Exists(run => run.Kind == RichTextRunKind.AlignRight)) line.ForEach(run => run.KeepOnLine = true);
            start = end + 1;
        }
    }

    /// <summary>The words of a link become one run; one for each line, if they are wider than that.</summary>
    private bool JoinLinks()
    {
        for (int i = 0; i < runs.Count; i++)
        {
            if (runs[i].Kind != RichTextRunKind.LinkStart) continue;
            if (i + 1 == runs.Count || runs[i + 1].Kind != RichTextRunKind.Text)
            {
                DevConsole.Log($"The link to {runs[i].Text} has no text");
                return false;
            }
            // The first word carries the link and takes in the words after it. Without an end tag
            // that goes on to the end of the text.
            RichTextRun link = runs[i + 1];
            link.Link = runs[i].Text;
            int next = i + 2;
            while (next < runs.Count && runs[next].Kind != RichTextRunKind.LinkEnd)
            {
                RichTextRun word = runs[next++];
                if (word.Kind != RichTextRunKind.Text) continue;
                string joined = $"{link.Text} {word.Text}";
                // Measured in the base font, whatever tags lie inside the link. A width of 0 sets
                // no limit. The word that no longer fits starts the next run, with the same
                // target.
                if (width > 0 && UiManager.Instance.MeasureText(font, joined).X > width)
                {
                    word.Link = link.Link;
                    link = word;
                    continue;
                }
                link.Text = joined;
                // next is already one past the joined word. Stepping back removes that word and
                // leaves next on the piece that moved into its place.
                runs.RemoveAt(--next);
            }
        }
        return true;
    }
}
