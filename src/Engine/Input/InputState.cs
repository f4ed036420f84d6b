using System.Numerics;
using Lockwork.Engine.Platform;
using static SDL.SDL3;

namespace Lockwork.Engine.Input;

/// <summary>
/// What the player does, as it stands in this frame. A press that comes and goes within one frame shows as
/// "went down" now and "went up" in the next. The second half queues input for the next frame: the window does, and tests.
/// </summary>
public sealed class InputState
{
    private const float WheelNotch = 0.1f;

    private readonly Window? window;
    private readonly Queue<Happening> queue = [];
    private readonly Switches buttons = new();
    private readonly Switches keys = new();
    private readonly List<Touch> touches = [];
    private string ownClipboard = "";
    private TextEntry? entry;

    /// <summary>What touch pads have turned, and isn't a whole notch yet.</summary>
    private float turned;

    internal InputState(Window? window) => this.window = window;

    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The pointer is hidden and stays where it is; what the mouse does shows in <see cref="Counts"/>. Another window in front lets it go.</summary>
    public bool IsCaught
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            window?.CatchMouse(value);
        }
    }

    /// <summary>How far a caught mouse moved in this frame, in its own steps, y down.</summary>
    public Vector2 Counts { get; private set; }

    /// <summary>0.1 a whole notch, away from the player positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>Notches that a touch pad has turned in this frame, in parts; a wheel gives none.</summary>
    public float PadTurn { get; private set; }

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>There is a touch screen, and somebody uses it.</summary>
    public bool WasTouched { get; private set; }

    /// <summary>The pointer was pressed by a mouse's button last, not by a finger.</summary>
    public bool IsMouse { get; private set; }

    /// <summary>The characters typed since the last frame.</summary>
    public string TypedText { get; private set; } = "";

    /// <summary>The text field that typed text goes into, if one is open.</summary>
    public TextEntry? Entry => entry is { Open: true } ? entry : null;

    /// <summary>Keys also make text while no field is open, for whoever reads <see cref="TypedText"/>.</summary>
    public bool ReadsText
    {
        get;
        set
        {
            field = value;
            FollowReaders();
        }
    }

    public string Clipboard
    {
        get => window != null ? SDL_GetClipboardText() ?? "" : ownClipboard;
        set
        {
            if (window != null) SDL_SetClipboardText(value);
            else ownClipboard = value;
        }
    }

    /// <summary>Buttons: 0 left, 1 right, 2 middle.</summary>
    public bool IsHeld(int button) => buttons.IsHeld(button);
    public bool WentDown(int button) => buttons.WentDown(button);
    public bool WentUp(int button) => buttons.WentUp(button);

    public bool IsHeld(Key key) => keys.IsHeld((int)key);
    public bool WentDown(Key key) => keys.WentDown((int)key);
    public bool WentUp(Key key) => keys.WentUp((int)key);

    /// <summary>Opens a text field; the one before is closed.</summary>
    public TextEntry OpenEntry(string text)
    {
        entry?.Close();
        entry = new TextEntry(text);
        // At once: the next letter may come before the next frame.
        FollowReaders();
        return entry;
    }

    public void MovePointer(Vector2 position) => MoveTouch(0, position);
    public void PressButton(int button) => queue.Enqueue(new(Act.ButtonDown, button));
    public void ReleaseButton(int button) => queue.Enqueue(new(Act.ButtonUp, button));

    /// <summary>Another window has it: it is no longer held, but never went up. For button 0 see <see cref="CancelTouch"/>.</summary>
    public void CancelButton(int button) => queue.Enqueue(new(Act.ButtonCancel, button));
    public void MoveCaught(Vector2 counts) => queue.Enqueue(new(Act.Counts, Place: counts));
    public void TurnWheel(float notches) => queue.Enqueue(new(Act.Wheel, Place: new Vector2(0, notches)));

    /// <param name="repeated">By being held, which only a text field notices.</param>
    public void PressKey(Key key, bool repeated = false) => queue.Enqueue(new(repeated ? Act.KeyRepeat : Act.KeyDown, (int)key));
    public void ReleaseKey(Key key) => queue.Enqueue(new(Act.KeyUp, (int)key));
    public void Type(string text) => queue.Enqueue(new(Act.Text, Text: text));

    /// <summary>Finger 0 is the pointer with its left button.</summary>
    public void PressTouch(int id, Vector2 position)
    {
        MoveTouch(id, position);
        queue.Enqueue(new(Act.TouchDown, id, position));
    }

    public void MoveTouch(int id, Vector2 position) => queue.Enqueue(new(Act.Move, id, position));
    public void ReleaseTouch(int id) => queue.Enqueue(new(Act.TouchUp, id));

    /// <summary>The system took the finger for something of its own: it is gone, but never went up.</summary>
    public void CancelTouch(int id) => queue.Enqueue(new(Act.TouchCancel, id));

    /// <summary>Takes over what was queued, up to the first thing that must wait for the next frame.</summary>
    internal void BeginFrame()
    {
        Wheel = PadTurn = 0;
        Counts = default;
        TypedText = "";
        FollowReaders();
        buttons.BeginFrame();
        keys.BeginFrame();
        touches.RemoveAll(static t => t.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (int i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Movement = default, Phase = TouchPhase.Stationary };
        while (queue.TryPeek(out Happening next) && !MustWait(next))
        {
            queue.Dequeue();
            Apply(next);
        }
    }

    private void FollowReaders()
    {
        if (window != null) window.ReadsText = ReadsText || Entry != null;
    }

    /// <summary>A button changes once a frame, and what it pressed is seen where it was pressed.</summary>
    private bool MustWait(in Happening next) => next.Act switch
    {
        Act.KeyDown => keys.Changed(next.Id),
        // Whoever reads Ctrl+V in this frame must still find Ctrl held.
        Act.KeyUp => keys.Changed(next.Id) || keys.AnyPressed,
        Act.ButtonCancel or Act.ButtonDown or Act.ButtonUp when next.Id != 0 => buttons.Changed(next.Id),
        Act.Move when next.Id == 0 && buttons.AnyChanged => true,
        Act.Wheel or Act.Text or Act.Counts or Act.KeyRepeat => false,
        _ => FindTouch(next.Id) is var at and >= 0 && touches[at].Phase is not (TouchPhase.Moved or TouchPhase.Stationary),
    };

    private void Apply(in Happening what)
    {
        switch (what.Act)
        {
            case Act.Move:
                Move(what.Id, what.Place);
                break;
            case Act.ButtonDown when what.Id == 0:
                IsMouse = true;
                Touch(0, Pointer);
                break;
            case Act.ButtonDown:
                buttons.Press(what.Id);
                break;
            case Act.ButtonUp when what.Id == 0:
            case Act.TouchUp:
                EndTouch(what.Id, TouchPhase.Ended);
                break;
            case Act.ButtonUp:
                buttons.Release(what.Id);
                break;
            case Act.ButtonCancel:
                buttons.Forget(what.Id);
                break;
            case Act.TouchDown:
                WasTouched = true;
                if (what.Id == 0) IsMouse = false;
                Touch(what.Id, what.Place);
                break;
            case Act.TouchCancel:
                EndTouch(what.Id, TouchPhase.Cancelled);
                break;
            case Act.Wheel:
                Turn(what.Place.Y);
                break;
            case Act.Counts:
                Counts += what.Place;
                break;
            case Act.KeyDown:
                Press((Key)what.Id, repeated: false);
                break;
            case Act.KeyRepeat:
                Press((Key)what.Id, repeated: true);
                break;
            case Act.KeyUp:
                keys.Release(what.Id);
                break;
            case Act.Text:
                TypedText += what.Text;
                Entry?.Type(what.Text);
                break;
        }
    }

    private void Move(int id, Vector2 place)
    {
        if (id == 0) Pointer = place;
        int at = FindTouch(id);
        if (at < 0 || touches[at].Position == place) return;
        Touch old = touches[at];
        touches[at] = new Touch(id, place, old.Movement + place - old.Position, TouchPhase.Moved);
    }

    private void Touch(int id, Vector2 place)
    {
        if (FindTouch(id) >= 0) return;
        touches.Add(new Touch(id, place, default, TouchPhase.Began));
        if (id == 0) buttons.Press(0);
    }

    private void EndTouch(int id, TouchPhase how)
    {
        int at = FindTouch(id);
        if (at < 0) return;
        touches[at] = touches[at] with { Phase = how };
        if (id != 0) return;
        if (how == TouchPhase.Ended) buttons.Release(0);
        else buttons.Forget(0);
    }

    /// <summary>Who turns back begins a new notch.</summary>
    private void Turn(float notches)
    {
        if (notches != MathF.Truncate(notches)) PadTurn += notches;
        turned = turned * notches < 0 ? notches : turned + notches;
        // Ten tenths may come to a little less than one.
        float whole = MathF.Truncate(turned + MathF.CopySign(0.001f, turned));
        turned -= whole;
        Wheel += whole * WheelNotch;
    }

    private void Press(Key key, bool repeated)
    {
        // AltGr, which types characters, counts as Ctrl and Alt on some systems.
        bool command = (IsHeld(Key.LeftControl) || IsHeld(Key.RightControl)) && !IsHeld(Key.RightAlt);
        if (Entry is not { } field || command || !Types(key))
        {
            // The field in which it went down may be closed by now: that makes no new press.
            if (!repeated) keys.Press((int)key);
        }
        else if (key == Key.Backspace || key == Key.Delete && field.IsMarked) field.Backspace();
    }

    /// <summary>Keys that belong to an open text field, and not to the game.</summary>
    private static bool Types(Key key) =>
        key is >= Key.A and <= Key.D9 or Key.Space or Key.Backspace or Key.Delete or >= Key.BackQuote and <= Key.RightBracket;

    private int FindTouch(int id)
    {
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Id == id) return i;
        return -1;
    }

    private enum Act { Move, ButtonDown, ButtonUp, ButtonCancel, TouchDown, TouchUp, TouchCancel, Wheel, KeyDown, KeyRepeat, KeyUp, Text, Counts }

    /// <param name="Id">A button, key or finger.</param>
    private readonly record struct Happening(Act Act, int Id = 0, Vector2 Place = default, string Text = "");
}
