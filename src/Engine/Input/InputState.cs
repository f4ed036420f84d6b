using System.Numerics;

namespace Lockwork.Engine.Input;

/// <summary>
/// What the player does, as it stands in this frame. A press that comes and goes within one frame shows as
/// "went down" now and "went up" in the next. The second half queues input for the next frame: the window does, and tests.
/// </summary>
public sealed class InputState
{
    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Pointer => throw new NotImplementedException();

    /// <summary>0.1 a notch, away from the player positive.</summary>
    public float Wheel => throw new NotImplementedException();

    public IReadOnlyList<Touch> Touches => throw new NotImplementedException();

    /// <summary>The characters typed since the last frame.</summary>
    public string TypedText => throw new NotImplementedException();

    /// <summary>The text field that typed text goes into, if one is open.</summary>
    public TextEntry? Entry => throw new NotImplementedException();

    public string Clipboard
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }

    /// <summary>Buttons: 0 left, 1 right, 2 middle.</summary>
    public bool IsHeld(int button) => throw new NotImplementedException();
    public bool WentDown(int button) => throw new NotImplementedException();
    public bool WentUp(int button) => throw new NotImplementedException();

    public bool IsHeld(Key key) => throw new NotImplementedException();
    public bool WentDown(Key key) => throw new NotImplementedException();
    public bool WentUp(Key key) => throw new NotImplementedException();

    /// <summary>Opens a text field; the one before is closed.</summary>
    public TextEntry OpenEntry(string text, bool multiLine = false) => throw new NotImplementedException();

    public void MovePointer(Vector2 position) => throw new NotImplementedException();
    public void PressButton(int button) => throw new NotImplementedException();
    public void ReleaseButton(int button) => throw new NotImplementedException();
    public void TurnWheel(float notches) => throw new NotImplementedException();
    public void PressKey(Key key) => throw new NotImplementedException();
    public void ReleaseKey(Key key) => throw new NotImplementedException();
    public void Type(string text) => throw new NotImplementedException();
    public void PressTouch(int id, Vector2 position) => throw new NotImplementedException();
    public void MoveTouch(int id, Vector2 position) => throw new NotImplementedException();
    public void ReleaseTouch(int id) => throw new NotImplementedException();
}
