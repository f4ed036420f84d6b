using System.Numerics;
using static Lockwork.Content.Levels.HallSurfaces;

namespace Lockwork.Content.Levels;

/// <summary>What is placed in the hall: boards, kerbs, a box of cartridges, holes. Each brings the light of the place it was made for.</summary>
internal static class RangeThings
{
    /// <summary>Metres: boards turn there.</summary>
    private const float Hinge = 0.06f, BoardMiddle = 1.2f;

    /// <summary>Where the board's own light comes from; for other places it is tinted.</summary>
    private static readonly Vector3 boardPlace = new(-1.5f, 0, -15);

    private static readonly Surface paper = new("board", new(0.55f, 0.5f, 0.42f), 1, ThingPictures.Board),
        cartridges = new("cartridges", new(0.4f, 0.27f, 0.1f), 1, ThingPictures.Cartridges),
        hole = new("hole", Vector3.One, 1, ThingPictures.Hole) { IsPaint = true };

    /// <summary>A board on two posts. Its rings lie before each other, the smallest first.</summary>
    public static byte[] Board(LitWorld hall)
    {
        var world = new LitWorld();
        Build(world);
        world.TakeLight(hall, boardPlace);

        Vector3 lying = new(-91, 0, 0);
        return new LevelModel().Node("plate", "", new(0, Hinge, 0)).Add(world, "plate", new(0, Hinge, 0))
            .Disc("ring5", "plate", new(0, BoardMiddle - Hinge, 0.014f), 0.35f)
            .Disc("ring8", "plate", new(0, BoardMiddle - Hinge, 0.016f), 0.25f)
            .Disc("ring10", "plate", new(0, BoardMiddle - Hinge, 0.018f), 0.15f)
            // It hits the ground and rocks once.
            .Clip("fall", "plate", 0.3f, (0, default, default), (0.08f, default, new(-12, 0, 0)), (0.15f, default, new(-42, 0, 0)), (0.21f, default, lying), (0.25f, default, new(-86, 0, 0)), (0.3f, default, lying))
            .Clip("up", "plate", 0.5f, (0, default, lying), (0.16f, default, new(-55, 0, 0)), (0.32f, default, new(-8, 0, 0)), (0.4f, default, new(3, 0, 0)), (0.5f, default, default))
            .Clip("down", "plate", 0.1f, (0, default, lying), (0.1f, default, lying))
            .Write();
    }

    /// <summary>For a picture: the boards of an exercise, with the kerb before them.</summary>
    public static LitWorld RowOfBoards(LitWorld hall)
    {
        var world = new LitWorld();
        for (float x = -4; x <= 4; x += 2) world.Moved(Matrix4x4.CreateTranslation(x, 0, -12), Build);
        for (float x = -5; x <= 5; x += 2.5f) world.Moved(Matrix4x4.CreateTranslation(x, 0, -18), Build);
        foreach (float z in (ReadOnlySpan<float>)[-12, -18]) world.Tinted(0.6f, 0.62f, 0.66f).Box(new(-6.15f, 0, z + 0.1f), new(6.15f, 0.4f, z + 0.22f), Beech, 0.8f, "-y-z");
        world.TakeLight(hall, default);
        return world.Developed();
    }

    private static void Build(LitWorld world)
    {
        world.Plain().Quad(new(0.4f, 0.8f, 0.012f), new(-0.8f, 0, 0), new(0, 0.8f, 0), paper, 0.4f, Vector2.One);
        world.Box(new(-0.4f, 0.8f, -0.012f), new(0.4f, 1.6f, 0.011f), Planks, 0.4f, "+z");
        world.Tinted(0.55f, 0.42f, 0.28f);
        foreach (float x in (ReadOnlySpan<float>)[-0.27f, 0.27f]) world.Box(new(x - 0.022f, Hinge, -0.05f), new(x + 0.022f, 1.5f, -0.012f), Steel, 0.4f);
        world.Plain();
    }

    /// <summary>How the light at a place differs from what boards bring.</summary>
    public static Vector3 BoardLight(LitWorld hall, Vector3 place)
    {
        Vector3 there = Shown(place), here = Shown(boardPlace);
        return there / here;

        Vector3 Shown(Vector3 at) => Exposure.Show(paper.Albedo * hall.LightAt(at + new Vector3(0, BoardMiddle, 0.1f), Vector3.UnitZ, 2000) / MathF.PI, paper.Albedo);
    }

    /// <summary>Dark wood with a steel edge, before a row of boards: it hides those that lie.</summary>
    public static byte[] Kerb(LitWorld hall)
    {
        var world = new LitWorld();
        world.Tinted(0.6f, 0.62f, 0.66f).Box(new(-6.15f, 0, 0.1f), new(6.15f, 0.385f, 0.22f), Beech, 0.8f, "-y-z");
        world.Tinted(0.25f, 0.27f, 0.3f).Box(new(-6.15f, 0.38f, 0.09f), new(6.15f, 0.4f, 0.23f), Steel, 1.6f, "-y-z");
        world.Plain().TakeLight(hall, new(0, 0, -15));
        var shade = new LitWorld();
        shade.Quad(new(6.15f, 0.008f, 0.75f), new(-12.3f, 0, 0), new(0, 0, -1.1f), Shade, 20, Vector2.One);
        shade.Shine();
        return new LevelModel().Add(world, "").Add(shade, "").Write();
    }

    /// <summary>An open box of cartridges on the bench, three of them beside it.</summary>
    public static byte[] CartridgeBox(LitWorld hall)
    {
        Vector3 place = new(0.66f, 1.05f, -6.5f);
        var world = new LitWorld();
        world.Moved(Matrix4x4.CreateRotationY(0.35f), box =>
        {
            box.Tinted(0.86f, 0.58f, 0.08f).Box(new(-0.072f, 0, -0.042f), new(0.072f, 0.028f, 0.042f), Steel, 0.1f, "-y");
            box.Tinted(0.1f, 0.11f, 0.13f).Box(new(-0.068f, 0.02f, -0.038f), new(0.068f, 0.031f, 0.038f), Steel, 0.1f, "-y");
            box.Plain().Quad(new(0.066f, 0.0315f, 0.036f), new(-0.132f, 0, 0), new(0, 0, -0.072f), cartridges, 0.2f, Vector2.One);
            // The lid leans against it.
            box.Moved(Matrix4x4.CreateRotationX(-0.5f) * Matrix4x4.CreateTranslation(0, 0.002f, -0.075f), lid =>
                lid.Tinted(0.86f, 0.58f, 0.08f).Box(new(-0.074f, 0, -0.004f), new(0.074f, 0.086f, 0.004f), Steel, 0.1f, "-y"));
        });
        foreach (Vector3 foot in (ReadOnlySpan<Vector3>)[new(-0.125f, 0, 0.08f), new(-0.16f, 0, 0.04f), new(-0.185f, 0, 0.1f)])
        {
            Turned(world.Tinted(1.5f, 1.16f, 0.6f), foot, (0, 0.0058f), (0.0195f, 0.0056f));
            Turned(world.Tinted(1.25f, 0.72f, 0.46f), foot, (0.0195f, 0.0053f), (0.025f, 0.0046f), (0.0285f, 0.0028f), (0.0295f, 0.0005f));
        }
        world.Plain().TakeLight(hall, place);
        return new LevelModel().Add(world, "").Write();
    }

    /// <summary>Wider than a real one, which nobody would see from the firing line.</summary>
    public static byte[] Hole()
    {
        const float half = 0.029f;
        var world = new LitWorld();
        world.Quad(new(-half, 0.004f, -half), new(2 * half, 0, 0), new(0, 0, 2 * half), hole, 1, Vector2.One);
        world.Shine();
        return new LevelModel().Add(world, "").Write();
    }

    /// <summary>Round about its upright axis.</summary>
    private static void Turned(LitWorld world, Vector3 foot, params ReadOnlySpan<(float Height, float Radius)> rings)
    {
        const int sides = 10;
        for (int ring = 0; ring + 1 < rings.Length; ring++)
        {
            (float low, float lowRadius) = rings[ring];
            (float high, float highRadius) = rings[ring + 1];
            for (int side = 0; side < sides; side++)
            {
                Vector3 from = At(side, low, lowRadius), to = At(side + 1, low, lowRadius), above = At(side + 1, high, highRadius);
                world.Quad(to, from - to, above - to, Steel, 9);
            }
        }

        Vector3 At(int side, float height, float radius)
        {
            (float sin, float cos) = MathF.SinCos(side * MathF.Tau / sides);
            return foot + new Vector3(cos * radius, height, sin * radius);
        }
    }
}
