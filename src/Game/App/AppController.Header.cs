namespace Lockwork.Game.App;

// The controller's buttons in the header, and the column at the left edge.
public partial class AppController
{
    public int HeaderRowHeight { get; private set; }
    public int HeaderRowTop { get; private set; }

    /// <summary>Every button of the header has them.</summary>
    public ControlFlags ControlFlags { get; private set; }

    /// <summary>How many items there are, and what they hold.</summary>
    public string CatalogueTotalText { get; private set; } = "";
    public int CatalogueTotalWidth { get; private set; }

    /// <param name="alpha">0 to 255.</param>
    public void BuildHeaderParts(int alpha) { }

    /// <param name="options">Bit 1: all four buttons.</param>
    public void DrawSideButtons(int x, LayerId layer, int options) { }

    public void UpdateSideButtonVisibility() { }
    public void UpdateCatalogueTotalText() { }
}
