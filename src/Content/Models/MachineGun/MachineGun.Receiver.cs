using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Riveted sheet steel around the carrier's way, with a block in front that holds the barrel.</summary>
public sealed partial class MachineGun
{
    /// <summary>Half the receiver's width, and how much wider the block in front is.</summary>
    private const float Side = 1.75f, Block = 0.13f;

    private static readonly Vector3 housingPin = new(4.6f, 2.4f, 0), drumAxle = new(-11.3f, 8.85f, 0), latchPin = new(14, 5.95f, -Side);

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        // Higher behind the cover: there the carrier's post leaves. Below lies the trigger's housing.
        Solid body = Shapes.Plate(steel, Outline.Rounded(
            (16.4, 2.45, 0), (16.4, 7.55, 0), (-10.05, 7.55, 0), (-10.05, 8.3, 0.25), (-13.9, 8.2, 0.5), (-14.9, 7.75, 0), (-14.9, 2.45, 0),
            (-9.95, 2.45, 0), (-9.95, 2.95, 0), (5.5, 2.95, 0), (5.5, 2.45, 0)), -Side, Side, radius: 0.09, steps: 1);
        body += Shapes.Plate(steel, Outline.Rounded((12.75, 2.6, 0), (16.32, 2.6, 0), (16.32, 7.4, 0), (13.6, 7.4, 0.5), (12.75, 6.3, 0.4)), -Side - Block, Side + Block);
        body += Shapes.Plate(steel, Outline.Corners((-14.82, 2.55), (-12.8, 2.55), (-13.5, 7.3), (-13.8, 7.6), (-14.82, 7.6)), -Side - 0.09, Side + 0.09);
        // Beads stiffen the sheet.
        body += Shapes.Plate(steel, Ended(-11.9, 6.15, 2.4, 6.5), -Side - 0.07, Side + 0.07);

        // Open to the back, and to the housing; the barrel comes in from the front, above the piston's hole.
        body -= Shapes.Box(inner, -16, 2.92, -1.3, 13.5, 7, 1.3) + Shapes.Turned(inner, 28, (13, 1.53), (17, 1.53)).Move(0, Bore)
            + Shapes.Box(inner, 13, 2.98, -0.95, 14.9, 4.7, 0.95) + Shapes.Turned(inner, 16, (14, 0.46), (17, 0.46)).Move(0, Piston);
        // Room for the bolt's horn, which turns aside.
        body -= Shapes.Turned(inner, 24, (11.6, 1.66), (13.4, 1.66)).Move(0, Bore);
        // A slot above for horn and post, a bed for the feed lever, and one for the tray; the belt comes over the left side.
        body -= Shapes.Box(inner, -9.8, 6, -0.68, 13.45, 9, 0.68) + Shapes.Box(inner, -16, 6.5, -0.32, -9, 7.98, 0.32) + Shapes.Box(steel, -9.75, 7.4, -1.5, 3.4, 9, 1.5)
            + Shapes.Box(inner, 3.35, 6, -1.3, 11.6, 9, 1.3) + Shapes.Box(steel, 3.35, 7.03, -3, 11.6, 9, 3) + Shapes.Box(steel, 3.35, 6.75, -3, 11.6, 9, -1.2);

        // On the right the port, and below it the slot of the handle, with a wide end to take it out.
        body -= Shapes.Plate(steel, Outline.Box(3.4, 4.7, 11.4, 6.6, radius: 0.3), 1, 3)
            + Shapes.Plate(steel, Ended(-2.5, 3.5, 10.6, 3.9), 1, 3) + Shapes.Plate(steel, Outline.Box(-2.5, 3.34, -0.8, 4.06), 1, 3);
        // On the left a field is milled for the number.
        body -= Shapes.Plate(steel, Outline.Box(-11.2, 3.75, 1.9, 5.6, radius: 0.25), -3, -Side + 0.06);
        body = body.Drawn(new Engraving("LOCKWORK  MG  0845", -0.2, 4.45, 0.5, isLeft: true), steel, Finish.SatinSteel)
            .Drawn(new Engraving("7.62", -11.2, 5.1, 0.42), steel, Finish.SatinSteel);

        // The hinge of the cover, a lug for the housing's pin, and ears for the sight.
        body += Shapes.Plate(steel, Outline.Circle(coverHinge.X, coverHinge.Y, 0.42, 14), -0.42, 0.42) + Shapes.Box(steel, 14.12, 7.4, -0.42, 14.88, 8.05, 0.42)
            + Shapes.Plate(steel, Outline.Box(4.1, 2.08, 5.75, 2.94), -0.44, 0.44)
            + Shapes.Plate(steel, Outline.Rounded((-13.6, 8, 0), (-10.4, 8, 0), (-10.75, 9.3, 0.35), (-12.2, 9.5, 0.4)), 0.55, 0.95).OnBothSides;
        return body - Pin(coverHinge, 0.15, 2) - Pin(housingPin, 0.18, 1) - Pin(drumAxle, 0.2, 2);
    }

    /// <summary>A long field with pointed ends.</summary>
    private static Vector2[] Ended(double x0, double y0, double x1, double y1)
    {
        double middle = (y0 + y1) / 2, half = middle - y0;
        return Outline.Corners((x0, middle), (x0 + half * 0.6, y0), (x1 - half * 0.6, y0), (x1, middle), (x1 - half * 0.6, y1), (x0 + half * 0.6, y1));
    }

    /// <summary>In rows along both sides, and around the block in front.</summary>
    private static IEnumerable<Solid> Rivets()
    {
        Solid rivet = Shapes.Turned(Finish.DarkSteel, 6, (-0.02, 0.15), (0.08, 0.1)).Turn(Vector3.UnitY, -90);
        for (int i = 0; i < 7; i++)
            foreach (double y in (double[])[3.2, 7.1])
            {
                Solid one = rivet.Move(-11.6 + i * 2.1, y, Side);
                yield return one;
                yield return one.Mirrored;
            }
        foreach (var (x, y) in ((double, double)[])[(13.3, 3.2), (15.7, 3.2), (15.7, 6.9), (14.1, 6.9)])
        {
            Solid one = rivet.Move(x, y, Side + Block);
            yield return one;
            yield return one.Mirrored;
        }
    }

    /// <summary>Around the piston as far as the wood reaches, with a saddle on which the barrel lies.</summary>
    private static Solid GasTube() =>
        (Shapes.Turned(Finish.DarkSteel, 20, (16.35, 0.64), (42.4, 0.64)) - Shapes.Turned(Finish.Inside, 16, (15, 0.46), (43, 0.46))).Move(0, Piston)
        + (Shapes.Plate(Finish.DarkSteel, Outline.Box(40.1, 2.8, 42.4, 5.4), -1.25, 1.25, radius: 0.1, steps: 1)
            - Shapes.Turned(Finish.Inside, 16, (39, 0.46), (48, 0.46)).Move(0, Piston) - Shapes.Turned(Finish.DarkSteel, 18, (39, 1.12), (48, 1.12)).Move(0, Bore));

    /// <summary>Walnut below the barrel, for the hand.</summary>
    private static Solid Forend()
    {
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((17.5, 2, 0.7), (40, 2, 0.7), (40, 4.6, 0.55), (17.5, 4.6, 0.55)), -1.75, 1.75, radius: 0.5)
            - Shapes.Turned(Finish.Inside, 16, (15, 0.67), (44, 0.67)).Move(0, Piston) - Shapes.Turned(Finish.Inside, 20, (15, 1.53), (44, 1.53)).Move(0, Bore)
            - Shapes.Turned(Finish.Inside, 20, (19.2, 1.64), (21.4, 1.64)).Move(0, Bore);
        return wood.Drawn(Shapes.Plate(Finish.LongCheckered, Outline.Box(18.7, 2.65, 38.8, 4.1, radius: 0.3), -5, 5), Finish.LongWalnut, Finish.LongCheckered);
    }

    private void AddSights()
    {
        const Finish black = Finish.BlackSteel;
        // The leaf's foot lies on the axle of the wheel that raises it.
        Solid leaf = Shapes.Plate(black, Outline.Rounded(
                (-12.75, 8.5, 0.1), (-12.4, 8.5, 0), (-12.4, 9.06, 0), (-10.9, 9.06, 0.08), (-10.9, 9.24, 0.05), (-12.4, 9.3, 0.1), (-12.45, 11.1, 0.05), (-12.75, 11.1, 0.05)), -0.48, 0.48)
            - Shapes.Box(black, -13, 9.7, -0.2, -12, 10.5, 0.2) - Shapes.Box(black, -13, 10.75, -0.13, -12, 12, 0.13);
        for (int i = 0; i < 5; i++) leaf = leaf.Drawn(Shapes.Box(Finish.White, -13, 9.5 + i * 0.25, 0.3, -12, 9.56 + i * 0.25, 1), black, Finish.White);
        receiver.Add("sight_leaf", new(-12.5f, 9.5f, 0), leaf, FineBevel);

        Solid wheel = Shapes.Turned(Finish.Knurled, 18, (0.98, 0.45), (1.04, 0.5), (1.4, 0.5), (1.46, 0.42)) + Shapes.Turned(Finish.SatinSteel, 12, (-1.05, 0.19), (1.1, 0.19));
        wheel = wheel.Drawn(Shapes.Turned(Finish.White, 12, (1.45, 0.3), (2, 0.3)) - Shapes.Turned(Finish.White, 12, (1, 0.24), (3, 0.24)), Finish.Knurled, Finish.White);
        receiver.Add("sight_drum", drumAxle, wheel.Turn(Vector3.UnitY, -90).Move(drumAxle.X, drumAxle.Y), FineBevel);
    }

    private void AddStock()
    {
        (Solid wood, Solid pad) = Woodwork.Stock(Outline.Rounded(
            (-15.3, 7.75, 0), (-20, 7.1, 2), (-36.1, 7.6, 0), (-36.1, -4.6, 0), (-31, -3.7, 1), (-22, 1.8, 5), (-15.3, 2.6, 0)), x => float.Lerp(1.55f, 1.95f, Math.Min(1, (-15 - x) / 18)), rows: 20);
        // A plate closes the receiver. The buffer looks out of it, in a tube in the wood.
        Solid plate = Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-14.93, 2.5, 0.2), (-14.93, 7.85, 0.2), (-15.35, 7.85, 0.2), (-15.35, 2.5, 0.2)), -1.7, 1.7)
            + Shapes.Box(Finish.DarkSteel, -15, 3, -1.2, -14.3, 6.9, 1.2);
        Solid room = Shapes.Turned(Finish.Inside, 16, (BufferEnd - 0.05, 0.68), (-14, 0.68)).Move(0, BufferY);
        Part stock = receiver.Add("stock", new(-20, 5, 0), () => Mesh.From(Bevel, wood - room, plate - room));
        stock.OwnSkin = stock.Name;
        stock.Add("butt_pad", new(-37, 1, 0), pad, FineBevel);

        // Rings that slide into each other take up the push of the carrier.
        (double, double)[] rings = [.. Enumerable.Range(0, 8).SelectMany(i => ((double, double)[])[(BufferEnd + 0.3 + i * 0.5, 0.63), (BufferEnd + 0.55 + i * 0.5, 0.5)])];
        Solid buffer = Shapes.Turned(Finish.SatinSteel, 12, [(BufferEnd, 0.3), .. rings, (-15.9, 0.3), (-13.3, 0.3), (-13.27, 0.55), (BufferFace, 0.55)]);
        stock.Add("buffer", new(BufferEnd, BufferY, 0), buffer.Move(0, BufferY), 0);
    }
}
