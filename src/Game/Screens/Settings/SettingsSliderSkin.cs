/*
 * Draws the check boxes and sliders of the settings and words the values of the two light sliders.
 * It keeps no state of its own: position, value, checked state and opacity come from the control
 * on each call, so one instance can serve many controls.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Check boxes and sliders of the settings, in steel and amber.</summary>
public sealed class SettingsSliderSkin : ControlSkin
{
    public const int BoxSize = 16, CaptionX = 23, ThumbWidth = 8, TrackHeight = 4;

    /// <summary>One serves all.</summary>
    public static readonly SettingsSliderSkin Instance = new();

    private SettingsSliderSkin() { }

    public override void DrawToggle(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        bool on = control.Checked, hot = control.IsUnderPointer();
        var box = new Rect(rect.X, rect.Y + 1, BoxSize, BoxSize);
        Gui.FillRect(box, control.WithControlAlpha(on ? Palette.Amber : Palette.Black50));
        Gui.DrawOutline(box, 1, control.WithControlAlpha(on ? Palette.Amber : hot ? Palette.White60 : Palette.White35));
        // The box is already filled with amber, so the state shows even when there is no atlas to
        // draw the tick from.
        if (on) AppController.Instance?.InterfaceAtlas?.DrawSpriteByName(box, SpriteNames.Check, control.WithControlAlpha(Palette.Black90));
        Gui.DrawTextBlockAt(rect.X + CaptionX, rect.Y, control.TextBlock, control.WithControlAlpha(on || hot ? Palette.White90 : Palette.White65), control.Flags);
    }

    public override void DrawSlider(ControlState state, UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        bool snaps = control.Has(ControlFlags.SnapToMiddle);
        float track = (int)(rect.Y + (rect.Height - TrackHeight) / 2);
        // A value from 0 to 100 moves the thumb's left edge over the width less the thumb, so it
        // stays inside the control. The filled bar ends at the thumb's centre. With X 0, width 108
        // and snapping, value 25 puts the thumb at 25 and fills from 29 to 54; at 50 the bar has
        // no length.
        float thumb = rect.X + control.Value / 100 * (rect.Width - ThumbWidth), from = snaps ? rect.X + rect.Width / 2 : rect.X, to = thumb + ThumbWidth / 2;
        Gui.FillRectXYWH(rect.X, track, rect.Width, TrackHeight, control.WithControlAlpha(Palette.White15));
        Gui.FillRectXYWH(MathF.Min(from, to), track, MathF.Abs(to - from), TrackHeight, control.WithControlAlpha(Palette.Amber90));
        if (snaps) Gui.FillRectXYWH((int)from, track - 4, 1, TrackHeight + 8, control.WithControlAlpha(Palette.White50));
        // A pressed slider stays lit when the pointer slips off it during a drag.
        bool hot = control.IsUnderPointer() || control == Gui.Input.PressedControl;
        Gui.FillRectXYWH(thumb, rect.Y, ThumbWidth, rect.Height, control.WithControlAlpha(hot ? Palette.Amber : Palette.White90));
        if (control == Gui.Input.PressedControl) DrawBubble(control, thumb);
    }

    /// <summary>
    /// The light sliders hold 0 to 100 as well, so LightPage converts that to kelvin or a factor
    /// first; a factor of 1.259 is cut to 125%.
    /// </summary>
    public override string FormatValue(UiControl control) => control.ElementId switch
    {
        ElementId.LightTemperature => string.Create(CultureInfo.InvariantCulture, $"{LightPage.KelvinOf(control.Value)} K"),
        ElementId.LightIntensity => string.Create(CultureInfo.InvariantCulture, $"{(int)(100 * LightPage.IntensityOf(control.Value))}%"),
        _ => base.FormatValue(control),
    };
}
