/*
 * Follows the tutorial through its sixteen steps, 0 to 15, and tries the ways by which a player
 * can stray from it. App.Tutorial.Step is the number of the hint that is shown next or whose task
 * is still open. Some hints move on when they are closed, others when the task is done. The
 * shorter tests set Step by hand and call OnTutorialHintClosed to start in the middle, or
 * ShowTutorialHint to have the hint itself come. The long test plays on one game from the sign-in
 * to the end, so each of its parts needs the one before it.
 */
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;
using Lockwork.Game.Tests.Screens;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>The first steps of a new player.</summary>
public class TutorialTests
{
    /// <summary>
    /// Looked up at each use, so in a test with two games it means the one that began last.
    /// </summary>
    private static AppController App => AppController.Instance!;

    /// <summary>The firearm that the tutorial sells, and the player's first.</summary>
    private const int Sold = 1, Own = 6;

    [Fact]
    public void Whoever_leaves_the_first_firearm_is_never_led_again()
    {
        using var server = new TestServer(hasEverything: false);
        // Shared by both games, as is the server, so the second start finds what the first one
        // left behind.
        var settings = new SettingsStore();
        using (TestGame game = server.Play(settings))
        {
            // A new player goes straight to his first model, so the sign-in must not wait for the
            // map.
            CatalogueGame.SignIn(game, mapShows: false);
            game.Await(() => App.CurrentScreen == ScreenId.Scene);
            App.Tutorial.SkipTutorial();
            App.Models.LeaveModelView(endTemporaryMode: true);
            game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
            // Leaves time for a hint that comes late; without the wait the check could pass before
            // it appears.
            game.Wait(3);
            Assert.Equal((ScreenId.ItemPage, -1), (App.CurrentScreen, App.Tutorial.GetTutorialItemId()));
        }

        using TestGame again = server.Play(settings);
        // Both screens are a fair start; what counts is that no tutorial runs and no layer lies
        // over them.
        again.Await(() => App.CurrentScreen is ScreenId.Catalogue or ScreenId.ItemPage);
        again.Wait(3);
        Assert.False(App.Tutorial.IsTutorialRunning);
        Assert.Equal(LayerId.Screen, again.Gui.CurrentLayer);
    }

    /// <summary>On a small screen the explanations are behind a list, which goes before the tutorial does.</summary>
    [Fact]
    public void The_list_of_a_small_screen_lies_over_no_hint()
    {
        using var map = new MapGame(1280, 720, 2);
        TestGame game = map.Game;
        App.Items.SelectItem(Sold, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
        // Step 10 asks for three explanations to be read. The call below stands for closing its
        // hint, after which the game waits for them.
        App.Tutorial.Step = 10;
        App.Tutorial.OnTutorialHintClosed();
        game.Click(game.Find(ElementId.StatisticGrid).Rect.Position + new System.Numerics.Vector2(10, 10));
        for (int row = 0; row < 3; row++)
        {
            game.Await(() => App.CurrentScreen == ScreenId.Statistics);
            game.Wait(1);
            UiControl list = game.Gui.Controls.Find(control => control.Widget is WeaponStatsList)!;
            // The rows are 39 apart, so the clicks fall at 20, 59 and 98 below the list's upper
            // edge.
            game.Click(list.Rect.Position + new System.Numerics.Vector2(60, 20 + 39 * row));
            game.WaitUntil(() => App.CurrentScreen == ScreenId.Statistic);
            game.Wait(1);
            game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        }
        // The hint of step 11 comes by itself after the third explanation. Once it is closed the
        // page must lie free, with no list left under it.
        game.WaitUntil(() => App.CurrentScreen == ScreenId.TutorialHint);
        game.Wait(2);
        Assert.Equal(11, App.Tutorial.Step);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(1);
        Assert.Equal((ScreenId.ItemPage, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
    }

    /// <summary>The step that asks for the texts of a page, with them open.</summary>
    private static MapGame OpenTexts()
    {
        // The caller owns the returned game and must dispose it.
        var map = new MapGame(1280, 720);
        App.Items.SelectItem(Sold, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        map.Game.Wait(1);
        // As if the hint of step 11 had just been read, so that opening the texts does what the
        // step asks for.
        App.Tutorial.Step = 11;
        App.Tutorial.OnTutorialHintClosed();
        App.HandleLinkCommand("panels");
        map.Game.Wait(1);
        return map;
    }

    /// <summary>The next step takes place on a page again.</summary>
    [Fact]
    public void Whoever_goes_to_the_map_from_a_text_is_led_back_to_the_page()
    {
        using MapGame map = OpenTexts();
        TestGame game = map.Game;
        game.Click(ElementId.BackToCatalogue);
        game.Await(() => App.CurrentScreen == ScreenId.TutorialHint);
        game.Wait(2);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(1);
        game.TakePicture("tutorial_12_map");
        // The next task is on the page of the sold firearm, so the map marks its tile. Opening
        // that page takes the mark away again.
        Assert.Equal((ScreenId.Catalogue, Sold), (App.CurrentScreen, WeaponModel.HintedItem?.Id));
        Assert.Null(game.Gui.FindControl(ElementId.DescriptionPanel));

        game.Click(CatalogueGame.Tile(Sold));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        Assert.Null(WeaponModel.HintedItem);
    }

    [Fact]
    public void The_firearm_to_find_comes_into_sight_on_a_map_that_was_brought_near()
    {
        using var map = new MapGame(800, 600);
        App.Map.MapZoomLevel = 1;
        // A zoom level that is set directly shows only after the screens are rebuilt.
        App.RebuildMainScreens();
        map.Game.Wait(1);
        Engine.Graphics.Rect view = App.Map.GetMapViewport();
        // The tile must be out of sight first, or the last check would prove nothing. Both checks
        // use the view measured here, while the tile is looked up anew, so only a shift of the map
        // can change the result.
        Assert.False(view.Contains(CatalogueGame.Tile(Sold).Rect.Position));
        App.Tutorial.Step = 6;
        App.Tutorial.OnTutorialHintClosed();
        map.Game.Wait(1);
        Assert.True(view.Contains(CatalogueGame.Tile(Sold).Rect.Position));
    }

    [Fact]
    public void A_look_at_the_records_takes_no_hint_away()
    {
        using var map = new MapGame(1280, 720);
        TestGame game = map.Game;
        App.Tutorial.Step = 6;
        App.Tutorial.OnTutorialHintClosed();
        game.Click(ElementId.Records);
        game.Await(() => App.CurrentScreen == ScreenId.Records);
        game.Wait(0.5f);
        // The hint may not lie over the records, but box and marked tile must both be back when
        // they are closed.
        Assert.Null(game.Gui.FindControl(ElementId.HintBox));
        game.Click(ElementId.CloseRecords);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.Catalogue);
        game.Wait(0.5f);
        Assert.Equal((true, Sold), (game.Gui.FindControl(ElementId.HintBox) != null, WeaponModel.HintedItem?.Id));
    }

    /// <summary>The hint comes a moment after the screen that it is about.</summary>
    [Fact]
    public void Whoever_opens_another_page_before_the_hint_reads_it_there()
    {
        using var map = new MapGame(1280, 720);
        TestGame game = map.Game;
        App.Tutorial.Step = 5;
        App.Tutorial.ShowTutorialHint();
        // Shorter than the delay of the hint, so the click on the tile comes before it. The hint
        // of step 5 must then open over the page, and closing it leads to step 6.
        game.Wait(0.3f);
        game.Click(CatalogueGame.Tile(Own));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.TutorialHint && game.Gui.CurrentLayer != 0);
        game.Wait(1);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(0.3f);
        Assert.Equal(6, App.Tutorial.Step);
    }

    [Fact]
    public void Whoever_begins_anew_before_the_hint_comes_back_to_the_map()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        App.Tutorial.Step = 5;
        App.Tutorial.ShowTutorialHint();
        game.Wait(0.3f);
        // The profile is reset while the hint is still on its way; it belongs to the old beginning
        // and may not appear over the new one.
        App.PushScreen(ScreenId.ResettingProfile);
        App.Server.PostServerRequest(ServerRequestKind.ResetProfile);
        game.Await(() => App.CurrentScreen == ScreenId.ChooseFirstItem);
        game.Wait(0.5f);
        game.Click(ElementId.FirstItemTile);
        // Waits until the chosen firearm has taken the place of the first one and no request is
        // left, so that no late answer changes the screen during the check.
        game.Await(() => App.Profile.CurrentItemId != Beginning.HomeItem && WebRequestQueue.Instance.Requests.Count == 0);
        game.Wait(1.5f);
        game.TakePicture("tutorial_begun_anew");
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
    }

    /// <summary>As on the way to the full screen.</summary>
    [Fact]
    public void A_hint_comes_once_also_when_the_window_changes_its_size_twice()
    {
        using var map = new MapGame(1280, 720);
        TestGame game = map.Game;
        App.Tutorial.Step = 5;
        App.Tutorial.ShowTutorialHint();
        game.Wait(1);
        game.Resize(1000, 700);
        // The two changes follow each other without a wait, and each could bring the hint again. A
        // second hint would be a second layer on the stack.
        game.Resize(1280, 720);
        game.Wait(1.5f);
        Assert.Single(game.Gui.LayerStack);
    }

    /// <summary>As a picture of a related firearm does.</summary>
    [Fact]
    public void Whoever_comes_to_the_page_from_another_one_goes_on()
    {
        using var map = new MapGame(1280, 720);
        TestGame game = map.Game;
        App.Tutorial.Step = 6;
        game.Click(CatalogueGame.Tile(Own));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        // Leads from the page of his own firearm straight to that of the sold one, without the
        // map. That too fulfils step 6, so hint 7 comes.
        ScreenRenderer.StartTransition(new ControllerAction(Sold));
        game.Await(() => App.CurrentScreen == ScreenId.TutorialHint);
        Assert.Equal(7, App.Tutorial.Step);
    }

    /// <summary>What he has done by himself isn't asked for, and the step after it is told once.</summary>
    [Fact]
    public void Whoever_opens_the_runs_from_a_text_reads_the_next_hint_once()
    {
        using MapGame map = OpenTexts();
        TestGame game = map.Game;
        // The list of runs is the task of step 12, whose hint has not been shown yet because the
        // texts are open. Opening the list now fulfils it, so the only hint left to read is that
        // of step 13.
        game.Click(ElementId.BestRun);
        game.Await(() => App.CurrentScreen == ScreenId.Leaderboard);
        game.Wait(0.5f);
        game.Click(ElementId.CloseLeaderboard);
        game.Await(() => App.CurrentScreen == ScreenId.TutorialHint);
        game.Wait(2);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        game.Wait(2);
        Assert.Equal((ScreenId.Catalogue, 13), (App.CurrentScreen, App.Tutorial.Step));
    }

    [Fact]
    public void A_new_player_is_led_through_all_sixteen_steps()
    {
        using var server = new TestServer(hasEverything: false);
        using TestGame game = server.Play();
        CatalogueGame.SignIn(game, mapShows: false);

        // Four views of his own firearm
        for (int step = 0; step < 4; step++)
        {
            // The variable of a for loop is one for all its rounds, so the lambda gets a copy of
            // its own.
            int running = step;
            Await(() => App.Tutorial.Step == running && App.CurrentScreen == ScreenId.Scene && game.Gui.CurrentLayer != 0);
            game.Wait(1);
            // Taken while the text still covers the scene, to be compared with the distance after
            // it is closed.
            float distance = ViewerCamera.Instance!.Orbit.Distance;
            while (game.Gui.CurrentLayer != 0) Press("begin");
            if (step < 2)
            {
                game.Wait(1.5f);
                game.TakePicture($"tutorial_{step}_led");
                ModelScene scene = ModelScene.Instance!;
                Assert.Equal((step == 0, step == 1), (scene.Selection.CurrentPartDetachable, scene.HasViewFlag(ViewFlags.ShowsRemovable)));
            }
            if (step == 0)
            {
                // The camera went to the first part behind the text, and stays there.
                Assert.Equal(distance, ViewerCamera.Instance.Orbit.Distance, 1f);
                // Whoever clicks something else is told the way back.
                ModelScene.Instance!.Selection.SelectPart(ModelScene.Instance.NodesNamed("slide").First().Object);
                game.Wait(0.5f);
                Assert.EndsWith(game.Gui.Translate("not_next"), game.Find(ElementId.PartName).Text);
            }
            if (step < 3) Assert.Equal(Pistol.CountParts(step == 0 ? "f" : "fs"), ModelScene.Instance!.Run.PartTotal.Get());
            // Handing in a result stands for playing the view to its end. The fourth step has none
            // to hand in: it ends when the firearm is granted, and the checklist follows.
            if (step < 3) App.Results.SubmitActivityResult();
            else App.Results.GrantCurrentItem();
        }
        Await(() => App.CurrentScreen == ScreenId.ChecklistResult);
        Press("continue");
        Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        // The list and the end of the visit are one thing.
        Assert.Contains("+20 points", App.Results.DialogText);
        Press("close");

        // Two hints to read
        ReadHint(4);
        ReadHint(5);

        // Finding and buying the next one
        ReadHint(6);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
        Look(6);
        // The wrong firearm first: its page can't fulfil the step, so the hint there must show the
        // way back.
        game.Click(CatalogueGame.Tile(Own));
        LeaveLostPage();
        game.Click(CatalogueGame.Tile(Sold));
        ReadHint(7);
        Look(7);
        // Nothing can be bought while it is tried.
        game.Click(ElementId.TryItem);
        LeaveLostPage();
        // Trying the firearm took the button for buying away; after a return over the map it must
        // be there again, marked as the way on, with no views before the purchase.
        game.Click(CatalogueGame.Tile(Sold));
        Await(() => App.CurrentScreen == ScreenId.ItemPage && game.Gui.FindControl(ElementId.Buy) != null);
        game.Wait(1);
        Assert.Null(game.Gui.FindControl(ElementId.ViewStripAndAssemble));
        Assert.True(((MenuRowMarks)game.Find(ElementId.Buy).UserFlags).HasFlag(MenuRowMarks.Guide));
        // Whoever is curious now must be able to do it again later.
        ReadIcons();
        game.Click(ElementId.Buy);
        ReadHint(8);
        Look(8);

        // Its first view
        game.Click(ElementId.ViewStripAndAssemble);
        Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(0.5f);
        // Ends the first view of the bought firearm, which brings the rewards and, after them,
        // hint 9.
        App.Results.SubmitActivityResult();
        Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        Press("close");
        ReadHint(9);

        // Its page
        ReadHint(10);
        Look(10);
        // Texts that are opened too early have the place for themselves.
        App.HandleLinkCommand("panels");
        game.Wait(1);
        // The box is still among the controls, but hidden as long as texts are open. It must show
        // again when they close, even though the panels were rebuilt in between.
        Assert.False(game.Find(ElementId.HintBox).IsVisible());
        // When they arrive, the panels are made anew.
        game.Await(() => App.PagePictures.ItemPageLoaded);
        game.Click(ElementId.CloseTextPanels);
        game.Wait(1);
        Assert.True(game.Find(ElementId.HintBox).IsVisible());
        // The icons were already read during step 7, which must not count: only these three
        // complete step 10.
        ReadIcons();
        ReadHint(11);
        Look(11);
        App.HandleLinkCommand("panels");
        // Nothing disturbs whoever reads.
        game.Await(() => App.PagePictures.ItemPageLoaded);
        game.Wait(5);
        // Opening the texts has already moved the step to 12, but its hint waits until they are
        // closed, even after five seconds.
        Assert.Equal((12, ScreenId.ItemPage), (App.Tutorial.Step, App.CurrentScreen));
        game.Click(ElementId.CloseTextPanels);
        ReadHint(12);
        Look(12);
        game.Click(ElementId.BestRun);
        Await(() => App.CurrentScreen == ScreenId.Leaderboard);
        game.Wait(0.5f);
        game.TakePicture("tutorial_12_list");
        game.Click(ElementId.CloseLeaderboard);

        // His own again, against the clock
        ReadHint(13);
        // Closing hint 13 leads to the map by itself, where the player's own firearm is the next
        // goal.
        game.WaitUntil(() => App.CurrentScreen == ScreenId.Catalogue);
        Look(13);
        game.Click(CatalogueGame.Tile(Own));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(0.5f);
        game.TakePicture("tutorial_13_page");
        game.Click(ElementId.ViewTimedStrip);
        Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(0.5f);
        App.Results.SubmitActivityResult();
        Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        Press("close");
        ReadHint(14);
        ReadHint(15);
        // Hints 14 and 15 ask for nothing, so closing them is enough to go from 14 to 16, where
        // the tutorial ends.
        Assert.Equal(16, App.Tutorial.Step);
        Assert.False(App.Tutorial.IsTutorialRunning);
        Assert.Null(game.Gui.FindControl(ElementId.HintBox));

        // Adds the step, screen and layer to a wait that fails, and takes a picture, since the
        // bare failure wouldn't tell where in the long way it got stuck. The first exception is
        // kept inside the new one.
        void Await(Func<bool> happened)
        {
            try
            {
                game.Await(happened);
            }
            catch (Exception e)
            {
                game.TakePicture("tutorial_stuck");
                throw new InvalidOperationException($"Step {App.Tutorial.Step}, screen {App.CurrentScreen}, layer {game.Gui.CurrentLayer}", e);
            }
        }

        // The way on leads over the map, and the hint says so.
        void LeaveLostPage()
        {
            // A missing button for buying is the sign of a page where the step can't go on: the
            // firearm is owned already or is being tried.
            Await(() => App.CurrentScreen == ScreenId.ItemPage && game.Gui.FindControl(ElementId.Buy) == null);
            game.Wait(1);
            var hint = (FramedContentWidget)game.Find(ElementId.HintBox).Widget!;
            Assert.Contains("Go back to the map", string.Join(' ', hint.Runs.Select(run => run.Text)));
            game.Click(ElementId.BackToCatalogue);
            Await(() => App.CurrentScreen == ScreenId.Catalogue);
            game.Wait(1);
        }

        void ReadIcons()
        {
            for (int icon = 0; icon < 3; icon++)
            {
                // The icons are 35 apart, so the clicks fall at 17, 52 and 87 from the grid's left
                // edge.
                game.Click(game.Find(ElementId.StatisticGrid).Rect.Position + new System.Numerics.Vector2(17 + 35 * icon, 17));
                Await(() => App.CurrentScreen == ScreenId.Statistic);
                Press("ok");
            }
        }

        void ReadHint(int step)
        {
            // Waits for exactly this step with its layer open, so a hint that is left out or comes
            // out of turn stops the test here.
            Await(() => App.Tutorial.Step == step && App.CurrentScreen == ScreenId.TutorialHint && game.Gui.CurrentLayer != 0);
            game.Wait(1);
            game.TakePicture($"tutorial_{step}_text");
            Press("continue");
        }

        void Press(string caption)
        {
            game.Wait(0.5f);
            // Looks only at the topmost layer, so a button of the same caption beneath it isn't
            // hit. Last throws when no caption matches. The waits on both sides give layers time
            // to open and close.
            game.Click(game.Gui.Controls.Last(control => control.LayerId == game.Gui.CurrentLayer && control.Text == game.Gui.Translate(caption)));
            game.Wait(0.6f);
        }

        void Look(int step)
        {
            game.Wait(1);
            // A new level may be announced over the screen after points were won; it is closed
            // first, so that the picture shows the step.
            if (App.CurrentScreen == ScreenId.LevelReached) game.Strike(Key.Escape);
            game.Wait(0.5f);
            game.TakePicture($"tutorial_{step}");
        }
    }
}
