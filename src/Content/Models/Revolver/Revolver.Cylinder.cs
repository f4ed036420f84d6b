using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class Revolver
{
    /// <summary>From the axis to the middle of a chamber, and where the rounds' bases lie.</summary>
    private const float ToChamber = 1.2f, Base = -0.42f;

    /// <summary>How far the extractor throws the cases, and where its spring lies around the rod.</summary>
    private const float ExtractorWay = 2.6f, SpringRear = 0.34f, SpringFront = 3.88f;

    private void AddCylinder()
    {
        Part crane = frame.Add("crane", hinge, Crane(), FineBevel);
        // The screw from the right stands in its groove: so it turns, but stays.
        crane.Add("crane_pin", hinge, Shapes.Turned(Finish.SatinSteel, 14, (2.68, 0.1), (2.72, 0.14), (3.24, 0.14), (3.26, 0.09), (3.46, 0.09), (3.48, 0.14), (3.9, 0.14)).Move(0, hinge.Y, hinge.Z), FineBevel);
        crane.Add("extractor_rod", new(4.8f, Axis, 0), Rod(), FineBevel)
            .AddSpring("extractor_spring", new(SpringFront, Axis, 0), new(SpringRear, Axis, 0), 0.26f, 0.03f, 12);
        Part cylinder = crane.Add("cylinder", new(1.6f, Axis, 0), CylinderBody(), FineBevel);
        cylinder.Add("extractor", new(-0.5f, Axis, 0), Extractor(), FineBevel);
        for (int i = 1; i <= Chambers; i++)
        {
            Vector3 place = ChamberPlace(i);
            cylinder.Add($"chamber_round{i}", place, Cartridge.Special38.Whole(12).Move(place.X, place.Y, place.Z), 0);
            cylinder.Add($"chamber_case{i}", place, Cartridge.Special38.EmptyCase.Move(place.X, place.Y, place.Z), 0);
        }
    }

    /// <summary>
    /// Number 6 lies before the barrel at first. Each turn brings the next one up from the left, seen from behind.
    /// </summary>
    private static Vector3 ChamberPlace(int number)
    {
        float angle = -MathF.Tau * number / Chambers;
        return new(Base, Axis + ToChamber * MathF.Cos(angle), ToChamber * MathF.Sin(angle));
    }

    private static Solid CylinderBody()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;
        Solid body = Shapes.Turned(steel, 48, (-0.35, 1.74), (-0.28, 1.82), (3.2, 1.82), (3.42, 1.76), (3.58, 1.6), (3.6, 1.5));
        body -= Shapes.Turned(inner, 20, (-1, 0.46), (5, 0.46)) + Shapes.Turned(inner, 20, (-1, 0.86), (-0.2, 0.86));
        for (int i = 0; i < Chambers; i++)
        {
            float degrees = i * 360f / Chambers;
            body -= (Shapes.Turned(inner, 18, (-1, 0.57), (-0.27, 0.57)) + Shapes.Turned(inner, 18, (-1, 0.495), (5, 0.495))).Move(0, ToChamber).Turn(Vector3.UnitX, degrees);
            // An oval flute between two chambers, and beside it the notch that the stop catches, with a ramp that leads to it.
            body -= Shapes.Turned(steel, 14, (0.85, 0.02), (1.05, 0.32), (1.4, 0.44), (2.75, 0.44), (3.05, 0.32), (3.25, 0.02)).Move(0, 1.98).Turn(Vector3.UnitX, degrees + 30);
            body -= (Shapes.Box(Finish.Groove, 1.93, 1.7, -0.13, 2.42, 2, 0.13) + Shapes.Bar(steel, Outline.Corners((0.1, 1.74), (0.5, 1.78), (0.5, 2), (0.1, 2)), 1.97, 2.38)).Turn(Vector3.UnitX, degrees);
        }
        // Powder has darkened the chambers' mouths.
        Solid soot = Shapes.Turned(steel, 24, (3.55, 0.64), (3.7, 0.64)).Move(0, ToChamber);
        for (int i = 1; i < Chambers; i++) soot += Shapes.Turned(steel, 24, (3.55, 0.64), (3.7, 0.64)).Move(0, ToChamber).Turn(Vector3.UnitX, i * 60);
        return body.Drawn(soot, steel, Finish.BlackSteel).Move(0, Axis);
    }

    /// <summary>What of the frame swings out: its left front, around the hinge and the axis.</summary>
    private static Solid CraneRoom(Finish finish, double margin) => Shapes.Box(finish, 3.7 + margin * 3, hinge.Y, -2, 6, 5.66 - margin, 0.05 - margin)
        + Shapes.Turned(finish, 24, (3.7 + margin * 3, 0.5 - margin), (6, 0.5 - margin)).Move(0, hinge.Y, hinge.Z)
        + Shapes.Turned(finish, 24, (3.7 + margin * 3, 0.42 - margin), (6, 0.42 - margin)).Move(0, Axis);

    /// <summary>The arm that the cylinder swings on, with the tube that it turns about. Its number is upright when it has swung out.</summary>
    private static Solid Crane() => (Forging() & CraneRoom(Finish.BluedSteel, 0.014)).Drawn(new Engraving(Number, -5.2, -4.44, 0.24).Turn(Vector3.UnitZ, 180), Finish.BluedSteel, Finish.SatinSteel)
        + Shapes.Turned(Finish.PolishedSteel, 20, (0.15, 0.4), (0.2, 0.43), (3.9, 0.43)).Move(0, Axis)
        - Shapes.Turned(Finish.Inside, 16, (-1, 0.15), (0.3, 0.15), (0.32, 0.3), (6, 0.3)).Move(0, Axis);

    /// <summary>Pressed by its knurled end, it pushes the star out of the cylinder; a collar takes the spring along.</summary>
    private static Solid Rod()
    {
        const Finish steel = Finish.PolishedSteel;
        return Shapes.Turned(steel, 14, (-0.08, 0.1), (0, 0.12), (SpringFront, 0.12), (SpringFront + 0.02, 0.27), (5.2, 0.27), (5.24, 0.13), (8.6, 0.13), (8.66, 0.2), (9.7, 0.2), (9.8, 0.14))
            .Drawn(Shapes.Turned(steel, 14, (8.75, 1), (9.66, 1)), steel, Finish.Knurled).Move(0, Axis);
    }

    /// <summary>A star behind the cases. On its back stands the ratchet that the hand turns.</summary>
    private static Solid Extractor()
    {
        const Finish steel = Finish.PolishedSteel;
        Solid star = Shapes.Turned(steel, 30, (-0.44, 0.82), (-0.24, 0.82)) + Shapes.Turned(steel, 18, (-0.62, 0.3), (-0.3, 0.3)) + Shapes.Turned(steel, 18, (-0.3, 0.42), (0.1, 0.42));
        for (int i = 0; i < Chambers; i++)
        {
            star -= Shapes.Turned(steel, 16, (-1, 0.58), (0, 0.58)).Move(0, ToChamber).Turn(Vector3.UnitX, i * 60);
            star += Shapes.Bar(steel, Outline.Corners((-0.52, 0), (-0.22, 0), (-0.12, 0.25), (-0.3, 0.34)), -0.6, -0.4).Turn(Vector3.UnitX, i * 60 - 25);
        }
        return (star - Shapes.Turned(Finish.Inside, 12, (-1, 0.13), (1, 0.13))).Move(0, Axis);
    }
}
