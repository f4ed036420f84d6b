using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A rail for sights on top of a receiver: slots across at equal distances, and edges that clamps grip below.</summary>
public static class Rail
{
    private const double Slot = 0.4, Step = 0.9;

    /// <summary>Adds a rail to a finished mesh; its many edges stay sharp.</summary>
    public static Mesh On(Mesh mesh, double from, double to, double bottom)
    {
        mesh.Add(Mesh.From(Top(from, to, bottom), bevel: 0));
        return mesh;
    }

    /// <param name="bottom">Height of what it lies on.</param>
    public static Solid Top(double from, double to, double bottom, double half = 1.05)
    {
        Solid rail = Shapes.Bar(Finish.BlackSteel, Outline.Corners(
            (-half + 0.25, bottom - 0.05), (half - 0.25, bottom - 0.05), (half - 0.25, bottom + 0.12), (half, bottom + 0.25), (half - 0.12, bottom + 0.45),
            (-half + 0.12, bottom + 0.45), (-half, bottom + 0.25), (-half + 0.25, bottom + 0.12)), from, to);
        for (double x = from + 0.6; x + Slot < to - 0.4; x += Step) rail -= Shapes.Box(Finish.Groove, x, bottom + 0.24, -2, x + Slot, bottom + 1, 2);
        return rail;
    }
}
