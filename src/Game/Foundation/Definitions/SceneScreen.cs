namespace Lockwork.Game.Foundation;

/// <summary>A screen, dialog or banner of the 3D view.</summary>
public enum SceneScreen
{
    None = 0,
    StartMenu = 7,
    FirstUseHelp = 8,
    ActivityIntro = 13,
    FirstHelpPage = 15,
    LastHelpPage = 19,
    TakeApartView = 23,
    AssembleView = 28,
    ConfirmRestart = 32,
    SettingsPage = 33,
    ConfirmLeave = 34,
    ActivityFinished = 35,
    Results = 36,
    ActivityChooser = 42,
    CalmRunExplained = 46,
    ConfirmHint = 47,
    WrongPartNotice = 48,
    CleanRunExplained = 50,
    Sharing = 51,
    ShareFinished = 52,
    ActivityLocked = 53,
    ChooserInformation = 54,

    // Paint workshop
    RenameZone = 56,
    ChooseDecal = 57,
    ChooseColour = 58,
    ConfirmOpenGallery = 60,
    TooManyZones = 61,
    PublishPreview = 62,
    NotPublishedYet = 63,
    GalleryRequest = 64,
    Publishing = 65,
    PublishNotice = 66,
    PublishQuestion = 67,
    GalleryError = 68,
    Published = 69,
    Gallery = 70,
    LoadingDesign = 72,
    DesignDetails = 74,
    LoadingDesignPicture = 75,

    // Checklist, comparison and drills
    Checklist = 76,
    RunEndedRepeat = 77,
    RunEnded = 78,
    ComparisonBusy = 79,
    /// <summary>Counts the seconds until a drill goes on after the start menu.</summary>
    ResumeCountdown = 82,

    // Live camera
    PictureSaved = 84,
    CameraUnavailable = 85,
    CameraPermissionWait = 86,
}
