using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The walnut grip of firearms with a stock: a steel core below the housing, and a panel on each side.</summary>
public static class LongGrip
{
    private const float Half = 0.62f;

    public static Solid Core(Finish finish) => Shapes.Plate(finish, Outline.Rounded(
        (-2.2, 2.3, 0), (-2.25, 0, 1), (-4.35, -7.3, 0.5), (-8.9, -6.1, 0.6), (-7.65, -1.4, 2), (-7.5, 2.3, 0)), -Half, Half, radius: 0.14);

    public static GripPanel Panel => new(margin => Outline.Rounded(margin,
        (-2.5, 1.4, 0.2), (-2.75, -0.9, 0.9), (-4.65, -7, 0.4), (-8.6, -5.9, 0.5), (-7.6, -1.3, 1.6), (-7.45, 1.4, 0.2)), new(-5.75f, -2.7f), Half, 16, thickness: 0.75f);
}
