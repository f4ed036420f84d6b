namespace Lockwork.Game.Foundation;

/// <summary>Which part action, timer, control animation or web request a message is about.</summary>
public enum MessageSubId
{
    None = -1,
    Default = 0,

    // Part actions that have ended, and timers of the model scene
    OpeningAction = 1,
    ReadyAction = 2,
    HideRuleNodes = 4,
    /// <summary>The activity begins; until then parts don't move.</summary>
    ActivityStart = 5,
    Shot = 6,
    Undo = 7,
    ChamberStep = 8,
    CylinderSpin = 9,
    CylinderSettled = 11,
    AutomaticCycle = 12,
    RepeatShot = 16,
    HoldStarted = 18,
    HoldLoop = 19,
    HoldLoopEnded = 20,
    HoldEnded = 21,
    /// <summary>The old variant of a feature is taken back; the new one follows.</summary>
    VariantTakenBack = 22,
    TakenApart = 23,
    Assembled = 24,
    Introduction = 25,
    PressCutaway = 26,
    PressFoldOutMenu = 27,
    ErrorReport = 28,

    // Requests, animations and timers of the main screens
    ServerRequest = 31,
    DialogFadedOut = 32,
    RevealAnswer = 33,
    CountdownEnded = 34,
    Cocked = 35,
    RoundUsed = 36,

    // Online gallery of the paint workshop
    PublishDesign = 37,
    FetchDesign = 38,
    GalleryCommand = 39,
    PressReload = 40,

    // Pictures and texts from the web
    NewsPicture = 42,
    ViewerPicture = 43,
    Slideshow = 44,
    FeatureSwitched = 45,

    // A developer has moved the model and leaves it there
    PlacementSettled = 46,
    OffsetSettled = 47,
    TurnSettled = 48,
    MilestonesText = 49,
    SuggestionsText = 50,
    PlayerPictureSent = 51,

    // Reminders on the main screens
    RatingReminder = 52,
    KeepProfileReminder = 53,
}
