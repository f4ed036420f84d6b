using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    /// <summary>The slide's ends and its top.</summary>
    private const float Back = -8.4f, Muzzle = 9.8f, Top = 6.15f;

    /// <summary>Where the closed breech ends and the chamber begins.</summary>
    private const float Breech = -1.2f;

    /// <summary>Height of the recoil spring's rod.</summary>
    private const float Rod = 3.74f;

    /// <summary>The slide as seen from the muzzle.</summary>
    private static readonly Vector2[] slideSection = Outline.Rounded(
        (-1.28, Rail, 0), (1.28, Rail, 0), (1.28, 5.35, 0.4), (0.75, Top, 0.3), (-0.75, Top, 0.3), (-1.28, 5.35, 0.4));

    /// <summary>Length of the spring around the rod.</summary>
    private const float SpringLength = 7.55f;

    private void AddSlide()
    {
        Part slide = frame.Add("slide", new(0, Bore, 0), SlideBody(), Bevel);
        slide.OwnSkin = slide.Name;
        // Cut open, it shows barrel and spring from both sides, and the firing pin from the left.
        AddCutaway(slide, SlideBody(), Shapes.Plate(Finish.CutFace, Outline.Box(2.7, 3.55, 8.2, 5.5, radius: 0.2), 0.5, 3).OnBothSides
            + Shapes.Box(Finish.CutFace, -6.4, 4.78, -3, -1.7, 7, 0));
        slide.Add("rear_sight", new(-7.4f, Top, 0), RearSight() + Tenon(-7.35), FineBevel);
        slide.Add("front_sight", new(8.7f, Top, 0), FrontSight() + Tenon(8.6), FineBevel);
        slide.Add("recoil_spring", new(1.8f, Rod, 0), SpringRod(), FineBevel)
            .AddSpring("recoil_coil", new(1.82f, Rod, 0), new(1.82f + SpringLength, Rod, 0), 0.28f, 0.045f, 17);
        slide.Add("barrel", new(Muzzle, Bore, 0), Barrel(), Bevel)
            .Add("suppressor", new(16, Bore, 0), (Muzzles.Suppressor(10.26, 22.4, 1.35, 0.5) + Shapes.Turned(Finish.SatinSteel, 20, (9.94, 0.6), (10.4, 0.6))
                - Shapes.Turned(Finish.Inside, 16, (9, 0.48), (11, 0.48))).Move(0, Bore), FineBevel);
        slide.Add("firing_pin", new(-5, Bore, 0), FiringPin(), FineBevel)
            .AddSpring("firing_pin_spring", new(-3, Bore, 0), new(-6, Bore, 0), 0.2f, 0.025f, 14);

        // A plate closes the slide's back. The ejector passes through its lower corner, and it slides down over the firing pin.
        slide.Add("firing_pin_plate", new(-8.28f, Bore, 0), Shapes.Plate(Finish.DarkSteel, Outline.Box(-8.42, 4.04, -8.16, 5.5), -0.44, 0.44)
            - Shapes.Box(Finish.Inside, -9, 4.78, -0.12, -8, 6, 0.12) - Shapes.Box(Finish.Inside, -9, 3, -0.5, -8, 4.86, -0.25), FineBevel);
        slide.Add("extractor", new(-3, 4.84f, 1.15f), Extractor(), FineBevel);
        slide.Add("extractor_pin", new(-3.1f, 5, 1.12f), Upright(Finish.PolishedSteel, -3.1, 1.12, 0.08, 4.35, 5.56), FineBevel);
        slide.AddSpring("extractor_spring", new(-5.75f, 4.84f, 1.04f), new(-4.64f, 4.84f, 1.04f), 0.1f, 0.02f, 7);
    }

    private static Solid Upright(Finish finish, double x, double z, double radius, double from, double to) => Shapes.Deck(finish, Outline.Circle(x, z, radius, 10), from, to);

    /// <summary>Holds a sight in the slide: wider below, driven in from the side.</summary>
    private static Solid Tenon(double x, double play = 0) => Shapes.Plate(play > 0 ? Finish.Inside : Finish.BlackSteel, Outline.Corners(
        (x - 0.38 - play, Top - 0.16 - play), (x + 0.38 + play, Top - 0.16 - play), (x + 0.28 + play, Top + 0.02 + play), (x - 0.28 - play, Top + 0.02 + play)), play > 0 ? -2 : -0.7, play > 0 ? 2 : 0.7);

    /// <summary>Lies in a groove of the right side and hooks over the rim of the case.</summary>
    private static Solid Extractor() => Shapes.Deck(Finish.DarkSteel, Outline.Corners(
            (-4.6, 1.02), (-1.3, 1.02), (-1.1, 0.95), (-1.1, 0.52), (-1, 0.46), (-0.86, 0.6), (-0.8, 1.05), (-0.95, 1.31), (-4.2, 1.31), (-4.6, 1.22)), 4.7, 4.98)
        - Upright(Finish.Inside, -3.1, 1.12, 0.08, 4, 6);

    private static Solid SlideBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid slide = Shapes.Bar(steel, slideSection, Back, Muzzle);

        // The nose slopes down, narrows, and has a step along its lower half.
        slide -= Shapes.Plate(steel, Outline.Corners((9.2, Top), (Muzzle, 5.9), (11, 5.9), (11, 9), (9.2, 9)), -3, 3);
        slide -= Shapes.Deck(steel, Outline.Corners((8.9, 1.28), (Muzzle, 1.08), (11, 1.08), (11, 2), (8.9, 2)), 0, 8).OnBothSides;
        slide -= Shapes.Plate(steel, Outline.Rounded((6.6, 3, 0), (10.5, 3, 0), (10.5, 4.55, 0), (7.3, 4.55, 0.25)), 1.1, 2).OnBothSides;

        slide -= (Grooves.Cut(-7.85, 3.62, 5.12, 8, floor: 1.19) + Grooves.Cut(4.3, 3.62, 5.12, 5, floor: 1.19)).OnBothSides;

        // Room for the frame's rails, the barrel and the spring.
        slide -= Shapes.Box(inner, -10, Rail - 1, 0.8, 5.9, Rail + 0.3, 1.04).OnBothSides;
        slide -= Shapes.Bar(inner, Outline.Rounded((-0.76, 3, 0), (0.76, 3, 0), (0.76, 5.84, 0.1), (-0.76, 5.84, 0.1)), Breech, 5.95);
        slide -= Shapes.Bar(inner, Outline.Rounded((-0.74, 3, 0), (0.74, 3, 0), (0.74, 5.6, 0.6), (-0.74, 5.6, 0.6)), 5.9, 9.45);
        slide -= Shapes.Turned(inner, 24, (8, 0.72), (11, 0.72)).Move(0, Bore);
        slide -= Shapes.Turned(inner, 16, (8, 0.22), (11, 0.22)).Move(0, Rod) + Shapes.Box(inner, 9, 3, -0.2, 11, Rod, 0.2);

        // Room for the hammer under the breech, and for the firing pin.
        slide -= Shapes.Box(inner, -10, 3, -0.45, -3.9, 4, 0.45);
        slide -= Shapes.Turned(inner, 12, (-10, 0.19), (0, 0.19)).Move(0, Bore);

        // Grooves for the ejector and the disconnector, which stand on the frame, and a notch for the slide stop.
        slide -= Shapes.Box(inner, -10, 3, -0.48, -1, 4.86, -0.26) + Shapes.Box(inner, -6.26, 3, 0.44, -5.64, 3.56, 0.85);
        slide -= Shapes.Plate(steel, Outline.Rounded((0.27, 3, 0), (1.03, 3, 0), (1.03, 3.64, 0.12), (0.27, 3.64, 0.05)), -2, -0.98);

        // Room for the firing pin's spring and the plate behind it, and what the sights are driven into.
        slide -= Shapes.Turned(inner, 12, (-6.3, 0.24), (-2.85, 0.24)).Move(0, Bore) + Shapes.Box(inner, -9, 3.5, -0.45, -8.15, 5.52, 0.45);
        slide -= Tenon(-7.35, play: 0.01) + Tenon(8.6, play: 0.01);

        // Fine grooves along the top take the shine off the line between the sights.
        for (int i = 0; i < 5; i++)
            slide -= Shapes.Box(Finish.Groove, -6.4, Top - 0.05, -0.46 + i * 0.2, -1.6, 7, -0.34 + i * 0.2) + Shapes.Box(Finish.Groove, 2.6, Top - 0.05, -0.46 + i * 0.2, 7.9, 7, -0.34 + i * 0.2);

        // The ejection port, open to the top and to the right, and behind it the extractor with its pin and spring.
        slide -= Shapes.Plate(steel, Outline.Rounded((Breech - 0.05, 4.62, 0.12), (2.15, 4.62, 0.25), (2.15, 7, 0), (Breech - 0.05, 7, 0)), -0.3, 3);
        slide -= Shapes.Box(inner, -4.65, 4.68, 0.98, -1, 5, 2) + Upright(inner, -3.1, 1.12, 0.08, 4.35, 7);
        slide -= Shapes.Turned(inner, 10, (-5.8, 0.11), (-4.5, 0.11)).Move(0, 4.84, 1.04);
        return slide.Drawn(new Engraving("LOCKWORK", 3.3, 4.42, 0.42, isLeft: true), steel, Finish.Groove)
            .Drawn(new Engraving("SERVICE MODEL - CAL 9", 3.3, 3.97, 0.22, isLeft: true), steel, Finish.Groove);
    }

    private static Solid RearSight()
    {
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-8, Top - 0.01, 0), (-6.7, Top - 0.01, 0), (-6.95, 6.72, 0.1), (-7.9, 6.8, 0)), -0.7, 0.7, radius: 0.05, steps: 1)
            - Shapes.Box(Finish.BlackSteel, -9, 6.42, -0.16, -6, 7, 0.16);
        return sight.Painted(Shapes.Turned(Finish.White, 14, (-9, 0.12), (-7.7, 0.12)).Move(0, 6.5, 0.42).OnBothSides, Finish.White);
    }

    private static Solid FrontSight() => Shapes.Plate(Finish.BlackSteel, Outline.Rounded(
            (8.1, Top - 0.01, 0), (9.3, Top - 0.01, 0), (9.1, 6.5, 0.1), (8.55, 6.74, 0.06), (8.25, 6.74, 0.04)), -0.17, 0.17)
        .Painted(Shapes.Turned(Finish.White, 14, (7, 0.115), (8.5, 0.115)).Move(0, 6.52), Finish.White);

    private static Solid Barrel()
    {
        const Finish steel = Finish.PolishedSteel, inner = Finish.Inside;
        Solid tube = Shapes.Turned(steel, 28, (1.8, 0.66), (9.75, 0.66), (9.93, 0.6)).Move(0, Bore);
        Solid hood = Shapes.Bar(steel, Outline.Rounded((-0.7, 4.25, 0.1), (0.7, 4.25, 0.1), (0.7, 5.8, 0.12), (-0.7, 5.8, 0.12)), Breech + 0.03, 2.05);
        // Its foot rides on the slide stop's shaft: going back, a slanted slot draws the barrel down.
        Solid lug = Shapes.Plate(steel, Outline.Rounded((-0.78, 4.5, 0), (-0.66, 2.95, 0.1), (0.5, 2.95, 0.1), (0.62, 3.45, 0.1), (1.3, 3.45, 0.15), (1.5, 4.5, 0)), -0.4, 0.4)
            - Shapes.Plate(Finish.Inside, Outline.Rounded((-0.27, 2.83, 0.1), (0.36, 3.3, 0.11), (0.19, 3.54, 0.11), (-0.46, 3.06, 0.1)), -1, 1);

        // Six grooves, a crown at the muzzle, and the wider chamber.
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 24).Select((p, i) => p * (i / 2 % 2 == 0 ? 0.45f : 0.41f))];
        Solid bore = Shapes.Bar(inner, rifling, 0, 11) + Shapes.Turned(steel, 24, (9.85, 0.4), (10, 0.52)) + Shapes.Turned(inner, 20, (-3, 0.5), (0.8, 0.49));
        // A hole in the hood shows the round's brass; beside it is a cut for the extractor's claw.
        return tube + hood + lug - bore.Move(0, Bore) - Shapes.Deck(inner, Outline.Box(-0.95, -0.06, -0.5, 0.16, radius: 0.11), 5, 7)
            - Shapes.Box(inner, -1.3, 4.64, 0.4, -0.74, 5.04, 1);
    }

    /// <summary>It leans on the barrel's foot, and looks out of the slide's front while that runs back.</summary>
    private static Solid SpringRod() => Shapes.Turned(Finish.PolishedSteel, 14, (1.6, 0.32), (1.78, 0.32), (1.8, 0.17), (9.7, 0.17), (9.76, 0.12)).Move(0, Rod);

    private static Solid FiringPin() => Shapes.Turned(Finish.PolishedSteel, 12,
        (-8.38, 0.16), (-7.9, 0.16), (-7.85, 0.11), (-2.4, 0.11), (-2.3, 0.06), (-1.3, 0.05), (-1.24, 0.02)).Move(0, Bore);
}
