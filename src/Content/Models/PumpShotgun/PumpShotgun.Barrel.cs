using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Barrel and magazine tube, with what lies in the tube and on it.</summary>
public sealed partial class PumpShotgun
{
    /// <summary>Where the tube ends, and the spring, which leans on its cap.</summary>
    private const float TubeEnd = 47.8f, SpringEnd = 48.5f;

    /// <summary>Rear end of the follower in the empty tube, and the way from round to round.</summary>
    private const float FollowerX = 12.45f, RoundPitch = 5.9f;

    private void AddTube()
    {
        const Finish inner = Finish.Inside;
        receiver.Add("magazine_tube", new(30, Tube, 0), (Shapes.Turned(Finish.DarkSteel, 28, (12.45, 1.26), (TubeEnd, 1.26)) - Shapes.Turned(inner, 24, (12, 1.14), (50, 1.14))).Move(0, Tube), FineBevel);

        Solid cap = Shapes.Turned(Finish.SatinSteel, 30, (47.55, 1.5), (47.7, 1.6), (48, 1.6), (48.05, 1.52), (49.1, 1.52), (49.15, 1.6), (49.4, 1.6), (49.7, 1.3), (49.8, 0.7)) - Shapes.Turned(inner, 24, (47, 1.28), (48.6, 1.28));
        for (int i = 0; i < 30; i++) cap = cap.Drawn(Shapes.Box(Finish.Groove, 48.08, 1, -0.05, 49.08, 2, 0.05).Turn(Vector3.UnitX, i * 12), Finish.SatinSteel, Finish.Groove);
        receiver.Add("magazine_cap", new(48.5f, Tube, 0), cap.Move(0, Tube), FineBevel);

        // It leads the spring, and keeps the follower in when that is drawn out.
        receiver.Add("spring_ring", new(47, Tube, 0), (Shapes.Turned(Finish.Brass, 20, (46.5, 1.13), (47.75, 1.13)) - Shapes.Turned(Finish.Brass, 20, (46, 0.95), (48, 0.95))).Move(0, Tube), FineBevel);
        // The tube is empty at rest: the follower has come back to its mouth, and takes the rounds along.
        Part follower = receiver.Add("follower", new(FollowerX, Tube, 0),
            (Shapes.Turned(Finish.RedPaper, 22, (FollowerX, 0.98), (FollowerX + 0.12, 1.08), (FollowerX + 1.6, 1.08))
            - Shapes.Turned(Finish.RedPaper, 16, (FollowerX + 0.35, 0.92), (20, 0.92))).Move(0, Tube), FineBevel);
        for (int i = 2; i <= Rounds + 1; i++)
        {
            float x = FollowerX - 0.05f - RoundPitch * (i - 1);
            follower.Add($"round{i}", new(x, Tube, 0), Cartridge.Gauge12.Whole(12).Move(x, Tube), 0);
        }
        // Rounds on their way in from below; each then becomes the one in the tube.
        for (int i = 2; i <= Rounds + 1; i++) receiver.Add($"fx_load{i}", new(6.4f, Tube, 0), Cartridge.Gauge12.Whole(12).Move(6.4, Tube), 0);
        receiver.AddSpring("magazine_spring", new(SpringEnd, Tube, 0), new(FollowerX + 0.4f, Tube, 0), 0.88f, 0.06f, 24);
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

    private void AddBarrel()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Solid barrel = Shapes.Turned(steel, 32, (Breech, 1.35), (19, 1.35), (29, 1.12), (61.9, 1.08), (62, 1)).Move(0, Bore)
            - Shapes.Turned(inner, 24, (11, 1.05), (18, 1.05), (19, 0.93), (61.95, 0.93), (62.1, 0.98)).Move(0, Bore)
            // For a round that comes up, and for the extractor.
            - Shapes.Box(inner, 11, 4.6, -0.3, 11.9, 5.6, 0.3) - Shapes.Box(inner, 11, Bore - 0.28, 0.8, 11.9, Bore + 0.28, 2);
        barrel = barrel.Drawn(new Engraving("LOCKWORK 12 GAUGE", 24.4, Bore - 0.1, 0.42, isLeft: true), steel, Finish.SatinSteel);
        // A ring around the tube, which the cap holds. A ball in its face keeps the cap from turning.
        Solid ring = Shapes.Turned(steel, 28, (46.1, 1.5), (46.2, 1.6), (47.4, 1.6), (47.5, 1.5)).Move(0, Tube)
            + Shapes.Plate(steel, Outline.Rounded((46.1, 5, 0), (47.5, 5, 0), (47.5, 5.8, 0), (46.1, 5.8, 0)), -0.55, 0.55) - Shapes.Turned(inner, 28, (45, 1.28), (49, 1.28)).Move(0, Tube);
        Solid ball = Shapes.Turned(Finish.PolishedSteel, 8, (47.4, 0.14), (47.52, 0.13), (47.6, 0.05)).Move(0, Tube + 1.75);
        // A bead of brass to aim by.
        Solid bead = Shapes.Deck(Finish.BlackSteel, Outline.Circle(60.9, 0, 0.15, 10), 7.4, 7.75) + Shapes.Turned(Finish.Brass, 12, [.. Enumerable.Range(0, 8).Select(i => Math.SinCos(Math.PI * (i + 0.1) / 7.2)).Select(p => (60.9 - p.Cos * 0.24, p.Sin * 0.24))]).Move(0, 7.9);
        Part part = receiver.Add("barrel", new(36, Bore, 0), () =>
        {
            Mesh mesh = Mesh.From(Bevel, barrel, ring);
            mesh.Add(Mesh.From(bevel: 0, ball, bead));
            mesh.Add(Swivel(46.8f, 2.2f));
            return mesh;
        });
        part.OwnSkin = part.Name;

        // A heat shield that can be put over it.
        Solid shield = Shapes.Bar(Finish.BlackSteel, ShieldSection(0), 17, 44) - Shapes.Bar(Finish.Inside, ShieldSection(0.12f), 16, 45);
        for (int i = 0; i < 10; i++)
            foreach (float turn in (float[])[45, 0, -45])
                shield -= Shapes.Deck(Finish.Groove, Outline.Box(18.6 + i * 2.5, -0.3, 20.3 + i * 2.5, 0.3, radius: 0.28), 1, 3).Turn(Vector3.UnitX, turn);
        part.Add("heat_shield", new(30, Bore, 0), shield.Move(0, Bore), FineBevel);
    }

    /// <summary>Half an octagon over the barrel, so that each row of vents lies in a flat face.</summary>
    private static Vector2[] ShieldSection(float margin)
    {
        double near = 0.66 - margin * 0.41, far = 1.62 - margin;
        return Outline.Corners((far, -0.5 - margin), (far, near), (near, far), (-near, far), (-far, near), (-far, -0.5 - margin));
    }
}
