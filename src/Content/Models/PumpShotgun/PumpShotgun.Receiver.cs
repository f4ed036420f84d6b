using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class PumpShotgun
{
    /// <summary>Half the width of the receiver, and of the hollow in it.</summary>
    private const float Side = 1.72f, Hollow = 1.3f;

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded(
            (15, 2.3, 0.2), (15, 7.95, 0.25), (13, 8.15, 0.5), (-5.2, 8.15, 0.8), (-6.8, 6.9, 0.5), (-6.8, 2.05, 0.2)), -Side, Side, radius: 0.18);

        // Open below for the trigger group and the rounds, with holes for barrel and tube in front.
        body -= Shapes.Plate(inner, Outline.Corners((-6.1, 1), (-6.1, 7), (-5.4, 7.75), (11.9, 7.75), (11.9, 1)), -Hollow, Hollow);
        body -= Shapes.Turned(inner, 28, (11, 1.38), (16, 1.38)).Move(0, Bore) + Shapes.Turned(inner, 28, (11, 1.28), (16, 1.28)).Move(0, Tube);
        // The forend's bars pass between the two.
        body -= Shapes.Box(inner, 11, 4.98, 0.66, 16, 5.45, 1.34).OnBothSides;

        // The port on the right, and the seat of the locking block in the roof.
        body -= Shapes.Plate(steel, Outline.Rounded((4.4, 5.5, 0.4), (11.5, 5.5, 0.4), (11.5, 7.4, 0.4), (4.4, 7.4, 0.4)), 1, 3);
        body -= Shapes.Box(inner, 7.6, 7.5, -0.7, 9.55, 8, 0.7);

        // Two pins hold the trigger group.
        return body + (Screws.Pin(-1.9, 2.62, Side, 0.22) + Screws.Pin(3.7, 2.62, Side, 0.22)).OnBothSides;
    }

    /// <summary>Half an octagon over the barrel, so that each row of vents lies in a flat face.</summary>
    private static System.Numerics.Vector2[] ShieldSection(float margin)
    {
        double near = 0.66 - margin * 0.41, far = 1.62 - margin;
        return Outline.Corners((far, -0.5 - margin), (far, near), (near, far), (-near, far), (-far, near), (-far, -0.5 - margin));
    }

    private const float TubeEnd = 47.8f;

    private void AddTube()
    {
        Solid tube = Shapes.Turned(Finish.DarkSteel, 32, (12.2, 1.26), (TubeEnd, 1.26)) - Shapes.Turned(Finish.Inside, 28, (12, 1.14), (50, 1.14));
        receiver.Add("magazine_tube", new(30, Tube, 0), tube.Move(0, Tube), FineBevel);
        Solid cap = Shapes.Turned(Finish.SatinSteel, 28, (47.55, 1.42), (49.1, 1.42), (49.4, 1.2)) - Shapes.Turned(Finish.Inside, 24, (47, 1.28), (48.6, 1.28));
        for (int i = 0; i < 14; i++) cap -= Shapes.Box(Finish.Groove, 47.9, 1.34, -0.08, 48.9, 2, 0.08).Turn(System.Numerics.Vector3.UnitX, i * 360f / 14);
        receiver.Add("magazine_cap", new(48.5f, Tube, 0), cap.Move(0, Tube), FineBevel);

        // The tube is empty at rest: the follower has come back to its mouth, and takes the rounds along.
        Part follower = receiver.Add("follower", new(FollowerX, Tube, 0),
            (Shapes.Turned(Finish.Brass, 24, (FollowerX, 1), (FollowerX + 0.1, 1.06), (FollowerX + 1.2, 1.06))
            - Shapes.Turned(Finish.Inside, 18, (FollowerX + 0.3, 0.9), (20, 0.9))).Move(0, Tube), FineBevel);
        for (int i = 2; i <= Rounds + 1; i++)
        {
            float x = FollowerX - 0.05f - RoundPitch * (i - 1);
            follower.Add($"round{i}", new(x, Tube, 0), Cartridge.Gauge12.Whole(12).Move(x, Tube), 0);
        }
        // Rounds on their way in from below; each then becomes the one in the tube.
        for (int i = 2; i <= Rounds + 1; i++) receiver.Add($"fx_load{i}", new(6.4f, Tube, 0), Cartridge.Gauge12.Whole(12).Move(6.4, Tube), 0);
        receiver.AddSpring("magazine_spring", new(TubeEnd - 0.1f, Tube, 0), new(FollowerX + 0.4f, Tube, 0), 0.86f, 0.06f, 26);
    }

    /// <summary>A lamp that is clamped to the tube.</summary>
    private void AddLight()
    {
        Solid lamp = Shapes.Turned(Finish.BlackSteel, 24, (41.6, 0.7), (41.8, 0.85), (47.9, 0.85), (48.5, 1.12), (50, 1.12), (50.2, 1.05))
            - Shapes.Turned(Finish.PolishedSteel, 20, (49.3, 0.5), (51, 1))
            + Shapes.Turned(Finish.Glass, 20, (49.5, 0.95), (49.62, 0.95));
        Solid clamp = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((43.2, 1.2, 0.2), (45.4, 1.2, 0.2), (45.4, 5.1, 0.3), (43.2, 5.1, 0.3)), -1.5, 1.5, radius: 0.12)
            - Shapes.Turned(Finish.Inside, 28, (40, 1.28), (50, 1.28)).Move(0, Tube);
        receiver.Add("light", new(45, 1.5f, 0), () => Mesh.From(FineBevel, lamp.Move(0, 1.05), clamp));
    }

    /// <summary>Rear end of the follower in the empty tube, and the way from round to round.</summary>
    private const float FollowerX = 12.4f, RoundPitch = 5.9f;

    private void AddBarrel()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Solid barrel = Shapes.Turned(steel, 36, (Breech, 1.35), (19, 1.35), (29, 1.12), (61.9, 1.08), (62, 1)).Move(0, Bore)
            - Shapes.Turned(inner, 28, (11, 1.05), (18, 1.05), (19, 0.93), (61.95, 0.93), (62.1, 0.98)).Move(0, Bore)
            - Shapes.Box(inner, 11, 4.6, -0.3, 11.9, 5.6, 0.3);
        // A ring around the tube, which the cap holds.
        Solid ring = Shapes.Plate(steel, Outline.Rounded((46.1, 2.3, 0.15), (47.5, 2.3, 0.15), (47.5, 5.8, 0), (46.1, 5.8, 0)), -1.45, 1.45, radius: 0.1)
            - Shapes.Turned(inner, 30, (45, 1.3), (49, 1.3)).Move(0, Tube) - Shapes.Bar(steel, Outline.Corners((0.75, 8), (2, 8), (2, 1), (1.45, 1), (1.45, 4.2)), 45, 49).OnBothSides;
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((59.4, 7.5, 0), (61.4, 7.5, 0), (60.9, 8.5, 0.1), (60.5, 8.5, 0.08)), -0.18, 0.18);
        Part part = receiver.Add("barrel", new(36, Bore, 0), () => Mesh.From(Bevel, barrel + sight, ring));
        part.OwnSkin = part.Name;

        // A heat shield that can be put over it.
        Solid shield = Shapes.Bar(Finish.BlackSteel, ShieldSection(0), 17, 44) - Shapes.Bar(Finish.Inside, ShieldSection(0.12f), 16, 45);
        for (int i = 0; i < 10; i++)
            foreach (float turn in (float[])[45, 0, -45])
                shield -= Shapes.Deck(Finish.Groove, Outline.Box(18.6 + i * 2.5, -0.3, 20.3 + i * 2.5, 0.3, radius: 0.28), 1, 3).Turn(System.Numerics.Vector3.UnitX, turn);
        part.Add("heat_shield", new(30, Bore, 0), shield.Move(0, Bore), FineBevel);
    }
}
