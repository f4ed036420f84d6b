/*
 * Builds the inner works of the rifle as solids and hangs them as named parts under the receiver,
 * which has to exist first. Shapes are drawn where they lie in the finished rifle, x forward, y up
 * and z to the right; the point given to Add is the pivot a part turns about. What is added to the
 * carrier or the housing goes along when that moves. The animation looks parts up by these names
 * and turns them from the pose drawn here, so names, pivots and rest angles must agree with it.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class AssaultRifle
{
    /// <summary>How far the hammer lies back when it is cocked, which is how it rests.</summary>
    private const float Cocked = 86;

    /// <summary>Length of the recoil spring in the carrier's hollow back.</summary>
    private const float RecoilSpring = 19.4f;

    /// <summary>
    /// The end plate with its rod and the recoil spring hang on the receiver and stay behind when
    /// the carrier runs. The spring reaches from -11.7 to 7.7, just short of the floor of the
    /// carrier's hole at 7.9.
    /// </summary>
    private void AddCarrier()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;

        // The plate that closes the receiver holds rod and spring.
        receiver.Add("end_plate", new(-12.5f, 6, 0), () => Mesh.From(Bevel,
                Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-12.02, 4.2, 0.1), (-13, 4.2, 0.15), (-13, 7.9, 0.5), (-12.02, 8.05, 0.1)), -Side, Side, radius: 0.08)
                    + Shapes.Box(Finish.DarkSteel, -12.1, 4.6, -Hollow + 0.05, -11.4, 7.6, Hollow - 0.05),
                Shapes.Turned(Finish.PolishedSteel, 12, (-12, 0.17), (-1.3, 0.17), (-1.2, 0.1)).Move(0, SpringY)))
            .AddSpring("recoil_coil", new(-11.7f, SpringY, 0), new(-11.7f + RecoilSpring, SpringY, 0), 0.38f, 0.05f, 24);

        // Cutters overrun the ends of the body, so no thin skin is left there. The firing pin's
        // channel, from 4 to 9, overlaps both the hammer's slot, which ends at 4.7, and the bolt's
        // chamber, which begins at 7.7, and so joins them.
        Solid body = Shapes.Bar(steel, Outline.Rounded((-1.15, 4.42, 0.15), (1.15, 4.42, 0.15), (1.15, 7.55, 0.35), (-1.15, 7.55, 0.35)), 0.5, 13)
            - Shapes.Box(inner, 12, 3, -2, 14, 6.62, 2)
            - Shapes.Box(inner, 0, 3, -0.55, 4.7, 6.1, 0.55)
            - Shapes.Turned(inner, 20, (-1, 0.44), (7.9, 0.44)).Move(0, SpringY)
            - (Shapes.Turned(inner, 14, (4, 0.15), (9, 0.15)) + Shapes.Turned(inner, 24, (7.7, 0.79), (13, 0.79))).Move(0, Bore);
        // The slanted slot that turns the bolt.
        body -= Shapes.Plate(inner, Outline.Rounded((8.3, 5.95, 0.2), (10.1, 5.2, 0.2), (10.1, 5.7, 0.2), (8.5, 6.4, 0.2)), -2, -0.6);
        Part carrier = receiver.Add("bolt_carrier", new(6, 6, 0), body, Bevel);

        carrier.Add("charging_handle", new(11.5f, 6.65f, -2), Shapes.Box(steel, 11.1, 6.35, -2.1, 11.9, 6.95, -1.15)
            + Shapes.Turned(steel, 20, (-0.2, 0.4), (0, 0.7), (0.9, 0.72), (1.1, 0.55)).Turn(Vector3.UnitY, 90).Move(11.5, 6.65, -2), FineBevel);
        // Its tail stands 0.3 out into the hammer's slot, where the hammer can reach it; its tip
        // rests 0.13 behind the bolt's face at 12.95.
        carrier.Add("firing_pin", new(8, Bore, 0), Shapes.Turned(Finish.PolishedSteel, 12, (4.4, 0.13), (12.2, 0.12), (12.3, 0.07), (12.82, 0.05)).Move(0, Bore), FineBevel);

        // Six lugs around the bolt's head stand behind others in the barrel.
        Solid bolt = Shapes.Turned(Finish.PolishedSteel, 24, (8.1, 0.74), (12.1, 0.74)) + Shapes.Turned(Finish.PolishedSteel, 24, (12.1, 1), (12.95, 1))
            - Shapes.Turned(inner, 14, (8, 0.14), (13, 0.14));
        // Cuts at 15, 75 and so on to 315 degrees leave six lugs between them. The bolt's roll of
        // 30 degrees is half that spacing, and brings lugs to where gaps were.
        for (int i = 0; i < 6; i++) bolt -= Shapes.Box(Finish.PolishedSteel, 12, 0.76, -0.2, 13, 2, 0.2).Turn(Vector3.UnitX, 15 + i * 60);
        // Turned to point left, it reaches from z -0.5 inside the bolt to -1.45 in the carrier's
        // slanted slot. It shares the bolt's mesh, and so rolls with it.
        Solid pin = Shapes.Turned(Finish.SatinSteel, 12, (0, 0.16), (0.95, 0.16)).Turn(Vector3.UnitY, 90).Move(9.85, 0.02, -0.5);
        carrier.Add("bolt", new(10, Bore, 0), () => Mesh.From(FineBevel, bolt.Move(0, Bore), pin.Move(0, Bore)));
    }

    private void AddHousing()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        // The opening is taken from the guard inside the brackets, before the guard is joined on,
        // so it can't cut into shell or grip.
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (-13, 4.17, 0.1), (-13, 3.2, 0.5), (-9, 2, 0.5), (4.9, 2, 0.2), (5.3, -0.2, 0.3), (12.6, 0.6, 0.4), (14.4, 2.9, 0.6), (14.4, 4.17, 0.1)), -1.5, 1.5, radius: 0.09)
            + LongGrip.Core(steel)
            + (Shapes.Plate(steel, Outline.Rounded((-3.4, 2.3, 0), (-2.9, 0, 0), (-2.3, -1.04, 0.4), (3.3, -1.04, 1.2), (4.9, 0.6, 0.6), (5.6, 2.3, 0)), -0.55, 0.55, radius: 0.12)
                - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.95, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1, 0.6), (4.5, 1.95, 0.1)), -2, 2));

        // The magazine's well, and the hollow for hammer and trigger.
        body -= Shapes.Plate(inner, Outline.Corners((5.55, 9), (5.5, 3), (5.7, -3), (12.4, -3), (12.05, 3), (12.1, 9)), -1.18, 1.18);
        // The second box goes below the housing's underside at 2 and lets the trigger through; the
        // third stops at 2.2 and only makes room for the trigger's nose to sink.
        body -= Shapes.Box(inner, -8, 2.5, -0.9, 5, 5, 0.9) + Shapes.Box(inner, 0.1, 1.6, -0.34, 2.1, 3, 0.34) + Shapes.Box(inner, 0.1, 2.2, -0.34, 3, 3, 0.34);
        Part housing = receiver.Add("trigger_housing", new(0, 3, 0), () => Mesh.From(Bevel, body,
            (Screws.Pin(3.45, 3.45, 1.5, 0.17) + Screws.Pin(12.9, 3.3, 1.5, 0.22) + Screws.Pin(-11.6, 3.6, 1.5, 0.22)).OnBothSides));
        housing.OwnSkin = housing.Name;
        LongGrip.Panel.AddTo(housing);

        // Only the disc follows selectorPin; the lever's outline has fixed coordinates and must be
        // moved by hand with it. The same holds for the selector.
        housing.Add("safety", selectorPin, Shapes.Plate(Finish.SatinSteel, Outline.Circle(selectorPin.X, selectorPin.Y, 0.42, 20), 1.45, 1.68)
            + Shapes.Plate(Finish.SatinSteel, Outline.Rounded((-3, 2.85, 0.1), (-1.2, 2.93, 0.13), (-1.2, 3.22, 0.13), (-3, 3.25, 0.1)), 1.62, 1.82), FineBevel);
        housing.Add("selector", selectorPin, Shapes.Plate(Finish.SatinSteel, Outline.Circle(selectorPin.X, selectorPin.Y, 0.5, 20), -1.72, -1.45)
            + Shapes.Plate(Finish.SatinSteel, Outline.Rounded((-3, 2.82, 0.1), (-0.6, 2.93, 0.15), (-0.6, 3.3, 0.15), (-3, 3.28, 0.1)), -1.9, -1.68), FineBevel);
        housing.Add("trigger", TriggerPin, () => Mesh.From(Bevel, Trigger.Body, Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
            (0.7, 2.6, 0.1), (1.7, 2.6, 0.1), (2.72, 2.72, 0.05), (2.72, 3.02, 0.05), (0.7, 3, 0.1)), -0.2, 0.2)));
        // Drawn upright, then brought to the origin, because Turn works about that, and back. A
        // point 2.35 above the pin ends 2.34 behind it and 0.16 above. A tilt of -Cocked in the
        // animation stands it up again.
        housing.Add("hammer", hammerPin, Shapes.Plate(Finish.SatinSteel, Outline.Rounded(
                (2.95, 3, 0.35), (3.95, 3, 0.35), (3.95, 4.7, 0.15), (4.35, 4.9, 0.08), (4.35, 5.85, 0.1), (3.35, 5.9, 0.2), (3, 4.7, 0.4)), -0.36, 0.36, radius: 0.05, steps: 1)
            .Move(-hammerPin.X, -hammerPin.Y).Turn(Vector3.UnitZ, Cocked).Move(hammerPin.X, hammerPin.Y), Bevel);
        // Counts the shots of a burst.
        Solid ratchet = Shapes.Bar(Finish.PolishedSteel, [.. Outline.Circle(0, 0, 1, 18).Select((p, i) => p * (i % 3 == 0 ? 0.42f : 0.32f))], -0.08, 0.08);
        // Every third of 18 points lies further out, which gives six teeth 60 degrees apart, one
        // for each step of the animation. It fills z 0.54 to 0.7, clear of the hammer's side at
        // 0.36.
        housing.Add("burst_ratchet", hammerPin, ratchet.Turn(Vector3.UnitY, 90).Move(hammerPin.X, hammerPin.Y, 0.62), 0);
    }
}
