namespace Lockwork.Game.App;

// What a finished run has brought.
public partial class AppController
{
    /// <summary>The text of the result's window.</summary>
    public string ResultSummary { get; private set; } = "";

    /// <summary>The last result has changed the rank; a screen says so once.</summary>
    public bool RankChanged { get; set; }

    /// <summary>Leaves the range and sends what was reached there.</summary>
    public void SubmitLevelResult() { }

    public void LeaveLevelScene() { }

    public void ApplyLevelResult(KeyValueArg answer) { }

    public void RequestItemStatistics(WeaponModel item) { }

    /// <summary>Opens the tutorial's item with its next task. False when the tutorial is past that.</summary>
    public bool StartTutorialItem() => false;
}
