using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    private const int Rounds = 7;

    /// <summary>Distance between two cartridges, and how far the top one lies below the well's top.</summary>
    private const float RoundStep = 1.02f, TopRound = 0.63f;

    /// <summary>Lower end of the magazine's body, from the top of the well.</summary>
    private const float BodyEnd = -10.74f;

    private void AddMagazine()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;

        // Drawn upright, top at the origin.
        Solid body = Shapes.Box(steel, -1.62f, BodyEnd, -0.66f, 1.62f, -0.1f, 0.66f)
            - Shapes.Box(inner, -1.54f, -12, -0.57f, 1.54f, -0.3f, 0.57f)
            - Shapes.Box(steel, -1.2f, -1.3f, -0.36f, 2, 1, 0.36f);
        for (int i = 1; i < Rounds; i++)
            body -= Shapes.Plate(steel, Outline.Circle(-0.65f, RoundHeight(i), 0.22f, 14), -1, 1);
        Part magazine = frame.Add("magazine", InWell(0, -5), Mesh.From(body.Transform(InGrip) - Shapes.Box(steel, -9, Rail - 0.1f, -2, 3, 9, 2), 0.025f));

        // The rounds lie level in the leaning magazine, ready for the barrel.
        for (int i = 0; i < Rounds; i++)
        {
            // Only the top round shows from all sides.
            Vector3 middle = InWell(0, RoundHeight(Rounds - 1 - i));
            magazine.Add($"round{i + 1}", middle, Mesh.From(Cartridge(Finish.Copper, i == Rounds - 1 ? 14 : 9).Move(middle.X - 1.43f, middle.Y), 0));
        }

        Solid floor = Shapes.Plate(steel, Outline.Rounded((-1.8f, BodyEnd - 0.5f, 0.12f), (2.2f, BodyEnd - 0.5f, 0.2f), (1.95f, BodyEnd - 0.03f, 0), (-1.8f, BodyEnd - 0.03f, 0)), -1.0f, 1.0f, 0.1f, 2);
        magazine.Add("mag_floor", InWell(0, BodyEnd - 0.25f), Mesh.From(floor.Transform(InGrip), 0.025f));

        // An oval coil, as flat as the body it pushes in.
        float from = BodyEnd + 0.05f, to = RoundHeight(Rounds - 1) - 0.55f;
        Vector3[] coil = [.. Shapes.Helix(from, to, 1, 0.05f, 6, 14).Select(p => new Vector3(p.Y * 1.4f, p.X, -p.Z * 0.46f))];
        magazine.Add("mag_spring", InWell(0, (from + to) / 2), Mesh.From(Shapes.Wire(Finish.SpringSteel, coil, 0.05f, 4).Transform(InGrip), 0));
    }

    private static float RoundHeight(int fromTop) => -TopRound - RoundStep * fromTop;

    private static Vector3 InWell(float x, float y) => Vector3.Transform(new Vector3(x, y, 0), InGrip);

    /// <summary>A round, or with no bullet the empty case, from its base at the origin towards +x.</summary>
    private static Solid Cartridge(Finish? bullet, int sides = 14)
    {
        Solid round = Shapes.Turned(Finish.Brass, sides, (0, 0.46f), (0.04f, 0.49f), (0.12f, 0.49f), (0.16f, 0.42f), (0.26f, 0.42f), (0.32f, 0.485f), (1.9f, 0.475f));
        return bullet is Finish nose
            ? round + Shapes.Turned(nose, sides, (1.8f, 0.45f), (2.2f, 0.44f), (2.5f, 0.36f), (2.74f, 0.22f), (2.86f, 0.04f))
            : round - Shapes.Turned(Finish.Brass, sides, (0.3f, 0.43f), (3, 0.43f));
    }
}
