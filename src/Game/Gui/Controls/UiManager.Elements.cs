using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Reading and changing controls by their ids, for those who don't keep them. What isn't there is left alone.
public sealed partial class UiManager
{
    public Rect GetControlRect(ElementId element) => FindControl(element)?.Rect ?? default;

    public string GetControlText(ElementId element) => FindControl(element)?.Text ?? "";

    /// <summary>0 when there is no such control.</summary>
    public int ControlTextWidth(ElementId element) =>
        FindControl(element) is { } control ? (int)MeasureText(control.Flags, control.Text).X : 0;

    /// <summary>Magenta when there is no such control.</summary>
    public Color GetControlColor(ElementId element) => FindControl(element)?.GetColor() ?? new Color(1, 0, 1);

    public bool IsControlVisible(ElementId element) => FindControl(element)?.IsVisible() ?? false;

    public bool IsControlEnabled(ElementId element) => FindControl(element)?.IsEnabled() ?? false;

    public bool IsControlChecked(ElementId element) => FindControl(element)?.Checked ?? false;

    public void SetControlText(ElementId element, string text) => FindControl(element)?.SetText(text);

    public void SetControlPosition(ElementId element, float x, float y)
    {
        if (FindControl(element) is { } control) Place(control, control.Rect with { X = x, Y = y });
    }

    public void MoveControlBy(ElementId element, float dx, float dy)
    {
        if (FindControl(element) is { } control)
            Place(control, control.Rect with { X = control.Rect.X + dx, Y = control.Rect.Y + dy });
    }

    public void SetControlRect(ElementId element, float x, float y, float width, float height)
    {
        if (FindControl(element) is { } control) Place(control, new Rect(x, y, width, height));
    }

    /// <summary>Says whether there is such a control.</summary>
    public bool SetControlVisible(ElementId element, bool visible)
    {
        UiControl? control = FindControl(element);
        control?.SetVisible(visible);
        return control != null;
    }

    public void SetControlEnabled(ElementId element, bool enabled) => FindControl(element)?.SetDisabled(!enabled);

    public void SetControlEnabledColored(ElementId element, bool enabled, Color enabledColor, Color disabledColor)
    {
        SetControlEnabled(element, enabled);
        SetControlColor(element, enabled ? enabledColor : disabledColor);
    }

    public void SetControlColor(ElementId element, Color color)
    {
        if (FindControl(element) is { } control) control.Color = color;
    }

    public void SetControlColorPacked(ElementId element, uint color) => SetControlColor(element, Color.FromPacked(color));

    public void SetControlColors(ElementId element, Color color, Color highlight)
    {
        if (FindControl(element) is not { } control) return;
        control.Color = color;
        control.HighlightColor = highlight;
    }

    public void SetControlChecked(ElementId element, bool isChecked)
    {
        if (FindControl(element) is { } control) control.Checked = isChecked;
    }

    public void SetControlFlags(ElementId element, ControlFlags flags, bool on)
    {
        FindControl(element)?.SetFlag(flags, on);
        Input.InvalidateLayout();
    }

    public void SetSpriteIndex(ElementId element, int index)
    {
        if (FindControl(element) is { } control) control.SpriteIndex = index;
    }

    public void SetSpriteByName(ElementId element, string sprite)
    {
        if (FindControl(element) is { } control) control.SpriteIndex = control.Atlas?.FindSprite(sprite) ?? -1;
    }

    public void SetRichText(ElementId element, string text, EmptyHandler? style = null, bool trusted = false)
    {
        if (FindControl(element)?.Widget is Widgets.RichTextWidget widget) widget.SetText(text, style, trusted);
    }

    private void Place(UiControl control, Rect rect)
    {
        control.Rect = rect;
        Input.InvalidateLayout();
    }
}
