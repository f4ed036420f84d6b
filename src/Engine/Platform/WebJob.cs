using System.Diagnostics;
using System.Net;
using Lockwork.Engine.Assets;

namespace Lockwork.Engine.Platform;

/// <summary>A request on its way, and then its answer. The values change only between frames.</summary>
public sealed class WebJob : IDisposable
{
    private const int PieceSize = 16 * 1024;

    private readonly HttpMethod method;
    private readonly TimeSpan patience;
    private readonly int most;
    private readonly string? file;
    private readonly CancellationTokenSource stop = new();
    private Task<Answer>? running;
    private Answer answer = new(0, NoHeaders, [], null);

    // Counted by the request while it runs, and shown from one frame to the next.
    private long sent, toSend, received, toReceive;

    internal WebJob(string address, HttpMethod method, TimeSpan patience, int most, string? file)
    {
        Address = address;
        this.method = method;
        this.patience = patience;
        this.most = most;
        this.file = file;
    }

    public string Address { get; }
    public string Method => method.Method;
    public bool Done { get; private set; }

    /// <summary>No answer came: no network, no such server, or a broken connection.</summary>
    public bool NetworkFailed => Done && answer.Code == 0;

    /// <summary>The server answered with a code of 400 or above.</summary>
    public bool Refused => answer.Code >= 400;

    /// <summary>Null while all is well.</summary>
    public string? Error => answer.Error;

    /// <summary>0 until there is an answer.</summary>
    public int Code => answer.Code;

    /// <summary>By name in any case.</summary>
    public IReadOnlyDictionary<string, string> Headers => answer.Headers;

    /// <summary>0 to 1; 0 as long as the server doesn't tell how much there is.</summary>
    public float Progress { get; private set; }
    public float UploadProgress { get; private set; }
    public long BytesSent { get; private set; }
    public long BytesReceived { get; private set; }

    /// <summary>Empty until done, and when the answer lies in a file.</summary>
    public byte[] Body => answer.Body;
    public string Text => Done ? field ??= TextFile.Decode(Body) : "";

    /// <summary>The answer lies in the file that was named for it, which belongs to the caller now.</summary>
    public bool IsInFile => Done && answer.Error == null && answer.InFile;

    private static Dictionary<string, string> NoHeaders { get; } = [];

    /// <summary>Holds the frame until the requests are done or the time is over: for the last words of a game that ends.</summary>
    public static void Await(IEnumerable<WebJob> jobs, TimeSpan most)
    {
        long start = Stopwatch.GetTimestamp();
        foreach (WebJob job in jobs)
        {
            TimeSpan left = most - Stopwatch.GetElapsedTime(start);
            job.running?.Wait(left > TimeSpan.Zero ? left : TimeSpan.Zero);
            job.Publish();
        }
    }

    /// <summary>The answer, wherever it lies.</summary>
    public Stream Open() => IsInFile ? File.OpenRead(file!) : new MemoryStream(Body, writable: false);

    /// <summary>Ends the request when it still runs.</summary>
    public void Dispose() => stop.Cancel();

    internal void Start(HttpClient client, HttpContent? body, IReadOnlyDictionary<string, string>? headers) =>
        running = Task.Run(() => Run(client, body, headers));

    /// <summary>Takes over how far the request has come.</summary>
    internal void Publish()
    {
        if (Done) return;
        BytesSent = Interlocked.Read(ref sent);
        BytesReceived = Interlocked.Read(ref received);
        UploadProgress = Share(BytesSent, Interlocked.Read(ref toSend));
        Progress = Share(BytesReceived, Interlocked.Read(ref toReceive));
        if (running is not { IsCompleted: true }) return;
        answer = running.Result;
        Done = true;
        if (answer.Error == null) Progress = UploadProgress = 1;

        static float Share(long part, long whole) => whole > 0 ? Math.Min(1, part / (float)whole) : 0;
    }

    private async Task<Answer> Run(HttpClient client, HttpContent? body, IReadOnlyDictionary<string, string>? headers)
    {
        try
        {
            BePatient();
            using var request = new HttpRequestMessage(method, Address);
            if (body != null) request.Content = new CountedBody(body, this);
            foreach ((string name, string value) in headers ?? NoHeaders)
            {
                if (request.Headers.TryAddWithoutValidation(name, value)) continue;
                request.Content?.Headers.Remove(name);
                request.Content?.Headers.TryAddWithoutValidation(name, value);
            }
            using HttpResponseMessage response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            int code = (int)response.StatusCode;
            // What comes with a refusal is a few words.
            byte[]? bytes = await Receive(response.Content, code >= 400 ? null : file);
            return new Answer(code, HeadersOf(response), bytes ?? [], code >= 400 ? $"{code} {response.ReasonPhrase}" : null, InFile: bytes == null);
        }
        catch (Exception e)
        {
            // Refused connections, bad addresses, broken answers: whatever it is, the owner reads it here.
            return new Answer(0, NoHeaders, [], stop.IsCancellationRequested ? "Given up." : e.Message);
        }
    }

    /// <summary>Something has moved: the time until the connection counts as broken begins anew.</summary>
    private void BePatient() => stop.CancelAfter(patience);

    /// <summary>Null when all of it lies in the file.</summary>
    private async Task<byte[]?> Receive(HttpContent content, string? file)
    {
        Interlocked.Exchange(ref toReceive, content.Headers.ContentLength ?? 0);
        using Stream from = await content.ReadAsStreamAsync(stop.Token);
        using var whole = new Arrival(file);
        try
        {
            byte[] piece = new byte[PieceSize];
            for (int count; (count = await from.ReadAsync(piece, stop.Token)) > 0;)
            {
                BePatient();
                if (whole.Length + count > most) throw new InvalidDataException($"The answer has more than {most} bytes.");
                whole.Add(piece.AsSpan(0, count));
                Interlocked.Add(ref received, count);
            }
            return whole.Bytes;
        }
        catch
        {
            whole.Forget();
            throw;
        }
    }

    private static Dictionary<string, string> HeadersOf(HttpResponseMessage response)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach ((string name, IEnumerable<string> values) in response.Headers.Concat(response.Content.Headers))
            headers[name] = string.Join(", ", values);
        return headers;
    }

    /// <param name="Code">0 when no answer came.</param>
    private sealed record Answer(int Code, IReadOnlyDictionary<string, string> Headers, byte[] Body, string? Error, bool InFile = false);

    /// <summary>Sends the body piece by piece, and counts.</summary>
    private sealed class CountedBody : HttpContent
    {
        private readonly HttpContent body;
        private readonly WebJob job;

        public CountedBody(HttpContent body, WebJob job)
        {
            this.body = body;
            this.job = job;
            foreach ((string name, IEnumerable<string> values) in body.Headers) Headers.TryAddWithoutValidation(name, values);
        }

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
        {
            using Stream from = await body.ReadAsStreamAsync();
            Interlocked.Exchange(ref job.toSend, from.Length);
            byte[] piece = new byte[PieceSize];
            for (int count; (count = await from.ReadAsync(piece)) > 0;)
            {
                await stream.WriteAsync(piece.AsMemory(0, count));
                job.BePatient();
                Interlocked.Add(ref job.sent, count);
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = body.Headers.ContentLength ?? -1;
            return length >= 0;
        }
    }
}
