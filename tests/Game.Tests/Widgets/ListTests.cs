/*
 * Tests the scrolling and choosing of lists, mostly on a text list of 300 by 300 units that Add
 * puts at (100, 100). Pointer, wheel, touch and keys are played frame by frame, and the tests then
 * read Offset, Selected and the messages that the listener has heard. Offset is the distance
 * scrolled from the beginning; it turns negative when the list is pulled past that. Time decides
 * much here: the steps between events determine whether a list still coasts and whether two clicks
 * make a pair.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>Lists that scroll, coast, spring back and have their rows chosen.</summary>
public sealed class ListTests : PlayedTests
{
    private const ElementId Id = (ElementId)1;

    [Fact]
    public void A_list_follows_the_finger_coasts_on_and_comes_to_rest()
    {
        TextList list = Add(Lines(50));
        game.Drag(new(200, 350), new(200, 250));
        float released = list.Offset;
        Assert.True(released > 100);
        game.Wait(5);
        Assert.True(list.Offset > released + 10);
        float rest = list.Offset;
        game.Step();
        // After five seconds the list must be at rest, so one more frame may not move it.
        Assert.Equal(rest, list.Offset, 0.001f);
        // A drag is no tap, so no row was reported.
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void Past_its_ends_a_list_gives_way_like_rubber_and_springs_back()
    {
        TextList list = Add(Lines(50));
        game.PointAt(200, 150);
        game.Press();
        for (int i = 0; i < 60; i++) game.PointAt(200, 150 + i * 8);
        // The finger has gone 59 * 8 = 472 units down, yet the list gives way by 90 at most.
        Assert.InRange(list.Offset, -90, -30);
        game.Release();
        game.Wait(3);
        Assert.Equal(0, list.Offset, 0.01f);

        list.Offset = list.ContentSize();
        game.Wait(3);
        // The farthest resting place is the height of all rows less the part that shows.
        Assert.Equal(list.ContentSize() - list.ContentRect().Height, list.Offset, 0.01f);
    }

    [Fact]
    public void What_fits_stays_at_its_beginning()
    {
        TextList list = Add(Lines(3));
        game.PointAt(200, 150);
        game.Scroll(-3);
        // Even a list that fits gives way to the wheel for a moment, before it springs back to 0.
        Assert.True(list.Offset > 0);
        game.Wait(3);
        Assert.Equal(0, list.Offset, 0.01f);
        Assert.False(list.ScrollbarShown);
    }

    [Fact]
    public void A_tap_chooses_a_row_and_a_second_one_opens_it()
    {
        TextList list = Add(Lines(50));
        Vector2 third = Place(list, 2);
        game.Click(third);
        Assert.Equal((2, "line 3"), (list.Selected, list.SelectedText()));
        Assert.Equal([$"RowSelected {(int)Id}"], listener.Heard());
        game.Click(third);
        // Heard hands over what came since it was last called. The second click thus reports the
        // row again and then the opening.
        Assert.Equal([$"RowSelected {(int)Id}", $"RowDoubleClicked {(int)Id}"], listener.Heard());
        // A second's pause breaks the pair, so the next click chooses without opening.
        game.Wait(1);
        game.Click(third);
        Assert.Equal([$"RowSelected {(int)Id}"], listener.Heard());
    }

    [Fact]
    public void A_finger_scrolls_and_taps_as_the_mouse_does()
    {
        TextList list = Add(Lines(50));
        Touch(new(200, 350), new(200, 200));
        Assert.True(list.Offset > 100);
        game.Wait(3);
        Vector2 row = Place(list, list.RowAt(250));
        Touch(row, row);
        Assert.Equal(list.RowAt(250), list.Selected);

        void Touch(Vector2 from, Vector2 to)
        {
            Host.Input.PressTouch(0, Pixels(from));
            game.Step(2);
            Host.Input.MoveTouch(0, Pixels(to));
            game.Step(2);
            Host.Input.ReleaseTouch(0);
            game.Step();
        }

        // The host counts a touch from the bottom edge and the lists count from the top: on a
        // display 720 high, 200 becomes 520.
        static Vector2 Pixels(Vector2 place) => place with { Y = Host.Display.Height - place.Y };
    }

    [Fact]
    public void Below_the_last_row_there_is_nothing_to_choose()
    {
        TextList list = Add(Lines(2));
        // This point is still inside the list, which reaches down to 400, but below its two rows.
        game.Click(200, 380);
        Assert.Equal(-1, list.Selected);
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void Rows_that_have_gone_since_the_press_are_not_chosen()
    {
        TextList list = Add(Lines(5));
        Vector2 place = Place(list, 4);
        game.PointAt(place);
        game.Press();
        // The press was on row 4, and now rows 0 and 1 are left. The release must check the row
        // against the new count.
        list.SetItems(Lines(2), 2);
        game.Release();
        Assert.Equal(-1, list.Selected);
    }

    [Fact]
    public void A_row_that_the_game_selects_comes_to_the_middle_as_far_as_the_ends_allow()
    {
        TextList list = Add(Lines(50));
        float end = list.ContentSize() - list.ContentRect().Height, height = list.RowHeight(0);
        Assert.Equal(0, OffsetAt(0));
        // Row 25 of 50 can be centred and so lies about halfway, give or take one row. The first
        // and last rows can't, and stop at the ends.
        Assert.Equal(end / 2, OffsetAt(25), height);
        Assert.Equal(end, OffsetAt(49), 1f);
        // Select ignores rows outside 0 to 49 and keeps the old choice, whereas MoveSelection
        // stops at the nearest end: 49 - 100 gives 0.
        list.Select(50);
        list.Select(-1);
        Assert.Equal(49, list.Selected);
        list.MoveSelection(-100);
        Assert.Equal(0, list.Selected);

        float OffsetAt(int row)
        {
            list.Select(row);
            return list.Offset;
        }
    }

    [Fact]
    public void Rows_are_high_enough_for_a_finger_unless_the_list_wants_them_as_they_are()
    {
        TextList list = Add(Lines(3));
        int text = list.ItemHeight(0);
        Assert.Equal(ScreenRenderer.MillimetresToUnits(GameDefs.ListRowHeightMm()), list.RowHeight(0));
        Assert.True(list.RowHeight(0) > text);
        list.OwnerControl.SetFlag(ControlFlags.NaturalRows, true);
        // With NaturalRows set, the row is as high as its text and the least height for a finger
        // no longer applies.
        Assert.Equal(text, list.RowHeight(0));
    }

    [Fact]
    public void A_number_after_the_last_hash_belongs_to_the_row()
    {
        // The hash splits a row only if there is text before it and nothing but a number after it.
        // Otherwise the text stays whole and the value is 0.
        TextList list = Add(["word#12", "word#-1", "#12", "C# and F#", "no. #1 of all"]);
        Assert.Equal(
            [("word", 12), ("word", -1), ("#12", 0), ("C# and F#", 0), ("no. #1 of all", 0)],
            list.Rows.Select(row => (row.Text, row.Value)));
    }

    [Fact]
    public void Rows_come_and_go_and_the_selection_stays_on_its_own()
    {
        TextList list = Add(Lines(3));
        // AddItem takes text and value apart from each other, so a hash in its text stays there.
        list.AddItem("new #4", 7);
        Assert.Equal(("new #4", 7), (list.Rows[3].Text, list.Rows[3].Value));
        list.Select(2);
        list.RemoveItem("line 1");
        Assert.Equal((3, "line 3"), (list.Count, list.SelectedText()));
        list.RemoveItem("line 3");
        Assert.Equal((2, -1, ""), (list.Count, list.Selected, list.SelectedText()));
        game.Step();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Rows_with_icons_are_as_high_as_the_icons_and_even()
    {
        SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
        int marked = atlas.FindSprite(SpriteNames.Marked);
        Assert.Equal(21, atlas.GetSpriteHeight(marked));
        UiControl control = game.Gui.CreateIconTextList(Id, (100, 100, 300, 300), ["one", "two"], [new(atlas, marked), new(null, -1)]);
        // The icon is 21 high, and the row is rounded up to an even 22. Row 1 has no icon and is
        // as high as the other.
        Assert.Equal(22, ((IconTextList)control.Widget!).ItemHeight(1));
    }

    [Fact]
    public void Under_a_resting_finger_a_list_stands_still_and_stays_when_let_go()
    {
        TextList list = Add(Lines(50));
        // The first pull goes up by 150 units and leaves the list inside its range. The second
        // goes down by 240, more than the first had scrolled, and so ends past the beginning.
        foreach ((float from, float to) in new[] { (350f, 200f), (150f, 390f) })
        {
            game.PointAt(200, from);
            game.Press();
            for (int i = 1; i <= 10; i++) game.PointAt(200, from + i * (to - from) / 10);
            float held = list.Offset;
            game.Wait(1);
            // Offset is compared exactly: under a finger that is held still the list may not
            // creep, even past its beginning.
            Assert.Equal(held, list.Offset);
            game.Release();
            game.Wait(1);
            // The second time it was pulled past its beginning.
            Assert.Equal(MathF.Max(held, 0), list.Offset, 1f);
        }
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void A_tap_that_stops_a_list_chooses_a_row_and_opens_none()
    {
        TextList list = Add(Lines(100));
        string chosen = $"RowSelected {(int)Id}", opened = $"RowDoubleClicked {(int)Id}";
        // The quick drag leaves the list coasting, so the next click is the one that stops it.
        game.Drag(new(200, 350), new(200, 250), frames: 4);
        game.Step(2);
        float before = list.Offset;
        game.Click(200, 250);
        Assert.Equal([chosen], listener.Heard());
        Assert.InRange(list.Offset - before, 0, 50);
        game.Click(200, 250);
        Assert.Equal([chosen, opened], listener.Heard());
        // RowDoubleClicked came for this pair, but DoubleTapped stays false because the first of
        // the two taps stopped the list. The third click makes a pair with the second, and both of
        // those met a resting list.
        Assert.False(list.DoubleTapped);
        game.Click(200, 250);
        Assert.True(list.DoubleTapped);
    }

    [Fact]
    public void Two_flicks_scroll_on_and_tap_nothing()
    {
        TextList list = Add(Lines(500));
        game.Drag(new(200, 350), new(200, 250), frames: 4);
        float first = list.Offset;
        game.Drag(new(200, 350), new(200, 250), frames: 4);
        Assert.True(list.Offset > first + 100);
        // The two flicks begin at one place in quick succession, which is enough for
        // DoubleClicked. DoubleTapped needs real taps, and a drag isn't one.
        Assert.Equal((true, false, -1), (list.DoubleClicked, list.DoubleTapped, list.Selected));
    }

    [Fact]
    public void A_notch_of_the_wheel_moves_a_list_by_about_a_hundred_units()
    {
        TextList list = Add(Lines(100));
        game.PointAt(200, 200);
        game.Scroll(-1);
        game.Wait(3);
        Assert.InRange(list.Offset, 80, 120);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void Ten_notches_go_ten_times_as_far_at_any_pace(int framesBetween)
    {
        TextList list = Add(Lines(500));
        game.PointAt(200, 200);
        for (int i = 0; i < 10; i++)
        {
            game.Scroll(-1);
            // Scroll takes up one frame itself, hence the - 1: at 1 the notches come in successive
            // frames.
            game.Step(framesBetween - 1);
        }
        game.Wait(3);
        // Ten notches of about 100 units make 1000, with a tenth allowed either way. Notches that
        // come while the list still moves must add up and not replace each other.
        Assert.InRange(list.Offset, 900, 1100);
    }

    [Fact]
    public void A_notch_back_turns_a_list_round_at_once()
    {
        TextList list = Add(Lines(500));
        game.PointAt(200, 200);
        for (int i = 0; i < 10; i++) game.Scroll(-1);
        game.Wait(0.25f);
        float farthest = list.Offset;
        game.Scroll(1);
        game.Wait(0.1f);
        // The list was still on its way forward. One notch back must drop the rest of that way,
        // since merely shortening it would let the list go beyond this point.
        Assert.InRange(list.Offset, 0, farthest - 1);
    }

    /// <summary>Only a finger stops a list by its tap.</summary>
    [Fact]
    public void A_list_that_the_wheel_moves_can_be_clicked_at_once()
    {
        TextList list = Add(Lines(100));
        game.PointAt(200, 200);
        game.Scroll(-1);
        game.Click(200, 200);
        game.Click(200, 200);
        // The list is still moving at the first click, yet the pair counts, unlike one that begins
        // by stopping a flick.
        Assert.True(list.DoubleTapped);
    }

    /// <summary>A machine that is busy shows the whole flick and its end in one frame.</summary>
    [Fact]
    public void A_flick_within_one_slow_frame_is_no_click()
    {
        TextList list = Add(Lines(100));
        game.PointAt(200, 300);
        game.Press();
        // The pointer is moved at the host without a frame in between, so the list first learns of
        // the movement together with the release.
        Host.Input.MovePointer(TestGame.ToPixels(200, 200));
        game.Release();
        Assert.Equal(-1, list.Selected);
        Assert.True(list.Offset > 50);
    }

    [Fact]
    public void Arrow_keys_choose_a_row_as_a_tap_does()
    {
        TextList list = Add(Lines(2));
        Gui.Input.SetFocus(list.OwnerControl);
        game.Strike(Key.Down);
        game.Strike(Key.Down);
        game.Strike(Key.Down);
        Assert.Equal(1, list.Selected);
        // The third strike finds the last row already chosen: it moves nothing and reports
        // nothing.
        Assert.Equal([$"RowSelected {(int)Id}", $"RowSelected {(int)Id}"], listener.Heard());
    }

    private static List<string> Lines(int count) => [.. Enumerable.Range(1, count).Select(i => $"line {i}")];

    /// <summary>
    /// Gives the middle of a row at the present Offset. The 200 lies within the list, which spans
    /// 100 to 400.
    /// </summary>
    private static Vector2 Place(ListBox list, int row) =>
        new(200, list.ContentRect().Y - list.Offset + list.HeightOfRows(row) + list.RowHeight(row) / 2);

    private TextList Add(List<string> lines) => (TextList)game.Gui.CreateTextList(Id, (100, 100, 300, 300), 2, lines).Widget!;
}
