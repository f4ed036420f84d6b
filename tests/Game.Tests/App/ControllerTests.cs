using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.App;

/// <summary>Small things that screens and widgets rely on.</summary>
public sealed class ControllerTests
{
    private static AppController App => AppController.Instance!;

    [Theory, InlineData(1), InlineData(2)]
    public void The_sharpest_icons_that_fit_are_picked(int density)
    {
        using var map = new MapGame(1280 * density, 720 * density, density);
        int[] picked = [.. new[] { 70, 53, 52, 35, 34, 21, 20, 17.5f }.Select(size => Array.IndexOf(App.Pictures.IconSizeBases, App.Pictures.PickAtlasForSize(size, out _)))];
        Assert.Equal([0, 0, 1, 2, 2, 3, 3, 4], picked);
        App.Pictures.PickAtlasForSize(35, out float scale);
        Assert.Equal(1, scale);
        Assert.All([App.Pictures.IconAtlases[0]!, App.Pictures.ButtonAtlas!], atlas => Assert.Equal(density == 2, ScreenRenderer.IsDouble(atlas.GetPageTexture(0)!)));
    }

    [Fact]
    public void A_locked_button_asks_once()
    {
        using var map = new MapGame();
        App.Items.SelectedItemId = App.Items.FindItemByName("service_pistol")!.Id;
        UiControl button = map.Game.Find(ElementId.Settings);
        button.UserFlags = (uint)MenuRowMarks.Locked;
        Assert.False(App.Buying.CheckControlAllowed(ElementId.Settings));
        Assert.Equal((ElementId.Settings, true), (App.Buying.PendingElement, App.CurrentScreen is ScreenId.ConfirmFreeUnlock or ScreenId.ConfirmPaidUnlock));
        App.Buying.ConfirmedOnce = true;
        Assert.True(App.Buying.CheckControlAllowed(ElementId.Settings));
        Assert.False(App.Buying.CheckControlAllowed(ElementId.Settings));
        Assert.False(App.Buying.CheckControlAllowed(ElementId.ClosePage));
    }

    /// <summary>One bad frame is no reason to end; a game that does nothing else is.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void Only_a_flood_of_errors_ends_the_game(int errors, bool goesOn)
    {
        using var game = new TestGame();
        game.Wait(4);
        for (int i = 0; i < errors; i++) App.ReportError(1, "An error for a test");
        game.Wait(4);
        App.ReportError(1, "The next one judges");
        Assert.Equal((errors + 1, goesOn), (game.Errors.Length, game.IsRunning));
    }
}
