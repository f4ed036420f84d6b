namespace Lockwork.Game.Foundation;

// What the player uses, counted by number and sent in batches.
public static partial class Util
{
    private const int FullBatch = 20;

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

    public static void QueueStat(UsageStatId id)
    {
        StatQueue.Add(id);
        if (StatQueue.Count >= FullBatch) FlushStats();
    }

    /// <summary>Most controls count as nothing.</summary>
    public static void QueueControlStat(ElementId control)
    {
        if (ControlStatIds.TryGetValue(control, out UsageStatId stat)) QueueStat(stat);
    }

    /// <summary>There is no server to send to yet: the batch is dropped, as it is offline.</summary>
    public static void FlushStats() => StatQueue.Clear();
}
