using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Typing into fields, and the keys that press a dialog's buttons.</summary>
public sealed class KeyTests : PlayedTests
{
    private const ElementId First = (ElementId)1, Second = (ElementId)2;

    [Fact]
    public void Typed_letters_go_into_the_field_that_was_clicked()
    {
        UiControl first = AddField(First, 100), second = AddField(Second, 150);
        game.Type("nobody");
        game.Click(first);
        game.Type("papa");
        game.Strike(Key.Backspace);
        game.Strike(Key.Tab);
        game.Type("ж");
        game.Strike(Key.Tab);
        game.Type("!");
        game.Strike(Key.Tab, Key.LeftShift);
        game.Type("?");
        Assert.Equal(("pap!", "ж?"), (first.Text, second.Text));
    }

    [Fact]
    public void Tab_passes_over_fields_that_are_hidden_or_disabled()
    {
        UiControl first = AddField(First, 100), hidden = AddField(Second, 150), disabled = AddField((ElementId)3, 200), last = AddField((ElementId)4, 250);
        hidden.SetVisible(false);
        disabled.SetDisabled(true);
        game.Click(first);
        game.Strike(Key.Tab);
        Assert.Same(last, game.Gui.Input.FocusedControl);
        last.SetDisabled(true);
        game.Strike(Key.Tab);
        Assert.Same(first, game.Gui.Input.FocusedControl);
    }

    [Fact]
    public void The_module_hears_of_typing_of_arrows_and_of_its_end()
    {
        UiControl field = AddField(First, 100);
        game.Click(field);
        listener.Heard();
        game.Strike(Key.Return);
        game.Type("a");
        game.Strike(Key.Down);
        game.Strike(Key.Return);
        Assert.Equal(["ReturnUnclaimed 0", "SearchTextEntered 1", "TextTyped 1 \uF701", "TouchKeyboardDone 1"], listener.Heard());
    }

    [Fact]
    public void A_text_that_the_game_sets_is_what_typing_goes_on_from()
    {
        UiControl field = AddField(First, 100);
        game.Click(field);
        game.Type("a");
        field.Text = "word";
        game.Step();
        game.Type("s");
        Assert.Equal("words", field.Text);
    }

    [Fact]
    public void What_is_typed_or_pasted_takes_the_place_of_a_marked_text()
    {
        UiControl field = AddField(First, 100);
        game.Click(field);
        game.Type("wrong");
        game.Strike(Key.A, Key.LeftControl);
        game.TakePicture("field_marked");
        game.Type("r");
        game.Type("ight");
        Assert.Equal("right", field.Text);
        game.Strike(Key.A, Key.LeftControl);
        Host.Input.Clipboard = "new";
        game.Strike(Key.V, Key.LeftControl);
        game.Strike(Key.A, Key.LeftControl);
        game.Click(field);
        game.Type("er");
        Assert.Equal("newer", field.Text);
        game.Strike(Key.A, Key.LeftControl);
        game.Strike(Key.End);
        game.Type("!");
        Assert.Equal("newer!", field.Text);
        game.Strike(Key.A, Key.LeftControl);
        game.Strike(Key.Backspace);
        Assert.Equal("", field.Text);
    }

    [Theory]
    [InlineData(ControlFlags.None, "one")]
    [InlineData(ControlFlags.MultiLine, "one\ntwo\n")]
    public void Only_a_field_of_several_lines_takes_line_breaks(ControlFlags flags, string expected)
    {
        UiControl field = AddField(First, 100, flags);
        game.Click(field);
        Host.Input.Clipboard = "one\r\ntwo";
        game.Strike(Key.V, Key.LeftControl);
        game.Strike(Key.Return);
        Assert.Equal(expected, field.Text);
        // A whole log, copied by mistake: laying it out would hold the game for seconds.
        Host.Input.Clipboard = new string('x', 1_000_000);
        game.Strike(Key.V, Key.LeftControl);
        Assert.InRange(field.Text.Length, 2000, 20_000);
    }

    [Fact]
    public void A_field_behind_a_dialog_waits_for_the_keyboard()
    {
        UiControl field = AddField(First, 100);
        game.Click(field);
        game.Type("one");
        game.Gui.ShowTextDialog(0, 0, "Title", "Text", ["ok"]);
        game.Step();
        Host.Input.Clipboard = "two";
        game.Type("two");
        game.Strike(Key.V, Key.LeftControl);
        game.Strike(Key.Tab);
        Assert.Equal(game.Gui.CurrentLayer, game.Gui.Input.FocusedControl?.LayerId);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        game.Type("!");
        Assert.Equal("one!", field.Text);
    }

    [Fact]
    public void A_key_pressed_on_screen_counts_once_and_not_for_long()
    {
        KeyPressLatch.Latch(Key.Return);
        game.Step(2);
        Assert.Equal(["ReturnUnclaimed 0"], listener.Heard());
        KeyPressLatch.Latch(Key.Tab);
        game.Step(2);
        Assert.False(InputFacade.KeyWentDown(Key.Tab));
    }

    [Fact]
    public void Closing_the_layer_takes_the_keyboard_away_from_its_field()
    {
        LayerId layer = game.Gui.NewLayer(overlay: false);
        game.Click(game.Gui.CreateTextField(First, (100, 100, 200, 18), "", Color.White, layer: layer));
        Assert.NotNull(game.Gui.Input.FocusedControl);
        game.Gui.PopLayer();
        game.Step(2);
        Assert.Null(game.Gui.Input.FocusedControl);
        Assert.Null(Host.Input.Entry);
    }

    [Fact]
    public void Return_and_Escape_press_the_buttons_marked_for_them()
    {
        // The marks of a dialog's two buttons, and what each key does then.
        const ControlFlags kind = ControlFlags.FinishesDialog, list = ControlFlags.FinishesList;
        (ControlFlags First, ControlFlags Second, string Return, string Escape)[] dialogs =
        [
            (kind | ControlFlags.ReturnButton, kind | ControlFlags.EscapeButton, "ReturnOffered 1", "EscapeOffered 2"),
            (kind, kind, "ReturnUnclaimed 0", "EscapeUnclaimed 0"),
            (kind, ControlFlags.None, "ReturnOffered 1", "EscapeOffered 1"),
            (list | ControlFlags.EscapeButton, kind | ControlFlags.ReturnButton, "ReturnUnclaimed 0", "EscapeOffered 1"),
            (kind | ControlFlags.Disabled, ControlFlags.None, "ReturnUnclaimed 0", "EscapeUnclaimed 0"),
            (kind | ControlFlags.HiddenByDialog, ControlFlags.None, "ReturnUnclaimed 0", "EscapeUnclaimed 0"),
        ];
        listener.Vetoes.UnionWith([MessageId.ReturnOffered, MessageId.EscapeOffered]);
        foreach ((ControlFlags first, ControlFlags second, string onReturn, string onEscape) in dialogs)
        {
            LayerId layer = game.Gui.NewLayer(overlay: false);
            game.Gui.CreateButton(First, (100, 100, 80, 30), "A", first, layer);
            game.Gui.CreateButton(Second, (200, 100, 80, 30), "B", second, layer);
            game.Strike(Key.Return);
            game.Strike(Key.Escape);
            Assert.Equal([onReturn, onEscape], listener.Heard());
            game.Gui.PopLayer();
            game.Step();
        }
    }

    [Fact]
    public void A_choice_closes_its_dialog_and_tells_its_number()
    {
        LayerId layer = game.Gui.NewLayer(overlay: true);
        UiControl first = game.Gui.CreateButton(ElementId.Automatic, (100, 100, 80, 30), "A", ControlFlags.FinishesList, layer);
        UiControl second = game.Gui.CreateButton(ElementId.Automatic, (200, 100, 80, 30), "B", ControlFlags.FinishesList, layer);
        game.Gui.ElementBase = first.ElementId;
        game.Click(second);
        game.Wait(0.5f);
        Assert.Equal([$"Clicked {(int)second.ElementId}", "ListItemChosen 1"], listener.Heard());
        Assert.Equal(LayerId.Screen, game.Gui.CurrentLayer);
    }

    [Fact]
    public void The_space_bar_presses_what_Tab_has_chosen_but_not_during_a_screen_change()
    {
        game.Gui.CreateButton(First, (100, 100, 80, 30), "A", layer: game.Gui.NewLayer(overlay: false));
        game.Strike(Key.Tab);
        game.Strike(Key.Space);
        Assert.Equal(["Clicked 1"], listener.Heard());
        ScreenRenderer.StartTransition(null);
        game.Strike(Key.Space);
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void Tab_goes_on_from_where_the_pointer_has_pressed()
    {
        LayerId layer = game.Gui.NewLayer(overlay: false);
        for (int i = 1; i <= 3; i++) game.Gui.CreateButton((ElementId)i, (100 * i, 100, 80, 30), "A", layer: layer);
        game.Click(Second);
        game.Strike(Key.Tab);
        Assert.Equal((ElementId)3, game.Gui.Input.FocusedControl?.ElementId);
    }

    private UiControl AddField(ElementId id, int y, ControlFlags flags = ControlFlags.None) =>
        game.Gui.CreateTextField(id, (100, y, 200, 18), "", Color.White, flags);
}
