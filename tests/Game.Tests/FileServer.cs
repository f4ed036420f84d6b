using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lockwork.Game.Tests;

/// <summary>Serves a few files to this machine alone, so many requests at most, and stops with its test.</summary>
internal sealed class FileServer : IDisposable
{
    private const int MostRequests = 200;

    private readonly HttpListener listener;
    private readonly List<string> asked = [];

    public FileServer()
    {
        (listener, Address) = Listen();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    /// <summary>Begins with the scheme and ends with a slash.</summary>
    public string Address { get; }

    /// <summary>By path without the first slash. What isn't there is answered with 404.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, byte[]> Files { get; } = [];

    /// <summary>The connection breaks in the middle of this file.</summary>
    public string? CutOff { get; set; }

    /// <summary>While it is closed no answer leaves.</summary>
    public ManualResetEventSlim Gate { get; } = new(true);

    /// <summary>The paths asked for since the last call.</summary>
    public string[] Asked()
    {
        lock (asked)
        {
            string[] paths = [.. asked];
            asked.Clear();
            return paths;
        }
    }

    public void Put(string path, string text) => Files[path] = Encoding.UTF8.GetBytes(text);

    public void Dispose() => listener.Close();

    private static (HttpListener Listener, string Address) Listen()
    {
        while (true)
        {
            using var probe = new TcpListener(IPAddress.Loopback, 0);
            probe.Start();
            string address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
            probe.Stop();
            var listener = new HttpListener();
            listener.Prefixes.Add(address);
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException)
            {
                // Another program was quicker; the next free port will do.
                listener.Close();
            }
        }
    }

    private void Serve()
    {
        try
        {
            for (int i = 0; i < MostRequests; i++) Answer(listener.GetContext());
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // The test is over.
        }
    }

    private void Answer(HttpListenerContext context)
    {
        string path = context.Request.Url!.AbsolutePath[1..];
        // A client that still sends when the answer ends hears of a broken connection.
        context.Request.InputStream.CopyTo(Stream.Null);
        lock (asked) asked.Add(path);
        Gate.Wait();
        using HttpListenerResponse response = context.Response;
        // The listener hangs up after each answer, and a client that doesn't know might ask again just then.
        response.KeepAlive = false;
        if (Files.TryGetValue(path, out byte[]? file))
        {
            response.ContentLength64 = file.Length;
            response.OutputStream.Write(path == CutOff ? file.AsSpan(0, file.Length / 2) : file);
            if (path == CutOff) response.Abort();
        }
        else response.StatusCode = 404;
    }
}
