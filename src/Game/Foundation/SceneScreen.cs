namespace Lockwork.Game.Foundation;

/// <summary>A screen of the 3D view of a model.</summary>
public enum SceneScreen
{
    StartMenu = 7,
    FirstUseHelp = 8,
    ActivityIntro = 13,
    TakeApartView = 23,
    AssembleView = 28,
    SettingsPage = 33,
    ActivityFinished = 35,
    Results = 36,
    ActivityChooser = 42,
    WrongPartNotice = 48,
    ResumeCountdown = 82,
    CameraUnavailable = 85,
    CameraPermissionWait = 86,
}
