namespace Lockwork.Game.Foundation;

/// <summary>What is asked of the server; the answer carries the same kind. Sent as its decimal number.</summary>
public enum ServerRequestKind
{
    None = 0,

    // Signing in and opening a model
    AccountLogin = 1,
    GameServicesLogin = 2,
    OpenItem = 3,

    // Developer's commands
    GrantAllItems = 4,
    GrantItem = 5,
    GrantPoints = 6,
    GrantCurrency = 7,
    FinishItem = 8,
    SecondsUntilRefill = 9,
    RefillRate = 10,
    AdminValues = 12,
    PublishVersion = 14,
    ShowItem = 15,
    HideItem = 16,
    ItemReport = 17,
    SceneClosed = 18,
    ItemLeaderboard = 20,
    DatedRecords = 21,
    SettingsReport = 22,
    SwitchAccount = 24,

    // Profile, results and purchases
    ItemStatistics = 25,
    Profile = 26,
    News = 27,
    ActivityResult = 28,
    RangeResult = 29,
    ChecklistResult = 30,
    BuyVariant = 31,
    BuyUnlock = 32,
    AddFriend = 33,
    RemoveFriend = 34,
    /// <summary>Another player's collection, or the own one again.</summary>
    VisitPlayer = 35,
    ItemGuide = 36,
    NewsSeen = 37,
    AccountNotice = 38,
    CreateAccount = 39,
    RedeemCode = 40,
    OpenRange = 41,
    FriendList = 42,
    TutorialStep = 43,
    TutorialSkip = 44,
    RestartTutorial = 45,
    ClaimReward = 46,

    // Quiz
    StartQuiz = 47,
    QuizStarted = 48,
    QuizResult = 49,
    DialogValues = 52,
    GameServicesToken = 53,

    // Sent in the background
    Rights = 60,
    ItemRecords = 63,
    ModelOpened = 64,
    ActivityLog = 65,
    PaintJobs = 66,
    Heartbeat = 68,
    StoredResultsSent = 69,
    SkipQuizWait = 72,

    // News, messages and the account
    Feed = 73,
    AnnouncementQuery = 74,
    NewsQuery = 75,
    SuggestItem = 76,
    Message = 77,
    ResetProfile = 78,
    CheckAccount = 79,
    LinkAccount = 80,
    LeaveAccount = 81,
    Favourites = 82,
    LockSetting = 83,
    FirstNoticeSeen = 84,
    ClockWentBack = 85,

    // Comparison of two models
    Comparison = 86,
    SkipPart = 87,
    ComparisonResult = 88,
    ClearSkippedParts = 89,
    FriendsUpdate = 91,
    TakeFirstItem = 92,
    RedeemBonus = 93,
    Refresh = 94,
    ActionFinished = 95,
    OpenedFromNotification = 96,
    FindOtherProfiles = 97,
    MergeProfiles = 98,
    CheckReward = 99,
    ModelPaths = 100,

    // Accounts
    NewGuest = 101,
    StoredLogin = 102,
    KeepProfile = 103,
    KeepProfileWithPlatform = 104,
    KeepProfileWithName = 105,
    ModelPlacement = 107,
    TermsAccepted = 109,
    ActionStarted = 110,
}
