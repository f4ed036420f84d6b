/*
 * Drives the browser list with simulated clicks and keys and checks which row is chosen and which
 * screen follows. Each test calls Open, which loads a catalogue and pushes the browser screen, and
 * then picks a mode, since the mode decides the groups and rows. Points to press come from RowAt
 * and ButtonAt, which read the list's current Offset, so a stored point goes stale once the list
 * scrolls. The waits matter too: they let a change of screen finish and keep separate clicks from
 * counting as a pair.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The page with all firearms in the hand: what chooses one, and what opens it.</summary>
public sealed class BrowserHandTests : BrowsingTests
{
    [Fact]
    public void A_row_is_chosen_first_and_opens_with_its_button()
    {
        Open(Many(20));
        Page.SelectMode(ElementId.ByName);
        Vector2 button = ButtonAt(3);
        game.Click(button);
        // All 20 names begin with A, so row 0 is that group's header and row 3 is the item of
        // index 2, "A02".
        Assert.Equal((3, "A02"), (List.Selected, List.SelectedItem!.DisplayName));
        game.Wait(1);
        Assert.Equal(ScreenId.Browser, App.CurrentScreen);
        // It has scrolled away: another row lies there.
        List.Offset += 2 * List.RowHeight(3);
        game.Click(button);
        game.Wait(1);
        Assert.Equal((5, ScreenId.Browser), (List.Selected, App.CurrentScreen));
        game.Click(ButtonAt(5));
        game.Wait(1);
        // Row 5 holds index 4, to which Many gives the id 4 + 1 = 5.
        Assert.Equal((ScreenId.ItemPage, 5), (App.CurrentScreen, App.Items.SelectedItemId));
    }

    [Fact]
    public void Two_taps_open_a_firearm_but_not_on_two_rows_nor_on_a_gliding_list()
    {
        Open(Many(200));
        Page.SelectMode(ElementId.ByName);
        game.Click(RowAt(2));
        game.Click(RowAt(3));
        game.Wait(1);
        Assert.Equal(ScreenId.Browser, App.CurrentScreen);
        game.Drag(new(600, 600), new(600, 300), 5);
        // The drag has left the list gliding, so the first tap stops it and can't be half of a
        // pair that opens. After the wait the same two taps land on a resting list and do open.
        game.Click(600, 400);
        game.Click(600, 400);
        game.Wait(1);
        Assert.Equal(ScreenId.Browser, App.CurrentScreen);
        game.Click(600, 400);
        game.Click(600, 400);
        game.Wait(1);
        Assert.Equal(ScreenId.ItemPage, App.CurrentScreen);
    }

    [Fact]
    public void A_header_stays_where_it_is_when_its_group_opens_or_closes()
    {
        Open(Many(60));
        Page.SelectMode(ElementId.ByPeriod);
        // The rows of the first group come first, its header included, so their count is the row
        // index of the second group's header.
        int header = List.Groups[0].ShownRows;
        List.Offset = List.HeightOfRows(header) - 100;
        Assert.False(List.HasPictures);
        game.Click(RowAt(header));
        game.Wait(0.4f);
        float place = List.HeightOfRows(header) - List.Offset;
        game.Click(ButtonAt(header));
        // Out of habit, some click twice.
        game.Click(ButtonAt(header));
        Assert.False(List.Groups[1].Expanded);
        // The distance from the top of the list must survive the toggle, although the rows below
        // the header have gone.
        Assert.Equal(place, List.HeightOfRows(header) - List.Offset);
        game.Wait(1);
        game.Click(ButtonAt(header));
        Assert.True(List.Groups[1].Expanded);

        // A header that isn't chosen has an arrow there.
        game.Wait(1);
        game.Click(RowAt(header + 1));
        game.Wait(1);
        // The point 45 units right of the button's centre reaches the arrow, because the choice
        // has moved to the row below the header.
        game.Click(ButtonAt(header) + new Vector2(45, 0));
        Assert.False(List.Groups[1].Expanded);
    }

    [Fact]
    public void A_card_opens_with_one_tap_and_only_where_it_is()
    {
        Open(Many(9));
        Page.SelectMode(ElementId.BySection);
        game.Click(ElementId.LayoutToggle);
        // Offset is left out here, so this place holds only while the list stands at its
        // beginning. Row 1 is the first row of cards, and CardPlace with 2 gives its third card,
        // id 3.
        Rect row = new(List.ContentRect().X, List.ContentRect().Y + List.HeightOfRows(1), List.ContentRect().Width, List.RowHeight(1));
        Rect card = List.Groups[0].CardPlace(row, 2);
        game.Click(card.Right + 12, card.Centre.Y);
        game.Wait(1);
        Assert.Equal(ScreenId.Browser, App.CurrentScreen);
        // The keyboard opens no card of a row that was left.
        for (int i = 0; i < 3; i++) game.Strike(Key.Up);
        game.Strike(Key.Down);
        Assert.Equal(1, List.SelectedItem?.Id);
        // This presses beside the card one row lower: row 2 becomes chosen but no card in it, so
        // Return has nothing to open.
        game.Click(card.Right + 12, card.Centre.Y + row.Height);
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal((2, ScreenId.Browser), (List.Selected, App.CurrentScreen));
        game.Click(card.Centre);
        game.Wait(1);
        Assert.Equal((ScreenId.ItemPage, 3), (App.CurrentScreen, App.Items.SelectedItemId));
    }

    [Fact]
    public void Arrow_keys_step_through_the_rows_and_an_empty_list_has_none()
    {
        Open(Many(20));
        Page.SelectMode(ElementId.ByName);
        game.Strike(Key.Down);
        game.Strike(Key.Down);
        game.Strike(Key.Up);
        Assert.Equal(0, List.Selected);
        game.Gui.Input.SetFocus(List.OwnerControl);
        game.Strike(Key.Down);
        // With the focus on the list, one strike must still move the choice by exactly one row.
        Assert.Equal(1, List.Selected);
        game.Strike(Key.Up);
        Hold(Key.Down, 1);
        // The held key repeats from row 0. The last row is 20, so a result of 16 to 19 measures
        // the pace of repetition and not the end of the list.
        Assert.InRange(List.Selected, 16, 19);
        Page.SelectMode(ElementId.Favourites);
        game.Strike(Key.Down);
        game.Click(600, 300);
        Assert.Equal((0, -1), (List.Count, List.Selected));

        void Hold(Key key, float seconds)
        {
            Host.Input.PressKey(key);
            game.Wait(seconds);
            Host.Input.ReleaseKey(key);
            game.Step();
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Return_opens_what_the_arrows_chose(bool asCards)
    {
        Open(Many(20));
        Page.SelectMode(ElementId.ByName);
        if (asCards) Page.ToggleLayout();
        // The first Down reaches the header in row 0, where Return closes and opens the group. The
        // next Down reaches the first item, in rows and in cards alike.
        game.Strike(Key.Down);
        game.Strike(Key.Return);
        Assert.False(List.Groups[0].Expanded);
        game.Strike(Key.Return);
        Assert.True(List.Groups[0].Expanded);
        game.Strike(Key.Down);
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal((ScreenId.ItemPage, 1), (App.CurrentScreen, App.Items.SelectedItemId));
    }
}
