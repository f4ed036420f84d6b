using System.Numerics;
using static Lockwork.Content.Levels.HallSurfaces;

namespace Lockwork.Content.Levels;

/// <summary>
/// An indoor range in use, 20 by 50 metres and 4 high, with the shooter at one end. Dusk outside, work light inside:
/// concrete, felt and wood stay dark, the boards shine.
/// </summary>
internal static partial class RangeHall
{
    /// <summary>Where the shooter's eye is.</summary>
    public static readonly Vector3 Eye = new(0, 1.64f, -5.4f);

    /// <summary>The lanes end here; beyond are aisles.</summary>
    private const float Side = 6.4f;

    private static readonly Vector3 middle = new(0, 2, -25);

    /// <summary>They hang across the lanes, hide the lamps behind them, and make the depth.</summary>
    private static readonly float[] baffles = [-10.1f, -13.1f, -16.1f, -18.6f, -22.4f, -26.4f, -31, -36, -41];

    public static LitWorld Build()
    {
        var world = new LitWorld();
        Shell(world);
        Windows(world);
        Pillars(world);
        Baffles(world);
        Trap(world);
        Bench(world);
        BehindTheShooter(world);
        Aisles(world);
        Marks(world);
        Lamps(world);
        return world;
    }

    private static void Shell(LitWorld world)
    {
        world.Face(new(10, 0, -50), new(Side - 10, 0, 0), new(0, 0, 50), Floor, 1.8f, middle);
        world.Face(new(Side, 0, -50), new(-2 * Side, 0, 0), new(0, 0, 50), Floor, 1.25f, middle);
        world.Face(new(-Side, 0, -50), new(Side - 10, 0, 0), new(0, 0, 50), Floor, 1.8f, middle);
        // Nobody sees the ceiling above the lanes behind the first baffle. There it only keeps the light in.
        world.Face(new(10, 4, 0), new(Side - 10, 0, 0), new(0, 0, -50), Concrete, 3.6f, middle);
        world.Face(new(-Side, 4, 0), new(Side - 10, 0, 0), new(0, 0, -50), Concrete, 3.6f, middle);
        world.Face(new(Side, 4, 0), new(-2 * Side, 0, 0), new(0, 0, -10.1f), Concrete, 3.3f, middle);
        world.Face(new(Side, 4, -10.1f), new(-2 * Side, 0, 0), new(0, 0, -39.9f), Unseen, 2, middle);
        world.Face(new(10, 0, 0), new(-20, 0, 0), new(0, 4, 0), Concrete, 1.3f, middle);
        world.Face(new(-10, 0, -50), new(10 - Side, 0, 0), new(0, 4, 0), Concrete, 1.8f, middle);
        world.Face(new(Side, 0, -50), new(10 - Side, 0, 0), new(0, 4, 0), Concrete, 1.8f, middle);
        // The right wall swallows the sound.
        world.Face(new(-10, 0, 0), new(0, 0, -50), new(0, 0.9f, 0), Concrete, 1.6f, middle);
        world.Face(new(-10, 0.9f, 0), new(0, 0, -50), new(0, 2.6f, 0), WoodWool, 1.3f, middle);
        world.Face(new(-10, 3.5f, 0), new(0, 0, -50), new(0, 0.5f, 0), Concrete, 1.6f, middle);
    }

    /// <summary>The left wall has a strip of them, high up, through which the sky shows.</summary>
    private static void Windows(LitWorld world)
    {
        const float low = 2.3f, high = 3.6f;
        world.Face(new(10, 0, -50), new(0, 0, 50), new(0, low, 0), Concrete, 1.1f, middle);
        world.Face(new(10, high, -50), new(0, 0, 50), new(0, 4 - high, 0), Concrete, 1.6f, middle);
        for (float z = -5; z > -45.1f; z -= 5) world.Box(new(9.9f, low, z - 0.2f), new(10.25f, high, z + 0.2f), Concrete, 1.4f, "+x+y-y");
        world.Tinted(0.35f, 0.37f, 0.4f);
        world.Face(new(10, low, -50), new(0, 0, 5), new(0, high - low, 0), Concrete, 1.3f, middle);
        world.Face(new(10, low, -5), new(0, 0, 5), new(0, high - low, 0), Concrete, 1.3f, middle);
        world.Face(new(10.25f, low, -45), new(0, 0, 40), new(-0.25f, 0, 0), Steel, 1.5f, new(5, 4, -25));
        world.Tinted(0.16f, 0.17f, 0.19f);
        for (float z = -5; z > -45; z -= 5)
            for (int bar = 1; bar < 4; bar++) world.Box(new(10.08f, low, z - bar * 1.25f - 0.03f), new(10.16f, high, z - bar * 1.25f + 0.03f), Steel, 2, "+x+y-y-z");
        world.Box(new(10.08f, 2.9f, -45), new(10.16f, 2.95f, -5), Steel, 50, "+x-z+z");
        world.Plain().Face(new(10.6f, 2, -46), new(0, 0, 42), new(0, 2, 0), Evening, 50, middle);
    }

    /// <summary>Every five metres from the firing line, clad in timber where a bullet may come.</summary>
    private static void Pillars(LitWorld world)
    {
        foreach (float x in (ReadOnlySpan<float>)[Side, -Side])
        {
            for (float z = -10; z > -46; z -= 5)
            {
                world.Plain().Box(new(x - 0.2f, 1.85f, z - 0.2f), new(x + 0.2f, 4, z + 0.2f), Concrete, 1.1f, "+y-y");
                world.Tinted(0.8f, 0.78f, 0.76f).Box(new(x - 0.24f, 0, z - 0.24f), new(x + 0.24f, 1.9f, z + 0.24f), Cladding, 0.62f, "-y");
            }
            world.Plain().Box(new(x - 0.2f, 3.55f, -46), new(x + 0.2f, 4, -8), Concrete, 6, "+y");
        }
    }

    private static void Baffles(LitWorld world)
    {
        const float low = 3, wide = 2 * Side - 0.4f;
        foreach (float z in baffles)
        {
            // What the nearer ones hide of it isn't there; a thin sheet keeps the light from passing.
            float top = z > -11 ? 4 : z > -14 ? 3.95f : z > -17 ? 3.62f : 3.45f;
            world.Face(new(0.2f - Side, low, z + 0.06f), new(wide, 0, 0), new(0, top - low, 0), Slats, 1.5f, new(0, 3, 0));
            world.Face(new(0.2f - Side, 3.02f, z - 0.06f), new(wide, 0, 0), new(0, 0.98f, 0), Unseen, 1.5f, new(0, 3, -50));
            if (top < 4) world.Face(new(0.2f - Side, top, z + 0.05f), new(wide, 0, 0), new(0, 4 - top, 0), Unseen, 1.5f, new(0, 3, 0));
        }
    }

    /// <summary>Granulate that rises to a wall of rubber blocks, with a steel lip above.</summary>
    private static void Trap(LitWorld world)
    {
        const float wide = 0.4f - 2 * Side;
        world.Face(new(Side - 0.2f, 0, -44.5f), new(wide, 0, 0), new(0, 1.5f, -3), Rubber, 1.1f, middle);
        world.Face(new(Side - 0.2f, 1, -47.2f), new(wide, 0, 0), new(0, 3, 0), Rubber, 1.1f, middle);
        world.Tinted(0.33f, 0.35f, 0.38f).Face(new(Side - 0.2f, 2.9f, -45.2f), new(wide, 0, 0), new(0, 1.1f, 0.5f), Steel, 1.5f, middle);
        world.Plain();
    }
}
