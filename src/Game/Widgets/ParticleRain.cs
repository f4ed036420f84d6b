using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Coloured flakes that fall faster and faster, and begin again at the top. They are coloured by how far they have fallen.</summary>
public sealed class ParticleRain
{
    private readonly Rect area;
    private readonly int size;
    private readonly bool rising;
    private readonly float acceleration;

    private readonly Vector2[] positions;

    /// <param name="size">Width of a flake, which is twice as high.</param>
    /// <param name="acceleration">GUI units per second squared; negative lets them rise.</param>
    public ParticleRain(in Rect area, int count, int size, float acceleration)
    {
        (this.area, this.size, this.acceleration, rising) = (area, size, MathF.Abs(acceleration), acceleration < 0);
        positions = new Vector2[count];
        foreach (ref Vector2 place in positions.AsSpan()) place = new(Util.RandomRange(0, area.Width), Util.RandomRange(0, area.Height));
    }

    /// <summary>From the upper left of the area; y is the way fallen.</summary>
    internal ReadOnlySpan<Vector2> Positions => positions;

    public void Update(float seconds)
    {
        if (acceleration == 0 || area.Height <= 0) return;
        foreach (ref Vector2 place in positions.AsSpan())
        {
            // As if each had begun at rest at the top.
            place.Y += (acceleration * seconds + MathF.Sqrt(2 * place.Y * acceleration)) * seconds;
            if (place.Y <= area.Height) continue;
            place = new(Util.RandomRange(0, area.Width), place.Y % area.Height);
        }
    }

    public void Draw(ColorGradient gradient)
    {
        foreach (Vector2 place in positions)
        {
            float top = rising ? area.Height - place.Y : place.Y;
            float right = MathF.Min(place.X + size, area.Width), bottom = MathF.Min(top + 2 * size, area.Height);
            gradient.Evaluate(place.Y * 100 / area.Height, out Color color, out _);
            UiManager.Instance.FillRectXYWH(area.X + place.X, area.Y + top, right - place.X, bottom - top, color);
        }
    }
}
