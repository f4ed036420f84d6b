using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The windows of the main screens, and what their pages are laid out with.</summary>
public static partial class MainDialogs
{
    public static FeedList FeedListBox { get; private set; } = new();

    /// <summary>The item that the open piece of news is about.</summary>
    public static WeaponModel? AnnouncedItem { get; set; }

    public static AnnouncementEntry? GetSelectedNewsEntry() => null;

    public static void BuildNewsList(KeyValueArg answer) { }
    public static void ForgetNews() { }
    public static void ShowNewsListWindow() { }
    public static void ShowFeedWindow() { }
    public static void FeedChosen() { }

    /// <param name="moreWait">A second button leads to the next one.</param>
    public static void ShowNewsItem(AnnouncementEntry entry, bool moreWait = false) { }
    public static NewsButton NewsButtonAt(int button) => NewsButton.Close;
    public static void ShareNewsItem() { }
    public static void ForgetPicture() => ViewerPicture = null;
    public static void TakeNewsPicture(Texture? picture) { }

    /// <summary>Shown by itself, in a window.</summary>
    public static Texture? ViewerPicture { get; set; }

    public static void LoadNewsItems(string text, bool milestones) { }

    public static void ShowMilestoneWindow() { }
    public static void ApplyMilestoneAnswer(KeyValueArg answer) { }
    public static bool ClaimMilestone(ElementId button) => false;

    public static void ShowItemRowWindow() { }
    public static WeaponModel? FirstItemAt(int button) => null;
    public static void ShowItemPairWindow(int pair) { }
    public static void ShowLevelMessage() { }
    public static void ShowTextEntry() { }
    public static (string Text, bool Flag) TakeSuggestion() => ("", false);
    public static void ShowTextPage(string title, string bodyKey, string footerKey) { }
    public static void ShowLoginForm() { }
    public static (string Name, string Password) TakeLinkForm() => ("", "");
    public static void ShowAccountNotice() { }
    public static void ShowThreeChoiceNotice() { }
    public static void ShowDayColumns() => AppController.Instance?.ShowPendingGains();

    internal static void Reset() => FeedListBox = new();
}
