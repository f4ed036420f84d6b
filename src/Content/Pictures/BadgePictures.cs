/*
 * Holds a table of small vector pictures under the sprite names that the game asks for: medals,
 * cups and signs, and the plates and knob of buttons. Most entries spell out their shapes; Plate
 * gives the three panels one form in different colours, and Branch works out the leaves of the
 * laurel, once for each side. The table is filled once, when the class is set up.
 */
using Lockwork.Game.Foundation;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>Marks of honour and attention, and the plates that lie under larger buttons.</summary>
public static class BadgePictures
{
    /// <summary>
    /// Shapes are laid on in the order given, so a Hole comes after what it cuts and before what
    /// stands inside it: the radii 17, 13, 9.5, 5.8 and 3 of the bullseye leave rings of 4 and 3.7
    /// round a dot. A name entered twice would not fail; the later picture would win.
    /// </summary>
    public static readonly Dictionary<string, Picture> ByName = new()
    {
        [SpriteNames.Medal] = new(32, 32,
            Area("M8 2H14L18 12 12 15z", Steel), Area("M24 2H18L14 12 20 15z", Pale),
            Shaded(Circle(16, 21, 9.5f), 11, Amber, 31, DeepAmber), Area(Star(16, 21.4f, 5.6f, 2.5f), Gunmetal)),
        [SpriteNames.MedalMissing] = new(32, 32,
            Area("M8 2H14L18 12 12 15z", DarkSteel), Area("M24 2H18L14 12 20 15z", DarkSteel),
            Hole(Circle(16, 21, 10)), Line(Circle(16, 21, 8.5f), 2, DarkSteel), Area(Star(16, 21.4f, 4.6f, 2), DarkSteel)),
        [SpriteNames.Favourite] = new(40, 40,
            Line(Star(20, 21.5f, 14.5f, 6.6f), 4, Amber), Shaded(Star(20, 21.5f, 15, 6.9f), 5, Amber, 34, DeepAmber)),
        [SpriteNames.Trophy] = new(40, 40,
            Line("M11 8H5C5 15 8 19 13 20M29 8H35C35 15 32 19 27 20", 2.6f, Steel),
            Shaded("M10 4H30V14C30 21 26 25 20 25S10 21 10 14z", 4, Amber, 25, DeepAmber), Area("M18 24H22V29H27Q29 30 29 35H11Q11 30 13 29H18z", Pale)),
        [SpriteNames.Bullseye] = new(40, 40,
            Area(Circle(20, 20, 17), Pale), Hole(Circle(20, 20, 13)), Area(Circle(20, 20, 9.5f), Pale), Hole(Circle(20, 20, 5.8f)), Area(Circle(20, 20, 3), Amber)),
        [SpriteNames.Laurel] = new(63, 40, [.. Branch(1), .. Branch(-1), Area(Star(31.5f, 20, 8, 3.6f), Amber)]),
        [SpriteNames.Help] = new(22, 22,
            Area(Circle(11, 11, 10), Steel), Line("M8.2 8.6a2.9 2.9 0 1 1 4.3 2.6Q11 12 11 13.3", 2), Area(Circle(11, 16.3f, 1.3f))),
        [SpriteNames.Alert] = new(26, 26,
            Area(Circle(13, 13, 12), Red), Line("M13 7V14", 3), Area(Circle(13, 18.6f, 1.8f))),

        [SpriteNames.Panel] = Plate(DarkSteel, Gunmetal, Steel),
        [SpriteNames.PanelLit] = Plate(Steel, DarkSteel, Amber),
        [SpriteNames.PanelDark] = Plate(Gunmetal, Night, DarkSteel),
        [SpriteNames.Knob] = new(25, 25,
            Shaded(Circle(12.5f, 12.5f, 11), 1, Pale, 24, DarkSteel), Shaded(Circle(12.5f, 12.5f, 8.5f), 4, Steel, 21, Pale)),
    };

    private static Picture Plate(SkiaSharp.SKColor above, SkiaSharp.SKColor below, SkiaSharp.SKColor edge) => new(104, 38,
        Shaded(Box(1, 1, 101, 36, 5), 1, above, 37, below), Line(Box(1.5f, 1.5f, 100, 35, 4.5f), 1, edge));

    /// <summary>Half a wreath; each leaf a slim drop along the stem.</summary>
    private static IEnumerable<Shape> Branch(int side)
    {
        const float middle = 31.5f;
        const int leaves = 6;
        for (int leaf = 0; leaf < leaves; leaf++)
        {
            // Runs from 0.46 for the first leaf to 0.11 for the sixth, whose tip reaches 0.03. A
            // seventh would put its tip at -0.04, past the end of the half circle.
            float turn = 0.46f - 0.07f * leaf;
            (float x, float y) = OnCircle(0, 20, turn, 15);
            (float tipX, float tipY) = OnCircle(0, 20, turn - 0.08f, 19.5f);
            (float inX, float inY) = OnCircle(0, 20, turn - 0.07f, 13.5f);
            // Out to the tip along one curve and back along another nearer the centre. Only the
            // distance from the middle is multiplied by side, so -1 gives the mirror image.
            yield return Area(FormattableString.Invariant(
                $"M{middle + side * x} {y}Q{middle + side * (x + 5)} {y - 1} {middle + side * tipX} {tipY}Q{middle + side * inX} {inY} {middle + side * x} {y}z"), Pale);
        }
    }
}
