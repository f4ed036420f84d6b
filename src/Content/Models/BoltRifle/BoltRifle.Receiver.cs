using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What stands still: receiver and barrel, with the plate between them and the lever that ends the bolt's way.</summary>
public sealed partial class BoltRifle
{
    /// <summary>The receiver's ends, and where its bridge over the bolt begins. Behind that the bolt lies open on a low tail.</summary>
    private const float Tail = -4.9f, Bridge = 1.55f, Front = 18, TailTop = 3.72f;

    /// <summary>Screws for the scope's base, and those through stock and guard.</summary>
    private const float BaseScrewRear = 2.62f, BaseScrewFront = 16.35f, GuardScrewRear = -4.1f, GuardScrewFront = 16;

    /// <summary>On receiver and bolt, which were fitted to each other.</summary>
    private const string Number = "0604";

    private static readonly Vector2 groupPinRear = new(-3.17f, 3.16f), groupPinFront = new(3.58f, 3.26f), stopPin = new(2.75f, -1.86f);

    /// <summary>Seen from above: its tail grows narrow. A margin is for the bed in the stock.</summary>
    private static Vector2[] Plan(double margin = 0) => Outline.Rounded(
        (Front + margin, 1.6 + margin, 0), (Front + margin, -1.6 - margin, 0), (-1.2, -1.6 - margin, 1), (Tail - margin, -1 - margin, 0.6), (Tail - margin, 1 + margin, 0.6), (-1.2, 1.6 + margin, 1));

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, Outline.Rounded((-1.6, 3.05, 0.12), (1.6, 3.05, 0.12), (1.6, 5.25, 0.4), (1, 6.25, 0.3), (-1, 6.25, 0.3), (-1.6, 5.25, 0.4)), Tail - 1, Front)
            & Shapes.Deck(steel, Plan(), 0, 9);
        body -= Shapes.Plate(steel, Outline.Rounded((-9, TailTop, 0), (Bridge, TailTop, 0), (Bridge, 5.5, 0.2), (Bridge + 0.7, 7, 0), (-9, 7, 0)), -3, 3);

        // The bolt's way, with room for its lugs to both sides and to turn before the barrel, and the barrel's seat.
        body -= (Shapes.Turned(inner, 28, (-6, 0.92), (14, 0.92)) + Shapes.Turned(inner, 28, (13.42, 1.22), (14.52, 1.22)) + Shapes.Turned(inner, 28, (14.5, 1.33), (19, 1.33))).Move(0, Bore);
        body -= Shapes.Box(inner, 1, Bore - 0.4, -1.21, 13.6, Bore + 0.4, 1.21);

        // Below, the magazine reaches in, the striker's foot and the sear, and the trigger group's ears.
        body -= Shapes.Box(inner, 5.2, 2, -1.28, 12.98, Bore, 1.28) + Shapes.Box(inner, -6, 3.3, -0.3, -0.2, Bore, 0.3) + Shapes.Box(inner, -2.3, 2, -0.3, -0.2, Bore, 0.3)
            + Shapes.Box(inner, -1, 2, -0.3, 3.1, 3.5, 0.3);
        body -= Shapes.Box(inner, -3.57, 2, -0.64, -2.77, 3.45, 0.64) + Shapes.Box(inner, 3.18, 2, -0.64, 3.98, 3.5, 0.64);
        body -= Across(inner, groupPinRear, 0.11, -3, 3) + Across(inner, groupPinFront, 0.11, -3, 3);

        // The port, the notch for the bolt's handle, and a pocket for the safety's lever.
        body -= Shapes.Plate(steel, Outline.Rounded((4.9, 4.3, 0.3), (13, 4.3, 0.3), (13, 5.9, 0.5), (5.3, 5.9, 0.7)), 0.4, 3);
        body -= Shapes.Box(steel, 0.05, 3.1, 0.55, 1.5, 4.7, 3) + Shapes.Box(inner, -3.4, 2, -3, -1.3, 4, -1) + Shapes.Box(inner, -2.15, 2, -1.1, -1.35, 3.13, -0.2);

        // The bolt stop's slit, with ears for its pin.
        body += (Shapes.Box(steel, 2.35, 4.34, -2.14, 3.15, 4.52, -1.5) + Shapes.Box(steel, 2.35, 4.96, -2.14, 3.15, 5.12, -1.5));
        body -= Shapes.Box(inner, 3.28, 4.5, -3, 3.9, 4.98, -1) + Upright(inner, stopPin.X, 0.1, 4, 6, stopPin.Y, 10)
            + Shapes.Turned(inner, 10, (0, 0.13), (0.3, 0.13)).Turn(Vector3.UnitY, 90).Move(2, 4.74, -1.4);

        foreach (float x in (float[])[BaseScrewRear, BaseScrewFront]) body -= Upright(inner, x, 0.16, 5.9, 7);
        foreach (float x in (float[])[GuardScrewRear, GuardScrewFront]) body -= Upright(inner, x, 0.21, 2, 3.26);

        // Grooves along the ring take weight off, and say where the steel is thick.
        for (int i = 0; i < 3; i++) body = body.Drawn(Shapes.Box(Finish.Groove, 13.7, 4.55 + i * 0.24, -3, 17.4 - i * 0.2, 4.64 + i * 0.24, 3), steel, Finish.Groove);
        // The safety's lever hides one of two dots: red shows while the rifle can fire.
        body = body.Drawn(Upright(Finish.CutFace, -2.95, 0.1, 3.6, 4, -0.84), steel, Finish.CutFace).Drawn(Upright(Finish.White, -1.86, 0.1, 3.6, 4, -0.84), steel, Finish.White);
        return body.Drawn(new Engraving("LOCKWORK 4", 11.9, 4.72, 0.42, isLeft: true), steel, Finish.SatinSteel)
            .Drawn(new Engraving("NO " + Number, 11.9, 4.4, 0.2, isLeft: true), steel, Finish.SatinSteel);
    }

    private void AddBarrel()
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.41f : 0.38f))];
        // It begins around the bolt's nose. In a neck before the receiver lies the recoil lug, and the muzzle has a thread.
        Solid body = Shapes.Turned(steel, 30, (14.55, 1.31), (Front + 0.03, 1.31), (Front + 0.05, 1.2), (Front + 0.5, 1.2), (Front + 0.52, 1.34), (23.5, 1.32), (30, 1.02), (71.9, 0.83), (71.92, 0.72), (Muzzle - 0.08, 0.72), (Muzzle, 0.64))
            - Shapes.Turned(inner, 20, (14, 0.91), (15.32, 0.91)) - Shapes.Turned(inner, 20, (14, 0.62), (18.9, 0.61), (19.3, 0.44), (20.1, 0.4)) - Shapes.Bar(inner, rifling, 19.5, 80)
            - Shapes.Turned(steel, 20, (Muzzle - 0.08, 0.38), (Muzzle + 0.1, 0.5));
        for (int i = 0; i < 5; i++) body = body.Drawn(Shapes.Turned(Finish.Groove, 12, (72.15 + i * 0.2, 2), (72.23 + i * 0.2, 2)), steel, Finish.Groove);
        Part barrel = receiver.Add("barrel", new(40, Bore, 0), body.Move(0, Bore).Drawn(new Engraving("CAL 308", 26.6, Bore + 0.2, 0.34, isLeft: true), steel, Finish.SatinSteel), FineBevel);
        barrel.OwnSkin = barrel.Name;

        receiver.Add("muzzle_cap", new(72.6f, Bore, 0), (Shapes.Turned(Finish.Knurled, 24, (71.95, 0.84), (72.05, 0.92), (73.2, 0.92), (73.32, 0.84)) - Shapes.Turned(inner, 16, (71, 0.74), (74, 0.74))).Move(0, Bore), FineBevel);

        // A fork over the barrel's neck; its foot stands in the stock, and takes the push of the shot.
        receiver.Add("recoil_lug", new(Front + 0.26f, 3, 0), Shapes.Bar(Finish.PolishedSteel, Outline.Rounded(
                (-1.3, 2.2, 0.25), (1.3, 2.2, 0.25), (1.58, 3.4, 0.2), (1.58, 5.35, 0.12), (1.25, 5.35, 0), (1.25, Bore, 0), (1.09, 3.97, 0), (0.63, 3.51, 0), (0, 3.34, 0),
                (-0.63, 3.51, 0), (-1.09, 3.97, 0), (-1.25, Bore, 0), (-1.25, 5.35, 0), (-1.58, 5.35, 0.12), (-1.58, 3.4, 0.2)),
            Front + 0.07, Front + 0.48), FineBevel);
    }

    /// <summary>On the left wall. Its tooth stands in the way of the bolt's lug; who presses its tail lets the bolt out.</summary>
    private void AddBoltStop()
    {
        const Finish steel = Finish.SatinSteel;
        Solid lever = Shapes.Deck(steel, Outline.Rounded((1.55, -2.2, 0.1), (2.1, -2.12, 0.1), (3.85, -2.12, 0.1), (3.85, -0.97, 0), (3.4, -0.97, 0), (3.36, -1.68, 0), (1.55, -1.78, 0.05)), 4.54, 4.94)
            - Upright(Finish.Inside, stopPin.X, 0.1, 4, 6, stopPin.Y, 10);
        for (int i = 0; i < 4; i++) lever = lever.Drawn(Shapes.Box(Finish.Groove, 1.62 + i * 0.15, 4, -3, 1.69 + i * 0.15, 6, -2.05), steel, Finish.Groove);
        receiver.Add("bolt_stop", new(stopPin.X, 4.74f, stopPin.Y), lever, FineBevel);
        receiver.Add("stop_pin", new(stopPin.X, 4.74f, stopPin.Y), Upright(Finish.PolishedSteel, stopPin.X, 0.09, 4.33, 5.16, stopPin.Y, 10), FineBevel);
        receiver.AddSpring("stop_spring", new(2, 4.74f, -1.42f), new(2, 4.74f, -1.74f), 0.11f, 0.02f, 4, plain: true);
    }
}
