/*
 * Fills lists and widgets with made-up data and saves pictures of them in several window sizes,
 * densities and languages. Most of what is drawn is left to the viewer's eye; the assertions cover
 * only the reading of leaderboard rows and the state of the rating screen. Each test opens its own
 * game and catalogue, sets up the data, waits for the screen to settle and then takes the picture.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Online;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>Lists and small widgets with something in them, for a person to look at.</summary>
public class WidgetPictures
{
    /// <summary>
    /// The fourth value ends the file name, so it must differ between cases or one picture would
    /// replace another. Cases without a fifth value run in English.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1, "")]
    [InlineData(2560, 1440, 2, "_dense")]
    [InlineData(800, 600, 1, "_800")]
    [InlineData(600, 400, 1, "_600")]
    [InlineData(1280, 720, 1, "_ru", "ru")]
    [InlineData(600, 400, 1, "_600_ru", "ru")]
    public void Lists_of_the_main_windows(int width, int height, int density, string name, string language = "en")
    {
        using var game = new TestGame(width, height, density);
        game.Gui.SetLanguage(language);
        CatalogueGame.Open(game);
        AppController app = CatalogueGame.App;
        app.Profile.Earn(0b1011_0110_1101);
        app.Items.SelectItem(6, immediate: true, centreOnMap: false, record: false, leadsToList: false);
        app.Items.GetItem(6)!.ProgressBits = 0x137;
        app.Items.GetItem(6)!.StatTexts = [.. Enumerable.Repeat("40,1", GameDefs.Statistics.Length)];
        // Besides ordinary rows there are a long name, one of 200 wide letters that can't fit, and
        // an empty field in the last row.
        string[] rows =
        [
            "Anna|1767000000|48210|61.5|-|0|de|0|0|0|-1|5", "Beat the clock|1766000000|47100|63.25|-|3|fr|0|0|0|-1|4", "Me|1765000000|46000|70|-|0|gb|1|-1|0|-1|3",
            "A player with a really long name|1764000000|45000|71.2|-|2|us|0|-1|0|-1|2", $"{new string('W', 200)}|1763000000|100|600|-|9||0|-1|0|-1|0",
        ];
        for (int i = 0; i < rows.Length; i++)
        {
            var row = new LeaderboardRow();
            // Parse reports success as 0. A row that it refused would otherwise only show up as a
            // gap in the picture.
            Assert.Equal(0, row.Parse(rows[i], i, rows.Length));
            app.Lists.LeaderboardRows.Add(row);
        }
        // All data is in place before the first screen is pushed. Each screen is closed again
        // before the next one, so that none is drawn over another.
        foreach (ScreenId screen in (ReadOnlySpan<ScreenId>)[ScreenId.Achievements, ScreenId.Statistics, ScreenId.Leaderboard])
        {
            app.PushScreen(screen);
            game.Wait(0.7f);
            // Gives names such as widgets_statistics_dense, in small letters whatever the language
            // of the machine.
            game.TakePicture($"widgets_{screen}{name}".ToLowerInvariant());
            game.Gui.PopLayer();
            app.Back();
            game.Wait(0.3f);
        }
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Small_ones(int density)
    {
        // The window grows with the density while the places below stay within 1280 by 720, so
        // both pictures show the same layout, once with twice the pixels each way.
        using var game = new TestGame(1280 * density, 720 * density, density);
        CatalogueGame.Open(game);
        UiManager gui = game.Gui;
        gui.ClearAllControls();
        gui.CreatePanel(ElementId.Automatic, (0, 0, 1280, 720), new Color(0.2f, 0.24f, 0.28f));
        gui.CreateIconTabBar((ElementId)1, (20, 20, 300, 200), out IconBarList icons, CatalogueGame.App.BadgeAtlas!);
        icons.CurrentIndex = 3;
        gui.CreateListControl((ElementId)2, (340, 20, 300, 200), new CheckList(["First#1", "Second", "Third#1", "Fourth"], ControlFlags.None), ControlFlags.ListRows);
        gui.CreateListControl((ElementId)3, (660, 20, 480, 200), new ItemIdGridList([1, 2, 3, 6, 99]));
        gui.CreateWidgetControl((ElementId)4, (20, 240, 160, 90), new ImageTitleWidget("", "de", 3));
        gui.CreateTextField(ElementId.SearchField, (340, 260, 400, 24), "", Color.White);
        // The field has the focus before the keyboard is created and the picture taken.
        gui.Input.SetFocus(gui.FindControl(ElementId.SearchField));
        _ = new OnScreenKeyboard(new Rect(340, 300, 500, 200), ControlFlags.None, LayerId.Screen);
        game.Wait(1);
        game.TakePicture($"widgets_small_{density}x");
    }

    [Theory]
    [InlineData(1280, 720, 1, "")]
    [InlineData(600, 400, 1, "_600", "ru")]
    public void A_rating_is_sent_with_its_mark(int width, int height, int density, string name, string language = "en")
    {
        using var game = new TestGame(width, height, density);
        game.Gui.SetLanguage(language);
        CatalogueGame.Open(game);
        CatalogueGame.App.PushScreen(ScreenId.Rating);
        game.Wait(0.7f);
        game.TakePicture("widgets_rating_none" + name);
        // Before a choice the value is -1 and sending is disabled. Marks count from 0, so the
        // click on the first one's id plus 3 gives the value 3 and enables it.
        Assert.Equal((-1, true), (FiveMarkIndicator.Value, Send().Has(ControlFlags.Disabled)));
        game.Click(ElementId.FirstRatingMark + 3);
        Assert.Equal((3, false), (FiveMarkIndicator.Value, Send().Has(ControlFlags.Disabled)));
        // Takes the pointer off the mark, so that the picture shows it chosen and not merely
        // pointed at.
        game.PointAt(0, 0);
        game.TakePicture("widgets_rating" + name);

        // Finds the button by its place in the current layer, anew at each call. Controls added
        // before it on that screen would shift the number.
        UiControl Send() => game.Gui.ControlOfCurrentLayer(2)!;
    }
}
