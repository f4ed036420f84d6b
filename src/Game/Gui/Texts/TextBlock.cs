namespace Lockwork.Game.Gui;

/// <summary>A text laid out once and drawn many times. Sizes are GUI units unless they say otherwise.</summary>
public sealed class TextBlock : IDisposable
{
    public string Text { get; set; } = "";
    public ControlFlags Flags { get; set; }
    public int Width { get; set; }
    public int Height { get; set; }

    /// <summary>The width that the text was cut to, 0 for none.</summary>
    public int WrapWidth { get; set; }

    /// <summary>Packed; when not 0 it wins over the colour that the block is drawn in.</summary>
    public uint ColorCode { get; set; }

    /// <summary>Null for a text that is drawn letter by letter.</summary>
    public BitmapFont? Font { get; set; }

    public QuadMeshDrawer? Mesh { get; set; }

    /// <summary>The wrap width it was laid out with, in the font's pixels; -1 for none.</summary>
    public int LineWidth { get; set; } = -1;

    /// <inheritdoc cref="LineWidth"/>
    public int MaxHeight { get; set; } = -1;

    public void Dispose() => Mesh?.Dispose();

    /// <summary>Whether it would be the same if it were made anew. One that was cut is known by its width alone.</summary>
    internal bool Shows(string text, int width) => WrapWidth > 0 ? WrapWidth == width : Text == text;
}
