using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Lockwork.Server;

/// <summary>The game's own server: answers everything that the game asks, on this machine.</summary>
/// <param name="clock">Null is the system's.</param>
public sealed class GameServer(TimeProvider? clock = null) : IDisposable
{
    /// <summary>Nobody waits longer for a game that closes.</summary>
    private static readonly TimeSpan longestStop = TimeSpan.FromSeconds(0.4);

    private readonly TimeProvider clock = clock ?? TimeProvider.System;
    private readonly Lock starting = new();
    private WebApplication? app;
    private ServerAccess? access;

    /// <summary>Any thread may call it; once it runs, the same access comes again.</summary>
    /// <param name="dataFolder">The player's; the server has a folder of its own in it.</param>
    /// <param name="resourcesFolder">Where the shipped files lie.</param>
    /// <param name="port">0 is any free one.</param>
    public ServerAccess Start(string dataFolder, string resourcesFolder, int port = 0)
    {
        lock (starting) return access ??= Run(port);
    }

    /// <summary>Ends it. It can be started again.</summary>
    public void Stop()
    {
        lock (starting)
        {
            if (app == null) return;
            using (var patience = new CancellationTokenSource(longestStop)) app.StopAsync(patience.Token).GetAwaiter().GetResult();
            ((IDisposable)app).Dispose();
            (app, access) = (null, null);
        }
    }

    public void Dispose() => Stop();

    private ServerAccess Run(int port)
    {
        // The empty builder reads no settings from the folder in which the game happens to be started.
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options => options.Listen(IPAddress.Loopback, port));
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GameLifetime>();
        app = builder.Build();
        app.MapGet(ServerPaths.Start, context => context.Response.WriteAsync(""));
        app.Start();
        string address = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        using var key = RSA.Create(2048);
        using X509Certificate2 certificate = new CertificateRequest("CN=Lockwork", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(clock.GetUtcNow(), clock.GetUtcNow().AddYears(100));
        return new(address, Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)), Convert.ToBase64String(certificate.RawData));
    }

    /// <summary>The server ends with the game: signals to the process are the game's.</summary>
    private sealed class GameLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
