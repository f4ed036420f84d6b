namespace Lockwork.Game.Gui;

// Modal layers: while one is open, only its controls can be pressed. They lie on each other like sheets.
public sealed partial class UiManager
{
    private LayerId nextLayerId = (LayerId)ushort.MaxValue;

    /// <summary>0 while nothing is open.</summary>
    public LayerId CurrentLayer { get; private set; }

    /// <summary>The first button of the open dialog; a button's number is its element id less this.</summary>
    public ElementId ElementBase { get; set; }

    /// <summary>What lies below the open layer, the nearest first.</summary>
    public Stack<LayerEntry> LayerStack { get; private set; } = [];

    /// <summary>Dialogs that cover most of the screen hide what is behind them.</summary>
    private bool HideCovered { get; set; } = true;

    /// <summary>How many dialogs have hidden what is behind them, 0 to 4.</summary>
    public int HiddenDepth { get; private set; }

    /// <summary>Opens a layer with an id that nothing else has.</summary>
    public LayerId NewLayer(bool overlay)
    {
        LayerId layer = TakeLayerId();
        PushLayer(layer, overlay);
        return layer;
    }

    public LayerId TakeLayerId() => nextLayerId++;

    /// <param name="overlay">Darkens what is behind it.</param>
    public void PushLayer(LayerId layer, bool overlay)
    {
        LayerStack.Push(new LayerEntry(CurrentLayer, ElementBase, ModalOverlay.LayerOverlay, Input.FocusedControl));
        CurrentLayer = layer;
        ModalOverlay.LayerOverlay = overlay;
        Input.InvalidateLayout();
    }

    /// <summary>Closes the open layer. The press or key that did it can't act on what comes to light.</summary>
    public void PopLayer()
    {
        if (CurrentLayer == 0) return;
        RestoreHidden(CurrentLayer);
        CloseLayer(CurrentLayer);
        LayerEntry below = LayerStack.Pop();
        CurrentLayer = below.Layer;
        ElementBase = below.ElementBase;
        ModalOverlay.LayerOverlay = below.Overlay;
        if (Input.FocusedControl == null && below.Focused is { Listed: true } focused) Input.SetFocus(focused);
        Input.SkipNext();
        Input.InvalidateLayout();
    }

    /// <summary>Closes a modal layer, whether it is the open one or waits below others.</summary>
    public void CloseModalLayer(LayerId layer)
    {
        if (layer == CurrentLayer)
        {
            PopLayer();
            return;
        }
        if (!IsLayerWaiting(layer)) return;
        RestoreHidden(layer);
        CloseLayer(layer);
        RemoveLayerFromStack(layer);
    }

    /// <summary>Removes the controls of a layer.</summary>
    public void CloseLayer(LayerId layer)
    {
        RemoveWhere(c => c.LayerId == layer);
        if (layer == bannerLayer) bannerLayer = 0;
        if (layer == PopupLayer) popup = null;
    }

    /// <summary>Forgets a layer that waits below others.</summary>
    public void RemoveLayerFromStack(LayerId layer) => LayerStack = new(LayerStack.Where(e => e.Layer != layer).Reverse());

    /// <summary>Clears the screen for the next one.</summary>
    public void ClearAllControls()
    {
        Input.SetFocus(null);
        foreach (UiControl control in Controls) Forget(control);
        Controls.Clear();
        LayerStack.Clear();
        (CurrentLayer, ElementBase, HiddenDepth) = (0, default, 0);
        ModalOverlay.Active = ModalOverlay.LayerOverlay = false;
        ForgetNotices();
    }

    private bool IsLayerWaiting(LayerId layer)
    {
        foreach (LayerEntry entry in LayerStack)
            if (layer != 0 && entry.Layer == layer) return true;
        return false;
    }

    /// <summary>Shows again what a dialog had hidden.</summary>
    private void RestoreHidden(LayerId layer)
    {
        if (HiddenDepth == 0 || FindControlOfLayer(layer)?.Has(ControlFlags.HidesCovered) != true) return;
        HiddenDepth--;
        foreach (UiControl control in Controls) control.SetFlag(HiddenMark(HiddenDepth), false);
    }

    private static ControlFlags HiddenMark(int depth) => (ControlFlags)((ulong)ControlFlags.HiddenByDialog << depth);
}
