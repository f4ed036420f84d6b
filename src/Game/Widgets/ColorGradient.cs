using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A colour ramp that fills a rectangle, with a grid and a frame over it when asked for.</summary>
public sealed class ColorGradient
{
    /// <param name="first">Packed, at the top.</param>
    /// <param name="second">Packed, at the bottom.</param>
    public ColorGradient(uint first, uint second) { }

    public ColorGradient(Color first, Color second) { }

    /// <summary>From top to bottom; else from left to right.</summary>
    public bool Vertical { get; set; } = true;

    /// <summary>GUI units between the lines of the grid; 0 draws none.</summary>
    public int GridSpacing { get; set; }

    /// <summary>Packed; 0 draws no grid.</summary>
    public uint GridColor { get; set; }

    /// <summary>Packed; 0 draws no frame.</summary>
    public uint FrameColor { get; set; }

    /// <summary>The colours of both edges at a place, 0 to 100; white and false outside the keys.</summary>
    public bool Evaluate(float position, out Color first, out Color second) => throw new NotImplementedException();

    public void Draw(in Rect rect, Color tint) => throw new NotImplementedException();
    public void DrawAlongHeight(in Rect rect, Color tint) => throw new NotImplementedException();
    public void DrawAlongWidth(in Rect rect, Color tint) => throw new NotImplementedException();
}
