/*
 * Runs the slideshow from its dialog on an item's page and checks how it goes on and how it ends.
 * OpenDialog leads each test from the map to that dialog, whose first control starts the show. The
 * show changes settings for its own time, so the tests look both at the values in use and at the
 * stored ones, and at what leaving by a click or by Escape leaves behind.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.App;

/// <summary>The show that takes one similar firearm after the other apart.</summary>
public sealed class SlideshowTests
{
    private static AppController App => MapGame.App;

    [Fact]
    public void The_show_goes_on_to_the_next_firearm_until_the_player_presses_a_page()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        // A stored choice that differs from the show's own background, so that borrowing and
        // giving back can be told apart.
        SettingsModule.BackgroundMode.SetFromText("3", store: true);
        OpenDialog(game);
        int first = App.Items.SelectedItemId;
        game.Click(ElementId.OptionToggle);
        // In a window of another size the choice stays.
        game.Resize(1000, 700);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);

        // Nobody presses anything: the firearm comes apart, goes together, and the next one follows.
        game.Await(() => App.Items.SelectedItemId != first && App.CurrentScreen == ScreenId.Scene);
        Assert.Equal((SceneActivity.Challenge, 1), (ModelScene.Instance!.StartActivity, App.Slides.SlideshowCount));
        Assert.NotEqual(3, SettingsModule.BackgroundMode.GetInt());
        // Who closes the window now finds his own again.
        Assert.Equal("3", Util.GetString(SettingsModule.BackgroundMode.Key));
        // The settings can be opened during the show.
        SettingsModule.SkyboxVariant.SetFromText(ConsoleVariable.On, store: true);

        App.Models.LeaveModelView(endTemporaryMode: false);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage && !ScreenRenderer.IsTransitionActive);
        // A press on the page ends the show. The background returns to 3, while the skybox setting
        // changed during the show must not be rolled back with it.
        game.Click(500, 300);
        Assert.Equal((TemporaryMode.None, 3, true), (App.Slides.TemporaryMode, SettingsModule.BackgroundMode.GetInt(), SettingsModule.SkyboxVariant.GetBool()));
    }

    [Fact]
    public void Who_leaves_the_page_by_Escape_opens_what_he_clicks_next()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        OpenDialog(game);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Await(() => App.CurrentScreen == ScreenId.Scene && ModelScene.Instance != null);
        game.Wait(2);
        App.Models.LeaveModelView(endTemporaryMode: false);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage && !ScreenRenderer.IsTransitionActive);
        game.Wait(0.3f);

        // Leaves the page while the show is between two models, without the click that ends it in
        // the other test.
        game.Strike(Key.Escape);
        game.Wait(2);
        game.Click(App.Items.FindItemByName("revolver")!.MapTile!);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
        // Gives a show that is still running time to open its next model. The revolver's page must
        // stay instead.
        game.Wait(6);
        Assert.Equal((ScreenId.ItemPage, "revolver"), (App.CurrentScreen, App.Items.GetSelectedItem()?.Key));
    }

    /// <summary>
    /// Starts from the map and leaves the dialog as the current layer, which callers rely on when
    /// they take its control 0.
    /// </summary>
    private static void OpenDialog(TestGame game)
    {
        game.Click(App.Items.FindItemByName("service_pistol")!.MapTile!);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Click(ElementId.WatchDrills);
        game.Wait(0.5f);
        game.Click(ElementId.WatchSpinningDrill);
        game.Wait(0.5f);
    }
}
