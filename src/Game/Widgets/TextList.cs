using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

/// <summary>A list of texts.</summary>
/// <param name="inset">Space to the left of each text.</param>
public class TextList(List<string> lines, int inset, ControlFlags flags) : ListBox
{
    public List<string> Lines { get; } = lines;
    public int Inset { get; } = inset;
    public ControlFlags ListFlags { get; } = flags;
}
