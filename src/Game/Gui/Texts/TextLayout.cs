using System.Runtime.InteropServices;

namespace Lockwork.Game.Gui;

/// <summary>A letter in its place, in the font's pixels from the upper left of the text.</summary>
internal record struct GlyphQuad(Glyph Glyph, int X, int Y);

/// <summary>Puts the letters of a text in their places, line by line. One serves all: the next text replaces the last.</summary>
internal sealed class TextLayout
{
    /// <summary>For texts without a limit of their own.</summary>
    private const int MostHeight = 9999;

    private readonly List<GlyphQuad> quads = [];
    private readonly List<GlyphRun> lines = [];
    private BitmapFont font = null!;
    private int firstQuad;
    private int pen;
    private int top;
    private char previous;

    /// <summary>A line: its first letter, and its width.</summary>
    private readonly record struct GlyphRun(int FirstQuad, int Width);

    /// <summary>The end of a word: where the text goes on behind the blank, how many letters there are so far, and the pen.</summary>
    private readonly record struct WordEnd(int Next, int QuadCount, int Pen);

    public ReadOnlySpan<GlyphQuad> Quads => CollectionsMarshal.AsSpan(quads);

    /// <summary>Of the widest line, in the font's pixels.</summary>
    public int Width { get; private set; }

    /// <inheritdoc cref="Width"/>
    public int Height { get; private set; }

    /// <summary>Lines end at line feeds only. They are aligned to the widest of them.</summary>
    public void Lay(BitmapFont font, ReadOnlySpan<char> text, ControlFlags flags)
    {
        Begin(font);
        foreach (char letter in text)
        {
            if (letter == '\n') EndLine();
            else Add(letter);
        }
        End(flags);
    }

    /// <summary>
    /// The same, but a word that doesn't fit goes to the next line, and one that is too long for any line is broken.
    /// Several line feeds count as one. What exceeds the height is left out, and three dots say so.
    /// </summary>
    /// <param name="width">In the font's pixels, as the height; a negative height has no limit.</param>
    public void LayWrapped(BitmapFont font, ReadOnlySpan<char> text, ControlFlags flags, int width, int height)
    {
        Begin(font);
        if (height < 0) height = MostHeight;
        bool breaksAtLineFeeds = (flags & ControlFlags.LineBreaksAsBlanks) == 0;
        int room = width - 3 * (font.FindGlyph('.')?.Advance ?? 0);
        WordEnd last = default, lastBeforeDots = default;
        for (int i = 0; i < text.Length;)
        {
            char letter = text[i++];
            bool lineFeed = letter == '\n' && breaksAtLineFeeds;
            if (lineFeed && pen == 0) continue;
            if (letter is ' ' or '\t' or '\n' or '\r')
            {
                last = new(i, quads.Count, pen);
                if (pen <= room) lastBeforeDots = last;
                if (!lineFeed)
                {
                    // Blanks may stand out beyond the width: nobody sees them.
                    Add(letter == '\t' ? letter : ' ');
                    continue;
                }
            }
            else
            {
                WordEnd before = new(i - 1, quads.Count, pen);
                Add(letter);
                if (pen <= width || before.Pen == 0) continue;
                if (last.Pen == 0) last = before;
            }

            i = last.Next;
            DropAfter(last);
            if (top + 2 * font.LineHeight > height)
            {
                if (!text[i..].IsWhiteSpace()) AddDots(room, lastBeforeDots);
                break;
            }
            EndLine();
            last = lastBeforeDots = default;
        }
        End(flags);
    }

    private void Begin(BitmapFont font)
    {
        this.font = font;
        quads.Clear();
        lines.Clear();
        firstQuad = pen = top = Width = Height = 0;
        previous = '\0';
    }

    private void Add(char letter)
    {
        if (letter == '\t') pen += font.TabAdvance;
        if (font.FindGlyph(letter) is not { } glyph) return;
        pen += font.KerningAmount(previous, letter);
        if (glyph.Width > 0) quads.Add(new(glyph, pen + glyph.OffsetX, top + glyph.OffsetY));
        pen += glyph.Advance;
        previous = letter;
    }

    private void DropAfter(WordEnd end)
    {
        quads.RemoveRange(end.QuadCount, quads.Count - end.QuadCount);
        pen = end.Pen;
    }

    /// <summary>After the last word that leaves room for them, or in the middle of the line's only word.</summary>
    private void AddDots(int room, WordEnd end)
    {
        if (end.Pen > 0) DropAfter(end);
        while (pen > room && quads.Count > firstQuad)
        {
            GlyphQuad dropped = quads[^1];
            DropAfter(new(0, quads.Count - 1, dropped.X - dropped.Glyph.OffsetX));
        }
        for (int i = 0; i < 3; i++) Add('.');
    }

    private void EndLine()
    {
        lines.Add(new(firstQuad, pen));
        Width = Math.Max(Width, pen);
        firstQuad = quads.Count;
        top += font.LineHeight;
        pen = 0;
        previous = '\0';
    }

    private void End(ControlFlags flags)
    {
        EndLine();
        Height = top;
        ControlFlags alignment = flags & ControlFlags.HorizontalMask;
        if (lines.Count == 1 || alignment is not (ControlFlags.Right or ControlFlags.Centre)) return;
        for (int i = 0; i < lines.Count; i++)
        {
            int free = Width - lines[i].Width, end = i + 1 < lines.Count ? lines[i + 1].FirstQuad : quads.Count;
            if (alignment == ControlFlags.Centre) free /= 2;
            foreach (ref GlyphQuad quad in CollectionsMarshal.AsSpan(quads)[lines[i].FirstQuad..end]) quad.X += free;
        }
    }
}
