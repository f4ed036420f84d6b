/*
 * Draws a dialog's icon from its sprite name: a shared plate fills the cell, and the emblem for
 * the parsed DialogIcon goes on top of it, a little smaller. The emblems are vector shapes on a
 * grid of 64 by 64, held in a dictionary that is built along with the plate when the class is
 * initialised, so a call to Draw merely looks up and paints. Emblem joins a list of shapes into
 * one picture, and Stack writes a single path for a pile of coins, with boxes 7.5 units apart. A
 * new dialog icon needs an entry under its enum value, or drawing it throws KeyNotFoundException.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The large icons beside a dialog's text: a pale emblem with one amber part, on a steel plate.</summary>
public static class DialogPictures
{
    /// <summary>
    /// Runs clockwise from the lower left, (18, 46), in relative arcs: up to (18, 26), over to (47,
    /// 24) and down to (47, 46), where z closes it along the flat base. The arcs at the two ends
    /// have half their height as radius, 10 for 20 and 11 for 22, so they are half circles. The red
    /// badge of DownloadFailed is centred on (44, 46) and so covers the lower right corner.
    /// </summary>
    private const string CloudOutline = "M18 46a10 10 0 0 1 0-20 15 15 0 0 1 29-2 11 11 0 0 1 0 22z";

    /// <summary>On a grid of 64.</summary>
    public static readonly Dictionary<DialogIcon, Picture> Emblems = new()
    {
        [DialogIcon.Info] = Emblem(Line(Circle(32, 32, 24), 4.5f, Pale), Line("M32 30V45", 6, Amber), Area(Circle(32, 19.5f, 3.8f), Amber)),
        [DialogIcon.Question] = Emblem(Line(Circle(32, 32, 24), 4.5f, Pale), Line("M24.5 25.5a7.5 7.5 0 1 1 11 6.6Q32 34 32 37.5", 5, Amber), Area(Circle(32, 45.5f, 3.3f), Amber)),
        [DialogIcon.Quiz] = Emblem(
            Area("M9 20 41 9 51 41 19 52z", Steel), Line("M9 20 41 9 51 41 19 52z", 4, Steel), Gap(Box(19, 20, 37, 37, 4), 5), Area(Box(19, 20, 37, 37, 4), Pale),
            Line("M31.5 32.5a6.2 6.2 0 1 1 9 5.5Q37.5 39.5 37.5 42.5", 4.4f, Gunmetal), Area(Circle(37.5f, 49.4f, 2.8f), DeepAmber)),
        [DialogIcon.Stopwatch] = Emblem(
            Line(Circle(32, 36, 20), 4.5f, Pale), Line("M27 8H37M32 8V15M48 17 51 20", 4.5f, Pale), Line("M32 36 40 27", 4.5f, Amber), Area(Circle(32, 36, 3.4f), Amber)),
        [DialogIcon.Picture] = Emblem(
            Line(Box(8, 13, 48, 38, 4), 4.5f, Pale), Area("M13 46 26 29 35 39 41 33 51 46z", Steel), Area(Circle(42, 24, 4.5f), Amber)),
        [DialogIcon.Tools] = Emblem(
            Line("M46 18 20 48", 8, Pale), Area(Circle(47, 17, 10), Pale), Gap("M48 16 57 5", 8), Area(Circle(17, 50, 6.5f), Pale), Hole(Circle(17, 50, 2.4f)),
            Gap("M17 17 50 50", 10), Line("M14 13 32 32", 4, Steel), Line("M36 36 50 50", 9, Amber)),
        [DialogIcon.Warning] = Emblem(
            Area("M32 9 57 53H7z", Amber), Line("M32 9 57 53H7z", 5, Amber), Line("M32 25V38", 6, Gunmetal), Area(Circle(32, 47, 3.5f), Gunmetal)),
        [DialogIcon.Bulletin] = Emblem(
            Line("M14 12H50V52H14z", 4.5f, Pale), Line("M22 30H42M22 37H42M22 44H34", 3.6f, Steel), Gap(Circle(32, 13, 6), 5), Area(Circle(32, 13, 6.5f), Amber), Line("M32 18V22", 3, Amber)),
        [DialogIcon.Coins] = Emblem(
            Area(Stack(11, 54, 3), Pale), Area(Stack(33, 54, 6), Amber)),
        [DialogIcon.Gear] = Emblem(Area(Gear(32, 32, 27, 20, 8), Pale), Hole(Circle(32, 32, 11)), Area(Circle(32, 32, 5.5f), Amber)),
        [DialogIcon.Account] = Emblem(Area(Circle(32, 21, 11.5f), Amber), Area("M10 54a22 19 0 0 1 44 0z", Pale)),
        [DialogIcon.Search] = Emblem(Line(Circle(27, 27, 16), 5, Pale), Line("M40 40 54 54", 8, Amber)),
        [DialogIcon.Reward] = Emblem(
            Area(Box(11, 30, 42, 25, 3), Pale), Area(Box(8, 20, 48, 11, 3), Pale), Gap("M8 31.5H56", 2.5f), Area(Box(28, 20, 8, 35), Amber),
            Line("M32 19C20 19 17 9 24 8 29 8 32 14 32 19 32 14 35 8 40 8 47 9 44 19 32 19z", 4, Amber)),
        [DialogIcon.Calendar] = Emblem(
            Line(Box(9, 14, 46, 41, 4), 4.5f, Pale), Area("M9 16H55V27H9z", Pale), Line("M20 8V18M44 8V18", 5, Pale), Line("M22 41 29 48 42 34", 5, Amber)),
        [DialogIcon.Guide] = Emblem(
            Area("M32 17Q20 9 6 12V49Q20 46 32 54z", Pale), Area("M32 17Q44 9 58 12V49Q44 46 32 54z", Steel), Gap("M32 17V54", 2.5f),
            Line("M13 22Q20 21 26 24M13 31Q20 30 26 33", 3, DarkSteel), Area("M42 8H51V32L46.5 28 42 32z", Amber)),
        [DialogIcon.Update] = Emblem(
            Line(ArrowArc(32, 32, 22, 0.03f, 0.4f, 11) + ArrowArc(32, 32, 22, 0.53f, 0.9f, 11), 5, Pale),
            Line("M32 42V24M24.5 30.5 32 23 39.5 30.5", 5, Amber)),
        [DialogIcon.Success] = Emblem(Line(Circle(32, 32, 24), 4.5f, Pale), Line("M21 33 29 41 44 24", 6.5f, Green)),
        [DialogIcon.Key] = Emblem(Line(Circle(20, 32, 11), 6, Amber), Line("M32 32H56M55 33V42M46 33V39", 6, Pale)),
        [DialogIcon.NoConnection] = Emblem(
            Line("M8 27a34 34 0 0 1 48 0M17 37a21 21 0 0 1 30 0", 5.5f, Pale), Area(Circle(32, 48, 5), Pale), Gap("M13 11 51 54", 13), Line("M13 11 51 54", 5.5f, Amber)),
        [DialogIcon.Exit] = Emblem(Line("M34 10H11V54H34", 5, Pale), Line("M26 32H54M45 22 55 32 45 42", 5.5f, Amber)),
        [DialogIcon.DownloadFailed] = Emblem(
            Line(CloudOutline, 4.5f, Pale), Gap(Circle(44, 46, 12), 4), Area(Circle(44, 46, 11.5f), Red), Line("M40 42 48 50M48 42 40 50", 3.6f)),
        [DialogIcon.Assembled] = Emblem(Inset(Pistol.Whole, 2, 10, 60, 44)),
        [DialogIcon.Apart] = Emblem(Inset(Pistol.Apart, 2, 3, 60, 58)),
        [DialogIcon.Waiting] = Emblem(
            Line("M15 9H49M15 55H49", 5, Pale), Line("M20 11V17C20 27 30 28 30 32S20 37 20 47V53M44 11V17C44 27 34 28 34 32S44 37 44 47V53", 4, Pale),
            Area("M24 20H40C39 25 34 27 32 31 30 27 25 25 24 20zM23 52C23 45 30 44 32 40 34 44 41 45 41 52z", Amber)),
        [DialogIcon.Range] = Emblem(
            Area(Circle(32, 32, 25), Pale), Hole(Circle(32, 32, 19.5f)), Area(Circle(32, 32, 14), Pale), Hole(Circle(32, 32, 8.5f)), Area(Circle(32, 32, 4), Amber),
            Gap("M32 3V13M32 51V61M3 32H13M51 32H61", 6), Line("M32 4V12M32 52V60M4 32H12M52 32H60", 3, Pale)),
        [DialogIcon.StorageFull] = Emblem(
            Line("M13 8H37L49 20V56H13z", 4.5f, Pale), Line("M21 14V21M28 14V21M35 14V21", 3.6f, Steel), Area(Box(18, 27, 26, 24, 1), Amber),
            Gap(Circle(46, 46, 12), 4), Area(Circle(46, 46, 11.5f), Red), Line("M46 39.5V46.5M46 52V52.1", 3.8f)),
        [DialogIcon.Unlocked] = Emblem(
            Line("M21 29V19a11 11 0 0 1 21-4.6", 5.5f, Pale), Area(Box(12, 29, 40, 27, 4), Pale), Area(Circle(32, 40, 4), DeepAmber), Line("M32 41V48", 4, DeepAmber)),
        [DialogIcon.Card] = Emblem(
            Line(Box(6, 13, 52, 38, 5), 4.5f, Pale), Area(Circle(21, 27, 5.5f), Amber), Area("M11.5 44a9.5 9 0 0 1 19 0z", Amber), Line("M37 26H50M37 34H50M37 42H45", 3.6f, Steel)),
        [DialogIcon.Paint] = Emblem(
            Line("M54 10 32 33", 7.5f, Pale), Gap("M34 24 41 31", 4), Area("M31 30 36 35C37 46 26 55 9 53 17 49 16 45 18 40 20 33 26 30 31 30z", Amber)),
        [DialogIcon.Trophy] = Emblem(
            Line("M19 15H9C9 26 13 31 21 32M45 15H55C55 26 51 31 43 32", 4.5f, Steel), Area("M17 9H47V24C47 35 41 41 32 41S17 35 17 24z", Amber), Area("M29 40H35V47H43Q46 48 46 55H18Q18 48 21 47H29z", Pale)),
        [DialogIcon.Countdown] = Emblem(
            Line("M16 27V19a11 11 0 0 1 22 0V27", 5.5f, Pale), Area(Box(7, 27, 40, 27, 4), Pale), Hole(Circle(45, 45, 16)), Line(Circle(45, 45, 11.5f), 4, Amber), Line("M45 38.5V45H50", 3.6f, Amber)),
        [DialogIcon.Rating] = Emblem(
            Area(Star(32, 25, 18, 8), Amber), Line(Star(32, 25, 18, 8), 3, Amber), Area(Star(14, 48, 8, 3.6f) + Star(32, 52, 8, 3.6f) + Star(50, 48, 8, 3.6f), Pale)),
    };

    /// <summary>
    /// The name must begin with the prefix "dialog_", followed by the name of a DialogIcon in upper
    /// or lower case. The emblem is scaled to the cell, but the margin around it is a fixed number
    /// of canvas units, so a cell much smaller than the plate's 85 would leave the emblem little
    /// room.
    /// </summary>
    public static void Draw(SKCanvas canvas, string name, SKRect cell)
    {
        // The prefix is cut off by its length of seven characters: "dialog_nohints" would give
        // "nohints", "dialog_stopwatch" gives "stopwatch" and so DialogIcon.Stopwatch. Enum.Parse
        // throws ArgumentException when the rest matches no value, before anything is drawn. An
        // underscore within the rest would not match either: NoConnection is reached by
        // "noconnection".
        DialogIcon icon = Enum.Parse<DialogIcon>(name["dialog_".Length..], ignoreCase: true);
        // The plate is opaque ground for the emblem, so it has to be painted first.
        Plate.Draw(canvas, cell);
        // A negative inflation shrinks the rectangle on all four sides. A cell of 85 by 85 leaves
        // 85 - 2 * 12.5 = 60 for the emblem, whose 64 units then come out at about 0.94 of their
        // size.
        Emblems[icon].Draw(canvas, SKRect.Inflate(cell, -12.5f, -12.5f));
    }

    /// <summary>
    /// Shared by all the emblems, so it is built once. The body spans 2 to 83 both ways, and the
    /// shading's 2 and 83 are its top and bottom edge; change them together with the box. The thin
    /// outline lies one unit further in, with its corner radius smaller by one, so that it runs
    /// parallel to the body's edge.
    /// </summary>
    private static readonly Picture Plate = new(85, 85,
        Shaded(Box(2, 2, 81, 81, 10), 2, DarkSteel, 83, Gunmetal), Line(Box(3, 3, 79, 79, 9), 1.5f, Steel.WithAlpha(120)));

    /// <summary>
    /// The order of the shapes matters. Range alternates discs and holes, and its inner discs would
    /// be lost if a larger hole came after them. A Gap stands before the shape that it sets off and
    /// is wider than it: in NoConnection both follow the same path, 13 and 5.5 wide, which leaves
    /// (13 - 5.5) / 2 = 3.75 clear on either side.
    /// </summary>
    private static Picture Emblem(params Shape[] shapes) => new(64, 64, shapes);

    /// <summary>Coins lying on each other, from the side.</summary>
    private static string Stack(float x, float bottom, int coins) =>
        string.Concat(Enumerable.Range(1, coins).Select(coin => Box(x, bottom - 7.5f * coin, 20, 5.8f, 2.4f)));
}
