using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A rectangle by its corner and size. Which way y runs is the user's: down in the GUI, up in textures and on screen.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float Right => X + Width;
    public readonly float Bottom => Y + Height;
    public readonly Vector2 Position => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    /// <summary>The left and upper edge count as inside, the other two don't.</summary>
    public readonly bool Contains(Vector2 point) =>
        point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    /// <summary>Lets a call name the place as (x, y, width, height).</summary>
    public static implicit operator Rect((float X, float Y, float Width, float Height) place) =>
        new(place.X, place.Y, place.Width, place.Height);
}
