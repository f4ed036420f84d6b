/*
 * Paints one square page with a medal for each entry of Words.Achievements, in rows of eight. Jobs
 * walks that list, takes the emblem and the label from ByWord, lets Medal put them on a round
 * plate and draws the result in the cell that the index gives. So the order of the list decides
 * the places, and the order of ByWord does not. A word in the list that ByWord lacks throws while
 * the page is drawn. A small bar is drawn last, at a fixed spot on the same page.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>A medal for each achievement: an emblem, and under it how many times or how far.</summary>
public static class AchievementPictures
{
    private const int Page = 1024, Cell = 128;

    /// <summary>
    /// Static fields are set in the order they are written, so these have to stand above ByWord,
    /// which reads them as it is built.
    /// </summary>
    private static readonly Picture
        Heart = new(64, 64, Area("M32 56C8 40 6 26 10 18 15 8 28 9 32 19 36 9 49 8 54 18 58 26 56 40 32 56z", Red)),
        Cartridge = new(64, 64,
            Shaded("M20 30Q20 8 32 4 44 8 44 30z", 4, Copper, 30, new(0xFF8A4A26)), Shaded("M18 29H46V52H18z", 29, Amber, 52, Brass),
            Area("M20 52H44V55H20zM17 56H47V60H17z", DeepAmber)),
        Lightning = new(64, 64, Area("M37 4 13 36H29L25 60 51 26H34z", Amber)),
        Shield = new(64, 64, Area("M32 5 54 12V30C54 45 45 54 32 60 19 54 10 45 10 30V12z", Pale), Area(Star(32, 32, 13, 6), DeepAmber)),
        Crown = new(64, 64, Area("M8 18 21 30 32 10 43 30 56 18 51 48H13z", Amber), Area(Box(13, 51, 38, 6, 2), Pale)),
        Sun = new(64, 64, Area(Circle(32, 32, 13), Amber), Line(string.Concat(Enumerable.Range(0, 8).Select(ray => Ray(ray / 8f))), 4.5f, Amber)),
        Podium = new(64, 64, Area("M24 26H40V58H24z", Amber), Area("M6 38H23V58H6zM41 44H58V58H41z", Pale), Area(Star(32, 14, 9, 4), Amber)),
        Chevrons = new(64, 64, Line("M12 26 32 12 52 26M12 41 32 27 52 41M12 56 32 42 52 56", 6, Amber)),
        Flight = new(64, 64,
            Area(Gear(42, 24, 18, 13, 8), Pale), Hole(Circle(42, 24, 6)), Line("M6 34H18M10 46H26M22 57H36", 4.5f, Amber)),
        Versus = new(64, 64,
            Inset(Pistol.Whole, 3, 4, 40, 28), Inset(Pistol.Whole, 21, 33, 40, 28), Gap("M54 6 10 58", 8), Line("M54 6 10 58", 3, Amber));

    /// <summary>In the order of the game's list; the game draws the picture with the achievement's number.</summary>
    private static readonly Dictionary<string, (Picture Emblem, string Count)> ByWord = new()
    {
        ["supporter"] = (Heart, ""),
        ["allrounder"] = (Of(DialogIcon.Gear), ""),
        ["nohints"] = (new(64, 64, Inset(InterfacePictures.ByName[SpriteNames.NoHints], 4, 4, 56, 56, Pale)), ""),
        ["nomistakes"] = (Shield, ""),
        ["firstmodel"] = (Of(DialogIcon.Assembled), "1"),
        ["fivemodels"] = (Of(DialogIcon.Assembled), "5"),
        ["sixmodels"] = (Of(DialogIcon.Assembled), "6"),
        ["sevenmodels"] = (Of(DialogIcon.Assembled), "7"),
        ["allmodels"] = (Of(DialogIcon.Assembled), "100%"),
        ["points1000"] = (Of(DialogIcon.Coins), "1000"),
        ["points10000"] = (Of(DialogIcon.Coins), "10 000"),
        ["points100000"] = (Of(DialogIcon.Coins), "100 000"),
        ["week"] = (Of(DialogIcon.Calendar), "7"),
        ["month"] = (Of(DialogIcon.Calendar), "30"),
        ["firstfriend"] = (Of(DialogIcon.Account), "1"),
        ["tenfriends"] = (Of(DialogIcon.Account), "10"),
        ["answers10"] = (Of(DialogIcon.Quiz), "10"),
        ["answers20"] = (Of(DialogIcon.Quiz), "20"),
        ["answers50"] = (Of(DialogIcon.Quiz), "50"),
        ["firstdesign"] = (Of(DialogIcon.Paint), "1"),
        ["publisheddesign"] = (Of(DialogIcon.Picture), "1"),
        ["populardesign"] = (Of(DialogIcon.Rating), ""),
        ["firstcomparison"] = (Versus, "1"),
        ["allpairs"] = (Versus, "100%"),
        ["nolifelost"] = (Heart, "100%"),
        ["timing"] = (Of(DialogIcon.Waiting), ""),
        ["timingmaster"] = (Of(DialogIcon.Waiting), "100%"),
        ["firstexercise"] = (Of(DialogIcon.Range), "1"),
        ["perfectexercise"] = (Of(DialogIcon.Range), "10/10"),
        ["allexercises"] = (Of(DialogIcon.Range), "100%"),
        ["disassembled"] = (Of(DialogIcon.Apart), ""),
        ["assembled"] = (Of(DialogIcon.Assembled), ""),
        ["operated"] = (Cartridge, ""),
        ["stripped"] = (Of(DialogIcon.Tools), ""),
        ["timedstrip"] = (Of(DialogIcon.Stopwatch), ""),
        ["completemodel"] = (Of(DialogIcon.Success), "1"),
        ["partsinflight"] = (Flight, ""),
        ["completemodels4"] = (Of(DialogIcon.Success), "4"),
        ["quickhands"] = (Lightning, ""),
        ["firstplace"] = (Podium, "1"),
        ["topten"] = (Podium, "10"),
        ["bestoftheday"] = (Sun, ""),
        ["level5"] = (Chevrons, "5"),
        ["highestlevel"] = (Crown, ""),
    };

    private static readonly Picture Bar = new(64, 64,
        Shaded(Box(0, 1, 64, 62, 10), 1, Pale, 63, DarkSteel), Line(Box(1, 2, 62, 60, 9), 2, Pale));

    public static IEnumerable<Action> Jobs(OutputFolder folder) => PageMaker.Both(folder, AssetNames.AchievementPage, Page, Page, canvas =>
    {
        for (int i = 0; i < Words.Achievements.Length; i++)
        {
            (Picture emblem, string count) = ByWord[Words.Achievements[i]];
            (int row, int column) = Math.DivRem(i, Page / Cell);
            // Number 10 falls in row 1, column 2, so its medal starts at 256, 128.
            Medal(emblem, count).Draw(canvas, SKRect.Create(column * Cell, row * Cell, Cell, Cell));
        }
        // This lies within the cell of number 47 (row 5, column 7, from 896, 640). Being drawn
        // last, the bar would cover a medal there, so the list may hold at most 47 entries before
        // the two meet.
        Bar.Draw(canvas, SKRect.Create(958, 642, 64, 64));
    });

    private static Picture Medal(Picture emblem, string count)
    {
        // The inner circle is 6 smaller in radius than the outer one, which leaves a rim. The
        // numbers beside the colours are the top and bottom of each circle: 64 less and plus 60,
        // then 54.
        Shape[] plate =
        [
            Shaded(Circle(64, 64, 60), 4, Steel, 124, Gunmetal), Shaded(Circle(64, 64, 54), 10, Gunmetal, 118, DarkSteel), Line(Circle(64, 64, 54), 1.5f, Night),
        ];
        // Without a label the emblem is 70 wide and sits in the very middle (29 + 35 = 64). With
        // one it shrinks to 62 and moves up to end at 81, clear of the label that starts at 89.
        if (count == "") return new(128, 128, [.. plate, Inset(emblem, 29, 29, 70, 70)]);
        // The label grows with its text, spaces counted: "1" gives 33, "100 000" gives 99. Nine
        // characters make 121; a tenth would make 132, wider than the medal's 128.
        float width = 22 + 11 * count.Length;
        return new(128, 128,
        [
            .. plate, Inset(emblem, 33, 19, 62, 62),
            Area(Box(64 - width / 2, 89, width, 25, 6), Amber), Letters(count, 64, 108.5f, 20, Night),
        ]);
    }

    private static Picture Of(DialogIcon icon) => DialogPictures.Emblems[icon];

    /// <summary>
    /// One ray of the sun, from 20 to 27 off the centre, so that a gap stays round the disc of
    /// radius 13. The turn is a share of the full circle: eighths give eight even rays.
    /// </summary>
    private static string Ray(float turn)
    {
        (float x0, float y0) = OnCircle(32, 32, turn, 20);
        (float x1, float y1) = OnCircle(32, 32, turn, 27);
        // Invariant, since a decimal comma would be read as a break between two numbers. Each ray
        // begins with its own M, so the eight can be joined into one path.
        return FormattableString.Invariant($"M{x0} {y0}L{x1} {y1}");
    }
}
