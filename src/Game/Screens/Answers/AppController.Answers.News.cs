/*
 * News, announcements, wishes and messages from the server's answers are led to their screens.
 * newsAnswers picks the handler, and most handlers close the screen that waited before they show
 * the outcome. The list of news and its selected entry live in MainDialogs, and the handlers here
 * fill them.
 */
namespace Lockwork.Game.App;

// News, messages, wishes, and what other players do.
public partial class AppController
{
    private static AnswerRow[] newsAnswers =>
    [
        On(ServerRequestKind.News, (app, answer) => app.NewsArrived(answer)),
        On(ServerRequestKind.Heartbeat, (app, answer) => app.ApplyFeedCounts(answer)),
        On(ServerRequestKind.Feed, (app, answer) => app.FeedArrived(answer)),
        On(ServerRequestKind.AnnouncementQuery, (app, answer) => app.AnnouncementArrived(answer)),
        BackThen(On(ServerRequestKind.NewsQuery, (_, answer) => MainDialogs.ApplyMilestoneAnswer(answer))),
        BackThen(OnSuccess(ServerRequestKind.SuggestItem, (app, answer) => app.WishTaken(answer))),
        On(ServerRequestKind.Message, (app, answer) => app.MessageTaken(answer)),
        On(ServerRequestKind.StoredResultsSent, (app, _) => app.StoredResultsSent()),
    ];

    private void NewsArrived(KeyValueArg answer)
    {
        // The list is built before Back, so that it is ready when the screen beneath shows.
        MainDialogs.BuildNewsList(answer);
        Back();
    }

    private void AnnouncementArrived(KeyValueArg answer)
    {
        // Closed before the entry is looked up, so the waiting screen goes even when no entry is
        // selected any more.
        PopScreen();
        if (MainDialogs.GetSelectedNewsEntry() is not { } entry) return;
        // The keys end in the entry's id, and an answer without a title keeps the one from the
        // list.
        entry.Title = answer.GetString(Keys.TitleOf + entry.IdText, entry.Title);
        entry.DetailText = answer.GetString(Keys.TextOf + entry.IdText);
        entry.Parse(answer.GetString(Keys.ActionOf + entry.IdText));
        PushScreen(ScreenId.NewsEntry);
    }

    private void WishTaken(KeyValueArg answer)
    {
        TakeCounters(answer);
        PushScreen(ScreenId.SuggestionTaken);
    }

    private void MessageTaken(KeyValueArg answer)
    {
        PopScreen();
        // A refused message just closes its screen.
        if (answer.GetInt(Keys.Result) == AnswerCode.Done) PushScreen(ScreenId.MessageSent);
    }

    private void StoredResultsSent()
    {
        // The profile and the main screens are brought up to date before the queued messages show
        // on top of them.
        RefreshProfile();
        Back();
        RebuildMainScreens();
        ShowQueuedMessages();
        PostServerRequest(ServerRequestKind.Refresh);
    }
}
