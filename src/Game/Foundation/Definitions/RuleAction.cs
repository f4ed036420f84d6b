namespace Lockwork.Game.Foundation;

/// <summary>
/// What a rule of a model description does when a moving part passes its frame. "Forward" and "Backward" rules ignore
/// the other direction.
/// </summary>
public enum RuleAction
{
    None = 0,

    // Visibility
    Show = 1,
    ShowForward = 2,
    ShowBackward = 3,
    ShowIfRemovable = 4,
    /// <summary>The target names a node and the number of rounds up to which it shows.</summary>
    RoundsAtMost = 5,
    /// <summary>The target names a node and the number of rounds from which it shows.</summary>
    RoundsAtLeast = 6,
    /// <summary>Shows with 1 round or more; the next 31 actions with 2 rounds, 3 rounds and so on.</summary>
    Rounds1 = 7,
    Rounds32 = 38,
    NotFull = 39,
    Switch = 40,
    SwitchForward = 41,
    SwitchBackward = 42,
    FirstVariant = 43,
    SwitchOrToggle = 44,
    SwitchOrShow = 45,
    ShowMarkers = 46,
    HideMarkers = 47,
    NextInSet = 48,

    // Sounds
    Sound = 49,
    SoundForward = 50,
    SoundBackward = 51,
    Shot = 52,
    SuppressedShot = 53,
    ClickForward = 54,
    ClickBackward = 55,

    // Firing
    Flash = 56,
    Keyword = 57,
    Cycle = 58,
    TurnCylinder = 59,
    Eject = 60,
    EjectSecond = 61,
    EjectSteady = 62,
    EjectSecondSteady = 63,
    PoseSlide = 64,

    // Looks
    SwapTexture = 65,
    SpinCylinder = 66,
    ScrollNode = 68,
    BorrowMesh = 69,
    ToggleMesh = 70,
    BorrowMeshForward = 71,
    BorrowMeshBackward = 72,
    RandomSound = 73,
    NextColour = 74,
    JoinAnimation = 75,
    LeaveAnimation = 76,
    NextInSecondSet = 77,
    SwapMaterial = 79,
    Xray = 80,
    Fling = 81,
    ScrollStrip = 82,

    // Modes, tags and scripts
    Mode = 83,
    /// <summary>Makes a node answer taps: the target names it and its tag.</summary>
    Tag = 84,
    Console = 85,
    HideFlash = 86,
    TagForward = 87,
    TagBackward = 88,
    LinkActions = 89,
    SetVariable = 90,
    CycleFramesForward = 91,
    CycleFramesBackward = 92,
    ConsoleForward = 93,
    ConsoleBackward = 94,
}
