using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

public class TransitionTests
{
    private readonly List<string> log = [];

    [Fact]
    public void A_screen_change_fades_to_black_builds_and_fades_back()
    {
        using var game = new TestGame();
        Color before = game.ColorAt(5, 5);
        ScreenRenderer.StartTransition(new Change(log));
        Assert.True(ScreenRenderer.IsTransitionActive);
        Assert.False(game.Gui.Input.InputEnabled);
        Assert.Equal(-1, ScreenRenderer.PointerPosition.X);

        game.Wait(0.1f);
        game.TakePicture("transition_out");
        Assert.InRange(game.ColorAt(5, 5).B, 0.01f, before.B - 0.01f);
        game.WaitUntil(() => log.Count > 0);
        Assert.Equal(Color.Black, game.ColorAt(5, 5));
        // Making the screen has taken a second.
        game.StepBy(1);
        Assert.True(ScreenRenderer.IsFading);
        game.TakePicture("transition_in");
        Assert.Equal(["run"], log);

        game.WaitUntil(() => !ScreenRenderer.IsFading, seconds: 0.3f);
        Assert.Equal(["run", "finish"], log);
        Assert.True(game.Gui.Input.InputEnabled);
        game.Step();
        Assert.Equal(before, game.ColorAt(5, 5));
    }

    [Fact]
    public void A_held_screen_shows_until_it_is_released()
    {
        using var game = new TestGame();
        Color before = game.ColorAt(5, 5);
        ScreenRenderer.StartTransition(new Change(log), fadeIn: false);
        game.Wait(2);
        Assert.Equal(["run"], log);
        Assert.Equal(before, game.ColorAt(5, 5));
        Assert.False(game.Gui.Input.InputEnabled);

        ScreenRenderer.ReleaseTransition();
        game.Wait(0.3f);
        Assert.Equal(["run", "finish"], log);
        Assert.True(game.Gui.Input.InputEnabled);
    }

    [Fact]
    public void The_next_change_completes_the_one_before()
    {
        using var game = new TestGame();
        ScreenRenderer.StartTransition(new Change(log));
        game.Wait(0.1f);
        ScreenRenderer.StartTransition(new Change(log, "next "));
        Assert.Equal(["run", "finish"], log);

        // Also while its screen fades in, which builds it once more.
        game.Wait(0.3f);
        Assert.Equal("next run", log[^1]);
        ScreenRenderer.StartTransition(null);
        Assert.Equal(["next run", "next run", "next finish"], log[^3..]);
        game.Wait(0.6f);
        Assert.False(ScreenRenderer.IsFading);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Steps_that_fail_are_reported_once_and_end_the_change(bool fadeIn)
    {
        using var game = new TestGame();
        ScreenRenderer.StartTransition(new Change(log) { Running = Fail, Finishing = Fail }, fadeIn);
        game.Wait(1);
        Assert.Equal(["run", "finish"], log);
        Assert.True(game.Gui.Input.InputEnabled);
        Assert.Contains(game.Errors, line => line.StartsWith("Error 854"));
        Assert.Single(game.Errors, line => line.StartsWith("Error 874"));

        static void Fail() => throw new InvalidOperationException("a test's own failure");
    }

    [Fact]
    public void Steps_may_begin_the_next_change()
    {
        using var game = new TestGame();
        var last = new Change(log, "last ");
        var second = new Change(log, "second ") { Running = () => ScreenRenderer.StartTransition(last) };
        ScreenRenderer.StartTransition(new Change(log) { Finishing = () => ScreenRenderer.StartTransition(second) });
        game.Wait(2);
        Assert.Equal(["run", "finish", "second run", "second finish", "last run", "last finish"], log);
        Assert.True(game.Gui.Input.InputEnabled);
    }

    [Fact]
    public void What_was_asked_of_the_next_change_counts_once()
    {
        using var game = new TestGame();
        AppController controller = AppController.Instance!;
        HomeScreenAction.PushAfterHome = true;
        Assert.Equal((ScreenId.Browser, ScreenId.Catalogue), After(new HomeScreenAction()));
        Assert.Equal((ScreenId.Catalogue, ScreenId.None), After(new HomeScreenAction()));

        controller.PushScreen(ScreenId.Browser);
        ReturnToScreenAction.ShowItemPagePending = true;
        // Without an item, the map takes its page's place.
        Assert.Equal((ScreenId.Catalogue, ScreenId.None), After(new ReturnToScreenAction(ScreenId.Information)));
        controller.PushScreen(ScreenId.Browser);
        Assert.Equal((ScreenId.Information, ScreenId.Catalogue), After(new ReturnToScreenAction(ScreenId.Information)));

        // The screen shown, and the one to which the way back leads.
        (ScreenId, ScreenId) After(DeferredAction action)
        {
            ScreenRenderer.StartTransition(action);
            game.WaitUntil(() => !ScreenRenderer.IsFading);
            return (controller.CurrentScreen, controller.PeekScreen());
        }
    }

    private sealed class Change(List<string> log, string name = "") : DeferredAction
    {
        public Action? Running { get; init; }
        public Action? Finishing { get; init; }

        public override void RunAction()
        {
            log.Add(name + "run");
            Running?.Invoke();
        }

        public override void FinishAction()
        {
            log.Add(name + "finish");
            Finishing?.Invoke();
        }
    }
}
