using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Menus, rows of texts, and the animations of layers.</summary>
public sealed class MenuTests : PlayedTests
{
    [Fact]
    public void Entries_of_a_group_share_a_row_that_is_as_wide_as_the_others()
    {
        Gui.BeginMenu(1000, 10, 30, 40, HorizontalAnchor.Right, 0);
        Gui.AddMenuEntry((ElementId)1, "First", ControlFlags.None);
        Gui.AddMenuEntry((ElementId)2, "Left", ControlFlags.GroupStart);
        Gui.AddMenuEntry((ElementId)3, "Right", ControlFlags.GroupNext);
        Gui.AddMenuEntry((ElementId)4, "Last", ControlFlags.None);
        Rect[] rects = [.. Gui.BuildMenu(201).Select(button => button.Rect)];
        Assert.Equal([new(799, 10, 201, 30), new(799, 50, 99, 30), new(899, 50, 101, 30), new(799, 90, 201, 30)], rects);
        Assert.Equal(160, Gui.MenuBottom);
    }

    [Fact]
    public void What_a_menu_has_no_room_for_hides_behind_one_entry()
    {
        const int more = (int)ElementId.NextMenuPage;
        Assert.Equal([1, 2, 3], Build(entries: 3, room: 120));
        Assert.Equal([more], Build(entries: 3, room: 100));
        Assert.Equal([more], Build(entries: 3, room: 10));
        Assert.Equal([more, 1, 2], Build(entries: 5, room: 170));

        int[] Build(int entries, int room)
        {
            Gui.ClearAllControls();
            Gui.BeginMenu(0, 0, 30, 40, HorizontalAnchor.Left, 0);
            for (int i = 1; i <= entries; i++) Gui.AddMenuEntry((ElementId)i, "Entry", ControlFlags.None);
            return [.. Gui.BuildMenu(100, room).Select(button => (int)button.ElementId)];
        }
    }

    [Fact]
    public void A_row_moves_together_and_then_drops_its_brackets_to_fit()
    {
        string[] captions = ["Parts (12)", "(All)", "Rounds"];
        UiControl[] wide = Row(100, 600), narrow = Row(200, 200), narrowest = Row(300, 100);
        Assert.Equal(["Parts (12)", "(All)", "Rounds"], wide.Select(label => label.Text));
        Assert.Equal(["Parts (12)", "(All)", "Rounds"], narrow.Select(label => label.Text));
        Assert.True(narrow[1].Rect.X < wide[1].Rect.X);
        Assert.Equal(["Parts ", "(All)", "Rounds"], narrowest.Select(label => label.Text));

        // However near the texts are, each is pressed by its own letters.
        game.Click(narrow[0].Rect.Right - 2, narrow[0].Rect.Centre.Y);
        Assert.Equal([$"Clicked {(int)narrow[0].ElementId}"], listener.Heard());

        UiControl[] Row(int y, int width) => Gui.CreateButtonRow(null, (0, y, width, 0), HorizontalAnchor.Left, 30, captions, Color.White, Color.White);
    }

    [Fact]
    public void Only_texts_with_a_link_are_shown_and_a_click_follows_it()
    {
        Assert.Null(Gui.CreateLinkRow(0, 0, 500, HorizontalAnchor.Left, ["A"], [""], Color.White, Color.White));
        UiControl label = Gui.CreateLinkRow(100, 100, 500, HorizontalAnchor.Centre, ["Site", "None"], ["https://example.org", ""], Color.White, Color.White)!.Single();
        game.Click(label);
        Assert.Equal([$"LinkClicked {(int)label.ElementId} https://example.org"], listener.Heard());
    }

    [Fact]
    public void Links_lead_to_the_game_to_the_web_or_if_trusted_to_the_console()
    {
        const ElementId element = (ElementId)3;
        Gui.OpenLink(element, "game:open:pistol");
        Gui.OpenLink(element, "https://example.org");
        Assert.Equal(["CommandLinkClicked 3 game:open:pistol", "LinkClicked 3 https://example.org"], listener.Heard());
        Gui.OpenLink(element, "run:open_sesame");
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("open_sesame"));
        Gui.OpenLink(element, "run:open_sesame", trusted: true);
        Assert.Contains(game.Lines, line => line.Text == "There is no command open_sesame");
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void A_layer_fades_and_one_of_its_controls_tells_the_end()
    {
        UiControl first = Gui.CreatePanel((ElementId)1, (0, 0, 10, 10), new Color(1, 0, 0, 0.5f), layer: (LayerId)5);
        UiControl second = Gui.CreatePanel((ElementId)2, (0, 0, 10, 10), Color.White, layer: (LayerId)5);
        Gui.AnimateLayer(5, Color.White with { A = 0 }, 1, TweenFlags.ByLayer | TweenFlags.OwnColor | TweenFlags.Notify, MessageSubId.Cocked);
        game.Wait(0.5f);
        Assert.Equal(0.25f, first.Color.A, 0.02f);
        Assert.Equal((1, 0), (first.Color.R, first.Color.G));
        game.Wait(1);
        Assert.Equal((0, 0), (first.Color.A, second.Color.A));
        Assert.Equal(["ControlTweenEnded 1"], listener.Heard());
    }

    [Fact]
    public void At_its_end_an_animation_can_hide_or_remove_its_control()
    {
        UiControl hidden = Gui.CreatePanel((ElementId)1, (0, 0, 10, 10), Color.White), removed = Gui.CreatePanel((ElementId)2, (0, 0, 10, 10), Color.White);
        removed.AnimationGroup = 9;
        Gui.AnimateLayerScale(1, 2, 0.2f, TweenFlags.HideAtEnd);
        Gui.AnimateLayerMoveFrom(9, 100, 0, 0.2f, TweenFlags.ByGroup | TweenFlags.RemoveAtEnd);
        game.Wait(0.5f);
        Assert.Equal([hidden], Gui.Controls);
        Assert.Equal((false, 2), (hidden.Visible, hidden.SpriteScale));
    }

    [Fact]
    public void What_moves_under_the_resting_pointer_lights_up()
    {
        UiControl button = Gui.CreateButton((ElementId)1, (0, 100, 80, 30), "B");
        game.PointAt(240, 110);
        Gui.AnimateLayerMoveFrom(1, 200, 100, 0.2f, TweenFlags.None);
        game.Wait(0.5f);
        Assert.True(button.IsUnderPointer());
        Assert.Equal(new Vector2(200, 100), button.Rect.Position);
    }
}
