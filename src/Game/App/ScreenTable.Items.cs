/*
 * Ties the screens about items, prices, rewards and the quiz to what draws them. Window rows leave
 * everything to a method of app.Buying, app.Results, app.Lists, app.Quiz or a page, and keep no
 * words of their own. Dialog, Notice and Question rows are data, which ShowDialog draws. Between
 * them stand rows that hand themselves on, such as QuizResult, so that the method called can read
 * title, buttons and colours from the row. The lambdas reach into app only when a screen is shown,
 * so its parts need not exist while the table is built.
 */
namespace Lockwork.Game.App;

// Items: their pop-ups, prices and statistics, what a run has brought, and the quiz.
public static partial class ScreenTable
{
    /// <summary>
    /// PriceFactor turns a factor into a percentage: 1.25 gives 25 and 0.8 gives -20, while
    /// MathF.Round takes halves to the even number, so 1.125 gives 12. ConfirmTryItem and QuizOffer
    /// have the acting button second, so Return and Green are 1 there, whereas Question puts it
    /// first. FriendsMissing and ConfirmPaidUnlock add a red cancel to Question's green act.
    /// ItemCountdown starts as a Dialog but replaces Build, so ShowItemCountdown draws it instead
    /// of ShowDialog, with the same icon, buttons and values. ItemPopup and PendingItemPopup are
    /// two screens with one drawing method.
    /// </summary>
    private static ScreenRow[] ItemRows =>
    [
        // Pages
        new(ScreenId.LoadingItemPage, (app, row, _) => app.Buying.ShowItemProgress(row.TitleKey)) { Words = ScreenWords.Title },
        new(ScreenId.DownloadingItemPage, (_, row, _) => Gui.ShowProgressPopup(row.TitleKey, "", "cancel", ElementId.CancelBatch)) { Words = ScreenWords.Title },
        new(ScreenId.LoadingRange, (app, row, _) => app.Buying.ShowTipOrProgress(row.TitleKey)) { Words = ScreenWords.Title },
        Window(ScreenId.Range, _ => Gui.ClearAllControls()),
        Window(ScreenId.Browser, app => app.Buying.OpenBrowser()),
        Window(ScreenId.Search, _ => CatalogueSearchPage.Instance.OpenSearchWindow()),
        Window(ScreenId.BrowserModes, app => app.Buying.ShowModePopup()),
        Window(ScreenId.UsableItems, app => app.Batch.ShowBatch()),
        Window(ScreenId.ItemHistory, _ => CatalogueSearchPage.Instance.OpenRecentWindow()),
        Window(ScreenId.Information, _ => InfoTopicsPage.Instance.Build()),
        Window(ScreenId.ItemPopup, app => app.Buying.ShowBrowsedItem()),
        Window(ScreenId.PendingItemPopup, app => app.Buying.ShowBrowsedItem()),
        Window(ScreenId.ItemNotice, app => app.Buying.ShowItemNotice()),
        Window(ScreenId.TutorialHint, app => app.Buying.PostTutorialHint()),
        new(ScreenId.ShareFinished, (app, _, texts) => app.News.ShowShareDialog(texts.First)) { Words = ScreenWords.None },
        new(ScreenId.SpinningDrill, (app, row, _) => app.Slides.ShowSlideshowDialog(row)) { Icon = DialogIcon.Apart, Buttons = ["start"], Green = 0 },

        // Prices
        Dialog(ScreenId.ItemLocked) with { Buttons = ["close"] },
        Notice(ScreenId.TooLittleCurrency, DialogIcon.Coins) with { TextIsArgument = true },
        Dialog(ScreenId.ConfirmTryItem, DialogIcon.Question) with { Buttons = ["cancel", "try_item"], Return = 1, Green = 1 },
        Question(ScreenId.FriendsMissing, DialogIcon.Account, "add_friend") with { Red = 1, Values = app => [app.Buying.MissingFriends] },
        Notice(ScreenId.PriceFactor, DialogIcon.Coins) with { Values = app => [app.Page.PriceDifference, MathF.Round((app.Page.PriceFactor - 1) * 100)] },
        Question(ScreenId.ConfirmPaidUnlock, DialogIcon.Coins, "unlock") with { Red = 1, Values = app => [app.Buying.PendingElementText(), app.Buying.PendingCost] },
        Question(ScreenId.ConfirmFreeUnlock, DialogIcon.Unlocked, "unlock") with { Values = app => [app.Buying.PendingElementText()] },
        Dialog(ScreenId.ItemCountdown, DialogIcon.Countdown) with { Buttons = ["ok", "quit"], Build = (app, row, _) => app.Buying.ShowItemCountdown(row), Values = app => app.Buying.CountdownParts() },

        // What a run has brought
        Window(ScreenId.ChecklistResult, app => app.Results.ShowChecklistResult()),
        new(ScreenId.ActivityRewards, (app, row, _) => app.Results.ShowRewardSprites(row)) { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        new(ScreenId.RangeRewards, (app, row, _) => app.Results.ShowRewardSprites(row)) { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        Window(ScreenId.Statistic, app => app.Buying.ShowStatistic()),

        Window(ScreenId.Statistics, app => app.Lists.ShowItemStatsWindow()),
        Window(ScreenId.Leaderboard, app => app.Lists.ShowListWindow(LayerId.Leaderboard)),
        Window(ScreenId.Records, app => app.Lists.ShowListWindow(LayerId.Records)),

        // Every day
        Window(ScreenId.DailyPairs, _ => MainDialogs.ShowDayColumns()),
        Notice(ScreenId.DailyPairsExplained, DialogIcon.Reward) with { Values = _ => [GameDefs.PairReward, GameDefs.WeekReward] },
        Window(ScreenId.ItemPair, app => MainDialogs.ShowItemPairWindow(app.Buying.PairIndex)),
        Notice(ScreenId.WeekProgress, DialogIcon.Calendar) with { Values = app => app.Results.WeekProgressValues() },

        // The quiz
        Window(ScreenId.Quiz, app => app.Quiz.BuildQuizScreen()),
        Dialog(ScreenId.QuizOffer, DialogIcon.Quiz) with { Buttons = ["quiz_start_always", "start"], Return = 1, Escape = -1, Green = 1, Values = app => app.Quiz.QuizRules() },
        new(ScreenId.QuizResult, (app, row, _) => app.Quiz.ShowQuizResult(row)),
        new(ScreenId.QuizWait, (app, row, _) => app.Quiz.ShowQuizWait(row)),
        Notice(ScreenId.QuizLapsed, DialogIcon.Quiz),
    ];
}
