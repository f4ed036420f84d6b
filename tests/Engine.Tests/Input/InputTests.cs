/*
 * Checks how raw input events become the state that a game sees in a frame. The tests queue events
 * on Host.Input, and Step lets the host take them in, after which held keys, touches, wheel and
 * text are read. Events that would hide each other in one frame are spread over several, so the
 * number of steps is part of what is checked. xUnit makes a new instance for each test, so each
 * has its own host and an empty queue.
 */
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Input;

public sealed class InputTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();

    /// <summary>
    /// Host.Input is static and belongs to the host that the field above keeps alive.
    /// </summary>
    private static InputState Input => Host.Input;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_click_within_one_frame_is_seen_as_press_then_release_where_it_happened()
    {
        Input.MovePointer(new(10, 20));
        Input.PressButton(0);
        Input.MovePointer(new(30, 20));
        Input.ReleaseButton(0);

        Step();
        Assert.Equal((true, true, false), (Input.IsHeld(0), Input.WentDown(0), Input.WentUp(0)));
        // The first frame stops short of the release. The move to (30, 20) isn't in it either, so
        // the touch begins where the button went down.
        Assert.Equal([new Touch(0, new(10, 20), default, TouchPhase.Began)], Input.Touches);

        Step();
        Assert.Equal((false, false, true), (Input.IsHeld(0), Input.WentDown(0), Input.WentUp(0)));
        // The waiting move arrives with the release, and its 20 units are the touch's delta.
        Assert.Equal([new Touch(0, new(30, 20), new(20, 0), TouchPhase.Ended)], Input.Touches);
        Assert.Equal(new Vector2(30, 20), Input.Pointer);

        Step();
        Assert.False(Input.WentUp(0));
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void Two_quick_clicks_stay_two()
    {
        for (int i = 0; i < 2; i++)
        {
            Input.PressKey(Key.Space);
            Input.ReleaseKey(Key.Space);
        }
        string seen = "";
        // Four events need four frames, as a press and its release never share one here. The fifth
        // shows that nothing is left over.
        for (int i = 0; i < 5; i++)
        {
            Step();
            seen += Input.WentDown(Key.Space) ? "down " : Input.WentUp(Key.Space) ? "up " : "-";
        }
        Assert.Equal("down up down up -", seen);
    }

    [Fact]
    public void A_drag_moves_the_touch_and_further_fingers_have_their_own()
    {
        Input.PressTouch(0, new(10, 10));
        Input.PressTouch(1, new(50, 50));
        Step();
        // The first finger also counts as button 0.
        Assert.True(Input.WentDown(0));
        Input.MovePointer(new(12, 10));
        Input.MovePointer(new(15, 11));
        Step();
        // Two moves within a frame add up: from (10, 10) to (15, 11) is (5, 1). The pointer moves
        // touch 0 and leaves finger 1 alone.
        Assert.Equal(
            [new Touch(0, new(15, 11), new(5, 1), TouchPhase.Moved), new Touch(1, new(50, 50), default, TouchPhase.Stationary)],
            Input.Touches);
        Input.CancelTouch(1);
        Step();
        Assert.Equal([TouchPhase.Stationary, TouchPhase.Cancelled], Input.Touches.Select(t => t.Phase));
        Assert.True(Input.IsHeld(0));
    }

    [Fact]
    public void A_press_that_the_system_takes_is_no_click_and_the_next_one_counts()
    {
        Input.PressButton(0);
        Step();
        Input.CancelTouch(0);
        Input.PressButton(0);
        Step();
        // Cancelling lets go without WentUp, so a game that acts on release does nothing. The
        // second press waits a frame, or it would hide the cancelled touch.
        Assert.Equal((false, false), (Input.IsHeld(0), Input.WentUp(0)));
        Assert.Equal(TouchPhase.Cancelled, Assert.Single(Input.Touches).Phase);
        Step();
        Assert.Equal((true, true), (Input.IsHeld(0), Input.WentDown(0)));

        Input.PressButton(1);
        Step();
        Input.CancelButton(1);
        Step();
        Assert.Equal((false, false), (Input.IsHeld(1), Input.WentUp(1)));
    }

    [Fact]
    public void Wheel_and_other_buttons_make_no_touch()
    {
        Input.PressButton(1);
        Input.TurnWheel(2);
        Input.TurnWheel(1);
        Step();
        // A notch counts 0.1 and turns within a frame add up: 2 + 1 notches give 0.3.
        Assert.Equal(0.3f, Input.Wheel, 5);
        Assert.True(Input.WentDown(1));
        Assert.Empty(Input.Touches);
        Step();
        Assert.Equal(0, Input.Wheel);

        // A touch pad turns by tenths, which count once they come to a notch.
        float turned = 0;
        // 25 tenths are two and a half notches, of which two count. The half left over keeps
        // rounding from tipping the sum over a whole notch.
        for (int i = 0; i < 25; i++)
        {
            Input.TurnWheel(-0.1f);
            Step();
            Assert.True(Input.Wheel is 0 or -0.1f);
            turned += Input.Wheel;
        }
        Assert.Equal(-0.2f, turned, 5);
    }

    [Fact]
    public void A_text_field_takes_the_typing_and_leaves_the_other_keys_to_the_game()
    {
        TextEntry entry = Input.OpenEntry("Ab");
        Tap(Key.C, "c");
        Input.Type("e\u0301");
        Tap(Key.Return);
        Step();
        Assert.Equal("Abce\u0301", entry.Text);
        Assert.Equal("ce\u0301", Input.TypedText);
        // The field used this key for its text. Return types nothing into it and so reaches the
        // game.
        Assert.False(Input.WentDown(Key.C));
        Assert.True(Input.WentDown(Key.Return));

        // Held down, Backspace comes again and again.
        Input.PressKey(Key.Backspace);
        Input.PressKey(Key.Backspace, repeated: true);
        Input.ReleaseKey(Key.Backspace);
        Input.PressKey(Key.LeftControl);
        Input.PressKey(Key.V);
        Step();
        Step();
        // Two strokes remove three chars: "e" with its accent goes as one, then "c".
        Assert.Equal("Ab", entry.Text);
        // With Control held, a letter is a shortcut and not typing, so the game sees V where it
        // didn't see C.
        Assert.True(Input.IsHeld(Key.V));

        TextEntry next = Input.OpenEntry("");
        // Opening a field closes the one before it, so there is one entry at a time.
        Assert.Equal((false, next), (entry.Open, Input.Entry));
        next.Close();
        Input.Type("x");
        // Held since before the field closed, it presses nothing behind it.
        Input.PressKey(Key.Backspace, repeated: true);
        Step();
        Assert.False(Input.WentDown(Key.Backspace));
        // Text typed after closing still shows in TypedText, but the closed field keeps what it
        // had.
        Assert.Equal(("", "x", null), (next.Text, Input.TypedText, Input.Entry));
    }

    private static void Tap(Key key, string text = "")
    {
        // Press, text, release: the text arrives while the key is down. An empty text stands for a
        // key that types nothing.
        Input.PressKey(key);
        if (text.Length > 0) Input.Type(text);
        Input.ReleaseKey(key);
    }

    private void Step() => host.Step(TestHost.Frame);
}
