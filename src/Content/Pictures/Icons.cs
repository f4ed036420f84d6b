/*
 * Holds the white icons as ready pictures in static fields, built once when the class is
 * initialised and then shared by whoever draws them. Each is written as path data on a grid of 20
 * by 20: Area fills an outline, Line strokes it, and Gap and Hole clear what lies beneath. The
 * Icon helper joins these shapes into one picture and fixes the grid. The fields do not refer to
 * one another, so their order is free; where icons share a figure, its path is repeated in each
 * and has to be changed in each.
 */
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>White icons on a grid of 20, lines two wide with round ends. Each shows one thing.</summary>
public static class Icons
{
    /// <summary>
    /// Very short lines are dots: "M3 4.5H3.1" is a tenth of a unit long, and its round ends make
    /// it a spot 2.4 wide. Outlines joined with + are painted by a single shape. In PlayerMore the
    /// Gap follows the same path as the plus sign, 4 wide against 1.8, which keeps 1.1 clear around
    /// it. StarFull reaches 8.4 + 0.5 = 8.9 from its centre and StarEmpty 8 + 0.8 = 8.8, so one can
    /// replace the other without a visible jump. Leave half a line's width to the edge: the ticks
    /// of Target start at 1.5 and reach 0.6.
    /// </summary>
    public static readonly Picture
        Search = Icon(Line(Circle(8.5f, 8.5f, 5.5f)), Line("M12.8 12.8 17 17", 2.6f)),
        Browse = Icon(Line("M3 4.5H3.1M7.5 4.5H17M3 10H3.1M7.5 10H17M3 15.5H3.1M7.5 15.5H17", 2.4f)),
        Feed = Icon(Line("M2.5 10.5H6L8.2 4.5 11.6 15.5 13.8 10.5H17.5")),
        Flag = Icon(Line("M5 18V3"), Area("M5 3H16.5L13.5 7 16.5 11H5z")),
        Records = Icon(Area(Box(2.5f, 10, 4, 7, 0.8f) + Box(8, 4, 4, 13, 0.8f) + Box(13.5f, 12, 4, 5, 0.8f))),
        Information = Icon(Line(Circle(10, 10, 7.5f), 1.8f), Line("M10 9.5V14"), Area(Circle(10, 6.3f, 1.3f))),
        Gear = Icon(Area(Outline.Gear(10, 10, 8.4f, 6.3f, 8)), Hole(Circle(10, 10, 2.9f))),
        Power = Icon(Line("M6.2 5.2A7 7 0 1 0 13.8 5.2"), Line("M10 2.5V9.5")),
        Player = Icon(Area(Circle(10, 7, 3.8f)), Area("M3 18a7 6.6 0 0 1 14 0z")),
        PlayerMore = Icon(Area(Circle(8, 6.5f, 3.5f)), Area("M1.5 17a6.5 6 0 0 1 13 0z"), Gap("M16 5V10M13.5 7.5H18.5", 4), Line("M16 5V10M13.5 7.5H18.5", 1.8f)),
        PlayerLess = Icon(Area(Circle(8, 6.5f, 3.5f)), Area("M1.5 17a6.5 6 0 0 1 13 0z"), Gap("M13.5 7.5H18.5", 4), Line("M13.5 7.5H18.5", 1.8f)),
        Cup = Icon(Line("M6 3.5H14V8.5A4 4 0 0 1 6 8.5zM6 5H3Q3 8.5 6 9M14 5H17Q17 8.5 14 9M10 12.5V16M6.5 17H13.5", 1.8f)),
        Plus = Icon(Line("M10 4V16M4 10H16", 2.2f)),
        Minus = Icon(Line("M4 10H16", 2.2f)),
        Centre = Icon(Line("M3 7V3H7M13 3H17V7M17 13V17H13M7 17H3V13"), Area(Circle(10, 10, 2.4f))),
        Whole = Icon(Line("M3 7V3H7M13 3H17V7M17 13V17H13M7 17H3V13"), Area(Box(6.5f, 7.5f, 7, 5, 1))),
        Down = Icon(Line("M5 8 10 13 15 8", 2.4f)),
        Up = Icon(Line("M5 12.5 10 7.5 15 12.5", 2.4f)),
        Left = Icon(Line("M12.5 4 6.5 10 12.5 16", 2.4f)),
        Right = Icon(Line("M7.5 4 13.5 10 7.5 16", 2.4f)),
        Globe = Icon(Line(Circle(10, 10, 7.5f), 1.7f), Line("M2.5 10H17.5M10 2.5C5.6 7 5.6 13 10 17.5M10 2.5C14.4 7 14.4 13 10 17.5", 1.5f)),
        Clock = Icon(Line(Circle(10, 10, 7.2f), 1.8f), Line("M10 5.8V10L13 12", 1.8f)),
        Camera = Icon(Line("M2.5 6.5H6L7.5 4H12.5L14 6.5H17.5V16H2.5z", 1.8f), Line(Circle(10, 11, 2.8f), 1.8f)),
        StarFull = Icon(Area(Star(10, 10.8f, 8.4f, 3.8f)), Line(Star(10, 10.8f, 8.4f, 3.8f), 1)),
        StarEmpty = Icon(Line(Star(10, 10.8f, 8, 3.7f), 1.6f)),
        Bookmarks = Icon(Area("M4 2.5H13V17L8.5 13 4 17z"), Line("M16.2 5V17.5", 1.8f)),
        List = Icon(Line("M3 5H17M3 10H17M3 15H17", 2.4f)),
        Grid = Icon(Area(Box(2.5f, 2.5f, 6.5f, 6.5f, 1) + Box(11, 2.5f, 6.5f, 6.5f, 1) + Box(2.5f, 11, 6.5f, 6.5f, 1) + Box(11, 11, 6.5f, 6.5f, 1))),
        ByName = Icon(Line("M15 3V16.5M11.8 13.5 15 16.8 18.2 13.5", 1.8f), Letters("A", 5.6f, 9, 9.5f, Palette.White), Letters("Z", 5.6f, 18, 9.5f, Palette.White)),
        BySize = Icon(Line("M15 3V16.5M11.8 13.5 15 16.8 18.2 13.5", 1.8f), Line("M2.6 4H10M2.6 10H7.5M2.6 16H5", 2.4f)),
        Target = Icon(Line(Circle(10, 10, 6.6f), 1.8f), Area(Circle(10, 10, 2.1f)), Line("M10 1.5V5M10 15V18.5M1.5 10H5M15 10H18.5", 1.8f)),
        Map = Icon(Line("M2.5 5 7.5 3 12.5 5 17.5 3V15L12.5 17 7.5 15 2.5 17z", 1.7f), Line("M7.5 3V15M12.5 5V17", 1.5f)),
        Tag = Icon(Area("M3 3H10L17.5 10.5 10.5 17.5 3 10z"), Hole(Circle(6.8f, 6.8f, 1.7f))),
        Drawer = Icon(Line("M3 4H17V16H3zM3 10H17", 1.8f), Line("M8.5 7H11.5M8.5 13H11.5", 1.8f)),
        Calendar = Icon(Line(Box(3, 4, 14, 13, 1), 1.8f), Area("M3 4H17V8H3z"), Line("M6.5 2V4M13.5 2V4")),
        Layers = Icon(Area("M10 2.2 18 6.4 10 10.6 2 6.4z"), Line("M2.8 10.2 10 14 17.2 10.2M2.8 13.8 10 17.6 17.2 13.8", 1.8f)),
        Move = Icon(Line("M10 2.5V17.5M2.5 10H17.5M7.6 4.7 10 2.3 12.4 4.7M7.6 15.3 10 17.7 12.4 15.3M4.7 7.6 2.3 10 4.7 12.4M15.3 7.6 17.7 10 15.3 12.4", 1.7f)),
        Zoom = Icon(Line(Circle(8.5f, 8.5f, 5.8f), 1.8f), Line("M13 13 17 17", 2.6f), Line("M8.5 6V11M6 8.5H11", 1.7f)),
        Play = Icon(Area("M5.5 3.2 16.5 10 5.5 16.8z")),
        Pause = Icon(Area(Box(4.5f, 3.5f, 4, 13, 1) + Box(11.5f, 3.5f, 4, 13, 1))),
        Eye = Icon(Line("M1.8 10C5 4.6 15 4.6 18.2 10 15 15.4 5 15.4 1.8 10z", 1.8f), Area(Circle(10, 10, 2.8f))),
        Fast = Icon(Line("M4 4.5 9.5 10 4 15.5M10.5 4.5 16 10 10.5 15.5", 2.2f)),
        Calm = Icon(Line("M6.5 11V5.6a1.7 1.7 0 0 1 3.4 0V10M9.9 6.6a1.6 1.6 0 0 1 3.2 0V10.4M13.1 8a1.6 1.6 0 0 1 3.2 0V12.5C16.3 16 14 18 10.8 18 8 18 6.9 16.8 5.6 14.6L3.6 11.4C3 10 5 9 6.5 11", 1.7f)),
        Turn = Icon(Line("M16.8 10.5A6.8 6.8 0 1 1 14.4 4.8", 1.8f), Line("M14.8 1.6V5.2H11.2", 1.8f), Area(Circle(10, 10, 1.8f))),
        Wrench = Icon(Area("M14.2 2.4A4.6 4.6 0 0 0 8.9 8.5L2.6 14.8 5.2 17.4 11.5 11.1A4.6 4.6 0 0 0 17.6 5.8L14.9 8.5 12.2 7.8 11.5 5.1z")),
        Bulb = Icon(Line("M7.6 13.8C7.6 11.4 5 10.4 5 7.3A5 5 0 0 1 15 7.3C15 10.4 12.4 11.4 12.4 13.8z", 1.8f), Line("M7.8 17H12.2", 1.8f)),
        Cartridge = Icon(Area("M7.2 7.4C7.2 4.4 8.8 2.4 10 1.6 11.2 2.4 12.8 4.4 12.8 7.4z"), Area(Box(6.8f, 8.6f, 6.4f, 7, 0.4f)), Area(Box(6.2f, 16.6f, 7.6f, 1.8f, 0.5f))),
        Brush = Icon(Line("M16.8 3.2 9.8 10.2", 2.8f), Area("M8.6 10.4C6 10.2 5.4 12.2 5 13.9 4.6 15.4 3.6 16 2.6 16.2 5.8 17.8 10.6 16.8 10.9 12.9z")),
        Drop = Icon(Area("M10 2C12.6 6 15.6 9.2 15.6 12.6A5.6 5.6 0 0 1 4.4 12.6C4.4 9.2 7.4 6 10 2z")),
        StarRing = Icon(Line(Circle(10, 10, 7.6f), 1.8f), Area(Star(10, 10.4f, 5, 2.1f))),
        Fold = Icon(Line("M5.5 4.5 11 10 5.5 15.5M15 4.5V15.5", 2)),
        Versus = Icon(Line("M2.8 5 6 14.5 9.2 5", 2.2f), Line("M17 6.6C16.2 5.4 12 4.8 12 7.4 12 10 17.2 9.3 17.2 12.2 17.2 15.2 12.4 14.9 11.6 13", 2.2f)),
        PriceUp = Icon(Line("M3 16.5 8 11 11.5 13.5 17 6M12.5 5.5H17.3V10.3"));

    /// <summary>
    /// The fixed 20 by 20 makes the icons square, so they can replace one another in a control
    /// without a change of proportions. Shapes count in the order given: Gear and Tag fill their
    /// body first and cut the Hole afterwards, and the other way round the body would cover the
    /// hole again. For the same reason a Gap comes after the figure that it cuts and before the
    /// sign that stands in it, as in PlayerLess.
    /// </summary>
    private static Picture Icon(params Shape[] shapes) => new(20, 20, shapes);
}
