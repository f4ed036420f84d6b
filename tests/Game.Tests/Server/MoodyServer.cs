/*
 * Puts a loopback proxy between the game and the real server, so that tests can make answers fail
 * at will. The constructor picks a free port, publishes it through Access and starts a background
 * thread, on which Serve takes one request after another and leaves each to Pass without waiting
 * for its end. Pass forwards the request and copies status and body back, or answers by itself
 * while Refuses is set. Dispose closes the listener, and the exception this raises in Serve ends
 * the thread.
 */
using System.Net;
using System.Net.Sockets;
using Lockwork.Server;

namespace Lockwork.Game.Tests.Server;

/// <summary>Stands before the real server and, once told so, refuses every other question or answers nonsense.</summary>
internal sealed class MoodyServer : IDisposable
{
    private readonly HttpClient client = new();
    private readonly HttpListener listener = new();
    private readonly Uri behind;
    /// <summary>
    /// Passes may overlap, so this is raised with Interlocked. It counts questions to the game path
    /// asked while Refuses is set.
    /// </summary>
    private int questions;

    public MoodyServer(ServerAccess access)
    {
        behind = new(access.Address);
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            // Port 0 lets the system choose a free port. The probe must let go of it before the
            // listener can bind it.
            probe.Start();
            Access = access with { Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}" };
        }
        // HttpListener accepts only prefixes that end in a slash, while Access.Address goes
        // without one.
        listener.Prefixes.Add(Access.Address + "/");
        listener.Start();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public ServerAccess Access { get; }

    public bool Refuses { get; set; }

    public void Dispose()
    {
        listener.Close();
        client.Dispose();
    }

    /// <summary>What a proxy says in the server's place; null for a refusal.</summary>
    private static byte[]? NonsenseFor(int number) => (number % 5) switch
    {
        0 => [],
        1 => "<html><head><title>Welcome to the hotel</title></head><body>Please sign in.</body></html>"u8.ToArray(),
        2 => Packing.Pack("   12result=0&kind=101&"),
        3 => [.. Enumerable.Range(0, 300).Select(static i => (byte)(i * 77))],
        _ => null,
    };

    private void Serve()
    {
        try
        {
            while (true) _ = Pass(listener.GetContext());
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // Closed.
        }
    }

    private async Task Pass(HttpListenerContext context)
    {
        try
        {
            using HttpListenerResponse answer = context.Response;
            // See FileServer.
            answer.KeepAlive = false;
            // The count stands last in the condition, so other paths don't disturb the
            // alternation. Odd numbers are forwarded; 2 gets the hotel page, 4 the packed text, 6
            // the 300 bytes, 8 status 500, 10 an empty body.
            if (Refuses && context.Request.Url!.AbsolutePath == ServerPaths.Game && Interlocked.Increment(ref questions) is var number && number % 2 == 0)
            {
                byte[]? nonsense = NonsenseFor(number / 2);
                answer.StatusCode = nonsense == null ? 500 : 200;
                if (nonsense != null) await answer.OutputStream.WriteAsync(nonsense);
                return;
            }
            using var question = new HttpRequestMessage(new(context.Request.HttpMethod), new Uri(behind, context.Request.RawUrl));
            if (context.Request.HasEntityBody)
            {
                // The server wants to know the length beforehand.
                using var body = new MemoryStream();
                await context.Request.InputStream.CopyToAsync(body);
                question.Content = new ByteArrayContent(body.ToArray());
                if (context.Request.ContentType is { } type) question.Content.Headers.TryAddWithoutValidation("Content-Type", type);
            }
            using HttpResponseMessage reply = await client.SendAsync(question);
            answer.StatusCode = (int)reply.StatusCode;
            await (await reply.Content.ReadAsStreamAsync()).CopyToAsync(answer.OutputStream);
        }
        catch (Exception e) when (e is HttpListenerException or HttpRequestException or ObjectDisposedException or TaskCanceledException)
        {
            // The game or the server has gone meanwhile.
        }
    }
}
