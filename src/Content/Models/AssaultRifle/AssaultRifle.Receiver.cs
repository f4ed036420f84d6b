using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class AssaultRifle
{
    /// <summary>Half the receiver's width, and half that of the hollow in it.</summary>
    private const float Side = 1.55f, Hollow = 1.25f;

    private static readonly Vector3 stockPin = new(-13.95f, 3.78f, 0);

    /// <summary>Where the piston's spring ends before a collar that presses it.</summary>
    private const float PistonCollar = 20;

    /// <summary>Across the barrel: sides that lean in above, below the rail.</summary>
    private static readonly Vector2[] section = Outline.Rounded(
        (-Side, 4.2, 0.04), (Side, 4.2, 0.04), (Side, 7.2, 0), (1.25, 8.05, 0), (-1.25, 8.05, 0), (-Side, 7.2, 0));

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, section, -12, 14.5);
        // A stronger front that holds the barrel, and two beads that stiffen the left side.
        body += Shapes.Plate(steel, Outline.Rounded((12.5, 4.25, 0.3), (14.48, 4.25, 0.15), (14.48, 7.05, 0.15), (12.5, 7.05, 0.3)), -Side - 0.13, Side + 0.13);
        body += Shapes.Plate(steel, Outline.Box(-10.6, 5.05, 11.6, 5.45, radius: 0.18), -Side - 0.08, -Side + 0.1);
        body += Shapes.Plate(steel, Outline.Box(-10.6, 5.85, 1.2, 6.25, radius: 0.18), -Side - 0.08, -Side + 0.1);

        // A lug below the front for the housing's cross pin. Open below and to the back; barrel and piston come in from the front.
        body += Shapes.Box(steel, 12.75, 3, -0.68, 13.5, 4.4, 0.68);
        body -= Shapes.Box(inner, -14, 3, -Hollow, 12, 7.6, Hollow) + Shapes.Box(inner, 11, 6.5, -Hollow, 13.15, 7.6, Hollow);
        body -= Shapes.Turned(inner, 24, (11, 1.36), (16, 1.36)).Move(0, Bore) + Shapes.Turned(inner, 12, (11, 0.36), (16, 0.36)).Move(0, Piston);

        // A bridge behind carries another one, which reaches into the stock.
        body += Shapes.Box(steel, -14.7, 3.36, -0.68, -11, 4.17, 0.68)
            + Shapes.Box(steel, -11.95, 4, -0.68, -11, 4.39, 0.68) + Shapes.Box(steel, -11.95, 4.2, -Hollow - 0.05, -11, 4.39, Hollow + 0.05);
        body -= Pin(frontPin, 0.21, 1) + Pin(rearPin, 0.21, 1) + Pin(stockPin, 0.21, 1);

        // The port on the right, and the slot of the charging handle on the left.
        body -= Shapes.Plate(steel, Outline.Box(5.2, 5.1, 12, 7.1, radius: 0.3), 1, 3);
        body -= Shapes.Plate(steel, Outline.Box(2.3, 6.3, 12.1, 7, radius: 0.3), -3, -1);
        // Behind the port a field is milled flat, with a bright plate for the number.
        body -= Shapes.Plate(steel, Outline.Box(-9.6, 4.95, 3.4, 7, radius: 0.4), Side - 0.09, 3);
        body -= Shapes.Plate(Finish.SatinSteel, Outline.Box(-8.9, 5.45, -4.1, 6.5, radius: 0.12), Side - 0.12, 3);
        // A ramp behind the port turns the cases away.
        body += Shapes.Plate(steel, Outline.Rounded((3.7, 5.2, 0), (5.1, 5.2, 0), (5.1, 7.05, 0), (4.3, 6.9, 0.2)), Side - 0.15, Side + 0.42, radius: 0.05);

        // Rivets join the sheet steel to the blocks inside.
        foreach (double x in (double[])[-9.8, -6.2, -2.6, 1]) body += Rivet(x, 4.6);
        body += Rivet(13, 4.75) + Rivet(13, 6.55) + Rivet(14, 5.65);
        return body.Drawn(new Engraving("LOCKWORK", 0.9, 6.55, 0.42, isLeft: true), steel, Finish.SatinSteel).Drawn(new Engraving("7-20418", -8.45, 5.72, 0.52), Finish.SatinSteel, Finish.Groove);

        Solid Rivet(double x, double y) => Shapes.Plate(steel, Outline.Circle(x, y, 0.15, 8), Side - 0.1, x > 12 ? Side + 0.18 : Side + 0.05).OnBothSides;
    }

    /// <summary>
    /// For each form a barrel with its gas block and front sight, and a railed bridge to the receiver; a handguard, and the
    /// piston between them.
    /// </summary>
    private void AddBarrels()
    {
        foreach (var (ending, muzzle, guard, _) in forms)
        {
            Part barrel = receiver.Add("barrel" + ending, new(muzzle, Bore, 0),
                () => Rail.On(Mesh.From(FineBevel, Barrel(muzzle, guard), GasBlock(guard + 1), Muzzles.Brake(muzzle, 1.15, 0.8, 0.4).Move(0, Bore),
                Shapes.Box(Finish.BlackSteel, 14.55, 7.78, -0.8, guard + 1.02, 8.06, 0.8)), 14.55, guard + 1.02, 8.03));
            // Barrels and magazines of all forms have a picture together, which leaves the rest of the steel sharp.
            barrel.OwnSkin = "barrel";
            Vector3 end = new(muzzle + 4.8f, Bore, 0);
            if (ending != "") barrel.Add("fx_flash" + ending, end, () => MuzzleFlash.At(end, 7));
        }
        foreach (var (ending, _, guard, _) in forms[..2])
        {
            receiver.Add("handguard" + ending, new(25, 5.5f, 0), () =>
            {
                Mesh mesh = Mesh.From(Handguard(guard), Bevel);
                mesh.Add(Mesh.From(HeatShield(guard), bevel: 0));
                return mesh;
            }).OwnSkin = "handguard";
            receiver.Add("gas_piston" + ending, new(20, Piston, 0), GasPiston(guard).Move(0, Piston), FineBevel);
        }
        receiver.AddSpring("piston_spring", new(14.55f, Piston, 0), new(PistonCollar, Piston, 0), 0.43f, 0.04f, 8, plain: true);
    }

    /// <summary>A rod whose collar presses the spring, and whose head has rings that keep the gas behind it.</summary>
    private static Solid GasPiston(float guard) => Shapes.Turned(Finish.PolishedSteel, 12,
        (13.06, 0.28), (13.1, 0.31), (PistonCollar, 0.31), (PistonCollar + 0.02, 0.45), (PistonCollar + 0.6, 0.45), (PistonCollar + 0.64, 0.24), (guard + 0.6, 0.24), (guard + 0.7, 0.42), (guard + 2.4, 0.42))
        .Drawn(Shapes.Box(Finish.Groove, guard + 1, -1, -1, guard + 1.12, 1, 1) + Shapes.Box(Finish.Groove, guard + 1.3, -1, -1, guard + 1.42, 1, 1), Finish.PolishedSteel, Finish.Groove);

    private static Solid Barrel(float end, float guard)
    {
        float hot = MathF.Floor((guard + 4.2f) / Paintwork.HeatLength) * Paintwork.HeatLength;
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.3f : 0.27f))];
        return (Shapes.Turned(steel, 22, (12.1, 1.3), (15.5, 1.3), (15.6, 1), (38, 0.85), (end, 0.8))
            - Shapes.Turned(inner, 18, (11, 1.08), (Breech, 1.08)) - Shapes.Turned(inner, 14, (12, 0.84), (13.34, 0.84))
            - Shapes.Turned(inner, 12, (12, 0.52), (16.6, 0.48), (17, 0.28)) - Shapes.Bar(inner, rifling, 16, 80)).Move(0, Bore)
            // Hottest where gas is taken out of it.
            .Drawn(Shapes.Box(steel, hot, 0, -2, hot + Paintwork.HeatLength, 9, 2), steel, Finish.HeatedSteel);
    }

    /// <summary>It leads gas up to the piston, and carries the front sight between two ears.</summary>
    private static Solid GasBlock(float x)
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid block = Shapes.Plate(steel, Outline.Rounded(
                (x, 4.3, 0.2), (x + 3, 4.3, 0.2), (x + 3, 7.5, 0.3), (x + 2.4, 8.3, 0.3), (x + 2.1, 10.7, 0.2), (x + 0.9, 10.7, 0.2), (x + 0.4, 8, 0.3), (x, 7.7, 0.2)), -0.95, 0.95, radius: 0.09, steps: 1)
            // Narrower above the piston, and open between the ears.
            - Shapes.Plate(steel, Outline.Corners((x - 1, 7.95), (x + 4, 7.95), (x + 4, 12), (x - 1, 12)), 0.62, 2).OnBothSides
            - Shapes.Box(steel, x - 1, 8.7, -0.36, x + 4, 12, 0.36)
            - Shapes.Turned(inner, 20, (x - 1, 0.84), (x + 4, 0.84)).Move(0, Bore) - Shapes.Turned(inner, 16, (x - 1, 0.48), (x + 4, 0.48)).Move(0, Piston);
        // Used gas leaves through holes on both sides; pins hold the block on the barrel.
        for (int i = 0; i < 3; i++) block = block.Drawn(Shapes.Plate(Finish.Groove, Outline.Circle(x + 1.75 + i * 0.42, Piston, 0.13, 12), -3, 3), steel, Finish.Groove);
        block += (Screws.Pin(x + 0.6, 4.62, 0.95, 0.14) + Screws.Pin(x + 2.4, 4.62, 0.95, 0.14)).OnBothSides;
        return block + Shapes.Deck(Finish.BlackSteel, Outline.Circle(x + 1.5, 0, 0.12, 8), 8.6, 10.4);
    }

    /// <summary>Walnut on both sides of the barrel and below it, with oval vents.</summary>
    private static Solid Handguard(float guard)
    {
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((14.6, 3.4, 0.7), (guard, 3.6, 0.8), (guard, 7.7, 0.6), (14.6, 7.7, 0.6)), -2.3, 2.3, radius: 0.45, steps: 3)
            - Shapes.Box(Finish.LongWalnut, 10, 4.02, -1.5, guard + 5, 9, 1.5);
        foreach (double x in Vents(guard)) wood -= Shapes.Plate(Finish.Inside, Outline.Corners(
            (x + 0.3, 5.2), (x + 2, 5.2), (x + 2.3, 5.42), (x + 2.3, 5.73), (x + 2, 5.95), (x + 0.3, 5.95), (x, 5.73), (x, 5.42)), -4, 4);
        // A fine line along each side.
        return wood - Shapes.Box(Finish.LongWalnut, 15.6, 4.75, 2.25, guard - 1.2, 4.83, 3).OnBothSides;
    }

    private static IEnumerable<double> Vents(float guard)
    {
        for (double x = 17; x < guard - 3; x += 3.4) yield return x;
    }

    /// <summary>Bright sheet steel in the wood keeps the heat off the hand; its own holes lie behind the vents.</summary>
    private static Solid HeatShield(float guard)
    {
        const Finish bright = Finish.PolishedSteel;
        Solid shield = Shapes.Box(bright, 14.75, 4.04, -1.48, guard - 0.15, 7.4, 1.48) - Shapes.Box(bright, 10, 4.12, -1.4, guard + 5, 9, 1.4);
        foreach (double x in Vents(guard))
            for (int i = 0; i < 2; i++) shield = shield.Drawn(Shapes.Plate(Finish.Groove, Outline.Circle(x + 0.7 + i * 0.9, 5.57, 0.2, 12), -4, 4), bright, Finish.Groove);
        return shield;
    }

    /// <summary>A frame of walnut with a rubber pad.</summary>
    private void AddStock()
    {
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded(
                (-13.05, 7.7, 0.6), (-36.05, 7.1, 0.6), (-36.75, -5.1, 0.6), (-32.5, -4.4, 1), (-20, 2.2, 4), (-13.05, 2.9, 0.6)), -1.5, 1.5, radius: 0.55)
            - Shapes.Plate(Finish.LongWalnut, Outline.Rounded((-21.5, 4.4, 0.6), (-32.6, 4.6, 0.8), (-33.2, -1.6, 0.7), (-24.5, 3, 1.2)), -3, 3);
        // A ferrule closes the front; the receiver's tail reaches in, and a pin goes through both.
        Solid ferrule = Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-13.05, 7.72, 0.3), (-13.6, 7.7, 0.12), (-13.6, 2.85, 0.12), (-13.05, 2.9, 0.3)), -1.56, 1.56, radius: 0.1);
        Solid room = Shapes.Box(Finish.Inside, -15, 3.33, -0.72, -13, 4.22, 0.72) + Pin(stockPin, 0.21, 2);
        Part stock = receiver.Add("stock", new(-20, 5, 0), () => Mesh.From(Bevel, wood - Shapes.Box(Finish.Inside, -13.6, 0, -2, -13, 9, 2) - room, ferrule - room));
        stock.OwnSkin = stock.Name;
        receiver.Add("stock_pin", stockPin, Pin(stockPin, 0.2, 1.58) + PinHead(stockPin, 1.55), FineBevel);

        Solid pad = Shapes.Plate(Finish.Rubber, Outline.Rounded((-36.08, 7.08, 0.45), (-37.4, 6.95, 0.6), (-38.1, -4.95, 0.6), (-36.78, -5.08, 0.45)), -1.5, 1.5, radius: 0.4);
        for (int i = 0; i < 9; i++) pad = pad.Drawn(Shapes.Box(Finish.Groove, -39, 5.4 - i * 1.15, -2, -37.45 - i * 0.066, 5.6 - i * 1.15, 2), Finish.Rubber, Finish.Groove);
        stock.Add("butt_pad", new(-37, 1, 0), pad, FineBevel);
    }
}
