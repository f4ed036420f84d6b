/*
 * Builds the slide and the parts it carries: sights, recoil spring, barrel and firing pin.
 * AddSlide hangs them under the slide in the part tree, with shapes from SlideBody, BarrelBody and
 * RecoilSpring, which join solids and cut others away. These shapes share the assembled pistol's
 * coordinates, so a changed radius or end in one must still fit the hollows of another. AddSlide
 * has to run before Animate, which finds parts by name; MoveSlide shifts barrel and spring against
 * the slide because they are its children.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private const float Back = -8.4f, Muzzle = 9.8f, Top = 6.15f;

    /// <summary>Where the closed breech ends and the chamber begins.</summary>
    private const float Breech = -1.2f;

    /// <summary>Height of the recoil spring's rod.</summary>
    private const float Rod = 3.82f;

    private void AddSlide()
    {
        Part slide = frame.Add("slide", new(0, Bore, 0), Mesh.From(SlideBody(), Bevel));

        Solid rear = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-8.0f, Top - 0.01f, 0), (-6.7f, Top - 0.01f, 0), (-6.95f, 6.72f, 0.1f), (-7.9f, 6.8f, 0)), -0.7f, 0.7f, 0.05f, 1)
            - Shapes.Box(Finish.BlackSteel, -9, 6.42f, -0.16f, -6, 7, 0.16f);
        // The sight's rear face lies near x = -7.95 at this height. The cylinders run from -9 to
        // -7.7 and end inside the sight, so the dots show on the rear face only.
        foreach (int side in (int[])[-1, 1])
            rear = rear.Painted(Shapes.Turned(Finish.White, 14, (-9, 0.12f), (-7.7f, 0.12f)).Move(0, 6.5f, side * 0.42f), Finish.White);
        slide.Add("rear_sight", new(-7.4f, Top, 0), Mesh.From(rear, 0.02f));

        Solid front = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((8.1f, Top - 0.01f, 0), (9.3f, Top - 0.01f, 0), (9.1f, 6.5f, 0.1f), (8.55f, 6.74f, 0.06f), (8.25f, 6.74f, 0.04f)), -0.17f, 0.17f)
            .Painted(Shapes.Turned(Finish.White, 14, (7, 0.115f), (8.5f, 0.115f)).Move(0, 6.52f), Finish.White);
        slide.Add("front_sight", new(8.7f, Top, 0), Mesh.From(front, 0.02f));

        slide.Add("recoil_spring", new(5.6f, Rod, 0), RecoilSpring());
        slide.Add("barrel", new(Muzzle, Bore, 0), Mesh.From(BarrelBody(), Bevel));

        // The tail ends 0.02 inside the slide's back and the tip 0.04 short of the breech; the
        // thickest part, 0.16, fits the tunnel of radius 0.19 in SlideBody.
        Solid pin = Shapes.Turned(Finish.PolishedSteel, 12, (-8.38f, 0.16f), (-7.9f, 0.16f), (-7.85f, 0.11f), (-2.4f, 0.11f), (-2.3f, 0.06f), (-1.3f, 0.05f), (-1.24f, 0.02f)).Move(0, Bore);
        slide.Add("firing_pin", new(-5, Bore, 0), Mesh.From(pin, 0.02f));
    }

    /// <summary>
    /// Starts from a solid bar and hollows it out. The extractor is added last, because its tip
    /// reaches 0.05 into the port and would be cut off with it.
    /// </summary>
    private static Solid SlideBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Vector2[] section = Outline.Rounded(
            (-1.28f, Rail, 0), (1.28f, Rail, 0), (1.28f, 5.35f, 0.4f), (0.75f, Top, 0.3f), (-0.75f, Top, 0.3f), (-1.28f, 5.35f, 0.4f));
        Solid slide = Shapes.Bar(steel, section, Back, Muzzle);

        // A nose that narrows to the muzzle, from above and from the side.
        slide &= Shapes.Plate(steel, Outline.Rounded((-12, 0, 0), (-12, 9, 0), (9.2f, 9, 0), (9.2f, Top, 0), (Muzzle, 5.9f, 0), (Muzzle, 0, 0)), -3, 3);
        foreach (int side in (int[])[-1, 1])
        {
            // The bounds across the slide run from low to high, so the left side needs its own
            // pair, -2 to -1.1, and not the right pair times -1.
            slide -= Shapes.Plate(steel, Outline.Rounded((6.6f, 3, 0), (10.5f, 3, 0), (10.5f, 4.55f, 0), (7.3f, 4.55f, 0.25f)),
                side > 0 ? 1.1f : -2, side > 0 ? 2 : -1.1f);
            // Eight grooves start from -7.85 to -5.26, and five more from 4.3 to 5.78. The
            // foremost ends at 6.35, short of the recess at 6.6.
            for (int i = 0; i < 8; i++) slide -= Groove(side, -7.85f + 0.37f * i);
            for (int i = 0; i < 5; i++) slide -= Groove(side, 4.3f + 0.37f * i);
            // The nose narrows to the muzzle.
            slide -= Shapes.Plate(steel, Outline.Rounded((8.9f, side * 1.28f, 0), (Muzzle, side * 1.08f, 0), (11, side * 1.08f, 0), (11, side * 2, 0), (8.9f, side * 2, 0)), 0, 8).Turn(Vector3.UnitX, -90);
            // The grooves that run on the frame's rails.
            slide -= Shapes.Box(inner, -10, Rail - 1, side > 0 ? 0.8f : -1.04f, 5.9f, Rail + 0.3f, side > 0 ? 1.04f : -0.8f);
        }

        // Room for barrel, spring, hammer and firing pin.
        slide -= Shapes.Bar(inner, Outline.Rounded((-0.76f, 3, 0), (0.76f, 3, 0), (0.76f, 5.84f, 0.1f), (-0.76f, 5.84f, 0.1f)), Breech, 5.95f);
        // Overlaps the hollow behind it by 0.05 so that no wall stays between them, and leaves a
        // front wall 0.35 thick.
        slide -= Shapes.Bar(inner, Outline.Rounded((-0.74f, 3, 0), (0.74f, 3, 0), (0.74f, 5.6f, 0.6f), (-0.74f, 5.6f, 0.6f)), 5.9f, 9.45f);
        slide -= Shapes.Turned(inner, 24, (8, 0.7f), (11, 0.7f)).Move(0, Bore);
        slide -= Shapes.Turned(inner, 20, (8, 0.44f), (11, 0.44f)).Move(0, Rod);
        // Opens the sleeve's hole downwards. The sleeve's radius of 0.41 passes the slot's half
        // width of 0.42, so TakeApart can lower the spring straight out.
        slide -= Shapes.Box(inner, 9, 3, -0.42f, 11, Rod, 0.42f);
        slide -= Shapes.Box(inner, -2.1f, 3, -0.76f, Breech, 4.3f, 0.76f);
        slide -= Shapes.Box(inner, -10, 3, -0.45f, -3.9f, 4.25f, 0.45f);
        // Open at the back, where TakeApart draws the pin 7.6 out: its tip goes from -1.24 to
        // -8.84, past the slide's end at -8.4, before the pin drops.
        slide -= Shapes.Turned(inner, 12, (-10, 0.19f), (0, 0.19f)).Move(0, Bore);

        // The ejection port, open to the top and to the right.
        slide -= Shapes.Plate(steel, Outline.Rounded((Breech - 0.05f, 4.62f, 0.12f), (2.15f, 4.62f, 0.25f), (2.15f, 7, 0), (Breech - 0.05f, 7, 0)), -0.3f, 3);

        // The extractor beside the port.
        return slide + Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-4.4f, 4.76f, 0), (Breech, 4.7f, 0), (Breech, 4.98f, 0), (-4.4f, 4.92f, 0)), 1.0f, 1.3f);
    }

    /// <summary>A slanted cocking groove in one side of the slide.</summary>
    private static Solid Groove(int side, float x) => Shapes.Plate(Finish.BlackSteel,
        Outline.Rounded((x, 3.62f, 0), (x + 0.17f, 3.62f, 0), (x + 0.57f, 5.12f, 0), (x + 0.4f, 5.12f, 0)),
        side > 0 ? 1.19f : -2, side > 0 ? 2 : -1.19f);

    private static Solid BarrelBody()
    {
        const Finish steel = Finish.PolishedSteel;
        Solid barrel = Shapes.Turned(steel, 28, (1.8f, 0.66f), (9.75f, 0.66f), (9.93f, 0.6f)).Move(0, Bore);
        barrel += Shapes.Bar(steel, Outline.Rounded((-0.7f, 4.25f, 0.1f), (0.7f, 4.25f, 0.1f), (0.7f, 5.8f, 0.12f), (-0.7f, 5.8f, 0.12f)), Breech + 0.03f, 2.05f);
        barrel += Shapes.Plate(steel, Outline.Rounded((-0.7f, 4.5f, 0), (-0.5f, 3.45f, 0.15f), (1.3f, 3.45f, 0.15f), (1.5f, 4.5f, 0)), -0.42f, 0.42f);
        barrel -= Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-0.1f, 3.62f, 0.12f), (0.75f, 3.62f, 0.12f), (0.75f, 3.95f, 0.12f), (-0.1f, 3.95f, 0.12f)), -1, 1);

        // Bore with six grooves, and the wider chamber behind it.
        Vector2[] rifling = [.. Enumerable.Range(0, 24).Select(i => (i, angle: (i + 0.5f) * MathF.Tau / 24))
            .Select(p => new Vector2(MathF.Cos(p.angle), MathF.Sin(p.angle)) * (p.i / 2 % 2 == 0 ? 0.45f : 0.41f))];
        // Points alternate in pairs between radius 0.45 and 0.41, so 24 points give six grooves.
        // This cut follows the joins above, since the block at the rear would otherwise fill the
        // bore.
        barrel -= Shapes.Bar(Finish.Inside, rifling, 0, 11).Move(0, Bore);
        // Flares to about 0.46 at the barrel's end, just wider than the grooves.
        barrel -= Shapes.Turned(steel, 24, (9.85f, 0.4f), (10, 0.52f)).Move(0, Bore);
        barrel -= Shapes.Turned(Finish.Inside, 20, (-3, 0.5f), (0.8f, 0.49f)).Move(0, Bore);
        return barrel;
    }

    /// <summary>Spring and rod, held in a sleeve that slips through the slide's front when the slide runs back.</summary>
    private static Mesh RecoilSpring()
    {
        Solid rod = Shapes.Turned(Finish.PolishedSteel, 14, (1.6f, 0.38f), (1.78f, 0.38f), (1.8f, 0.17f), (5.6f, 0.17f)).Move(0, Rod);
        Solid sleeve = Shapes.Turned(Finish.SatinSteel, 20, (5.35f, 0.41f), (9.7f, 0.41f), (9.78f, 0.35f)).Move(0, Rod)
            - Shapes.Turned(Finish.DarkSteel, 14, (9.6f, 0.2f), (11, 0.2f)).Move(0, Rod);
        Mesh mesh = Mesh.From(rod, 0.02f);
        mesh.Add(Mesh.From(sleeve, 0.03f));
        // The coil fills the gap between the rod's head at 1.8 and the sleeve at 5.35. It is part
        // of one rigid mesh, so it keeps its length when the slide moves.
        mesh.Add(Mesh.From(Shapes.Wire(Finish.SpringSteel, Shapes.Helix(1.8f, 5.34f, 0.3f, 0.05f, 9, 11), 0.05f, 5).Move(0, Rod), 0));
        return mesh;
    }
}
