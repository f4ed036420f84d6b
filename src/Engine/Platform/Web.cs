using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Lockwork.Engine.Platform;

/// <summary>One part of a form: a text, or a file.</summary>
public readonly record struct FormPart(string Name, byte[] Body, string? FileName = null, string? ContentType = null)
{
    public static FormPart Text(string name, string value) => new(name, Encoding.UTF8.GetBytes(value));
}

/// <summary>Talks to servers. A job runs by itself; its owner looks in once a frame.</summary>
public sealed class WebClient
{
    /// <summary>Bytes of an answer: for texts and pictures, and for archives. One that brings more is given up.</summary>
    public const int MostUsually = 1 << 24, MostOfArchive = 1 << 28;

    private readonly List<WebJob> jobs = [];
    private HttpClient? client;

    /// <summary>A connection on which nothing moves for so long is given up; a large file may take its time.</summary>
    internal TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    /// <param name="most">How many bytes the answer may have.</param>
    /// <param name="file">Where it is to lie, as long as there is room; see <see cref="WebJob.Open"/>.</param>
    public WebJob Get(string address, IReadOnlyDictionary<string, string>? headers = null, int most = MostUsually, string? file = null) =>
        Start(HttpMethod.Get, address, null, headers, most, file);

    /// <param name="most">How many bytes the answer may have.</param>
    public WebJob Put(string address, byte[] body, IReadOnlyDictionary<string, string>? headers = null, int most = MostUsually) =>
        Start(HttpMethod.Put, address, new ByteArrayContent(body), headers, most);

    /// <summary>Texts alone go as an ordinary form, with a file among them in several parts.</summary>
    public WebJob Post(string address, IReadOnlyList<FormPart> form, IReadOnlyDictionary<string, string>? headers = null)
    {
        if (form.All(static p => p.FileName == null && p.ContentType == null))
        {
            var texts = form.Select(static p => KeyValuePair.Create(p.Name, Encoding.UTF8.GetString(p.Body)));
            return Start(HttpMethod.Post, address, new FormUrlEncodedContent(texts), headers);
        }
        var parts = new MultipartFormDataContent();
        foreach (FormPart part in form)
        {
            var content = new ByteArrayContent(part.Body);
            if (part.ContentType != null) content.Headers.ContentType = MediaTypeHeaderValue.Parse(part.ContentType);
            if (part.FileName != null) parts.Add(content, part.Name, part.FileName);
            else parts.Add(content, part.Name);
        }
        return Start(HttpMethod.Post, address, parts, headers);
    }

    /// <summary>Shows the owners of running jobs how far they have come.</summary>
    internal void BeginFrame()
    {
        for (int i = jobs.Count - 1; i >= 0; i--)
        {
            jobs[i].Publish();
            if (jobs[i].Done) jobs.RemoveAt(i);
        }
    }

    internal void Close()
    {
        foreach (WebJob job in jobs) job.Dispose();
        client?.Dispose();
    }

    private WebJob Start(HttpMethod method, string address, HttpContent? body, IReadOnlyDictionary<string, string>? headers, int most = MostUsually,
        string? file = null)
    {
        client ??= new HttpClient(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(30), Proxy = new OutsideProxy() })
        {
            // Each job watches over itself.
            Timeout = Timeout.InfiniteTimeSpan,
        };
        var job = new WebJob(address, method, Patience, most, file);
        jobs.Add(job);
        job.Start(client, body, headers);
        return job;
    }

    /// <summary>The system's proxy, but none for this machine: it would look for the address on its own.</summary>
    private sealed class OutsideProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
