using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Which font the font bits of a flag word stand for.
public sealed partial class UiManager
{
    public FontSet FontSet { get; private set; }

    public void BuildFontTable() { }
    public void BuildAlternateFontTable() => throw new NotImplementedException();

    /// <summary>Null, and a logged line, when there is none.</summary>
    public BitmapFont? GetFont(ControlFlags flags) => throw new NotImplementedException();
}
