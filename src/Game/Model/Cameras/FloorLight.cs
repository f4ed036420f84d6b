using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>A pool of light that fades towards its rim: drawn with it, the floor has no edge.</summary>
internal static class FloorLight
{
    private const int Size = 64;

    /// <summary>The floor is there to stand on, not to be looked at.</summary>
    private const float Most = 0.7f;

    public static Texture Make()
    {
        var light = new Texture(Size, Size) { Name = "floor light" };
        for (int y = 0; y < Size; y++)
        {
            for (int x = 0; x < Size; x++)
            {
                // The outermost pixels are clear, since they go on beyond the picture.
                Vector2 fromMiddle = (new Vector2(x, y) - new Vector2((Size - 1) / 2f)) / (Size / 2 - 1);
                float strength = MathF.Max(0, 1 - fromMiddle.LengthSquared());
                light.SetPixel(x, y, new Color(1, 1, 1, strength * strength * Most).ToPacked());
            }
        }
        light.Apply();
        return light;
    }
}
