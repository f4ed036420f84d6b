using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A rail for sights on top of a receiver: slots across at equal distances, and edges that clamps grip below.</summary>
public static class Rail
{
    private const double Slot = 0.4, Step = 0.9;

    /// <summary>Adds a rail to a finished mesh; its many edges stay sharp.</summary>
    public static Mesh On(Mesh mesh, double from, double to, double bottom)
    {
        // A base with teeth on it looks as if cut from one piece, and needs half the triangles.
        const double half = 1.05;
        double top = bottom + 0.25;
        mesh.Add(Mesh.From(0, [Shapes.Bar(Finish.BlackSteel, Outline.Corners(
                (-half + 0.25, bottom - 0.05), (half - 0.25, bottom - 0.05), (half - 0.25, bottom + 0.12), (half, top), (-half, top), (-half + 0.25, bottom + 0.12)), from, to)
            .Painted(Shapes.Box(Finish.Groove, from - 1, top - 0.01, -2, to + 1, top + 1, 2), Finish.Groove), .. Teeth()]));
        return mesh;

        IEnumerable<Solid> Teeth()
        {
            Vector2[] section = Outline.Corners((-half, top), (half, top), (half - 0.12, bottom + 0.45), (-half + 0.12, bottom + 0.45));
            double start = from;
            foreach (double slot in Slots(from, to))
            {
                yield return Shapes.Bar(Finish.BlackSteel, section, start, slot);
                start = slot + Slot;
            }
            yield return Shapes.Bar(Finish.BlackSteel, section, start, to);
        }
    }

    private static IEnumerable<double> Slots(double from, double to)
    {
        for (double x = from + 0.6; x + Slot < to - 0.4; x += Step) yield return x;
    }

    /// <param name="bottom">Height of what it lies on.</param>
    public static Solid Top(double from, double to, double bottom, double half = 1.05)
    {
        Solid rail = Shapes.Bar(Finish.BlackSteel, Outline.Corners(
            (-half + 0.25, bottom - 0.05), (half - 0.25, bottom - 0.05), (half - 0.25, bottom + 0.12), (half, bottom + 0.25), (half - 0.12, bottom + 0.45),
            (-half + 0.12, bottom + 0.45), (-half, bottom + 0.25), (-half + 0.25, bottom + 0.12)), from, to);
        foreach (double x in Slots(from, to)) rail -= Shapes.Box(Finish.Groove, x, bottom + 0.24, -2, x + Slot, bottom + 1, 2);
        return rail;
    }
}
