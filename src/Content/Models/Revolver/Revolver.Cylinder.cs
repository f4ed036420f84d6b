using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class Revolver
{
    /// <summary>From the axis to the middle of a chamber, and where the rounds' bases lie.</summary>
    private const float ToChamber = 1.2f, Base = -0.42f;

    /// <summary>How far the extractor throws the cases, and the length of its spring.</summary>
    private const float ExtractorWay = 2.6f, ExtractorSpring = 3.6f;

    private void AddCylinder()
    {
        Part crane = frame.Add("crane", hinge, Crane(), FineBevel);
        crane.Add("crane_pin", hinge, Shapes.Turned(Finish.SatinSteel, 14, (3.85, 0.15), (5.35, 0.15), (5.38, 0.12)).Move(0, hinge.Y, hinge.Z), FineBevel);
        Part cylinder = crane.Add("cylinder", new(1.6f, Axis, 0), CylinderBody(), FineBevel);
        cylinder.Add("extractor", new(-0.5f, Axis, 0), Extractor(), FineBevel);
        cylinder.AddSpring("extractor_spring", new(4.1f, Axis, 0), new(4.1f - ExtractorSpring, Axis, 0), 0.27f, 0.03f, 12);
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
        Solid body = Shapes.Turned(steel, 48, (-0.35, 1.72), (-0.26, 1.82), (3.25, 1.82), (3.5, 1.72), (3.6, 1.5));
        body -= Shapes.Turned(inner, 20, (-1, 0.46), (5, 0.46)) + Shapes.Turned(inner, 20, (-1, 0.86), (-0.2, 0.86));
        for (int i = 0; i < Chambers; i++)
        {
            float degrees = i * 360f / Chambers;
            body -= (Shapes.Turned(inner, 18, (-1, 0.57), (-0.27, 0.57)) + Shapes.Turned(inner, 18, (-1, 0.495), (5, 0.495))).Move(0, ToChamber).Turn(Vector3.UnitX, degrees);
            // An oval flute between two chambers, and beside it the notch that the stop catches.
            body -= Shapes.Turned(steel, 16, (0.85, 0.02), (1.05, 0.32), (1.4, 0.44), (2.75, 0.44), (3.05, 0.32), (3.25, 0.02)).Move(0, 1.98).Turn(Vector3.UnitX, degrees + 30);
            body -= Shapes.Box(Finish.Groove, 1.93, 1.7, -0.13, 2.42, 2, 0.13).Turn(Vector3.UnitX, degrees);
        }
        return body.Move(0, Axis);
    }

    /// <summary>The arm that the cylinder swings on, with the tube that it turns about.</summary>
    private static Solid Crane()
    {
        Solid arm = Shapes.Plate(Finish.SatinSteel, Outline.Rounded((3.78, 2.72, 0.15), (4.5, 2.72, 0.15), (4.5, 5.78, 0.15), (3.78, 5.78, 0.15)), -0.6, 0.22, radius: 0.05);
        return arm
            + Shapes.Turned(Finish.PolishedSteel, 20, (-0.1, 0.42), (4, 0.42)).Move(0, Axis)
            - Shapes.Turned(Finish.Inside, 16, (-1, 0.31), (5, 0.31)).Move(0, Axis)
            - Shapes.Turned(Finish.Inside, 14, (3, 0.18), (5, 0.18)).Move(0, hinge.Y, hinge.Z);
    }

    /// <summary>A star behind the cases, and the rod that pushes it back.</summary>
    private static Solid Extractor()
    {
        Solid star = Shapes.Turned(Finish.PolishedSteel, 30, (-0.6, 0.3), (-0.56, 0.5), (-0.44, 0.82), (-0.24, 0.82));
        for (int i = 0; i < Chambers; i++) star -= Shapes.Turned(Finish.PolishedSteel, 16, (-1, 0.58), (0, 0.58)).Move(0, ToChamber).Turn(Vector3.UnitX, i * 60);
        return (star + Shapes.Turned(Finish.PolishedSteel, 14, (-0.4, 0.13), (8.7, 0.13), (8.75, 0.2), (9.7, 0.2), (9.8, 0.14))).Move(0, Axis);
    }
}
