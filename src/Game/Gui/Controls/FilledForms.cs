namespace Lockwork.Game.Gui;

/// <summary>What the player has typed, ticked, chosen, scrolled to and marked by Tab in the open windows. It outlives their being made anew for another size.</summary>
internal sealed class FilledForms
{
    private readonly Dictionary<Place, (UiControl Control, float Scrolled)> filled = [];
    private readonly Place? focused;

    public FilledForms(UiManager gui)
    {
        foreach ((Place place, UiControl control) in Places(gui))
        {
            // Some lists move on to the new control.
            filled.Add(place, (control, control.Widget is ScrollPanel panel ? panel.ScrolledPart : 0));
            if (control == gui.Input.FocusedControl) focused = place;
        }
    }

    /// <summary>To the windows that are there again.</summary>
    public void GiveBack(UiManager gui)
    {
        foreach ((Place place, UiControl control) in Places(gui))
        {
            if (!filled.TryGetValue(place, out (UiControl Control, float) last) || last.Control == control) continue;
            UiControl before = last.Control;
            if (control.IsTextField && control.Text != before.Text)
            {
                control.Text = before.Text;
                GuiInput.TellTextChanged(control);
            }
            control.Checked = before.Checked;
            if (control.Widget is PointPadWidget pad && before.Widget is PointPadWidget picked) pad.TakeOver(picked);
            if (place == focused) gui.Input.SetFocus(control);
        }
        // A search has its rows only now. The browser finds its choice again by itself: its rows may be others.
        foreach ((Place place, UiControl control) in Places(gui))
        {
            if (!filled.TryGetValue(place, out (UiControl Control, float Scrolled) before)) continue;
            if (control.Widget is ListBox list and not ItemBrowserList && before.Control.Widget is ListBox { Selected: >= 0 and var row } && row < list.Count) list.Selected = row;
            if (control.Widget is ScrollPanel panel) panel.ScrolledPart = before.Scrolled;
        }
    }

    /// <summary>Controls get other ids each time, but those of a kind stand in the same order.</summary>
    private static List<(Place, UiControl)> Places(UiManager gui)
    {
        var places = new List<(Place, UiControl)>();
        var counts = new Dictionary<Place, int>();
        foreach (UiControl control in gui.Controls)
        {
            if (control.LayerId == 0 || !control.IsInteractive()) continue;
            // A dialog's layer without a name has another number each time.
            var layer = (LayerId)Math.Min((uint)control.LayerId, ushort.MaxValue);
            var first = new Place(layer, control.Kind, control.Widget?.GetType(), 0);
            int number = counts[first] = counts.GetValueOrDefault(first) + 1;
            places.Add((first with { Number = number }, control));
        }
        return places;
    }

    private readonly record struct Place(LayerId Layer, ControlKind Kind, Type? Widget, int Number);
}
