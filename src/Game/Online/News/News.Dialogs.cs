/*
 * Says what follows the buttons of the news, wish and letter dialogs. Pending announcements are
 * worked through from the front of Announcements, one dialog after another, until the list is
 * empty or the player closes it or takes an action. A wish is checked here before the server is
 * asked to count it.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// News, wishes, and letters to the makers.
public sealed partial class News
{
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.PendingNews, Do(AnnouncementRead)),
        Always(ScreenId.NewsEntry, Do(NewsRead)),
        Always(ScreenId.Feed, Way.Back, Do(_ => MainDialogs.FeedListBox.OpenChosen())),
        Always(ScreenId.Picture, Do(_ => MainDialogs.ForgetPicture()), Way.Back),
        new(ScreenId.SuggestItem, (1, [Way.Back, Do(SendSuggestion)])),
        Always(ScreenId.MessageSent, Way.Back, Do(_ => InfoTopicsPage.Instance.ClearMessage())),
        Always(ScreenId.WeekProgress, Way.Back, Do(ShowQueuedMessages)),
    ];

    /// <summary>Opens the form for letters, with a few words in it.</summary>
    internal Way WriteToUs(MessageForm form) => Way.Do(app =>
    {
        // The form is filled first, so that the screen opens with its words in place.
        InfoTopicsPage.Instance.WriteMessage(form);
        app.PushScreenWithTransition(ScreenId.Information);
    });

    private void AnnouncementRead()
    {
        if (Announcements.Count == 0)
        {
            app.Back();
            return;
        }
        AnnouncementEntry entry = Announcements[0];
        // An announced item counts as Next whichever button was pressed. The button is read before
        // HandleNewsItem and the screen changes below.
        NewsButton button = entry.RowKind == AnnouncementField.Item ? NewsButton.Next : MainDialogs.NewsButtonAt(app.PressedButton);
        HandleNewsItem(entry);
        // The count is taken anew after HandleNewsItem; if entries remain, the same dialog is
        // forced to show again with the one now in front.
        if (button == NewsButton.Next && Announcements.Count > 0)
        {
            app.ShowScreen(ScreenId.PendingNews, force: true);
            return;
        }
        // Close drops the announcements that still wait, not just this one.
        if (button == NewsButton.Close) Announcements.Clear();
        app.Back();
        // Runs after Back, so what the action opens isn't closed again. Queued messages stay back
        // in that case.
        if (button == NewsButton.Action) entry.Execute();
        else ShowQueuedMessages();
    }

    private void NewsRead()
    {
        app.Back();
        // Anything but button 0 just closes, as does an entry that has no action.
        if (app.PressedButton != 0 || MainDialogs.GetSelectedNewsEntry() is not { Kind: not AnnouncementKind.None } entry) return;
        if (Gui.CurrentLayer == LayerId.NewsList) Gui.PopLayer();
        entry.Execute();
    }

    /// <summary>A firearm that the player would like to see.</summary>
    private void SendSuggestion()
    {
        (string text, bool flag) = MainDialogs.TakeSuggestion();
        // The dialog's row has already gone back, so an empty wish needs the form pushed again.
        if (text.Length == 0) app.PushScreen(ScreenId.SuggestItem);
        else if (app.Profile.ThirdCounter < GameDefs.SuggestionPrice) app.PushScreen(ScreenId.TooLittleCurrency, "too_little_for_wish");
        else
        {
            app.PushScreen(ScreenId.SendingSuggestion);
            // The once-mark keeps a second copy of the request from counting as another purchase.
            // The price isn't taken off here: WishTaken reads the new counters from the answer.
            app.Server.PostServerRequest(ServerRequestKind.SuggestItem, [Keys.Text, Keys.Flag, Keys.Once], [text, AppController.YesIf(flag), Results.NewOnce()]);
        }
    }
}
