using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>What fingers pull by: a row of slanted grooves in the right side, to be cut out.</summary>
public static class Grooves
{
    /// <summary>Width, and the way from one to the next; twice as much on forends.</summary>
    private const double Width = 0.17, Step = 0.37;

    /// <param name="floor">How deep they go, from the middle of the firearm.</param>
    public static Solid Cut(double x, double y0, double y1, int count, double floor, double scale = 1)
    {
        double lean = (y1 - y0) * 0.267;
        return Enumerable.Range(0, count).Select(i => x + i * Step * scale)
            .Select(at => Shapes.Plate(Finish.Groove, Outline.Corners((at, y0), (at + Width * scale, y0), (at + Width * scale + lean, y1), (at + lean, y1)), floor, floor + 2))
            .Aggregate((all, groove) => all + groove);
    }
}
