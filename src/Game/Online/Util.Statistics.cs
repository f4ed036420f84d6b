/*
 * Collects the numbers of what the player uses and sends them to the server in batches.
 * QueueControlStat turns a control into its number through ControlStatIds and hands it to
 * QueueStat, which adds it to the shared StatQueue and calls FlushStats when the batch is full.
 * FlushStats can also be called earlier, to send a batch that isn't full. It empties the queue,
 * then builds a signed query with the numbers and the StoreCode of the platform.
 */
namespace Lockwork.Game.Foundation;

// What the player uses, counted by number and sent in batches.
public static partial class Util
{
    private const int FullBatch = 20;

    /// <summary>
    /// Holds fewer than FullBatch numbers between calls. Nothing locks it, and a List can't be
    /// changed from several threads at once, so calls have to come from one thread.
    /// </summary>
    private static readonly List<UsageStatId> StatQueue = [];

    // Which controls count as what.
    private static readonly Dictionary<ElementId, UsageStatId> ControlStatIds = new()
    {
        [ElementId.ItemTitle] = UsageStatId.ItemTitleLink,
        [ElementId.ViewStripAndAssemble] = UsageStatId.ViewStripAndAssemble,
        [ElementId.ViewDisassemble] = UsageStatId.ViewDisassemble,
        [ElementId.ViewAssemble] = UsageStatId.ViewAssemble,
        [ElementId.ViewOperate] = UsageStatId.ViewOperate,
        [ElementId.ViewTimedStrip] = UsageStatId.ViewTimedStrip,
        [ElementId.ViewTimingDrill] = UsageStatId.ViewTimingDrill,
        [ElementId.ViewSpeedDrill] = UsageStatId.ViewSpeedDrill,
        [ElementId.ViewPaint] = UsageStatId.ViewPaint,
        [ElementId.PlayRange] = UsageStatId.PlayRange,
        [ElementId.Information] = UsageStatId.Information,
        [ElementId.PlayerCaption] = UsageStatId.PlayerCaption,
        [ElementId.Browse] = UsageStatId.Browse,
        [ElementId.Profile] = UsageStatId.ProfileOpened,
        [ElementId.Records] = UsageStatId.Records,
        [ElementId.Store] = UsageStatId.Store,
        [ElementId.Settings] = UsageStatId.Settings,
        [ElementId.Share] = UsageStatId.Share,
        [ElementId.ShareScreenshot] = UsageStatId.ScreenshotShared,
        [ElementId.Milestones] = UsageStatId.Milestones,
        [ElementId.Search] = UsageStatId.SearchOpened,
        [ElementId.BrowseOrReturn] = UsageStatId.BrowseOrReturn,
        [ElementId.ItemHistory] = UsageStatId.ItemHistory,
        [ElementId.Feed] = UsageStatId.Feed,
        [ElementId.SearchFromPage] = UsageStatId.SearchFromPage,
        [ElementId.NewestItems] = UsageStatId.NewestItems,
        [ElementId.PopularItems] = UsageStatId.PopularItems,
        [ElementId.RangeItems] = UsageStatId.RangeItems,
        [ElementId.ByName] = UsageStatId.ByName,
        [ElementId.ByRange] = UsageStatId.ByRange,
        [ElementId.BySection] = UsageStatId.BySection,
        [ElementId.ByPeriod] = UsageStatId.ByPeriod,
        [ElementId.ByCountry] = UsageStatId.ByCountry,
        [ElementId.ByMaker] = UsageStatId.ByMaker,
        [ElementId.ByCalibre] = UsageStatId.ByCalibre,
        [ElementId.ByEnergy] = UsageStatId.ByEnergy,
        [ElementId.OwnItems] = UsageStatId.OwnItems,
        [ElementId.SecondCatalogue] = UsageStatId.SecondCatalogue,
        [ElementId.Favourites] = UsageStatId.Favourites,
        [ElementId.DailyPairs] = UsageStatId.DailyPairs,
        [ElementId.Quiz] = UsageStatId.Quiz,
        [ElementId.RefillTimer] = UsageStatId.RefillTimer,
        [ElementId.MakerSection] = UsageStatId.MakerSection,
        [ElementId.CountrySection] = UsageStatId.CountrySection,
        [ElementId.RangeSection] = UsageStatId.RangeSection,
        [ElementId.PeriodSection] = UsageStatId.PeriodSection,
        [ElementId.RelatedItemsPicker] = UsageStatId.RelatedItemsPicker,
        [ElementId.SectionsPicker] = UsageStatId.SectionsPicker,
        [ElementId.StatisticsPicker] = UsageStatId.StatisticsPicker,
        [ElementId.StoreTopic1] = UsageStatId.StoreTopic1,
        [ElementId.StoreTopic2] = UsageStatId.StoreTopic2,
        [ElementId.StoreTopic3] = UsageStatId.StoreTopic3,
        [ElementId.StoreTopic4] = UsageStatId.StoreTopic4,
        [ElementId.StoreTopic5] = UsageStatId.StoreTopic5,
        [ElementId.StoreTopic6] = UsageStatId.StoreTopic6,
        [ElementId.StoreTopic7] = UsageStatId.StoreTopic7,
        [ElementId.StoreTopic8] = UsageStatId.StoreTopic8,
        [ElementId.StoreTopic9] = UsageStatId.StoreTopic9,
        [ElementId.PrivacyTopic] = UsageStatId.PrivacyTopic,
        [ElementId.NewsTopic] = UsageStatId.NewsTopic,
        [ElementId.MilestonesTopic] = UsageStatId.MilestonesTopic,
        [ElementId.SuggestionsTopic] = UsageStatId.SuggestionsTopic,
        [ElementId.MessageTopic] = UsageStatId.MessageTopic,
        [ElementId.AboutTopic] = UsageStatId.AboutTopic,
        [ElementId.CreditsTopic] = UsageStatId.CreditsTopic,
        [ElementId.LicencesTopic] = UsageStatId.LicencesTopic,
        [ElementId.SupportTopic] = UsageStatId.SupportTopic,
        [ElementId.HelpTopic] = UsageStatId.HelpTopic,
        [ElementId.KeysTopic] = UsageStatId.KeysTopic,
    };

    /// <summary>Without a server nothing is counted.</summary>
    public static void QueueStat(UsageStatId id)
    {
        // Matches only when there is a controller and it is offline. Before a controller exists,
        // numbers are still queued.
        if (AppController.Instance is { OfflineMode: true }) return;
        StatQueue.Add(id);
        // The number just added is part of the batch: the twentieth call sends all twenty.
        if (StatQueue.Count >= FullBatch) FlushStats();
    }

    /// <summary>Most controls count as nothing.</summary>
    public static void QueueControlStat(ElementId control)
    {
        // A control that is missing from the table is passed over without an error, so a new
        // control is counted only once it has an entry there.
        if (ControlStatIds.TryGetValue(control, out UsageStatId stat)) QueueStat(stat);
    }

    /// <summary>Sends what was counted; nobody reads the answer.</summary>
    public static void FlushStats()
    {
        if (StatQueue.Count == 0) return;
        // Each number is followed by a comma, the last one too: 3, 3 and 12 become "3,3,12,".
        // Repeats stay, as each stands for one use. Concat runs the lazy Select at once, so the
        // text is complete before the queue is cleared.
        string ids = string.Concat(StatQueue.Select(id => ((int)id).ToString(Invariant) + ','));
        // Cleared before the check below, so a batch is dropped when there is no access or no
        // controller. The queue therefore can't grow past one batch while nothing can be sent.
        StatQueue.Clear();
        if (ServerLink.Instance?.Access is not { } access || AppController.Instance is not { } controller) return;
        // StoreCode is 400 plus 10 for each place in the platform list, counted from 1. FindIndex
        // gives -1 for an unknown platform, which makes 400; the first platform gives 410 and the
        // third 430.
        string query = ServerPaths.UsageIds + ids + ServerPaths.AndPlatform + StoreCode().ToString(Invariant);
        // Covers the query without its first character, numbers and platform included. Whatever is
        // to be signed must be in the query by now, in the same order as it is sent.
        string signature = SignedQuery.SignatureOf(query[1..], access.SigningText);
        // The signature comes last, because it can't cover itself. StatQueue is already empty
        // here, so this method has nothing left to send the batch again.
        WebRequestQueue.Instance.EnqueueGet(null, controller.Server.GetServerBaseUrl() + ServerPaths.Usage + query + ServerPaths.AndSignature + signature,
            MessageSubId.None);
    }

    /// <summary>The number of the platform where the game is played: 400 for none, then 410 and on.</summary>
    public static int StoreCode() =>
        400 + 10 * (Array.FindIndex(GameDefs.PlatformList, platform => platform.Platform.TrimStart('-') == PlatformServices.PlatformCode) + 1);
}
