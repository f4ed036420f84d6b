namespace Lockwork.Game.App;

// What a click on a control of the main screens does.
public partial class AppController
{
    /// <summary>Every control that does something, each id once.</summary>
    internal static readonly Dictionary<ElementId, Action<AppController, ElementId>> Clicks = TableOf(
        barClicks, mapClicks, pageClicks, listClicks, informationClicks, windowClicks);

    private static CatalogueSearchPage SearchPage => CatalogueSearchPage.Instance;

    /// <summary>Of the click that is being handled.</summary>
    private uint clickFlags;

    /// <param name="flags">Bits 0 and 1 are handed on to the server when the profile is asked for.</param>
    public void HandleControl(ElementId element, ActivationKind kind, uint flags = 0)
    {
        if (kind != ActivationKind.Clicked) return;
        if (CurrentScreen == ScreenId.Quiz)
        {
            AnswerQuiz(element);
            return;
        }
        Util.QueueControlStat(element);
        clickFlags = flags;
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

    // The words of the tables.

    private static ClickRow On(ElementId id, Action<AppController> act) => new(id, id, (app, _) => act(app));

    /// <summary>For controls with ids in a row.</summary>
    private static ClickRow Each(ElementId first, ElementId last, Action<AppController, ElementId> act) => new(first, last, act);

    private static ClickRow Push(ElementId id, ScreenId screen) => On(id, app => app.PushScreen(screen));

    /// <summary>Behind a fade.</summary>
    private static ClickRow PushWithFade(ElementId id, ScreenId screen) => On(id, app => app.PushScreenWithTransition(screen));

    private static ClickRow Fade(ElementId id, Func<DeferredAction> action) => On(id, _ => ScreenRenderer.StartTransition(action()));

    /// <summary>Only with a server; else a notice says so.</summary>
    private static ClickRow Online(ClickRow row) => row with
    {
        Act = (app, id) =>
        {
            if (app.RequireOnline("needs_server")) row.Act(app, id);
        },
    };
}
