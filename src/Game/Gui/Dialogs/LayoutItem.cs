using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>Something that a dialog makes room for beside its text, and that may have a say in its buttons.</summary>
public abstract class LayoutItem
{
    public virtual int GetWidth() => 0;
    public virtual int GetHeight() => 0;
    public virtual bool IsShown() => true;
    public virtual void Build(LayerId layer) { }

    /// <summary>Extra width for a button of the dialog.</summary>
    public virtual int Measure(int index) => 0;

    /// <summary>Makes a button of the dialog itself; null leaves it to the dialog.</summary>
    public virtual UiControl? CreateControl(int index, ElementId id, in Rect rect, string text, ControlFlags flags, LayerId layer) => null;

    /// <summary>The dialog's buttons exist.</summary>
    public virtual void OnElement(ElementId first, int count, LayerId layer) { }
}
