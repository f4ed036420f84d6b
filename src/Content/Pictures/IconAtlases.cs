using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>
/// The flags and marks beside names in lists and titles: one page small, one large, the same names at the same places.
/// Their size is fixed by the margins that the game cuts off each cell when it reads the description.
/// </summary>
public static class IconAtlases
{
    private const int CellWidth = 26, CellHeight = 22, SmallPage = 256, Columns = SmallPage / CellWidth;

    /// <summary>Free room on each side of a cell's icon, which itself is 3 to 2.</summary>
    private const float MarginX = 0.5f, MarginY = 3;

    private static readonly string[] Marks =
    [
        SpriteNames.Favourite, SpriteNames.Stored, SpriteNames.Locked, SpriteNames.Info, SpriteNames.Offline,
        SpriteNames.Check, SpriteNames.New, SpriteNames.NoMisses, SpriteNames.Marked, SpriteNames.Mouse,
    ];

    private static readonly string[] Names = [.. FlagPictures.Codes, .. Marks];

    public static IEnumerable<Action> Jobs(OutputFolder folder) =>
    [
        .. PageMaker.Both(folder, AssetNames.SmallIcons, SmallPage, SmallPage, Draw),
        .. PageMaker.Both(folder, AssetNames.LargeIcons, 2 * SmallPage, 2 * SmallPage, canvas =>
        {
            canvas.Scale(2);
            Draw(canvas);
        }),
        () => Describe(folder, AssetNames.SmallIcons),
        () => Describe(folder, AssetNames.LargeIcons),
    ];

    private static void Draw(SKCanvas canvas)
    {
        for (int i = 0; i < Names.Length; i++)
        {
            SKRect icon = SKRect.Inflate(Cell(i), -MarginX, -MarginY);
            if (i < Names.Length - Marks.Length) FlagPictures.Draw(canvas, Names[i], icon);
            else InterfacePictures.ByName[Names[i]].Draw(canvas, icon);
        }
    }

    private static void Describe(OutputFolder folder, string page) =>
        folder.Write(page + ".txt", PackedPage.Describe(page, new(SmallPage, SmallPage), Names.Select((name, i) => (name, Cell(i)))));

    private static SKRect Cell(int i) => SKRect.Create(i % Columns * CellWidth, i / Columns * CellHeight, CellWidth, CellHeight);
}
