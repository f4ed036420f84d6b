using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A tube for the bolt with flat sides below, and what stands on it: sights, the lid over the port, the catch of the barrel's nut.</summary>
public sealed partial class SubmachineGun
{
    /// <summary>Half the receiver's width, and the height of its floor.</summary>
    private const float Side = 1.75f, Floor = 3.45f;

    /// <summary>Length of the coil behind the nut's catch, and how far that must go back.</summary>
    private const float CatchCoil = 0.85f, CatchWay = 0.4f;

    private static readonly Vector3 coverHinge = new(7.4f, 4.25f, 1.95f), housingPin = new(-8.9f, 3, 0), sightDrum = new(-7, 7.85f, 0), nutCatch = new(13.8f, 7.3f, 0);

    /// <summary>Across the barrel.</summary>
    private static Vector2[] Section(double wider = 0)
    {
        double side = Side + wider, top = Bore + side, low = Floor + wider * 0.3;
        return Outline.Rounded((-side, low, 0.1), (side, low, 0.1), (side, top, side - 0.01), (-side, top, side - 0.01));
    }

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Bar(steel, Section(), -10.8, 15.3) + Shapes.Bar(steel, Section(0.1), 12.4, 15.25);
        // Beads stiffen the sheet. The barrel's nut runs on a thread in front, and its catch lies in a block above.
        body += Shapes.Plate(steel, Outline.Box(-9.9, 3.7, 11.7, 4.02, radius: 0.15), -Side - 0.07, -Side + 0.1)
            + Shapes.Plate(steel, Outline.Box(-9.9, 3.7, 4.1, 4.02, radius: 0.15), Side - 0.1, Side + 0.07)
            + Shapes.Turned(Finish.SatinSteel, 28, (15.2, 1.62), (16.1, 1.62)).Move(0, Bore)
            + Shapes.Plate(steel, Outline.Rounded((11.9, 6.7, 0), (15.22, 6.7, 0), (15.22, 7.6, 0.08), (12.9, 7.6, 0.3)), -0.46, 0.46);
        for (int i = 0; i < 4; i++) body = body.Drawn(Shapes.Box(Finish.Groove, 15.45 + i * 0.16, 3, -3, 15.52 + i * 0.16, 8, 3), Finish.SatinSteel, Finish.Groove);

        // The bolt's way, the barrel's seat, and what reaches in from below.
        body -= (Shapes.Turned(inner, 28, (-12, 1.5), (13.6, 1.5)) + Shapes.Turned(inner, 28, (13, 1.22), (17, 1.22))).Move(0, Bore);
        body -= Shapes.Box(inner, 5.85, 3, -1.14, 9.38, 4.6, 1.14) + Shapes.Box(inner, -5.6, 3, -0.3, -3.4, 4.6, 0.3) + Shapes.Box(inner, 4.42, 3, -0.47, 5.23, 4, -0.23);

        // The port on the right, and the slot of the bolt's handle on the left.
        body -= Shapes.Plate(steel, Outline.Box(4.9, 4.5, 10, 6.55, radius: 0.3), 0.5, 3);
        body -= Shapes.Plate(steel, Outline.Box(-0.9, 6.04, 7.9, 6.46, radius: 0.2), -3, -0.5);
        // Beds of both catches.
        body -= Shapes.Box(inner, nutCatch.X - CatchCoil, 7.08, -0.26, 16, 8, 0.26) + Shapes.Box(inner, -10.4, 6.5, -0.27, -9.98, 8, 0.27);

        // Below hang a hook for the housing's front, and a lug for the pin behind.
        body += Shapes.Plate(steel, Outline.Rounded((10.02, 2.75, 0.08), (11, 2.75, 0.3), (11, 3.6, 0), (10.5, 3.6, 0), (10.5, 3, 0), (10.02, 3, 0)), -0.8, 0.8)
            + Shapes.Box(steel, -9.6, 2.6, -0.6, -8.2, 3.6, 0.6) - Pin(housingPin, 0.18, 2);
        // Ears of the lid's hinge.
        foreach (double x in (double[])[4.5, 9.95])
            body += Shapes.Turned(steel, 10, (x, 0.2), (x + 0.4, 0.2)).Move(0, coverHinge.Y, coverHinge.Z) + Shapes.Box(steel, x + 0.02, coverHinge.Y - 0.18, Side - 0.1, x + 0.38, coverHinge.Y + 0.18, coverHinge.Z);
        body -= CoverPin(0.1);

        // Spots where the front's second layer is welded on.
        for (int i = 0; i < 5; i++)
            foreach (double y in (double[])[4.2, 5.25])
                body = body.Drawn(Ring(12.8 + i * 0.55, y, 0.12), steel, Finish.SatinSteel).Drawn(Ring(12.8 + i * 0.55, y, 0.07), steel, Finish.Groove);

        // A milled field has the number.
        body -= Shapes.Plate(Finish.SatinSteel, Outline.Box(-9.1, 4.4, -4.2, 5.15, radius: 0.12), Side - 0.05, 3);
        return (body + RearSight()).Drawn(new Engraving("LOCKWORK", 11.5, 4.55, 0.45, isLeft: true), steel, Finish.SatinSteel)
            .Drawn(new Engraving("9 MM", -6.2, 4.55, 0.45, isLeft: true), steel, Finish.SatinSteel)
            .Drawn(new Engraving("5-308174", -8.75, 4.58, 0.42), Finish.SatinSteel, Finish.Groove);
    }

    private static Solid Ring(double x, double y, double radius) => Shapes.Plate(Finish.Groove, Outline.Circle(x, y, radius, 12), -3, 3) - Shapes.Plate(Finish.Groove, Outline.Circle(x, y, radius - 0.03, 12), -3, 3);

    /// <summary>Two ears guard the drum.</summary>
    private static Solid RearSight() =>
        Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-9, 6.75, 0), (-5, 6.75, 0), (-5.5, 7.3, 0.1), (-8.5, 7.3, 0.1)), -0.82, 0.82)
        + Shapes.Plate(Finish.DarkSteel, Outline.Rounded((-8.1, 7.2, 0), (-5.9, 7.2, 0), (-6.2, 8.45, 0.35), (-7.8, 8.45, 0.35)), 0.54, 0.78).OnBothSides;

    /// <summary>It wears the distances, and has a notch to look through.</summary>
    private static Solid SightDrum()
    {
        const Finish black = Finish.BlackSteel;
        Solid drum = Shapes.Turned(black, 18, (-0.52, 0.5), (0.52, 0.5)) + Shapes.Turned(Finish.Knurled, 14, (0.8, 0.34), (1.1, 0.34)) + Shapes.Turned(Finish.SatinSteel, 10, (0.5, 0.15), (0.9, 0.15));
        drum = drum.Turn(Vector3.UnitY, -90) - Shapes.Box(black, -1, 0.3, -0.09, 1, 1, 0.09);
        int turn = 0;
        foreach (string distance in (string[])["50", "100", "200"])
            drum = drum.Drawn(new Engraving(distance, -0.14 * distance.Length + 0.02, -0.14, 0.28).Turn(Vector3.UnitY, -90).Turn(Vector3.UnitZ, -25 + turn++ * 50), black, Finish.White);
        return drum.Move(sightDrum.X, sightDrum.Y);
    }

    /// <summary>A spring tooth in the nut's teeth keeps it from turning.</summary>
    private void AddNutCatch()
    {
        const Finish satin = Finish.SatinSteel;
        Solid slider = Shapes.Box(satin, nutCatch.X, 7.12, -0.24, 15.2, 7.42, 0.24) + Shapes.Box(satin, 15.1, 7.24, -0.1, 15.66, 7.42, 0.1)
            + Shapes.Plate(satin, Outline.Rounded((13.95, 7.3, 0), (14.85, 7.3, 0), (14.85, 7.9, 0.06), (14.15, 7.9, 0.2)), -0.24, 0.24);
        for (int i = 0; i < 3; i++) slider = slider.Drawn(Shapes.Box(Finish.Groove, 14.28 + i * 0.18, 7.8, -1, 14.36 + i * 0.18, 8, 1), satin, Finish.Groove);
        receiver.Add("nut_catch", nutCatch, slider, FineBevel);
        receiver.AddSpring("catch_coil", nutCatch with { X = nutCatch.X - CatchCoil + 0.03f }, nutCatch, 0.17f, 0.025f, 6, plain: true);
    }

    /// <summary>Its lid hangs open below the port; closed, it keeps the bolt from running.</summary>
    private void AddDustCover()
    {
        const Finish black = Finish.BlackSteel;
        // Around the tube, as it closes the port.
        Vector2[] outside = Around(1.93), inside = Around(1.81);
        Solid lid = Shapes.Bar(black, [.. outside, .. inside.Reverse()], 4.95, 9.9).Move(0, Bore - coverHinge.Y, -coverHinge.Z);
        for (int i = 0; i < 3; i++) lid = lid.Drawn(Shapes.Box(Finish.DarkSteel, 5.5, 0.65 + i * 0.45, -3, 9.4, 0.82 + i * 0.45, 3), black, Finish.DarkSteel);
        foreach (var (from, to) in ((double, double)[])[(4.95, 6.5), (8.3, 9.9)]) lid += Shapes.Turned(black, 10, (from, 0.19), (to, 0.19));
        lid -= Shapes.Box(black, 6.52, -0.3, -1, 8.28, 0.3, 1) + Shapes.Turned(Finish.Inside, 8, (4, 0.1), (11, 0.1));
        receiver.Add("dust_cover", coverHinge, lid.Turn(Vector3.UnitX, CoverOpen).Move(0, coverHinge.Y, coverHinge.Z), FineBevel);
        receiver.Add("cover_pin", coverHinge, CoverPin(0.09) + Shapes.Turned(Finish.PolishedSteel, 10, (4.25, 0.13), (4.45, 0.17)).Move(0, coverHinge.Y, coverHinge.Z), FineBevel);
        receiver.AddSpring("cover_spring", coverHinge with { X = 6.55f }, coverHinge with { X = 8.25f }, 0.18f, 0.03f, 8, plain: true);

        // From the hinge up to the port's upper edge.
        static Vector2[] Around(double radius) => [.. Outline.Corners((radius, coverHinge.Y - Bore), (radius, 0)),
            .. Enumerable.Range(1, 5).Select(i => i * 0.19).Select(angle => new Vector2((float)(radius * Math.Cos(angle)), (float)(radius * Math.Sin(angle))))];
    }

    private static Solid CoverPin(double radius) => Shapes.Turned(Finish.PolishedSteel, 10, (4.44, radius), (10.4, radius)).Move(0, coverHinge.Y, coverHinge.Z);
}
