/*
 * Holds the sign-in, currency and firearm emblems and the two guide arrows as vector shapes, in
 * tables that map a sprite name to its picture. Emblem and Arrow only put shapes together; the
 * pixel size is settled by whoever draws the picture. Some emblems are set in from DialogPictures
 * and Pistol, so a change there shows here too.
 */
using Lockwork.Game.Foundation;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>Ways into the game, and what it gives away: pale, with one amber part.</summary>
public static class SignInPictures
{
    /// <summary>
    /// These three must stay above ByName. Static fields are filled in the order they are written,
    /// so a table placed before them would hold nulls.
    /// </summary>
    private static readonly Picture
        Guest = Emblem(
            Area(Circle(27, 20, 11), Pale), Area("M6 56a21 21 0 0 1 42 0z", Pale), Gap(Circle(47, 45, 14), 5), Hole(Circle(47, 45, 14)),
            Area(Circle(47, 45, 13), Amber), Area("M43.5 38 54 45 43.5 52z", Night)),
        Account = Emblem(
            Line(Box(5, 12, 54, 40, 6), 4.5f, Pale), Area(Circle(21, 27, 6), Amber), Area("M11 45a10 9.5 0 0 1 20 0z", Amber), Line("M38 26H51M38 34H51M38 42H46", 3.8f, Steel)),
        GameService = Emblem(
            Line("M20 20H44C54 20 58 34 58 44 58 52 49 53 45 46L42 42H22L19 46C15 53 6 52 6 44 6 34 10 20 20 20z", 4.5f, Pale),
            Line("M21 26V36M16 31H26", 4, Pale), Area(Circle(42, 28, 3.2f) + Circle(48, 34, 3.2f), Amber));

    /// <summary>
    /// The plain name and the one with the large suffix share one picture, so a change to its
    /// shapes reaches both. A key written twice raises no error here: the later entry replaces the
    /// earlier. Unavailable repeats the outline of GameService in another colour, so both path
    /// texts must change together.
    /// </summary>
    public static readonly Dictionary<string, Picture> ByName = new()
    {
        [SignInSprites.Guest] = Guest,
        [SignInSprites.Account] = Account,
        [SignInSprites.GameService] = GameService,
        [SignInSprites.Guest + SignInSprites.LargeSuffix] = Guest,
        [SignInSprites.Account + SignInSprites.LargeSuffix] = Account,
        [SignInSprites.GameService + SignInSprites.LargeSuffix] = GameService,
        [SignInSprites.GuestMark] = new(20, 20, Area(Circle(10, 10, 9), Steel), Area(Circle(10, 7.8f, 2.9f), Night), Area("M4.6 15.4a5.4 4.6 0 0 1 10.8 0 9 9 0 0 1-10.8 0z", Night)),
        [SignInSprites.Unavailable] = Emblem(
            Line("M20 20H44C54 20 58 34 58 44 58 52 49 53 45 46L42 42H22L19 46C15 53 6 52 6 44 6 34 10 20 20 20z", 4.5f, Steel),
            Gap("M10 8 54 56", 12), Line("M10 8 54 56", 4.5f, Red)),
        [SignInSprites.Points + SignInSprites.LargeSuffix] = Emblem(Inset(DialogPictures.Emblems[DialogIcon.Coins], 2, 2, 60, 60)),
        [SignInSprites.Tokens + SignInSprites.LargeSuffix] = Emblem(
            Shaded(Polygon(32, 32, 26, 6), 6, Amber, 58, DeepAmber), Line(Polygon(32, 32, 19, 6), 2.5f, Night), Area(Star(32, 32.8f, 12, 5.2f), Night)),
        [SignInSprites.Firearm + SignInSprites.LargeSuffix] = Emblem(Inset(Pistol.Whole, 2, 8, 60, 48)),
    };

    /// <summary>
    /// The down arrow is the left one turned, so width and height change places. Both paths stay
    /// 2.5 to 3 units from the edges, which leaves room for the dark outline.
    /// </summary>
    public static readonly Dictionary<string, Picture> Arrows = new()
    {
        [SpriteNames.GuideLeft] = new(38, 32, Arrow("M2.5 16 17 3V10.5H35V21.5H17V29z")),
        [SpriteNames.GuideDown] = new(32, 38, Arrow("M16 35.5 3 21H10.5V3H21.5V21H29z")),
    };

    /// <summary>
    /// Coordinates in an emblem count from 0 to 64 both ways.
    /// </summary>
    private static Picture Emblem(params Shape[] shapes) => new(64, 64, shapes);

    /// <summary>
    /// The order makes the rim. Half of the dark line, 1.8, lies outside the path, the amber area
    /// covers the inner half, and the thin amber line takes back 0.5, so 1.3 of dark remains.
    /// </summary>
    private static Shape[] Arrow(string data) => [Line(data, 3.6f, Night), Area(data, Amber), Line(data, 1, Amber)];
}
