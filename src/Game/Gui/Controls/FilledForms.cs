namespace Lockwork.Game.Gui;

/// <summary>What the player has typed, ticked and chosen in the open windows. It outlives their being made anew for another size.</summary>
internal sealed class FilledForms
{
    private readonly Dictionary<Place, UiControl> filled = [];
    private readonly Place? focused;

    public FilledForms(UiManager gui)
    {
        foreach ((Place place, UiControl control) in Places(gui))
        {
            filled.Add(place, control);
            if (control == gui.Input.FocusedControl) focused = place;
        }
    }

    /// <summary>To the windows that are there again.</summary>
    public void GiveBack(UiManager gui)
    {
        foreach ((Place place, UiControl control) in Places(gui))
        {
            if (!filled.TryGetValue(place, out UiControl? before) || before == control || before.Kind != control.Kind) continue;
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
            if (control.Widget is ListBox list and not ItemBrowserList && filled.GetValueOrDefault(place)?.Widget is ListBox { Selected: >= 0 and var row }
                && row < list.Count) list.Selected = row;
    }

    /// <summary>Controls get other ids each time, but stand in the same order.</summary>
    private static List<(Place, UiControl)> Places(UiManager gui)
    {
        var places = new List<(Place, UiControl)>();
        foreach (UiControl control in gui.Controls)
            if (control.LayerId != 0 && (control.IsTextField || control.Kind == ControlKind.Toggle || control.Widget is ListBox or PointPadWidget))
                places.Add((new(control.LayerId, places.Count(other => other.Item2.LayerId == control.LayerId)), control));
        return places;
    }

    private readonly record struct Place(LayerId Layer, int Number);
}
