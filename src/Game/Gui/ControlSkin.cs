using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;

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

    public virtual void DrawButton(ControlState state, UiControl control) => throw new NotImplementedException();

    public virtual void DrawToggle(ControlState state, UiControl control) => throw new NotImplementedException();

    public virtual void DrawSlider(ControlState state, UiControl control) => throw new NotImplementedException();

    /// <summary>What the bubble above a moving slider says.</summary>
    public virtual string FormatValue(UiControl control) =>
        MathF.Round(control.Value).ToString("0", CultureInfo.InvariantCulture);
}
