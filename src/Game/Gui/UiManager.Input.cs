using Lockwork.Engine.Input;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Turns pointer, wheel and keys into what happens to controls, once a frame.
public sealed partial class UiManager
{
    private bool skipNextInput;

    /// <summary>Off during screen changes: then nothing can be pressed.</summary>
    public bool InputEnabled { get; set; } = true;

    /// <summary>Holds the pointer from press to release.</summary>
    public UiControl? PressedControl { get; private set; }

    /// <summary>Lit up, and clicked when the pointer is let go on it.</summary>
    public UiControl? HotControl { get; private set; }

    /// <summary>Of the three pointer buttons.</summary>
    public PointerButtonState[] ButtonStates { get; } = new PointerButtonState[3];

    public bool PressedThisFrame { get; private set; }
    public bool PointerUpThisFrame { get; private set; }

    /// <summary>Grows with each press.</summary>
    public int PressCount { get; private set; } = 1;

    /// <summary>Straight from where it was pressed, in GUI units; 0 at the press.</summary>
    public float DragDistance { get; private set; }

    /// <summary>The same in millimetres: tells taps from drags.</summary>
    public float DragDistanceMm { get; private set; }

    public int LastPressFrame { get; private set; }
    public int LastReleaseFrame { get; private set; }

    /// <summary>A text that the console shows while it isn't empty.</summary>
    public string DebugWatchText { get; set; } = "";

    protected override void OnFrame()
    {
        if (skipNextInput) skipNextInput = false;
        else throw new NotImplementedException();
    }

    /// <summary>How far the pointer has travelled since the press, turns included.</summary>
    public float DragDistanceMillimetres() => throw new NotImplementedException();

    /// <summary>Lets go of the pointer without a release.</summary>
    public void ReleasePointerCapture() => PressedControl = null;

    public bool IsPointerButtonDown(int button) => throw new NotImplementedException();
    public bool IsPointerButtonUp(int button) => throw new NotImplementedException();

    /// <summary>False while the console is open or the GUI takes no input, as the next two.</summary>
    public bool IsKeyHeld(Key key) => throw new NotImplementedException();
    public bool IsKeyDown(Key key) => throw new NotImplementedException();
    public bool IsKeyUp(Key key) => throw new NotImplementedException();

    /// <param name="force">Also while the console is open.</param>
    public float ScrollAmount(bool force = false) => throw new NotImplementedException();

    /// <inheritdoc cref="FinishDialog"/>
    public void FinishInputDialog(UiControl? control, bool animate, int index = -1) => throw new NotImplementedException();

    /// <inheritdoc cref="FinishDialog"/>
    public void FinishListDialog(UiControl? control, bool animate, int index = -1) => throw new NotImplementedException();
}
