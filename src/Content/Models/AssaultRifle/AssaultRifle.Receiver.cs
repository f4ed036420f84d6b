using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class AssaultRifle
{
    /// <summary>Half the receiver's width, and half that of the hollow in it.</summary>
    private const float Side = 1.55f, Hollow = 1.25f;

    private static Solid ReceiverBody()
    {
        const Finish steel = Finish.DarkSteel, inner = Finish.Inside;
        Solid body = Shapes.Plate(steel, Outline.Rounded((14.5, 4.2, 0.1), (14.5, 8.05, 0.3), (-12, 8.05, 0.3), (-12, 4.2, 0.1)), -Side, Side, radius: 0.08);

        // Open below and to the back; barrel and piston come in from the front.
        body -= Shapes.Box(inner, -14, 3, -Hollow, 12, 7.65, Hollow) + Shapes.Box(inner, 11, 6.5, -Hollow, 13.15, 7.65, Hollow);
        body -= Shapes.Turned(inner, 30, (11, 1.32), (16, 1.32)).Move(0, Bore) + Shapes.Turned(inner, 18, (11, 0.46), (16, 0.46)).Move(0, Piston);

        // The port on the right, and the slot of the charging handle on the left.
        body -= Shapes.Plate(steel, Outline.Box(5.2, 5.1, 12, 7.2, radius: 0.3), 1, 3);
        body -= Shapes.Plate(steel, Outline.Box(2.3, 6.28, 12.1, 7.02, radius: 0.3), -3, -1);
        return body + Shapes.Plate(steel, Outline.Rounded((4, 5.2, 0), (5.1, 5.2, 0), (5.1, 7.1, 0), (4, 6.4, 0.3)), Side - 0.1, Side + 0.45);
    }

    /// <summary>
    /// For each form a barrel with its gas block and front sight, and a railed bridge to the receiver; a handguard, and the
    /// piston between them.
    /// </summary>
    private void AddBarrels()
    {
        foreach (var (ending, muzzle, guard, _) in forms)
        {
            Part barrel = receiver.Add("barrel" + ending, new(muzzle, Bore, 0),
                () => Rail.On(Mesh.From(FineBevel, Barrel(muzzle), GasBlock(guard + 1), Muzzles.Brake(muzzle, 1.15, 0.8, 0.4).Move(0, Bore),
                Shapes.Box(Finish.BlackSteel, 14.55, 7.78, -0.8, guard + 1.02, 8.06, 0.8)), 14.55, guard + 1.02, 8.03));
            if (ending == "") continue;
            Vector3 end = new(muzzle + 4.8f, Bore, 0);
            barrel.Add("fx_flash" + ending, end, () => MuzzleFlash.At(end, 7));
        }
        foreach (var (ending, _, guard, _) in forms[..2])
        {
            receiver.Add("handguard" + ending, new(25, 5.5f, 0), () => Mesh.From(Bevel, Handguard(guard))).OwnSkin = "handguard";
            receiver.Add("gas_piston" + ending, new(20, Piston, 0), Shapes.Turned(Finish.PolishedSteel, 16,
                (13.06, 0.3), (13.1, 0.33), (guard - 0.5, 0.33), (guard - 0.4, 0.22), (guard + 0.6, 0.22), (guard + 0.7, 0.4), (guard + 2.3, 0.4), (guard + 2.4, 0.3)).Move(0, Piston), FineBevel);
        }
    }

    private static Solid Barrel(float end)
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.3f : 0.27f))];
        return (Shapes.Turned(steel, 24, (12.1, 1.3), (15.5, 1.3), (15.6, 1), (38, 0.85), (end, 0.8))
            - Shapes.Turned(inner, 24, (11, 1.06), (Breech, 1.06)) - Shapes.Turned(inner, 20, (12, 0.5), (16.6, 0.48), (17, 0.28)) - Shapes.Bar(inner, rifling, 16, 80)).Move(0, Bore);
    }

    /// <summary>It leads gas up to the piston, and carries the front sight.</summary>
    private static Solid GasBlock(float x) => Shapes.Plate(Finish.DarkSteel, Outline.Rounded(
            (x, 4.3, 0.2), (x + 3, 4.3, 0.2), (x + 3, 7.5, 0.3), (x + 2.4, 8.2, 0.3), (x + 2, 10.4, 0.15), (x + 1.2, 10.4, 0.1), (x + 0.4, 8, 0.3), (x, 7.7, 0.2)), -0.95, 0.95, radius: 0.09)
        - Shapes.Bar(Finish.DarkSteel, Outline.Corners((0.95, 12), (3, 12), (3, 7.9), (0.95, 7.9)).Select(p => p - new Vector2(0.75f, 0)).ToArray(), x - 1, x + 4).OnBothSides
        - Shapes.Turned(Finish.Inside, 20, (x - 1, 0.84), (x + 4, 0.84)).Move(0, Bore) - Shapes.Turned(Finish.Inside, 16, (x - 1, 0.44), (x + 4, 0.44)).Move(0, Piston);

    /// <summary>Walnut on both sides of the barrel and below it, with oval vents.</summary>
    private static Solid Handguard(float guard)
    {
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((14.6, 3.4, 0.7), (guard, 3.6, 0.8), (guard, 7.7, 0.6), (14.6, 7.7, 0.6)), -2.3, 2.3, radius: 0.45, steps: 3)
            - Shapes.Box(Finish.Inside, 10, 4.02, -1.5, guard + 5, 9, 1.5);
        for (double x = 17; x < guard - 3; x += 3.4) wood -= Shapes.Plate(Finish.Inside, Outline.Box(x, 5.2, x + 2.3, 5.95, radius: 0.36), -4, 4);
        return wood;
    }

    /// <summary>A frame of walnut with a rubber pad.</summary>
    private void AddStock()
    {
        Solid wood = Shapes.Plate(Finish.LongWalnut, Outline.Rounded(
                (-13.05, 7.7, 0.7), (-36.05, 7.1, 0.7), (-36.75, -5.1, 0.7), (-32.5, -4.4, 1), (-20, 2.2, 4), (-13.05, 3.5, 0.7)), -1.5, 1.5, radius: 0.55, steps: 3)
            - Shapes.Plate(Finish.LongWalnut, Outline.Rounded((-21.5, 4.4, 0.6), (-32.6, 4.6, 0.8), (-33.2, -1.6, 0.7), (-24.5, 3, 1.2)), -3, 3);
        Part stock = receiver.Add("stock", new(-20, 5, 0), wood, 0.12f);
        stock.OwnSkin = stock.Name;
        stock.Add("butt_pad", new(-37, 1, 0), Shapes.Plate(Finish.Rubber,
            Outline.Rounded((-36.08, 7.08, 0.45), (-37.4, 6.95, 0.6), (-38.1, -4.95, 0.6), (-36.78, -5.08, 0.45)), -1.5, 1.5, radius: 0.4, steps: 3), FineBevel);
    }
}
