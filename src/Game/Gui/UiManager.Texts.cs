using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Measuring, cutting and drawing texts. The flags choose the font and where the text lies in its rectangle.
public sealed partial class UiManager
{
    public Vector2 MeasureText(ControlFlags flags, ReadOnlySpan<char> text) => throw new NotImplementedException();

    /// <summary>A negative width cuts nothing.</summary>
    public string FitTextToWidth(ControlFlags flags, string text, float width, bool ellipsis = true) => throw new NotImplementedException();

    /// <param name="width">Above 0 cuts the text to it, with an ellipsis.</param>
    /// <param name="colorCode">Packed; when not 0 the block is always drawn in it.</param>
    /// <returns>Null for an empty text.</returns>
    public TextBlock? CreateTextBlock(string? text, ControlFlags flags, int width = 0, uint colorCode = 0) => null;

    /// <summary>Wraps words; a height below 0 has no limit.</summary>
    public TextBlock? LayoutTextBlock(string text, ControlFlags flags, int wrapWidth, int maxHeight = -1) => throw new NotImplementedException();

    /// <summary>The translation of a key, laid out once for as long as flags and width stay the same.</summary>
    public TextBlock? GetCachedTextBlock(string key, ControlFlags flags, int width = 0) => throw new NotImplementedException();

    /// <summary>Lays out again only what changed. A block that was cut is not compared by its text.</summary>
    public void UpdateTextBlock(ref TextBlock? block, string text, ControlFlags flags, int width = 0) => throw new NotImplementedException();

    /// <summary>The list is good until the next call.</summary>
    public List<string> WrapText(in Rect rect, string text, ControlFlags flags) => throw new NotImplementedException();

    public string FitText(BitmapFont font, string text, int width, ref int widest, out int lines) => throw new NotImplementedException();

    /// <summary>Returns the x at which the text ends.</summary>
    public int DrawText(in Rect rect, ReadOnlySpan<char> text, Color color, ControlFlags flags) => throw new NotImplementedException();
    public int DrawTextAt(float x, float y, ReadOnlySpan<char> text, Color color, ControlFlags flags) => throw new NotImplementedException();

    /// <summary>As text fields show it: a long text by its end. Returns where the caret belongs.</summary>
    public Vector2 DrawTextLine(in Rect rect, string text, Color color, ControlFlags flags) => throw new NotImplementedException();

    public void DrawTextBlockInRect(in Rect rect, TextBlock? block, Color color, ControlFlags flags) => throw new NotImplementedException();
    public void DrawTextBlockAt(float x, float y, TextBlock? block, Color color, ControlFlags flags) => throw new NotImplementedException();

    /// <summary>An underlined text; true when the player let the pointer go on it.</summary>
    public bool DrawLinkText(in Rect rect, string text, Color color, Color hoverColor, ControlFlags flags) => throw new NotImplementedException();

    /// <param name="style">May change the look of each piece.</param>
    /// <param name="trusted">The text ships with the game, so its links may run console commands.</param>
    public UiControl CreateRichText(ElementId id, int x, int y, int width, int height, string text, Color color,
        EmptyHandler? style = null, ControlFlags flags = ControlFlags.None, uint layer = 0, bool trusted = false) => throw new NotImplementedException();

    /// <summary>0 when there is no such control.</summary>
    public int ControlTextWidth(ElementId element) => throw new NotImplementedException();
}
