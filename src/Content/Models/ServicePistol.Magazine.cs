using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private const int Rounds = 7;

    /// <summary>Lower end of the magazine's body, from the top of the well.</summary>
    private const float BodyEnd = -10.74f;

    private void AddMagazine()
    {
        Part magazine = frame.Add("magazine", InWell(-5), Mesh.From(MagazineBody(), FineBevel));

        // The rounds lie level in the leaning magazine, ready for the barrel. Only the top one shows from all sides.
        for (int i = 1; i <= Rounds; i++)
        {
            Vector3 middle = InWell(RoundHeight(i));
            Solid round = Cartridge(sides: i == Rounds ? 14 : 9) + Bullet(sides: i == Rounds ? 14 : 9);
            magazine.Add($"round{i}", middle, Mesh.From(round.Move(middle.X - 1.43, middle.Y), 0));
        }

        Solid floor = Shapes.Plate(Finish.DarkSteel, Outline.Rounded(
            (-1.8, BodyEnd - 0.5, 0.12), (2.2, BodyEnd - 0.5, 0.2), (1.95, BodyEnd - 0.03, 0), (-1.8, BodyEnd - 0.03, 0)), -1, 1, radius: 0.1);
        magazine.Add("mag_floor", InWell(BodyEnd - 0.25f), Mesh.From(floor.Transform(InGrip), FineBevel));

        // An oval coil, as flat as the body it pushes in.
        float from = BodyEnd + 0.05f, to = RoundHeight(1) - 0.95f;
        Vector3[] coil = [.. Shapes.Helix(from, to, 1, 0.05f, 6, 14).Select(p => Vector3.Transform(new Vector3(p.Y * 1.4f, p.X, -p.Z * 0.46f), InGrip))];
        magazine.Add("mag_spring", InWell((from + to) / 2), Shapes.Wire(Finish.SpringSteel, coil, 0.05f));
    }

    /// <summary>A sheet-steel box with lips at its top and holes that show the rounds.</summary>
    private static Solid MagazineBody()
    {
        const Finish steel = Finish.DarkSteel;
        Solid body = Shapes.Box(steel, -1.62, BodyEnd, -0.66, 1.62, -0.1, 0.66)
            - Shapes.Box(Finish.Inside, -1.54, -12, -0.57, 1.54, -0.3, 0.57)
            - Shapes.Box(steel, -1.2, -1.3, -0.36, 2, 1, 0.36);
        for (int i = 1; i < Rounds; i++) body -= Shapes.Plate(steel, Outline.Circle(-0.65, RoundHeight(i), 0.22, 14), -1, 1);

        // Cut off level, just under the slide.
        return body.Transform(InGrip) - Shapes.Box(steel, -9, Rail - 0.1, -2, 3, 9, 2);
    }

    /// <summary>Height of a round's middle in the upright magazine; number 1 is the lowest.</summary>
    private static float RoundHeight(int number) => -0.63f - 1.02f * (Rounds - number);

    private static Vector3 InWell(float y) => Vector3.Transform(new Vector3(0, y, 0), InGrip);

    /// <summary>A case from its base at the origin towards +x.</summary>
    private static Solid Cartridge(int sides) => Shapes.Turned(Finish.Brass, sides,
            (0, 0.46), (0.04, 0.49), (0.12, 0.49), (0.16, 0.42), (0.26, 0.42), (0.32, 0.485), (1.9, 0.475))
        .Painted(Shapes.Turned(Finish.Primer, 10, (-1, 0.2), (0.02, 0.2)), Finish.Primer);

    private static Solid Bullet(int sides) => Shapes.Turned(Finish.Copper, sides, (1.8, 0.45), (2.2, 0.44), (2.5, 0.36), (2.74, 0.22), (2.86, 0.04));
}
