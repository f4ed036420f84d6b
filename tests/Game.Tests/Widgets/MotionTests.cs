/*
 * Measures the timing of tiles, banner, day mark and countdown by stepping a TestGame in frames of
 * a fixed length and turning the number of frames into seconds. The theories repeat this at 30, 60
 * and 144 frames per second and expect the same times, so a change that counts frames instead of
 * time fails at some of the rates. The tile tests share ChangingTile, which opens the catalogue
 * and hands over one tile with a long enough list behind it. Where a state can't be asked for, the
 * tests compare pixels of the drawn picture.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Online;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>What moves by itself takes its time, however many frames the screen shows.</summary>
public class MotionTests
{
    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void Tiles_and_pictures_change_at_the_same_pace(int framesPerSecond)
    {
        using var game = new TestGame();
        CatalogueGame.Open(game);
        AppController app = CatalogueGame.App;
        // ToArray takes a copy before the list grows by its own items. The loop below then fills
        // up to 12, whatever number the catalogue began with.
        app.Bars.SidePanelItems.AddRange(app.Bars.SidePanelItems.ToArray());
        while (app.Bars.SidePanelItems.Count < 12) app.Bars.SidePanelItems.Add(app.Items.GetItem(1)!);
        ItemTitleWidget[] tiles = [.. game.Gui.Controls.Select(control => control.Widget).OfType<ItemTitleWidget>()];
        Assert.True(tiles.Length > 2);
        // The tiles were created by Open, when the list was still shorter, so they are registered
        // again now that it has grown.
        foreach (ItemTitleWidget tile in tiles) tile.OnRegistered();

        // One after the other; a dialog stops them.
        float first = Until(() => tiles[0].ShareOf(0) < 1), second = Until(() => tiles[1].ShareOf(1) < 1);
        // The second measurement starts where the first one ended, so this is the gap between two
        // neighbours: a quarter of a second. The tolerance of 0.05 is wider than one frame at the
        // slowest rate, 1/30 or about 0.033 seconds.
        Assert.Equal(0.25f, second, 0.05f);
        Assert.InRange(first, 4, 5.5f);
        game.Gui.ShowTextDialog(0, 0, UiManager.Finished("Wait"), UiManager.Finished("Nothing moves."), ["ok"]);
        // The first tile began to change about a quarter of a second ago. Its share must be
        // exactly the same after a second under the dialog.
        float share = tiles[0].ShareOf(0);
        Run(1);
        Assert.Equal(share, tiles[0].ShareOf(0));
        // The dialog has to go before the banner is timed.
        game.Gui.PopLayer();

        app.Items.SelectItem(6, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        Run(1);
        Assert.Equal(0, BannerCarouselWidget.CurrentPage);
        // The 1 is the second that Run has already used up since the item was selected, so Until
        // itself has to return about 6.5.
        Assert.Equal(7.5f, 1 + Until(() => BannerCarouselWidget.CurrentPage == 1), 0.2f);

        void Run(float seconds)
        {
            // At 30 frames per second, one second makes 30 steps of 1/30 each.
            for (int i = 0; i < seconds * framesPerSecond; i++) game.StepBy(1f / framesPerSecond);
        }

        // Steps frame by frame until the condition holds and returns the time in seconds. The
        // condition is asked before the first step, so one that holds already gives 0.
        float Until(Func<bool> happened)
        {
            int frames = 0;
            for (; !happened(); frames++)
            {
                // Ends a test that would otherwise loop forever; at 30 frames per second that is
                // after 600 frames.
                Assert.True(frames < 20 * framesPerSecond, "It hasn't happened within 20 seconds.");
                game.StepBy(1f / framesPerSecond);
            }
            // The cast comes before the division, which would otherwise drop the fraction: 15
            // frames at 60 per second are 0.25, not 0.
            return (float)frames / framesPerSecond;
        }
    }

    [Fact]
    public void A_tile_that_is_sent_on_during_a_change_ends_that_first()
    {
        using var game = new TestGame();
        ItemTitleWidget tile = ChangingTile(game);
        tile.GoTo(3, 0);
        game.Wait(0.3f);
        // Makes sure that the tile is really in the middle of its change when the next order
        // comes.
        Assert.InRange(tile.ShareOf(3), 0.1f, 0.9f);
        tile.GoTo(5, 0);
        // The order of the two waits is the point: picture 3 must be shown in full before picture
        // 5 is. A tile that jumped straight to 5 would never meet the first condition.
        game.WaitUntil(() => tile.ShareOf(3) == 1);
        game.WaitUntil(() => tile.ShareOf(5) == 1);
    }

    [Fact]
    public void After_a_long_frame_a_tile_has_the_right_picture()
    {
        using var game = new TestGame();
        ItemTitleWidget tile = ChangingTile(game);
        tile.GoTo(3, 0);
        // One single frame that is longer than the whole change, as after a hitch. The share must
        // end at exactly 1 and not run past it.
        game.StepBy(1.2f);
        game.Step();
        Assert.Equal(1, tile.ShareOf(3));
        uint[] shown = Look();
        // Registers the tile again and draws it once more. The pixels must be the same as after
        // the long frame, so a wrong picture shows even when the share is right.
        tile.OnRegistered();
        game.Step();
        Assert.Equal(Look(), shown);

        uint[] Look()
        {
            // Look wants Y counted from the bottom of the screen, while the control's rectangle
            // counts from the top. On a screen 720 high, a tile whose Bottom is 150 is looked at
            // from 570.
            Rect place = tile.OwnerControl.Rect;
            using Texture picture = game.Look(place with { Y = ScreenRenderer.ScreenHeight - place.Bottom });
            // Reads row by row: in a picture 4 wide, i = 6 is the pixel at x = 2, y = 1.
            return [.. Enumerable.Range(0, picture.Width * picture.Height).Select(i => picture.GetPixel(i % picture.Width, i / picture.Width))];
        }
    }

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void A_days_mark_lands_and_the_quiz_ends_on_time(int framesPerSecond)
    {
        using var game = new TestGame();
        CatalogueGame.Open(game);
        // Leaves the screen to the two widgets that are timed here.
        game.Gui.ClearAllControls();
        var place = new Rect(100, 40, 128, DayColumnWidget.HeightFor(1));
        var today = new DateTime(2026, 1, 5);
        game.Gui.CreateWidgetControl((ElementId)1, place, new DayColumnWidget(1, new ProfilePair(1, 2), today, today: true, ahead: false, done: true, @new: true));
        var quiz = new CountdownWidget(CatalogueGame.App.Items.GetItem(3)!);
        quiz.Duration.Set(2);
        game.Gui.CreateWidgetControl((ElementId)2, (300, 40, 300, 200), quiz);
        // A dialog stops neither.
        game.Gui.ShowTextDialog(0, 0, UiManager.Finished("Wait"), UiManager.Finished("Time goes on."), ["ok"]);
        // Zero means that it hasn't happened yet; frames count from 1, so no real time is 0.
        float landed = 0, over = 0;
        ulong seen = 0;
        for (int frame = 1; frame <= 2.2f * framesPerSecond; frame++)
        {
            game.StepBy(1f / framesPerSecond);
            float now = (float)frame / framesPerSecond;
            if (over == 0 && quiz.IsOver) over = now;
            // Pictures are compared only around the expected landing, and the countdown is checked
            // before this line because it ends later, outside that span.
            if (now is < 1.1f or > 1.5f) continue;
            using Texture picture = game.Look(place with { Y = ScreenRenderer.ScreenHeight - place.Bottom });
            // The sum of all pixels stands for the picture. It is a ulong because a few bright
            // pixels would already overflow 32 bits.
            ulong sum = 0;
            for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                sum += picture.GetPixel(x, y);
            // Each change overwrites the time, so what remains is the last frame in which the
            // picture still differed from the one before: the moment when the mark comes to rest.
            if (seen != sum) (seen, landed) = (sum, now);
        }
        // One and a half frames of tolerance, so the test is stricter at higher rates: 0.05
        // seconds at 30 frames, about 0.01 at 144.
        Assert.Equal(1.25f, landed, 1.5f / framesPerSecond);
        Assert.Equal(2, over, 1.5f / framesPerSecond);
    }

    /// <summary>The first one of the side panel, which has more items than tiles.</summary>
    private static ItemTitleWidget ChangingTile(TestGame game)
    {
        // The order matters: the tile exists only after Open, and it is registered again once the
        // list has been doubled.
        CatalogueGame.Open(game);
        CatalogueGame.App.Bars.SidePanelItems.AddRange(CatalogueGame.App.Bars.SidePanelItems.ToArray());
        ItemTitleWidget tile = game.Gui.Controls.Select(control => control.Widget).OfType<ItemTitleWidget>().First();
        tile.OnRegistered();
        return tile;
    }
}
