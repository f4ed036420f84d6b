namespace Lockwork.Game.Model;

/// <summary>The quiz in which the player says to which of two firearms each part belongs. Until it is built there is no round.</summary>
public sealed class ModelComparison
{
    /// <summary>Parts of the round that are still to come.</summary>
    public int PartsLeft => 0;

    /// <summary>Parts of the whole round.</summary>
    public int OrderCount => 0;

    /// <summary>Seconds for which the last answer is called wrong.</summary>
    public float WrongTimer { get; set; }

    /// <summary>Seconds for which a life is called gained.</summary>
    public float LifeGainedTimer { get; set; }

    public void PreparePartList() { }

    public void UpdateComparison() { }

    /// <param name="side">0 for the left firearm, 1 for the right one.</param>
    public void SubmitGuess(int side) { }

    /// <summary>Moves the camera to where it sees both firearms.</summary>
    public void FitCamera() { }
}
