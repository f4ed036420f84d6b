using System.Numerics;
using Lockwork.Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>What the system tells the window: hands it on as input and as facts about the display.</summary>
internal sealed unsafe partial class Window
{
    private static readonly Dictionary<SDL_Scancode, Key> KeysByPlace = new()
    {
        [SDL_Scancode.SDL_SCANCODE_1] = Key.D1,
        [SDL_Scancode.SDL_SCANCODE_2] = Key.D2,
        [SDL_Scancode.SDL_SCANCODE_3] = Key.D3,
        [SDL_Scancode.SDL_SCANCODE_4] = Key.D4,
        [SDL_Scancode.SDL_SCANCODE_5] = Key.D5,
        [SDL_Scancode.SDL_SCANCODE_6] = Key.D6,
        [SDL_Scancode.SDL_SCANCODE_7] = Key.D7,
        [SDL_Scancode.SDL_SCANCODE_8] = Key.D8,
        [SDL_Scancode.SDL_SCANCODE_9] = Key.D9,
        [SDL_Scancode.SDL_SCANCODE_0] = Key.D0,
        [SDL_Scancode.SDL_SCANCODE_UP] = Key.Up,
        [SDL_Scancode.SDL_SCANCODE_DOWN] = Key.Down,
        [SDL_Scancode.SDL_SCANCODE_LEFT] = Key.Left,
        [SDL_Scancode.SDL_SCANCODE_RIGHT] = Key.Right,
        [SDL_Scancode.SDL_SCANCODE_PAGEUP] = Key.PageUp,
        [SDL_Scancode.SDL_SCANCODE_PAGEDOWN] = Key.PageDown,
        [SDL_Scancode.SDL_SCANCODE_HOME] = Key.Home,
        [SDL_Scancode.SDL_SCANCODE_END] = Key.End,
        [SDL_Scancode.SDL_SCANCODE_SPACE] = Key.Space,
        [SDL_Scancode.SDL_SCANCODE_RETURN] = Key.Return,
        [SDL_Scancode.SDL_SCANCODE_KP_ENTER] = Key.Return,
        [SDL_Scancode.SDL_SCANCODE_ESCAPE] = Key.Escape,
        [SDL_Scancode.SDL_SCANCODE_TAB] = Key.Tab,
        [SDL_Scancode.SDL_SCANCODE_BACKSPACE] = Key.Backspace,
        [SDL_Scancode.SDL_SCANCODE_DELETE] = Key.Delete,
        [SDL_Scancode.SDL_SCANCODE_INSERT] = Key.Insert,
        [SDL_Scancode.SDL_SCANCODE_GRAVE] = Key.BackQuote,
        [SDL_Scancode.SDL_SCANCODE_MINUS] = Key.Minus,
        [SDL_Scancode.SDL_SCANCODE_EQUALS] = Key.Equals,
        [SDL_Scancode.SDL_SCANCODE_COMMA] = Key.Comma,
        [SDL_Scancode.SDL_SCANCODE_PERIOD] = Key.Period,
        [SDL_Scancode.SDL_SCANCODE_SLASH] = Key.Slash,
        [SDL_Scancode.SDL_SCANCODE_BACKSLASH] = Key.Backslash,
        [SDL_Scancode.SDL_SCANCODE_SEMICOLON] = Key.Semicolon,
        [SDL_Scancode.SDL_SCANCODE_APOSTROPHE] = Key.Quote,
        [SDL_Scancode.SDL_SCANCODE_LEFTBRACKET] = Key.LeftBracket,
        [SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET] = Key.RightBracket,
        [SDL_Scancode.SDL_SCANCODE_LSHIFT] = Key.LeftShift,
        [SDL_Scancode.SDL_SCANCODE_RSHIFT] = Key.RightShift,
        [SDL_Scancode.SDL_SCANCODE_LCTRL] = Key.LeftControl,
        [SDL_Scancode.SDL_SCANCODE_RCTRL] = Key.RightControl,
        [SDL_Scancode.SDL_SCANCODE_LALT] = Key.LeftAlt,
        [SDL_Scancode.SDL_SCANCODE_RALT] = Key.RightAlt,
    };

    /// <summary>The system's numbers of the fingers on the screen, each at the place that is its touch number.</summary>
    private readonly List<SDL_FingerID> fingers = [];

    /// <summary>The buttons that went down here and are still held, a bit each.</summary>
    private int pressed;

    /// <summary>Milliseconds until it is clear whether the window manager gives the new window the focus.</summary>
    private const ulong FocusDelay = 1000;

    private readonly ulong start = SDL_GetTicks();
    private bool askedFocus;

    /// <summary>The player closed the window.</summary>
    public bool CloseAsked { get; private set; }

    public bool Focused { get; private set; } = true;

    /// <summary>Something lay over the window and has gone; whoever shows the picture again clears it.</summary>
    public bool Uncovered { get; set; }

    /// <summary>Keys make text too. The system then keeps some of them to itself, such as dead keys.</summary>
    public bool ReadsText
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) SDL_StartTextInput(window);
            else SDL_StopTextInput(window);
        }
    }

    /// <summary>Queues what happened since the last call.</summary>
    public void ReadEvents(InputState input)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    CloseAsked = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    Focused = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    Focused = false;
                    input.IsCaught = false;
                    LetGo(input);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    Uncovered = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN:
                case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                    NoteFullScreen(e.Type);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION when input.IsCaught:
                    input.MoveCaught(new Vector2(e.motion.xrel, e.motion.yrel));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    input.MovePointer(FromWindow(e.motion.x, e.motion.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                    ReadButton(input, e.button);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    input.TurnWheel(e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -e.wheel.y : e.wheel.y);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN:
                case SDL_EventType.SDL_EVENT_KEY_UP:
                    ReadKey(input, e.key);
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    input.Type(e.text.GetText() ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                case SDL_EventType.SDL_EVENT_FINGER_UP:
                case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                    ReadFinger(input, e.tfinger);
                    break;
            }
        }
        if (askedFocus || Offscreen || SDL_GetTicks() - start < FocusDelay) return;
        // One that starts behind others is told nothing.
        askedFocus = true;
        Focused = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;
    }

    /// <summary>Hides the pointer, and has every movement of the mouse told, even where the screen ends.</summary>
    public void CatchMouse(bool on) => SDL_SetWindowRelativeMouseMode(window, on);

    private static Key KeyOf(in SDL_KeyboardEvent e)
    {
        // Letters follow the keyboard's own layout, all else its place.
        if (e.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z) return Key.A + (int)(e.key - SDL_Keycode.SDLK_A);
        if (e.scancode is >= SDL_Scancode.SDL_SCANCODE_F1 and <= SDL_Scancode.SDL_SCANCODE_F12)
            return Key.F1 + (int)(e.scancode - SDL_Scancode.SDL_SCANCODE_F1);
        return KeysByPlace.GetValueOrDefault(e.scancode);
    }

    private void ReadKey(InputState input, in SDL_KeyboardEvent e)
    {
        Key key = KeyOf(e);
        if (key == Key.None) return;
        bool switchesScreen = key == Key.F11 || key == Key.Return && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (!e.down) input.ReleaseKey(key);
        else if (!switchesScreen) input.PressKey(key, e.repeat);
        else if (!e.repeat) SDL_SetWindowFullscreen(window, !FullScreen);
    }

    private void ReadButton(InputState input, in SDL_MouseButtonEvent e)
    {
        int button = e.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => 0,
            SDLButton.SDL_BUTTON_RIGHT => 1,
            SDLButton.SDL_BUTTON_MIDDLE => 2,
            _ => -1,
        };
        if (button < 0) return;
        if (!input.IsCaught) input.MovePointer(FromWindow(e.x, e.y));
        // Let go over another window, a button still counts as held for SDL, which then leaves out its next press.
        if (e.down || Focused && (pressed & 1 << button) == 0) input.PressButton(button);
        if (e.down)
        {
            pressed |= 1 << button;
            return;
        }
        pressed &= ~(1 << button);
        input.ReleaseButton(button);
    }

    /// <summary>Other windows hear of what happens now to buttons and fingers. SDL itself lets go of the keys.</summary>
    private void LetGo(InputState input)
    {
        pressed = 0;
        input.CancelTouch(0);
        for (int id = 1; id < fingers.Count; id++) input.CancelTouch(id);
        fingers.Clear();
        input.CancelButton(1);
        input.CancelButton(2);
    }

    private void ReadFinger(InputState input, in SDL_TouchFingerEvent e)
    {
        (int width, int height) = PixelSize;
        var position = new Vector2(e.x * width, (1 - e.y) * height);
        int id = fingers.IndexOf(e.fingerID);
        switch (e.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when id < 0:
                id = fingers.IndexOf(default);
                if (id < 0)
                {
                    id = fingers.Count;
                    fingers.Add(default);
                }
                fingers[id] = e.fingerID;
                input.PressTouch(id, position);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when id >= 0:
                input.MoveTouch(id, position);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when id >= 0:
                fingers[id] = default;
                input.ReleaseTouch(id);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when id >= 0:
                fingers[id] = default;
                input.CancelTouch(id);
                break;
        }
    }

    /// <summary>From the window's own units, y down, to pixels from the bottom left.</summary>
    private Vector2 FromWindow(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * density, PixelSize.Height - y * density);
    }
}
