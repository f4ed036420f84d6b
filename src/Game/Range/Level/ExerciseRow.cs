namespace Lockwork.Game.ShootingRange;

/// <summary>One exercise of the menu, and what was reached in it during this visit. Numbers that count are masked.</summary>
public sealed class ExerciseRow(int scoreKey, int startKey, int best, int starts)
{
    private int bestVal = best ^ scoreKey, exirsisVal = starts ^ startKey;

    public int Best
    {
        get => bestVal ^ scoreKey;
        set => bestVal = value ^ scoreKey;
    }

    /// <summary>How often it was begun.</summary>
    public int Starts
    {
        get => exirsisVal ^ startKey;
        set => exirsisVal = value ^ startKey;
    }

    /// <summary>1 once the achievement is earned.</summary>
    public int achivFlag { get; set; }
}
