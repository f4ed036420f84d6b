namespace Lockwork.Game.Screens;

/// <summary>The windows of the main screens, and what their pages are laid out with.</summary>
public static partial class MainDialogs
{
    public static AnnouncementEntry? GetSelectedNewsEntry() => null;

    public static void BuildNewsList(KeyValueArg answer) { }
    public static void ShowNewsListWindow() { }
    public static void ShowFeedWindow() { }

    /// <param name="moreWait">A second button leads to the next one.</param>
    public static void ShowNewsItem(AnnouncementEntry entry, bool moreWait = false) { }

    public static void ShowMilestoneWindow() { }
    public static void ShowItemRowWindow() { }
    public static void ShowItemPairWindow(int pair) { }
    public static void ShowLevelMessage() { }
    public static void ShowTextEntry() { }
    public static void ShowTextPage(string title, string bodyKey, string footerKey) { }
    public static void ShowLoginForm() { }
    public static void ShowAccountNotice() { }
    public static void ShowThreeChoiceNotice() { }
    public static void ShowDayColumns() { }
}
