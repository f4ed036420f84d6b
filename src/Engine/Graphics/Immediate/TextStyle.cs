namespace Lockwork.Engine.Graphics;

public enum TextAnchor { UpperLeft, UpperCentre, MiddleLeft, MiddleCentre }

/// <summary>How a text of the immediate GUI looks.</summary>
/// <param name="Size">Pixels.</param>
/// <param name="Background">Lies behind the text, over the whole of its place.</param>
public sealed record TextStyle(int Size, Color Color, bool IsBold = false, TextAnchor Anchor = TextAnchor.MiddleCentre, Texture? Background = null)
{
    /// <summary>While the pointer is over it.</summary>
    public Color HoverColor { get; init; } = Color;

    /// <inheritdoc cref="HoverColor"/>
    public Texture? HoverBackground { get; init; } = Background;

    /// <summary>Below 1 the letters stand closer and are as much narrower.</summary>
    public float Width { get; init; } = 1;
}
