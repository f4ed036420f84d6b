using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class MachineGun
{
    /// <summary>The usual barrel, and a short one to change it for: ending of their nodes and muzzle.</summary>
    private static readonly (string Ending, float Muzzle)[] barrels = [("", 73.6f), ("_1", 59.6f)];

    private void AddBarrels()
    {
        foreach (var (ending, muzzle) in barrels)
        {
            Part barrel = receiver.Add("barrel" + ending, new(30, Bore, 0), () => Mesh.From(FineBevel, Barrel(muzzle), FlashHider(muzzle), FrontSight(muzzle - 13.6f)));
            barrel.Add("fx_flash" + ending.Replace("_", ""), new(muzzle + 0.1f, Bore, 0), () => MuzzleFlash.At(new(muzzle + 0.1f, Bore, 0), 12));

            // A hot barrel is carried by its handle.
            Solid collar = Shapes.Turned(Finish.DarkSteel, 24, (19.4, 1.6), (21.2, 1.6)) - Shapes.Turned(Finish.Inside, 24, (19, 1.31), (22, 1.3));
            Solid arm = Shapes.Plate(Finish.DarkSteel, Outline.Rounded((19.7, 7.2, 0), (20.9, 7.2, 0), (21.7, 9.9, 0.8), (23.2, 10.5, 0.2), (23, 11.3, 0.2),
                (21.2, 10.7, 0.9)), -0.36, 0.36, radius: 0.1);
            barrel.Add("handle" + ending, new(20, Bore, 0), () => Mesh.From(FineBevel, collar.Move(0, Bore), arm,
                Shapes.Turned(Finish.LongWalnut, 18, (22.6, 0.6), (22.9, 0.8), (27, 0.95), (32.6, 0.8), (33, 0.6)).Move(0, 10.9)));
        }
    }

    private static Solid Barrel(float muzzle)
    {
        const Finish steel = Finish.BluedSteel, inner = Finish.Inside;
        Vector2[] rifling = [.. Outline.Circle(0, 0, 1, 12).Select((p, i) => p * (i % 2 == 0 ? 0.41f : 0.38f))];
        Solid barrel = Shapes.Turned(steel, 28, (13.62, 1.5), (16.28, 1.5), (16.34, 1.28), (34, 1.08), (muzzle - 5, 0.95))
            - Shapes.Turned(inner, 24, (13, 0.97), (13.93, 0.97)) - Shapes.Turned(inner, 24, (13.92, 1.28), (14.44, 1.28))
                - Shapes.Turned(inner, 20, (14, 0.61), (18.4, 0.6), (18.8, 0.44), (19.6, 0.4)) - Shapes.Bar(inner, rifling, 19, 80);
        // The bolt's lugs come in through two notches.
        return (barrel - Shapes.Box(inner, 13, -0.31, 0.8, 13.95, 0.31, 1.27).OnBothSides).Move(0, Bore);
    }

    /// <summary>Slots all around break up the fire.</summary>
    private static Solid FlashHider(float muzzle)
    {
        Solid hider = Shapes.Bar(Finish.BlackSteel, Outline.Circle(0, 0, 1.45, 12), muzzle - 6.2, muzzle)
            - Shapes.Turned(Finish.Inside, 18, (muzzle - 7, 0.94), (muzzle - 4.9, 0.94), (muzzle - 4.8, 0.5), (muzzle - 4.4, 0.9), (muzzle + 1, 0.95));
        for (int side = 0; side < 6; side++)
            for (int i = 0; i < 2; i++)
                hider -= Shapes.Plate(Finish.Inside, Outline.Box(muzzle - 4 + i * 1.8, -0.24, muzzle - 2.6 + i * 1.8, 0.24, radius: 0.22), 0.8, 3).Turn(Vector3.UnitX, side * 60);
        return hider.Move(0, Bore);
    }

    private static Solid FrontSight(float x) => Shapes.Plate(Finish.BlackSteel, Outline.Rounded((x, 6.4, 0), (x + 3.6, 6.4, 0), (x + 2.6, 10.2, 0.15), (x + 1.6, 10.2, 0.1)), -0.3, 0.3)
        + (Shapes.Turned(Finish.BlackSteel, 24, (x + 0.1, 1.25), (x + 3.5, 1.25)) - Shapes.Turned(Finish.Inside, 24, (x - 1, 0.9), (x + 5, 0.9))).Move(0, Bore);

    private void AddBipod()
    {
        const Finish steel = Finish.BlackSteel;
        Part bipod = receiver.Add("bipod", new(47.4f, 3, 0), Shapes.Plate(steel, Outline.Rounded((46.3, 1.2, 0.4), (48.6, 1.2, 0.4), (48.6, 4.7, 0.3), (46.3, 4.7, 0.3)), -1.1, 1.1, radius: 0.12)
            - Shapes.Turned(Finish.Inside, 24, (40, 0.67), (47.1, 0.67)).Move(0, Piston), FineBevel);
        foreach (int side in (int[])[1, -1])
        {
            Solid leg = Shapes.Turned(Finish.DarkSteel, 12, (-0.4, 0.42), (12.5, 0.42), (12.55, 0.31), (20, 0.31)) + Shapes.Box(steel, 19.8, -0.5, -1, 20.6, 0.5, 1);
            bipod.Add(side > 0 ? "leg_right" : "leg_left", new(47.4f, 1.4f, side * 1.5f), leg.Turn(Vector3.UnitZ, -90).Turn(Vector3.UnitX, side * -Spread).Move(47.4, 1.4, side * 1.5), FineBevel);
        }
    }
}
