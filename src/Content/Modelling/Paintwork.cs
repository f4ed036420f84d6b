using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>How each finish looks. Colours depend on the place in the part, so they run on over every seam.</summary>
public static class Paintwork
{
    /// <summary>The materials of a model. Paint lies with the wood, for neither shines like metal.</summary>
    public const string Metal = "metal", Grip = "grip", Brass = "brass", Flash = "flash", Highlight = "highlight", ClearGlass = "clear_glass";

    /// <summary>Centimetres along the barrel in which <see cref="Finish.HeatedSteel"/> goes from its hottest colour to none.</summary>
    public const float HeatLength = 4.15f;

    /// <summary>The material that carries the finish.</summary>
    public static string SkinOf(Finish finish) => finish switch
    {
        Finish.Walnut or Finish.Checkered or Finish.LongWalnut or Finish.LongCheckered or Finish.White or Finish.CutFace or Finish.Rubber or Finish.Glass or Finish.Leather or Finish.RedPaper => Grip,
        Finish.Brass or Finish.Copper or Finish.Primer => Brass,
        Finish.Flash => Flash,
        Finish.Highlight => Highlight,
        Finish.ClearGlass => ClearGlass,
        _ => Metal,
    };

    public static Vector3 Colour(Surface surface, Vector3 p, Vector3 normal, float openness)
    {
        Vector3 colour = surface.Finish switch
        {
            Finish.SatinSteel => Brushed(new(0.53f, 0.54f, 0.555f), p, normal),
            Finish.Inside => Blasted(new(0.33f, 0.34f, 0.35f), p, 0.05f),
            Finish.DarkSteel => Blasted(new(0.37f, 0.385f, 0.41f), p, 0.05f),
            Finish.BluedSteel => Brushed(new(0.30f, 0.33f, 0.385f), p, normal),
            Finish.HeatedSteel => Brushed(Heated(p.X / HeatLength - MathF.Floor(p.X / HeatLength) + (Noise(p * 2) - 0.5f) * 0.08f), p, normal),
            Finish.Knurled => Blasted(new(0.37f, 0.385f, 0.41f), p, 0.05f) * Knurls(p),
            Finish.BlackSteel => Blasted(new(0.2f, 0.205f, 0.215f), p, 0.03f),
            Finish.Groove => Blasted(new(0.16f, 0.165f, 0.175f), p, 0.03f),
            Finish.PolishedSteel => Turned(new(0.57f, 0.575f, 0.585f), p),
            Finish.SpringSteel => new(0.62f, 0.63f, 0.65f),
            Finish.White => new(0.95f, 0.95f, 0.92f),
            Finish.CutFace => new Vector3(0.42f, 0.045f, 0.04f) * (0.95f + 0.1f * Noise(p * 3)),
            Finish.Rubber => Blasted(new(0.045f, 0.046f, 0.05f), p, 0.08f),
            Finish.Glass => new(0.05f, 0.09f, 0.16f),
            Finish.Leather => new Vector3(0.17f, 0.095f, 0.05f) * (0.8f + 0.4f * Noise(p * 6)),
            Finish.RedPaper => new Vector3(0.55f, 0.05f, 0.045f) * (0.93f + 0.14f * Noise(new(p.X * 2, p.Y * 20, p.Z * 20))),
            Finish.Walnut => Wood(AlongGrip(p)),
            Finish.Checkered => Wood(AlongGrip(p)) * Checkering(p),
            Finish.LongWalnut => Wood(AlongBarrel(p)),
            Finish.LongCheckered => Wood(AlongBarrel(p)) * Checkering(p),
            Finish.Brass => new Vector3(0.84f, 0.65f, 0.33f) * (0.95f + 0.1f * Noise(p * 9)),
            Finish.Copper => new Vector3(0.74f, 0.43f, 0.27f) * (0.95f + 0.1f * Noise(p * 9)),
            Finish.Primer => new(0.72f, 0.68f, 0.6f),
            _ => Vector3.One,
        };
        if (surface.Worn) colour = Worn(surface.Finish, colour, p);
        return colour * Shadow(openness);
    }

    /// <summary>What paint leaves of a surface: the dark of its hollows and cuts, and its checkering.</summary>
    public static float Relief(Surface surface, Vector3 p, float openness) => Shadow(openness) * surface.Finish switch
    {
        Finish.Knurled => Knurls(p),
        Finish.Checkered or Finish.LongCheckered => Checkering(p),
        Finish.Groove => 0.32f,
        _ => 1,
    };

    private static float Shadow(float openness) => float.Lerp(0.34f, 1.04f, MathF.Pow(openness, 0.8f));

    private static float Knurls(Vector3 p) => Diamonds(p.Y * 1.1f, p.Z);

    private static float Checkering(Vector3 p) => Diamonds(p.Y, p.X * 1.5f);

    /// <summary>Hands and holsters rub the finish off an edge, here more and there less.</summary>
    private static Vector3 Worn(Finish finish, Vector3 colour, Vector3 p) => finish switch
    {
        Finish.DarkSteel or Finish.BluedSteel or Finish.HeatedSteel or Finish.Knurled or Finish.BlackSteel or Finish.Groove or Finish.Inside => Vector3.Lerp(colour, new(0.68f, 0.69f, 0.71f), 0.25f + 0.45f * Noise(p * 1.7f)),
        Finish.SatinSteel => Vector3.Lerp(colour, new(0.85f, 0.86f, 0.87f), 0.6f),
        Finish.Walnut or Finish.Checkered or Finish.LongWalnut or Finish.LongCheckered => colour * 1.15f,
        _ => colour,
    };

    /// <summary>The colours that steel takes on, from hot to cool.</summary>
    private static Vector3 Heated(float cool)
    {
        ReadOnlySpan<Vector3> colours = [new(0.39f, 0.36f, 0.3f), new(0.36f, 0.3f, 0.315f), new(0.3f, 0.275f, 0.38f), new(0.265f, 0.305f, 0.42f), new(0.30f, 0.33f, 0.385f)];
        float at = Math.Clamp(cool, 0, 1) * (colours.Length - 1);
        int i = Math.Min((int)at, colours.Length - 2);
        return Vector3.Lerp(colours[i], colours[i + 1], at - i);
    }

    /// <summary>Steel drawn over a belt along the barrel: fine streaks that run on around the round edges.</summary>
    private static Vector3 Brushed(Vector3 colour, Vector3 p, Vector3 normal)
    {
        float around = p.Y - MathF.Abs(p.Z) * MathF.Abs(normal.Y);
        float streaks = Noise(new(p.X * 0.9f, around * 60, 0)) * 0.6f + Noise(new(p.X * 0.25f, around * 23, 5)) * 0.4f;
        return colour * (0.88f + streaks * 0.18f + Noise(p * 0.7f) * 0.06f);
    }

    private static Vector3 Blasted(Vector3 colour, Vector3 p, float depth) =>
        colour * (1 + (Noise(p * 55) - 0.5f) * depth * 3 + (Noise(p * 1.1f) - 0.5f) * 0.05f);

    /// <summary>Fine rings from the lathe.</summary>
    private static Vector3 Turned(Vector3 colour, Vector3 p) =>
        colour * (1 + (Noise(new(p.X * 45, p.Y * 0.8f, p.Z * 0.8f)) - 0.5f) * 0.12f);

    /// <summary>Walnut: growth rings around a heart that runs along the inner side of each panel, bent and torn by noise, with dark pores.</summary>
    /// <param name="q">With y along the grain.</param>
    private static Vector3 Wood(Vector3 q)
    {
        float bend = Noise(new(q.X * 0.5f, q.Y * 0.22f, q.Z)) * 1.6f + Noise(new(q.X * 1.7f, q.Y * 0.5f, q.Z * 2)) * 0.35f;
        float rings = new Vector2(q.X + 4 + bend, MathF.Abs(q.Z) * 1.8f - 2).Length() * 2.3f;
        float ring = rings - MathF.Floor(rings);
        // Early wood darkens slowly towards the late, which ends soon.
        float late = (ring < 0.85f ? ring * ring / 0.72f : (1 - ring) / 0.15f) * (0.6f + 0.4f * Noise(new(q.X * 2, q.Y * 0.6f, q.Z * 2)));
        Vector3 colour = Vector3.Lerp(new(0.35f, 0.21f, 0.125f), new(0.15f, 0.083f, 0.05f), late);
        float pores = Noise(new(q.X * 34, q.Y * 2.3f, q.Z * 34));
        return colour * (pores > 0.72f ? 0.78f : 1) * (0.9f + 0.2f * Noise(new(q.X * 12, q.Y * 0.9f, q.Z * 12)));
    }

    private static Vector3 AlongGrip(Vector3 p) => new(p.X * 0.96f - p.Y * 0.28f, p.X * 0.28f + p.Y * 0.96f, p.Z);

    /// <summary>The wood of a stock drops a little towards the butt, and its rings are wider.</summary>
    private static Vector3 AlongBarrel(Vector3 p) => new((p.Y - p.X * 0.05f) * 0.75f - 3, p.X * 0.45f, p.Z * 0.75f);

    /// <summary>Checkering: rows of small pyramids, bright at their tips and dark in the cuts between them.</summary>
    private static float Diamonds(float along, float across)
    {
        const float step = 0.19f;
        float a = (across + along) / step, b = (across - along) / step;
        float height = 1 - 2 * Math.Max(MathF.Abs(a - MathF.Floor(a) - 0.5f), MathF.Abs(b - MathF.Floor(b) - 0.5f));
        return 0.45f + 0.8f * MathF.Sqrt(height);
    }

    /// <summary>Smooth noise from 0 to 1.</summary>
    private static float Noise(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        Vector3 f = p - new Vector3(x, y, z);
        f = f * f * (new Vector3(3) - 2 * f);
        return float.Lerp(
            float.Lerp(float.Lerp(At(0, 0, 0), At(1, 0, 0), f.X), float.Lerp(At(0, 1, 0), At(1, 1, 0), f.X), f.Y),
            float.Lerp(float.Lerp(At(0, 0, 1), At(1, 0, 1), f.X), float.Lerp(At(0, 1, 1), At(1, 1, 1), f.X), f.Y), f.Z);

        float At(int i, int j, int k)
        {
            uint h = (uint)(x + i) * 374761393u + (uint)(y + j) * 668265263u + (uint)(z + k) * 2246822519u;
            h = (h ^ h >> 13) * 1274126177u;
            return (h ^ h >> 16) / (float)uint.MaxValue;
        }
    }
}
