namespace Lockwork.Game.Scene;

// How many rounds there are, and what shows of them.
public partial class ModelScene
{
    /// <summary>From so many on they never end.</summary>
    public const int Unlimited = 1000;

    public int Rounds { get; set; }

    public void FillMagazine() { }

    /// <summary>Shows and hides what depends on the number of rounds.</summary>
    public void UpdateRoundNodes(bool log = false) { }

    public void UpdateRoundsLabel() { }

    /// <summary>For the label.</summary>
    public string GetRoundsText(int rounds) => "";

    /// <summary>Of the fire selector, or of what can be chosen in its place.</summary>
    public string GetSelectorCaption() => "";
}
