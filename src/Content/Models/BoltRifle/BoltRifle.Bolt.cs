using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class BoltRifle
{
    private const float StrikerSpring = 10.2f;

    private void AddBolt()
    {
        const Finish steel = Finish.SatinSteel, inner = Finish.Inside;

        // Drawn as it lies when it is locked: the lugs level, the handle a little down.
        Solid body = Shapes.Turned(steel, 28, (-0.6, 0.8), (-0.5, 0.87), (12.85, 0.87), (12.95, 0.8));
        body += Shapes.Box(Finish.PolishedSteel, 11.7, -0.34, 0.6, 12.7, 0.34, 1.12).OnBothSides;
        body -= Shapes.Turned(inner, 18, (-1, 0.42), (11.4, 0.42)) + Shapes.Turned(inner, 10, (11, 0.1), (14, 0.1)) + Shapes.Turned(inner, 18, (12.75, 0.62), (14, 0.62));
        // The notch that draws the striker's foot back as the bolt turns.
        body -= Shapes.Plate(inner, Outline.Corners((-1, -2), (0.35, -2), (0.35, 0), (-1, 0)), -0.35, 0.35);
        Solid handle = (Shapes.Box(steel, 0.2, -0.36, 0.5, 1.3, 0.36, 2.3)
            + Shapes.Turned(steel, 18, (2.2, 0.4), (3.6, 0.3), (4, 0.5), (4.4, 0.85), (5, 0.95), (5.6, 0.72), (5.85, 0.3)).Turn(Vector3.UnitY, -90).Move(0.75, 0)).Turn(Vector3.UnitX, 30);
        Part bolt = receiver.Add("bolt", new(6, Bore, 0), () => Mesh.From(FineBevel, body.Move(0, Bore), handle.Move(0, Bore)));

        bolt.Add("bolt_shroud", new(-2, Bore, 0), Shapes.Turned(Finish.DarkSteel, 24, (-4.1, 0.4), (-3.6, 0.75), (-2.4, 0.85), (-0.62, 0.85)).Move(0, Bore)
            - Shapes.Turned(inner, 16, (-5, 0.25), (0, 0.25)).Move(0, Bore) - Shapes.Box(inner, -2.6, 2, -0.24, 0, Bore, 0.24), FineBevel);
        bolt.Add("striker", new(-1.4f, Bore, 0), (Shapes.Turned(Finish.PolishedSteel, 14, (-4.75, 0.14), (-4.7, 0.2), (3, 0.2), (3.05, 0.13), (10.4, 0.13), (10.42, 0.34), (10.72, 0.34),
            (10.74, 0.13), (11.3, 0.12), (11.4, 0.07), (12.2, 0.06), (12.25, 0.03)).Move(0, Bore)
            + Shapes.Box(Finish.PolishedSteel, -1.65, 3.28, -0.17, -1.15, Bore, 0.17)), FineBevel);
        bolt.AddSpring("striker_spring", new(0.15f, Bore, 0), new(0.15f + StrikerSpring, Bore, 0), 0.32f, 0.04f, 20);
    }
}
