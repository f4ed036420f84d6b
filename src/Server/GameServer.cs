using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Lockwork.Server;

/// <summary>The game's own server: answers everything that the game asks, on this machine.</summary>
/// <param name="clock">Null is the system's.</param>
public sealed class GameServer(TimeProvider? clock = null) : IDisposable
{
    /// <summary>In the player's folder.</summary>
    public const string Folder = "/server";

    /// <summary>No question is longer, nor any form.</summary>
    private const int MostBytes = 4 << 20;

    /// <summary>At once. Each is an open file; without one for the next the program would end.</summary>
    private const int MostConnections = 10_000, OtherFiles = 200;

    /// <summary>What a connection may have sent before somebody reads it.</summary>
    private const int MostUnread = 32 << 10;

    /// <summary>Bytes a second, and for how long fewer will do: others wait while a long question is read.</summary>
    private static readonly MinDataRate slowest = new(16 << 10, TimeSpan.FromSeconds(5));

    /// <summary>Nobody waits longer for a game that closes.</summary>
    private static readonly TimeSpan longestStop = TimeSpan.FromSeconds(0.4);

    /// <summary>It runs without a game, for others: what it can't keep it refuses.</summary>
    public bool IsLone { get; init; }

    /// <summary>What new players begin with.</summary>
    internal FreshPlayer Fresh { get; init; } = FreshPlayer.Usual;

    private readonly Lock starting = new();
    private Database? database;
    private KestrelServer? web;
    private ServerAccess? access;

    /// <summary>Any thread may call it; while it runs, the same access comes again.</summary>
    /// <param name="dataFolder">The player's.</param>
    /// <param name="resourcesFolder">Where the shipped files lie.</param>
    /// <param name="port">0 is any free one.</param>
    /// <param name="address">Under which others reach it, when it isn't its own.</param>
    /// <exception cref="IOException">The port is taken, or the folder can't be used.</exception>
    public ServerAccess Start(string dataFolder, string resourcesFolder, int port = 0, string? address = null)
    {
        lock (starting)
        {
            try
            {
                return access ??= Run(dataFolder, resourcesFolder, port, address);
            }
            catch
            {
                Stop();
                throw;
            }
        }
    }

    /// <summary>Ends it. It can be started again.</summary>
    public void Stop()
    {
        lock (starting)
        {
            if (web != null)
            {
                using (var patience = new CancellationTokenSource(longestStop)) web.StopAsync(patience.Token).GetAwaiter().GetResult();
                web.Dispose();
            }
            database?.Dispose();
            (web, database, access) = (null, null, null);
        }
    }

    public void Dispose() => Stop();

    private ServerAccess Run(string dataFolder, string resourcesFolder, int port, string? address)
    {
        TimeProvider time = clock ?? TimeProvider.System;
        // Either takes about as long as the other. Who calls before both are there waits.
        Task<Database> opening = Task.Run(() => new Database(dataFolder + Folder, time, IsLone));
        var routes = new TaskCompletionSource<Routes>(TaskCreationOptions.RunContinuationsAsynchronously);
        web = Build(port);
        Task listening = web.StartAsync(new Visitors(routes.Task), CancellationToken.None);
        database = opening.GetAwaiter().GetResult();
        var files = new SentFiles($"{resourcesFolder}{Folder}/", database.Keys);
        var services = new Services(database, files, time) { Fresh = Fresh };
        try
        {
            listening.GetAwaiter().GetResult();
        }
        catch (SocketException e)
        {
            // Ports below 1024 belong to the system.
            throw new IOException($"Port {port} can't be used: {e.Message}", e);
        }
        // The first player to sign in asks for both, a moment from now.
        Task.Run(() => (files.Catalogue, files.ArchiveVersion(ArchiveNames.Catalogue + ArchiveNames.Extension)));
        services.Address = address ?? web.Features.Get<IServerAddressesFeature>()!.Addresses.First();
        routes.SetResult(new Routes(services));
        return new(services.Address, database.Keys.SigningText, database.Keys.Certificate);
    }

    /// <summary>Without the framework's own host around it, which takes longer to start than all the rest.</summary>
    private static KestrelServer Build(int port)
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Listen(IPAddress.Loopback, port);
        options.Limits.MaxRequestBodySize = MostBytes;
        options.Limits.MaxConcurrentConnections = Math.Clamp(OpenFiles() - OtherFiles, 1, MostConnections);
        options.Limits.MinRequestBodyDataRate = slowest;
        NullLoggerFactory log = NullLoggerFactory.Instance;
        var sockets = new SocketTransportOptions { MaxReadBufferSize = MostUnread };
        return new(Options.Create(options), new SocketTransportFactory(Options.Create(sockets), log), log);
    }

    /// <summary>How many a program may have. Linux tells it; elsewhere there are enough.</summary>
    private static int OpenFiles()
    {
        const string limits = "/proc/self/limits", name = "Max open files";
        if (!File.Exists(limits)) return int.MaxValue;
        string line = File.ReadLines(limits).First(static line => line.StartsWith(name, StringComparison.Ordinal));
        return Util.TryParseInt(line[name.Length..].TrimStart().Split(' ')[0], out int most) ? most : int.MaxValue;
    }

    private sealed class Visitors(Task<Routes> routes) : IHttpApplication<HttpContext>
    {
        public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

        public async Task ProcessRequestAsync(HttpContext context) => await (await routes).Answer(context);

        public void DisposeContext(HttpContext context, Exception? exception) { }
    }
}
