using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

/// <summary>A list of texts with an icon each.</summary>
public class IconTextList(List<string> lines, List<AtlasSpriteIndex> icons, ControlFlags flags) : TextList(lines, 2, flags)
{
    public List<AtlasSpriteIndex> Icons { get; } = icons;
}
