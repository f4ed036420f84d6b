using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// Dialogs and pop-ups about one item.
public sealed partial class ItemBuying
{
    private const float HintDelay = 0.75f;

    /// <summary>So many explanations does the tutorial ask for.</summary>
    private const int IconsToRead = 3;

    /// <summary>Against the clock, and both drills: the server tells the player's best score.</summary>
    private static readonly int[] bestScoreStats = [Statistic.TimedStrip, Statistic.Timing, Statistic.Speed];

    /// <summary>The progress pop-up, with the selected item's name in its title.</summary>
    internal void ShowItemProgress(string titleKey) =>
        UiManager.Instance.ShowProgressPopup(TitleWithItem(titleKey), "", overlay: false);

    /// <summary>While a level is fetched there is something to read, as long as there are tips.</summary>
    internal void ShowTipOrProgress(string titleKey)
    {
        if (app.News.Tips is not { Length: > 0 } tips)
        {
            ShowItemProgress(titleKey);
            return;
        }
        // Never the same twice in a row.
        int step = tips.Length > 1 ? 1 + Util.RandomInt() % (tips.Length - 1) : 0;
        app.News.TipIndex = (app.News.TipIndex + step) % tips.Length;
        UiManager gui = UiManager.Instance;
        gui.ToggleInfoPopup(TitleWithItem(titleKey), tips[app.News.TipIndex]);
        if (app.LoadedArchives.Count > 0) gui.ClosePopup(force: false);
    }

    private void OpenBrowser()
    {
        Util.QueueStat(UsageStatId.Browse);
        CatalogueSearchPage.Instance.Build();
    }

    /// <summary>What was pressed in the browser, in a dialog over it.</summary>
    internal void ShowBrowsedItem()
    {
        if (CatalogueSearchPage.Instance.PendingItem is { } item) app.News.ShowItemPopup(item.Key);
        else app.Back();
    }

    /// <summary>Of the page that lies below.</summary>
    private void ShowModePopup()
    {
        ModeMenuPage page = app.PeekScreen() == ScreenId.Information ? InfoTopicsPage.Instance : CatalogueSearchPage.Instance;
        if (page.IsCompact) page.OpenModePopup();
        // The window has grown, and the page has a column instead.
        else app.PopScreen();
    }

    internal void ShowItemNotice()
    {
        if (app.NoticeItem is not { } item) return;
        UiManager gui = UiManager.Instance;
        string kind = item.IsFree ? "item_notice_range" : "item_notice";
        int price = item.SpecA?.First ?? 0, points = price < 1 ? 1000 : Math.Max(100, (int)(price * 0.05f));
        bool bonus = (app.Profile.HeaderCount + 1) % Math.Max(1, GameDefs.LevelBonusStep) == 0;
        string text = Util.FormatText(gui.Translate(kind + "_text"), UiManager.EscapeRichText(item.DisplayName)) + "\n"
            + Util.FormatText(gui.Translate(bonus ? "item_notice_points_bonus" : "item_notice_points"), points, 1);
        gui.ShowSpriteDialog(0, 0, kind + "_title", UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Info, ["ok"], green: 0, layer: LayerId.ItemNotice);
    }

    /// <summary>Until an announced item comes; then the game has to start again to show it.</summary>
    private void ShowItemCountdown(ScreenRow row)
    {
        bool waits = app.Bars.ItemCountdownEnd > Host.Clock.Time;
        UiManager.Instance.ShowSpriteDialog(waits ? 0 : 1, 0, row.TitleKey, waits ? row.TextFor(default) : "item_countdown_over",
            app.IconGridAtlas, (int)row.Icon!, waits ? ["ok"] : ["ok", "quit"], green: waits ? 0 : 1);
    }

    /// <summary>Days, hours, minutes and seconds.</summary>
    private object?[] CountdownParts()
    {
        Util.SplitSeconds(Math.Max(0, app.Bars.ItemCountdownEnd - Host.Clock.Time), out int days, out int hours, out int minutes, out int seconds, out _);
        return [days, hours, minutes, seconds];
    }

    /// <summary>The hint comes a moment later, when the player has seen what it is about.</summary>
    internal void PostTutorialHint() =>
        MessageQueue.Instance.Post(app.MainScreen, HintDelay, MessageSubId.Introduction, group: MessageQueue.ControllerGroup);

    /// <summary>What the control does that asks first.</summary>
    private string PendingElementText() => UiManager.Instance.FindControl(PendingElement)?.Text ?? "";

    /// <summary>A statistic of the selected item, and how far the player is with it.</summary>
    internal void ShowStatistic()
    {
        if (app.Items.GetSelectedItem() is not { } item || app.StatRow < 0 || app.StatRow >= GameDefs.Statistics.Length) return;
        StatDefinition statistic = GameDefs.Statistics[app.StatRow];
        bool reached = item.HasProgressBit(statistic.Index);
        string text = UiManager.Instance.Translate(WeaponModel.CaptionKey(app.StatRow, item.IsFree || item.IsSpecialItem) + "_how") + "\n"
            + UiManager.Instance.Translate(reached ? "statistic_reached" : "statistic_open") + UiManager.EscapeRichText(item.GetStatReward(app.StatRow));
        if (Array.IndexOf(bestScoreStats, app.StatRow) is >= 0 and var best && item.AnswerTexts[best] is { Length: > 0 } score)
            text += "\n" + Util.FormatText(UiManager.Instance.Translate("statistic_best"), UiManager.EscapeRichText(score));
        int sprite = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
        UiManager.Instance.ShowSpriteDialog(0, 0, UiManager.Finished(item.GetStatName(app.StatRow)), UiManager.Finished(text), app.Pictures.IconAtlases[statistic.Flag], sprite, ["ok"],
            green: 0, tint: reached ? Palette.Amber : Palette.White75);
        if (app.Tutorial.Step == Tutorial.IconsStep && ++app.StatViews >= IconsToRead) app.Tutorial.HintSuppressed = true;
    }

    private string TitleWithItem(string titleKey)
    {
        string title = UiManager.Instance.Translate(titleKey);
        return UiManager.Finished(app.Items.GetSelectedItem() is { } item ? $"{title}: {item.DisplayName}" : title);
    }
}
