/*
 * Shows a dialog picture with a toggle at its right, near the lower edge. IsOn follows the toggle
 * once Build has made it, and gives the initial state before that.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A dialog's picture, with a choice below the text beside it.</summary>
internal sealed class OptionToggleRow(SpriteAtlas? atlas, DialogIcon icon, string caption, bool on) : ImageItem(atlas, (int)icon, 1, Color.White)
{
    private const int Indent = 5, ToggleHeight = 24;

    private UiControl? toggle;

    public bool IsOn => toggle?.Checked ?? on;

    public override void Build(LayerId layer)
    {
        base.Build(layer);
        UiManager gui = UiManager.Instance;
        // A picture 64 high puts the toggle at y = 40.
        toggle = gui.CreateToggle(ElementId.OptionToggle, (GetWidth() + Indent, GetHeight() - ToggleHeight, -1, -1), caption, on, DialogFrame.BodyColor, ControlFlags.Shadow, layer);
        toggle.Skin = gui.DefaultSkin;
    }
}
