using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class PocketPistol
{
    private const float Top = 5.42f, SlideSide = 1.08f;

    /// <summary>How far the striker flies, and lengths of the two springs.</summary>
    private const float StrikerWay = 0.62f, StrikerSpring = 1.65f, RecoilSpring = 4.5f;

    private void AddSlide()
    {
        Part slide = frame.Add("slide", new(6.05f, Bore, 0), SlideBody(), Bevel);
        slide.OwnSkin = slide.Name;
        slide.Add("striker", new(-5.2f, Bore, 0), Striker(), FineBevel);
        slide.Add("striker_spring", new(-7.2f, Bore, 0),
                (Shapes.Turned(Finish.SatinSteel, 16, (-7.46, 0.2), (-7.42, 0.26), (-6.95, 0.26)) - Shapes.Turned(Finish.Inside, 10, (-8, 0.1), (-6, 0.1))).Move(0, Bore), FineBevel)
            .AddSpring("striker_coil", new(-6.92f, Bore, 0), new(-6.92f + StrikerSpring, Bore, 0), 0.2f, 0.03f, 7);
        slide.Add("extractor", new(-2.6f, Bore, 1), Extractor(), FineBevel);
        slide.AddSpring("extractor_spring", new(-4.95f, Bore, 0.87f), new(-3.92f, Bore, 0.87f), 0.09f, 0.02f, 6);
        // Wide, and seen around the barrel whenever the slide is back: rounder than other springs.
        const float foot = 0.68f, wire = 0.055f;
        frame.Add("recoil_spring", new(foot, Bore, 0), () => Shapes.Wire(Finish.SpringSteel,
            [.. Shapes.Helix(foot, foot + RecoilSpring, 0.84f - wire, wire, turns: 9, steps: 18).Select(p => p + new Vector3(0, Bore, 0))], wire, sides: 5));
    }

    /// <summary>Round at its back, sloping like a chisel at its nose.</summary>
    private static Solid SlideShape(Finish finish, float margin) =>
        Shapes.Plate(finish, Outline.Rounded(margin, (-7.35, Rail, 0.1), (-7.5, 4.7, 0.8), (-6.4, Top, 0.6), (5.45, Top, 0.4), (6.95, 3.6, 0.25), (6.95, Rail, 0.2)), -2, 2)
        & Shapes.Bar(finish, Outline.Rounded(margin, (-SlideSide, 2, 0), (SlideSide, 2, 0), (SlideSide, 4.85, 0.45), (0.6, Top + 0.01, 0.3), (-0.6, Top + 0.01, 0.3), (-SlideSide, 4.85, 0.45)), -9, 9);

    private static Solid SlideBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid slide = SlideShape(steel, 0) - Grooves.Cut(-6.95, 3.4, 4.8, 6, floor: SlideSide - 0.1).OnBothSides;

        // Room for the frame's rails, and for the barrel with its spring. The hole in the nose is higher than wide, so that the slide can be lifted off.
        slide -= Shapes.Box(inner, -10, Rail - 1, 0.66, 4.95, Rail + 0.26, 0.95).OnBothSides;
        slide -= Shapes.Bar(inner, Outline.Rounded((-0.88, 2, 0), (0.88, 2, 0), (0.88, 5.2, 0.5), (-0.88, 5.2, 0.5)), Breech, 5.25);
        slide -= Shapes.Bar(inner, Outline.Rounded((-0.64, 3.28, 0.5), (0.64, 3.28, 0.5), (0.64, 5.25, 0.5), (-0.64, 5.25, 0.5)), 5.2, 8);

        // The striker's channel, open to the back, the hole for its tip, and the slot in which the sear holds its lug.
        slide -= (Shapes.Turned(inner, 16, (-9, 0.28), (-1.85, 0.28)) + Shapes.Turned(inner, 10, (-2, 0.1), (0, 0.1))).Move(0, Bore);
        slide -= Shapes.Box(inner, -5.3, 2, -0.16, Breech + 1, 3.62, 0.16) + Shapes.Box(inner, -9, 3.35, -0.16, -4.2, Bore, 0.16);

        // A groove for the ejector, and a notch for the hump of the trigger's bar, which only the closed slide leaves up.
        slide -= Shapes.Box(inner, -10, 2, -0.5, Breech + 1, 4.3, -0.26) + Shapes.Box(inner, -5.62, 2, 0.42, -4.86, 3.36, 0.7);

        // The port, open to the top and to the right, with the extractor behind it.
        slide -= Shapes.Plate(steel, Outline.Rounded((Breech - 0.04, 4.15, 0.1), (0.62, 4.15, 0.2), (0.62, 7, 0), (Breech - 0.04, 7, 0)), -0.25, 3);
        slide -= Shapes.Plate(inner, ExtractorSide(-0.03f), 0.8, 2) + Shapes.Turned(inner, 10, (-4.97, 0.1), (-3.9, 0.1)).Move(0, Bore, 0.87);

        // Fine grooves along the top take the shine off the line between the sights.
        for (int i = 0; i < 5; i++) slide = slide.Drawn(Shapes.Box(steel, -5.1, Top - 0.1, -0.44 + i * 0.2, 4.1, 7, -0.36 + i * 0.2), steel, Finish.Groove);
        slide = slide.Drawn(Shapes.Box(steel, -6.95, 3.24, -2, 6.7, 3.28, 2), steel, Finish.Groove)
            .Drawn(new Engraving("LOCKWORK", 3.6, 4.15, 0.42, isLeft: true), steel, Finish.Groove)
            .Drawn(new Engraving("POCKET MODEL - CAL 32", 3.6, 3.7, 0.22, isLeft: true), steel, Finish.Groove);

        return slide
            + Shapes.Plate(Finish.BlackSteel, Outline.Rounded((4.25, Top - 0.05, 0), (5.25, Top - 0.05, 0), (5.05, 5.8, 0.1), (4.55, 5.8, 0.08)), -0.13, 0.13)
            + (Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-6.3, Top - 0.1, 0), (-5.4, Top - 0.05, 0), (-5.55, 5.8, 0.08), (-6.2, 5.8, 0.05)), -0.45, 0.45)
                - Shapes.Box(Finish.BlackSteel, -7, 5.6, -0.11, -5, 7, 0.11));
    }

    /// <summary>
    /// A rod with a thin tip, and the lug that the sear holds. Its tail goes through the spring, and stands out of the slide's
    /// back while it is cocked.
    /// </summary>
    private static Solid Striker() => Shapes.Turned(Finish.PolishedSteel, 14,
            (-7.76, 0.04), (-7.72, 0.075), (-5.2, 0.075), (-5.19, 0.24), (-2.6, 0.24), (-2.5, 0.07), (-1.94, 0.07), (-1.9, 0.03)).Move(0, Bore)
        + Shapes.Box(Finish.PolishedSteel, -5.18, 3.4, -0.12, -4.95, Bore, 0.12);

    /// <summary>Lies in the right side and hooks over the rim of the case.</summary>
    private static Solid Extractor() => Shapes.Deck(Finish.DarkSteel, Outline.Corners(
        (-3.9, 0.84), (-1.35, 0.84), (-1.14, 0.76), (-1.12, 0.5), (-1.03, 0.42), (-0.92, 0.56), (-0.86, 0.9), (-1, 1.1), (-3.7, 1.1), (-3.9, 1.04)), 4, 5)
        & Shapes.Plate(Finish.DarkSteel, ExtractorSide(0), 0, 2);

    private static Vector2[] ExtractorSide(float margin) => Outline.Rounded(margin, (-3.9, 4.16, 0.12), (-0.85, 4.2, 0), (-0.85, 4.44, 0), (-3.9, 4.44, 0.12));
}
