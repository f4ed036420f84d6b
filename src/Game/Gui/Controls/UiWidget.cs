using System.Numerics;

namespace Lockwork.Game.Gui;

/// <summary>Gives one control its behaviour, and draws it when the control's kind leaves that to its widget.</summary>
public abstract class UiWidget : MessageArg
{
    private UiControl? owner;

    /// <summary>Set by whoever gives the widget to a control. Constructors run before that.</summary>
    public UiControl OwnerControl
    {
        get => owner ?? throw new InvalidOperationException($"{GetType().Name} has no control yet.");
        set => owner = value;
    }

    protected static UiManager Gui => UiManager.Instance;

    /// <summary>True asks for the pointer's movements until the release; <see cref="OnRelease"/> comes either way.</summary>
    public virtual bool OnPress() => false;

    /// <summary>The pointer's way since the last frame, in GUI units.</summary>
    public virtual void OnDrag(Vector2 delta) { }

    /// <summary>Twice the wheel's value: one notch away from the user is 0.2.</summary>
    public virtual void OnScroll(float amount) { }

    /// <summary>Arrow keys, while the control has the keyboard: to the right and down is 1.</summary>
    public virtual void OnArrow(int x, int y) { }

    public virtual bool WantsPress() => OwnerControl.Has(ControlFlags.TakesPress);

    /// <summary>The control has joined the GUI: the first moment with a rectangle.</summary>
    public virtual void OnRegistered() { }

    public virtual bool ClickActivates() => true;

    public virtual bool WantsHighlight() => OwnerControl.Has(ControlFlags.Highlightable);

    /// <summary>The pointer was let go, wherever it is by now.</summary>
    public virtual void OnRelease() { }

    /// <summary>Also the widget's only step per frame: what isn't drawn stands still.</summary>
    public virtual void Draw() { }
}
