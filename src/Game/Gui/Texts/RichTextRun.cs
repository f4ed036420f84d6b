using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>What a piece of a marked-up text is.</summary>
public enum RichTextRunKind
{
    Text = 0,
    LineBreak = 1,
    /// <summary>Back to the start of the table column.</summary>
    ColumnLineBreak = 2,
    BoldStart = 3,
    BoldEnd = 4,
    ItalicStart = 5,
    ItalicEnd = 6,
    ColorStart = 7,
    ColorEnd = 8,
    AlignRight = 9,
    Position = 10,
    LinkStart = 11,
    LinkEnd = 12,
    Tab = 13,
    TableStart = 14,
    TableEnd = 15,
    NextColumn = 16,
    Icon = 17,
}

/// <summary>A piece of a marked-up text. Once it is laid out there are two kinds left: a few words in one look, and icons.</summary>
public sealed class RichTextRun
{
    public RichTextRunKind Kind { get; set; }

    /// <summary>Of a tag: what it was given.</summary>
    public string Text { get; set; } = "";

    /// <summary>Where a click leads; null for plain text.</summary>
    public string? Link { get; set; }
    public ControlFlags Flags { get; set; }

    /// <summary>Packed; 0 is the colour that the text is drawn in.</summary>
    public uint ColorCode { get; set; }

    /// <summary>Never moved to the next line.</summary>
    public bool KeepOnLine { get; set; }
    public float X { get; set; }
    public int Y { get; set; }
    public float Width { get; set; }
    public int Height { get; set; }
    public int Icon { get; set; }
    public bool Hidden { get; set; }

    /// <summary>The press that this link took, by <see cref="GuiInput.PressCount"/>.</summary>
    public int PressSerial { get; set; }
    public TextBlock? Block { get; set; }

    /// <summary>Its own colour, as transparent as the text around it, or that of the text.</summary>
    internal Color ColorIn(Color text) => ColorCode == 0 ? text : Color.FromPacked(ColorCode).WithAlphaScale(text.A);
}
