/*
 * Follows the daily comparison from its start to the way back: two models share one ModelScene,
 * and the player guesses to which side each part belongs. Each test opens its own MapGame, which
 * holds a game and the server it talks to, while App reaches that game's controller. The
 * comparison is started by a server request, by clicks through the pages or by an answer handed
 * straight to App.Models. Other tests post a finished result, or move the server's clock past
 * midnight and let a heartbeat bring the news.
 */
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>From the day's pair to two open models and back.</summary>
public class ComparisonRoadTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void Two_models_open_side_by_side_and_both_go_again()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        // Counted before the models come and again after they have gone, so an object that either
        // model leaves behind is noticed.
        int objects = Lockwork.Engine.Platform.Host.Scene.Objects.Count();
        App.Server.PostServerRequest(ServerRequestKind.Comparison, (Keys.Slot, "0"));
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(1);
        game.TakePicture("comparison");
        Assert.Equal(2, App.LoadedArchives.Count);
        Assert.NotEqual(ModelScene.Instance!.ItemId, ModelScene.Instance.ComparisonPartner!.ItemId);
        // The largest of each: nobody knows a tiny spring or lever by its looks.
        Assert.Equal(24, ModelScene.Instance.Comparison!.OrderCount);

        App.Models.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.DailyPairs);
        game.Wait(1);
        game.TakePicture("comparison_left");
        // Leaving has to release the scene, both archives and their objects; a leftover would pile
        // up with each comparison.
        Assert.Null(ModelScene.Instance);
        Assert.Empty(App.LoadedArchives);
        Assert.Equal(objects, Lockwork.Engine.Platform.Host.Scene.Objects.Count());
        game.Strike(Lockwork.Engine.Input.Key.Escape);
        game.Wait(1);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
    }

    /// <summary>Whoever has lost can begin again at once, and win.</summary>
    [Fact]
    public void The_player_hears_whether_he_has_won()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(App.Items.FindItemByName("service_pistol")!.MapTile!);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        map.Open(ElementId.DailyPairs, ScreenId.DailyPairs);
        map.Open(ElementId.FirstDay, ScreenId.ItemPair);
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        // The reference stays good for both rounds, since a repeat goes on in the same scene.
        ModelScene scene = ModelScene.Instance!;
        Play(right: false);
        Assert.Equal(SceneScreen.RunEndedRepeat, scene.CurrentScreen);
        game.Wait(0.5f);
        game.TakePicture("comparison_lost");
        // On the screen of a lost run the first control starts the comparison again.
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(0.5f);

        Play(right: true);
        Assert.Equal(SceneScreen.RunEnded, scene.CurrentScreen);
        game.Wait(0.5f);
        game.TakePicture("comparison_won");
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.DailyPairs);
        game.Wait(1);
        game.Strike(Lockwork.Engine.Input.Key.Escape);
        game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
        Assert.NotNull(game.Gui.FindControlOfLayer(LayerId.BottomBar));

        // Await calls this again and again until one of the two end screens shows. A guess is
        // submitted only while a part is being asked about, so the polls between two questions do
        // nothing.
        void Play(bool right) => game.Await(() =>
        {
            // Sides are 0 and 1, so 1 - Side is the wrong one: for a part of side 0 the wrong
            // guess is 1.
            if (scene.Comparison is { State: ComparisonState.Asking, Current: { } part } comparison) comparison.SubmitGuess(right ? part.Side : 1 - part.Side);
            return scene.CurrentScreen is SceneScreen.RunEnded or SceneScreen.RunEndedRepeat;
        });
    }

    [Fact]
    public void A_pair_can_bring_a_new_rank()
    {
        using var map = new MapGame();
        // Written straight into the server's table, so that one finished pair is enough for the
        // next rank.
        map.Server.Change("UPDATE account SET score = 90");
        App.Server.PostServerRequest(ServerRequestKind.ComparisonResult, (Keys.Quiz, Pairs.Text(App.Profile.PairE)), (Keys.Finished, "1"));
        map.Game.Await(() =>
        {
            // An achievement may be shown first and would hold back the rank; each poll closes it
            // if it is there.
            if (App.CurrentScreen == ScreenId.Achievement) map.Game.Strike(Lockwork.Engine.Input.Key.Return);
            return App.CurrentScreen == ScreenId.LevelReached;
        });
        Assert.Equal(App.Profile.RankName, map.Game.Find(ElementId.PlayerCaptionStart).Text);
        // Also for a next start without the server.
        Assert.Equal((20, 20), (App.Profile.Points, ServerTalk.ProfileStore!.GetInt(Keys.Score)));
    }

    [Fact]
    public void A_page_that_is_open_at_midnight_counts_the_new_pair_and_names_nobody_as_todays_best()
    {
        using var map = new MapGame();
        // The run is stamped by the server's clock, which the test can move. It counts for today
        // now and for yesterday after the advance.
        map.Server.Change($"INSERT INTO run VALUES (1, 6, {(int)SceneActivity.TimedStripAndAssemble}, 100, 60, 0, 0, 0, 0, {map.Server.Clock.GetUtcNow().ToUnixTimeSeconds()})");
        map.Game.Click(App.Items.FindItemByName("service_pistol")!.MapTile!);
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        map.Game.Wait(1);
        WeaponModel pistol = App.Items.GetSelectedItem()!;
        // The page is open before the answer with the best players arrives, so the name has to be
        // waited for.
        map.Game.Await(() => pistol.Entries[0]?.Title == "Guest 1");
        int before = map.Game.Find(ElementId.DailyPairsBadge).SpriteIndex;
        // A whole day crosses exactly one midnight, at whatever hour the test runs.
        map.Server.Clock.Advance(24 * 60 * 60);
        // The game learns of the new day from the server's answer; the empty queue tells that no
        // request is pending.
        App.Server.PostServerRequest(ServerRequestKind.Heartbeat);
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        Assert.NotEqual(before, map.Game.Find(ElementId.DailyPairsBadge).SpriteIndex);
        // The entry itself remains and only its title is emptied; a null entry would fail here.
        Assert.Equal("", pistol.Entries[0]?.Title);
        map.Game.TakePicture("comparison_midnight");
    }

    [Fact]
    public void Midnight_lays_nothing_over_the_range()
    {
        using var map = new MapGame();
        App.Items.SelectItemFromMap(9);
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        map.Game.Wait(2);
        map.Game.Click(ElementId.PlayRange);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Range);
        map.Game.Wait(2);
        // The number of controls stands for what is on screen: a badge or window laid over the
        // range would change it.
        int controls = map.Game.Gui.Controls.Count;
        map.Server.Clock.Advance(24 * 60 * 60);
        App.Server.PostServerRequest(ServerRequestKind.Heartbeat);
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        Assert.Equal(controls, map.Game.Gui.Controls.Count);
    }

    [Fact]
    public void When_one_of_the_two_cannot_be_read_the_other_goes_too()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        // Made by hand instead of asked from the server, so that the second name can be one that
        // no item has.
        var answer = new KeyValueArg();
        answer.Set(Keys.Item + "1", "service_pistol");
        answer.Set(Keys.Item + "2", "nothing");
        App.Models.StartComparison(answer);
        game.Await(() => App.CurrentScreen == ScreenId.ModelFailed);
        // The pistol can be read, so an empty list shows that the failure of its partner released
        // it as well.
        Assert.Empty(App.LoadedArchives);
        Assert.Null(ModelScene.Instance);
    }
}
