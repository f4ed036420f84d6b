namespace Lockwork.Game.Screens;

/// <summary>What a click on a control of the main screens does, or on any of several with ids in a row.</summary>
internal sealed record ClickRow(ElementId First, ElementId Last, Action<AppController, ElementId> Act)
{
    public static ClickRow On(ElementId id, Action<AppController> act) => new(id, id, (app, _) => act(app));

    public static ClickRow On(ElementId id, Action act) => new(id, id, (_, _) => act());

    /// <summary>For controls with ids in a row.</summary>
    public static ClickRow Each(ElementId first, ElementId last, Action<AppController, ElementId> act) => new(first, last, act);

    /// <inheritdoc cref="Each(ElementId, ElementId, Action{AppController, ElementId})"/>
    public static ClickRow Each(ElementId first, ElementId last, Action<ElementId> act) => new(first, last, (_, id) => act(id));

    public static ClickRow Push(ElementId id, ScreenId screen) => On(id, app => app.PushScreen(screen));

    /// <summary>Behind a fade.</summary>
    public static ClickRow PushWithFade(ElementId id, ScreenId screen) => On(id, app => app.PushScreenWithTransition(screen));

    public static ClickRow Fade(ElementId id, Func<DeferredAction> action) => On(id, _ => ScreenRenderer.StartTransition(action()));

    /// <summary>Only with a server; else a notice says so.</summary>
    public static ClickRow WithServer(ClickRow row) => row with
    {
        Act = (app, id) =>
        {
            if (app.RequireOnline("needs_server")) row.Act(app, id);
        },
    };
}
