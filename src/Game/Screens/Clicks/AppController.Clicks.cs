namespace Lockwork.Game.App;

// What a click on a control of the main screens does.
public partial class AppController
{
    public ItemRequestTopic LeaderboardTopic { get; set; }
    public ItemRequestChoice LeaderboardChoice { get; set; }
    public ListRequestScope RecordScope { get; set; }
    public ListRequestFilter RecordFilter { get; set; }

    /// <param name="argument">What came with the click.</param>
    /// <param name="flags">Bits 0 and 1 are handed on to the server when the profile is asked for.</param>
    public void HandleControl(ElementId element, ActivationKind kind, int argument = 0, uint flags = 0) { }

    /// <summary>Asks for the best runs with the selected item.</summary>
    public void RequestItemLeaderboard() { }

    /// <summary>Asks for the dated records.</summary>
    /// <param name="first">From the first place on, not from the player's own.</param>
    public void RequestRecordList(bool first) { }

    /// <summary>The language has changed: translates anew what is kept.</summary>
    public void RebuildTexts() { }
}
