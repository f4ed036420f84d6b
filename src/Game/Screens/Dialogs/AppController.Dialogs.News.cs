/*
 * Steps for dialogs with announcements, news, pictures and suggestions, and the way that opens the
 * letter form. Pending announcements are worked off one at a time from the front of the list, with
 * the same dialog shown again until the player stops or none are left.
 */
namespace Lockwork.Game.App;

// News, wishes, and letters to the makers.
public partial class AppController
{
    private static DialogRow[] newsDialogs =>
    [
        Always(ScreenId.PendingNews, Do(app => app.AnnouncementRead())),
        Always(ScreenId.NewsEntry, Do(app => app.NewsRead())),
        Always(ScreenId.Feed, Way.Back, Do(_ => MainDialogs.FeedListBox.OpenChosen())),
        Always(ScreenId.Picture, Do(_ => MainDialogs.ForgetPicture()), Way.Back),
        new(ScreenId.SuggestItem, (1, [Way.Back, Do(app => app.SendSuggestion())])),
        Always(ScreenId.MessageSent, Way.Back, Do(_ => InfoTopicsPage.Instance.ClearMessage())),
    ];

    /// <summary>Opens the form for letters, with a few words in it.</summary>
    private static Way WriteToUs(MessageForm form) => Way.Do(app =>
    {
        // The form is chosen before the page is pushed, so that the page already opens on the
        // letter topic with its first words.
        InfoTopicsPage.Instance.WriteMessage(form);
        app.PushScreenWithTransition(ScreenId.Information);
    });

    private void AnnouncementRead()
    {
        if (Announcements.Count == 0)
        {
            Back();
            return;
        }
        AnnouncementEntry entry = Announcements[0];
        // An announcement of an item counts as Next whichever button was pressed, so the others
        // after it still get their turn.
        NewsButton button = entry.RowKind == AnnouncementField.Item ? NewsButton.Next : MainDialogs.NewsButtonAt(pressedButton);
        HandleNewsItem(entry);
        // The count is read after HandleNewsItem. With Next on the last announcement this fails,
        // and the code goes on to Back and the queued messages.
        if (button == NewsButton.Next && Announcements.Count > 0)
        {
            ShowScreen(ScreenId.PendingNews, force: true);
            return;
        }
        if (button == NewsButton.Close) Announcements.Clear();
        Back();
        if (button == NewsButton.Action) entry.Execute();
        else ShowQueuedMessages();
    }

    private void NewsRead()
    {
        // Back comes first, so whatever the entry opens lies over the page and not over the closed
        // dialog.
        Back();
        if (pressedButton != 0 || MainDialogs.GetSelectedNewsEntry() is not { Kind: not AnnouncementKind.None } entry) return;
        if (Gui.CurrentLayer == LayerId.NewsList) Gui.PopLayer();
        entry.Execute();
    }

    /// <summary>A firearm that the player would like to see.</summary>
    private void SendSuggestion()
    {
        (string text, bool flag) = MainDialogs.TakeSuggestion();
        // The row has already gone back, so an empty text has to push the form again to keep the
        // player there. A balance equal to the price suffices.
        if (text.Length == 0) PushScreen(ScreenId.SuggestItem);
        else if (Profile.ThirdCounter < GameDefs.SuggestionPrice) PushScreen(ScreenId.TooLittleCurrency, "too_little_for_wish");
        else
        {
            PushScreen(ScreenId.SendingSuggestion);
            PostServerRequest(ServerRequestKind.SuggestItem, [Keys.Text, Keys.Flag, Keys.Once], [text, YesIf(flag), NewOnce()]);
        }
    }
}
