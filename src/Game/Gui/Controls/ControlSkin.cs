using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>Paints buttons, toggles and sliders. This one is the plain look; the program's themes derive from it.</summary>
public class ControlSkin
{
    protected static UiManager Gui => UiManager.Instance;

    public void DrawControl(ControlState state, UiControl control)
    {
        switch (control.Kind)
        {
            case ControlKind.Button: DrawButton(state, control); break;
            case ControlKind.Toggle: DrawToggle(state, control); break;
            case ControlKind.Slider: DrawSlider(state, control); break;
        }
    }

    public virtual void DrawButton(ControlState state, UiControl control)
    {
        Color color = control.GetColor(), black = Color.Black with { A = color.A };
        bool pressed = state == ControlState.Pressed;
        Gui.FillRect(control.Rect, pressed ? black : color);
        Gui.DrawTextBlockInRect(control.Rect, control.TextBlock, pressed ? color : black, control.Flags);
    }

    public virtual void DrawToggle(ControlState state, UiControl control)
    {
        bool hot = control == Gui.Input.HotControl;
        bool shown = hot && control.IsUnderPointer() ? control.CheckedByClick : control.Checked;
        if (control.Has(ControlFlags.Tab)) DrawTab(control, shown);
        else DrawCheckBox(state, control, shown, hot);
    }

    public virtual void DrawSlider(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        Color color = control.GetColorFor(state);
        int trackY = (int)(rect.Y + (rect.Height - control.TrackHeight) * 0.5f);
        Gui.DrawOutlineXYWH(rect.X, trackY, rect.Width, control.TrackHeight, 1, color);
        if (control.Has(ControlFlags.SnapToMiddle))
            Gui.FillRectXYWH((int)(rect.X + rect.Width * 0.5f), trackY - 2, 1, control.TrackHeight + 5, color);
        float thumbX = rect.X + control.Value * (rect.Width - control.ThumbWidth) * 0.01f;
        Gui.FillRectXYWH(thumbX, rect.Y, control.ThumbWidth, rect.Height, color);
        if (control == Gui.Input.PressedControl) DrawBubble(control, thumbX);
    }

    /// <summary>What the bubble above a moving slider says.</summary>
    public virtual string FormatValue(UiControl control) =>
        MathF.Round(control.Value).ToString("0", CultureInfo.InvariantCulture);

    private static void DrawTab(UiControl control, bool shown)
    {
        Color color = control.GetColor();
        if (shown) Gui.FillRect(control.Rect, color);
        else Gui.DrawOutline(control.Rect, 1, color);
        Gui.DrawTextBlockInRect(control.Rect, control.TextBlock, shown ? Color.Black : color, control.Flags | ControlFlags.Centre);
    }

    private static void DrawCheckBox(ControlState state, UiControl control, bool shown, bool hot)
    {
        ref readonly Rect rect = ref control.Rect;
        int size = (int)rect.Height - 3;
        float x = rect.X + (control.Flags & ControlFlags.AlignMask) switch
        {
            ControlFlags.Right => rect.Width - size,
            ControlFlags.Centre => (int)(rect.Width - size) / 2,
            _ => 0,
        };
        Color color = control.GetColor();
        Color frame = state == ControlState.Normal ? color.WithAlphaScale(0.75f) : color;
        var box = new Rect(x, rect.Y + 1, size, size);
        Gui.DrawOutline(box, 1, frame);
        Rect inner = box.InflateBy(-6);
        if (shown) Gui.FillRect(inner, frame);
        else if (hot) Gui.FillRect(inner, color.WithAlphaScale(0.5f));
        Gui.DrawTextBlockAt((int)(x + size + 3), (int)rect.Y, control.TextBlock, color, control.Flags);
    }

    protected void DrawBubble(UiControl control, float thumbX)
    {
        string text = FormatValue(control);
        Vector2 size = Gui.MeasureText(ControlFlags.None, text);
        int width = (int)size.X + 8;
        var bubble = new Rect(thumbX - width / 2 + control.ThumbWidth / 2, control.Rect.Y - 50, width, 22);
        Gui.FillRect(bubble, Palette.Black90);
        Gui.DrawOutline(bubble, 1, Palette.Yellow50);
        Gui.DrawText(bubble, text, Palette.Yellow, ControlFlags.Centred);
    }
}
