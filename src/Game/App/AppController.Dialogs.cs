namespace Lockwork.Game.App;

// What the dialogs show beside their own words. Whoever opens one fills it in first.
public partial class AppController
{
    /// <summary>The item whose notice is shown next.</summary>
    public WeaponModel? NoticeItem { get; set; }

    /// <summary>The statistic of the selected item that is explained.</summary>
    public int StatRow { get; set; }

    /// <summary>How often one was explained since the tutorial asks for some.</summary>
    public int StatViews { get; set; }
}
