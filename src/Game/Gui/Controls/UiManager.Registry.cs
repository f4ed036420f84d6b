using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// The list of controls: adding, finding, removing and moving them. What isn't there is left alone.
public sealed partial class UiManager
{
    private uint lastElementId = ushort.MaxValue;

    /// <summary>In the order in which they are drawn. Only the operations below change it.</summary>
    public List<UiControl> Controls { get; } = [];

    public ControlSkin DefaultSkin { get; } = new();

    /// <summary>Adds a control on top. When its id is taken, the control that has it is returned instead.</summary>
    public UiControl RegisterControl(UiControl control)
    {
        // An automatic id is new: no need to look for it among thousands.
        if ((IsAutomatic(control.ElementId) ? control.Listed ? control : null : FindControl(control.ElementId)) is { } taken)
        {
            AppLog.LogWarning($"Element {control.ElementId} is on screen already.");
            return taken;
        }
        Controls.Add(control);
        Animates = control.Listed = true;
        control.Widget?.OnRegistered();
        Input.InvalidateLayout();
        return control;
    }

    /// <summary>Whether the control is in the list; if asked to, puts it there.</summary>
    public bool EnsureRegistered(UiControl control, bool add)
    {
        if (Controls.Contains(control)) return true;
        if (!add) return false;
        Controls.Add(control);
        Animates = control.Listed = true;
        return true;
    }

    public UiControl? FindControl(ElementId element)
    {
        foreach (UiControl control in Controls)
            if (control.ElementId == element) return control;
        return null;
    }

    public UiControl? FindControlOfLayer(LayerId layer)
    {
        foreach (UiControl control in Controls)
            if (control.LayerId == layer) return control;
        return null;
    }

    /// <summary>A button of the open dialog, by its number.</summary>
    public UiControl? ControlOfCurrentLayer(int index) => FindControl(ElementBase + index);

    /// <summary>Null when the layer has none.</summary>
    public UiControl[]? ControlsOfLayer(LayerId layer)
    {
        UiControl[] found = [.. Controls.Where(c => c.LayerId == layer)];
        return found.Length > 0 ? found : null;
    }

    public int CountControlsOfLayer(LayerId layer)
    {
        int count = 0;
        foreach (UiControl control in Controls)
            if (control.LayerId == layer) count++;
        return count;
    }

    /// <summary>The lowest control at a point.</summary>
    /// <param name="any">Also one that can't be pressed.</param>
    public UiControl? FindControlAt(float x, float y, bool any = false)
    {
        foreach (UiControl control in Controls)
            if ((any || control.IsInteractive()) && Holds(control.Rect, x, y, 1)) return control;
        return null;
    }

    /// <summary>Whether a press there is for the GUI, not for what lies behind it.</summary>
    /// <param name="strict">Also while a control holds the pointer, or the console is open.</param>
    public bool IsPointOverGui(float x, float y, bool strict = false)
    {
        if (CurrentLayer != 0 || strict && (Input.PressedControl != null || DevConsole.IsActive)) return true;
        foreach (UiControl control in Controls)
            if (control.IsVisible() && control.IsInteractive() && Holds(control.Rect, x, y, 0)) return true;
        return false;
    }

    /// <summary>Takes out one control, not those that belong to it.</summary>
    public void RemoveFromList(UiControl control)
    {
        int at = Controls.IndexOf(control);
        if (at >= 0) RemoveAt(at);
    }

    private void RemoveAt(int index)
    {
        UiControl control = Controls[index];
        if (control == Input.FocusedControl) Input.SetFocus(null);
        Controls.RemoveAt(index);
        Forget(control);
    }

    /// <summary>Removes the controls that belong to an element, and all that belong to those. Returns how many belonged to it directly.</summary>
    public int RemoveChildren(ElementId parent)
    {
        int removed = 0;
        // What belongs to nothing would be the whole screen.
        if (parent == ElementId.None) return removed;
        while (Controls.Find(c => c.ParentElement == parent) is { } child)
        {
            RemoveFromList(child);
            RemoveChildren(child.ElementId);
            removed++;
        }
        return removed;
    }

    /// <summary>Removes an element with all that belongs to it.</summary>
    public void RemoveControlTree(ElementId element)
    {
        if (element == ElementId.Automatic) return;
        if (FindControl(element) is { } control) RemoveFromList(control);
        RemoveChildren(element);
    }

    public void RemoveControlAndChildren(UiControl? control)
    {
        if (control == null) return;
        RemoveChildren(control.ElementId);
        RemoveFromList(control);
    }

    public void RemoveControlsOfLayerAndKind(LayerId layer, ControlKind kind) => RemoveWhere(c => c.LayerId == layer && c.Kind == kind);

    /// <summary>All automatic ids lie above the named ones.</summary>
    public void RemoveControlsFromId(ElementId first) => RemoveWhere(c => (uint)c.ElementId >= (uint)first);

    public void SendToBack(UiControl control)
    {
        if (Controls.Remove(control)) Controls.Insert(0, control);
        Input.InvalidateLayout();
    }

    public void BringToFront(UiControl control)
    {
        if (Controls.Remove(control)) Controls.Add(control);
        Input.InvalidateLayout();
    }

    public void BringControlToFront(ElementId element)
    {
        if (FindControl(element) is { } control) BringToFront(control);
    }

    public void BringLayerToFront(LayerId layer) => Controls.AddRange(TakeLayer(layer));

    public void SendLayerToBack(LayerId layer) => Controls.InsertRange(0, TakeLayer(layer));

    /// <summary>Draws the layer beneath another one.</summary>
    public void MoveLayerBehind(LayerId layer, LayerId behind)
    {
        if (layer == behind || FindControlOfLayer(behind) == null) return;
        List<UiControl> moved = TakeLayer(layer);
        Controls.InsertRange(Math.Max(0, Controls.FindIndex(c => c.LayerId == behind)), moved);
    }

    /// <summary>For what is built anew while a dialog is open.</summary>
    public void MoveLayerBehindDialog(LayerId layer)
    {
        if (CurrentLayer != 0) MoveLayerBehind(layer, CurrentLayer);
    }

    /// <summary>When the other one isn't in the list, the control leaves it too.</summary>
    public void MoveControlBefore(UiControl control, UiControl other)
    {
        Controls.Remove(control);
        int at = Controls.IndexOf(other);
        if (at >= 0) Controls.Insert(at, control);
        else
        {
            if (control == Input.FocusedControl) Input.SetFocus(null);
            Forget(control);
        }
        Input.InvalidateLayout();
    }

    /// <summary>Hides everything until as many unlocks have come.</summary>
    public void LockAllControls()
    {
        foreach (UiControl control in Controls) control.LockCount++;
        Input.InvalidateLayout();
    }

    public void UnlockAllControls()
    {
        foreach (UiControl control in Controls)
            if (control.LockCount > 0) control.LockCount--;
        Input.InvalidateLayout();
    }

    /// <summary>A group of animations tells its end only once.</summary>
    private void ClearTweenEvent(MessageSubId subId)
    {
        foreach (UiControl control in Controls)
        {
            control.MoveTween?.ClearSubId(subId);
            control.ColorTween?.ClearSubId(subId);
            control.ScaleTween?.ClearSubId(subId);
        }
    }

    /// <summary>Automatic ids lie above all named ones.</summary>
    private static bool IsAutomatic(ElementId element) => (uint)element > ushort.MaxValue;

    internal ElementId TakeElementId() => (ElementId)(++lastElementId);

    internal ControlSkin ChooseSkin(CommandModule? owner, ElementId requested)
    {
        if (requested == ElementId.Automatic) return DefaultSkin;
        if (owner == null) AppLog.LogError($"Element {requested} is made while no module is current.");
        return owner?.GetSkin(requested) ?? DefaultSkin;
    }

    private static bool Holds(in Rect rect, float x, float y, float less) =>
        x >= rect.X && x - rect.X <= rect.Width - less && y >= rect.Y && y - rect.Y <= rect.Height - less;

    private void RemoveWhere(Predicate<UiControl> match)
    {
        for (int i = Controls.Count - 1; i >= 0; i--)
            if (match(Controls[i])) RemoveAt(i);
    }

    private List<UiControl> TakeLayer(LayerId layer)
    {
        List<UiControl> taken = Controls.FindAll(c => c.LayerId == layer);
        Controls.RemoveAll(c => c.LayerId == layer);
        Input.InvalidateLayout();
        return taken;
    }

    /// <summary>A control that is gone can't be clicked any more; the widget that holds the pointer still hears of the release.</summary>
    private void Forget(UiControl control)
    {
        control.Listed = false;
        control.HoverIndex = -1;
        if (control == Input.HotControl) Input.HotControl = null;
        if (control == Input.TopCandidate) Input.TopCandidate = null;
        Input.InvalidateLayout();
    }
}
