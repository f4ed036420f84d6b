namespace Lockwork.Game.App;

// The windows with results of many runs.
public partial class AppController
{
    /// <summary>The row that is selected again after the window was built anew; -1 for none.</summary>
    public int ListRowIndex { get; set; } = -1;

    /// <summary>Lights the buttons of what the open list shows.</summary>
    public void RefreshListOptions() { }
}
