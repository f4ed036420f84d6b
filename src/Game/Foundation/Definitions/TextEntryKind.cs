namespace Lockwork.Game.Foundation;

/// <summary>A notice that waits until the main screens have time for it.</summary>
public enum TextEntryKind
{
    None = 0,
    StoredResults = 1,
    WeekProgress = 2,
    Announcements = 3,
    TutorialHint = 4,
    RatingRequest = 5,
    DensityHint = 6,
    TermsOfUse = 7,
    OpenCatalogue = 8,
}
