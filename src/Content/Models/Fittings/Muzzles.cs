using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What can be screwed to a muzzle. Drawn about the barrel's axis.</summary>
public static class Muzzles
{
    /// <summary>Slots to both sides take the push out of a shot.</summary>
    public static Solid Brake(double muzzle, double radius, double bore, double hole, double length = 5)
    {
        // Flat sides for its slots.
        Solid brake = Shapes.Bar(Finish.BlackSteel, Outline.Circle(0, 0, radius, 12), muzzle - 0.4, muzzle - 0.4 + length)
            - Shapes.Turned(Finish.Inside, 16, (muzzle - 1, bore + 0.01), (muzzle + 0.1, bore + 0.01), (muzzle + 0.2, hole), (muzzle + length, hole + 0.02));
        for (int i = 0; i < 3; i++) brake -= Shapes.Box(Finish.Inside, muzzle + 0.7 + i * 1.25, -0.17, -3, muzzle + 1.5 + i * 1.25, 0.17, 3);
        return brake;
    }

    public static Solid Suppressor(double from, double to, double radius, double bore) =>
        Shapes.Turned(Finish.BlackSteel, 32, (from, radius * 0.7), (from + 0.8, radius), (to - 0.4, radius), (to, radius - 0.4))
        - Shapes.Turned(Finish.Inside, 20, (from - 1, bore + 0.01), (from + 2.4, bore + 0.01), (from + 2.5, bore * 0.7), (to + 1, bore * 0.7));
}
