/*
 * Ties news, milestones and suggestions to their windows, and confirms what was sent with short
 * notices.
 */
namespace Lockwork.Game.App;

// News, plans, wishes and letters.
public static partial class ScreenTable
{
    /// <summary>
    /// The notices keep Notice's green first button. PendingNews and NewsEntry are drawn by
    /// app.News, while Feed, Milestones and SuggestItem need nothing from app.
    /// </summary>
    private static ScreenRow[] NewsRows =>
    [
        Window(ScreenId.PendingNews, app => app.News.ShowPendingNews()),
        Window(ScreenId.NewsEntry, app => app.News.ShowNewsEntry()),
        Window(ScreenId.Feed, _ => MainDialogs.ShowFeedWindow()),
        Window(ScreenId.Picture, app => app.News.ShowPicture()),
        Window(ScreenId.Milestones, _ => MainDialogs.ShowMilestoneWindow()),
        Notice(ScreenId.MilestonesExplained, DialogIcon.Info),
        Window(ScreenId.SuggestItem, _ => MainDialogs.ShowTextEntry()),
        Notice(ScreenId.SuggestionTaken, DialogIcon.Success),
        Notice(ScreenId.MessageSent, DialogIcon.Success),
        Notice(ScreenId.MessageIncomplete, DialogIcon.Warning),
    ];
}
