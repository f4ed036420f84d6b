namespace Lockwork.Game.App;

// The newest items, at the right edge of the main screens.
public partial class AppController
{
    public int SidePanelWidth { get; private set; }
    public int SidePanelRows { get; private set; }

    /// <summary>The newest first.</summary>
    public List<WeaponModel> SidePanelItems { get; } = [];

    public void BuildSidePanel() { }
}
