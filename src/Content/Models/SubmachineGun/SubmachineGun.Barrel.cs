using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The barrel lies loose in the receiver. A drilled jacket holds it by its collar, and a nut holds the jacket.</summary>
public sealed partial class SubmachineGun
{
    private const int NutTeeth = 24;

    private void AddBarrel()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.46f : 0.43f))];
        Solid barrel = Shapes.Turned(steel, 26, (Breech + 0.12, 1.2), (13.5, 1.2), (13.52, 0.82), (16.1, 0.82), (16.12, 1.42), (16.4, 1.42), (16.42, 0.8),
                (Muzzle - 0.08, 0.75), (Muzzle, 0.67))
            - Shapes.Turned(inner, 20, (9, 0.76), (9.7, 0.76), (10.3, 0.5), (11.9, 0.5)) - Shapes.Bar(inner, rifling, 11.8, 33)
            // The round comes up a ramp; beside it the extractor has room.
            - Shapes.Turned(Finish.PolishedSteel, 14, (-1.5, 0.54), (1.4, 0.5)).Turn(Vector3.UnitZ, 15).Move(10, -0.42) - Shapes.Box(inner, 9, -0.26, 0.3, 10.02, 0.26, 1);
        // Shots have coloured it where it leaves the jacket, and the last piece has a thread.
        barrel = barrel.Drawn(Shapes.Box(steel, Paintwork.HeatLength * 6, -2, -2, Paintwork.HeatLength * 7, 2, 2), steel, Finish.HeatedSteel);
        for (int i = 0; i < 6; i++) barrel = barrel.Drawn(Shapes.Box(Finish.Groove, 29.4 + i * 0.17, -2, -2, 29.47 + i * 0.17, 2, 2), steel, Finish.Groove);
        receiver.Add("barrel", new(20, Bore, 0), barrel.Move(0, Bore), FineBevel);

        // It stays on the jacket as a loose ring: the front sight doesn't let it by.
        Part jacket = receiver.Add("barrel_jacket", new(20, Bore, 0), () => Mesh.From(FineBevel, Jacket().Move(0, Bore), FrontSight()));
        Vector2[] teeth = [.. Enumerable.Range(0, NutTeeth * 2).Select(i => (Angle: MathF.PI * i / NutTeeth, Radius: i % 2 == 0 ? 1.88f : 2.04f))
            .Select(p => p.Radius * new Vector2(MathF.Cos(p.Angle), MathF.Sin(p.Angle)))];
        Solid nut = Shapes.Bar(Finish.SatinSteel, teeth, 15.43, 17.1) - Shapes.Turned(inner, 24, (15, 1.67), (16.82, 1.67)) - Shapes.Turned(inner, 24, (16, 1.58), (18, 1.58));
        jacket.Add("barrel_nut", new(16.3f, Bore, 0), nut.Move(0, Bore), FineBevel);
        receiver.Add("suppressor", new(36, Bore, 0), Muzzles.Suppressor(28.2, 47, 1.75, 0.76).Move(0, Bore), FineBevel);
    }

    /// <summary>Twelve flat sides, with vents in every other.</summary>
    private static Solid Jacket()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid jacket = Shapes.Turned(steel, 12, (16.7, 1.55), (27.15, 1.55), (27.6, 1.25)) + Shapes.Turned(steel, 24, (16.43, 1.64), (16.8, 1.64))
            - Shapes.Turned(inner, 12, (16, 1.25), (26.9, 1.25)) - Shapes.Turned(inner, 20, (26, 0.84), (28, 0.84));
        for (int side = 0; side < 6; side++)
            for (int i = 0; i < 4 - side % 2; i++)
            {
                double x = 17.8 + side % 2 * 1.15 + i * 2.3;
                jacket = jacket.Drawn(Vent(Finish.SatinSteel, x, 0.07), steel, Finish.SatinSteel) - Vent(inner, x, 0);

                Solid Vent(Finish finish, double x, double rim) =>
                    Shapes.Plate(finish, Outline.Box(x - rim, -0.28 - rim, x + 1.7 + rim, 0.28 + rim, radius: 0.27 + rim), 1, 3).Turn(Vector3.UnitX, side * 60);
            }
        return jacket;
    }

    /// <summary>A post between two ears.</summary>
    private static Solid FrontSight()
    {
        const Finish black = Finish.BlackSteel;
        return Shapes.Plate(black, Outline.Rounded((24.9, 6.65, 0), (27, 6.65, 0), (26.8, 7.15, 0.1), (25.2, 7.15, 0.1)), -0.55, 0.55)
            + Shapes.Plate(black, Outline.Rounded((25.5, 7.1, 0), (26.6, 7.1, 0), (26.3, 8.25, 0), (26, 8.25, 0)), -0.1, 0.1)
            + Shapes.Plate(black, Outline.Rounded((25.2, 7.1, 0), (26.8, 7.1, 0), (26.75, 8.5, 0.25), (25.7, 8.5, 0.25)), 0.36, 0.54).OnBothSides;
    }
}
