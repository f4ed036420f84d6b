using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class SubmachineGun
{
    /// <summary>Across the receiver, seen from behind.</summary>
    private static Vector2[] Section(double margin = 0) => Outline.Rounded(
        (-1.75 + margin, 3.45, 0.2), (1.75 - margin, 3.45, 0.2), (1.75 - margin, 7.4 - margin, 0.7), (-1.75 + margin, 7.4 - margin, 0.7));

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, Section(), -10.8, 15.4) - Shapes.Plate(steel, Outline.Corners((13.9, 7.6), (15.6, 6.2), (15.6, 8), (13.9, 8)), -3, 3);
        body += Shapes.Turned(Finish.SatinSteel, 28, (15.3, 1.58), (16.08, 1.58)).Move(0, Bore);

        // The bolt's way, the barrel's seat, and what reaches in from below.
        body -= (Shapes.Turned(inner, 28, (-12, 1.5), (13.6, 1.5)) + Shapes.Turned(inner, 28, (13, 1.22), (17, 1.22))).Move(0, Bore);
        body -= Shapes.Box(inner, 5.85, 3, -1.14, 9.38, 4.6, 1.14) + Shapes.Box(inner, -5.6, 3, -0.3, -3.4, 4.6, 0.3);

        // The port on the right, and the slot of the bolt's handle on the left.
        body -= Shapes.Plate(steel, Outline.Box(4.9, 4.5, 10, 6.55, radius: 0.3), 0.5, 3);
        body -= Shapes.Plate(steel, Outline.Box(-0.9, 6.04, 7.9, 6.46, radius: 0.2), -3, -0.5);

        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-8.6, 7.3, 0), (-5.4, 7.3, 0), (-5.9, 8.3, 0.15), (-8.1, 8.5, 0.15)), -0.7, 0.7)
            - Shapes.Box(Finish.BlackSteel, -9, 7.95, -0.15, -5, 9, 0.15);
        return body + sight;
    }

    /// <summary>The barrel slides in from the front, and a perforated jacket holds it like a nut.</summary>
    private void AddBarrel()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.46f : 0.43f))];
        receiver.Add("barrel", new(20, Bore, 0), (Shapes.Turned(steel, 26, (Breech + 0.12, 1.2), (13.5, 1.2), (13.52, 0.82), (16.1, 0.82), (16.12, 1.42), (16.55, 1.42), (16.57, 0.8),
            (Muzzle - 0.08, 0.75), (Muzzle, 0.67))
            - Shapes.Turned(inner, 20, (9, 0.76), (9.7, 0.76), (10.3, 0.5), (11.9, 0.5)) - Shapes.Bar(inner, rifling, 11.8, 33)).Move(0, Bore), FineBevel);

        Solid nut = Shapes.Bar(Finish.SatinSteel, [.. Outline.Circle(0, 0, 1.98, 32).Select((p, i) => p * (i % 2 == 0 ? 1 : 0.965f))], 15.43, 16.95)
            - Shapes.Turned(inner, 28, (15, 1.6), (16.11, 1.6)) - Shapes.Turned(inner, 24, (16, 1.45), (16.58, 1.45)) - Shapes.Turned(inner, 20, (16, 0.85), (18, 0.85));
        // Twelve flat sides, with vents in every other.
        Solid jacket = Shapes.Bar(Finish.DarkSteel, Outline.Circle(0, 0, 1.74, 12), 16.9, 27.6) - Shapes.Turned(inner, 12, (16.8, 1.42), (26.9, 1.42))
            - Shapes.Turned(inner, 20, (26, 0.84), (28, 0.84));
        for (int side = 0; side < 6; side++)
            for (int i = 0; i < 4 - side % 2; i++)
                jacket -= Shapes.Plate(inner, Outline.Box(17.8 + side % 2 * 1.15 + i * 2.3, -0.3, 19.5 + side % 2 * 1.15 + i * 2.3, 0.3, radius: 0.28), 1, 3).Turn(Vector3.UnitX, side * 60);
        Solid sight = Shapes.Plate(Finish.BlackSteel, Outline.Rounded((25.2, 6.85, 0), (27.4, 6.85, 0), (26.9, 8.4, 0.15), (26.3, 8.4, 0.1)), -0.3, 0.3);
        receiver.Add("barrel_jacket", new(20, Bore, 0), () => Mesh.From(FineBevel, nut.Move(0, Bore), jacket.Move(0, Bore), sight));
        receiver.Add("suppressor", new(36, Bore, 0), Muzzles.Suppressor(28.2, 47, 1.75, 0.76).Move(0, Bore), FineBevel);

        // Its lid hangs open below the port; closed, it keeps the bolt from running.
        Vector3 lid = new(7.4f, 4.25f, 1.84f);
        receiver.Add("dust_cover", lid, (Shapes.Plate(Finish.BlackSteel, Outline.Box(4.75, 0, 10.15, 2.45, radius: 0.25), 0, 0.12)
            + Enumerable.Range(0, 3).Select(i => Shapes.Box(Finish.BlackSteel, 5.3, 0.55 + i * 0.6, 0.1, 9.6, 0.8 + i * 0.6, 0.18)).Aggregate((a, b) => a + b)
            + Shapes.Turned(Finish.SatinSteel, 10, (4.75, 0.13), (10.15, 0.13))).Turn(Vector3.UnitX, CoverOpen).Move(0, lid.Y, lid.Z), FineBevel);
    }

    private void AddStock()
    {
        const Finish steel = Finish.DarkSteel, satin = Finish.SatinSteel;
        Solid knuckles = Knuckle(3.6, 4.55) + Knuckle(6.25, 7.2);
        Solid cap = Shapes.Bar(satin, Section(), -12.08, -10.83) + Shapes.Turned(satin, 28, (-10.9, 1.47), (-10.62, 1.47)).Move(0, Bore)
            - Shapes.Deck(satin, Outline.Circle(hinge.X, hinge.Z, 0.47, 16), 4.56, 6.24);
        Part end = receiver.Add("end_cap", new(-11.5f, Bore, 0), () => Mesh.From(Bevel, cap, knuckles, Shapes.Turned(Finish.PolishedSteel, 12, (-10.7, 0.26), (-7, 0.26), (-6.9, 0.16)).Move(0, Bore)));

        Solid block = Shapes.Plate(satin, Outline.Rounded((-12.12, 3.7, 0.3), (-12.12, 7, 0.3), (-13.9, 7, 0.4), (-13.9, 3.7, 0.4)), -1.5, 0.95, radius: 0.1) + Knuckle(4.58, 6.22)
            + Shapes.Box(satin, -12.8, 4.58, hinge.Z, -12.12, 6.22, -1.4);
        Solid tube = Shapes.Turned(steel, 16, (-33.3, 0.5), (-13.7, 0.5)).Move(0, 6.1);
        Solid cheek = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((-19, 5.15, 0.6), (-30.7, 5.15, 0.6), (-30.4, 7.05, 0.6), (-19.3, 7.05, 0.6)), -0.95, 0.95, radius: 0.42, steps: 3);
        Solid pad = Shapes.Plate(Finish.Rubber, Outline.Rounded((-32.8, 7.2, 0.5), (-34.4, 7.1, 0.5), (-35.1, -4.3, 0.5), (-33.5, -4.5, 0.5)), -1.1, 1.1, radius: 0.35, steps: 3);
        end.Add("stock", hinge, () =>
        {
            Mesh mesh = Mesh.From(Bevel, block, tube, cheek, pad);
            mesh.Add(Shapes.Wire(steel, [new(-13.5f, 4.4f, 0), new(-15.6f, 4.2f, 0), new(-17, 3.9f, 0), new(-18.2f, 3.42f, 0), new(-33.6f, -2.7f, 0)], 0.42f, 12));
            return mesh;
        });

        static Solid Knuckle(double from, double to) => Shapes.Deck(satin, Outline.Circle(hinge.X, hinge.Z, 0.42, 16), from, to);
    }
}
