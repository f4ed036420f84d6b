/*
 * Builds the bolt with its spring and handle, and the trigger housing with trigger, sear and
 * safety. AddBolt and AddHousing each need the receiver part to exist, and hang their own parts on
 * it. Shapes are cut where they lie in the whole gun, and the point given beside a name is the
 * pivot that Animate turns the part about. Animate finds parts by these names, so a name changed
 * here must change there too.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class SubmachineGun
{
    private void AddBolt()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        // RunBolt presses this coil by (RecoilSpring - back) / RecoilSpring, so it must be drawn
        // at just that length. Its front end comes to 2.15, a little short of the hollow's bottom
        // at 2.2.
        receiver.AddSpring("recoil_spring", new(-10.6f, Bore, 0), new(-10.6f + RecoilSpring, Bore, 0), 0.72f, 0.075f, 14);

        // Hollow at the back for its spring, with a notch below for the sear. The pin in its face doesn't move.
        Solid body = Shapes.Turned(steel, 30, (1.4, 1.32), (1.5, 1.41), (Breech - 0.1, 1.41), (Breech, 1.32)) + Shapes.Turned(Finish.PolishedSteel, 10, (Breech - 0.2, 0.1), (Breech + 0.08, 0.06));
        // The notch's upright rear wall comes to rest against the sear's nose when the spring
        // pushes the held bolt forward.
        body -= Shapes.Turned(inner, 20, (1, 0.78), (2.2, 0.78)) + Shapes.Plate(inner, Outline.Corners((2.95, -2), (4.6, -2), (4.3, -0.75), (2.95, -0.75)), -3, 3);
        // The handle's hole, still measured from the bolt's axis; 0.95 must meet the handle's
        // height of 6.25 once Bore is added.
        body -= Shapes.Turned(inner, 12, (0, 0.2), (1.6, 0.2)).Turn(Vector3.UnitY, 90).Move(7.5, 0.95);
        // The handle hangs on the bolt, so RunBolt needs no keys for it.
        receiver.Add("bolt", new(5, Bore, 0), body.Move(0, Bore), FineBevel)
            .Add("bolt_handle", new(7.5f, 6.25f, -2), Shapes.Turned(steel, 20, (0.6, 0.17), (2.05, 0.17), (2.1, 0.5), (2.3, 0.62), (2.8, 0.62),
                (3, 0.5)).Turn(Vector3.UnitY, 90).Move(7.5, 6.25), FineBevel);
    }

    private void AddHousing()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside, satin = Finish.SatinSteel;
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (-9.8, 3.42, 0.1), (-9.8, 2.6, 0.5), (-8, 2, 0.4), (4.9, 2, 0.2), (5.35, -0.6, 0.3), (9.95, -0.15, 0.3), (9.9, 3.42, 0.1)), -1.5, 1.5, radius: 0.09)
            + LongGrip.Core(steel)
            + (Shapes.Plate(steel, Outline.Rounded((-3.4, 2.3, 0), (-2.9, 0, 0), (-2.3, -1.04, 0.4), (3.3, -1.04, 1.2), (4.9, 0.4, 0.6), (5.6, 2.3, 0)), -0.55, 0.55, radius: 0.12)
                - Shapes.Plate(steel, Outline.Rounded((-0.7, 1.95, 0.2), (-1.75, -0.1, 0.6), (-0.9, -0.66, 0.4), (2.9, -0.66, 1), (4.4, 1, 0.6), (4.5, 1.95, 0.1)), -2, 2));

        // The magazine's well, and the hollow for trigger and sear.
        body -= Shapes.Plate(inner, Outline.Corners((5.8, 9), (5.82, -3), (9.7, -3), (9.45, 4), (9.45, 9)), -1.16, 1.16);
        // The wide hollow leaves a floor from 2 to 2.3. The narrow slot goes down to 1.6, and so
        // opens that floor for the trigger.
        body -= Shapes.Box(inner, -6, 2.3, -0.5, 2.6, 5, 0.5) + Shapes.Box(inner, -0.4, 1.6, -0.34, 2.1, 3, 0.34);
        // The lambda captures the variable body itself, so don't assign to it again below.
        Part housing = receiver.Add("trigger_housing", new(0, 3, 0), () => Mesh.From(Bevel, body,
            (Screws.Pin(3, 2.9, 1.5, 0.18) + Screws.Pin(-8.4, 2.95, 1.5, 0.18) + Screws.Pin(searPin.X, searPin.Y, 1.5, 0.15)).OnBothSides));
        housing.OwnSkin = housing.Name;
        LongGrip.Panel.AddTo(housing);

        // The trigger's heel lifts the sear's front end, and so its nose sinks.
        housing.Add("trigger", TriggerPin, () => Mesh.From(Bevel, Trigger.Body, Shapes.Plate(satin, Outline.Rounded((0, 2.6, 0.08), (1, 2.6, 0), (1, 2.88, 0), (0, 2.88, 0.08)), -0.2, 0.2)));
        // The nose stands 3.55 behind the pin. Turned by SearDown, 8.7 degrees, its top sinks from
        // 4.35 to about 3.8.
        housing.Add("sear", searPin, Shapes.Plate(Finish.PolishedSteel, Outline.Rounded(
            (0.6, 3.25, 0.1), (0.6, 2.93, 0.1), (-0.4, 2.93, 0.1), (-1.2, 2.65, 0.2), (-4.7, 2.95, 0.1), (-4.75, 4.35, 0.05), (-4.35, 4.35, 0.05), (-4.2, 3.35, 0.1),
            (-1.2, 3.25, 0.2)), -0.22, 0.22), FineBevel);
        // The disc is centred on its pivot, so it turns in place. It sinks 0.05 into the housing's
        // side, and the lever 0.02 into the disc, which leaves no gaps.
        housing.Add("safety", leverPin, Shapes.Plate(satin, Outline.Circle(leverPin.X, leverPin.Y, 0.45, 20), -1.7, -1.45)
            + Shapes.Plate(satin, Outline.Rounded((-4.8, 2.7, 0.1), (-2.6, 2.8, 0.15), (-2.6, 3.15, 0.15), (-4.7, 3.15, 0.1)), -1.86, -1.68), FineBevel);
    }
}
