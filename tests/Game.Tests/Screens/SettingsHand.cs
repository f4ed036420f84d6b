/*
 * Operates the settings' window in a test with the mouse, a finger or the keyboard alone, so that
 * one test body can serve all three. Captioned finds a control by the key of its caption, and
 * Press or Change then works it, through GoTo for the keys and through Touch for the two pointers.
 * Both let the game run on for a moment before they return, so that the caller can read the
 * outcome at once.
 */
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Screens;

public enum Hand
{
    Mouse,
    Finger,
    Keys,
}

/// <summary>Uses the settings' window as a player does who has only this at hand.</summary>
internal sealed class SettingsHand(TestGame game, Hand hand)
{
    /// <summary>
    /// Bounds the walk with Tab: a control that can't be reached fails the assertion in GoTo
    /// instead of looping forever.
    /// </summary>
    private const int MostStops = 40;

    /// <summary>What can be set on the open page.</summary>
    private UiControl[] Settings => [.. game.Gui.Controls.Where(control => control.LayerId == LayerId.Settings && control.IsVisible()
        && (control.Kind is ControlKind.Toggle or ControlKind.Slider || control.Widget is BackgroundPicker or TextList))];

    /// <summary>The box with this caption, or what stands under it.</summary>
    public UiControl Captioned(string caption)
    {
        string text = game.Gui.Translate(caption);
        UiControl found = game.Gui.Controls.Find(control => control.LayerId == LayerId.Settings && control.Text == text) ?? throw new ArgumentException($"Nothing is called {text}.");
        // A toggle bears its own caption. For any other caption it is the nearest setting below
        // that overlaps it sideways, or null if there is none.
        return found.Kind == ControlKind.Toggle ? found
            : Settings.Where(control => control.Rect.Y > found.Rect.Y && control.Rect.X <= found.Rect.Right && control.Rect.Right >= found.Rect.X).MinBy(control => control.Rect.Y)!;
    }

    /// <summary>Presses a tab, a box or a button.</summary>
    public void Press(UiControl control)
    {
        if (hand == Hand.Keys)
        {
            GoTo(control);
            game.Strike(Key.Space);
        }
        else Touch(control.Rect.Centre);
        game.Wait(0.2f);
    }

    public void Press(ElementId element) => Press(game.Find(element));

    /// <summary>A slider to its lower quarter, a list to its last line or picture.</summary>
    public void Change(UiControl control)
    {
        if (control.Kind == ControlKind.Toggle) Press(control);
        else if (hand == Hand.Keys)
        {
            GoTo(control);
            for (int i = 0; i < 10; i++) game.Strike(control.Kind == ControlKind.Slider ? Key.Left : Key.Down);
        }
        else if (control.Kind == ControlKind.Slider) Touch(new(control.Rect.X + control.Rect.Width / 4, control.Rect.Centre.Y));
        else if (control.Widget is TextList list) Touch(new(control.Rect.Centre.X, list.ContentRect().Y + list.HeightOfRows(list.Count) - 4));
        else Touch(new(control.Rect.Right - 30, control.Rect.Bottom - 20));
        game.Wait(0.2f);
    }

    private void GoTo(UiControl control)
    {
        for (int i = 0; i < MostStops && game.Gui.Input.FocusedControl != control; i++) game.Strike(Key.Tab);
        Assert.Same(control, game.Gui.Input.FocusedControl);
    }

    private void Touch(Vector2 place)
    {
        if (hand == Hand.Mouse)
        {
            game.Click(place);
            return;
        }
        // Touches count in pixels from the bottom, places in scaled units from the top: with a
        // UiScale of 2 and an EvenHeight of 1440, (100, 50) becomes (200, 1340).
        Host.Input.PressTouch(0, new(place.X * ScreenRenderer.UiScale, ScreenRenderer.EvenHeight - place.Y * ScreenRenderer.UiScale));
        // A frame between press and release, so that the game meets them one after the other.
        game.Step();
        Host.Input.ReleaseTouch(0);
        game.Step();
    }
}
