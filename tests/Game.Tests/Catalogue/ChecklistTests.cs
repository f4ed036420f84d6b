/*
 * Plays the tutorial against a test server up to its checklist and checks when the result is shown
 * while an ejected case still flies. The constructor does the long way there: it submits the
 * results of steps 0 to 2, completes the checklist of step 3 and fires one shot in slow motion.
 * xUnit makes a new instance for each test, so each begins with Tutorial.Step at 4, the scene
 * still on screen and one ghost in the registry.
 */
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Online;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>A new player has tried all that there is to try but for a shot in slow motion, whose case flies for many seconds.</summary>
public sealed class ChecklistTests : IDisposable
{
    private readonly TestServer server = new(hasEverything: false);
    /// <summary>
    /// Lives outside the game, so that a second game can start with what the first one stored.
    /// </summary>
    private readonly SettingsStore settings = new();
    /// <summary>
    /// Not readonly, because one test closes the game and starts another; Dispose then closes the
    /// later one.
    /// </summary>
    private TestGame game;

    public ChecklistTests()
    {
        game = server.Play(settings);
        CatalogueGame.SignIn(game, mapShows: false);
        // These steps needn't be played: a submitted result moves the tutorial on, and the next
        // Begin waits for that.
        for (int step = 0; step < 3; step++)
        {
            Begin(step);
            App.Results.SubmitActivityResult();
        }
        Begin(3);
        ModelScene scene = ModelScene.Instance!;
        foreach (ModelAction action in scene.Description.Actions) action.States.AsSpan().Fill(1);
        // FireSlowly stays open, so that the shot below is what completes the list.
        foreach (SceneTask task in Enum.GetValues<SceneTask>())
            if (task != SceneTask.FireSlowly) scene.Checklist.CompleteTask(task);
        scene.Looks.SetSlowMotion(ViewFlags.SlowMotion10);
        scene.Operation.FireShot();
        Assert.Equal(ChecklistState.Open, scene.Checklist.ChecklistState);
        game.WaitUntil(() => scene.Runs.Count == 0);
        game.Await(() => App.Tutorial.Step == 4);
        game.Wait(1);
        // The step already counts as done, yet the scene stays on screen as long as the case
        // flies.
        Assert.Equal((ScreenId.Scene, 1), (App.CurrentScreen, MeshGhostRegistry.Instance.Ghosts.Count));
    }

    private static AppController App => AppController.Instance!;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Its_end_is_seen_before_a_window_comes()
    {
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ChecklistResult);
        Assert.Empty(MeshGhostRegistry.Instance.Ghosts);
        game.Wait(1);
        string title = game.Gui.Controls.Find(control => control.Text.Contains("Step 4"))!.Text;
        // A window that changes its size has it made anew.
        game.Resize(1000, 700);
        Assert.Contains(game.Gui.Controls, control => control.Text == title);
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
        SeeReward();
    }

    [Fact]
    public void Nobody_waits_long_for_a_case_in_the_slowest_motion()
    {
        ModelScene.Instance!.Looks.SetSlowMotion(ViewFlags.SlowMotion50);
        // The case is still there after twelve seconds, but the result is shown: the wait for it
        // has a limit.
        game.Wait(12);
        Assert.Equal((ScreenId.ChecklistResult, 1), (App.CurrentScreen, MeshGhostRegistry.Instance.Ghosts.Count));
    }

    [Fact]
    public void Whoever_leaves_meanwhile_is_told_afterwards()
    {
        game.Strike(Engine.Input.Key.Escape);
        game.Wait(9);
        // The menu is no time for it.
        Assert.Equal(ScreenId.Scene, App.CurrentScreen);
        App.Models.LeaveModelView(endTemporaryMode: true);
        SeeReward();
    }

    [Fact]
    public void Whoever_closes_the_game_meanwhile_goes_on_with_the_next_step()
    {
        // Points and step must be the same after the restart, so the reward is neither lost nor
        // given twice.
        int points = App.Profile.Points;
        game.Dispose();
        game = server.Play(settings);
        game.Await(() => App.CurrentScreen == ScreenId.TutorialHint);
        Assert.Equal((4, points), (App.Tutorial.Step, App.Profile.Points));
    }

    private void Begin(int step)
    {
        // Layer 0 means that no window lies over the scene, so this waits until the step's window
        // has come. The loop below presses "begin" on the top layer until the last window is gone.
        game.Await(() => App.Tutorial.Step == step && App.CurrentScreen == ScreenId.Scene && game.Gui.CurrentLayer != 0);
        game.Wait(1);
        while (game.Gui.CurrentLayer != 0)
        {
            game.Click(game.Gui.Controls.Last(control => control.LayerId == game.Gui.CurrentLayer && control.Text == game.Gui.Translate("begin")));
            game.Wait(1);
        }
    }

    /// <summary>What was gained, and then the tutorial's next word.</summary>
    private void SeeReward()
    {
        game.Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        game.Wait(1);
        Assert.Contains("+20 points", App.Results.DialogText);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(3);
        // The first click closes the reward and brings the hint of step 4, the second moves on to
        // the hint of step 5.
        Assert.Equal((4, ScreenId.TutorialHint), (App.Tutorial.Step, App.CurrentScreen));
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(3);
        Assert.Equal((5, ScreenId.TutorialHint), (App.Tutorial.Step, App.CurrentScreen));
    }
}
