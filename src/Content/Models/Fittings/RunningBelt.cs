using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A picture of a belt of rounds that the game moves along while a machine gun fires. It shifts it by the same way in both
/// directions, and so the picture is drawn askew: along its diagonal lies the belt's way, up.
/// </summary>
public static class RunningBelt
{
    private const int Size = 256;

    /// <summary>Rounds on one picture, and the height of one.</summary>
    private const int Rounds = 4;

    private const float Pitch = 1.22f;

    /// <summary>An upright strip that looks to the left.</summary>
    public static Mesh Strip(Vector3 low, Vector3 high)
    {
        var strip = new Mesh();
        MeshCorner[] corners = [.. new Vector3[] { low, new(low.X, high.Y, low.Z), high, new(high.X, low.Y, low.Z) }.Select(p => new MeshCorner(p, -Vector3.UnitZ))];
        foreach (int[] triangle in (int[][])[[0, 1, 2], [0, 2, 3]])
        {
            strip.Add(corners[triangle[0]], corners[triangle[1]], corners[triangle[2]], Finish.RunningBelt, worn: false);
            for (int i = 0; i < 3; i++)
            {
                Vector3 p = corners[triangle[i]].Position;
                float along = -p.Y / (Pitch * Rounds);
                strip.Texture[^(3 - i)] = new(along, along + (p.X - low.X) / (high.X - low.X));
            }
        }
        return strip;
    }

    public static byte[] Draw()
    {
        var pixels = new uint[Size * Size];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float along = (x + 0.5f) / Size, length = (y + 0.5f) / Size - along;
                Vector3 colour = Round(MathF.Abs(along * Rounds % 1 - 0.5f) * 2, length - MathF.Floor(length)) * 255;
                pixels[y * Size + x] = 0xFF000000 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
            }
        return Painting.Encode(pixels, Size, Size);
    }

    /// <param name="side">From the middle line of a round, 0, to its neighbour, 1.</param>
    /// <param name="length">From its base to its tip.</param>
    private static Vector3 Round(float side, float length)
    {
        float thick = length switch
        {
            < 0.05f or > 0.93f => 0,
            < 0.55f => 0.95f,
            < 0.62f => 0.7f,
            _ => 0.66f * MathF.Sqrt((0.93f - length) / 0.31f),
        };
        if (side > thick) return new(0.03f);
        float light = 0.35f + 0.65f * MathF.Sqrt(1 - side * side);
        return light * (length is > 0.22f and < 0.38f ? new Vector3(0.2f) : length < 0.66f ? new(0.84f, 0.65f, 0.33f) : new(0.74f, 0.43f, 0.27f));
    }
}
