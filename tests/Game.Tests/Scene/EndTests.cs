/*
 * Plays whole activities on the service pistol through the real interface, from the map to the
 * item's page and back, against a running server. Play does the shared work: it opens the
 * activity, moves the parts the scene offers, and confirms the end with Return. The tests then
 * look at which screen follows, what the server has stored and what is left in
 * ServerTalk.RequestLog. One of them stops the server in mid-activity, and another skips playing
 * and sends a ready-made result.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Activities from the item's page to their end, with the real server.</summary>
public class EndTests
{
    private static AppController App => MapGame.App;
    private static ModelScene Scene => ModelScene.Instance!;

    /// <summary>The player is back on the page, and the server has counted the run.</summary>
    [Theory]
    [InlineData(ElementId.ViewDisassemble)]
    [InlineData(ElementId.ViewAssemble)]
    [InlineData(ElementId.ViewTimedStrip)]
    [InlineData(ElementId.ViewTimingDrill)]
    [InlineData(ElementId.ViewSpeedDrill)]
    public void A_run_ends_where_it_began_and_counts(ElementId view)
    {
        using var map = new MapGame();
        Play(map, view);
        // The pattern's "or" binds tighter than &&, so both screens have to wait for the
        // transition to end.
        map.Game.Await(() => App.CurrentScreen is ScreenId.ItemPage or ScreenId.ActivityRewards && !ScreenRenderer.IsTransitionActive);
        // One row in the run table with an empty request log means the result has arrived and
        // nothing is left to send.
        Assert.Equal((1, 0), (map.Server.Count("SELECT count(*) FROM run"), ServerTalk.RequestLog!.Count));
        map.Game.Wait(0.5f);
        // The rewards may or may not come first; Escape closes them, and both ways then meet on
        // the item's page.
        if (App.CurrentScreen == ScreenId.ActivityRewards) map.Game.Strike(Key.Escape);
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        Assert.Null(ModelScene.Instance);
    }

    /// <summary>The result waits until the server is there again; the player reads so.</summary>
    [Fact]
    public void Without_a_server_the_result_waits()
    {
        using var map = new MapGame();
        // The server stops only once the scene has started, so that the page and the scene can
        // still load from it.
        Play(map, ElementId.ViewSpeedDrill, map.Server.Stop);
        map.Game.Await(() => App.CurrentScreen is ScreenId.ItemPage or ScreenId.ActivityRewards && !ScreenRenderer.IsTransitionActive);
        map.Game.Wait(0.5f);
        map.Game.TakePicture("end_without_server");
        if (App.CurrentScreen == ScreenId.ActivityRewards) map.Game.Strike(Key.Escape);
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        // The unsent result stays in the log; with a server, the same count is 0.
        Assert.Equal(1, ServerTalk.RequestLog!.Count);
    }

    /// <summary>Also on a screen of double density, whose icons come from a larger page.</summary>
    [Fact]
    public void Each_icon_of_a_result_keeps_to_its_line()
    {
        using var map = new MapGame(2560, 1440, 2);
        App.Results.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity], ["6", "timedstrip"]);
        map.Game.Await(() => App.CurrentScreen == ScreenId.ActivityRewards);
        map.Game.Wait(2);
        map.Game.TakePicture("end_result_icons");
        UiControl[] icons = [.. map.Game.Gui.Controls.Where(control => control.Kind == ControlKind.Sprite && control.LayerId == map.Game.Gui.CurrentLayer)];
        Assert.Equal(3, icons.Length);
        // An icon taller than the distance to the next one would run into the line below; one
        // under 16 would be too small.
        Assert.InRange(icons[0].Rect.Height, 16, icons[1].Rect.Y - icons[0].Rect.Y);
    }

    /// <summary>
    /// Expects the map to be showing; "before" runs after the activity has begun and before the
    /// first part moves.
    /// </summary>
    private static void Play(MapGame map, ElementId view, Action? before = null)
    {
        TestGame game = map.Game;
        game.Click(App.Items.FindItemByName("service_pistol")!.MapTile!);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Click(view);
        game.Await(() => App.CurrentScreen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true, EnterPending: false });
        game.Wait(1);
        game.Strike(Key.Return);
        game.Wait(1);
        before?.Invoke();
        // An activity may go on in its view after the first Return, so the parts are worked
        // through up to twice; an open layer ends the loop too.
        for (int way = 0; way < 2 && game.Gui.CurrentLayer == 0; way++)
        {
            while (Scene.Moves.CollectAvailablePart() is { } next)
            {
                Scene.Selection.SelectPart(next);
                Scene.Moves.ActOnCurrentPart();
                // The next part is asked for only when the last has come to rest.
                game.WaitUntil(() => Scene.Moves.MovingParts.Count == 0);
            }
            game.WaitUntil(() => Scene.CurrentScreen is SceneScreen.ActivityFinished or SceneScreen.Results);
            game.Wait(0.5f);
            game.Strike(Key.Return);
            game.Wait(0.5f);
            if (ModelScene.Instance == null || App.CurrentScreen != ScreenId.Scene || !Scene.IsInActivityView()) return;
        }
    }
}
