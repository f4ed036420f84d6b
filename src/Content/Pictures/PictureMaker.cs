/*
 * Gathers the jobs that draw and write the pictures into one sequence. Pages with a fixed layout
 * pair a SpritePage or GridPage with a drawing callback through PageMaker, while the other makers
 * supply jobs of their own. Building the sequence calls those makers at once, but the drawing and
 * writing in PageMaker's jobs wait until the caller runs them.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>Every picture that the game ships with.</summary>
public static class PictureMaker
{
    public static IEnumerable<Action> Jobs(OutputFolder folder) =>
    [
        .. PageMaker.Sprites(folder, SpritePage.Boot, BootPictures.Draw),
        .. PageMaker.Sprites(folder, SpritePage.Interface, From(InterfacePictures.ByName)),
        .. PageMaker.Sprites(folder, SpritePage.Badges, From(BadgePictures.ByName)),
        .. PageMaker.Sprites(folder, SpritePage.Panels, From(BadgePictures.ByName)),
        .. PageMaker.Cells(folder, GridPage.Cards, From(CellPictures.ByName)),
        .. PageMaker.Cells(folder, GridPage.Tiles, From(CellPictures.ByName)),
        .. PageMaker.Cells(folder, GridPage.Backgrounds, From(CellPictures.ByName)),
        .. PageMaker.Cells(folder, GridPage.Strips, From(CellPictures.ByName)),
        .. PageMaker.Cells(folder, GridPage.Flags, FlagPictures.DrawInCell),
        .. PageMaker.Cells(folder, GridPage.DialogIcons, DialogPictures.Draw),
        .. PageMaker.Sprites(folder, SpritePage.SignIn, From(SignInPictures.ByName)),
        .. PageMaker.Sprites(folder, SpritePage.GuideArrows, From(SignInPictures.Arrows)),
        .. PageMaker.Cells(folder, GridPage.Groups, GroupPictures.DrawCard),
        .. PageMaker.Cells(folder, GridPage.Categories, GroupPictures.DrawCategory),
        BootPictures.Icon(folder),
        .. AchievementPictures.Jobs(folder),
        .. StatisticPictures.Jobs(folder),
        .. IconAtlases.Jobs(folder),
        .. SharedPictures.Jobs(folder),
        () => ColorPicker.Write(folder),
        .. Textures.Jobs(folder),
    ];

    /// <summary>
    /// Binds a page's names to a table of pictures. The lookup happens while the page is drawn, so
    /// a name in the layout without an entry throws KeyNotFoundException when the job runs, not
    /// when it is made. A table may hold more than one page needs, which lets several pages share
    /// it.
    /// </summary>
    private static Action<SKCanvas, string, SKRect> From(Dictionary<string, Picture> pictures) =>
        (canvas, name, place) => pictures[name].Draw(canvas, place);
}
