using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Catalogue;

// Windows and waits about the open page's item.
public sealed partial class ItemPage
{
    /// <summary>Against the clock, and both drills: the server tells the player's best score.</summary>
    private static readonly int[] bestScoreStats = [Statistic.TimedStrip, Statistic.Timing, Statistic.Speed];

    /// <summary>The platform can pass items on, and wants to know which first.</summary>
    private const uint ShareCapability = 32, AsksFirstCapability = 64;

    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.LoadingItemPage, row => ShowItemProgress(row.TitleKey)) with { Words = ScreenWords.Title },
        Dialog(ScreenId.DownloadingItemPage, row => Gui.ShowProgressPopup(row.TitleKey, "", "cancel", ElementId.CancelBatch)) with { Words = ScreenWords.Title },
        Failure(ScreenId.ItemPageFailed, "close"),
        Window(ScreenId.ItemPopup, ShowBrowsedItem),
        Window(ScreenId.PendingItemPopup, ShowBrowsedItem),
        Window(ScreenId.ItemNotice, ShowItemNotice),
        Banner(ScreenId.LoadingGuide),
        Window(ScreenId.Statistic, ShowStatistic),
        Dialog(ScreenId.LoadingRange, row => ShowTipOrProgress(row.TitleKey)) with { Words = ScreenWords.Title },
        Banner(ScreenId.Sharing),
        new(ScreenId.ShareFinished, (_, _, texts) => ShowShareDialog(texts.First)) { Words = ScreenWords.None },
    ];

    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.ItemNotice, (DialogRow.Share, [Way.Back, Way.Do(() => ShareItem(app.Items.SelectedItemId))])),
        DialogRow.Always(ScreenId.Statistic, Way.Back, Way.Do(app.Tutorial.StatisticSeen)),
    ];

    internal AnswerRow[] Answers => [BackThen(Nothing(ServerRequestKind.ItemGuide))];

    /// <summary>The item whose notice is shown next.</summary>
    public WeaponModel? NoticeItem { get; set; }

    /// <summary>The statistic of the selected item that is explained.</summary>
    private int StatRow { get; set; }

    internal void ChooseStatistic(int row) => StatRow = row;

    /// <summary>The progress pop-up, with the selected item's name in its title.</summary>
    private void ShowItemProgress(string titleKey) =>
        Gui.ShowProgressPopup(TitleWithItem(titleKey), "", overlay: false);

    /// <summary>While a level is fetched there is something to read, as long as there are tips.</summary>
    private void ShowTipOrProgress(string titleKey)
    {
        if (NextTip() is not { } tip)
        {
            ShowItemProgress(titleKey);
            return;
        }
        Gui.ToggleInfoPopup(TitleWithItem(titleKey), tip);
        if (app.LoadedArchives.Count > 0) Gui.ClosePopup(force: false);
    }

    private const string TipPrefix = "tip_";

    /// <summary>In the player's language; null when there are none.</summary>
    private string[]? Tips { get; set; }
    private int TipIndex { get; set; }

    public void LoadTips()
    {
        List<string> tips = [];
        for (int n = 1; Gui.LookupString(Pairs.Key(TipPrefix, n), false, out bool found) is var tip && found; n++) tips.Add(tip);
        Tips = tips.Count > 0 ? [.. tips] : null;
        if (tips.Count > 0) TipIndex = (TipIndex + Util.RandomInt()) % tips.Count;
    }

    /// <summary>Never the same twice in a row; null when there are none.</summary>
    private string? NextTip()
    {
        if (Tips is not { Length: > 0 } tips) return null;
        int step = tips.Length > 1 ? 1 + Util.RandomInt() % (tips.Length - 1) : 0;
        return tips[TipIndex = (TipIndex + step) % tips.Length];
    }

    private void ShowNextTip()
    {
        if (NextTip() is { } tip) Gui.SetPopupMessage(tip);
    }

    private string TitleWithItem(string titleKey)
    {
        string title = Gui.Translate(titleKey);
        return UiManager.Finished(app.Items.GetSelectedItem() is { } item ? $"{title}: {item.DisplayName}" : title);
    }

    /// <summary>What was pressed in the browser, in a dialog over it.</summary>
    private void ShowBrowsedItem()
    {
        if (CatalogueSearchPage.Instance.PendingItem is { } item) app.News.ShowItemPopup(item.Key);
        else app.Back();
    }

    private void ShowItemNotice()
    {
        if (NoticeItem is not { } item) return;
        string kind = item.IsFree ? "item_notice_range" : "item_notice";
        int price = item.SpecA?.First ?? 0, points = price < 1 ? 1000 : Math.Max(100, (int)(price * 0.05f));
        bool bonus = (app.Profile.HeaderCount + 1) % Math.Max(1, GameDefs.LevelBonusStep) == 0;
        string text = Util.FormatText(Gui.Translate(kind + "_text"), UiManager.EscapeRichText(item.DisplayName)) + "\n"
            + Util.FormatText(Gui.Translate(bonus ? "item_notice_points_bonus" : "item_notice_points"), points, 1);
        Gui.ShowSpriteDialog(0, 0, kind + "_title", UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Info, ["ok"], green: 0, layer: LayerId.ItemNotice);
    }

    /// <summary>A statistic of the selected item, and how far the player is with it.</summary>
    private void ShowStatistic()
    {
        if (app.Items.GetSelectedItem() is not { } item || StatRow < 0 || StatRow >= GameDefs.Statistics.Length) return;
        StatDefinition statistic = GameDefs.Statistics[StatRow];
        bool reached = item.HasProgressBit(statistic.Index);
        string text = Gui.Translate(WeaponModel.CaptionKey(StatRow, item.IsFree || item.IsSpecialItem) + "_how") + "\n"
            + Gui.Translate(reached ? "statistic_reached" : "statistic_open") + UiManager.EscapeRichText(item.GetStatReward(StatRow));
        if (Array.IndexOf(bestScoreStats, StatRow) is >= 0 and var best && item.AnswerTexts[best] is { Length: > 0 } score)
            text += "\n" + Util.FormatText(Gui.Translate("statistic_best"), UiManager.EscapeRichText(score));
        int sprite = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
        Gui.ShowSpriteDialog(0, 0, UiManager.Finished(item.GetStatName(StatRow)), UiManager.Finished(text), app.Pictures.IconAtlases[statistic.Flag], sprite, ["ok"],
            green: 0, tint: reached ? Palette.Amber : Palette.White75);
        app.Tutorial.StatisticShown();
    }

    /// <summary>One of the server's texts, and where the game can be had.</summary>
    public string BuildShareText(string link)
    {
        string[] texts = StartConfiguration.ShareTexts.Split(',', StringSplitOptions.RemoveEmptyEntries);
        string key = texts.Length > 0 ? texts[Util.RandomInt() % texts.Length] : "share_text";
        return $"{Gui.Translate(key)} {link}".TrimEnd();
    }

    public void ShareItem(int itemId)
    {
        if (app.Tutorial.IsTutorialRunning || app.Items.GetItem(itemId) is not { } item || PlatformServices.Instance is not { } platform) return;
        DevConsole.LogPlain($"Sharing {item.Key}");
        if (!PlatformServices.HasCapabilities(ShareCapability)) return;
        NoticeItem = item;
        if (PlatformServices.HasCapabilities(AsksFirstCapability)) app.PushScreen(ScreenId.ItemNotice);
        else platform.ShareContent("item", Util.FormatText("{0}", itemId), "");
    }
    /// <summary>Tells whether a message went out.</summary>
    /// <param name="text">Who it went to; empty when it didn't.</param>
    public void ShowShareDialog(string text)
    {
        bool sent = text.Length > 0;
        string body = sent ? Util.FormatText(Gui.Translate("share_done"), UiManager.EscapeRichText(text)) : Gui.Translate("share_failed");
        Gui.ShowSpriteDialog(0, 0, sent ? "share_done_title" : "share_failed_title", UiManager.Finished(body), app.IconGridAtlas,
            (int)(sent ? DialogIcon.Success : DialogIcon.Warning), ["ok"], green: sent ? 0 : -1, red: sent ? -1 : 0);
    }
}
