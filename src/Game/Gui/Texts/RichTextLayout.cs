/*
 * Lays out the pieces of a marked-up text as runs with a place and a size. Lay is the way in:
 * ChooseLooks writes font, colour and width into the pieces, Place walks them with a pen and fills
 * Runs and the lines, and Align shifts the runs once the ends of the lines are known. Place may
 * run twice, so it resets the state that it shares with its helpers (pen, column, table flags) and
 * makes new runs instead of changing the pieces. Runs, Width and Height are only complete when Lay
 * has returned true.
 */
using System.Runtime.InteropServices;

namespace Lockwork.Game.Gui;

/// <summary>Puts the words and icons of a marked-up text in their places. Neighbours in the same look become one run.</summary>
internal sealed class RichTextLayout(ControlFlags flags, int wrapWidth, EmptyHandler? style)
{
    private const int IconWidth = 64;
    /// <summary>
    /// The highest column number, counted from 0, so the arrays of columns hold MostColumns + 1 =
    /// 11 entries.
    /// </summary>
    private const int MostColumns = 10;

    /// <summary>Before what is aligned to the right, so that it doesn't touch what else is on its line.</summary>
    private const string RightIndent = "    ";

    private const string ClosingSigns = ".,:;?!)»";

    private readonly List<Line> lines = [];
    /// <summary>
    /// The left edge of each column, filled by MeasureColumns and read by LineStart only while
    /// inTable is set.
    /// </summary>
    private readonly float[] columnStarts = new float[MostColumns + 1];
    private BitmapFont font = null!;
    /// <summary>
    /// The run that the next word may join or be kerned against. Null at the start of a line and
    /// behind icons, tabs and jumps.
    /// </summary>
    private RichTextRun? lastWord;
    /// <summary>
    /// Where the next run begins, in GUI units, before Align shifts the line.
    /// </summary>
    private float pen;
    private int column;
    private bool inTable;
    /// <summary>
    /// Set for table rows of more than one cell; only there does the style get a column number.
    /// </summary>
    private bool inCells;

    /// <summary>
    /// A line on which a table starts or goes on keeps InTable even if the table ends on it.
    /// </summary>
    private record struct Line(bool AlignRight, bool InTable);

    public List<RichTextRun> Runs { get; } = [];

    /// <summary>Of the widest line.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Where the current line began: in a table, the column.</summary>
    private float LineStart => inTable ? columnStarts[column] : 0;

    /// <summary>False when a font is missing.</summary>
    public bool Lay(List<RichTextRun> pieces, bool keepWidth)
    {
        if (FindFont(flags) is not { } found) return false;
        font = found;
        ChooseLooks(pieces);
        if (!Place(pieces)) return false;
        // A word or a column can reach beyond the wrap width. Then all is placed again with the
        // width that came out: with a wrap width of 200 and a word of 260, the other lines may
        // fill 260 too. The looks needn't be chosen again, as they are kept in the pieces.
        if (Width > wrapWidth && !keepWidth)
        {
            wrapWidth = Width;
            if (!Place(pieces)) return false;
        }
        // Needs the final Width and the ends of all lines, so it follows the last Place.
        Align();
        Height = font.GetScaledSize() * lines.Count;
        return true;
    }

    private static BitmapFont? FindFont(ControlFlags flags)
    {
        BitmapFont? font = UiManager.Instance.GetFont(flags);
        if (font == null) DevConsole.Log("A text can't be laid out: its font is missing");
        return font;
    }

    /// <summary>Tags of fonts and colours hold until they are closed.</summary>
    private void ChooseLooks(List<RichTextRun> pieces)
    {
        // The base look and colour 0 lie at the bottom and are never popped, so Peek finds
        // something even when a text closes more tags than it opens.
        var fonts = new Stack<ControlFlags>([flags]);
        var colors = new Stack<uint>([0]);
        foreach (RichTextRun piece in pieces)
        {
            switch (piece.Kind)
            {
                case RichTextRunKind.BoldStart:
                    // Pushed even when the face is missing and the flags stay the same, so that
                    // the end tag has an entry of its own to take off.
                    fonts.Push(WithFace(fonts.Peek(), ControlFlags.Bold));
                    break;
                case RichTextRunKind.ItalicStart:
                    fonts.Push(WithFace(fonts.Peek(), ControlFlags.Italic));
                    break;
                // Either end tag takes off the face that was opened last.
                case RichTextRunKind.BoldEnd or RichTextRunKind.ItalicEnd when fonts.Count > 1:
                    fonts.Pop();
                    break;
                case RichTextRunKind.ColorStart:
                    colors.Push(ColorOf(piece.Text));
                    break;
                case RichTextRunKind.ColorEnd when colors.Count > 1:
                    colors.Pop();
                    break;
                case RichTextRunKind.Text:
                    (piece.Flags, piece.ColorCode) = (fonts.Peek(), colors.Peek());
                    piece.Width = UiManager.Instance.MeasureText(piece.Flags, piece.Text).X;
                    break;
            }
        }
    }

    /// <summary>Not every font has both faces at once: then the text goes on in the one that it has.</summary>
    private static ControlFlags WithFace(ControlFlags font, ControlFlags face) =>
        UiManager.Instance.GetFont(font | face) != null ? font | face : font;

    /// <summary>Hexadecimal, or what a console variable of that name says. Texts never make one.</summary>
    private static uint ColorOf(string argument) => Util.TryParseHex(argument, out uint color) ? color
        : DevConsole.FindVariable(argument) is { Type: ConsoleVariableType.Color } variable ? variable.GetPackedColor() : uint.MaxValue;

    /// <summary>
    /// A number, or the value of an integer console variable of that name; anything else gives 0,
    /// the left edge.
    /// </summary>
    private static float PositionOf(string argument) => Util.TryParseFloat(argument, out float x) ? x
        : DevConsole.FindVariable(argument) is { Type: ConsoleVariableType.Int } variable ? variable.GetInt() : 0;

    private bool Place(List<RichTextRun> pieces)
    {
        Runs.Clear();
        lines.Clear();
        lines.Add(default);
        Width = 0;
        inTable = inCells = false;
        column = 0;
        // Also clears lastWord, which after a first pass still points to a run that is no longer
        // in Runs.
        MoveTo(0);
        for (int i = 0; i < pieces.Count; i++)
        {
            RichTextRun piece = pieces[i];
            switch (piece.Kind)
            {
                case RichTextRunKind.Text:
                    if (!PlaceWord(piece)) return false;
                    break;
                case RichTextRunKind.Icon:
                    Add(new RichTextRun { Kind = piece.Kind, Icon = Util.ParseInt(piece.Text), Width = IconWidth });
                    MoveTo(pen + IconWidth);
                    break;
                case RichTextRunKind.LineBreak:
                    // Has to come before StartLine, which puts the pen at the start of the current
                    // column.
                    column = 0;
                    StartLine();
                    inCells = inTable && HasCells(pieces, i + 1);
                    break;
                case RichTextRunKind.ColumnLineBreak:
                    // The column stays, so the text goes on below in the same cell.
                    StartLine();
                    break;
                case RichTextRunKind.AlignRight:
                    CurrentLine.AlignRight = true;
                    MoveTo(pen + font.MeasureText(RightIndent).X);
                    break;
                case RichTextRunKind.Position:
                    MoveTo(PositionOf(piece.Text));
                    break;
                // Moves by a fixed width, not to the next stop; in a text aligned to the right it
                // does nothing.
                case RichTextRunKind.Tab when (flags & ControlFlags.Right) == 0:
                    MoveTo(pen + font.TabWidth);
                    break;
                case RichTextRunKind.TableStart:
                    // The column starts must be known before the first line or cell of the table
                    // asks for LineStart.
                    MeasureColumns(pieces, i + 1);
                    inTable = CurrentLine.InTable = true;
                    inCells = HasCells(pieces, i + 1);
                    break;
                case RichTextRunKind.NextColumn when inTable:
                    column = Math.Min(column + 1, MostColumns);
                    MoveTo(LineStart);
                    break;
                case RichTextRunKind.TableEnd:
                    inTable = inCells = false;
                    column = 0;
                    break;
            }
        }
        return true;
    }

    /// <summary>
    /// A reference into the list's storage, because the indexer would only give a copy of the
    /// struct. Take it anew after a line is added, as the storage may have moved.
    /// </summary>
    private ref Line CurrentLine => ref CollectionsMarshal.AsSpan(lines)[^1];

    private void StartLine()
    {
        lines.Add(new Line { InTable = inTable });
        MoveTo(LineStart);
    }

    /// <summary>What follows isn't the neighbour of what came before.</summary>
    private void MoveTo(float x)
    {
        pen = x;
        lastWord = null;
        // Indents, tabs and column starts widen the text too, not only words.
        Width = Math.Max(Width, (int)MathF.Ceiling(x));
    }

    private bool PlaceWord(RichTextRun word)
    {
        ControlFlags look = word.Flags;
        uint color = word.ColorCode;
        float width = word.Width;
        // The style may change the look and colour of the word; -1 tells it that the word is in no
        // cell.
        style?.StyleRun(0, inCells ? column : -1, ref look, ref color);
        if (FindFont(look) is not { } face) return false;
        if (look != word.Flags) width = face.MeasureText(word.Text).X;

        // Left alone behind a tag, these belong to the word before.
        bool clings = word.Text.AsSpan().IndexOfAnyExcept(ClosingSigns) < 0;
        // In the same look the blank is kerned with the letters on both sides; between two looks
        // it is the plain blank of the base font.
        float gap = lastWord == null || clings ? 0 : lastWord.Flags == look ? face.SeparatorWidth(lastWord.Text, word.Text) : font.SpaceWidth;
        // With a wrap width of 200, a pen at 170, a gap of 5 and a word of 40 make 215, so the
        // word moves down. At the start of a line it stays, however wide, since a new line would
        // only leave an empty one above it.
        if (pen + gap + width > wrapWidth && pen > LineStart && !word.KeepOnLine && !clings)
        {
            StartLine();
            gap = 0;
        }
        if (lastWord is { } last && last.Flags == look && last.ColorCode == color && last.Link == word.Link)
        {
            last.Text += clings ? word.Text : " " + word.Text;
            // Measured as a whole, so that the kerning around the new blank counts.
            last.Width = face.MeasureText(last.Text).X;
        }
        else
        {
            pen += gap;
            last = new RichTextRun { Text = word.Text, Link = word.Link, Flags = look, ColorCode = color, Width = width };
            Add(last);
        }
        MoveTo(last.X + last.Width);
        // Only after MoveTo, which clears it.
        lastWord = last;
        return true;
    }

    private void Add(RichTextRun run)
    {
        run.X = pen;
        // Lines are as high as the base font, whatever the look of the run; LineOf counts back
        // from this.
        run.Y = (lines.Count - 1) * font.GetScaledSize();
        run.Height = font.GetScaledSize();
        Runs.Add(run);
    }

    /// <summary>Each column is as wide as its widest cell, with two blanks between. A row of one cell runs across all of them.</summary>
    private void MeasureColumns(List<RichTextRun> pieces, int first)
    {
        Array.Clear(columnStarts);
        Span<float> widths = stackalloc float[columnStarts.Length];
        bool counts = HasCells(pieces, first);
        float width = 0;
        int cell = 0;
        for (int i = first; i < pieces.Count && pieces[i].Kind != RichTextRunKind.TableEnd; i++)
        {
            switch (pieces[i].Kind)
            {
                case RichTextRunKind.Text:
                    // The last word adds a blank as well: words of 30 and 20 with blanks of 4 make
                    // 58, and the next column starts two blanks on, at 66.
                    width += pieces[i].Width + font.SpaceWidth;
                    if (counts) widths[cell] = MathF.Max(widths[cell], width);
                    break;
                case RichTextRunKind.ColumnLineBreak:
                    width = 0;
                    break;
                case RichTextRunKind.NextColumn:
                    width = 0;
                    cell = Math.Min(cell + 1, MostColumns);
                    break;
                case RichTextRunKind.LineBreak:
                    width = cell = 0;
                    counts = HasCells(pieces, i + 1);
                    break;
            }
        }
        // The width of the last column isn't needed, as no column starts behind it.
        for (int i = 1; i < columnStarts.Length; i++) columnStarts[i] = columnStarts[i - 1] + widths[i - 1] + 2 * font.SpaceWidth;
    }

    /// <summary>Whether the row has more than one cell.</summary>
    private static bool HasCells(List<RichTextRun> pieces, int first)
    {
        for (int i = first; i < pieces.Count; i++)
        {
            if (pieces[i].Kind == RichTextRunKind.NextColumn) return true;
            if (pieces[i].Kind is RichTextRunKind.LineBreak or RichTextRunKind.TableEnd) return false;
        }
        return false;
    }

    private void Align()
    {
        // Comes first, because lines aligned to the right are shifted up to Width.
        if ((flags & ControlFlags.FullWidthRight) != 0 && lines.Exists(line => line.AlignRight)) Width = Math.Max(Width, wrapWidth);
        int block = (flags & ControlFlags.AlignToWidest) != 0 ? Width : wrapWidth;
        // Holds the end of each line at first, then its shift. A line without runs ends at 0.
        Span<float> shifts = new float[lines.Count];
        foreach (RichTextRun run in Runs)
        {
            ref float end = ref shifts[LineOf(run)];
            end = MathF.Max(end, run.X + run.Width);
        }
        for (int i = 0; i < shifts.Length; i++) shifts[i] = ShiftOf(lines[i], shifts[i], block);
        foreach (RichTextRun run in Runs) run.X += shifts[LineOf(run)];
    }

    private int LineOf(RichTextRun run) => run.Y / font.GetScaledSize();

    private float ShiftOf(Line line, float end, int block)
    {
        float shift = line.AlignRight ? Width - end : 0;
        // Table lines ignore the alignment of the whole text, or their columns would no longer
        // stand below each other.
        if (line.InTable) return shift;
        float free = block - end - shift;
        // With Width 200, a block of 300 and an AlignRight line ending at 120, the shift is 80 and
        // 100 stay free: 80 in all on the left, 130 centred, 180 on the right.
        return shift + (flags & ControlFlags.HorizontalMask) switch { 0 => 0, ControlFlags.Right => free, _ => free / 2 };
    }
}
