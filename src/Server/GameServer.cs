using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Lockwork.Server;

/// <summary>The game's own server: answers everything that the game asks, on this machine.</summary>
/// <param name="clock">Null is the system's.</param>
public sealed class GameServer(TimeProvider? clock = null) : IDisposable
{
    /// <summary>In the player's folder.</summary>
    public const string Folder = "/server";

    /// <summary>No question is longer, nor any form.</summary>
    private const int MostBytes = 4 << 20;

    /// <summary>Nobody waits longer for a game that closes.</summary>
    private static readonly TimeSpan longestStop = TimeSpan.FromSeconds(0.4);

    /// <summary>What new players begin with.</summary>
    internal FreshPlayer Fresh { get; init; } = FreshPlayer.Usual;

    private readonly Lock starting = new();
    private Database? database;
    private WebApplication? app;
    private ServerAccess? access;

    /// <summary>Any thread may call it; while it runs, the same access comes again.</summary>
    /// <param name="dataFolder">The player's.</param>
    /// <param name="resourcesFolder">Where the shipped files lie.</param>
    /// <param name="port">0 is any free one.</param>
    /// <param name="address">Under which others reach it, when it isn't its own.</param>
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
            if (app != null)
            {
                using (var patience = new CancellationTokenSource(longestStop)) app.StopAsync(patience.Token).GetAwaiter().GetResult();
                ((IDisposable)app).Dispose();
            }
            database?.Dispose();
            (app, database, access) = (null, null, null);
        }
    }

    public void Dispose() => Stop();

    private ServerAccess Run(string dataFolder, string resourcesFolder, int port, string? address)
    {
        TimeProvider time = clock ?? TimeProvider.System;
        // Either takes about as long as the other.
        Task<Database> opening = Task.Run(() => new Database(dataFolder + Folder, time));
        app = Build(port);
        database = opening.GetAwaiter().GetResult();
        var files = new SentFiles($"{resourcesFolder}{Folder}/", database.Keys);
        var services = new Services(database, files, time) { Fresh = Fresh };
        new Routes(services).Map(app);
        app.Start();
        // The first player to sign in asks for both, a moment from now.
        Task.Run(() => (files.Catalogue, files.ArchiveVersion(ArchiveNames.Catalogue + ArchiveNames.Extension)));
        services.Address = address ?? app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        return new(services.Address, database.Keys.SigningText, database.Keys.Certificate);
    }

    private static WebApplication Build(int port)
    {
        // The empty builder reads no settings from the folder in which the game happens to be started.
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(IPAddress.Loopback, port);
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = MostBytes;
        });
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GameLifetime>();
        return builder.Build();
    }

    /// <summary>The server ends with the game: signals to the process are the game's.</summary>
    private sealed class GameLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
