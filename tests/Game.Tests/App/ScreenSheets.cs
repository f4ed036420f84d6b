/*
 * Draws rows of the screen table one after the other in a running map game and pastes the middle
 * of each screen into numbered sheets. The public methods choose language and density, TakeDialogs
 * and TakeWindows choose the rows and the size of a cell, and Take does the work with FillIn, Show
 * and Copy. The tests are explicit, so they run only when asked for, and they assert nothing about
 * the look. App belongs to the MapGame that Take creates, so the helpers work only inside it.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.App;

/// <summary>Every dialog, banner and window of the table, many to a picture, for a person to read.</summary>
public sealed class ScreenSheets
{
    /// <summary>
    /// Border is the strip, in real pixels at either density, that stays uncopied at one side and
    /// one end of each cell and so parts the neighbours.
    /// </summary>
    private const int Columns = 2, Border = 4;

    /// <summary>Full pages have pictures of their own, and some screens show nothing by themselves.</summary>
    private static readonly ScreenId[] left =
    [
        ScreenId.None, ScreenId.ResumeSignIn, ScreenId.LoginRefused, ScreenId.PlatformSignIn, ScreenId.Range, ScreenId.Browser, ScreenId.Information, ScreenId.TutorialHint,
        ScreenId.PendingNews, ScreenId.NewsEntry, ScreenId.Picture, ScreenId.RewardTasks, ScreenId.Catalogue, ScreenId.ItemPage, ScreenId.LoadingModel, ScreenId.Scene,
    ];

    private static AppController App => MapGame.App;

    [Theory(Explicit = true)]
    [InlineData("en")]
    [InlineData("ru")]
    public void Dialogs(string language) => TakeDialogs(language, 1);

    [Theory(Explicit = true)]
    [InlineData("en")]
    [InlineData("ru")]
    public void Dialogs_at_double_density(string language) => TakeDialogs(language, 2);

    [Theory(Explicit = true)]
    [InlineData("en")]
    [InlineData("ru")]
    public void Windows(string language) => TakeWindows(language, 1);

    [Theory(Explicit = true)]
    [InlineData("en")]
    [InlineData("ru")]
    public void Windows_at_double_density(string language) => TakeWindows(language, 2);

    /// <summary>
    /// Rows with all words are dialogs, those with a text alone are banners. The refusals aren't in
    /// App.Screens and have to be added by hand, each with its key as the ending of its text.
    /// </summary>
    private static void TakeDialogs(string language, int density)
    {
        Take($"dialogs_{language}_{density}", language, density, 600, 260, 5, rows => rows.Where(row => row.Words == ScreenWords.All)
            .Concat(App.SignIn.Refusals.Select(row => row.Value with { TextEnding = row.Key.ToString() })));
        Take($"banners_{language}_{density}", language, density, 400, 50, 18, rows => rows.Where(row => row.Words == ScreenWords.Text));
    }

    /// <summary>
    /// Takes what is neither dialog nor banner, less the screens left out above. A new row of that
    /// kind therefore appears here unless it is added to that list.
    /// </summary>
    private static void TakeWindows(string language, int density) =>
        Take($"windows_{language}_{density}", language, density, 680, 400, 3,
            rows => rows.Where(row => row.Words is not (ScreenWords.All or ScreenWords.Text) && !left.Contains(row.Screen)));

    private static void Take(string name, string language, int density, int width, int height, int rowsOfSheet,
        Func<IEnumerable<ScreenRow>, IEnumerable<ScreenRow>> choose)
    {
        // Pixels and density grow together, so the layout stays that of 1280 by 720 while the
        // picture gets finer.
        using var map = new MapGame(1280 * density, 720 * density, density, language);
        FillIn();
        int sheet = 0;
        // With 2 columns and 5 rows a sheet takes 10 screens, so 23 dialogs would make three
        // sheets, the last with 3 cells used.
        foreach (ScreenRow[] some in choose(App.Screens.Values).Chunk(Columns * rowsOfSheet))
        {
            using var picture = new Texture(Columns * width * density, rowsOfSheet * height * density);
            for (int i = 0; i < some.Length; i++)
            {
                Show(map.Game, some[i]);
                using Texture screen = map.Game.Look();
                // Rows are counted from the far end, so the first screens get the highest offset.
                // For dialogs at density 1, i = 3 lands in column 1, row 1: left 600, bottom (5 -
                // 1 - 1) * 260 = 780.
                Copy(screen, picture, i % Columns * width * density, (rowsOfSheet - 1 - i / Columns) * height * density, width * density - Border, height * density - Border);
            }
            Pictures.Save(picture, $"{name}_{++sheet:00}");
        }
    }

    /// <summary>What the windows tell of.</summary>
    private static void FillIn()
    {
        // Some windows read their contents from the app's state and not from their row, so that
        // state is set before the first one is shown.
        WeaponModel pistol = App.Items.FindItemByName("service_pistol")!;
        App.Items.SelectedItemId = pistol.Id;
        App.Page.NoticeItem = pistol;
        App.Account.RewardText = "300|points|a\n2|tokens|a\n2|firearm|a";
        App.Results.DialogText = "Points: 120\nCoins: 10";
    }

    /// <summary>With a word in each place that is empty now.</summary>
    private static void Show(TestGame game, ScreenRow row)
    {
        // On the map others would come between.
        if (App.CurrentScreen != ScreenId.ConfirmQuit) App.PushScreen(ScreenId.ConfirmQuit);
        // The same game shows all rows of a set, so what the last one left must go before the next
        // is built. Dialogs also appear without their animation.
        game.Gui.ClearAllControls();
        game.Gui.CloseBanner();
        game.Gui.AnimateDialogs = false;
        // A single bit is set for the achievement screen, and the others get none pending.
        App.Results.PendingAchievements = row.Screen == ScreenId.Achievement ? 1 << 3 : 0u;
        // The row is copied with a new function, so the table itself stays as it was. Values are
        // still fetched when the row is built, and only empty ones are replaced.
        if (row.Values is { } values) row = row with { Values = () => [.. values().Select(value => value is "" or null ? "Anna" : value)] };
        row.Build(App, row, new("Anna", "Anna"));
        // Long texts are typed out.
        for (int i = 0; i < 10; i++) game.StepBy(0.5f);
    }

    private static void Copy(Texture screen, Texture sheet, int left, int bottom, int width, int height)
    {
        // Cuts from the middle of the screen: 596 of 1280 pixels start at 342, and 256 of 720 at
        // 232. The two textures differ in width, so each line is copied by itself. The part must
        // fit into both, or the slices throw.
        int fromX = (screen.Width - width) / 2, fromY = (screen.Height - height) / 2;
        for (int y = 0; y < height; y++)
            screen.Pixels.Slice((fromY + y) * screen.Width + fromX, width).CopyTo(sheet.Pixels[((bottom + y) * sheet.Width + left)..]);
    }
}
