using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

/// <summary>A marked-up text in a box.</summary>
public sealed class FramedContentWidget : UiWidget
{
    public RichTextRun[] Runs { get; set; } = [];
    public float MarginX { get; set; }
    public float MarginY { get; set; }
    public bool Background { get; set; }
    public bool AllowShadow { get; set; } = true;
}
