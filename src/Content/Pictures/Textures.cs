/*
 * Lists the textures that each fill a file of their own, with name, pixel size and picture, and
 * turns the list into drawing jobs. Jobs and Names both read All, so a new row is both made and
 * shown on the contact sheet of SpriteSheets without further changes.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;
using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The pictures that are drawn whole and not as part of an atlas.</summary>
public static class Textures
{
    /// <summary>
    /// The pixel size and the picture's own units are separate. The page dots are drawn in 16 units
    /// on 32 pixels, so their line of 1.5 becomes 3 pixels wide; the other rows use the same
    /// numbers for both. Some shapes depend on each other: the dot's ring reaches 5 + 0.75 = 5.75,
    /// just the radius of PageDotFrame. The ring of CardTexture reaches 13 + 3 = 16, the very edge.
    /// Link is a property, so it can be used here although it is written below; a field there would
    /// not be filled yet.
    /// </summary>
    private static readonly (string Name, int Width, int Height, Picture Picture)[] All =
    [
        // Rounded rectangles take a quarter of these for each corner, and the middle line for the edges between.
        (AssetNames.Corners, 32, 32, new(32, 32, Area(Circle(16, 16, 16)))),
        (AssetNames.CardTexture, 32, 32, new(32, 32, Line(Circle(16, 16, 13), 6))),

        (AssetNames.GlowCorners, 64, 64, new(64, 64, Disc(32, 32, 32,
            (0.44f, White.WithAlpha(0)), (0.47f, White), (0.62f, White), (0.68f, White.WithAlpha(110)), (0.8f, White.WithAlpha(45)), (1, White.WithAlpha(0))))),
        (AssetNames.DarkCorners, 32, 32, new(32, 32, Area(Circle(16, 16, 16), new(0xFF333333)))),
        (AssetNames.BannerShade, 256, 4, new(256, 4, Blended(Box(0, 0, 256, 4), new(0, 0), new(256, 0),
            (0, White.WithAlpha(230)), (0.35f, White.WithAlpha(190)), (1, White.WithAlpha(0))))),
        (AssetNames.OpenLink, 64, 8, new(64, 8, Link)),
        (AssetNames.OnwardLink, 64, 8, new(64, 8, Link, Vanishing(Box(0, 0, 64, 8), new(4, 0), new(64, 0), 0.92f))),

        (AssetNames.PageDot, 32, 32, new(16, 16, Line(Circle(8, 8, 5), 1.5f))),
        (AssetNames.PageDotFrame, 32, 32, new(16, 16, Area(Circle(8, 8, 5.75f)))),
        (AssetNames.ViewRing, 128, 128, new(128, 128,
            Glow(Circle(64, 64, 52), 8, 5, White.WithAlpha(150)), Line(Circle(64, 64, 52), 3))),
        (AssetNames.MissingPage, 64, 64, new(64, 64,
            Area(Box(0, 0, 64, 64), Gunmetal), Line(Box(2, 2, 60, 60), 2, DarkSteel), Line("M20 20 44 44M44 20 20 44", 3, Steel))),
        (AssetNames.NewsPlaceholder, 256, 128, new(256, 128,
            Shaded(Box(0, 0, 256, 128), 0, Gunmetal, 128, Night),
            Line("M98 36H150V92H106Q98 92 98 84zM150 48H160V84Q160 92 152 92", 4, Steel),
            Line("M108 48H140", 5, Amber), Line("M108 60H140M108 70H140M108 80H126", 3, Steel))),
    ];

    /// <summary>Soft at both edges.</summary>
    private static Shape Link => Blended(Box(0, 0, 64, 8), new(0, 0), new(0, 8),
        (0.15f, White.WithAlpha(0)), (0.32f, White.WithAlpha(215)), (0.68f, White.WithAlpha(215)), (0.85f, White.WithAlpha(0)));

    /// <summary>
    /// SpriteSheets looks for a picture file under each of these names.
    /// </summary>
    public static IEnumerable<string> Names => All.Select(texture => texture.Name);

    /// <summary>
    /// The picture is stretched over the whole texture, so width and height must keep the
    /// proportions of its units, or circles turn oval.
    /// </summary>
    public static IEnumerable<Action> Jobs(OutputFolder folder) => All.SelectMany(texture =>
        PageMaker.Both(folder, texture.Name, texture.Width, texture.Height,
            canvas => texture.Picture.Draw(canvas, SKRect.Create(texture.Width, texture.Height))));
}
