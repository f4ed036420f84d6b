using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Heads of screws and pins on the right side of a part.</summary>
public static class Screws
{
    /// <param name="top">How far out the head ends.</param>
    public static Solid Slotted(double x, double y, double from, double top, double radius = 0.33) =>
        Shapes.Plate(Finish.SatinSteel, Outline.Circle(x, y, radius, 16), from, top, radius: 0.05)
        - Shapes.Box(Finish.Groove, x - radius - 0.2, y - 0.045, top - 0.07, x + radius + 0.2, y + 0.045, top + 1);

    public static Solid Pin(double x, double y, double side, double radius = 0.13) =>
        Shapes.Plate(Finish.SatinSteel, Outline.Circle(x, y, radius, 10), side - 0.2, side + 0.03);
}
