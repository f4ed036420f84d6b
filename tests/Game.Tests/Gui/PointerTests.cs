using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

/// <summary>What mouse and fingers do to controls.</summary>
public sealed class PointerTests : PlayedTests
{
    private const ElementId Button = (ElementId)1, Other = (ElementId)2;

    [Fact]
    public void A_click_into_a_text_field_follows_no_link()
    {
        UiControl field = game.Gui.CreateTextField((ElementId)1, (100, 100, 200, 18), "", Color.White, ControlFlags.Highlightable);
        game.Click(field);
        Assert.Same(field, game.Gui.Input.FocusedControl);
        Assert.DoesNotContain(listener.Heard(), message => message.Contains("Link") || message.Contains("Clicked"));
    }

    /// <summary>Each has room for a finger around it, and here they share it.</summary>
    [Fact]
    public void Of_two_texts_one_below_the_other_only_that_lights_up_which_a_press_chooses()
    {
        UiControl upper = AddText(Button, 100), lower = AddText(Other, 128);
        game.PointAt(lower);
        Assert.True(upper.IsUnderPointer() && lower.IsUnderPointer());
        Assert.Equal((false, true), (IsLit(upper), IsLit(lower)));

        UiControl AddText(ElementId id, int y) =>
            game.Gui.CreateHighlightLabel(id, 100, y, 20, HorizontalAnchor.Left, UiManager.Finished("MMMM"), Color.White, new(1, 0, 0));

        bool IsLit(UiControl text)
        {
            using Texture seen = game.Look(text.Rect with { Y = ScreenRenderer.ScreenHeight - text.Rect.Bottom });
            return Enumerable.Range(0, seen.Width * seen.Height).Any(i => Color.FromPacked(seen.GetPixel(i % seen.Width, i / seen.Width)) is { R: > 0.6f, G: < 0.3f });
        }
    }

    [Fact]
    public void A_button_is_clicked_where_the_pointer_is_let_go()
    {
        UiControl button = AddButton(Button, 100, 100);
        game.Click(button);
        Assert.Equal(["Clicked 1"], listener.Heard());

        game.Drag(button.Rect.Centre, new(500, 500));
        Assert.Empty(listener.Heard());

        game.PointAt(button);
        game.Press();
        game.PointAt(500, 500);
        game.PointAt(button);
        game.Release();
        Assert.Equal(["Clicked 1"], listener.Heard());
    }

    [Fact]
    public void A_button_lights_up_without_a_press_and_goes_dark_again()
    {
        UiControl button = AddButton(Button, 100, 100);
        game.PointAt(button);
        Assert.True(button.IsUnderPointer());
        game.PointAt(500, 500);
        Assert.False(button.IsUnderPointer());
    }

    [Fact]
    public void A_hold_button_tells_of_press_hold_and_release_even_outside()
    {
        UiControl button = AddButton(Button, 100, 100, ControlFlags.HoldButton);
        game.PointAt(button);
        game.Press();
        game.Step();
        game.PointAt(500, 500);
        game.Step(3);
        game.Release();
        Assert.Equal(["Pressed 1", "Held 1", "Clicked 1"], listener.Heard());
    }

    [Fact]
    public void A_toggle_flips_and_a_checked_radio_toggle_stays()
    {
        UiControl toggle = game.Gui.CreateToggle(Button, (100, 100, 100, 20), "T", false, Color.White);
        game.Click(toggle);
        Assert.True(toggle.Checked);
        Assert.Equal(["ToggleChanged 1"], listener.Heard());
        toggle.SetFlag(ControlFlags.Radio, true);
        game.Click(toggle);
        Assert.True(toggle.Checked);
    }

    [Fact]
    public void Empty_space_tells_the_module()
    {
        game.Click(500, 500);
        Assert.Equal(["EmptySpacePressed 0", "EmptySpaceReleased 0"], listener.Heard());
        game.Gui.NewLayer(overlay: false);
        game.Click(500, 500);
        Assert.Equal(["EmptySpacePressed 0", "ModalEmptySpaceReleased 0"], listener.Heard());

        // A button that is still sliding in can't be pressed yet, but a click on it is none beside it.
        UiControl button = game.Gui.CreateButton(Button, (500, 500, 80, 30), "B", layer: game.Gui.CurrentLayer);
        game.Gui.SlideInLayer(game.Gui.CurrentLayer, 0.5f);
        game.Click(button);
        // Nor when it goes before the release.
        game.Press();
        game.Gui.PopLayer();
        game.Step(2);
        game.Release();
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void A_click_on_something_that_goes_meanwhile_is_none_beside_it()
    {
        UiControl text = game.Gui.CreateLabelAt(Button, 100, 100, UiManager.Finished("MMMM"), Color.White, Color.White);
        game.PointAt(text);
        game.Press();
        game.Gui.RemoveControlAndChildren(text);
        game.Release();
        Assert.Empty(listener.Heard());

        // The second press of a double click meets a dialog that fades out, and ends where that has been.
        game.Gui.ShowTextDialog(0, 0, "Title", "Text", ["ok"]);
        game.Wait(0.5f);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Press();
        game.Wait(0.5f);
        Assert.Contains("DialogClosed 0", listener.Heard());
        game.Release();
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void The_smaller_of_two_controls_gets_the_press_and_a_near_miss_counts()
    {
        AddButton(Button, 100, 100, width: 300, height: 300);
        AddButton(Other, 200, 200);
        game.Click(210, 210);
        game.Click(110, 110);
        game.Click(98, 110);
        game.Click(90, 110);
        Assert.Equal(["Clicked 2", "Clicked 1", "Clicked 1", "EmptySpacePressed 0", "EmptySpaceReleased 0"], listener.Heard());
    }

    [Fact]
    public void Nothing_is_pressed_through_a_shield_or_while_hidden_or_disabled()
    {
        UiControl button = AddButton(Button, 100, 100);
        UiControl shield = game.Gui.CreatePanel(Other, (90, 90, 200, 200), Color.Black, ControlFlags.InputShield);
        game.Click(button);
        game.Gui.RemoveControlAndChildren(shield);
        // The pointer needn't move for it.
        button.SetDisabled(true);
        game.Press();
        game.Release();
        button.SetDisabled(false);
        game.Gui.LockAllControls();
        game.Click(button);
        Assert.DoesNotContain("Clicked 1", listener.Heard());
        game.Gui.UnlockAllControls();
        game.Click(button);
        Assert.Equal(["Clicked 1"], listener.Heard());
    }

    [Fact]
    public void A_control_that_has_gone_is_not_clicked_but_a_hold_still_ends()
    {
        UiControl button = AddButton(Button, 100, 100);
        UiControl hold = AddButton(Other, 300, 100, ControlFlags.HoldButton);
        game.PointAt(button);
        game.Press();
        game.Gui.RemoveControlAndChildren(button);
        game.Release();
        Assert.Empty(listener.Heard());

        game.PointAt(hold);
        game.Press();
        game.Gui.ClearAllControls();
        game.Release();
        Assert.Equal(["Pressed 2", "Clicked 2"], listener.Heard());

        var widget = new Recorder(wantsDrags: true);
        AddWidget(Button, 100, 100, widget);
        game.PointAt(110, 110);
        game.Press();
        game.Gui.ClearAllControls();
        game.PointAt(150, 110);
        game.Release();
        Assert.Equal((Vector2.Zero, 1), (widget.Way, widget.Releases));
    }

    [Fact]
    public void What_opens_over_a_pressed_list_keeps_it_from_choosing()
    {
        game.Gui.CreateTextList(Button, (100, 100, 200, 200), 0, ["One", "two"]);
        game.PointAt(150, 110);
        game.Press();
        game.Gui.ShowTextDialog(0, 0, "Title", "Text", ["ok"]);
        game.Release();
        Assert.Empty(listener.Heard());
    }

    [Fact]
    public void A_right_click_is_measured_from_its_own_press()
    {
        game.Gui.CreateTextList(Button, (100, 100, 200, 200), 0, ["One", "two"]);
        game.Click(600, 600);
        game.PointAt(150, 110);
        game.Press(1);
        game.Release(1);
        Assert.Contains("RowSelected 1", listener.Heard());
    }

    [Fact]
    public void Bringing_a_control_to_the_front_keeps_its_press()
    {
        UiControl button = AddButton(Button, 100, 100);
        game.PointAt(button);
        game.Press();
        game.Gui.BringToFront(button);
        game.Release();
        Assert.Equal(["Clicked 1"], listener.Heard());
    }

    [Fact]
    public void A_widget_gets_the_pointers_way_only_when_it_wants_it()
    {
        var eager = new Recorder(wantsDrags: true);
        var lazy = new Recorder(wantsDrags: false);
        AddWidget(Button, 100, 100, eager);
        AddWidget(Other, 300, 100, lazy);
        game.Drag(new(110, 110), new(150, 110), frames: 4);
        game.Drag(new(310, 110), new(350, 110), frames: 4);
        Assert.Equal((new Vector2(40, 0), 1), (eager.Way, eager.Releases));
        Assert.Equal((Vector2.Zero, 1), (lazy.Way, lazy.Releases));
    }

    [Fact]
    public void A_slider_stays_where_it_is_when_the_screen_changes_during_a_drag()
    {
        UiControl slider = game.Gui.CreateSlider(Button, (100, 100, 200, 20), 10, 4, 0, Color.White, Color.White, Color.White);
        game.PointAt(200, 110);
        game.Press();
        float value = slider.Value;
        Assert.True(value > 40);
        game.Gui.Input.InputEnabled = false;
        game.PointAt(300, 110);
        game.Release();
        game.Gui.Input.InputEnabled = true;
        game.Step(2);
        Assert.Equal(value, slider.Value);
        Assert.Null(game.Gui.Input.PressedControl);
        Assert.Contains("SliderReleased 1", listener.Heard());
    }

    [Fact]
    public void The_wheel_turns_only_what_lies_under_the_pointer()
    {
        Recorder here = new(true), there = new(true);
        AddWidget(Button, 100, 100, here);
        AddWidget(Other, 300, 100, there);
        game.PointAt(110, 110);
        game.Scroll(1);
        Assert.Equal(0.2f, here.Scrolled, 0.0001f);
        Assert.Equal(0, there.Scrolled);
        game.Gui.CreatePanel((ElementId)3, (0, 0, 500, 500), Color.Black, ControlFlags.InputShield);
        game.Scroll(1);
        Assert.Equal(0.2f, here.Scrolled, 0.0001f);
    }

    [Fact]
    public void A_second_finger_neither_presses_nor_releases()
    {
        UiControl button = AddButton(Button, 100, 100);
        Host.Input.PressTouch(1, new(600, 300));
        game.Step(2);
        game.Click(button);
        Assert.Empty(listener.Heard());
        Host.Input.ReleaseTouch(1);
        game.Step(2);
        game.Click(button);
        Assert.Equal(["Clicked 1"], listener.Heard());
    }

    [Fact]
    public void An_exception_in_a_widget_ends_only_its_own_step()
    {
        AddWidget(Button, 100, 100, new Recorder(true) { Breaks = true });
        UiControl button = AddButton(Other, 300, 100);
        game.Click(110, 110);
        game.Click(button);
        Assert.Equal(["Clicked 2"], listener.Heard());
        Assert.Contains(game.Errors, error => error.Contains("4915"));
    }

    private UiControl AddButton(ElementId id, int x, int y, ControlFlags flags = ControlFlags.None, int width = 80, int height = 30) =>
        game.Gui.CreateButton(id, (x, y, width, height), "B", flags);

    private void AddWidget(ElementId id, int x, int y, UiWidget widget) =>
        game.Gui.CreateWidgetControl(id, (x, y, 100, 100), widget, ControlFlags.TakesPress);

    private sealed class Recorder(bool wantsDrags) : UiWidget
    {
        public Vector2 Way { get; private set; }
        public float Scrolled { get; private set; }
        public int Releases { get; private set; }
        public bool Breaks { get; init; }

        public override bool OnPress() => Breaks ? throw new InvalidOperationException("It broke.") : wantsDrags;
        public override void OnDrag(Vector2 delta) => Way += delta;
        public override void OnScroll(float amount) => Scrolled += amount;
        public override void OnRelease() => Releases++;
    }
}
