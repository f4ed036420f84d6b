/*
 * Holds a table of vector pictures by name, in four kinds that each keep one size: cards of 100 by
 * 166, tiles of 128 by 128, scenes of 50 by 30 and strips of 16 by 64. Card and Scene supply the
 * ground and border that their kind shares, and Floor adds the lower part of some scenes; tiles
 * and strips are written out in full. The table is filled once and takes its emblems from
 * DialogPictures.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The pictures that lie on pages of equal cells, but for icons and flags.</summary>
public static class CellPictures
{
    /// <summary>
    /// In tile_turn the two arrows cover 0.05 to 0.44 and 0.55 to 0.94 of the circle, which leaves
    /// equal gaps of 0.11. In tile_zoom the handle starts about 45 from the centre of the glass,
    /// just where its rim ends (42 and half the line of 6).
    /// </summary>
    public static readonly Dictionary<string, Picture> ByName = new()
    {
        ["card_catalogue"] = Card(DialogPictures.Emblems[DialogIcon.Assembled]),
        ["card_apart"] = Card(DialogPictures.Emblems[DialogIcon.Apart]),
        ["card_range"] = Card(DialogPictures.Emblems[DialogIcon.Range]),
        ["card_paint"] = Card(DialogPictures.Emblems[DialogIcon.Paint]),
        ["card_quiz"] = Card(DialogPictures.Emblems[DialogIcon.Quiz]),

        ["tile_turn"] = new(128, 128,
            Line(ArrowArc(64, 62, 52, 0.05f, 0.44f, 14) + ArrowArc(64, 62, 52, 0.55f, 0.94f, 14), 5, Amber),
            Inset(Pistol.Whole, 26, 34, 76, 56)),
        ["tile_zoom"] = new(128, 128,
            Inset(Pistol.Whole, 24, 32, 64, 46), Line(Circle(56, 54, 42), 6, Pale), Line("M88 86 114 112", 12, Amber)),

        ["studio"] = Scene(new(0xFF5B6168), new(0xFF23272B), Area("M9 0H41L36 5H14z", new(0xFFE8EDF2)), Floor(new(0xFF3A3F45))),
        ["workshop"] = Scene(new(0xFF6B4C33), new(0xFF2E2118), Area(Box(6, 5, 13, 9) + Box(31, 5, 13, 9), new(0xFFF2C46A)), Floor(new(0xFF4B3524))),
        ["daylight"] = Scene(new(0xFF5E9ED6), new(0xFFD5E8F5), Area("M0 20Q10 13 20 18T50 15V30H0z", new(0xFF5F8A4E)), Floor(new(0xFF47703B))),
        ["night"] = Scene(new(0xFF0B1230), new(0xFF3B3358), Floor(new(0xFF181A2B)),
            Area(Circle(5, 17, 1.9f) + Circle(17, 18, 2.3f) + Circle(28, 16, 1.7f) + Circle(42, 17.5f, 2.2f), new(0xC0FFB45A)),
            Area(Circle(11, 18.5f, 1.6f) + Circle(35, 18.5f, 1.9f), new(0xB08FE0E8)), Area(Circle(23, 18, 1.5f) + Circle(47, 18.5f, 1.4f), new(0xB0F2F2FF))),
        ["cloth"] = Scene(new(0xFF2F6B4A), new(0xFF1F4A33), Line("M0 8H50M0 15H50M0 22H50M10 0V30M20 0V30M30 0V30M40 0V30", 0.6f, new(0xFF3C7D58))),
        ["bench"] = Scene(new(0xFF8A5A34), new(0xFF6A4225), Line("M0 10H50M0 20H50M14 0V10M34 10V20M20 20V30", 0.8f, new(0xFF4A2C17)),
            Line("M4 5Q20 3 30 6M22 15Q36 13 46 16M4 25Q14 23 18 26", 0.6f, new(0xFF5C3820))),
        ["blue"] = Scene(new(0xFF000040), new(0xFF000040)),
        ["grey"] = Scene(new(0xFF404040), new(0xFF404040)),

        ["strip_left"] = new(16, 64, Line("M11 24 4.5 32 11 40", 2.6f)),
        ["strip_right"] = new(16, 64, Line("M5 24 11.5 32 5 40", 2.6f)),
        ["strip_grip"] = new(16, 64, Line("M6 22V42M10 22V42", 2, Steel)),
        ["strip_rule"] = new(16, 64, Shaded(Box(7.5f, 4, 1, 56), 4, Steel, 60, DarkSteel)),
    };

    /// <summary>A tall plate with an emblem in its upper half; the game writes below it.</summary>
    private static Picture Card(Picture emblem) => new(100, 166,
        Shaded(Box(1, 1, 98, 164, 8), 1, DarkSteel, 165, Night), Line(Box(2, 2, 96, 162, 7), 1.5f, Steel.WithAlpha(140)),
        Inset(emblem, 14, 22, 72, 72), Fading(Box(14, 110, 72, 1.5f), 14, 86, Amber));

    /// <summary>
    /// The shapes go between the ground and the border, so they may run right up to the edges and
    /// the rim still lies over them. It lets some of the picture through, at 160 of 255. Two equal
    /// colours give a plain field, as for blue and grey.
    /// </summary>
    private static Picture Scene(SKColor above, SKColor below, params Shape[] shapes) =>
        new(50, 30, [Shaded(Box(0, 0, 50, 30), 0, above, 30, below), .. shapes, Line(Box(0.5f, 0.5f, 49, 29), 1, Night.WithAlpha(160))]);

    /// <summary>
    /// Fills the lowest 8 of a scene's 30. Pass it after whatever it should cover: the hills of
    /// daylight reach down to 30 and are hidden from 22 on.
    /// </summary>
    private static Shape Floor(SKColor color) => Area("M0 22H50V30H0z", color);
}
