namespace Lockwork.Game.App;

// Items: their pop-ups, prices and statistics, what a run has brought, and the quiz.
public static partial class ScreenTable
{
    private static ScreenRow[] ItemRows =>
    [
        // Pages
        new(ScreenId.LoadingItemPage, (app, row, _) => app.ShowItemProgress(row.TitleKey)) { Words = ScreenWords.Title },
        new(ScreenId.DownloadingItemPage, (_, row, _) => Gui.ShowProgressPopup(row.TitleKey, "", overlay: false)) { Words = ScreenWords.Title },
        new(ScreenId.LoadingRange, (app, row, _) => app.ShowTipOrProgress(row.TitleKey)) { Words = ScreenWords.Title },
        Window(ScreenId.Range, _ => Gui.ClearAllControls()),
        Window(ScreenId.Browser, app => app.OpenBrowser()),
        Window(ScreenId.Search, _ => CatalogueSearchPage.Instance.OpenSearchWindow()),
        Window(ScreenId.BrowserModes, app => app.ShowModePopup()),
        Window(ScreenId.UsableItems, app => app.ShowBatch()),
        Window(ScreenId.ItemHistory, _ => CatalogueSearchPage.Instance.OpenRecentWindow()),
        Window(ScreenId.Information, _ => InfoTopicsPage.Instance.Build()),
        Window(ScreenId.ItemPopup, app => app.ShowBrowsedItem()),
        Window(ScreenId.PendingItemPopup, app => app.ShowBrowsedItem()),
        Window(ScreenId.ItemNotice, app => app.ShowItemNotice()),
        Window(ScreenId.TutorialHint, app => app.PostTutorialHint()),
        new(ScreenId.ShareFinished, (app, _, texts) => app.ShowShareDialog(texts.First)) { Words = ScreenWords.None },
        new(ScreenId.SpinningDrill, (app, row, _) => app.ShowSlideshowDialog(row)) { Icon = DialogIcon.Apart, Buttons = ["start"], Green = 0 },

        // Prices
        Dialog(ScreenId.ItemLocked) with { Buttons = ["close"] },
        Notice(ScreenId.TooLittleCurrency, DialogIcon.Coins) with { TextIsArgument = true },
        Dialog(ScreenId.ConfirmTryItem, DialogIcon.Question) with { Buttons = ["cancel", "try_item"], Return = 1, Green = 1 },
        Question(ScreenId.FriendsMissing, DialogIcon.Account, "add_friend") with { Red = 1, Values = app => [app.MissingFriends] },
        Notice(ScreenId.PriceFactor, DialogIcon.Coins) with { Values = app => [app.PriceDifference, MathF.Round((app.PriceFactor - 1) * 100)] },
        Question(ScreenId.ConfirmPaidUnlock, DialogIcon.Coins, "unlock") with { Red = 1, Values = app => [app.PendingElementText(), app.PendingCost] },
        Question(ScreenId.ConfirmFreeUnlock, DialogIcon.Unlocked, "unlock") with { Values = app => [app.PendingElementText()] },
        Dialog(ScreenId.ItemCountdown, DialogIcon.Countdown) with { Buttons = ["ok", "quit"], Build = (app, row, _) => app.ShowItemCountdown(row), Values = app => app.CountdownParts() },

        // What a run has brought
        Window(ScreenId.ChecklistResult, app => app.ShowChecklistResult()),
        new(ScreenId.ActivityRewards, (app, row, _) => app.ShowRewardSprites(row)) { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        new(ScreenId.RangeRewards, (app, row, _) => app.ShowRewardSprites(row)) { Words = ScreenWords.Title | ScreenWords.Buttons, Buttons = ["close"], Green = 0 },
        Window(ScreenId.Statistic, app => app.ShowStatistic()),

        Window(ScreenId.Statistics, app => app.ShowItemStatsWindow()),
        Window(ScreenId.Leaderboard, app => app.ShowListWindow(LayerId.Leaderboard)),
        Window(ScreenId.Records, app => app.ShowListWindow(LayerId.Records)),

        // Every day
        Window(ScreenId.DailyPairs, _ => MainDialogs.ShowDayColumns()),
        Notice(ScreenId.DailyPairsExplained, DialogIcon.Reward) with { Values = _ => [GameDefs.PairReward, GameDefs.WeekReward] },
        Window(ScreenId.ItemPair, app => MainDialogs.ShowItemPairWindow(app.PairIndex)),
        Notice(ScreenId.WeekProgress, DialogIcon.Calendar) with { Values = app => app.WeekProgressValues() },

        // The quiz
        Window(ScreenId.Quiz, app => app.BuildQuizScreen()),
        Dialog(ScreenId.QuizOffer, DialogIcon.Quiz) with { Buttons = ["quiz_start_always", "start"], Return = 1, Escape = -1, Green = 1, Values = app => app.QuizRules() },
        new(ScreenId.QuizResult, (app, row, _) => app.ShowQuizResult(row)),
        new(ScreenId.QuizWait, (app, row, _) => app.ShowQuizWait(row)),
        Notice(ScreenId.QuizLapsed, DialogIcon.Quiz),
    ];
}
