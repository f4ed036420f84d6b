using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The picture of a shot's fire, bright on black, for it is added to what lies behind it.</summary>
public static class MuzzleFlash
{
    private const int Size = 256;

    /// <summary>A tongue of fire that leaves the muzzle on the left, and a burst seen from the front.</summary>
    private static readonly (Vector2 Corner, Vector2 Size) Flame = (new(0.02f, 0), new(0.96f, 0.48f)), Star = (new(0.25f, 0.5f), new(0.5f, 0.5f));

    /// <summary>Three crossed flames of that length before a muzzle, and a burst across them.</summary>
    public static Mesh At(Vector3 muzzle, float length)
    {
        var flash = new Mesh();
        float height = length * 0.64f, star = length * 0.38f;
        for (int i = 0; i < 3; i++)
        {
            Vector3 side = Vector3.Transform(Vector3.UnitY, Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI * (i + 0.5f) / 3));
            AddPicture(flash, muzzle - side * height / 2, Vector3.UnitX * length, side * height, Flame);
        }
        AddPicture(flash, muzzle + new Vector3(length * 0.1f, -star, -star), new Vector3(0, 0, star * 2), new Vector3(0, star * 2, 0), Star);
        return flash;
    }

    public static byte[] Draw()
    {
        var pixels = new uint[Size * Size];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                var p = new Vector2((x + 0.5f) / Size, (y + 0.5f) / Size);
                float heat = y < Size / 2 ? FlameHeat((p - Flame.Corner) / Flame.Size) : StarHeat((p - Star.Corner) / Star.Size);
                // White where it is hottest, then yellow, then a dim red.
                Vector3 colour = Vector3.Clamp(new Vector3(2.2f, 1.35f, 0.7f) * heat - new Vector3(0, 0.1f, 0.25f), Vector3.Zero, Vector3.One) * 255;
                pixels[y * Size + x] = 0xFF000000 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
            }
        return Painting.Encode(pixels, Size, Size);
    }

    private static float FlameHeat(Vector2 p)
    {
        float side = MathF.Abs(p.Y - 0.5f) * 2;
        float width = 0.1f + 0.75f * MathF.Pow(p.X, 0.6f) * MathF.Pow(1 - p.X, 1.2f) * 1.6f;
        // Tongues that reach further out the nearer they are to the middle.
        float tongues = 0.8f + 0.2f * MathF.Cos((p.Y - 0.5f) * 44 + p.X * 3);
        float along = MathF.Max(0, 1 - p.X / tongues);
        return MathF.Exp(-4 * side * side / (width * width)) * MathF.Pow(along, 0.8f) * 1.1f;
    }

    private static float StarHeat(Vector2 p)
    {
        Vector2 from = (p - new Vector2(0.5f)) * 2;
        float distance = from.Length(), angle = MathF.Atan2(from.Y, from.X);
        float ray = MathF.Pow(MathF.Abs(MathF.Cos(angle * 2.5f + 0.4f)), 6) * 0.6f + MathF.Pow(MathF.Abs(MathF.Cos(angle * 3.5f)), 10) * 0.35f;
        return MathF.Max(0, 1 - distance) * (MathF.Exp(-distance * distance * 14) * 1.4f + ray * MathF.Exp(-distance * 2.2f));
    }

    /// <summary>A flat picture with two sides, from its lower left corner; the place says which part of the texture it shows.</summary>
    private static void AddPicture(Mesh mesh, Vector3 corner, Vector3 right, Vector3 up, (Vector2 Corner, Vector2 Size) place)
    {
        Vector3 normal = Vector3.Normalize(Vector3.Cross(right, up));
        Add([(0, 0), (1, 0), (1, 1), (0, 0), (1, 1), (0, 1)], normal);
        Add([(0, 0), (1, 1), (1, 0), (0, 0), (0, 1), (1, 1)], -normal);

        void Add((int X, int Y)[] corners, Vector3 towards)
        {
            MeshCorner[] all = [.. corners.Select(c => new MeshCorner(corner + right * c.X + up * c.Y, towards))];
            mesh.Add(all[0], all[1], all[2], Finish.Flash, worn: false);
            mesh.Add(all[3], all[4], all[5], Finish.Flash, worn: false);
            for (int i = 0; i < 6; i++)
                mesh.Texture[mesh.Texture.Count - 6 + i] = place.Corner + place.Size * new Vector2(corners[i].X, corners[i].Y);
        }
    }
}
