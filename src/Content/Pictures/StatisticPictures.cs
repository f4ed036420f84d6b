/*
 * Paints the statistic icons on two square pages, repeating the whole set of a page in five cell
 * sizes. An icon has no name on the page: its index in Pages alone decides its cell, the same one
 * in each size. Jobs hands a drawing callback for each page to PageMaker, and the callback goes
 * through Sizes and then through the icons.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>What a player has reached with a firearm, as white icons that the game tints; the smallest are 17 pixels wide.</summary>
public static class StatisticPictures
{
    /// <summary>
    /// Three rows of seven are what the blocks in Sizes leave room for. At cell 70 they take 490 by
    /// 210, and the next block begins at 212; at 52.5 they end at 369.5, before the block at 372. A
    /// fourth row would run into the block below.
    /// </summary>
    private const int Page = 512, Columns = 7;

    /// <summary>Where the five sizes of the same 21 icons begin, and their cells.</summary>
    private static readonly (float X, float Y, float Cell)[] Sizes = [(0, 0, 70), (0, 212, 52.5f), (0, 372, 35), (248, 372, 21), (372, 212, 17.5f)];

    /// <summary>
    /// Pages copies these references when the class is initialised, so they must be written before
    /// it.
    /// </summary>
    private static readonly Picture
        Pistol = Icon(Area("M1 4H17L18.5 6.5V9.5L17 10.5 18.5 17H13L11.5 12H9.5Q8.5 14.5 6 14.5V13Q7.5 13 7.5 10.5V10H1z")),
        Apart = Icon(Area("M1 2H17L18.5 4.5V6H1z"), Area("M2 9H17.5L17 11.5 18.5 18H13L11.5 13H9.5Q8.5 15.5 6 15.5V14Q7.5 14 7.5 11.5V11H2z")),
        Cartridge = Icon(Area("M7 9Q7 3 10 1 13 3 13 9z"), Area("M6.5 10H13.5V16H6.5zM6 17H14V19H6z")),
        Stopwatch = Icon(Line(Circle(10, 11.5f, 6.5f)), Line("M8 2H12M10 11.5 12.5 8.5")),
        Wrench = Icon(Line("M13 7 5 15", 3.6f), Area(Circle(14, 6, 4.6f)), Gap("M14.5 5.5 19 1", 3.6f)),
        Crown = Icon(Area("M2 5 6.5 9 10 3 13.5 9 18 5 16 14H4zM4 15.5H16V18H4z")),
        Hourglass = Icon(Line("M4 2H16M4 18H16"), Area("M5.5 4H14.5Q14 8 10.8 10 14 12 14.5 16H5.5Q6 12 9.2 10 6 8 5.5 4z")),
        Calendar = Icon(Line(Box(3, 4, 14, 13, 1)), Area("M3 4H17V8H3z"), Line("M6 2V4M14 2V4"), Area(Star(10, 12.6f, 3.4f, 1.6f))),
        Lightning = Icon(Area("M12 1 4 11.5H9L7.5 19 16 8H10.5z")),
        Flight = Icon(Area(Gear(13, 8, 6.5f, 4.8f, 8)), Hole(Circle(13, 8, 2.2f)), Line("M1.5 11H5M3 15H9M8 18.5H13", 1.8f)),
        Hand = Icon(Line("M6 12V6M9 10V3.5M12 10V3.5M15 11V6", 2.4f), Area("M4.8 10H16.2V13Q16 19 10.5 19 7 19 5 15.5L2.2 11.5Q2 9.5 4 10z"));

    /// <summary>
    /// The order is the address: moving an icon moves it for whoever reads the page by cell. The
    /// NoMisses icon is there twice on purpose of place, in cells 11 and 18 counted from 0. The
    /// second page fills four cells of its first row and leaves the others empty.
    /// </summary>
    private static readonly Picture[][] Pages =
    [
        [
            Apart, Pistol, Cartridge, Stopwatch, InterfacePictures.ByName[SpriteNames.NoHints], Crown, Wrench,
            Clock(3), Clock(2), Clock(1), Hourglass, InterfacePictures.ByName[SpriteNames.NoMisses], Calendar, Flight,
            Target(1), Target(2), Target(3), Target(4), InterfacePictures.ByName[SpriteNames.NoMisses], Lightning, Hand,
        ],
        [Special(1), Special(2), Special(3), Special(4)],
    ];

    /// <summary>
    /// The index of the page in Pages ends its name, so the pages are numbered 0 and 1.
    /// SpriteSheets lists both by hand and would not show a third.
    /// </summary>
    public static IEnumerable<Action> Jobs(OutputFolder folder) => Pages.SelectMany((icons, number) =>
        PageMaker.Both(folder, AssetNames.StatisticPrefix + number, Page, Page, canvas =>
        {
            // Whole division gives the row and the remainder the column. Icon 9 at cell 52.5 has
            // column 2 and row 1, so its cell begins at 105, 264.5. A twentieth is taken off each
            // side, here 2.625, which keeps neighbours a tenth of a cell apart.
            foreach ((float x, float y, float cell) in Sizes)
            for (int i = 0; i < icons.Length; i++)
                icons[i].Draw(canvas, SKRect.Inflate(SKRect.Create(x + i % Columns * cell, y + i / Columns * cell, cell, cell), -cell / 20, -cell / 20));
        }));

    /// <summary>
    /// The smallest cell leaves 15.75 units of the page for these 20, so a line thinner than about
    /// 1.3 is less than one such unit wide.
    /// </summary>
    private static Picture Icon(params Shape[] shapes) => new(20, 20, shapes);

    /// <summary>A best time: as many quarters filled as the rank is good.</summary>
    private static Picture Clock(int quarters)
    {
        (float x, float y) = OnCircle(10, 10, quarters / 4f, 6);
        // The arc starts at the top and runs clockwise. Its large-arc flag must be 1 for three
        // quarters, or the short way round would be drawn. The invariant format keeps the decimal
        // point, since a comma would split a number in the path.
        return Icon(Line(Circle(10, 10, 8)), Area(FormattableString.Invariant($"M10 10V4A6 6 0 {(quarters > 2 ? 1 : 0)} 1 {x} {y}z")));
    }

    /// <summary>
    /// The corner brackets leave the middle free for the number.
    /// </summary>
    private static Picture Target(int number) =>
        Icon(Line("M2 6V2H6M14 2H18V6M18 14V18H14M6 18H2V14"), Letters(number.ToString(), 10, 14.4f, 12.5f, Palette.White));

    /// <summary>
    /// The number is dark because it lies on a filled shape, where the white of Target would not
    /// show.
    /// </summary>
    private static Picture Special(int number) =>
        Icon(Area("M10 1 18 4V10C18 15 14.5 18 10 19.5 5.5 18 2 15 2 10V4z"), Letters(number.ToString(), 10, 14, 11, Palette.Gunmetal));
}
