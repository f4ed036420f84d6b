/*
 * Lays the sliders and buttons of a photo studio over the model and carries out what is done with
 * them. BuildLightingPanel sets the sliders to where the camera's lights stand, MoveLight writes a
 * moved slider back to the lights, and HandleControl answers presses, with true when it took one.
 * The light values found at the first building stay in a static field until Reset, and the reset
 * button restores them. Folding only turns a flag and has the controls rebuilt; HideFolded then
 * acts on the flag.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Scene;

/// <summary>The photo studio: lights to move and pictures to take, when a setting asks for it.</summary>
public sealed class StudioPanel(ModelScene scene)
{
    /// <summary>
    /// Slider percent for one unit of intensity: an intensity of 2 stands at 25, and the full 100
    /// means 8. Building multiplies by it and MoveLight divides, so both must use the same value.
    /// </summary>
    private const float BrightestPercent = 12.5f;

    /// <summary>Below the pictures and the rounds at the top.</summary>
    private const int FirstRow = SceneHud.TopIcon + SceneHud.TopGap;

    private static readonly (float Yaw, float Pitch)[] presets = [(320, 25), (270, 0), (90, 0)];

    private static readonly (ElementId Element, string Caption)[] studioButtons =
    [
        (ElementId.FoldLighting, "studio_fold"), (ElementId.ResetLighting, "studio_reset"), (ElementId.CaptureCentre, "studio_centre"),
        (ElementId.CaptureAtlas, "studio_four"), (ElementId.CaptureScreen, "studio_screen"), (ElementId.StartAssembling, "studio_parts"),
        (ElementId.MirrorFloor, "studio_floor"), (ElementId.CameraPreset, "studio_side"), (ElementId.CaptureSize, "studio_frame"),
    ];

    /// <summary>Where the lights were when the panel opened first; null until then.</summary>
    private static LightState? lightDefaults;

    private int presetIndex;

    /// <summary>Nothing lies over the model but the button that brings all back.</summary>
    private bool isPanelFolded;

    private readonly record struct LightState(float Side, float Height, float Aim, float Key, float Fill, Color KeyColor, Color FillColor);

    internal static void Reset() => lightDefaults = null;

    internal void BuildLightingPanel()
    {
        if (!SettingsModule.ShowsCaptureFrame || ViewerCamera.Instance is not { MainLight: { } key, SecondLight: { } fill } view) return;
        // Taken only while there is nothing yet, so a later rebuild doesn't mistake lights the
        // user has moved for the defaults.
        lightDefaults ??= new(view.GetLightSidePercent(), view.GetLightHeightPercent(), view.GetLightAimPercent(), key.Intensity, fill.Intensity, key.Color, fill.Color);
        // For a width of 1280 the middle is 640 and half is 190. The left sliders then run from
        // 250 to 580, just short of the captions starting at 586, and the right ones from 690 to
        // 880 and from 930 to 1120. The rows of buttons also end at 1120.
        int middle = ScreenRenderer.ScreenWidth / 2, half = (middle - 260) / 2;
        // Up to the captions of the right column.
        int column = middle - 310;
        AddSlider(ElementId.LightSide, "studio_light_side", 250, FirstRow, column, view.GetLightSidePercent());
        AddSlider(ElementId.LightHeight, "studio_light_height", 250, FirstRow + 20, column, view.GetLightHeightPercent());
        AddSlider(ElementId.LightAim, "studio_light_aim", 250, FirstRow + 40, column, view.GetLightAimPercent());
        AddSlider(ElementId.KeyLightIntensity, "studio_key", middle + 50, FirstRow, half, key.Intensity * BrightestPercent);
        // The blue part alone gives the place of the slider, because MoveLight sets blue to
        // percent / 100 and derives green from the same number.
        AddSlider(ElementId.KeyLightColour, "", middle + half + 100, FirstRow, half, key.Color.B * 100);
        AddSlider(ElementId.FillLightIntensity, "studio_fill", middle + 50, FirstRow + 20, half, fill.Intensity * BrightestPercent);
        AddSlider(ElementId.FillLightColour, "", middle + half + 100, FirstRow + 20, half, fill.Color.B * 100);
        AddButtons(middle - 50, FirstRow + 40, middle + 2 * half + 100);
    }

    /// <summary>Each as wide as its caption, in as many rows as the window asks for.</summary>
    private static void AddButtons(int left, int y, int right)
    {
        float x = left;
        foreach ((ElementId element, string caption) in studioButtons)
        {
            UiControl button = UiManager.Instance.CreateButton(element, (x, y, -10, 20), caption, SceneHud.ButtonLook, LayerId.SceneHud);
            // The button is made first, as its width is known only then, and moved to the next row
            // if it sticks out. With limits of 590 and 1120, one from 1050 to 1130 moves to 590,
            // and the next starts at 672.
            if (button.Rect.Right > right) (button.Rect.X, button.Rect.Y) = (left, y += 22);
            x = button.Rect.Right + 2;
        }
    }

    /// <summary>After all else over the model was made.</summary>
    internal void HideFolded()
    {
        UiManager gui = UiManager.Instance;
        if (!isPanelFolded || gui.FindControl(ElementId.FoldLighting) is not { } button) return;
        // Locks everything and then frees the one button. The other way round it would be locked
        // too, and nothing could unfold the panel.
        gui.LockAllControls();
        button.LockCount = 0;
        string caption = gui.Translate("studio_unfold");
        (button.Rect.X, button.Rect.Width) = (0, gui.MeasureText(button.Flags, caption).X + 12);
        button.SetText(caption);
    }

    private static void AddSlider(ElementId element, string caption, int x, int y, int width, float percent)
    {
        UiManager gui = UiManager.Instance;
        // The label ends 4 before the slider. The colour sliders pass no caption, as they stand to
        // the right of the intensity they belong to.
        if (caption.Length > 0)
            gui.CreateLabel(ElementId.Automatic, (x - 104, y, 100, SceneHud.LabelHeight), caption, Palette.White, ControlFlags.Right | ControlFlags.Shadow, LayerId.SceneHud);
        gui.CreateSlider(element, (x, y, width, SceneHud.LabelHeight), 8, 8, Math.Clamp(percent, 0, 100), Palette.White60, Palette.White75, Palette.Amber, layer: LayerId.SceneHud);
    }

    internal bool HandleControl(ElementId element)
    {
        if (scene.Backdrop.NudgeModel(element)) return true;
        switch (element)
        {
            case ElementId.FoldLighting:
                isPanelFolded = !isPanelFolded;
                scene.Hud.Rebuild();
                return true;
            // Without stored defaults or without both lights this case doesn't apply, and the
            // press is reported as not handled.
            case ElementId.ResetLighting when lightDefaults is { } lights && ViewerCamera.Instance is { MainLight: { } key, SecondLight: { } fill } view:
                view.SetLightSidePercent(lights.Side);
                view.SetLightHeightPercent(lights.Height);
                view.SetLightAimPercent(lights.Aim);
                (key.Intensity, fill.Intensity, key.Color, fill.Color) = (lights.Key, lights.Fill, lights.KeyColor, lights.FillColor);
                // The sliders take their places from the lights only when they are built, so the
                // restored values need a rebuild to show.
                scene.Hud.Rebuild();
                return true;
            case ElementId.CaptureCentre or ElementId.CaptureAtlas or ElementId.CaptureScreen:
                scene.Looks.StartCapture(element);
                return true;
            case ElementId.StartAssembling:
                scene.Windows.BeginActivity(SceneActivity.Assemble);
                return true;
            case ElementId.MirrorFloor:
                scene.Looks.PlaceMirrorFloor();
                return true;
            case ElementId.CameraPreset when ViewerCamera.Instance is { Orbit: var orbit }:
                (float yaw, float pitch) = presets[presetIndex];
                // Counts presses, not where the camera stands: the three views follow each other
                // as 0, 1, 2 and 0 again, even if the camera was turned by hand in between. Target
                // and distance are kept.
                presetIndex = (presetIndex + 1) % presets.Length;
                orbit.MoveTo(orbit.Target, orbit.Distance, 0, new Vector2(yaw, pitch));
                return true;
            case ElementId.CaptureSize:
                SceneLooks.ToggleCaptureFrame();
                return true;
            default:
                return false;
        }
    }

    /// <summary>False for a slider that has nothing to do with light.</summary>
    internal static bool MoveLight(ElementId element)
    {
        // Also false when the slider or one of the two lights isn't there.
        if (UiManager.Instance.FindControl(element) is not { Kind: ControlKind.Slider } slider
            || ViewerCamera.Instance is not { MainLight: { } key, SecondLight: { } fill } view) return false;
        float percent = slider.Value;
        switch (element)
        {
            case ElementId.LightSide:
                view.SetLightSidePercent(percent);
                return true;
            case ElementId.LightHeight:
                view.SetLightHeightPercent(percent);
                return true;
            case ElementId.LightAim:
                view.SetLightAimPercent(percent);
                return true;
            case ElementId.KeyLightIntensity or ElementId.FillLightIntensity:
                (element == ElementId.KeyLightIntensity ? key : fill).Intensity = percent / BrightestPercent;
                return true;
            case ElementId.KeyLightColour or ElementId.FillLightColour:
                Light light = element == ElementId.KeyLightColour ? key : fill;
                // Runs from a deep yellow at 0 to white at 100, with red always full: 50 gives (1,
                // 0.875, 0.5).
                light.Color = new(1, 0.75f + 0.25f * percent / 100, percent / 100);
                return true;
            default:
                return false;
        }
    }
}
