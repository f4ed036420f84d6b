using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.App;

// What a click on a control of the main screens does.
public partial class AppController
{
    /// <summary>Every control that does something, each id once.</summary>
    internal Dictionary<ElementId, Action<AppController, ElementId>> Clicks => field ??= TableOf(
        Bars.Clicks, Models.Clicks, Items.Clicks, News.Clicks, Map.Clicks, Quiz.Clicks, Players.Clicks, Account.Clicks, Page.Clicks, Lists.Clicks, windowClicks);

    /// <summary>Those of no topic: inside dialogs, and on the camera that shares a picture.</summary>
    private ClickRow[] windowClicks =>
    [
        On(ElementId.ShareScreenshot, SharePicture),
        On(ElementId.Share, _ => PlatformServices.Instance?.StartAction(ElementId.Share, 0)),
        // Of a window that waits: as Escape.
        On(ElementId.CancelBatch, EscapePressed),
        On(ElementId.SignInLanguage, _ => Gui.FinishDialog(null, animate: true, LanguageCode)),
        On(ElementId.PreviousTile, _ => ItemCarouselWidget.ShowPrevious()),
        On(ElementId.NextTile, _ => ItemCarouselWidget.ShowNext()),
    ];

    internal static CatalogueSearchPage SearchPage => CatalogueSearchPage.Instance;

    /// <summary>Of the click that is being handled.</summary>
    internal uint ClickFlags { get; private set; }

    /// <param name="flags">Bits 0 and 1 are handed on to the server when the profile is asked for.</param>
    public void HandleControl(ElementId element, ActivationKind kind, uint flags = 0)
    {
        if (kind != ActivationKind.Clicked) return;
        if (CurrentScreen == ScreenId.Quiz)
        {
            Quiz.AnswerQuiz(element);
            return;
        }
        // By a key too: the mouse ends it when it goes down.
        if (CurrentScreen == ScreenId.ItemPage) Slides.EndTemporaryMode();
        Util.QueueControlStat(element);
        ClickFlags = flags;
        if (Clicks.TryGetValue(element, out Action<AppController, ElementId>? act)) act(this, element);
        else ChooseMode(element);
    }

    /// <summary>The buttons of pages with modes belong to their page.</summary>
    private void ChooseMode(ElementId element)
    {
        if (SearchPage.HasMode(element)) SearchPage.SelectMode(element);
        else if (InfoTopicsPage.Instance.HasMode(element)) InfoTopicsPage.Instance.SelectMode(element);
    }

    private static Dictionary<ElementId, Action<AppController, ElementId>> TableOf(params ClickRow[][] tables)
    {
        Dictionary<ElementId, Action<AppController, ElementId>> clicks = [];
        foreach (ClickRow row in tables.SelectMany(rows => rows))
            for (ElementId id = row.First; id <= row.Last; id++) clicks.Add(id, row.Act);
        return clicks;
    }

    /// <summary>With a few words about what the picture shows.</summary>
    private void SharePicture()
    {
        string title = Items.GetSelectedItem()?.DisplayName ?? "";
        ScreenRenderer.ShareScreenshotWithText(CurrentScreen switch
        {
            ScreenId.Catalogue or ScreenId.Browser => Gui.Translate("share_catalogue"),
            ScreenId.Profile => Gui.Translate("share_profile"),
            ScreenId.Records => Gui.Translate("share_records"),
            ScreenId.Information => Gui.Translate("share_game"),
            ScreenId.Leaderboard => $"{title}: {Gui.Translate("share_best_runs")}",
            ScreenId.ItemPage => title,
            _ => "",
        });
    }
}
