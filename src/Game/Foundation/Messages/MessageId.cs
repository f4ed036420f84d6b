namespace Lockwork.Game.Foundation;

/// <summary>What a message to a command module tells. Modules ignore what they don't know.</summary>
public enum MessageId
{
    // Cameras and moving parts
    CameraMoveDone = 6,
    NoRunsLeft = 10,
    RunFinished = 11,
    /// <summary>A message timer fired: the default of <c>MessageTimer</c>.</summary>
    TimerFired = 24,
    /// <summary>An entry of the message queue is due; the sub-id says which.</summary>
    QueuedTimer = 25,
    TriggerFrameCrossed = 27,

    // Dialogs and controls
    ListItemChosen = 65,
    DialogClosed = 66,
    TextEntered = 67,
    SignInEntered = 68,
    RunStep = 69,
    EmptySpacePressed = 70,
    EmptySpaceReleased = 71,
    StripSpriteTapped = 72,
    ControlTweenEnded = 73,
    /// <summary>A non-zero answer keeps the dialog open.</summary>
    DialogClosing = 74,
    ToggleChanged = 75,
    /// <summary>As <see cref="EmptySpaceReleased"/>, while a modal layer is open.</summary>
    ModalEmptySpaceReleased = 76,

    // Web and server
    WebRequestFinished = 77,
    WebRequestTimedOut = 78,
    AnswerAccepted = 79,
    AnswerRejected = 80,
    TransportFailed = 81,
    AnswerChecksFailed = 82,

    // Lists, typed text and keys
    SearchTextEntered = 85,
    RowDoubleClicked = 86,
    RowSelected = 87,
    TextTyped = 88,
    TouchKeyboardDone = 89,
    TextsChanged = 90,
    ReturnUnclaimed = 91,
    EscapeUnclaimed = 92,

    // Links and sliders
    LinkClicked = 93,
    SliderPressed = 94,
    SliderMoved = 95,
    SliderReleased = 96,

    // Scene, settings and screens
    NodeVisibilityChanged = 97,
    MusicSwitched = 98,
    SoundVolumeChanged = 99,
    CommandLinkClicked = 100,
    SettingsChanged = 101,
    BackRequested = 102,
    /// <summary>Escape is about to press the default button; a non-zero answer prevents it.</summary>
    EscapeOffered = 103,
    /// <summary>Return is about to press the default button; a non-zero answer prevents it.</summary>
    ReturnOffered = 104,
    RebuildRequested = 105,
    PictureSaved = 106,
}
