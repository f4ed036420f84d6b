using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Online;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Screens;

/// <summary>A guest who has come to the map, with a server of his own.</summary>
internal sealed class MapGame : IDisposable
{
    private MoodyServer? moody;
    private readonly bool isMoody;

    /// <param name="moody">The server can refuse questions.</param>
    public MapGame(int width = 1280, int height = 720, float contentScale = 1, string language = "en", bool moody = false, SettingsStore? settings = null)
    {
        Settings = settings ?? new();
        isMoody = moody;
        Open(width, height, contentScale, null);
        Game.Await(() => App.CurrentScreen == ScreenId.FirstRun);
        Game.Wait(0.5f);
        if (language != "en") Game.Click(Game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Rect.Centre + new System.Numerics.Vector2(0, 12));
        Game.Strike(Key.Return);
        Game.Wait(0.5f);
        Game.Click(Game.Gui.ControlOfCurrentLayer(0)!);
        Game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        Game.Wait(0.5f);
    }

    public static AppController App => AppController.Instance!;

    public TestServer Server { get; } = new();
    public SettingsStore Settings { get; }
    public TestGame Game { get; private set; } = null!;

    /// <summary>The same player starts the game again: where the last game was left, or at the ways to sign in.</summary>
    public void Restart()
    {
        Game.Dispose();
        Open(1280, 720, 1, Settings);
        Game.Await(() => App.CurrentScreen is ScreenId.Catalogue or ScreenId.ItemPage or ScreenId.ChooseSignIn or ScreenId.SignInForm or ScreenId.FirstRun or ScreenId.OfflineStarted
            or ScreenId.ChooseFirstItem);
        Game.Wait(0.5f);
        if (!IsLost) return;
        // Who had signed out goes on as the same guest.
        if (App.CurrentScreen == ScreenId.ChooseSignIn) Game.Click(Game.Gui.ControlOfCurrentLayer(0)!);
        Player.AwaitMap(Game);
        Game.Wait(0.5f);
    }

    /// <summary>Clicks a button and waits until what it opens stands still.</summary>
    public void Open(ElementId button, ScreenId screen)
    {
        Game.Click(button);
        Game.Await(() => App.CurrentScreen == screen);
        Game.Wait(0.5f);
    }

    public bool IsLost { get; private set; }

    /// <summary>From now on there is no server, and the game has started without it.</summary>
    public void LoseServer()
    {
        IsLost = true;
        Server.Stop();
        Restart();
    }

    /// <summary>Every other question is refused.</summary>
    public bool Refuses
    {
        set => moody!.Refuses = value;
    }

    public void Dispose()
    {
        Game.Dispose();
        moody?.Dispose();
        Server.Dispose();
    }

    private ServerAccess Start()
    {
        if (IsLost) throw new IOException("No server");
        ServerAccess access = Server.Start();
        if (!isMoody) return access;
        moody?.Dispose();
        return (moody = new MoodyServer(access)).Access;
    }

    private void Open(int width, int height, float contentScale, SettingsStore? settings) =>
        Game = new TestGame(width, height, contentScale, settings ?? Settings, Start, Server.Clock, Server.Folder);
}
