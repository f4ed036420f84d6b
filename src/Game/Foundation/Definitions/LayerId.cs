namespace Lockwork.Game.Foundation;

/// <summary>A group of controls that comes and goes together. Dialogs without a name of their own take the next free number.</summary>
public enum LayerId : uint
{
    /// <summary>The screen itself.</summary>
    Screen = 0,
    Header = 1002,
    SignIn = 1013,
    Settings = 1018,
    ColorPicker = 1029,
    ModeMenu = 1036,
    GroupingMenu = 1048,
    GestureHint = 1053,
    Music = 1065,
    ExtraTopics = 1066,
    Topics = 1068,
    Search = 1070,
}
