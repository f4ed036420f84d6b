/*
 * Holds the tables that tie the news screens together: Screens says how each is shown, Clicks what
 * a control does, Dialogs what follows a dialog's button, and Answers which method takes an answer
 * of the server. A typical path is a click that pushes a loading banner and sends a request; the
 * answer's handler then stores what came and puts a window in the banner's place. The handlers
 * live in the other parts of the class and share its lists, such as FeedEntries and Announcements.
 */
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ClickRow;
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// The windows of news, plans, wishes, letters and reminders, what their buttons do, and what the server answers.
public sealed partial class News
{
    /// <summary>
    /// Buttons, Return and Green count from 0, and Dialogs uses the same numbers: in the rating
    /// dialog 2 is "rating_send". Whoever reorders the captions must change the rows there too.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.PendingNews, ShowPendingNews),
        Banner(ScreenId.LoadingNews),
        Window(ScreenId.NewsEntry, ShowNewsEntry),
        Banner(ScreenId.LoadingNewsEntry) with { TextsOf = ScreenId.LoadingNews },
        Window(ScreenId.Feed, ShowFeedWindow),
        Banner(ScreenId.LoadingFeed),
        Window(ScreenId.Picture, ShowPicture),
        Banner(ScreenId.LoadingPicture),
        Banner(ScreenId.LoadingInformation),

        Window(ScreenId.Milestones, ShowMilestoneWindow),
        Notice(ScreenId.MilestonesExplained, DialogIcon.Info),
        Banner(ScreenId.ClaimingMilestone),
        Window(ScreenId.SuggestItem, ShowTextEntry),
        Banner(ScreenId.SendingSuggestion),
        Notice(ScreenId.SuggestionTaken, DialogIcon.Success),
        Banner(ScreenId.SendingMessage),
        Notice(ScreenId.MessageSent, DialogIcon.Success),
        Notice(ScreenId.MessageIncomplete, DialogIcon.Warning),

        Notice(ScreenId.FirstNotice, DialogIcon.Guide),
        Dialog(ScreenId.KeepProfileReminder, DialogIcon.Card) with { Buttons = ["remind_never", "remind_later", "keep_profile"], Return = 2, Green = 2 },
        Dialog(ScreenId.Rating, ShowRating) with { Icon = DialogIcon.Rating, Buttons = ["rating_never", "rating_later", "rating_send"], Return = 2, Green = 2 },
        Notice(ScreenId.ThanksForRating, DialogIcon.Success) with { Buttons = ["topic_letter"] },
        Notice(ScreenId.RateInStore, DialogIcon.Rating) with { TitleOf = ScreenId.ThanksForRating },
    ];

    /// <summary>
    /// An Each row covers a run of ids, so those ids must stay next to each other and in order. The
    /// first rating mark gives MarkRating 0, the third gives 2.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        WithServer(On(ElementId.Feed, OpenFeed)),
        On(ElementId.OpenAnnouncedItem, OpenAnnouncedItem),
        On(ElementId.ShareNewsPicture, _ => ShareNewsItem()),
        Push(ElementId.ExplainMilestones, ScreenId.MilestonesExplained),
        Each(ElementId.MilestoneForCoins, ElementId.Milestone1000, ClaimMilestone),
        Push(ElementId.SuggestItem, ScreenId.SuggestItem),
        On(ElementId.SendMessage, SendMessage),
        On(ElementId.ReportFault, () => InfoTopicsPage.Instance.WriteMessage(MessageForm.Fault)),
        On(ElementId.MoreTopics, () => InfoTopicsPage.Instance.ShowExtraTopics()),
        Each(ElementId.FirstRatingMark, ElementId.LastRatingMark, id => MarkRating(id - ElementId.FirstRatingMark)),
    ];

    /// <summary>
    /// Steps stand in the order they are meant to happen: the rating goes back first, because
    /// TakeRating then pushes the next screen. PendingNews and NewsEntry have no Way.Back, since
    /// AnnouncementRead and NewsRead go back themselves. "Never" stores a value other than 0, which
    /// is what ScheduleReminders checks before it reminds again.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        Always(ScreenId.PendingNews, Do(AnnouncementRead)),
        Always(ScreenId.NewsEntry, Do(NewsRead)),
        Always(ScreenId.Feed, Way.Back, Do(_ => FeedListBox.OpenChosen())),
        Always(ScreenId.Picture, Do(_ => ForgetPicture()), Way.Back),
        Always(ScreenId.FirstNotice, Way.Back, Ask(ServerRequestKind.FirstNoticeSeen)),
        new(ScreenId.SuggestItem, (1, [Way.Back, Do(SendSuggestion)])),
        Always(ScreenId.MessageSent, Way.Back, Do(_ => InfoTopicsPage.Instance.ClearMessage())),

        new(ScreenId.Rating,
            (0, [Way.Back, Do(_ => Util.SetInt(ReminderKeys.RatingDone, -1)), Count(UsageStatId.RatingNever)]),
            (1, [Way.Back, Count(UsageStatId.RatingLater)]),
            (2, [Way.Back, Do(TakeRating)])),
        Always(ScreenId.ThanksForRating, Way.Pop, WriteToUs(MessageForm.Rating)),
        Always(ScreenId.RateInStore, Way.Back, Do(VisitRatings)),
        new(ScreenId.KeepProfileReminder,
            (0, [Way.Back, Do(_ => Util.SetInt(ReminderKeys.KeepProfileRefused, 1)), Count(UsageStatId.KeepProfileNever)]),
            (1, [Way.Back, Count(UsageStatId.KeepProfileLater)]),
            (2, [Way.Back, Way.Push(ScreenId.KeepProfile)])),
    ];

    /// <summary>
    /// Rows without BackThen leave their banner inside the handler, as NewsArrived and
    /// AnnouncementArrived do. Adding BackThen to one of them would go back twice. The heartbeat
    /// has no banner, so its handler leaves the stack of screens alone.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.News, NewsArrived),
        On(ServerRequestKind.Heartbeat, HeartbeatArrived),
        On(ServerRequestKind.Feed, FeedArrived),
        On(ServerRequestKind.AnnouncementQuery, AnnouncementArrived),
        BackThen(On(ServerRequestKind.NewsQuery, (_, answer) => ApplyMilestoneAnswer(answer))),
        BackThen(OnSuccess(ServerRequestKind.SuggestItem, WishTaken)),
        BackThen(OnSuccess(ServerRequestKind.Message, _ => app.PushScreen(ScreenId.MessageSent))),
        On(ServerRequestKind.StoredResultsSent, _ => StoredResultsSent()),
    ];

    private void NewsArrived(KeyValueArg answer)
    {
        // The rows are in place before the banner goes, so what appears beneath it already has
        // them.
        BuildNewsList(answer);
        app.Leave(ScreenId.LoadingNews);
    }

    private void AnnouncementArrived(KeyValueArg answer)
    {
        // The banner goes before the check, so it doesn't stay when the selection is gone, for
        // instance because a heartbeat with new ids has emptied the list.
        app.PopScreen();
        if (GetSelectedNewsEntry() is not { } entry) return;
        // The old title stays when the answer brings none. All three fields are set before the
        // push, since ShowNewsEntry reads the entry when its screen opens.
        entry.Title = answer.GetString(Keys.TitleOf + entry.IdText, entry.Title);
        entry.DetailText = answer.GetString(Keys.TextOf + entry.IdText);
        entry.Parse(answer.GetString(Keys.ActionOf + entry.IdText));
        app.PushScreen(ScreenId.NewsEntry);
    }
}
