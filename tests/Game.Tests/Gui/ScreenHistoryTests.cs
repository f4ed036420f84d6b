using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public sealed class ScreenHistoryTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Controller controller = new SceneObject("controller").Add<Controller>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_way_back_leads_through_the_screens_that_were_pushed()
    {
        controller.PushScreen((ScreenId)5, "a text");
        controller.PushScreen((ScreenId)9);
        controller.PushScreen((ScreenId)9);
        controller.PushScreen((ScreenId)12);
        Assert.Equal(["5 a text", "9 ", "12 "], controller.Built());
        Assert.True(controller.IsScreenInHistory((ScreenId)12) && controller.IsScreenInHistory((ScreenId)5));
        Assert.False(controller.IsScreenInHistory((ScreenId)7));
        controller.LogScreenHistory();
        Assert.EndsWith("0 > 5 > 9 > 12", game.Lines[^1].Text);

        Assert.Equal((ScreenId)9, controller.PeekScreen());
        Assert.Equal((ScreenId)9, controller.Back());
        Assert.Equal(["9 "], controller.Built());
        Assert.Equal((ScreenId)5, controller.PopScreen());
        Assert.Empty(controller.Built());
        Assert.Equal(ScreenId.None, controller.Back());
        Assert.Equal(ScreenId.None, controller.PopScreen());

        // Nothing is left, so the way leads to the first screen.
        controller.ShowScreen((ScreenId)7);
        Assert.Equal((ScreenId.None, "0"), (controller.Back(), controller.CurrentScreenText));
    }

    [Fact]
    public void A_screen_can_take_the_place_of_another_in_the_history()
    {
        foreach (int screen in (int[])[9, 5, 9, 3]) controller.PushScreen((ScreenId)screen);
        controller.ReplaceInHistory((ScreenId)9, (ScreenId)12);
        Assert.Equal([12, 5, 12, 0], [(int)controller.Back(), (int)controller.Back(), (int)controller.Back(), (int)controller.Back()]);
    }

    [Fact]
    public void Nothing_lies_behind_the_map_and_an_items_page()
    {
        controller.PushScreen(ScreenId.ItemPage);
        controller.PushScreen(ScreenId.Achievement);
        controller.ShowScreen(ScreenId.Catalogue);
        Assert.False(controller.IsScreenInHistory(ScreenId.ItemPage));
    }

    [Fact]
    public void The_shown_screen_is_built_anew_only_by_force()
    {
        int visits = controller.ItemPageVisits;
        controller.ShowScreen(ScreenId.ItemPage, "a", "b");
        controller.ShowScreen(ScreenId.ItemPage);
        Assert.Equal(["129 a"], controller.Built());
        controller.ShowScreen(ScreenId.ItemPage, force: true);
        Assert.Equal(["129 "], controller.Built());
        Assert.Equal(visits + 2, controller.ItemPageVisits);
    }

    [Fact]
    public void A_screen_that_fails_is_reported_and_stays_current()
    {
        _ = game.Errors;
        controller.Building = () => throw new InvalidOperationException("a test's own failure");
        controller.ShowScreen(ScreenId.Catalogue);
        Assert.Equal(ScreenId.Catalogue, controller.CurrentScreen);
        Assert.Contains(game.Lines, line => line.Level == LogLevel.Error && line.Text.StartsWith("Error 378"));
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(11, true)]
    public void A_flood_of_errors_ends_the_game(int errors, bool ends)
    {
        _ = game.Errors;
        var reporting = new SceneObject("boot").Add<AppController>();
        for (int i = 0; i < errors; i++) reporting.ReportError(1, "a test's own error");
        Assert.True(game.Running);
        game.Clock.Advance(4);
        reporting.ReportError(1, "a test's own error");
        Assert.Equal(!ends, game.Running);
    }

    private sealed class Controller : AppControllerBase
    {
        private readonly List<string> built = [];

        public Action? Building { get; set; }

        /// <summary>The screens made since the last call.</summary>
        public string[] Built()
        {
            string[] screens = [.. built];
            built.Clear();
            return screens;
        }

        protected override void BuildScreen(ScreenId screen, string text1, string text2)
        {
            Assert.Equal(screen, CurrentScreen);
            built.Add($"{(int)screen} {text1}");
            Building?.Invoke();
        }
    }
}
