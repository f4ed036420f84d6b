namespace Lockwork.Game.Foundation;

/// <summary>Something a player achieves once. The first 44 are bits of the profile.</summary>
public enum AchievementKind
{
    /// <summary>All reward tasks are done and the reward is claimed.</summary>
    Supporter = 0,

    // Every activity of one model; clean runs
    AllRounder = 1,
    NoHints = 2,
    NoMistakes = 3,

    // Models
    FirstModel = 4,
    FiveModels = 5,
    SixModels = 6,
    SevenModels = 7,
    AllModels = 8,

    // Points and days
    ThousandPoints = 9,
    TenThousandPoints = 10,
    HundredThousandPoints = 11,
    WeekInARow = 12,
    MonthInARow = 13,

    // Friends, quiz and paint
    FirstFriend = 14,
    TenFriends = 15,
    TenAnswers = 16,
    TwentyAnswers = 17,
    FiftyAnswers = 18,
    FirstDesign = 19,
    PublishedDesign = 20,
    PopularDesign = 21,

    // Comparison
    FirstComparison = 22,
    AllPairsOfAWeek = 23,
    NoLifeLost = 24,

    // Drills and the range
    TimingDrill = 25,
    TimingMaster = 26,
    FirstExercise = 27,
    PerfectExercise = 28,
    AllExercises = 29,

    // The first time of each activity
    Disassembled = 30,
    Assembled = 31,
    Operated = 32,
    Stripped = 33,
    TimedStrip = 34,

    // Results of one model
    CompleteModel = 35,
    PartsInFlight = 36,
    FourCompleteModels = 37,
    QuickHands = 38,

    // Leaderboard and level
    FirstPlace = 39,
    TopTen = 40,
    BestOfTheDay = 41,
    FifthLevel = 42,
    HighestLevel = 43,

    /// <summary>Nothing is achieved.</summary>
    None = 44,
}
