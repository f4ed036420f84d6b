using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The bolt, with the slide below it that the forend draws, and the block that locks it in the receiver's roof.</summary>
public sealed partial class PumpShotgun
{
    /// <summary>How far the slide runs alone, and draws the locking block down.</summary>
    private const float Unlock = 0.45f;

    /// <summary>Room for the firing pin's spring.</summary>
    private const float PinSpring = 0.9f;

    private void AddBolt()
    {
        const Finish steel = Finish.SatinSteel, bright = Finish.PolishedSteel, dark = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(bright, Outline.Rounded((-1.1, 5.38, 0.45), (1.1, 5.38, 0.45), (1.1, 7.6, 0.45), (-1.1, 7.6, 0.45)), 3.5, 11.28)
            // Slanted like the receiver's back.
            - Shapes.Plate(bright, Outline.Corners((3, 6.7), (3.5, 6.8), (5.6, 7.7), (3, 8)), -2, 2)
            - (Shapes.Turned(inner, 12, (3, 0.17), (9.8, 0.17)) + Shapes.Turned(inner, 12, (9.7, 0.2), (9.9 + PinSpring, 0.2)) + Shapes.Turned(inner, 12, (9, 0.09), (12, 0.09))).Move(0, Bore)
            // For the locking block, wider where the slide reaches in.
            - Shapes.Plate(inner, Outline.Corners((7.25, 5), (9.47, 5), (9.47, 8), (7.75, 8)), -0.46, 0.46) - Shapes.Box(inner, 7.25, 5, -0.67, 9.47, 6.32, 0.67)
            // The ejector passes on the left. On the right lie extractor and plunger, open to the side.
            - Shapes.Box(inner, 3, 6.33, -2, 12, 6.77, -0.92) - Shapes.Box(inner, 9.9, Bore - 0.22, 0.88, 12, Bore + 0.22, 2) - Shapes.Box(inner, 8.3, Bore - 0.11, 0.88, 10, Bore + 0.11, 2)
            - KeeperPin(inner, -2);
        // Rings that the lathe has left.
        for (int i = 0; i < 5; i++) body = body.Drawn(Shapes.Box(Finish.Groove, 3.9 + i * 0.22, 5, -2, 3.97 + i * 0.22, 8, 2), bright, Finish.Groove);
        body = body.Drawn(new Engraving(Number, 5.7, 5.86, 0.32), bright, Finish.Groove);
        Part bolt = receiver.Add("bolt", new(7.5f, Bore, 0), body, Bevel);

        // Two runners, which pass the hammer on both sides. Slanted slots lead the block, lugs stand in notches of the forend's bars.
        Solid runner = Shapes.Plate(dark, Outline.Corners((4.6, 4.98), (10.7, 4.98), (11.2, 5.2), (11.2, 5.36), (9.35, 5.36), (9.35, 6.2), (7.75, 6.2), (7.75, 5.36), (4.6, 5.36)), 0.45, 0.64)
            - Shapes.Plate(dark, Outline.Corners((8.28, 6.4), (8.28, 5.83), (8.85, 5.26), (9.02, 5.43), (8.52, 5.95), (8.52, 6.4)), 0, 1)
            + Shapes.Box(dark, 9.05, 4.98, 0.6, 9.35, 5.12, 1.1);
        bolt.Add("bolt_slide", new(8, 5.2f, 0), runner.OnBothSides + Shapes.Box(dark, 10.3, 4.98, -0.5, 10.7, 5.3, 0.5), FineBevel);
        bolt.Add("locking_block", new(8.4f, 7, 0), Shapes.Plate(steel, Outline.Rounded((7.38, 5.8, 0), (9.35, 5.8, 0), (9.35, 8.1, 0.08), (7.89, 8.1, 0.08)), -0.42, 0.42) + Across(bright, new(8.4f, 5.92f, 0), 0.09, -0.64, 0.64, 10)
            - Shapes.Turned(inner, 12, (3, 0.17), (12, 0.17)).Move(0, Bore) - Shapes.Box(inner, 7, Bore, -0.17, 10, Bore + Unlock + 0.17, 0.17), FineBevel);

        bolt.Add("pin_keeper", new(5.2f, Bore + 0.15f, 1.1f), KeeperPin(steel, -0.88), FineBevel);
        Part pin = bolt.Add("firing_pin", new(7, Bore, 0), Shapes.Turned(bright, 12,
            (3.12, 0.1), (3.16, 0.14), (4.7, 0.14), (4.72, 0.06), (5.7, 0.06), (5.72, 0.13), (9.9, 0.13), (9.92, 0.07), (11.05, 0.07), (11.1, 0.04)).Move(0, Bore), FineBevel);
        pin.AddSpring("pin_spring", new(9.92f, Bore, 0), new(9.9f + PinSpring, Bore, 0), 0.17f, 0.025f, 7, plain: true);

        // Its hook lies around the round's rim.
        bolt.Add("extractor", new(10.1f, Bore, 1), Shapes.Deck(dark, Outline.Corners(
            (9.95, 0.92), (11.28, 0.92), (11.36, 1.15), (11.6, 1.15), (11.62, 1.05), (11.72, 1.05), (11.8, 1.18), (11.66, 1.27), (11.3, 1.27), (9.95, 1.09)), Bore - 0.2, Bore + 0.2), FineBevel);
        bolt.Add("extractor_plunger", new(9.2f, Bore, 0.98f), () =>
        {
            Mesh mesh = Mesh.From(Shapes.Turned(bright, 8, (9.3, 0.05), (9.5, 0.05), (9.52, 0.09), (9.88, 0.09), (9.94, 0.04)).Move(0, Bore, 0.98), bevel: 0);
            mesh.Add(Shapes.Wire(Finish.SpringSteel, [.. Shapes.Helix(8.35f, 9.5f, 0.07f, 0.018f, 7, 7).Select(p => p + new Vector3(0, Bore, 0.98f))], 0.018f, 3));
            return mesh;
        });

        // Across the bolt, beside the firing pin's waist.
        static Solid KeeperPin(Finish finish, double from) => Across(finish, new(5.2f, Bore + 0.15f, 0), 0.08, from, 1.12, 10);
    }
}
