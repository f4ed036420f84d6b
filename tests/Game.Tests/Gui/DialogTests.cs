using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

/// <summary>What dialogs do with the player's answer, and with the screen behind them.</summary>
public sealed class DialogTests : PlayedTests
{
    private static readonly string[] answers = ["yes", "no", "cancel"];

    [Fact]
    public void Every_way_to_answer_a_dialog_tells_the_number_of_its_button_once_it_has_faded_out()
    {
        Assert.Equal(["DialogClosed 0"], Answer(() => game.Strike(Key.Return)));
        Assert.Equal(["DialogClosed 2"], Answer(() => game.Strike(Key.Escape)));
        Assert.Equal(["DialogClosed 1"], Answer(() => game.Click(Gui.Controls.Single(c => c.Text == "No"))));

        string[] Answer(Action press)
        {
            Gui.ShowTextDialog(0, 2, "Question", "Does it close?", answers);
            game.Wait(0.5f);
            press();
            Assert.NotEqual(LayerId.Screen, Gui.CurrentLayer);
            Assert.DoesNotContain(listener.Heard(), message => message.StartsWith("DialogClosed"));
            game.Wait(0.5f);
            Assert.Equal((LayerId.Screen, 0), (Gui.CurrentLayer, Gui.Controls.Count));
            return listener.Heard();
        }
    }

    [Fact]
    public void A_dialog_stays_open_when_its_owner_objects()
    {
        Gui.AnimateDialogs = false;
        Gui.ShowTextDialog(0, 1, "Question", "Does it close?", answers);
        listener.Vetoes.Add(MessageId.DialogClosing);
        game.Strike(Key.Return);
        Assert.Equal(["ReturnOffered 0", "DialogClosing 0", "DialogClosed 0"], Named(listener.Heard()));
        Assert.NotEqual(LayerId.Screen, Gui.CurrentLayer);
        listener.Vetoes.Clear();
        game.Strike(Key.Return);
        Assert.Equal(LayerId.Screen, Gui.CurrentLayer);
    }

    [Fact]
    public void A_button_that_is_finished_twice_closes_no_second_dialog()
    {
        Gui.AnimateDialogs = false;
        Gui.ShowTextDialog(0, 1, "Below", "It stays.", answers);
        LayerId below = Gui.CurrentLayer;
        Gui.ShowTextDialog(0, 1, "Above", "It goes.", answers);
        UiControl button = Gui.ControlOfCurrentLayer(0)!;
        for (int i = 0; i < 2; i++) Gui.FinishDialog(button, animate: true);
        Assert.Equal(below, Gui.CurrentLayer);
        Assert.Single(listener.Heard(), message => message.StartsWith("DialogClosed"));
    }

    [Fact]
    public void A_dialog_that_fades_out_leaves_alone_what_opens_over_it()
    {
        UiControl behind = Gui.CreatePanel((ElementId)1, (0, 0, 10, 10), Color.White);
        Gui.OpenDialogFrame(0, -1, "Large", ["ok"], ControlFlags.FinishesDialog);
        Gui.CreatePanel(ElementId.Automatic, (0, 0, 1200, 600), Color.White, layer: Gui.CurrentLayer);
        Gui.CloseDialogFrame();
        game.Wait(0.5f);
        game.Strike(Key.Return);
        Gui.ShowBanner("one moment");
        LayerId banner = Gui.CurrentLayer;
        game.Wait(0.5f);
        Assert.Contains("DialogClosed 0", listener.Heard());
        Assert.Equal(banner, Gui.CurrentLayer);
        Assert.True(behind.IsVisible());
        Gui.CloseBanner();
        Assert.Equal((LayerId.Screen, 1), (Gui.CurrentLayer, Gui.Controls.Count));
    }

    /// <summary>What else lies on it could open another screen, which would take the answer for its own.</summary>
    [Fact]
    public void A_dialog_that_fades_out_has_had_its_answer()
    {
        Gui.OpenDialogFrame(0, 1, "Question", answers, ControlFlags.FinishesDialog);
        UiControl other = Gui.CreateLabel((ElementId)1, (0, 0, 100, 30), "other", Color.White, ControlFlags.Highlightable, Gui.CurrentLayer);
        Gui.CloseDialogFrame();
        game.Wait(0.5f);
        game.Strike(Key.Return);
        listener.Heard();
        game.Click(other);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(["DialogClosed 0"], listener.Heard());
    }

    [Fact]
    public void The_game_can_answer_for_the_player()
    {
        Gui.ShowTextDialog(0, 1, "Question", "Does it close?", answers);
        Gui.FinishDialog(null, animate: false, 2);
        Assert.Equal(["DialogClosed 2"], listener.Heard());
        Assert.Equal(LayerId.Screen, Gui.CurrentLayer);

        // Once too often: the screen itself doesn't fade.
        UiControl screen = Gui.CreatePanel((ElementId)1, (0, 0, 10, 10), Color.White);
        Gui.FinishDialog(null, animate: true, 2);
        Assert.False(screen.IsAnimating());
    }

    [Fact]
    public void A_layer_holds_one_dialog_at_a_time()
    {
        Gui.ShowTextDialog(0, 1, "First", "Text", answers, layer: (LayerId)7);
        int controls = Gui.Controls.Count;
        Gui.ShowTextDialog(0, 1, "Second", "Text", answers, layer: (LayerId)7);
        Assert.False(Gui.ShowChoiceDialog(0, 1, "third", answers, layer: (LayerId)7));
        Assert.Equal(controls, Gui.Controls.Count);
    }

    [Fact]
    public void An_input_dialog_takes_typing_at_once_and_doesnt_close_while_it_is_empty()
    {
        Gui.ShowInputDialog(0, 1, "Name", "Prompt", ["ok", "cancel"]);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        Assert.Equal(["ReturnOffered 0"], Named(listener.Heard()));
        game.Type("Паша");
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Contains("TextEntered 0 Паша", listener.Heard());
        Assert.Equal(LayerId.Screen, Gui.CurrentLayer);
    }

    [Fact]
    public void An_input_dialog_can_open_over_another_one()
    {
        Gui.ShowInputDialog(0, 1, "First", "Prompt", ["ok", "cancel"], initialText: "one");
        Gui.ShowInputDialog(0, 1, "Second", "Prompt", ["ok", "cancel"], initialText: "two");
        for (int i = 0; i < 2; i++)
        {
            game.Strike(Key.Return);
            game.Wait(0.5f);
        }
        Assert.Equal(["TextEntered 0 two", "TextEntered 0 one"], listener.Heard().Where(message => message.StartsWith("TextEntered")));
    }

    [Fact]
    public void Long_names_dont_widen_a_dialog_beyond_the_screen()
    {
        string name = string.Join(' ', Enumerable.Repeat("Name", 100));
        Action[] dialogs =
        [
            () => Gui.ShowTextDialog(0, 1, name, "Text", [name, "cancel"]),
            () => Gui.ShowMessageBox(0, 1, name, name, name, ["ok"]),
            () => Gui.ShowInputDialog(0, 1, name, name, ["ok"]),
            () => Gui.ShowChoiceDialog(0, 1, name, [name, "cancel"]),
        ];
        foreach (Action show in dialogs)
        {
            show();
            Rect bounds = Gui.LayerBounds(Gui.CurrentLayer);
            Assert.True(bounds is { X: >= 0, Right: <= 1280 }, $"It lies at {bounds}.");
            Gui.PopLayer();
        }
    }

    [Fact]
    public void Choices_stand_below_each_other_the_last_one_apart()
    {
        Gui.ShowChoiceDialog(-1, 2, "Choose", answers);
        game.Wait(0.5f);
        UiControl[] options = [.. Enumerable.Range(0, 3).Select(i => Gui.ControlOfCurrentLayer(i)!)];
        int height = (int)options[0].Rect.Height, gap = height / 3;
        Assert.Equal([0, height + gap, 2 * (height + gap) + gap], options.Select(o => (int)(o.Rect.Y - options[0].Rect.Y)));
        game.Strike(Key.Return);
        Assert.Equal(["ReturnUnclaimed 0"], listener.Heard());
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Contains("ListItemChosen 2", listener.Heard());
    }

    [Fact]
    public void Large_dialogs_hide_what_they_cover_until_they_close()
    {
        UiControl behind = Gui.CreatePanel((ElementId)1, (0, 0, 10, 10), Color.White);
        Assert.False(HidesAt(percent: 60));
        Assert.True(HidesAt(percent: 62));

        // What the game hides and shows meanwhile counts when the dialog has closed.
        UiControl late = Gui.CreatePanel((ElementId)2, (0, 0, 10, 10), Color.White);
        late.SetVisible(false);
        Open(percent: 62);
        late.SetVisible(true);
        behind.SetVisible(false);
        Assert.False(late.IsVisible());
        Gui.PopLayer();
        Assert.Equal((true, false), (late.IsVisible(), behind.IsVisible()));

        bool HidesAt(int percent)
        {
            Open(percent);
            bool hidden = !behind.IsVisible();
            Gui.FinishDialog(null, animate: false, 0);
            Assert.True(behind.IsVisible());
            Assert.Equal(0, Gui.HiddenDepth);
            return hidden;
        }

        void Open(int percent)
        {
            Gui.OpenDialogFrame(-1, -1, "Large", ["ok"], ControlFlags.FinishesDialog);
            Gui.CreatePanel(ElementId.Automatic, (0, 0, 1200, 100), Color.White, layer: Gui.CurrentLayer);
            Gui.Dialog.Height = 1280 * 720 * percent / 100 / (1200 + 2 * Gui.Dialog.MarginX) + 1;
            Gui.CloseDialogFrame();
        }
    }

    [Fact]
    public void A_dialog_too_high_for_the_screen_begins_at_its_top_and_keeps_its_buttons_in_reach()
    {
        Gui.OpenDialogFrame(-1, -1, "High", ["ok"], ControlFlags.FinishesDialog);
        UiControl panel = Gui.CreatePanel(ElementId.Automatic, (0, 0, 100, 700), Color.White, layer: Gui.CurrentLayer);
        Gui.CloseDialogFrame();
        game.Wait(0.5f);
        Assert.Equal(Gui.Dialog.MarginY, panel.Rect.Y);
        Assert.DoesNotContain(Gui.Controls, c => c.Text == "High");
        Assert.Equal(ScreenRenderer.ScreenHeight, Gui.ControlOfCurrentLayer(0)!.Rect.Bottom);
    }

    [Fact]
    public void Buttons_fill_the_width_of_their_dialog()
    {
        Gui.ShowTextDialog(0, 1, "Question", "Does it close?", answers);
        UiControl[] buttons = [.. Enumerable.Range(0, 3).Select(i => Gui.ControlOfCurrentLayer(i)!)];
        Assert.Equal(buttons[0].Rect.Width, buttons[1].Rect.Width);
        Assert.Equal(Gui.Dialog.Width, buttons[2].Rect.Right - buttons[0].Rect.X);
        Assert.All(buttons, button => Assert.True(button.Rect.Height >= ScreenRenderer.MillimetresToUnits(GameDefs.DialogFrameMm())));
    }

    [Fact]
    public void Without_its_picture_a_dialog_still_tells_its_text()
    {
        Gui.ShowNamedSpriteDialog(0, -1, "Title", "Text", AppController.Instance!.IconGridAtlas, "no such sprite", ["ok"]);
        Assert.NotEqual(LayerId.Screen, Gui.CurrentLayer);
        Assert.DoesNotContain(Gui.Controls, c => c.Kind == ControlKind.Sprite);
        Gui.FinishDialog(null, false, 0);
        Gui.ShowImageDialog(0, 0, "Title", null, ["ok"]);
        Assert.Equal(LayerId.Screen, Gui.CurrentLayer);
    }

    [Fact]
    public void A_link_in_the_text_is_no_button_for_the_keys()
    {
        Gui.ShowTextDialog(-1, -1, "Title", "See <link https://example.org> this </link>", ["ok"]);
        game.Wait(0.5f);
        game.Click(Gui.Controls.Single(c => c.HintText != null));
        Assert.EndsWith("https://example.org", listener.Heard().Single());
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Contains("DialogClosed 0", listener.Heard());
    }

    [Fact]
    public void Finished_texts_are_shown_as_they_are()
    {
        string name = UiManager.Finished("xx_@@ok_xx");
        Action[] openings =
        [
            () => Gui.ShowTextDialog(0, 1, name, name, [name, "cancel"]),
            () => Gui.ShowChoiceDialog(0, 1, name, [name, name]),
            () => Gui.ShowProgressPopup(name, "xx_@@ok_xx", name, (ElementId)1),
        ];
        foreach (Action open in openings)
        {
            open();
            Assert.Equal(3, Gui.Controls.Count(c => c.Text == "xx_@@ok_xx"));
            Gui.PopLayer();
        }
    }

    [Fact]
    public void Only_the_games_own_texts_may_run_console_commands()
    {
        const string text = "Type <link run:help> help </link>";
        Gui.ParseLanguageFile("manual = " + text);
        Assert.True(IsTrusted("manual"));
        Assert.False(IsTrusted(text));

        bool IsTrusted(string key)
        {
            Gui.ShowTextDialog(-1, -1, "Title", key, ["OK"]);
            bool trusted = Gui.Controls.Single(c => c.HintText != null).LinkTrusted;
            Gui.PopLayer();
            return trusted;
        }
    }

    [Fact]
    public void Long_texts_are_typed_out()
    {
        Gui.ShowTextDialog(0, 1, "Long", string.Join(' ', Enumerable.Repeat("word", 40)), answers);
        game.Wait(0.3f);
        Assert.Contains(Gui.Controls, c => c.VisibleLength >= 0);
        game.Wait(3);
        Assert.DoesNotContain(Gui.Controls, c => c.VisibleLength >= 0);
    }

    [Fact]
    public void A_long_text_takes_more_of_the_screen_and_scrolls_when_there_isnt_more()
    {
        Assert.False(Scrolls(words: 1000));
        Assert.True(Scrolls(words: 10000));

        bool Scrolls(int words)
        {
            Gui.ClearAllControls();
            Gui.ShowTextDialog(0, 1, "Long", string.Join(' ', Enumerable.Repeat("word", words)), answers);
            game.Wait(0.5f);
            Assert.Contains(Gui.Controls, c => c.Text == "Long");
            Assert.All(Gui.Controls, c => Assert.True(c.Rect is { X: >= 0, Y: >= 0, Right: <= 1280, Bottom: <= 720 }, $"{c.Text} lies at {c.Rect}."));
            return Gui.Controls.Any(c => c.Widget is RichTextWidget);
        }
    }

    [Fact]
    public void The_colour_under_the_pointer_is_picked_and_found_again()
    {
        Gui.ShowColorPickerDialog("Colour", new Color(0.1f, 0.2f, 0.3f, 0.5f));
        game.Wait(0.5f);
        UiControl pad = Gui.Controls.Single(c => c.Widget is PointPadWidget);
        game.Click(pad.Rect.X + 2, pad.Rect.Centre.Y);
        Color picked = Gui.PickerColor;
        Assert.True(picked is { R: > 0.9f, G: < 0.1f, B: < 0.1f, A: 0.5f }, $"It is {picked}.");
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Contains("DialogClosed 0", listener.Heard());
        Gui.ShowColorPickerDialog("Colour", picked);
        Assert.NotNull(((PointPadWidget)Gui.Controls.Single(c => c.Widget is PointPadWidget).Widget!).Point);
    }

    [Fact]
    public void What_is_open_takes_no_memory_while_nothing_changes()
    {
        Gui.ShowMessageBox(0, 0, "Title", "Label", string.Join('\n', Enumerable.Range(0, 50)), ["ok"]);
        Gui.CreateSlider((ElementId)1, (10, 600, 200, 20), 10, 4, 50, Color.White, Color.White, Color.White, layer: Gui.CurrentLayer);
        Gui.ShowToast("toast", HorizontalAnchor.Left, 0, 0, 200, ControlFlags.Shadow, 60, (LayerId)1);
        Gui.ShowProgressPopup("Title", "Text", "ok", (ElementId)2);
        Gui.ShowBanner("Busy");
        game.Wait(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(30);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Empty(game.Errors);
    }

    /// <summary>Without the ids of controls, which the game gives.</summary>
    private static string[] Named(string[] heard) =>
        [.. heard.Select(line => line.Contains("Offered") ? line[..line.IndexOf(' ')] + " 0" : line)];
}
