namespace Lockwork.Game.Foundation;

/// <summary>A group of controls that comes and goes together. Dialogs without a name of their own take the next free number.</summary>
public enum LayerId : uint
{
    /// <summary>The screen itself.</summary>
    Screen = 0,
    Header = 1002,
    /// <summary>The tiles of the catalogue map, and the lines between them.</summary>
    Map = 1003,
    VisitedPlayer = Map,
    Leaderboard = 1004,
    Records = 1005,
    BottomBar = 1006,
    /// <summary>The two long texts of an item's page.</summary>
    PagePanels = 1007,
    ItemPopup = 1011,
    SignIn = 1013,
    AddFriend = 1014,
    Settings = 1018,
    ActivityChooser = 1019,
    SceneMenu = 1020,
    /// <summary>Buttons and texts over the open model.</summary>
    SceneHud = 1021,
    ItemNotice = 1024,
    ItemPage = 1025,
    ColorPicker = 1029,
    /// <summary>An item's page, but for what can be exchanged on it.</summary>
    Page = 1034,
    PageText = 1035,
    ModeMenu = 1036,
    Picker = 1037,
    NewsEntry = 1041,
    NewsList = 1042,
    RecordList = 1043,
    Milestones = 1044,
    SuggestItem = 1045,
    LinkAccount = 1046,
    SidePanel = 1047,
    GroupingMenu = 1048,
    DailyPairs = 1051,
    ItemPair = 1052,
    GestureHint = 1053,
    SceneHint = 1054,
    FirstItems = 1056,
    WatchDrills = 1057,
    PointsToast = 1058,
    ProfileMenu = 1060,
    Density = 1061,
    LanguageChooser = 1064,
    Music = 1065,
    ExtraTopics = 1066,
    Terms = 1067,
    Topics = 1068,
    Search = 1070,
    FilesToast = 1071,
}
