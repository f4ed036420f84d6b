namespace Lockwork.Game.Scene;

// Two signs that a run may keep to its end: it is clean without a hint or a mistake, and calm without haste.
public partial class RunRecord
{
    internal bool IsCleanRun() => HintsUsed.Get() == 0 && BlockedPartTaps.Get() == 0;

    /// <summary>Few taps were made while parts moved, and no hint was used.</summary>
    public bool IsBelowTapWarning() => TapsWhileMoving.Get() < GameDefs.TapWarningLimit && HintsUsed.Get() == 0;

    /// <summary>Counts only once the limit is reached.</summary>
    public int GetHastyTaps() => TapsWhileMoving.Get() >= GameDefs.TapWarningLimit ? TapsWhileMoving.Get() : 0;

    internal void NoteHint() => Count(HintsUsed);

    /// <summary>A part was chosen that couldn't move.</summary>
    internal void NoteBlockedTap() => Count(BlockedPartTaps);

    internal void NoteTapWhileMoving() => Count(TapsWhileMoving);

    /// <summary>The player sees it when that costs a sign.</summary>
    private void Count(ProtectedInt mistakes)
    {
        bool wasClean = IsCleanRun(), wasCalm = IsBelowTapWarning();
        mistakes.Add(1);
        if (wasClean && !IsCleanRun()) DrillHud.FlashBadge(ElementId.CleanRunBadge);
        if (wasCalm && !IsBelowTapWarning()) DrillHud.FlashBadge(ElementId.CalmRunBadge);
    }
}
