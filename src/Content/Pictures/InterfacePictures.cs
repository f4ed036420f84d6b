/*
 * Keeps the interface's marks as pictures under their sprite names, so that page builders can look
 * them up; IconAtlases does so for the marks that follow its flags. The table is built once, when
 * the class is initialised, and calls Cylinder five times for the frames of the spinner. Unlike
 * the icons on a common square grid, these have sizes of their own, from 5 by 5 to 36 by 23, given
 * as the first two numbers of each picture. A name without an entry throws KeyNotFoundException at
 * the lookup.
 */
using Lockwork.Game.Foundation;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>
/// The small marks that every screen uses. Most are white, since controls tint them; lines are two units wide and lie
/// on whole units, so that they are sharp at either density.
/// </summary>
public static class InterfacePictures
{
    /// <summary>
    /// Marks that take turns on screen share their outline, so that nothing shifts when one
    /// replaces the other: RatingFilled is RatingEmpty with its inside filled, and BadgeOn differs
    /// from BadgeOff in colour alone. The Separator is a light row above a dark one, with its top
    /// row left free. The digit after SpinnerPrefix is the chamber that Cylinder loads, so frames
    /// and chambers must stay equal in number. A name entered twice would keep its last picture.
    /// </summary>
    public static readonly Dictionary<string, Picture> ByName = new()
    {
        [SpriteNames.Locked] = new(20, 20,
            Line("M7 9V7a3 3 0 0 1 6 0V9"), Area(Box(4, 9, 12, 8, 1.5f)), Hole(Circle(10, 12.4f, 1.3f) + Box(9.4f, 12.4f, 1.2f, 2.6f))),
        [SpriteNames.Check] = new(20, 20, Line("M4 10.5 8.2 14.7 16 6", 2.6f)),
        [SpriteNames.Favourite] = new(20, 20, Area(Star(10, 10.6f, 8, 3.6f)), Line(Star(10, 10.6f, 8, 3.6f), 1.2f)),
        [SpriteNames.Close] = new(20, 20, Line("M5.5 5.5 14.5 14.5M14.5 5.5 5.5 14.5", 2.4f)),
        [SpriteNames.New] = new(20, 20,
            Area("M9 3C9.6 8 11.5 10.2 16.5 11C11.5 11.8 9.6 14 9 19C8.4 14 6.5 11.8 1.5 11C6.5 10.2 8.4 8 9 3z"),
            Area("M15.5 1.5C15.8 3.7 16.6 4.7 18.8 5C16.6 5.3 15.8 6.3 15.5 8.5C15.2 6.3 14.4 5.3 12.2 5C14.4 4.7 15.2 3.7 15.5 1.5z")),
        [SpriteNames.Stored] = new(20, 20, Line("M10 3V12M6 8.5 10 12.5 14 8.5"), Line("M3 13V17H17V13")),
        [SpriteNames.Offline] = new(20, 20,
            Area("M5.5 15.5a4 4 0 0 1-.4-8 5.2 5.2 0 0 1 10-.6 4.4 4.4 0 0 1-.3 8.6z"), Gap("M3 4 16 17", 4.6f), Line("M3.5 4 16.5 17")),
        [SpriteNames.PopupArrow] = new(20, 20, Line("M5 8 10 13 15 8", 2.4f)),
        [SpriteNames.Back] = new(20, 20, Line("M17 10H5"), Line("M9 4.5 3.5 10 9 15.5", 2.4f)),
        [SpriteNames.Info] = new(20, 20, Line(Circle(10, 10, 7.5f), 1.8f), Line("M10 9.5V14"), Area(Circle(10, 6.3f, 1.3f))),
        [SpriteNames.Separator] = new(10, 3, Fading(Box(0, 1, 10, 1), 0, 10, White.WithAlpha(150)), Fading(Box(0, 2, 10, 1), 0, 10, Night.WithAlpha(120))),
        [SpriteNames.Marked] = new(18, 21, Area("M4 3a1 1 0 0 1 1-1H13a1 1 0 0 1 1 1V19L9 14.8 4 19z")),
        [SpriteNames.RatingEmpty] = new(20, 20, Line(Star(10, 10.6f, 8, 3.6f), 1.4f)),
        [SpriteNames.RatingFilled] = new(20, 20, Area(Star(10, 10.6f, 8, 3.6f)), Line(Star(10, 10.6f, 8, 3.6f), 1.4f)),
        [SpriteNames.NoHints] = new(20, 20,
            Area("M5.5 13.5C5.5 11.5 2.5 10.5 2.5 6.5a5.5 5.5 0 0 1 11 0C13.5 10.5 10.5 11.5 10.5 13.5z"), Line("M7 16H9"),
            Gap("M12 12 17 17M17 12 12 17", 5), Line("M12 12 17 17M17 12 12 17")),
        [SpriteNames.NoMisses] = new(20, 20, Line(Circle(10, 10, 7.5f), 1.8f), Line(Circle(10, 10, 3.6f), 1.8f), Area(Circle(10, 10, 1.1f))),
        [SpriteNames.Previous] = new(20, 20, Line("M12.5 4.5 7 10 12.5 15.5", 2.6f)),
        [SpriteNames.Next] = new(20, 20, Line("M7.5 4.5 13 10 7.5 15.5", 2.6f)),
        [SpriteNames.Mouse] = new(20, 25,
            Line("M10 2a6 6 0 0 1 6 6v7a6 6 0 0 1-12 0V8a6 6 0 0 1 6-6zM5 10H15"), Line("M10 5V7")),
        [SpriteNames.Dot] = new(12, 12, Area(Circle(6, 6, 4))),
        [SpriteNames.Unpacking] = new(24, 24,
            Line("M4 12V20H20V12M2.5 12 5.5 7.5H8M21.5 12 18.5 7.5H16M2.5 12H8.5L10 15H14L15.5 12H21.5"),
            Line("M12 11V2.5M8.8 5.5 12 2.3 15.2 5.5", 2, Amber)),
        [SpriteNames.FavouriteHint] = new(36, 23,
            Line(Box(2, 2, 22, 18, 3)), Area(Star(13, 11.6f, 6.2f, 2.8f), Amber),
            Gap("M21 10.5V20.5L23.6 18.2 25.5 22.2 27.4 21.3 25.6 17.5H29z", 2.4f), Area("M21 10.5V20.5L23.6 18.2 25.5 22.2 27.4 21.3 25.6 17.5H29z")),
        [SpriteNames.SharePicture] = new(23, 18, Line("M3 5H7.5L9 2.5H14L15.5 5H20V15.5H3z", 1.8f), Line(Circle(11.5f, 10, 2.9f), 1.8f)),
        [SpriteNames.Menu] = new(23, 18, Line("M4 4H19M4 9H19M4 14H19", 2.2f)),
        [SpriteNames.DayOpen] = new(22, 18, Line(Circle(11, 9, 6.5f), 1.8f), Line("M11 5.5V9L13.5 10.5", 1.8f)),
        [SpriteNames.DayDone] = new(22, 18, Line("M4 9.5 9 14.5 18.5 3.5", 3)),
        [SpriteNames.BadgeOff] = new(5, 5, Area(Circle(2.5f, 2.5f, 2.3f), DarkSteel)),
        [SpriteNames.BadgeOn] = new(5, 5, Area(Circle(2.5f, 2.5f, 2.3f), Amber)),
        [SpriteNames.SpinnerPrefix + "0"] = Cylinder(0),
        [SpriteNames.SpinnerPrefix + "1"] = Cylinder(1),
        [SpriteNames.SpinnerPrefix + "2"] = Cylinder(2),
        [SpriteNames.SpinnerPrefix + "3"] = Cylinder(3),
        [SpriteNames.SpinnerPrefix + "4"] = Cylinder(4),
    };

    /// <summary>A revolver's cylinder from behind: the one cartridge goes round, one chamber a frame.</summary>
    private static Picture Cylinder(int loaded)
    {
        // The middle of the 23 units across, and a little below the middle of the 26 down. With a
        // radius of 11 the body spans 0.5 to 22.5 and 2.7 to 24.7.
        const float x = 11.5f, y = 13.7f;
        var shapes = new List<Shape> { Shaded(Circle(x, y, 11), 2, Pale, 24, Steel) };
        // Positions are fractions of a full turn, so chambers lie 72 degrees apart and the added
        // half puts each flute midway between two of them. Dividing by 5f matters: whole numbers
        // would give 0 for each chamber.
        for (int chamber = 0; chamber < 5; chamber++)
        {
            (float fluteX, float fluteY) = OnCircle(x, y, (chamber + 0.5f) / 5, 12);
            (float cx, float cy) = OnCircle(x, y, chamber / 5f, 6.8f);
            // Centred at 12, just outside the rim at 11, so the hole reaches in to 9.4 and takes a
            // notch 1.6 deep. It must come after the body that it cuts.
            shapes.Add(Hole(Circle(fluteX, fluteY, 2.6f)));
            shapes.Add(Area(Circle(cx, cy, 3), Night));
            // Slightly larger than the dark chamber, 3.2 against 3, so no dark rim shows around
            // the cartridge. A number outside 0 to 4 would leave the cylinder empty.
            if (chamber == loaded) shapes.AddRange([Area(Circle(cx, cy, 3.2f), Amber), Area(Circle(cx, cy, 1.1f), DeepAmber)]);
        }
        shapes.Add(Area(Circle(x, y, 1.6f), DarkSteel));
        return new Picture(23, 26, [.. shapes]);
    }
}
