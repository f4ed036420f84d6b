/*
 * Lists the banners shown during a request or a load, nearly all of them plain Banner rows that
 * ShowBanner draws with the text key of their own screen. A row departs from that only through
 * with: Still stops the animation, TextsOf borrows another screen's words, and BrightOver ties the
 * overlay to a window.
 */
namespace Lockwork.Game.App;

// Banners, until the server has answered or something was fetched.
public static partial class ScreenTable
{
    /// <summary>
    /// BrightOver leaves out the overlay when the named window is in the screen history:
    /// LoadingLeaderboard has none once Leaderboard was opened, and has one otherwise. Rows without
    /// BrightOver get the overlay each time. A new banner also needs a ScreenId that no other topic
    /// uses, or building the table throws.
    /// </summary>
    private static ScreenRow[] WaitingRows =>
    [
        Banner(ScreenId.Waiting),
        OneMoment(ScreenId.LoadingStatistics),
        OneMoment(ScreenId.TakingFirstItem),

        // Results and purchases
        Banner(ScreenId.SendingActivityResult) with { Still = true },
        Banner(ScreenId.SendingRangeResult) with { Still = true },
        Banner(ScreenId.SendingStoredResults),
        Banner(ScreenId.SendingValues),
        Banner(ScreenId.BuyingVariant),
        Banner(ScreenId.BuyingUnlock),
        Banner(ScreenId.ClaimingReward),
        Banner(ScreenId.ClaimingMilestone),
        Banner(ScreenId.RedeemingCode),

        // Lists and friends
        Banner(ScreenId.LoadingLeaderboard) with { BrightOver = ScreenId.Leaderboard },
        Banner(ScreenId.LoadingRecords) with { BrightOver = ScreenId.Records },
        Banner(ScreenId.LoadingBoard),
        Banner(ScreenId.LoadingList),
        Banner(ScreenId.AddingFriend),
        Banner(ScreenId.RemovingFriend),
        Banner(ScreenId.VisitingPlayer),
        Banner(ScreenId.ReturningToOwnProfile),

        // Pages, the range and the quiz
        Banner(ScreenId.LoadingGuide),
        Banner(ScreenId.OpeningRange),
        Banner(ScreenId.StartingQuiz),
        Banner(ScreenId.SendingQuizResult),
        Banner(ScreenId.SkippingQuizWait),

        // News
        Banner(ScreenId.LoadingFeed),
        Banner(ScreenId.LoadingNews),
        Banner(ScreenId.LoadingNewsEntry) with { TextsOf = ScreenId.LoadingNews },
        Banner(ScreenId.LoadingPicture),
        Banner(ScreenId.LoadingInformation),
        Banner(ScreenId.SendingSuggestion),
        Banner(ScreenId.SendingMessage),
        Banner(ScreenId.Sharing),

        // The profile
        Banner(ScreenId.LoadingProfile),
        Banner(ScreenId.ReloadingProfile),
        Banner(ScreenId.LoadingAccountNotice),
        Banner(ScreenId.ResettingProfile),
        Banner(ScreenId.FindingProfiles),
        Banner(ScreenId.MergingProfiles),
        Banner(ScreenId.CreatingAccount),
        Banner(ScreenId.KeepingProfile) with { TextsOf = ScreenId.CreatingAccount },
        Banner(ScreenId.CheckingAccount),
        Banner(ScreenId.LinkingAccount),
        Banner(ScreenId.LeavingAccount),
    ];

    /// <summary>
    /// Gives a screen the words of Waiting, so it needs none of its own. OpeningItem and some of
    /// UnusedRows are made with it too.
    /// </summary>
    private static ScreenRow OneMoment(ScreenId screen) => Banner(screen) with { TextsOf = ScreenId.Waiting };
}
