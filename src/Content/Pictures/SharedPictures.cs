/*
 * Describes the shared page as a table of sprites and hands it to PackedPage, which packs, draws
 * and lists them. Small helpers turn a picture or loose shapes into a PackedSprite, and nearly all
 * of them go through Of, which makes the drawing grid equal to the sprite's size. The light strip
 * alone skips Picture and paints straight into its place on the page.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>
/// The shared page: whatever a screen looks up by name and no other page has. An open table; a row is a name, a size in
/// GUI units and a picture, and the build finds its place.
/// </summary>
public static class SharedPictures
{
    /// <summary>
    /// Block counts of the progress bars; each makes one lying and one standing sprite, with the
    /// count at the end of the name.
    /// </summary>
    private static readonly int[] steps = [16, 15, 13, 6];

    /// <summary>
    /// Each read builds the sprites anew. PackedPage sorts them by height and then by name, so as
    /// long as names differ, moving a row here moves nothing on the page; changing a size or a name
    /// can.
    /// </summary>
    private static IEnumerable<PackedSprite> All =>
    [
        // Bars
        Icon(SharedSprites.Player, Icons.Player), Icon(SharedSprites.Records, Icons.Records),
        Icon(SharedSprites.Information, Icons.Information), Icon(SharedSprites.Settings, Icons.Gear), Icon(SharedSprites.Quit, Icons.Power),
        Icon(SharedSprites.FoldDown, Icons.Down), Icon(SharedSprites.FoldUp, Icons.Up),
        Icon(SharedSprites.AddFriend, Icons.PlayerMore), Icon(SharedSprites.RemoveFriend, Icons.PlayerLess), Icon(SharedSprites.Ranking, Icons.Cup),
        Icon(SharedSprites.ZoomIn, Icons.Plus), Icon(SharedSprites.ZoomOut, Icons.Minus), Icon(SharedSprites.CentreMap, Icons.Centre),
        Icon(SharedSprites.Web, Icons.Globe), Icon(SharedSprites.More, Icons.Down),
        Icon(SharedSprites.Search, Icons.Search), Icon(SharedSprites.Browse, Icons.Browse),
        Icon(SharedSprites.Feed, Icons.Feed), Icon(SharedSprites.Milestones, Icons.Flag),

        // Browser and item page
        Icon(SharedSprites.LayoutList, Icons.List), Icon(SharedSprites.LayoutGrid, Icons.Grid),
        Icon(SharedSprites.OrderByName, Icons.ByName), Icon(SharedSprites.OrderBySize, Icons.BySize),
        Icon(SharedSprites.SectionSecondMap, Icons.Map), Icon(SharedSprites.SectionType, Icons.Tag), Icon(SharedSprites.SectionCategory, Icons.Drawer),
        Icon(SharedSprites.SectionPeriod, Icons.Calendar), Icon(SharedSprites.SectionRange, Icons.Target), Icon(SharedSprites.SectionGroup, Icons.Layers),
        Plated(SharedSprites.SideSearch, Icons.Search, 36), Plated(SharedSprites.SideBrowse, Icons.Browse, 36),
        Plated(SharedSprites.SideFeed, Icons.Feed, 36), Plated(SharedSprites.SideMilestones, Icons.Flag, 36),
        Plated(SharedSprites.PageBack, Icons.Left, 29), Plated(SharedSprites.PageHistory, Icons.Clock, 29),
        Plated(SharedSprites.PageForward, Icons.Right, 29), Plated(SharedSprites.PageCamera, Icons.Camera, 29),
        Framed(SharedSprites.ItemFavourite, Icons.StarFull, 30, 34, 22), Framed(SharedSprites.ItemNoFavourite, Icons.StarEmpty, 30, 34, 22),
        Framed(SharedSprites.ItemFavouriteList, Icons.Bookmarks, 30, 34, 20),
        Framed(SharedSprites.PriceRaised, Icons.PriceUp, 23, 23, 20), Framed(SharedSprites.TitleMark, Icons.Right, 16, 16, 14),

        // Badges and ranks
        .. Enumerable.Range(0, 11).Select(count => Count(SharedSprites.CountPrefix + count, $"{count}")), Count(SharedSprites.CountMore, "10+"),
        .. Enumerable.Range(0, RankPictures.Count).Select(rank => Icon(SharedSprites.RankPrefix + rank, RankPictures.Sign(rank))),
        .. Enumerable.Range(0, RankPictures.Count).Select(rank => Framed(SharedSprites.MedalPrefix + rank, RankPictures.Medal(rank), 64, 64, 64)),
        Framed(SharedSprites.MedalPlate, RankPictures.Plate, 96, 96, 96), Framed(SharedSprites.MedalPlateHigh, RankPictures.PlateHigh, 96, 96, 96),

        // Cards of the map
        .. steps.Select(count => Blocks(SharedSprites.ProgressLying + count, count, lying: true)),
        .. steps.Select(count => Blocks(SharedSprites.ProgressStanding + count, count, lying: false)),
        Of(SharedSprites.RangeBadge, 80, 37, Badge), Of(SharedSprites.RangeBadgeFar, 80, 37, Badge),
        Of(SharedSprites.PulseOnward, 16, 10, Line("M3 2.5 8 7.5 13 2.5", 2.4f)), Of(SharedSprites.PulseBack, 16, 10, Line("M3 7.5 8 2.5 13 7.5", 2.4f)),
        .. Enumerable.Range(0, 10).Select(digit => Of(SharedSprites.DigitPrefix + digit, 10, 14, Letters($"{digit}", 5, 12, 14, White))),

        // Windows
        Icon(SharedSprites.HelpTurn, Icons.Turn), Icon(SharedSprites.HelpTakeApart, Icons.Wrench), Icon(SharedSprites.HelpHint, Icons.Bulb),
        Icon(SharedSprites.HelpOperate, Icons.Cartridge), Icon(SharedSprites.HelpClock, Icons.Clock), Icon(SharedSprites.HelpPaint, Icons.Brush),
        Framed(SharedSprites.Versus, Icons.Versus, 32, 32, 30),

        // Paint workshop
        Icon(SharedSprites.PaintColours, Icons.Drop), Icon(SharedSprites.PaintPatterns, Icons.Grid), Icon(SharedSprites.PaintDecals, Icons.StarRing),
        Icon(SharedSprites.PaintDesigns, Icons.Layers), Icon(SharedSprites.PaintFold, Icons.Fold), Framed(SharedSprites.RatingStar, Icons.StarFull, 12, 12, 12),
        new(SharedSprites.LightStrip, 250, 20, DrawLight),

        // Over an open model
        Plated(SharedSprites.ViewWhole, Icons.Whole, 36), Plated(SharedSprites.ViewMove, Icons.Move, 36), Plated(SharedSprites.ViewZoom, Icons.Zoom, 36),
        Framed(SharedSprites.ActionPause, Icons.Pause, 32, 32, 22), Framed(SharedSprites.ActionPlay, Icons.Play, 32, 32, 22),
        Plated(SharedSprites.CameraFollow, Icons.Eye, 29), Plated(SharedSprites.FastMotion, Icons.Fast, 29),
        Icon(SharedSprites.CalmRun, Icons.Calm),
        Of(SharedSprites.SmallLogo, 96, 16, Letters("LOCKWORK", 48, 13, 14, White)),
    ];

    /// <summary>
    /// Packing happens during this call, so the sizes must be final by then. The jobs that come
    /// back draw the page at both densities and write the text with the places.
    /// </summary>
    public static IEnumerable<Action> Jobs(OutputFolder folder) => PackedPage.Jobs(folder, AssetNames.SharedPage, All);

    /// <summary>
    /// A translucent dark panel with a short white bar at its left. Both range badges use it, so
    /// they look the same.
    /// </summary>
    private static Shape[] Badge => [Area(Box(2, 0, 76, 37, 6), new SKColor(18, 20, 23, 130)), Area(Box(8, 11, 3, 17, 1.5f))];

    /// <summary>
    /// Picture and sprite are both 20 units, which leaves no margin; a picture that isn't square is
    /// still centred and keeps its proportions.
    /// </summary>
    private static PackedSprite Icon(string name, Picture picture) => Framed(name, picture, 20, 20, 20);

    /// <summary>
    /// The grid has the sprite's own size, so one unit in the shapes is one GUI unit. Picture clips
    /// to the place, so a shape that reaches over the edge is cut off and can't spill onto a
    /// neighbour on the page.
    /// </summary>
    private static PackedSprite Of(string name, int width, int height, params Shape[] shapes)
    {
        var picture = new Picture(width, height, shapes);
        return new PackedSprite(name, width, height, (canvas, place) => picture.Draw(canvas, place));
    }

    /// <summary>In the middle of a larger sprite, which is easier to hit.</summary>
    private static PackedSprite Framed(string name, Picture picture, int width, int height, float size) =>
        Of(name, width, height, Inset(picture, (width - size) / 2, (height - size) / 2, size, size));

    /// <summary>
    /// A square button: a dark translucent plate with the icon on top. The plate has to come first
    /// in the list, since shapes are drawn in order.
    /// </summary>
    private static PackedSprite Plated(string name, Picture picture, int size)
    {
        // The icon takes about three fifths of the plate, rounded to whole units. A size of 36
        // gives 21.6, so 22 with a margin of 7; a size of 29 gives 17.4, so 17 with a margin of 6.
        float icon = MathF.Round(size * 0.6f), at = (size - icon) / 2;
        return Of(name, size, size, Area(Box(0.5f, 0.5f, size - 1, size - 1, 6), new SKColor(10, 12, 14, 165)), Inset(picture, at, at, icon, icon));
    }

    /// <summary>
    /// An amber pill with dark text. Its corner radius of 7.5 is half its height of 15, so the ends
    /// are half circles.
    /// </summary>
    private static PackedSprite Count(string name, string text)
    {
        // The width grows with the number of characters: "7" gets 16, "10" gets 23 and "10+" gets
        // 30. At 16 the pill is a full circle.
        int width = 9 + 7 * text.Length;
        // Dividing by 2f keeps the half unit: text in a pill 23 wide is centred at 11.5, not at
        // 11.
        return Of(name, width, 16, Area(Box(0.5f, 0.5f, width - 1, 15, 7.5f), Amber), Letters(text, width / 2f, 12, 11.5f, Night));
    }

    /// <summary>
    /// A bar 160 long and 8 thick, cut into equal blocks. The total length stays the same for each
    /// count, so only the blocks' length changes.
    /// </summary>
    private static PackedSprite Blocks(string name, int count, bool lying)
    {
        const float length = 160, gap = 2;
        float step = length / count;
        // Half the gap lies on either side of a block, which leaves 2 between neighbours and 1 at
        // each end of the bar. With 16 blocks a step is 10: they are 8 long, start at 1, 11, 21
        // and so on, and the last ends at 159. The outlines are closed, so they can be joined into
        // one path.
        string data = string.Concat(Enumerable.Range(0, count).Select(i =>
            lying ? Box(i * step + gap / 2, 0.5f, step - gap, 7, 1.5f) : Box(0.5f, i * step + gap / 2, 7, step - gap, 1.5f)));
        return lying ? Of(name, 160, 8, Area(data)) : Of(name, 8, 160, Area(data));
    }

    /// <summary>The colour of a glowing body from 1,000 to 10,000 kelvin, which the light's slider runs through.</summary>
    private static void DrawLight(SKCanvas canvas, SKRect place)
    {
        // No positions are passed to the gradient, so Skia spaces the ten colours evenly, a ninth
        // of the width apart. Adding or removing one shifts all between the ends, and the strip
        // would no longer match a slider that runs evenly through the range.
        SKColor[] colors = [new(0xFFFF4400), new(0xFFFF8A12), new(0xFFFFB16E), new(0xFFFFD1A3), new(0xFFFFE5CE), new(0xFFFFF6ED), new(0xFFF5F3FF), new(0xFFE3E9FF), new(0xFFD6E1FF), new(0xFFCCDBFF)];
        // The gradient is given in page coordinates, because no Picture has moved the canvas to
        // the sprite. It must start at place.Left: for a strip packed at x = 300 it runs from 300
        // to 550.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(place.Left, 0), new(place.Right, 0), colors, SKShaderTileMode.Clamp),
        };
        // Nothing clips this sprite, so what is drawn here has to stay within place by itself.
        canvas.DrawRoundRect(place, 4, 4, paint);
    }
}
