namespace Lockwork.Game.Screens;

internal enum WayKind
{
    /// <summary>One screen back, which is built anew.</summary>
    Back,
    /// <summary>One screen back, without showing anything.</summary>
    Pop,
    Push,
    /// <summary>In place of the current one.</summary>
    Show,
    Act,
}

/// <summary>One step through the screens, or something to do on the way.</summary>
internal readonly record struct Way(WayKind Kind, ScreenId Screen = ScreenId.None, Action<AppController>? Act = null)
{
    public static Way Back => new(WayKind.Back);
    public static Way Pop => new(WayKind.Pop);
    public static Way Push(ScreenId screen) => new(WayKind.Push, screen);
    public static Way Show(ScreenId screen) => new(WayKind.Show, screen);
    public static Way Do(Action<AppController> act) => new(WayKind.Act, Act: act);
    public static Way Do(Action act) => new(WayKind.Act, Act: _ => act());
    public static Way Ask(ServerRequestKind kind) => Do(app => app.Server.PostServerRequest(kind));
    public static Way Count(UsageStatId stat) => Do(_ => Util.QueueStat(stat));

    /// <summary>Ends the game.</summary>
    public static Way Quit => Do(_ => Util.QuitApp());

    public void Go(AppController app)
    {
        switch (Kind)
        {
            case WayKind.Back: app.Back(); break;
            case WayKind.Pop: app.PopScreen(); break;
            case WayKind.Push: app.PushScreen(Screen); break;
            case WayKind.Show: app.ShowScreen(Screen, force: true); break;
            case WayKind.Act: Act!(app); break;
        }
    }
}
