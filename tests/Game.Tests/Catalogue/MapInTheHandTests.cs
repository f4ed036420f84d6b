/*
 * Plays pointer, wheel and touch input into a running game and checks where the map lies, which
 * level it has and which screen is open. Most tests start from OpenLargeMap, whose 200 items at
 * level 1 leave room to drag; those about filling the window use a MapGame instead. Movement is
 * read from Origin, sight from SeesAll and FillsWindow. Level 1 is the nearest, and higher levels
 * show more of the map. Zooms, glides and page changes take time, so the tests let frames pass
 * before they measure.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Screens;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>What the map does under a mouse, a finger and a touch pad.</summary>
public class MapInTheHandTests
{
    private static AppController App => AppController.Instance!;

    /// <summary>A map that is larger than the window, so that it can be dragged.</summary>
    private static TestGame OpenLargeMap()
    {
        var game = new TestGame(800, 600);
        CatalogueGame.Open(game, ManyItems.Archive(200));
        Zoom(game, 1);
        return game;
    }

    /// <summary>
    /// Sets the level directly, without wheel or button, so the widgets have to be refreshed by
    /// hand. The wait lets the map come to rest before a test measures it.
    /// </summary>
    private static void Zoom(TestGame game, int level)
    {
        App.Map.MapZoomLevel = level;
        App.Map.RefreshCatalogueStates(refreshWidgets: true);
        game.Wait(2);
    }

    private static Vector2 Origin => App.Map.GetMapOrigin();

    /// <summary>
    /// Looks at the centres of the tiles only, so a card that is cut by the edge still counts as
    /// seen. The key names the item that fails.
    /// </summary>
    private static void SeesAll()
    {
        Rect view = App.Map.GetMapViewport();
        Assert.All(App.Items.Catalogue!.Values, item => Assert.True(view.Contains(item.MapTile!.Rect.Centre), item.Key));
    }

    /// <summary>All is in sight, and wouldn't be from nearer.</summary>
    private static void FillsWindow()
    {
        SeesAll();
        Rect view = App.Map.GetMapViewport();
        Rect[] tiles = [.. App.Items.Catalogue!.Values.Select(static item => item.MapTile!.Rect)];
        float width = tiles.Max(static tile => tile.Right) - tiles.Min(static tile => tile.X), height = tiles.Max(static tile => tile.Bottom) - tiles.Min(static tile => tile.Y);
        // Nothing is nearer than level 1. Elsewhere one level nearer is taken as twice the size,
        // and that must be too large in at least one direction: tiles spread over 500 units would
        // need 1000, which a view of 800 cannot show.
        Assert.True(App.Map.MapZoomLevel == 1 || 2 * width > view.Width || 2 * height > view.Height);
    }

    [Fact]
    public void A_drag_moves_the_map_pixel_for_pixel_and_opens_nothing()
    {
        using TestGame game = OpenLargeMap();
        game.PointAt(CatalogueGame.Tile(6));
        game.Press();
        Vector2 begin = Origin, from = ScreenRenderer.PointerPosition;
        game.PointAt(from + new Vector2(1, 0));
        // One unit is still a trembling hand and not a drag, so the map has to stay.
        Assert.Equal(begin, Origin);
        game.PointAt(from + new Vector2(10, 0));
        Vector2 first = Origin;
        game.PointAt(from + new Vector2(40, 25));
        // Measured from the second move on, so that what the start of the drag swallows doesn't
        // count: the pointer went from (10, 0) to (40, 25), which is (30, 25).
        Assert.Equal(new Vector2(30, 25), Origin - first);
        game.Release();
        game.Wait(1);
        // The press began on a tile. Had it counted as a click, the page would be open after this
        // second.
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_fling_glides_equally_far_at_every_frame_rate(int rate)
    {
        using TestGame game = OpenLargeMap();
        game.PointAt(400, 300);
        game.Press();
        // 600 units a second, for a quarter of a second.
        for (int i = 1; i <= rate / 4; i++) Move(600f * i / rate);
        Vector2 released = Origin;
        // Input goes straight to the host and frames are stepped by 1 / rate, so that the test
        // alone decides how long a frame is.
        Host.Input.ReleaseButton(0);
        for (int i = 0; i < 2 * rate; i++) game.StepBy(1f / rate);
        // The hand went left, so the origin falls and the difference is positive. The stroke has 7
        // frames of 20 units at rate 30 and 36 of about 4.2 at rate 144, yet the glide of two
        // seconds must end in the same narrow range.
        Assert.InRange(released.X - Origin.X, 100, 125);

        void Move(float way)
        {
            // The host counts heights from the bottom, the tests from the top.
            Host.Input.MovePointer(new(400 - way, Host.Display.Height - 300));
            game.StepBy(1f / rate);
        }
    }

    [Fact]
    public void A_press_stops_a_glide_and_it_stays_so_after_the_release()
    {
        using TestGame game = OpenLargeMap();
        game.Drag(new(500, 300), new(300, 300), frames: 8);
        game.Step(3);
        Vector2 gliding = Origin;
        game.Step();
        // Makes sure that the map really glides; otherwise the rest would pass on a map that never
        // moved.
        Assert.NotEqual(gliding, Origin);
        game.Press();
        Vector2 held = Origin;
        game.Step(10);
        game.Release();
        game.Step(20);
        // Covers both halves: ten frames under the finger and twenty after it has gone. The old
        // speed must not come back with the release.
        Assert.Equal(held, Origin);
    }

    [Fact]
    public void A_map_held_still_stays_where_it_is_let_go()
    {
        using TestGame game = OpenLargeMap();
        game.PointAt(500, 300);
        game.Press();
        for (int i = 1; i <= 8; i++) game.PointAt(500 - 20 * i, 300);
        // Eight frames without a movement must use up the speed of the stroke, so that the release
        // starts no glide.
        game.Step(8);
        Vector2 held = Origin;
        game.Release();
        game.Step(20);
        Assert.Equal(held, Origin);
    }

    [Fact]
    public void Beyond_its_edge_the_map_follows_the_hand_and_springs_back_without_swinging()
    {
        using TestGame game = OpenLargeMap();
        // As far to the left as it goes.
        for (int i = 0; i < 30; i++) game.Drag(new(100, 300), new(700, 300), frames: 4);
        game.Wait(3);
        // Read after three seconds, when glide and spring are over, so this is the place to which
        // the map must return.
        float edge = Origin.X;
        game.PointAt(100, 300);
        game.Press();
        for (int i = 1; i <= 10; i++) game.PointAt(100 + 30 * i, 300);
        game.Step(10);
        // The hand went 300 units. At most 10 may be lost at the start of the drag, so the map
        // isn't held back beyond its edge.
        Assert.InRange(Origin.X - edge, 290, 301);
        game.Release();
        float last = Origin.X;
        for (int i = 0; i < 240; i++)
        {
            game.Step();
            // The upper limit is the place one frame before and the lower one is the edge. So the
            // map may only come nearer to the edge and never pass it; the small margins are for
            // rounding.
            Assert.InRange(Origin.X, edge - 0.01f, last + 0.001f);
            last = Origin.X;
        }
        Assert.Equal(edge, last, 1f);
    }

    [Fact]
    public void However_far_a_large_map_is_dragged_all_in_sight_comes_along()
    {
        using TestGame game = OpenLargeMap();
        var window = new Rect(0, 0, 800, 600);
        Vector2 middle = window.Centre;
        int count = 0;
        foreach (Vector2 way in (ReadOnlySpan<Vector2>)[new(-350, 0), new(350, 250), new(0, -250)])
        {
            for (int i = 0; i < 8; i++)
            {
                // The drag goes from one side of the middle to the other, so it covers twice the
                // way: for (-350, 0) the pointer runs from x = 750 to x = 50.
                game.Drag(middle - way, middle + way, frames: 4);
                // Chosen by where the cell should be and not by where the tile is. A tile that was
                // left behind is therefore still found, and the next check catches it.
                WeaponModel[] seen = [.. App.Items.Catalogue!.Values.Where(item => Util.RectsOverlap(App.Map.MapCellRect(item.MapX, item.MapY), window))];
                count += seen.Length;
                Assert.All(seen, static item => Assert.Equal(0, Vector2.Distance(App.Map.MapCellRect(item.MapX, item.MapY).Position, item.MapTile!.Rect.Position), 0.01f));
            }
        }
        // Without this the loop would also pass if no card had been in sight after any of the 24
        // drags.
        Assert.InRange(count, 40, 1000);
    }

    [Fact]
    public void A_notch_of_the_wheel_is_one_level_in_a_quarter_of_a_second()
    {
        using TestGame game = OpenLargeMap();
        game.PointAt(400, 300);
        game.Scroll(-1);
        // The level changes with the notch itself; MapZooming tells that the picture is still on
        // its way there.
        Assert.Equal(2, App.Map.MapZoomLevel);
        Assert.True(App.Map.MapZooming);
        game.Wait(0.26f);
        Assert.False(App.Map.MapZooming);
        game.Scroll(1);
        game.Wait(0.3f);
        Assert.Equal(1, App.Map.MapZoomLevel);
        game.Scroll(1);
        // Level 1 is the end, so a further notch must change nothing.
        Assert.Equal(1, App.Map.MapZoomLevel);
    }

    [Fact]
    public void Minus_shows_more_of_the_map_and_plus_comes_nearer()
    {
        using TestGame game = OpenLargeMap();
        App.HandleControl(ElementId.ZoomOut, ActivationKind.Clicked);
        Assert.Equal(2, App.Map.MapZoomLevel);
        game.Wait(0.3f);
        App.HandleControl(ElementId.ZoomIn, ActivationKind.Clicked);
        Assert.Equal(1, App.Map.MapZoomLevel);
    }

    [Fact]
    public void A_stroke_on_the_touch_pad_is_one_level()
    {
        using TestGame game = OpenLargeMap();
        game.PointAt(400, 300);
        // The small amounts add up to 6 notches, but without a pause they are one stroke and give
        // one level. The wait of 0.3 seconds below ends it, and the next 40 make a new one.
        for (int i = 0; i < 40; i++) game.Scroll(-0.15f);
        Assert.Equal(2, App.Map.MapZoomLevel);
        game.Wait(0.3f);
        for (int i = 0; i < 40; i++) game.Scroll(-0.15f);
        Assert.Equal(3, App.Map.MapZoomLevel);
    }

    [Fact]
    public void Two_fingers_zoom_and_the_one_that_stays_goes_on_dragging()
    {
        using TestGame game = OpenLargeMap();
        float step = ScreenRenderer.MillimetresToUnits(6);
        Touch(0, 400, 300);
        Touch(1, 450, 300);
        game.Wait(0.1f);
        // The distance of the fingers grows from 50 by one step at a time, half of it on either
        // side. The map is already at its nearest, so the level stays 1.
        for (int i = 0; i < 4; i++)
        {
            Host.Input.MoveTouch(0, Pixel(400 - step * i / 2, 300));
            Host.Input.MoveTouch(1, Pixel(450 + step * i / 2, 300));
            game.Step();
        }
        Assert.Equal(1, App.Map.MapZoomLevel);
        // The fingers come back to where they began, yet the level is now 2: what was spread in
        // vain at level 1 is not saved up against the way back.
        for (int i = 3; i >= 0; i--)
        {
            Host.Input.MoveTouch(0, Pixel(400 - step * i / 2, 300));
            Host.Input.MoveTouch(1, Pixel(450 + step * i / 2, 300));
            game.Step();
        }
        Assert.Equal(2, App.Map.MapZoomLevel);
        game.Wait(0.3f);
        Host.Input.ReleaseTouch(0);
        game.Step(2);
        Vector2 begin = Origin;
        game.Step();
        // The origin must not jump to the finger that stays when the other one leaves.
        Assert.Equal(begin, Origin);
        Host.Input.MoveTouch(1, Pixel(480, 320));
        game.Step();
        // Finger 1 was left at (450, 300) and goes to (480, 320). The full (30, 20) counts,
        // because the drag goes on and doesn't have to start again.
        Assert.Equal(new Vector2(30, 20), Origin - begin);
        Host.Input.ReleaseTouch(1);
        game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);

        void Touch(int finger, float x, float y)
        {
            Host.Input.PressTouch(finger, Pixel(x, y));
            game.Step();
        }

        static Vector2 Pixel(float x, float y) => new(x, Host.Display.Height - y);
    }

    [Fact]
    public void A_click_lights_the_card_at_once_and_a_second_one_does_nothing()
    {
        using TestGame game = OpenLargeMap();
        UiControl tile = CatalogueGame.Tile(6);
        game.Click(tile);
        Assert.Equal(6, App.Items.SelectedItemId);
        // Presses at the same spot while the page is still on its way.
        game.Press();
        game.Release();
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        Assert.Equal(ScreenId.ItemPage, App.CurrentScreen);
        // A second choice that counted could have put 6 into the history twice.
        Assert.Equal([6], App.Page.PageHistory);
    }

    [Fact]
    public void What_was_in_the_middle_stays_there_when_the_window_changes()
    {
        using TestGame game = OpenLargeMap();
        // Moves the map off the place it opened at, so that staying in the middle isn't just the
        // effect of centring it anew.
        game.Drag(new(500, 300), new(400, 250), frames: 10);
        game.Wait(2);
        (float x, float y) = CellInTheMiddle();
        game.Resize(1000, 700);
        game.Wait(0.5f);
        (float newX, float newY) = CellInTheMiddle();
        Assert.Equal(x, newX, 0.02f);
        Assert.Equal(y, newY, 0.02f);

        // Gives the middle of the view in cells, counted from cell (0, 0), so that sizes of window
        // and card drop out. With a view 800 wide and that cell at x = 144 and 256 wide, it is
        // (400 - 144) / 256 = 1.
        static (float, float) CellInTheMiddle()
        {
            Rect view = App.Map.GetMapViewport(), cell = App.Map.MapCellRect(0, 0);
            return ((view.Width / 2 - cell.X) / cell.Width, (view.Height / 2 - cell.Y) / cell.Height);
        }
    }

    /// <summary>Unless the player has chosen another level.</summary>
    [Fact]
    public void A_map_that_fills_the_window_fills_it_at_any_size()
    {
        using var map = new MapGame(800, 600);
        int small = App.Map.MapZoomLevel;
        FillsWindow();
        map.Game.Resize(1280, 720);
        // A press would stop it.
        map.Game.Wait(1);
        FillsWindow();
        // Also after the page of one that stands in a corner.
        map.Game.Click(App.Items.FindItemByName("submachine_gun")!.MapTile!);
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        map.Game.Wait(0.5f);
        map.Game.Click(ElementId.BackToCatalogue);
        map.Game.WaitUntil(() => App.CurrentScreen == ScreenId.Catalogue);
        map.Game.Wait(1);
        // A map centred on the card in the corner would push others out of sight.
        SeesAll();
        map.Game.Resize(800, 600);
        Assert.Equal(small, App.Map.MapZoomLevel);

        map.Game.Click(ElementId.ZoomIn);
        map.Game.Wait(0.5f);
        map.Game.Resize(820, 600);
        // The button was the player's own choice, so the new size must not fit the map again. This
        // needs a nearer level to exist, that is, small of at least 2.
        Assert.Equal(small - 1, App.Map.MapZoomLevel);
    }

    [Fact]
    public void Also_when_the_window_got_its_size_while_a_firearm_was_open()
    {
        using var map = new MapGame();
        int large = App.Map.MapZoomLevel;
        map.Game.Click(App.Items.FindItemByName("service_pistol")!.MapTile!);
        map.Game.Await(() => App.CurrentScreen == ScreenId.ItemPage);
        map.Game.Wait(1);
        map.Game.Click(ElementId.ViewDisassemble);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
        // The size changes while the model is open and the map is not shown, so the map can take
        // it up only on the way back.
        map.Game.Resize(800, 600);
        App.Models.LeaveModelView(endTemporaryMode: false);
        map.Game.Await(() => App.CurrentScreen == ScreenId.ItemPage && !ScreenRenderer.IsTransitionActive);
        map.Game.Wait(1);
        map.Game.Click(ElementId.BackToCatalogue);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        map.Game.Wait(1);
        // Makes sure that the two sizes really need different levels.
        Assert.NotEqual(large, App.Map.MapZoomLevel);
        FillsWindow();
    }

    [Fact]
    public void After_a_page_the_map_has_its_level_and_the_firearm_in_the_middle()
    {
        using TestGame game = OpenLargeMap();
        Zoom(game, 2);
        // Takes a tile that lies well inside the window, so that the click is sure to hit it;
        // First throws if there is none.
        UiControl tile = App.Items.Catalogue!.Values.Select(item => item.MapTile!).First(tile => tile.Rect.X > 100 && tile.Rect.Right < 500 && tile.Rect.Y > 50 && tile.Rect.Bottom < 500);
        game.Click(tile);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(0.5f);
        game.Click(ElementId.BackToCatalogue);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.Catalogue);
        game.Wait(0.5f);
        Assert.Equal(2, App.Map.MapZoomLevel);
        Rect view = App.Map.GetMapViewport(), now = App.Items.GetSelectedItem()!.MapTile!.Rect;
        Assert.Equal(view.Width / 2, now.Centre.X, 2f);
        Assert.Equal(view.Height / 2, now.Centre.Y, 2f);
    }

    [Fact]
    public void The_first_sight_fills_the_room_with_the_own_firearm_in_the_middle_and_zooming_keeps_it_there()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        Rect own = CatalogueGame.Tile(6).Rect;
        Assert.Equal(App.Map.GetMapViewport().Size / 2, own.Centre);
        FillsWindow();
        // Level 2 can be reached even if the whole map already fits at level 1.
        int farthest = Math.Max(2, App.Map.MapZoomLevel);
        game.PointAt(400, 300);
        // Farther off the cards would only be smaller.
        for (int i = 0; i < 2; i++)
        {
            game.Scroll(-1);
            game.Wait(0.5f);
            Assert.Equal(farthest, App.Map.MapZoomLevel);
        }
        Assert.False(game.Gui.IsControlEnabled(ElementId.ZoomOut));
        for (int level = farthest - 1; level > 0; level--)
        {
            game.Scroll(1);
            game.Wait(0.5f);
            Assert.Equal(level, App.Map.MapZoomLevel);
        }
        // The pointer stood at (400, 300) through all the notches, and the own card is still where
        // it was.
        Assert.Equal(own.Centre, CatalogueGame.Tile(6).Rect.Centre);
        Assert.True(game.Gui.IsControlEnabled(ElementId.ZoomOut));
        Assert.False(game.Gui.IsControlEnabled(ElementId.ZoomIn));
    }

    [Fact]
    public void A_friends_collection_shows_whole_and_a_click_there_leads_home()
    {
        using var server = new TestServer();
        int friend;
        // The first player only has to exist on the server. This game ends before the next begins,
        // because App is one static instance.
        using (TestGame first = server.Play())
        {
            CatalogueGame.SignIn(first);
            friend = App.Profile.PlayerId;
        }
        using TestGame game = server.Play();
        CatalogueGame.SignIn(game);
        int level = App.Map.MapZoomLevel;
        game.PointAt(400, 300);
        // Comes nearer than the level noted above. The friend's map must show whole in spite of
        // it, and the way home must lead back to the noted level.
        game.Scroll(1);
        game.Wait(0.5f);
        App.Server.PostServerRequest(ServerRequestKind.VisitPlayer, (Keys.Id, Pairs.Text(friend)));
        game.Await(() => App.VisitedPlayerId == friend);
        game.Wait(2);
        game.TakePicture("map_visited");
        SeesAll();

        game.Click(CatalogueGame.Tile(6));
        game.Await(() => App.VisitedPlayerId < 0);
        game.Wait(1);
        Assert.Equal((level, ScreenId.Catalogue), (App.Map.MapZoomLevel, App.CurrentScreen));
        // The card must also have the size of its level, not only the number be right.
        Assert.Equal(App.Map.ZoomedLength(512), CatalogueGame.Tile(6).Rect.Width);
    }
}
