/*
 * Asks a running server for its addresses over HTTP and checks the status codes and bodies that
 * come back. xUnit makes a new object for each test case, so the constructor starts a server in a
 * folder of its own and Dispose ends it. Most questions go through Ask; the tests about memory and
 * idle visitors open bare TCP connections, since they must stop in the middle of a request or an
 * answer. The server runs in the test's own process, which is why the GC figures here include its
 * memory.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Lockwork.Game.Tests.Server;

/// <summary>What the server sends to whoever asks by an address.</summary>
public sealed class RouteTests : IDisposable
{
    private readonly TestServer server = new();
    /// <summary>
    /// Not readonly, as a restart changes the port: a test that starts the server again must store
    /// the new access before it asks anything.
    /// </summary>
    private ServerAccess access;
    private readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });

    public RouteTests() => access = server.Start();

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The path is appended to the address as it stands, so it begins with a slash. Refusals come
    /// back as codes like any other answer; nothing here throws for them.
    /// </summary>
    private (HttpStatusCode Code, byte[] Body) Ask(string path, HttpContent? content = null, HttpMethod? method = null)
    {
        using HttpResponseMessage answer = client.Send(new HttpRequestMessage(method ?? HttpMethod.Get, access.Address + path) { Content = content });
        var body = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(body);
        return (answer.StatusCode, body.ToArray());
    }

    private string Text(string path) => Encoding.UTF8.GetString(Ask(path).Body);

    [Fact]
    public void The_start_up_text_has_seven_lines_and_an_end()
    {
        // Split gives one piece more than there are line ends: seven ended lines make eight
        // pieces, the last of them empty.
        string[] pieces = Text(ServerPaths.Start + "?client=desktop&version=1.0").Split('\n');
        Assert.Equal(8, pieces.Length);
        // The first line is a full address on this server. Its front is cut off because Ask puts
        // it there again.
        Assert.Equal(HttpStatusCode.OK, Ask(pieces[0][access.Address.Length..]).Code);
        Assert.Equal("", pieces[7]);
    }

    [Fact]
    public void A_model_is_read_with_its_seed_alone()
    {
        string path = ArchiveNames.Folder + "service_pistol.zip", version = Text(path + ArchiveNames.VersionSuffix);
        Assert.Matches("^[0-9a-f]{32}$", version);
        using var outer = new ZipArchive(new MemoryStream(Ask(path).Body));
        var scrambled = new MemoryStream();
        outer.GetEntry("service_pistol.bytes")!.Open().CopyTo(scrambled);
        byte[] inner = scrambled.ToArray();
        // XorBytes changes the array in place. With a wrong key the bytes would be no zip, and the
        // next line would throw.
        Util.XorBytes(inner, Util.Md5Hex(SeedOf("service_pistol") + access.SigningText));
        using var archive = new ZipArchive(new MemoryStream(inner));
        Assert.NotNull(archive.GetEntry("service_pistol.glb"));

        // The same after another start, or it would be fetched anew.
        server.Stop();
        access = server.Start();
        Assert.Equal(version, Text(path + ArchiveNames.VersionSuffix));
    }

    /// <summary>
    /// The slashes are escaped because the client would fold a plain "../" away before sending, and
    /// the server would never see the climb.
    /// </summary>
    [Theory]
    [InlineData("/archives/nothing.zip")]
    [InlineData("/archives/nothing.zip.version")]
    [InlineData("/archives/..%2Fstart.txt")]
    [InlineData("/archives/%2e%2e%2fitems.txt")]
    [InlineData("/pictures/..%2F..%2Fserver.db")]
    [InlineData("/usage?ids=1,&platform=400&signature=0")]
    [InlineData("/nowhere")]
    public void Nothing_else_is_sent(string path) => Assert.Equal(HttpStatusCode.NotFound, Ask(path).Code);

    /// <summary>Each holds a connection, but not an archive of its own.</summary>
    [Fact]
    public void Who_asks_for_archives_and_never_reads_takes_little_memory()
    {
        const int visitors = 30;
        string path = ArchiveNames.Folder + ArchiveNames.Catalogue + ArchiveNames.Extension;
        // Asked once before measuring, so that what a first answer leaves in memory is already
        // part of the figure to compare with.
        int size = Ask(path).Body.Length;
        long before = GC.GetTotalMemory(forceFullCollection: true);
        TcpClient[] idle = [.. Enumerable.Range(0, visitors).Select(_ => new TcpClient("127.0.0.1", new Uri(access.Address).Port))];
        foreach (TcpClient visitor in idle) visitor.GetStream().Write(Encoding.ASCII.GetBytes($"GET {path} HTTP/1.1\r\nHost: x\r\n\r\n"));
        // The first byte of "HTTP/1.1". Waiting for it makes sure that each visitor's answer has
        // begun before memory is measured.
        foreach (TcpClient visitor in idle) Assert.Equal('H', visitor.GetStream().ReadByte());
        // A copy for each visitor would take 30 archives' worth; 7.5 are allowed. There is no
        // lower limit, as the collection may leave less than before.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, visitors * size / 4);
        foreach (TcpClient visitor in idle) visitor.Dispose();
    }

    [Fact]
    public void Reports_need_the_games_signature()
    {
        string query = "client=desktop&version=1.0&code=15&steps=1+2&player=3";
        // The signature covers the query just as it is sent, not the path or the posted text. In
        // the second post the player is another but the signature is the old one, so it no longer
        // fits.
        string signed = $"{ServerPaths.Errors}?{query}{ServerPaths.AndSignature}{SignedQuery.SignatureOf(query, access.SigningText)}";
        Assert.Equal(HttpStatusCode.OK, Post(signed));
        Assert.Equal(HttpStatusCode.NotFound, Post(signed.Replace("player=3", "player=4")));

        HttpStatusCode Post(string path) => Ask(path, new FormUrlEncodedContent([new(ServerPaths.ErrorReport, "It broke.")]), HttpMethod.Post).Code;
    }

    [Fact]
    public void Huge_bodies_are_refused_and_the_next_is_answered()
    {
        // 3 MiB of zeros. The refusal must arrive as a readable answer, not as a broken
        // connection.
        byte[] answer = Ask(ServerPaths.Game, new ByteArrayContent(new byte[3 << 20]), HttpMethod.Put).Body;
        Assert.StartsWith(AnswerCode.Rejection, Encoding.UTF8.GetString(answer));
        Assert.Contains("service_pistol\n", Text(ServerPaths.List));
    }

    /// <summary>They are read in turns, and the rest of them waits where it comes from.</summary>
    [Fact]
    public async Task Who_sends_long_questions_and_never_ends_takes_little_memory()
    {
        const int visitors = 100, length = 1 << 20;
        long before = GC.GetTotalMemory(forceFullCollection: true);
        TcpClient[] slow = [.. Enumerable.Range(0, visitors).Select(_ => new TcpClient("127.0.0.1", new Uri(access.Address).Port))];
        // The head promises 1 MiB and the body is one byte short, so no request here is ever
        // complete.
        byte[] start = [.. Encoding.ASCII.GetBytes($"PUT {ServerPaths.Game} HTTP/1.1\r\nHost: x\r\nContent-Length: {length}\r\n\r\n"), .. new byte[length - 1]];
        CancellationToken end = TestContext.Current.CancellationToken;
        // Writes stall once the server stops reading and the buffers are full. One second is
        // therefore the most that is waited, whether or not they have all ended.
        await Task.WhenAny(Task.WhenAll(slow.Select(visitor => visitor.GetStream().WriteAsync(start, end).AsTask())), Task.Delay(1000, end));
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, visitors * length / 4);
        foreach (TcpClient visitor in slow) visitor.Dispose();
    }

    [Fact]
    public void Who_only_holds_connections_keeps_nobody_out()
    {
        // They send nothing and must stay open until the list has been answered, or the test would
        // show nothing.
        TcpClient[] idle = [.. Enumerable.Range(0, 1000).Select(_ => new TcpClient("127.0.0.1", new Uri(access.Address).Port))];
        Assert.Contains("service_pistol\n", Text(ServerPaths.List));
        foreach (TcpClient visitor in idle) visitor.Dispose();
    }

    /// <summary>Strangers' files aren't even read.</summary>
    [Fact]
    public void Gallery_forms_are_short_and_signed()
    {
        using var form = new MultipartFormDataContent { { new StringContent("1"), GalleryWords.Player }, { new StringContent("6"), GalleryWords.Model } };
        // The file stands after the fields, so a missing sign-in can be noticed before it. The
        // next form is as large, but in a text field, and is refused for its form instead.
        form.Add(new ByteArrayContent(new byte[1_000_000]), GalleryWords.Shot, "shot.jpg");
        Assert.Equal("Sign in again to use the gallery.", Encoding.UTF8.GetString(Ask(GalleryWords.Publish, form, HttpMethod.Post).Body));
        using var padded = new MultipartFormDataContent { { new StringContent(new string('x', 1_000_000)), GalleryWords.Name } };
        Assert.Equal(HttpStatusCode.BadRequest, Ask(GalleryWords.Publish, padded, HttpMethod.Post).Code);
        using var command = new FormUrlEncodedContent([new(GalleryWords.CommandField, new string('x', 1_000_000))]);
        Assert.Equal(HttpStatusCode.BadRequest, Ask(GalleryWords.Command, command, HttpMethod.Post).Code);
        Assert.Equal(HttpStatusCode.BadRequest, Ask(GalleryWords.Publish, new StringContent("x"), HttpMethod.Post).Code);
        // The closing "--x--" is missing, so the body ends in the middle of a part.
        var broken = new StringContent($"--x\r\nContent-Disposition: form-data; name=\"{GalleryWords.Player}\"\r\n\r\n1");
        broken.Headers.ContentType = new("multipart/form-data") { Parameters = { new("boundary", "x") } };
        Assert.Equal(HttpStatusCode.BadRequest, Ask(GalleryWords.Publish, broken, HttpMethod.Post).Code);
    }

    /// <summary>
    /// HMAC-SHA256 of the model's key under the signing text, as lower-case hex cut from 64 digits
    /// to 32. It is worked out here rather than asked of the server, so a change to the server's
    /// way of making seeds fails the test.
    /// </summary>
    private string SeedOf(string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(access.SigningText), Encoding.UTF8.GetBytes(key)))[..32];
}
