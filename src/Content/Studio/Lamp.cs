using System.Numerics;

namespace Lockwork.Content.Studio;

/// <summary>
/// The light of every picture: one large lamp at the upper left, before the firearm, and a studio that steel mirrors. It
/// is fixed to the camera, so that all pictures are lit alike from whatever side they are taken.
/// </summary>
internal sealed class Lamp
{
    private static readonly Vector3 towards = Vector3.Normalize(new(-0.5f, 0.78f, 0.62f));

    /// <summary>Beside the camera, so that flat sides have something to mirror, and shade from one end to the other.</summary>
    private static readonly Vector3 whiteScreen = Vector3.Normalize(new(0.12f, 0.28f, 0.95f));

    /// <summary>How soft shadows are, in centimetres, and how far a surface keeps out of its own.</summary>
    private const float Softness = 0.16f, Clear = 0.05f;

    /// <summary>Samples for a centimetre in the shadow's picture, at most so many in all to each side.</summary>
    private const float Finest = 45;
    private const int Largest = 2400;

    private static readonly Vector2[] taps = [.. Enumerable.Range(0, 11).Select(i =>
    {
        float radius = MathF.Sqrt((i + 0.5f) / 11), angle = i * 2.399963f;
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radius;
    })];

    private readonly Film shadow;
    private readonly Matrix4x4 toLamp;
    private readonly Vector3 low;
    private readonly float scale, height;

    public Lamp(Scene scene, View view)
    {
        // The lamp's own space: z towards it.
        Vector3 z = view.FromCamera(towards), x = Vector3.Normalize(Vector3.Cross(view.FromCamera(Vector3.UnitY), z)), y = Vector3.Cross(z, x);
        toLamp = new Matrix4x4(x.X, y.X, z.X, 0, x.Y, y.Y, z.Y, 0, x.Z, y.Z, z.Z, 0, 0, 0, 0, 1);
        Vector3 high = new(float.MinValue);
        low = new(float.MaxValue);
        foreach (Corner corner in scene.Corners)
        {
            Vector3 at = Vector3.Transform(corner.Position, toLamp);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        low -= new Vector3(0.5f);
        Vector3 size = high + new Vector3(0.5f) - low;
        scale = Math.Min(Finest, Largest / Math.Max(size.X, size.Y));
        height = size.Y * scale;
        shadow = new Film((int)(size.X * scale), (int)height, [.. scene.Corners.Select(corner => Seen(corner.Position))]);
    }

    /// <param name="open">How much of the studio the place sees, from 0 to 1.</param>
    public Vector3 Light(Vector3 colour, Cover cover, Vector3 place, Vector3 normal, Vector3 eye, float open)
    {
        // Dark steel is darker here than in the game: what moves and what stands still are told apart at a glance.
        if (cover.Metallic > 0.5f) colour *= 0.2f + 1.38f * colour.Y;
        Vector3 mirrored = Vector3.Lerp(new(0.04f), colour, cover.Metallic), dull = colour * (1 - cover.Metallic * 0.75f);
        float gloss = 1 - cover.Roughness, front = Math.Max(0, Vector3.Dot(normal, eye)), edge = MathF.Pow(1 - front, 3);
        float lit = Math.Max(0, Vector3.Dot(normal, towards));
        if (lit > 0) lit *= Free(place);
        Vector3 between = Vector3.Normalize(towards + eye);
        float shine = lit * MathF.Pow(Math.Max(0, Vector3.Dot(normal, between)), MathF.Pow(2, 1 + 9 * gloss));
        Vector3 result = dull * (0.42f * open * (1 + 0.4f * normal.Y) + 2.1f * lit)
            + mirrored * (shine * gloss * 1.5f)
            + (mirrored + new Vector3(gloss * edge * 0.6f)) * Studio(Vector3.Reflect(-eye, normal), cover.Roughness) * (1.5f * open * open);
        return Settle(result);
    }

    /// <summary>What a ball would mirror in this direction: a bright ceiling, a dark horizon, a dim floor, more light from the left.</summary>
    private static Vector3 Studio(Vector3 direction, float blur)
    {
        float soft = 0.05f + 0.9f * blur, steep = direction.Y * direction.Y;
        float ceiling = Step(0.33f - soft, 0.33f + soft, direction.Y) * (1 - 0.7f * steep * steep);
        float ground = Step(soft * 0.6f, -soft, direction.Y), left = Step(0.45f, -0.65f, direction.X);
        float screen = Step(0.3f, 1.03f, Vector3.Dot(direction, whiteScreen));
        return (new Vector3(0.13f) + new Vector3(0.96f, 1.02f, 1.08f) * ceiling + new Vector3(0.36f, 0.34f, 0.32f) * ground) * (0.65f + 0.75f * left)
            + new Vector3(0.34f, 0.345f, 0.355f) * screen;
    }

    /// <summary>More contrast than one sees in the game, or steel on steel would go flat; the brightest parts still keep their shades.</summary>
    private static Vector3 Settle(Vector3 colour)
    {
        Vector3 middle = Vector3.Min(colour, Vector3.One);
        colour += (middle * middle * (new Vector3(3) - 2 * middle) - middle) * 0.75f;
        Vector3 over = Vector3.Max(colour - new Vector3(0.7f), Vector3.Zero);
        return colour - over + over / (Vector3.One + over / 0.3f);
    }

    /// <summary>How much of the lamp a place sees.</summary>
    private float Free(Vector3 place)
    {
        Vector3 at = Seen(place);
        float free = 0;
        foreach (Vector2 tap in taps)
        {
            int x = (int)(at.X + tap.X * Softness * scale), y = (int)(at.Y + tap.Y * Softness * scale);
            if (x < 0 || y < 0 || x >= shadow.Width || y >= shadow.Height || shadow.Near[y * shadow.Width + x] < at.Z + Clear) free++;
        }
        return free / taps.Length;
    }

    private Vector3 Seen(Vector3 place)
    {
        Vector3 at = Vector3.Transform(place, toLamp) - low;
        return new(at.X * scale, height - at.Y * scale, at.Z);
    }

    private static float Step(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
