using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The trigger and the bow around it, at the same place in every firearm.</summary>
public static class Trigger
{
    /// <summary>The pin that the trigger turns about.</summary>
    public const float PinX = 1.15f, PinY = 2.55f;

    public static Solid Body => Shapes.Plate(Finish.SatinSteel,
    [
        .. Outline.Curve(4, (0.55, 2.9), (0.55, 1.9), (0.5, 1.05), (0.78, 0.25), (1.15, -0.22)),
        .. Outline.Curve(4, (1.5, -0.2), (1.17, 0.55), (1.1, 1.3), (1.35, 2.1), (1.65, 2.9)),
    ], -0.3, 0.3, radius: 0.09);
}
