namespace Lockwork.Engine.Platform;

/// <summary>One part of a form: a text, or a file.</summary>
public readonly record struct FormPart(string Name, byte[] Body, string? FileName = null, string? ContentType = null)
{
    public static FormPart Text(string name, string value) => new(name, System.Text.Encoding.UTF8.GetBytes(value));
}

/// <summary>Talks to servers. A job runs by itself; its owner looks in once a frame.</summary>
public sealed class WebClient
{
    public WebJob Get(string address, IReadOnlyDictionary<string, string>? headers = null) => throw new NotImplementedException();
    public WebJob Put(string address, byte[] body, IReadOnlyDictionary<string, string>? headers = null) => throw new NotImplementedException();
    public WebJob Post(string address, IReadOnlyList<FormPart> form, IReadOnlyDictionary<string, string>? headers = null) => throw new NotImplementedException();
}

/// <summary>A request on its way, and then its answer. The values change only between frames.</summary>
public sealed class WebJob : IDisposable
{
    internal WebJob(string address) => Address = address;

    public string Address { get; }
    public bool Done => throw new NotImplementedException();

    /// <summary>No answer came: no network, no such server, or a broken connection.</summary>
    public bool NetworkFailed => throw new NotImplementedException();

    /// <summary>The server answered with a code of 400 or above.</summary>
    public bool Refused => throw new NotImplementedException();

    /// <summary>Null while all is well.</summary>
    public string? Error => throw new NotImplementedException();

    /// <summary>0 until there is an answer.</summary>
    public int Code => throw new NotImplementedException();
    public IReadOnlyDictionary<string, string> Headers => throw new NotImplementedException();

    /// <summary>0 to 1.</summary>
    public float Progress => throw new NotImplementedException();
    public float UploadProgress => throw new NotImplementedException();
    public long BytesSent => throw new NotImplementedException();
    public long BytesReceived => throw new NotImplementedException();

    /// <summary>Empty until done.</summary>
    public byte[] Body => throw new NotImplementedException();
    public string Text => throw new NotImplementedException();

    /// <summary>Ends the request when it still runs.</summary>
    public void Dispose() => throw new NotImplementedException();
}
