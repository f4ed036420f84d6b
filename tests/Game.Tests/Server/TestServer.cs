using Lockwork.Engine.Platform;
using Lockwork.Server;

namespace Lockwork.Game.Tests.Server;

/// <summary>The real server, in a folder and on a clock of its own; it outlives the games that play against it.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly GameServer server;
    private readonly bool keepsFolder;

    /// <param name="hasEverything">New players have all items, and no tutorial.</param>
    /// <param name="folder">That of another server. Null is an empty one that goes with this.</param>
    /// <param name="isLone">It runs without a game.</param>
    public TestServer(bool hasEverything = true, string? folder = null, bool isLone = false)
    {
        server = new GameServer(Clock) { Fresh = new(hasEverything), IsLone = isLone };
        keepsFolder = folder != null;
        Folder = folder ?? Directory.CreateTempSubdirectory("lockwork-server").FullName;
    }

    public ManualClock Clock { get; } = new(new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));

    public string Folder { get; }

    /// <summary>What it sends.</summary>
    public string Resources { get; init; } = AppContext.BaseDirectory + "resources";

    /// <summary>Also after a <see cref="Stop"/>, on another port.</summary>
    public ServerAccess Start() => server.Start(Folder, Resources);

    public void Stop() => server.Stop();

    /// <summary>After a <see cref="Stop"/>, where it was before: as one that runs alone.</summary>
    public void StartAgain(ServerAccess access) =>
        server.Start(Folder, Resources, new Uri(access.Address).Port);

    /// <summary>A game that plays here. Its files lie with the server's, and the next one finds them again.</summary>
    /// <param name="settings">Those of an earlier game, to go on with.</param>
    public TestGame Play(SettingsStore? settings = null) => new(settings: settings, server: Start, clock: Clock, folder: Folder);

    /// <summary>For accounts that no game can make.</summary>
    public void Change(string sql)
    {
        using var database = new Database(Folder + GameServer.Folder, Clock);
        database.Run(query => query.Do(sql));
    }

    /// <summary>What the server's owner would find.</summary>
    public long Count(string sql)
    {
        using var database = new Database(Folder + GameServer.Folder, Clock);
        return database.Run(query => query.Number(sql));
    }

    public void Dispose()
    {
        server.Dispose();
        if (!keepsFolder) TestFolder.Delete(Folder);
    }
}
