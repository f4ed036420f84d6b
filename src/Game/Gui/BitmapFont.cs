using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A font of pictures: one page with all letters, and a description of where each lies.</summary>
public sealed class BitmapFont
{
    public BitmapFont(string name) => throw new NotImplementedException();

    public string Name => throw new NotImplementedException();

    /// <summary>In the font's own pixels.</summary>
    public int LineHeight => throw new NotImplementedException();

    /// <inheritdoc cref="LineHeight"/>
    public int TabWidth => throw new NotImplementedException();

    /// <summary>Between two words.</summary>
    public int SpaceWidth => throw new NotImplementedException();

    /// <summary>The line height in GUI units.</summary>
    public int GetScaledSize() => throw new NotImplementedException();

    public Vector2 MeasureText(ReadOnlySpan<char> text) => throw new NotImplementedException();

    /// <summary>What the blank between two texts adds, kerning included.</summary>
    public float SeparatorWidth(string a, string b) => throw new NotImplementedException();

    public string FitToWidth(string text, float width, bool ellipsis = true) => throw new NotImplementedException();

    /// <summary>Returns the x at which the text ends.</summary>
    public int DrawText(in Rect rect, ReadOnlySpan<char> text, Color color, ControlFlags flags) => throw new NotImplementedException();

    /// <summary>True when the player let the pointer go on the text.</summary>
    public bool DrawLink(in Rect rect, string text, Color color, Color hoverColor, ControlFlags flags) => throw new NotImplementedException();

    /// <summary>Lines break at line feeds only.</summary>
    public TextBlock? CreateTextBlock(string text, ControlFlags flags) => throw new NotImplementedException();

    /// <summary>Wraps words; a height below 0 has no limit.</summary>
    public TextBlock? LayoutTextBlock(string text, ControlFlags flags, int wrapWidth, int maxHeight = -1) => throw new NotImplementedException();

    public void DrawTextBlock(float x, float y, TextBlock? block, Color color) => throw new NotImplementedException();

    public void DrawTextBlockInRect(in Rect rect, TextBlock? block, Color color, ControlFlags flags) => throw new NotImplementedException();

    /// <summary>Lays out again only what changed.</summary>
    public void UpdateTextBlock(ref TextBlock? block, string text, ControlFlags flags, int width = 0) => throw new NotImplementedException();
}
