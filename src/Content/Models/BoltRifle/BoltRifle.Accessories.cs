/*
 * Adds the bolt rifle's extras: sights, muzzle devices, bipod and sling. What belongs to the
 * barrel hangs on the receiver, while bipod and sling hang on the stock and so move with it. Strap
 * builds the sling's mesh from a line of points.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class BoltRifle
{
    /// <summary>
    /// The stock is looked up by name, so it has to be in the model before this runs.
    /// </summary>
    private void AddAccessories()
    {
        const Finish black = Finish.BlackSteel;

        // Without the scope one aims over these.
        receiver.Add("rear_sight", new(4.5f, 6.75f, 0), Shapes.Plate(black,
            Outline.Rounded((3.6, 6.72, 0), (6.2, 6.72, 0), (5.9, 7.1, 0.1), (4.8, 7.9, 0.1), (4, 7.9, 0.1)), -0.8, 0.8) - Shapes.Box(black, 2, 7.45, -0.14, 7, 9, 0.14), FineBevel);
        // The cutting cone runs from 60 to 80, beyond both ends of the sleeve, so the sleeve is
        // open right through.
        receiver.Add("front_sight", new(70.4f, 5.2f, 0), Shapes.Plate(black,
            Outline.Rounded((68.4, 4.7, 0), (71.9, 4.7, 0), (71.9, 5.8, 0.3), (71, 7.9, 0.15), (70.4, 7.9, 0.1), (69, 5.9, 0.4)), -0.3, 0.3)
            + (Shapes.Turned(black, 20, (68.4, 1.05), (71.9, 1.05)) - Shapes.Turned(Finish.Inside, 20, (60, 0.85), (80, 0.84))).Move(0, Bore), FineBevel);

        receiver.Add("suppressor", new(82, Bore, 0), Muzzles.Suppressor(72.1, 93.5, 2.1, 0.83).Move(0, Bore), FineBevel);
        Part brake = receiver.Add("brake", new(75, Bore, 0), Muzzles.Brake(Muzzle, 1.35, 0.83, 0.45, length: 5.4).Move(0, Bore), FineBevel);
        // A child of the brake, at its front end, so the flash belongs to the brake's node.
        brake.Add("fx_flash_brake", new(Muzzle + 5.2f, Bore, 0), () => MuzzleFlash.At(new(Muzzle + 5.2f, Bore, 0), 7));

        // A bipod below the forend, its legs folded forward.
        Part stock = this["stock"];
        Part bipod = stock.Add("bipod", new(44.5f, 0.9f, 0), Shapes.Plate(black,
            Outline.Rounded((42.7, -0.5, 0.4), (46.3, -0.5, 0.4), (46.3, 0.69, 0.15), (42.7, 0.77, 0.15)), -1.2, 1.2, radius: 0.1), FineBevel);
        // Each leg is turned along the barrel from -0.6 to 18.8 and then moved to its pivot, so it
        // reaches from 43.9 to 63.3.
        foreach (int side in (int[])[1, -1])
            bipod.Add(side > 0 ? "leg_right" : "leg_left", new(44.5f, 0.2f, side * 1.6f),
                Shapes.Turned(black, 12, (-0.6, 0.36), (11, 0.36), (11.05, 0.26), (17.8, 0.26), (17.85, 0.5), (18.8, 0.5)).Move(44.5, 0.2, side * 1.6), FineBevel);

        stock.Add("sling", new(5, -6, 0), () => Strap((41, -0.1), (39, -3.2), (33, -6.4), (20, -9.6), (5, -11), (-10, -10.6), (-20, -8.4), (-26.5, -6.2), (-28.3, -5.2)));
    }

    /// <summary>A leather strap that hangs along a curve.</summary>
    private static Mesh Strap(params (double X, double Y)[] through)
    {
        const float half = 1.25f, thick = 0.13f;
        Vector2[] line = Outline.Curve(4, through);
        Vector3[][] rings = [.. line.Select((p, i) =>
        {
            // The direction at a point comes from its two neighbours, and at the ends from the one
            // there is. These must not coincide, as a zero vector has no direction. Half of thick
            // lies nowhere: up counts to each side, which makes the strap 0.26 thick.
            Vector2 along = Vector2.Normalize(line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)]), up = new Vector2(-along.Y, along.X) * thick;
            // Narrow where it runs through the swivels.
            float width = i == 0 || i == line.Length - 1 ? 0.5f : half;
            // The corners go round in the same order in each ring, so that neighbouring rings
            // match corner by corner.
            return (Vector3[])[new(p + up, -width), new(p - up, -width), new(p - up, width), new(p + up, width)];
        })];
        return Mesh.From(Shapes.Loft(Finish.Leather, rings), bevel: 0);
    }
}
