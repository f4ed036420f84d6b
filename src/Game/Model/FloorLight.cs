using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>A pool of light that fades towards its rim, so that the floor has no edge.</summary>
internal static class FloorLight
{
    private const int Size = 64;

    public static Texture Make()
    {
        var light = new Texture(Size, Size) { Name = "floor light" };
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float fromMiddle = new System.Numerics.Vector2(x + 0.5f - Size / 2, y + 0.5f - Size / 2).Length() / (Size / 2 - 1);
                float rest = MathF.Max(0, 1 - fromMiddle * fromMiddle);
                light.SetPixel(x, y, (Color.White with { A = rest * rest }).ToPacked());
            }
        light.Apply();
        return light;
    }
}
