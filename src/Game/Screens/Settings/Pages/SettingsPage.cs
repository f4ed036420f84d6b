using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>What stands beside one tab of the settings' window.</summary>
internal abstract class SettingsPage
{
    protected const LayerId Layer = LayerId.Settings;

    /// <summary>Where pages begin, beside the tabs. GUI units, as all here.</summary>
    protected const int Left = 120;
    protected const int RowStep = 36, SliderStep = 70, SliderBelow = 30;

    private const int RowHeight = 18, Between = 8;

    protected static UiManager Gui => UiManager.Instance;

    /// <param name="width">Of the window's content, tabs included.</param>
    /// <param name="height">Of all tabs.</param>
    public abstract void Build(int width, int height);

    /// <summary>Takes over what the player has set, and tells what of it is new.</summary>
    public abstract SettingsChange Apply();

    /// <summary>A box was ticked or cleared.</summary>
    public virtual void ToggleChanged() { }

    /// <summary>A slider that counts at once has been moved.</summary>
    public virtual SettingsChange SliderMoved(ElementId slider, float value) => SettingsChange.None;

    protected static UiControl Toggle(int x, int y, int width, string caption, ConsoleVariable setting)
    {
        UiControl toggle = Gui.CreateToggle(ElementId.Automatic, (x, y, width - Between, RowHeight), caption, setting.GetBool(), Palette.White, ControlFlags.Shadow, Layer);
        toggle.Skin = SettingsSliderSkin.Instance;
        return toggle;
    }

    protected static UiControl Heading(int x, int y, string text) =>
        Gui.CreateLabel(ElementId.Automatic, x, y, text, Palette.White90, ControlFlags.Shadow | ControlFlags.Bold, Layer);

    protected static UiControl Slider(ElementId id, int y, int width, float value, bool snaps = false)
    {
        UiControl slider = Gui.CreateSlider(id, (Left, y, width, RowHeight), SettingsSliderSkin.ThumbWidth, SettingsSliderSkin.TrackHeight, value,
            Palette.White, Palette.White, Palette.White, snaps ? ControlFlags.SnapToMiddle : ControlFlags.None, Layer);
        slider.Skin = SettingsSliderSkin.Instance;
        return slider;
    }

    /// <summary>Stores a box's setting; the change if it is another than before.</summary>
    protected static SettingsChange Take(UiControl toggle, ConsoleVariable setting, SettingsChange change)
    {
        if (toggle.Checked == setting.GetBool()) return SettingsChange.None;
        setting.SetFromText(toggle.Checked ? ConsoleVariable.On : ConsoleVariable.Off, store: true);
        return change;
    }

    /// <summary>The same for a slider.</summary>
    protected static SettingsChange Take(float value, ConsoleVariable setting, SettingsChange change)
    {
        float before = setting.Type == ConsoleVariableType.Int ? setting.GetInt() : setting.GetFloat();
        if (MathF.Abs(value - before) < 0.001f) return SettingsChange.None;
        setting.SetFromText(value.ToString(CultureInfo.InvariantCulture), store: true);
        return change;
    }
}
