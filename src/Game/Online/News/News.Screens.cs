using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Online;

// News, plans, wishes, letters and reminders.
public sealed partial class News
{
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.PendingNews, ShowPendingNews),
        Banner(ScreenId.LoadingNews),
        Window(ScreenId.NewsEntry, ShowNewsEntry),
        Banner(ScreenId.LoadingNewsEntry) with { TextsOf = ScreenId.LoadingNews },
        Window(ScreenId.Feed, MainDialogs.ShowFeedWindow),
        Banner(ScreenId.LoadingFeed),
        Window(ScreenId.Picture, ShowPicture),
        Banner(ScreenId.LoadingPicture),
        Banner(ScreenId.LoadingInformation),

        Window(ScreenId.Milestones, MainDialogs.ShowMilestoneWindow),
        Notice(ScreenId.MilestonesExplained, DialogIcon.Info),
        Banner(ScreenId.ClaimingMilestone),
        Window(ScreenId.SuggestItem, MainDialogs.ShowTextEntry),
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
        Banner(ScreenId.Sharing),
        new(ScreenId.ShareFinished, (_, _, texts) => ShowShareDialog(texts.First)) { Words = ScreenWords.None },
    ];

    private void ShowRating(ScreenRow row) =>
        Gui.ShowWidgetDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, new FiveMarkIndicator(app.IconGridAtlas, (int)row.Icon!, 1, Palette.White),
            row.Buttons, row.Green, row.Red);
}
