using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// The keyboard, the wheel and the pointer while the console is open.
public sealed partial class DevConsole
{
    /// <summary>Seconds between two characters that a held Backspace takes, and how many it takes before the whole line goes.</summary>
    private const double BackspaceInterval = 0.1;
    private const int MostBackspaces = 10;

    /// <summary>In lines for each unit that the pointer moves, and what is left of a fling in the next frame.</summary>
    private const float DragSpeed = 2f / LineHeight, FlingLeft = 0.95f;

    /// <summary>The corners beside the scroll bar's ends turn pages.</summary>
    private const int PageZone = 12;

    private string suggestion = "";
    private int historyIndex = -1;
    private double backspaceTime;
    private int backspaces;
    private Vector2 pointerPos;
    private float scrollVelocity;
    private ConsoleButton? pressedButton;

    /// <summary>In lines, back from the newest one.</summary>
    public float ScrollPosition { get; private set; }

    public string InputText
    {
        get;
        private set
        {
            field = value;
            suggestion = SuggestionFor(value);
        }
    } = "";

    private bool CanHistoryBack => history.Count > 0 && historyIndex != 0;
    private bool CanHistoryForward => historyIndex >= 0 && historyIndex < history.Count - 1;

    /// <summary>Once a frame, after everybody else has had the input.</summary>
    public void FrameStep()
    {
        stats.Tick();
        if (active) StepInput();
        if (!InputFacade.KeyWentDown(Key.BackQuote) || toggleLocked) return;
        if (active) Deactivate();
        else Activate();
    }

    private void StepInput()
    {
        StepPointer();
        StepFling();
        StepBackspace();
        if (InputFacade.KeyWentDown(Key.Tab) || Gui.Input.PressedThisFrame && IsAtInputLine(pointerPos)) AcceptSuggestion();
        StepClipboard();
        // What the back-quote key types, now or a moment later, isn't meant for the line.
        if (!InputFacade.IsKeyHeld(Key.BackQuote)) Type(Host.Input.TypedText);
        if (InputFacade.KeyWentDown(Key.Up)) HistoryBack();
        if (InputFacade.KeyWentDown(Key.Down)) HistoryForward();
        if (InputFacade.KeyWentDown(Key.PageUp)) PageUp();
        if (InputFacade.KeyWentDown(Key.PageDown)) PageDown();
        if (Gui.Input.ScrollAmount(force: true) is not 0 and var wheel)
            ScrollBy(MathF.Sign(wheel) * MathF.Max(1, MathF.Round(MathF.Abs(wheel) * 10)));
        if (InputFacade.KeyWentDown(Key.Return) && InputText.Length > 0) SubmitInput();
    }

    private void StepPointer()
    {
        Vector2 pointer = ScreenRenderer.PointerPosition;
        if (Gui.Input.PressedThisFrame)
        {
            pointerPos = pointer;
            scrollVelocity = 0;
            pressedButton = ButtonAt(pointer);
            StepPageZones(pointer);
        }
        else if (Gui.Input.PointerUpThisFrame)
        {
            if (pressedButton is { } button && button == ButtonAt(pointerPos)) Press(button);
        }
        else if (InputFacade.IsButtonHeld(0))
        {
            scrollVelocity = pointer.Y - pointerPos.Y;
            pointerPos = pointer;
        }
    }

    private void Press(ConsoleButton button)
    {
        switch (button)
        {
            case ConsoleButton.Close: Deactivate(); break;
            case ConsoleButton.HistoryBack: HistoryBack(); break;
            case ConsoleButton.HistoryForward: HistoryForward(); break;
            case ConsoleButton.Clear: ClearLines(); break;
        }
    }

    private void StepPageZones(Vector2 pointer)
    {
        if (VisibleLineCount >= lines.Count || pointer.X < ScreenRenderer.ScreenWidth - PageZone) return;
        if (pointer.Y <= PageZone) PageUp();
        else if (pointer.Y >= PanelHeight - PageZone && pointer.Y <= PanelHeight) PageDown();
    }

    private void StepFling()
    {
        ScrollBy(scrollVelocity * DragSpeed);
        scrollVelocity *= FlingLeft;
        if (MathF.Abs(scrollVelocity) < 0.5f) scrollVelocity = 0;
    }

    private void StepBackspace()
    {
        if (InputFacade.KeyWentDown(Key.Backspace)) (backspaces, backspaceTime) = (0, 0);
        double now = Util.SecondsSinceClockStart();
        if (!InputFacade.IsKeyHeld(Key.Backspace) || InputText.Length == 0 || now - backspaceTime <= BackspaceInterval) return;
        backspaceTime = now;
        // A pasted character may be made of several codes.
        InputText = ++backspaces > MostBackspaces ? "" : InputText[..StringInfo.ParseCombiningCharacters(InputText)[^1]];
    }

    private void AcceptSuggestion()
    {
        if (suggestion.Length > 0) InputText = suggestion.EndsWith(GroupSeparator) ? suggestion : suggestion + Util.FieldSeparator;
    }

    private void StepClipboard()
    {
        if (!InputFacade.IsKeyHeld(Key.LeftControl) && !InputFacade.IsKeyHeld(Key.RightControl)) return;
        if (InputFacade.KeyWentDown(Key.C) && InputText.Length > 0) Host.Input.Clipboard = InputText;
        if (!InputFacade.KeyWentDown(Key.V)) return;
        string text = Host.Input.Clipboard;
        int lineEnd = text.AsSpan().IndexOfAny('\r', '\n');
        InputText += lineEnd < 0 ? text : text[..lineEnd];
    }

    /// <summary>Names and numbers are ASCII here, so nothing else can be typed.</summary>
    private void Type(string text)
    {
        if (text.Length > 0) InputText += string.Concat(text.Where(c => char.IsAscii(c) && !char.IsControl(c)));
    }

    private void HistoryBack()
    {
        if (!CanHistoryBack) return;
        historyIndex = historyIndex < 0 ? history.Count - 1 : historyIndex - 1;
        InputText = history[historyIndex];
    }

    private void HistoryForward()
    {
        if (CanHistoryForward) InputText = history[++historyIndex];
    }

    private void SubmitInput()
    {
        string line = InputText;
        // Before it runs: a command may fail.
        InputText = "";
        historyIndex = -1;
        if (!stayOnFind) ScrollTo(0);
        Submit(line, echo: true);
    }

    private void ScrollTo(float position) => ScrollPosition = Util.Clamp(position, 0, Math.Max(0, lines.Count - 1));

    private void ScrollBy(float count) => ScrollTo(ScrollPosition + count);

    // Two lines of the last page stay in sight.
    private void PageUp()
    {
        if (ScrollPosition < lines.Count - VisibleLineCount) ScrollBy(VisibleLineCount - 2);
    }

    private void PageDown()
    {
        if (ScrollPosition > 0) ScrollBy(2 - VisibleLineCount);
    }
}
