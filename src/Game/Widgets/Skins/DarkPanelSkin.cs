using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A dark panel that can be pressed, engraved on all sides but the lower one.</summary>
public sealed class DarkPanelSkin : ControlSkin
{
    private const uint FillColor = 0xEE505050;
    private const int TextIndent = 4;

    private static readonly Color textColor = new(1, 0.627451f, 0);

    public override void DrawButton(ControlState state, UiControl control)
    {
        Rect rect = control.Rect;
        Gui.FillRectPacked(rect, FillColor);
        Gui.DrawBevelEdges(rect, BevelEdges.Top | BevelEdges.Left | BevelEdges.Right);
        Gui.DrawTextBlockInRect(rect with { X = rect.X + TextIndent }, control.TextBlock,
            state == ControlState.Normal ? Palette.White65 : textColor, control.Flags);
    }
}
