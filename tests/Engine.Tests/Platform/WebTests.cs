/*
 * Checks the web jobs of Host.Web against a small HTTP server on this machine. A test first calls
 * Answer, which readies the server for one request, then starts a job and hands it to Finish,
 * which steps the host until the job is done. The server's side runs on another thread meanwhile.
 * A request without an Answer before it stays open, which some tests use on purpose.
 */
using System.Net;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Platform;

public sealed class WebTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();
    private readonly HttpListener server;
    private readonly string address;

    public WebTests()
    {
        // Tries random ports from 20,000 to 59,999 until one is free, with a new listener each
        // time.
        while (true)
        {
            server = new HttpListener();
            address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}/";
            server.Prefixes.Add(address);
            try
            {
                server.Start();
                return;
            }
            catch (HttpListenerException)
            {
                // Another program has this port.
            }
        }
    }

    public void Dispose()
    {
        server.Close();
        host.Dispose();
    }

    [Fact]
    public void An_answer_comes_with_body_headers_and_progress()
    {
        byte[] picture = new byte[300_000];
        new Random(1).NextBytes(picture);
        Answer(context =>
        {
            context.Response.Headers["X-Version"] = "7";
            context.Response.OutputStream.Write(picture);
        });
        WebJob job = Finish(Host.Web.Get(address + "a.png", new Dictionary<string, string> { ["X-Client"] = "test" }));
        Assert.Equal((200, null, false, false), (job.Code, job.Error, job.NetworkFailed, job.Refused));
        // Sent as X-Version and read as x-version: the case of a header's name must not matter.
        Assert.Equal("7", job.Headers["x-version"]);
        Assert.Equal((1f, picture.Length), (job.Progress, job.BytesReceived));
        Assert.Equal(picture, job.Body);
    }

    [Fact]
    public void A_refusal_is_told_from_a_broken_network()
    {
        Answer(context =>
        {
            context.Response.StatusCode = 404;
            context.Response.OutputStream.Write("no such item"u8);
        });
        // A refusal is an answer too, so its code and text stay readable beside the error.
        WebJob refused = Finish(Host.Web.Get(address));
        Assert.Equal((true, false, 404, "no such item"), (refused.Refused, refused.NetworkFailed, refused.Code, refused.Text));
        Assert.NotNull(refused.Error);

        server.Stop();
        // Nobody listens at the first, the second is no address, and the third isn't a web
        // address. Get must not throw for them but give a job that ends with code 0 and an error.
        foreach (string bad in (string[])[address, "not an address", "file:///etc/hostname"])
        {
            WebJob failed = Finish(Host.Web.Get(bad));
            Assert.Equal((false, true, 0, ""), (failed.Refused, failed.NetworkFailed, failed.Code, failed.Text));
            Assert.False(string.IsNullOrEmpty(failed.Error));
        }
    }

    [Fact]
    public void Bodies_and_forms_arrive_whole()
    {
        string received = "";
        void Note(HttpListenerContext context)
        {
            // Latin-1 turns each byte into one character, so bodies that aren't text can be
            // compared as strings.
            using var reader = new StreamReader(context.Request.InputStream, Encoding.Latin1);
            // The type is cut at the semicolon because a form with files adds its boundary there.
            // Without a type nothing stands between the two spaces, as in "PUT  " below.
            received = $"{context.Request.HttpMethod} {context.Request.ContentType?.Split(';')[0]} {reader.ReadToEnd()}";
        }

        Answer(Note);
        WebJob put = Finish(Host.Web.Put(address, new byte[100_000]));
        // The note is taken before the response is closed, so it is there once the job is done.
        Assert.Equal("PUT  " + new string('\0', 100_000), received);
        Assert.Equal((1f, 100_000), (put.UploadProgress, put.BytesSent));

        Answer(Note);
        Finish(Host.Web.Post(address, [FormPart.Text("name", "Ann & Bob"), FormPart.Text("id", "7")]));
        // Texts alone go as a simple form, where a space becomes + and & becomes %26.
        Assert.Equal("POST application/x-www-form-urlencoded name=Ann+%26+Bob&id=7", received);

        Answer(Note);
        // One part with a file makes the whole form multipart. Its bytes must stand unchanged
        // between the blank line and the next line break.
        Finish(Host.Web.Post(address, [FormPart.Text("id", "7"), new FormPart("file", [1, 2, 3], "a.jpg", "image/jpeg")]));
        Assert.StartsWith("POST multipart/form-data", received);
        Assert.Contains("filename=a.jpg", received);
        Assert.Contains("\r\n\r\n\u0001\u0002\u0003\r\n", received);
    }

    [Fact]
    public void A_proxy_is_not_asked_for_this_machine()
    {
        IWebProxy usual = HttpClient.DefaultProxy;
        // A proxy that can't be reached: a request that goes through it fails. The one to this
        // machine must get past it, and the one to example.org must not.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            Answer(context => context.Response.OutputStream.Write("here"u8));
            Assert.Equal("here", Finish(Host.Web.Get(address)).Text);
            Assert.True(Finish(Host.Web.Get("http://example.org/")).NetworkFailed);
        }
        finally
        {
            // The default proxy holds for the whole process, so other tests would meet it.
            HttpClient.DefaultProxy = usual;
        }
    }

    [Fact]
    public void A_frame_can_wait_for_an_answer_but_not_for_long()
    {
        Answer(context => context.Response.OutputStream.Write("bye"u8));
        WebJob quick = Host.Web.Put(address, [1]);
        // Await blocks without a step of the host, and the job must still be done after it.
        WebJob.Await([quick], RealTime.Patience);
        // No Answer was readied for this one, so Await has to come back when its 0.01 seconds are
        // over.
        WebJob never = Host.Web.Put(address, [1]);
        WebJob.Await([never], TimeSpan.FromSeconds(0.01));
        Assert.Equal((true, "bye", false), (quick.Done, quick.Text, never.Done));
    }

    [Fact]
    public void A_running_request_can_be_dropped()
    {
        WebJob job = Host.Web.Get(address);
        host.Step(TestHost.Frame);
        Assert.False(job.Done);
        job.Dispose();
        // The dropped job must still reach Done, as a failure, so that whoever waits for it goes
        // on.
        Finish(job);
        Assert.True(job.NetworkFailed);
    }

    [Fact]
    public void An_answer_without_end_is_given_up()
    {
        Answer(context =>
        {
            // Chunked, the answer has no length to announce, so the limit can be noticed only by
            // counting what arrives.
            context.Response.SendChunked = true;
            try
            {
                while (true) context.Response.OutputStream.Write(new byte[1000]);
            }
            catch (HttpListenerException)
            {
                // The game has hung up.
            }
        });
        WebJob job = Finish(Host.Web.Get(address, most: 100_000));
        Assert.True(job.NetworkFailed);
        Assert.Contains("100000", job.Error);
    }

    /// <summary>Where that can't be, as on a full disk, memory has to do.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_large_answer_lies_on_the_disk(bool hasRoom)
    {
        string folder = Directory.CreateTempSubdirectory("answers").FullName, file = folder + "/new/archive";
        // A file with the folder's name keeps the folder "new" from being made, so the answer
        // can't go to the disk.
        if (!hasRoom) File.WriteAllText(folder + "/new", "in the way");
        byte[] archive = new byte[100_000];
        new Random(1).NextBytes(archive);
        Answer(context => context.Response.OutputStream.Write(archive));
        WebJob job = Finish(Host.Web.Get(address, file: file));
        // With room the body is empty and the 100,000 bytes lie in the file; without, the body
        // holds them. Neither is an error, and Open reads both.
        Assert.Equal((null, hasRoom, hasRoom ? 0 : archive.Length), (job.Error, job.IsInFile, job.Body.Length));
        var read = new MemoryStream();
        using (Stream whole = job.Open()) whole.CopyTo(read);
        Assert.Equal(archive, read.ToArray());

        // What breaks off leaves nothing behind.
        if (hasRoom) File.Delete(file);
        Answer(context => context.Response.OutputStream.Write(archive));
        // The limit is half of the archive, so the job fails midway and must remove the part it
        // has written.
        Assert.True(Finish(Host.Web.Get(address, most: 50_000, file: file)).NetworkFailed);
        Assert.False(File.Exists(file));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_connection_that_falls_silent_is_given_up()
    {
        Host.Web.Patience = TimeSpan.FromSeconds(0.3);
        using var silent = new ManualResetEventSlim();
        Answer(context =>
        {
            // Eight bytes are promised and four sent, so the job waits for the rest until its
            // patience of 0.3 seconds ends.
            context.Response.ContentLength64 = 8;
            context.Response.OutputStream.Write("half"u8);
            // Holds the connection open. If the handler ended here, the job would see a closed
            // connection and not a silent one.
            silent.Wait();
            context.Response.Abort();
        });
        WebJob job = Finish(Host.Web.Get(address));
        silent.Set();
        // The four bytes that did come are not passed off as an answer.
        Assert.Equal((true, ""), (job.NetworkFailed, job.Text));
        Assert.False(string.IsNullOrEmpty(job.Error));
    }

    /// <summary>
    /// Returns at once and serves a single request, so it must be called again before each one that
    /// wants an answer. The delegate runs on another thread and must not touch the host.
    /// </summary>
    private void Answer(Action<HttpListenerContext> answer) => server.BeginGetContext(result =>
    {
        HttpListenerContext context = server.EndGetContext(result);
        answer(context);
        context.Response.Close();
    }, null);

    /// <summary>
    /// The job needs the host's steps to get done, so waiting without them would not do. Fails the
    /// test when StepUntil gives up.
    /// </summary>
    private WebJob Finish(WebJob job)
    {
        Assert.True(host.StepUntil(() => job.Done), "No answer came.");
        return job;
    }
}
