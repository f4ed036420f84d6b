using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Menus of buttons, and rows of texts that can be clicked.
public sealed partial class UiManager
{
    /// <summary>Below the last row that was built.</summary>
    public int MenuBottom { get; private set; }

    /// <param name="anchor">What x is: the left edge, the centre or the right edge.</param>
    public void BeginMenu(int x, int y, int buttonHeight, int rowStep, HorizontalAnchor anchor, uint layer) => throw new NotImplementedException();
    public void AddMenuEntry(ElementId element, string caption, ControlFlags flags) => throw new NotImplementedException();
    public MenuEntry[] GetMenuEntries() => throw new NotImplementedException();

    /// <param name="maximumHeight">What doesn't fit hides behind an entry of its own; 0 has room for all.</param>
    public UiControl[] BuildMenu(int minimumWidth, int maximumHeight = 0) => throw new NotImplementedException();

    public UiControl[] CreateButtonRow(int x, int y, int width, int height, HorizontalAnchor anchor, string[] captions, ElementId[]? elements,
        Color color, Color pressedColor, ControlFlags font, uint layer, int spacing) => throw new NotImplementedException();

    /// <summary>Leaves out captions without a link; null when none is left.</summary>
    public UiControl[]? CreateLinkRow(int x, int y, int width, HorizontalAnchor anchor, string[] captions, string[] links, ControlFlags font,
        Color color, Color pressedColor, uint layer) => throw new NotImplementedException();
}
