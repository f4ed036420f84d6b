/*
 * Opens the profile, list and choice windows in a running map game and checks their layout,
 * selection and scrolling, mostly across changes of the window's size. The table of windows pairs
 * each screen with the way to open it, Controls takes a comparable record of the current layer,
 * and AddPlayers fills the server's database so that lists have rows. A resize can replace
 * widgets, so tests look them up again afterwards instead of keeping them.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.App;

/// <summary>The windows of the player's profile and of all lists: they fit a small screen, and survive a change of its size.</summary>
public sealed class WindowTests
{
    /// <summary>
    /// Some of these open only once the server has answered, so whoever calls Open must wait for
    /// Screen before looking at it.
    /// </summary>
    private static readonly (ScreenId Screen, Action Open)[] windows =
    [
        (ScreenId.Profile, () => App.PushScreen(ScreenId.Profile)),
        (ScreenId.Achievements, () => App.PushScreen(ScreenId.Achievements)),
        (ScreenId.Records, () => App.Lists.RequestRecordList(first: true)),
        (ScreenId.Leaderboard, () => App.Lists.RequestItemLeaderboard()),
        (ScreenId.Statistic, () =>
        {
            // The loading screen comes first, and the answer to the request replaces it with the
            // statistic.
            App.PushScreen(ScreenId.LoadingStatistics);
            App.Server.PostServerRequest(ServerRequestKind.ItemStatistics, (Keys.Item, Pairs.Text(App.Items.SelectedItemId)));
        }),
        (ScreenId.Statistics, () => App.PushScreen(ScreenId.Statistics)),
        (ScreenId.KeepProfileForm, () => App.PushScreen(ScreenId.KeepProfileForm)),
        (ScreenId.ProfilesFound, () => App.PushScreen(ScreenId.ProfilesFound)),
        (ScreenId.ActivityRewards, () => App.PushScreen(ScreenId.ActivityRewards)),
        (ScreenId.Quiz, () => App.PushScreen(ScreenId.Quiz)),
    ];

    private static AppController App => MapGame.App;

    [Fact]
    public void Windows_fit_a_small_screen_and_come_back_as_they_were()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        // Players, texts and a selected item give the windows something to show, as an empty
        // window would fit any size.
        AddPlayers(map);
        App.Results.DialogText = "Taken apart: +20 points\nYou now have 20 points";
        App.Account.RewardText = "300|points|a\n2|tokens|a\n2|firearm|a";
        App.Items.SelectedItemId = App.Items.FindItemByName("service_pistol")!.Id;
        foreach ((ScreenId screen, Action open) in windows)
        {
            open();
            game.Await(() => App.CurrentScreen == screen);
            game.Wait(1);
            // Moves panels away from their start, so that a resize which loses the scrolled part
            // shows up in the comparison.
            foreach (UiControl control in game.Gui.ControlsOfLayer(game.Gui.CurrentLayer)!)
                if (control.Widget is ScrollPanel panel) panel.ScrolledPart = 0.3f;
            (string Text, Rect Rect, float Scrolled)[] before = Controls(game);
            game.Resize(800, 600);
            game.Wait(1);
            game.TakePicture($"window_{screen}_800");
            (string Text, Rect Rect, float Scrolled)[] small = Controls(game);
            Assert.Equal(before.Length, small.Length);
            // Each control must lie wholly within 800 by 600. The count above guards against
            // passing because one was dropped.
            Assert.All(small, control => Assert.True(control.Rect is { X: >= 0, Y: >= 0, Right: <= 800, Bottom: <= 600 }, $"{screen}: {control}"));

            game.Resize(1280, 720);
            game.Wait(1);
            game.TakePicture($"window_{screen}");
            // Text, place and scroll offset must all be equal again, which catches errors that add
            // up from one resize to the next.
            Assert.Equal(before, Controls(game));
            // The layer is closed and the screen left, so that the next window of the table
            // doesn't open on top of this one.
            game.Gui.PopLayer();
            App.Back();
            game.Wait(0.5f);
        }
    }

    [Fact]
    public void The_best_players_are_listed_from_the_first_on_wherever_the_own_run_stood()
    {
        using var map = new MapGame();
        AddPlayers(map);
        // Stands for a place left from an earlier list. Asking for the first page must drop it, so
        // no row is selected.
        App.Lists.OwnRowIndex = 20;
        App.Lists.RequestRecordList(first: true);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Records);
        Assert.Equal(-1, List.Selected);
    }

    [Fact]
    public void A_chosen_row_stays_chosen_in_another_size()
    {
        using var map = new MapGame();
        AddPlayers(map);
        App.Lists.RequestRecordList(first: true);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Records);
        map.Game.Wait(1);
        // The offset from the corner of the list falls into its second row, hence index 1 below.
        map.Game.Click(map.Game.Find(ElementId.RecordsList).Rect.Position + new System.Numerics.Vector2(60, 50));
        Assert.Equal(1, List.Selected);
        map.Game.Resize(800, 600);
        map.Game.Wait(0.5f);
        Assert.Equal(1, List.Selected);
    }

    [Fact]
    public void A_list_without_players_says_why_and_friends_are_explained()
    {
        using var map = new MapGame();
        App.Lists.RequestRecordList(first: true);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Records);
        map.Game.Wait(0.5f);
        // The explanation of friends takes its room from the list: a height of 400 has to shrink
        // to between 280 and 320.
        float height = map.Game.Find(ElementId.RecordsList).Rect.Height;
        Press(ElementId.RecordsFriends);
        Assert.InRange(map.Game.Find(ElementId.RecordsList).Rect.Height, height * 0.7f, height * 0.8f);
        map.Game.TakePicture("records_friends");
        Press(ElementId.RecordsCountries);
        Assert.Equal((0, "no_countries"), (List.Count, List.EmptyText));
        map.Game.TakePicture("records_countries");

        void Press(ElementId button)
        {
            map.Game.Click(button);
            // The records screen is still current at the moment of the click, so without this
            // pause the wait below could end before anything has changed.
            map.Game.Wait(0.3f);
            map.Game.Await(() => App.CurrentScreen == ScreenId.Records);
            map.Game.Wait(0.5f);
        }
    }

    /// <summary>In a narrow window they come one at a time, and the button takes the one in sight.</summary>
    [Fact]
    public void A_new_player_who_leafs_through_firearms_finds_the_same_one_in_another_size()
    {
        using var map = new MapGame(800, 600);
        App.PushScreen(ScreenId.ChooseFirstItem);
        map.Game.Wait(0.5f);
        map.Game.Click(ElementId.NextTile);
        map.Game.Wait(1);
        // The item is kept, not the widget. After the resize Instance is read again, as the
        // carousel may have been built anew.
        WeaponModel second = ItemCarouselWidget.Instance!.CurrentItem;
        map.Game.Resize(900, 600);
        Assert.Same(second, ItemCarouselWidget.Instance.CurrentItem);
        // The button must name the item in sight, or the player would take another one than he
        // sees.
        Assert.Contains(second.DisplayName, map.Game.Gui.ControlOfCurrentLayer(0)!.Text);
    }

    /// <summary>
    /// Looked up at each use, so that after a resize it gives the list now in place. It fails when
    /// the records window isn't open.
    /// </summary>
    private static ListBox List => (ListBox)UiManager.Instance.FindControl(ElementId.RecordsList)!.Widget!;

    [Fact]
    public void The_newest_firearms_make_room_for_the_bar_that_unfolds_below_them()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        // Folded, the lowest tile ends above the button of the bar; after a click it reaches below
        // the button's top, and a second click restores the first state. Both helpers measure anew
        // each time, since either side can move.
        Assert.InRange(LowestTile(), 0, BarTop());
        game.Click(ElementId.FoldBottomBar);
        Assert.InRange(LowestTile(), BarTop(), 720);
        game.Click(ElementId.FoldBottomBar);
        Assert.InRange(LowestTile(), 0, BarTop());

        float LowestTile() => game.Gui.ControlsOfLayer(LayerId.SidePanel)!.Max(tile => tile.Rect.Bottom);
        float BarTop() => game.Find(ElementId.FoldBottomBar).Rect.Y;
    }

    /// <summary>
    /// Offsets are rounded to whole units, so tiny differences after a resize don't count. Controls
    /// that aren't scroll panels get 0.
    /// </summary>
    private static (string Text, Rect Rect, float Scrolled)[] Controls(TestGame game) =>
        [.. game.Gui.ControlsOfLayer(game.Gui.CurrentLayer)!.Select(control => (control.Text, control.Rect, control.Widget is ScrollPanel panel ? MathF.Round(panel.Offset) : 0))];

    /// <summary>With a run each.</summary>
    [Fact]
    public void Buttons_that_the_header_has_no_room_for_wait_behind_another()
    {
        using var map = new MapGame(800, 600);
        // A newer version and a coming item each call for a button in the header. They are set
        // before it is built, as it is the building that decides what fits into 800.
        App.SignIn.NewestVersion = "99.0";
        App.Bars.TakeNextItem(new([Keys.NextItem, Keys.NextItemIn], ["next_item", "200000"]));
        App.Bars.BuildHeaderBar();
        // The first button finds room and the second doesn't. A button that is hidden doesn't
        // exist at all, which is why IsThere only has to look for it.
        Assert.Equal((true, false), (IsThere(ElementId.DailyPairsBadge), IsThere(ElementId.UpdateAvailable)));
        map.Game.Click(ElementId.UnfoldHeader);
        Assert.True(IsThere(ElementId.UpdateAvailable));
        map.Game.Click(ElementId.FoldHeader);
        Assert.False(IsThere(ElementId.UpdateAvailable));

        bool IsThere(ElementId button) => map.Game.Gui.FindControl(button) != null;
    }

    [Fact]
    public void A_firearm_that_the_profile_lists_opens_by_a_double_click()
    {
        using var map = new MapGame();
        // Keys and values belong together by position. The first of the mastered items is 7, so
        // that one stands in the row clicked below.
        App.Profile.Load(new([Keys.PlayerId, Keys.Mastered], ["1", "7|6"]));
        App.PushScreen(ScreenId.Profile);
        map.Game.Wait(1);
        var row = map.Game.Find(ElementId.ItemTitles).Rect.Position + new System.Numerics.Vector2(20, 8);
        // Two flicks only scroll.
        for (int i = 0; i < 2; i++) map.Game.Drag(row, row with { Y = row.Y + 40 }, frames: 3);
        map.Game.Wait(1);
        Assert.Equal(ScreenId.Profile, App.CurrentScreen);
        // Two clicks without a wait between them make the double click. The second before them
        // keeps the flicks from counting towards it.
        map.Game.Click(row);
        map.Game.Click(row);
        map.Game.Await(() => App.Items.SelectedItemId == 7);
    }

    /// <summary>
    /// Adds players 2 to 29, as id 1 is the guest's, with one run each for item 6. Run scores fall
    /// with the id, from 8778 to 5781, while account scores rise from 642 to 9309, so the two
    /// orders are opposite.
    /// </summary>
    private static void AddPlayers(MapGame map)
    {
        for (int i = 2; i < 30; i++)
        {
            map.Server.Change($"""
                INSERT INTO account (id, login, name, score, created, seen, salt, hash, rounds, letters, tutorial, current_item, owned)
                VALUES ({i}, 'p{i}', 'Player {i}', {i * 321}, 1700000000, 1767000000, x'00', x'00', 1, 'G0', 999, 6, x'00');
                INSERT INTO run (account, item, activity, score, seconds, hints, blocked, hasty, gained, at)
                VALUES ({i}, 6, 2, {9000 - i * 111}, {30 + i}, {i % 3}, 0, 0, 5, 1767000000)
                """);
        }
    }
}
