using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.App;

/// <summary>Every dialog over the map, and every way out of it.</summary>
public sealed class DeadEndTests
{
    /// <summary>Ways that aren't buttons, counted on behind them.</summary>
    private const int Escape = 100, Return = 101;

    private static readonly ScreenId[] pages =
        [
            ScreenId.None, ScreenId.Catalogue, ScreenId.ItemPage, ScreenId.LoadingModel, ScreenId.Scene, ScreenId.Range, ScreenId.Browser, ScreenId.Information,
            // A quiz lasts until its time is over, and these as long as what they show the progress of.
            ScreenId.Quiz,
            ScreenId.LoadingItemPage, ScreenId.DownloadingItemPage, ScreenId.LoadingRange,
        ];

    private static AppController App => MapGame.App;

    [Fact]
    public void Every_button_leads_somewhere()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        string quit = game.Gui.Translate("quit");
        var stuck = new List<string>();
        foreach (ScreenRow row in App.Screens.Values.Where(row => row.Words == ScreenWords.All))
        {
            foreach (int way in (ReadOnlySpan<int>)[.. Enumerable.Range(0, row.Buttons.Length), Escape, Return])
            {
                int button = way switch { Escape => row.Escape, Return => row.Return, _ => way };
                if (button < 0) continue;
                ToMap(game);
                App.PushScreen(row.Screen, "Somebody");
                game.Step(2);
                LayerId layer = game.Gui.CurrentLayer;
                // Some have nothing to tell now, and the last button of all has a test of its own.
                if (App.CurrentScreen != row.Screen || game.Gui.ControlOfCurrentLayer(button) is not { } control || !control.IsEnabled() || control.Text == quit) continue;
                if (way == button) game.Click(control);
                else game.Strike(way == Escape ? Key.Escape : Key.Return);
                Settle(game);
                if (App.CurrentScreen == row.Screen && game.Gui.CurrentLayer == layer) stuck.Add($"{row.Screen}: {control.Text}");
            }
        }
        Assert.Empty(stuck);
    }

    /// <summary>The player tries again, and finds it once.</summary>
    [Theory, InlineData(ScreenId.ConfirmQuit), InlineData(ScreenId.TutorialHint)]
    public void A_dialog_stays_single_when_a_question_fails_over_it(ScreenId dialog)
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        App.Tutorial.Step = 9;
        App.PushScreen(dialog);
        game.Wait(1.5f);
        App.HandleMessage(MessageId.TransportFailed, MessageSubId.None, null, 0, new KeyValueArg
        {
            Request = new ServerRequest(App.MainScreen, ServerRequestKind.TutorialStep, 0, MessageSubId.None, "", [], []) { InBackground = true },
        });
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Wait(1.5f);
        Assert.Equal((dialog, 1), (App.CurrentScreen, game.Gui.LayerStack.Count));
    }

    /// <summary>Else the press that closes the one would count for the other, and quit the game where there is no server.</summary>
    [Theory, InlineData(ScreenId.Achievement), InlineData(ScreenId.TransportFailed)]
    public void Whatever_comes_by_itself_waits_until_a_dialog_has_faded_out(ScreenId next)
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        App.PushScreen(ScreenId.DailyPairs);
        game.Wait(0.5f);
        game.WaitUntil(() => App.ScreenCountdown is > 0.1f and < 0.15f);
        game.Strike(Key.Escape);
        if (next == ScreenId.Achievement) App.Results.PendingAchievements = 1 << 3;
        else
        {
            map.Server.Stop();
            App.Server.PostServerRequest(ServerRequestKind.TutorialStep);
            Assert.True(RealTime.Until(() => WebRequestQueue.Instance.Requests.All(request => request.IsDone), () => game.StepBy(0)));
        }
        game.Wait(1.5f);
        Assert.Equal((true, next, 1), (game.IsRunning, App.CurrentScreen, game.Gui.LayerStack.Count));
    }

    /// <summary>Windows with content of their own; full pages are walked through elsewhere.</summary>
    [Fact]
    public void Every_window_can_be_left()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        var stuck = new List<string>();
        foreach (ScreenRow row in App.Screens.Values.Where(row => row.Words is not (ScreenWords.All or ScreenWords.Text) && !pages.Contains(row.Screen)))
        {
            for (int way = 0, ways = 1; way < ways; way++)
            {
                ToMap(game);
                FillIn();
                // On the map they would come by themselves.
                App.Results.PendingAchievements = row.Screen == ScreenId.Achievement ? 1 << 3 : 0u;
                App.PushScreen(row.Screen, "Somebody");
                game.Step(2);
                LayerId layer = game.Gui.CurrentLayer;
                if (App.CurrentScreen != row.Screen || layer == LayerId.Screen) break;
                while (game.Gui.ControlOfCurrentLayer(ways - 1) is { Kind: ControlKind.Button } button && button.LayerId == layer) ways++;
                string pressed = way < ways - 1 ? game.Gui.ControlOfCurrentLayer(way)!.Text : "Escape";
                if (way < ways - 1) game.Click(game.Gui.ControlOfCurrentLayer(way)!);
                else game.Strike(Key.Escape);
                Settle(game);
                Assert.True(game.IsRunning, $"{row.Screen}: {pressed}");
                if (App.CurrentScreen == row.Screen && game.Gui.CurrentLayer == layer) stuck.Add($"{row.Screen}: {pressed}");
            }
        }
        // Forms wait until they are filled in, and nobody plays without a first firearm.
        Assert.Equal(["AddFriend: Add a friend", "ChooseFirstItem: Escape", "SignInForm: Sign in", "SuggestItem: Send for 5,000 coins"], stuck.Order());
    }

    /// <summary>What the windows tell of.</summary>
    private static void FillIn()
    {
        App.Items.SelectedItemId = App.Items.FindItemByName("service_pistol")!.Id;
        App.Page.NoticeItem = App.Items.GetSelectedItem();
        App.Account.RewardText = "300|points|a";
        App.Results.DialogText = "Points: 120";
    }

    /// <summary>Waits for the server, while the screen says so.</summary>
    private static void Settle(TestGame game)
    {
        game.Step(3);
        game.Await(() => !ScreenRenderer.IsTransitionActive && App.Screens.GetValueOrDefault(App.CurrentScreen)?.Words != ScreenWords.Text);
        game.Step(3);
    }

    private static void ToMap(TestGame game)
    {
        Settle(game);
        if (App.CurrentScreen == ScreenId.LoadingModel)
        {
            game.Await(() => App.CurrentScreen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
            App.Models.LeaveModelView(endTemporaryMode: true);
            game.Await(() => ModelScene.Instance == null && !ScreenRenderer.IsTransitionActive);
        }
        // Whoever was signed out comes back as a guest, past a notice or two.
        game.Await(() =>
        {
            if (App.SignIn.SessionState == SessionState.SignedIn) return true;
            if (App.CurrentScreen == ScreenId.ChooseSignIn) game.Click(game.Gui.ControlOfCurrentLayer(0)!);
            else if (App.Screens.GetValueOrDefault(App.CurrentScreen)?.Words != ScreenWords.Text) game.Strike(Key.Escape);
            return false;
        });
        while (App.PeekScreen() != ScreenId.None) App.PopScreen();
        game.Gui.ClearAllControls();
        App.ShowScreen(ScreenId.Catalogue, force: true);
        game.Gui.AnimateDialogs = false;
        game.Step();
    }
}
