/*
 * Tells requests and their answers apart by explicitly assigned numbers. The numbers have gaps, so
 * members can be moved or added without shifting another's value; None is 0, which an unset field
 * of this type also holds.
 */
namespace Lockwork.Game.Foundation;

/// <summary>What is asked of the server; its answer carries the same kind.</summary>
public enum ServerRequestKind
{
    None = 0,
    AccountLogin = 1,
    GameServicesLogin = 2,
    OpenItem = 3,
    SceneClosed = 18,
    ItemLeaderboard = 20,
    DatedRecords = 21,
    OtherProfile = 26,
    InformationTopics = 27,
    BuyVariant = 31,
    Profile = 35,
    NewsSeen = 37,
    TutorialStep = 43,
    TutorialSkip = 44,
    CountdownFinished = 49,
    GameServicesToken = 53,
    ModelOpened = 64,
    Heartbeat = 68,
    AnnouncementQuery = 74,
    NewsQuery = 75,
    ClockWentBack = 85,
    FriendsUpdate = 91,
    TimedActionFinished = 95,
    OpenedFromNotification = 96,
    NewAccount = 101,
    StoredLogin = 102,
}
