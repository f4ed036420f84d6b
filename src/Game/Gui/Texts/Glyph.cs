using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A letter of a font: its picture on the page, and how it stands in its line. In the font's own pixels.</summary>
/// <param name="Uv">The picture in texture coordinates, y up.</param>
/// <param name="OffsetX">From the pen to the picture.</param>
/// <param name="OffsetY">From the upper edge of the line to the picture.</param>
/// <param name="Advance">From this letter's pen to the next one's.</param>
public sealed record Glyph(Rect Uv, int Width, int Height, int OffsetX, int OffsetY, int Advance);
