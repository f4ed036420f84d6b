using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// Dialogs and pop-ups about one item.
public partial class AppController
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
        if (Tips is not { Length: > 0 } tips)
        {
            ShowItemProgress(titleKey);
            return;
        }
        // Never the same twice in a row.
        int step = tips.Length > 1 ? 1 + Util.RandomInt() % (tips.Length - 1) : 0;
        TipIndex = (TipIndex + step) % tips.Length;
        UiManager gui = UiManager.Instance;
        gui.ToggleInfoPopup(TitleWithItem(titleKey), tips[TipIndex]);
        if (LoadedArchives.Count > 0) gui.ClosePopup(force: false);
    }

    internal void OpenBrowser()
    {
        Util.QueueStat(UsageStatId.Browse);
        CatalogueSearchPage.Instance.Build();
    }

    /// <summary>What was pressed in the browser, in a dialog over it.</summary>
    internal void ShowBrowsedItem()
    {
        if (CatalogueSearchPage.Instance.PendingItem is { } item) ShowItemPopup(item.Key);
        else Back();
    }

    /// <summary>Of the page that lies below.</summary>
    internal void ShowModePopup()
    {
        ModeMenuPage page = PeekScreen() == ScreenId.Information ? InfoTopicsPage.Instance : CatalogueSearchPage.Instance;
        if (page.IsCompact) page.OpenModePopup();
        // The window has grown, and the page has a column instead.
        else PopScreen();
    }

    internal void ShowItemNotice()
    {
        if (NoticeItem is not { } item) return;
        UiManager gui = UiManager.Instance;
        string kind = item.IsFree ? "item_notice_range" : "item_notice";
        int price = item.SpecA?.First ?? 0, points = price < 1 ? 1000 : Math.Max(100, (int)(price * 0.05f));
        bool bonus = (Profile.HeaderCount + 1) % Math.Max(1, GameDefs.LevelBonusStep) == 0;
        string text = Util.FormatText(gui.Translate(kind + "_text"), UiManager.EscapeRichText(item.DisplayName)) + "\n"
            + Util.FormatText(gui.Translate(bonus ? "item_notice_points_bonus" : "item_notice_points"), points, 1);
        gui.ShowSpriteDialog(0, 0, kind + "_title", UiManager.Finished(text), IconGridAtlas, (int)DialogIcon.Info, ["ok"], green: 0, layer: LayerId.ItemNotice);
    }

    /// <summary>Until an announced item comes; then the game has to start again to show it.</summary>
    internal void ShowItemCountdown(ScreenRow row)
    {
        bool waits = ItemCountdownEnd > Host.Clock.Time;
        UiManager.Instance.ShowSpriteDialog(waits ? 0 : 1, 0, row.TitleKey, waits ? row.TextFor(this, default) : "item_countdown_over",
            IconGridAtlas, (int)row.Icon!, waits ? ["ok"] : ["ok", "quit"], green: waits ? 0 : 1);
    }

    /// <summary>Days, hours, minutes and seconds.</summary>
    internal object?[] CountdownParts()
    {
        Util.SplitSeconds(Math.Max(0, ItemCountdownEnd - Host.Clock.Time), out int days, out int hours, out int minutes, out int seconds, out _);
        return [days, hours, minutes, seconds];
    }

    /// <summary>The hint comes a moment later, when the player has seen what it is about.</summary>
    internal void PostTutorialHint() =>
        MessageQueue.Instance.Post(MainScreen, HintDelay, MessageSubId.Introduction, group: MessageQueue.ControllerGroup);

    /// <summary>What the control does that asks first.</summary>
    internal string PendingElementText() => UiManager.Instance.FindControl(PendingElement)?.Text ?? "";

    /// <summary>A statistic of the selected item, and how far the player is with it.</summary>
    internal void ShowStatistic()
    {
        if (GetSelectedItem() is not { } item || StatRow < 0 || StatRow >= GameDefs.Statistics.Length) return;
        StatDefinition statistic = GameDefs.Statistics[StatRow];
        bool reached = item.HasProgressBit(statistic.Index);
        string text = UiManager.Instance.Translate(reached ? "statistic_reached" : "statistic_open") + UiManager.EscapeRichText(item.GetStatReward(StatRow));
        if (Array.IndexOf(bestScoreStats, StatRow) is >= 0 and var best && item.AnswerTexts[best] is { Length: > 0 } score)
            text += "\n" + Util.FormatText(UiManager.Instance.Translate("statistic_best"), UiManager.EscapeRichText(score));
        int sprite = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
        UiManager.Instance.ShowSpriteDialog(0, 0, UiManager.Finished(item.GetStatName(StatRow)), UiManager.Finished(text), IconAtlases[statistic.Flag], sprite, ["ok"],
            green: 0, tint: reached ? Palette.Amber : Palette.White75);
        if (TutorialStep == IconsStep && ++StatViews >= IconsToRead) HintSuppressed = true;
    }

    private string TitleWithItem(string titleKey)
    {
        string title = UiManager.Instance.Translate(titleKey);
        return UiManager.Finished(GetSelectedItem() is { } item ? $"{title}: {item.DisplayName}" : title);
    }
}
