/*
 * Adds furniture, painted marks and lamps to a LitWorld, in metres, with z falling from the
 * shooter towards the far end. The tint belongs to the world and sticks to all that is added
 * later, so the furnishing methods set it before their first shape and end with Plain. Marks sets
 * none and takes what it finds. Lamps adds only light sources, no shapes, so a fitting that should
 * be seen needs its own box.
 */
using System.Numerics;
using static Lockwork.Content.Levels.HallSurfaces;

namespace Lockwork.Content.Levels;

// What people have put into the hall, and the light.
internal static partial class RangeHall
{
    private static readonly float[] lampPlaces = [-4.5f, -3, -1.5f, 0, 1.5f, 3, 4.5f];

    /// <summary>One long bench at the firing line, with a raised edge, so that nothing rolls off.</summary>
    private static void Bench(LitWorld world)
    {
        // The underside is left out because the steel frame meets it at 0.99.
        world.Plain().Box(new(-4.5f, 0.99f, -6.85f), new(4.5f, 1.05f, -5.95f), Beech, 0.3f, "-y");
        world.Tinted(0.16f, 0.17f, 0.19f).Box(new(-4.5f, 0.93f, -6.82f), new(4.5f, 0.99f, -6), Steel, 0.5f);
        // Legs reach 0.95, 2 cm into the frame that starts at 0.93, so no gap shows.
        foreach (float x in (ReadOnlySpan<float>)[-4.3f, -1.45f, 1.45f, 4.3f]) world.Box(new(x - 0.05f, 0, -6.7f), new(x + 0.05f, 0.95f, -6.05f), Steel, 0.3f);
        world.Tinted(0.3f, 0.32f, 0.35f).Box(new(-4.5f, 1.05f, -6.87f), new(4.5f, 1.066f, -6.845f), Steel, 0.9f);
        world.Plain();
    }

    /// <summary>He can turn round: a timbered wall with a door, and lockers.</summary>
    private static void BehindTheShooter(LitWorld world)
    {
        // Up crossed with a right along +x gives a normal along -z, so the wall faces into the
        // hall.
        world.Plain().Quad(new(-Side, 0, -0.05f), new(2 * Side, 0, 0), new(0, 2.5f, 0), Planks, 1.6f);
        // The back touches the wall at -0.05 and is never seen.
        world.Tinted(0.24f, 0.27f, 0.31f).Box(new(-3.2f, 0, -0.11f), new(-2.2f, 2.12f, -0.05f), Steel, 0.8f, "+z");
        world.Tinted(1, 0.72f, 0.12f).Box(new(-3.28f, 2.12f, -0.12f), new(-2.12f, 2.18f, -0.05f), Steel, 2, "+z");
        world.Tinted(0.26f, 0.3f, 0.35f);
        // Lockers 0.6 wide at steps of 0.62 leave gaps of 2 cm.
        for (int i = 0; i < 5; i++) world.Box(new(1.5f + i * 0.62f, 0.1f, -0.55f), new(2.1f + i * 0.62f, 1.9f, -0.05f), Steel, 0.9f, "+z-y");
        world.Plain();
    }

    /// <summary>A steel cupboard and spare frames on the right, under a few tubes of light.</summary>
    private static void Aisles(LitWorld world)
    {
        // Tubes hang at z = -9, -19, -29 and -39. Lamps repeats this loop to put a light 1 cm
        // below each, so the two must change together.
        for (float z = -9; z > -45; z -= 10) world.Plain().Box(new(-9.3f, 3.86f, z - 0.62f), new(-9.1f, 3.93f, z + 0.62f), Tube, 5);
        world.Tinted(0.22f, 0.25f, 0.29f).Box(new(-9.9f, 0, -19.4f), new(-9.35f, 1.95f, -17.6f), Steel, 0.4f);
        world.Tinted(0.13f, 0.15f, 0.18f).Box(new(-9.34f, 0.1f, -18.52f), new(-9.336f, 1.9f, -18.48f), Steel, 0.5f);
        world.Tinted(0.62f, 0.42f, 0.24f);
        for (int i = 0; i < 4; i++)
        {
            // The rotation comes first, while the frame's foot is still at the origin; the other
            // way round it would swing about the world's origin.
            Matrix4x4 leaning = Matrix4x4.CreateRotationZ(-0.16f - i * 0.03f) * Matrix4x4.CreateTranslation(-9.55f + i * 0.06f, 0, -23.2f - i * 0.12f);
            world.Moved(leaning, frame => frame.Box(new(0, 0, -0.4f), new(0.02f, 1.5f, 0.4f), Steel, 0.4f));
        }
        world.Tinted(0.75f, 0.1f, 0.08f).Box(new(-9.9f, 0.9f, -21.4f), new(-9.76f, 1.4f, -21.26f), Steel, 0.2f);
        world.Plain();
    }

    /// <summary>Paint on floor, pillars and walls: lanes, and the distance from the firing line.</summary>
    private static void Marks(LitWorld world)
    {
        // Lanes lie at 4 mm, cross lines at 5 and numbers at 6, so that paint which overlaps never
        // shares a plane. The window repeats the picture 12 times along 24 m.
        for (int i = 0; i < 8; i++)
            world.Quad(new(-5.22f + i * 1.5f, 0.004f, -7.6f), new(-0.06f, 0, 0), new(0, 0, -24), Lane, 1.6f, new(0.05f, 12));
        for (int metres = 5; metres <= 40; metres += 5)
        {
            // Distances count from z = -5, so the 10 m mark lies at -15.
            float z = -5 - metres;
            Surface sign = Number("sign", metres);
            foreach (float x in (ReadOnlySpan<float>)[Side, -Side]) world.Quad(new(x + 0.17f, 2.1f, z + 0.25f), new(-0.34f, 0, 0), new(0, 0.34f, 0), sign, 1, Vector2.One);
            // Signs hang at all eight distances; lines and numbers on floor and wall only at 10,
            // 15, 20 and 25.
            if (metres is < 10 or > 25) continue;
            world.Quad(new(6.15f, 0.005f, z + 0.1f), new(-12.3f, 0, 0), new(0, 0, -0.2f), Line, 1.6f, new(6, 0.1f));
            Surface onFloor = Number("floor", metres);
            foreach (float x in (ReadOnlySpan<float>)[4.5f, -4.5f]) world.Quad(new(x + 0.55f, 0.006f, z - 0.2f), new(-1.1f, 0, 0), new(0, 0, -2.5f), onFloor, 1.2f, Vector2.One);
            // Right along -z makes the normal point to -x, away from the wall.
            world.Quad(new(9.985f, 0.35f, z + 1.6f), new(0, 0, -3.2f), new(0, 1.7f, 0), Number("wall", metres), 1.6f, Vector2.One);
        }
    }

    private static void Lamps(LitWorld world)
    {
        foreach (float z in baffles)
        {
            // A pool of light where the boards stand, and a weak wash over the next baffle.
            foreach (float x in lampPlaces) Add(new(x, 3.49f, z - 0.3f), new(0.32f, 0, 0), new(0, 0, 0.08f), new(0, -1, -0.75f), new Vector3(1, 0.85f, 0.64f) * 200, 15, 4);
            // The wash shines towards -z, so baffles at -40 or beyond go without it.
            if (z <= -40) continue;
            foreach (float x in (ReadOnlySpan<float>)[-4.5f, -1.5f, 1.5f, 4.5f]) Add(new(x, 3.12f, z - 0.5f), new(0.1f, 0, 0), new(0, 0, 0.1f), new(0, 0.12f, -1), new Vector3(1, 0.78f, 0.5f) * 60, 4, 2);
        }
        // Eight cool lamps, centred from z = -7.5 to -42.5, shine inwards from the left.
        for (float z = -5; z > -45; z -= 5) Add(new(9.97f, 2.95f, z - 2.5f), new(0, 0, 2.25f), new(0, 0.6f, 0), new(-1, 0, 0), new Vector3(0.42f, 0.62f, 1) * 3.4f, 1, 8);
        // The firing line lies in half shadow, but for three narrow pools on the bench.
        foreach (float x in (ReadOnlySpan<float>)[-3.2f, 0, 3.2f]) Add(new(x, 3.8f, -5.9f), new(0.6f, 0, 0), new(0, 0, 0.06f), new(0, -1, 0), new Vector3(1, 0.76f, 0.48f) * 13, 2, 4);
        // A power of 26 halves the light about 13 degrees off the axis; the power of 2 above does
        // so at 45.
        foreach (float x in (ReadOnlySpan<float>)[-1.9f, 0.62f, 3.1f]) Add(new(x, 3.3f, -6.42f), new(0.06f, 0, 0), new(0, 0, 0.06f), new(0, -1, 0), new Vector3(1, 0.82f, 0.6f) * 300, 26, 5);
        // These tip towards +z, onto the wall behind the shooter.
        foreach (float x in (ReadOnlySpan<float>)[-2.7f, -0.2f, 2.9f]) Add(new(x, 3.7f, -1), new(0.3f, 0, 0), new(0, 0, 0.06f), new(0, -1, 0.35f), new Vector3(1, 0.82f, 0.58f) * 60, 7, 4);
        for (float z = -9; z > -45; z -= 10) Add(new(-9.2f, 3.85f, z), new(0, 0, 0.6f), new(0.06f, 0, 0), new(0, -1, 0), new Vector3(1, 0.78f, 0.5f) * 17, 1.2f, 4);
        // The end of the hall glows.
        foreach (float x in (ReadOnlySpan<float>)[-4.2f, 0, 4.2f]) Add(new(x, 2.9f, -45.4f), new(1.6f, 0, 0), new(0, 0, 0.08f), new(0, -1, -0.5f), new Vector3(1, 0.7f, 0.38f) * 70, 1.5f, 4);

        // Directions may be given as plain slopes: (0, -1, -0.75) has length 1.25 and becomes (0,
        // -0.8, -0.6).
        void Add(Vector3 centre, Vector3 across, Vector3 along, Vector3 towards, Vector3 color, float power, int samples) =>
            world.Lamps.Add(new(centre, across, along, Vector3.Normalize(towards), color, power, samples));
    }
}
