using System.Numerics;
using System.Text;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Measuring, cutting and drawing texts. The flags choose the font and where the text lies in its rectangle.
public sealed partial class UiManager
{
    /// <summary>What a text measures whose font is missing.</summary>
    private const int UnknownSize = 10;

    private readonly List<string> wrappedLines = [];
    private (string? Text, float Width, BitmapFont? Font) wrapped;

    /// <summary>By translation key.</summary>
    private readonly Dictionary<string, TextBlock> textBlockCache = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The screen width that the cached texts were chosen for.</summary>
    private int textBlockScreenWidth;

    public Vector2 MeasureText(ControlFlags flags, ReadOnlySpan<char> text) =>
        GetFont(flags)?.MeasureText(text) ?? new Vector2(UnknownSize);

    /// <summary>A negative width cuts nothing.</summary>
    public string FitTextToWidth(ControlFlags flags, string text, float width, bool ellipsis = true) =>
        width < 0 ? text : GetFont(flags)?.FitToWidth(text, width, ellipsis) ?? text;

    /// <param name="width">Above 0 cuts the text to it, with an ellipsis.</param>
    /// <param name="colorCode">Packed; when not 0 the block is always drawn in it.</param>
    /// <returns>Null for an empty text.</returns>
    public TextBlock? CreateTextBlock(string? text, ControlFlags flags, int width = 0, uint colorCode = 0)
    {
        if (string.IsNullOrEmpty(text)) return null;
        BitmapFont? font = GetFont(flags);
        TextBlock? block;
        if (font == null || text.Contains(BitmapFont.ColumnMarker, StringComparison.Ordinal))
        {
            Vector2 size = MeasureText(flags, text);
            block = new TextBlock { Text = text, Flags = flags, Width = (int)size.X, Height = (int)size.Y };
        }
        else
        {
            block = font.CreateTextBlock(width > 0 ? font.FitToWidth(text, width) : text, flags);
            if (block == null) return null;
        }
        if ((flags & ControlFlags.UniformHeight) != 0) block.Height = font?.GetScaledSize() ?? UnknownSize;
        block.ColorCode = colorCode;
        block.WrapWidth = width;
        return block;
    }

    /// <summary>Wraps words; a height below 0 has no limit.</summary>
    public TextBlock? LayoutTextBlock(string text, ControlFlags flags, int wrapWidth, int maxHeight = -1) =>
        GetFont(flags)?.LayoutTextBlock(text, flags, wrapWidth, maxHeight);

    /// <summary>The translation of a key, laid out once for as long as flags and width stay the same.</summary>
    public TextBlock? GetCachedTextBlock(string key, ControlFlags flags, int width = 0)
    {
        if (textBlockScreenWidth != ScreenRenderer.ScreenWidth) textBlockCache.Clear();
        textBlockScreenWidth = ScreenRenderer.ScreenWidth;
        if (textBlockCache.TryGetValue(key, out TextBlock? block) && block.Flags == flags && block.WrapWidth == width) return block;
        block = CreateTextBlock(Translate(key), flags, width);
        if (block == null) textBlockCache.Remove(key);
        else textBlockCache[key] = block;
        return block;
    }

    /// <summary>Lays out again only what changed. A block that was cut is not compared by its text.</summary>
    public void UpdateTextBlock(ref TextBlock? block, string text, ControlFlags flags, int width = 0)
    {
        if (block?.Flags != flags || !block.Shows(text, width)) block = CreateTextBlock(text, flags, width);
    }

    /// <summary>The list is good until the next call.</summary>
    public List<string> WrapText(in Rect rect, string text, ControlFlags flags)
    {
        // Text fields ask every frame.
        BitmapFont? font = GetFont(flags);
        if (wrapped == (text, rect.Width, font)) return wrappedLines;
        wrapped = (text, rect.Width, font);
        wrappedLines.Clear();
        foreach (string paragraph in text.Split('\n')) WrapParagraph(paragraph, flags, rect.Width, font?.SpaceWidth ?? 0);
        if (text.EndsWith(' ')) wrappedLines[^1] += " ";
        return wrappedLines;
    }

    /// <summary>Wraps a text into one with line feeds.</summary>
    /// <param name="widest">Raised to the widest line.</param>
    private string FitText(BitmapFont font, string text, int width, ref int widest, out int lines)
    {
        var result = new StringBuilder();
        lines = 0;
        foreach (string paragraph in RichTextReader.SpacePunctuation(text).Split('\n'))
        {
            string line = "";
            int used = 0;
            foreach (string word in paragraph.Split(' '))
            {
                int wordWidth = (int)font.MeasureText(word + " ").X;
                if (used > 0 && used + wordWidth > width)
                {
                    Flush(line, ref widest, ref lines);
                    line = "";
                    used = 0;
                }
                line += word + " ";
                used += wordWidth;
            }
            Flush(paragraph.Length > 0 ? line : "", ref widest, ref lines);
        }
        return result.ToString();

        void Flush(string line, ref int widest, ref int lines)
        {
            if (lines++ > 0) result.Append('\n');
            result.Append(line);
            widest = Math.Max(widest, (int)font.MeasureText(line).X);
        }
    }

    /// <summary>Returns the x at which the text ends.</summary>
    public int DrawText(in Rect rect, ReadOnlySpan<char> text, Color color, ControlFlags flags) =>
        GetFont(flags)?.DrawText(rect, text, color, flags) ?? 0;

    public int DrawTextAt(float x, float y, ReadOnlySpan<char> text, Color color, ControlFlags flags) =>
        DrawText(new(x, y, 100, 100), text, color, flags & ~ControlFlags.AlignMask);

    /// <summary>As text fields show it: a long text by its end. Returns where the caret belongs.</summary>
    public Vector2 DrawTextLine(in Rect rect, string text, Color color, ControlFlags flags)
    {
        int width = (int)MeasureText(flags, text).X;
        bool multiLine = (flags & ControlFlags.MultiLine) != 0;
        if (multiLine && (width >= rect.Width || text.Contains('\n'))) return DrawLastLines(rect, text, color, flags);
        int start = 0;
        if (width >= rect.Width)
        {
            start = text.Length;
            while (start > 0 && MeasureText(flags, text.AsSpan(start - 1)).X <= rect.Width) start--;
            width = (int)MeasureText(flags, text.AsSpan(start)).X;
        }
        DrawText(rect, text.AsSpan(start), color, flags);
        return new(rect.X + width, rect.Y);
    }

    public void DrawTextBlockInRect(in Rect rect, TextBlock? block, Color color, ControlFlags flags)
    {
        if (block == null) return;
        if (block.Font != null) block.Font.DrawTextBlockInRect(rect, block, color, flags);
        else DrawText(rect, block.Text, color, flags);
    }

    public void DrawTextBlockAt(float x, float y, TextBlock? block, Color color, ControlFlags flags)
    {
        if (block == null) return;
        if (block.ColorCode != 0) color = Color.FromPacked(block.ColorCode);
        DrawTextBlockInRect(new(x, y, block.Width, block.Height), block, color, flags & ~ControlFlags.AlignMask);
    }

    /// <summary>An underlined text; true when the player let the pointer go on it.</summary>
    public bool DrawLinkText(in Rect rect, string text, Color color, Color hoverColor, ControlFlags flags) =>
        GetFont(flags)?.DrawLink(rect, text, color, hoverColor, flags) ?? false;

    private void WrapParagraph(string paragraph, ControlFlags flags, float width, int space)
    {
        string line = "";
        float used = 0;
        foreach (string whole in paragraph.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string word = whole;
            float wordWidth = MeasureText(flags, word).X;
            if (line.Length > 0 && used + wordWidth + space > width)
            {
                wrappedLines.Add(line);
                (line, used) = ("", 0);
            }
            // A word longer than any line goes on in the next one.
            while (wordWidth > width && word.Length > 1)
            {
                int length = 1;
                while (MeasureText(flags, word.AsSpan(0, length + 1)).X <= width) length++;
                wrappedLines.Add(word[..length]);
                word = word[length..];
                wordWidth = MeasureText(flags, word).X;
            }
            line = line.Length > 0 ? $"{line} {word}" : word;
            used += wordWidth + space;
        }
        wrappedLines.Add(line);
    }

    private Vector2 DrawLastLines(in Rect rect, string text, Color color, ControlFlags flags)
    {
        List<string> lines = WrapText(rect, text, flags);
        int height = GetFont(flags)?.GetScaledSize() ?? UnknownSize;
        int first = Math.Max(0, lines.Count - Math.Max(1, (int)(rect.Height / height)));
        for (int i = first; i < lines.Count; i++) DrawTextAt(rect.X, rect.Y + (i - first) * height, lines[i], color, flags);
        return new(rect.X + (int)MeasureText(flags, lines[^1]).X, rect.Y + (lines.Count - 1 - first) * height);
    }
}
