/*
 * Ties the server's answers about news, wishes and letters to the methods that take them in. Most
 * handlers close a waiting screen, copy what the answer brings into the shared state and then open
 * the screen that shows it. The order matters, as closing acts on the screens that are open at
 * that moment.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Online;

// News, messages, wishes, and what other players do.
public sealed partial class News
{
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.News, NewsArrived),
        On(ServerRequestKind.Heartbeat, ApplyFeedCounts),
        On(ServerRequestKind.Feed, FeedArrived),
        On(ServerRequestKind.AnnouncementQuery, AnnouncementArrived),
        BackThen(On(ServerRequestKind.NewsQuery, (_, answer) => MainDialogs.ApplyMilestoneAnswer(answer))),
        BackThen(OnSuccess(ServerRequestKind.SuggestItem, WishTaken)),
        On(ServerRequestKind.Message, MessageTaken),
        On(ServerRequestKind.StoredResultsSent, _ => StoredResultsSent()),
    ];

    private void NewsArrived(KeyValueArg answer)
    {
        MainDialogs.BuildNewsList(answer);
        app.Back();
    }

    private void AnnouncementArrived(KeyValueArg answer)
    {
        app.PopScreen();
        // The answer goes to whichever entry is selected now; with none selected, the waiting
        // screen has closed and nothing else happens.
        if (MainDialogs.GetSelectedNewsEntry() is not { } entry) return;
        // The entry's id is part of the keys. An answer without a title leaves the old one in
        // place.
        entry.Title = answer.GetString(Keys.TitleOf + entry.IdText, entry.Title);
        entry.DetailText = answer.GetString(Keys.TextOf + entry.IdText);
        entry.Parse(answer.GetString(Keys.ActionOf + entry.IdText));
        app.PushScreen(ScreenId.NewsEntry);
    }

    private void WishTaken(KeyValueArg answer)
    {
        app.Players.TakeCounters(answer);
        app.PushScreen(ScreenId.SuggestionTaken);
    }

    private void MessageTaken(KeyValueArg answer)
    {
        // Closed before the result is looked at, so a refused letter doesn't leave the player on
        // the sending screen.
        app.PopScreen();
        if (answer.GetInt(Keys.Result) == AnswerCode.Done) app.PushScreen(ScreenId.MessageSent);
    }

    private void StoredResultsSent()
    {
        app.Server.RefreshProfile();
        app.Back();
        app.RebuildMainScreens();
        // After Back, which would otherwise act on whatever this puts up.
        ShowQueuedMessages();
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }
}
