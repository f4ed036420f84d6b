/*
 * Checks what the game's client makes of the bytes it gets over HTTP, how it signs its own
 * requests and how the request queue hands out messages. The constructor boots a headless game
 * beside a local file server and gives it a ServerAccess with the certificate of a key made for
 * the test, so answers written with that key are accepted. Ask lays the bytes under the name
 * "game", sends a Profile request and polls the queue until the asker hears something. The game's
 * parts are reached through static instances, so a test works on the one game its constructor
 * booted.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Online;

/// <summary>What comes back from a server is believed only when that server has signed it.</summary>
public sealed class AnswerTests : IDisposable
{
    /// <summary>
    /// Goes into the ServerAccess and also into SignedQuery below. Signing and reading a query only
    /// agree if both use the same text.
    /// </summary>
    private const string SigningText = "between the two";

    private readonly FileServer server = new();
    /// <summary>
    /// Signs the answers. The game gets only the certificate, which carries the public half.
    /// </summary>
    private readonly RSA key = RSA.Create(2048);
    private readonly HeadlessGame game = HeadlessGame.Boot();
    private readonly Asker asker = new();

    /// <summary>
    /// xUnit makes a new instance for each test, so server, key and game aren't carried over from
    /// one test to the next.
    /// </summary>
    public AnswerTests()
    {
        using X509Certificate2 certificate = new CertificateRequest("CN=Test", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(100));
        // The address ends in a slash, which is cut off so that paths can be joined to the base
        // with one slash.
        var access = new ServerAccess(server.Address.TrimEnd('/'), SigningText, Convert.ToBase64String(certificate.RawData));
        new SceneObject("Server").Add(new ServerLink(() => access));
        // Tests send requests at once, so the link must have its access before the constructor
        // returns.
        game.WaitUntil(() => ServerLink.Instance!.Access != null);
    }

    private static AppController Controller => AppController.Instance!;

    public void Dispose()
    {
        // The game goes first, while the server it talks to is still there.
        game.Dispose();
        server.Dispose();
        key.Dispose();
    }

    /// <summary>
    /// The name holds letters beyond ASCII and both characters that divide pairs, &amp; and =, and
    /// must come through unchanged. A key with an empty value counts as not contained.
    /// </summary>
    [Fact]
    public void A_signed_answer_arrives_with_all_its_values()
    {
        (MessageId id, KeyValueArg answer) = Ask(() => Packing.Pack(Signed(("name", "Жанна & Co = 1"), ("empty", ""), ("score", "5"))));
        Assert.Equal((MessageId.AnswerAccepted, "Жанна & Co = 1", 5, false), (id, answer.GetString("name"), answer.GetInt("score"), answer.Contains("empty")));
    }

    [Fact]
    public void No_other_answer_is_believed()
    {
        string good = Signed(("score", "5"));
        byte[] packed = Packing.Pack(good);
        // The first eight characters of an answer are a length, padded with blanks: "
        // 7score=6" announces the seven characters of "score=6". Hence the good[8..] where only
        // the length is exchanged. Packing puts four more bytes in front, lowest first: FF FF FF
        // 7F claims 2147483647 bytes, and four times FF is -1. Changing score=5 to score=6 keeps
        // the length right, so only the signature can tell.
        var bad = new Dictionary<string, byte[]>
        {
            ["another value"] = Packing.Pack(good.Replace("score=5", "score=6")),
            ["another kind"] = Packing.Pack(Signed(ServerRequestKind.News, 0, ("score", "5"))),
            ["another time"] = Packing.Pack(Signed(ServerRequestKind.Profile, 1, ("score", "5"))),
            ["no signature"] = Packing.Pack(good[..good.IndexOf("signature", StringComparison.Ordinal)]),
            ["a damaged signature"] = Packing.Pack(good + "%%%"),
            ["a negative length"] = Packing.Pack("      -5" + good[8..]),
            ["a gigantic length"] = Packing.Pack("99999999" + good[8..]),
            ["nothing signed"] = Packing.Pack("       7score=6&signature=AAAA"),
            ["a claim of two gigabytes"] = [0xFF, 0xFF, 0xFF, 0x7F, .. packed[4..]],
            ["a negative claim"] = [0xFF, 0xFF, 0xFF, 0xFF, .. packed[4..]],
            ["an error page"] = "<html><title>502 Bad Gateway</title></html>"u8.ToArray(),
            ["a refusal"] = "REFUSED The server made a mistake."u8.ToArray(),
            ["nothing at all"] = [],
            ["a page without end"] = new byte[Packing.MostBytes],
            ["a little that unpacks to much"] = Packing.Pack("99999999".PadRight(Packing.LongestAnswer, '&')),
        };
        // Cuts after 10, 20, 30 bytes and so on, stopping short of the full length, so the whole
        // answer isn't among the bad ones.
        for (int length = 10; length < packed.Length; length += 10) bad[$"cut after {length} bytes"] = packed[..length];

        foreach ((string what, byte[] body) in bad)
        {
            // Read anew for each answer, so that one isn't charged with the memory of another. The
            // counter doesn't fall when garbage is collected, so buffers already freed count too.
            long before = GC.GetTotalAllocatedBytes();
            (MessageId id, KeyValueArg answer) = Ask(() => body);
            Assert.True(id is MessageId.AnswerRejected or MessageId.AnswerChecksFailed, $"{what}: {id} {answer.ErrorText}");
            Assert.True(answer.Pairs.Count == 0, what);
            // U+FFFD is what a decoder writes for bytes that aren't text. It must not reach the
            // message.
            Assert.DoesNotContain('\uFFFD', answer.ErrorText!);
            // With what went through the hands of all threads; the test's own copy isn't the game's.
            Assert.True(GC.GetTotalAllocatedBytes() - before < 50_000_000, what);
        }
        // Failures are counted under the kind that was asked for: the answer signed as News counts
        // for Profile too.
        Assert.Equal(bad.Count, ServerResponseVerifier.Instance.FailureCount(ServerRequestKind.Profile));

        // The untouched answer was signed before the loop and still fits, because WaitFor lets no
        // time pass. One accepted answer sets the count of failures back to zero.
        Assert.Equal(MessageId.AnswerAccepted, Ask(() => packed).Id);
        Assert.Equal(0, ServerResponseVerifier.Instance.FailureCount(ServerRequestKind.Profile));
    }

    [Fact]
    public void A_player_who_waits_for_a_bad_answer_gets_a_message_in_place_of_the_banner()
    {
        string wait = UiManager.Instance.Translate("loading_profile_text");
        foreach (byte[] body in (byte[][])[[], "<html>"u8.ToArray(), "REFUSED No."u8.ToArray(), Packing.Pack(Signed(ServerRequestKind.News, 0)), Packing.Pack("      -5kind=26&")])
        {
            // The round before ended on a screen for bad answers, so the waiting banner is put up
            // anew. Seeing it first gives the check that it's gone a meaning.
            Controller.ShowScreen(ScreenId.LoadingProfile, force: true);
            Assert.Contains(UiManager.Instance.Controls, control => control.Text.StartsWith(wait, StringComparison.Ordinal));
            server.Files["game"] = body;
            // No asker is named here, so the game itself has to deal with the answer.
            Controller.Server.PostServerRequest(ServerRequestKind.Profile);
            WaitFor(() => Controller.CurrentScreen is ScreenId.AnswerRejected or ScreenId.AnswerChecksFailed);
            Assert.DoesNotContain(UiManager.Instance.Controls, control => control.Text.StartsWith(wait, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void What_stands_behind_the_signature_counts_for_nothing()
    {
        // The added pairs come after the signature, which doesn't cover them. The answer stays
        // valid with its score of 5, but neither addition can be read from it.
        string good = Signed(("score", "5"));
        (MessageId id, KeyValueArg answer) = Ask(() => Packing.Pack(good + "&result=777&address=http://elsewhere.example"));
        Assert.Equal((MessageId.AnswerAccepted, 5, false, false),
            (id, answer.GetInt("score"), answer.Contains("result"), answer.Contains("address")));
    }

    /// <summary>
    /// The first keeps its plain name and the second becomes row#1, so three rows end at row#2.
    /// </summary>
    [Fact]
    public void A_key_that_comes_again_gets_a_number()
    {
        (_, KeyValueArg answer) = Ask(() => Packing.Pack(Signed(("row", "a"), ("row", "b"), ("row", "c"))));
        Assert.Equal(["a", "b", "c"], new[] { "row", "row#1", "row#2" }.Select(row => answer.GetString(row)));
    }

    [Fact]
    public void The_server_is_told_who_asks_and_that_nobody_changed_it()
    {
        Controller.Server.SendServerRequest(asker, ServerRequestKind.Profile, ["id", "name", "empty"], ["7", "A & B", ""]);
        // Refused because two keys come with one value. The next call is refused because a caller
        // may not set Keys.Player himself.
        Assert.False(Controller.Server.SendServerRequest(asker, ServerRequestKind.Profile, ["id", "name"], ["7"]));
        Assert.False(Controller.Server.SendServerRequest(asker, ServerRequestKind.Profile, [Keys.Player], ["8"]));
        Assert.Equal(1, game.Errors);
        WaitFor(() => asker.Heard.Count == 1);

        // The kind stands first, values are escaped, and a key with an empty value is left out:
        // the signature follows right after the name.
        string query = SignedQuery.Sign(ServerTalk.BuildRequestQuery(ServerRequestKind.Profile, ["name", "empty"], ["A & B", ""]), SigningText);
        Assert.StartsWith("kind=26&name=A%20%26%20B&signature=", query);
        Assert.Equal("A & B", SignedQuery.Read(Encoding.ASCII.GetBytes(query), SigningText)!["name"]);
    }

    [Fact]
    public void A_server_may_only_lead_to_another_path_of_its_own()
    {
        // Another port, another host and another scheme are refused, and so is the present address
        // itself, which would change nothing. An address without a scheme is accepted if it stays
        // on the same host and port, and loses its last slash: "/second/" becomes "/second".
        string home = Controller.Server.GetServerBaseUrl();
        foreach (string stranger in (string[])["http://127.0.0.1:1", "https://elsewhere.example", home.Replace("http", "https"), home])
            Assert.False(Controller.Server.SetServerBaseUrl(stranger), stranger);
        Assert.Equal(home, Controller.Server.GetServerBaseUrl());
        Assert.True(Controller.Server.SetServerBaseUrl(home["http://".Length..] + "/second/"));
        Assert.Equal(home + "/second", Controller.Server.GetServerBaseUrl());
    }

    [Fact]
    public void Nobody_hears_a_request_twice_or_after_its_time()
    {
        server.Put("a", "first");
        server.Put("b", "second");
        // Takes the call and never says a word.
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        // Throws out of HandleMessage, after noting the message. If the queue kept his request
        // after that, he would hear it again at the next poll.
        var clumsy = new Asker { Fails = true };
        WebRequestQueue.Instance.EnqueueGet(clumsy, server.Address + "a", MessageSubId.NewsPicture);
        WebRequestQueue.Instance.EnqueueGet(asker, server.Address + "b", MessageSubId.NewsPicture);
        WebRequestQueue.Instance.EnqueuePut(asker, $"http://{silent.LocalEndpoint}/late", MessageSubId.ViewerPicture, [], timeout: 0.0001f);
        // One step of 0.05 seconds is far longer than the third request's timeout, so it runs out
        // at once. The exception of the clumsy asker comes out of Poll and is swallowed, or the
        // others would get no turn.
        Assert.True(RealTime.Until(() => WebRequestQueue.Instance.Requests.Count == 0, () =>
        {
            game.Step(0.05f);
            try { WebRequestQueue.Instance.Poll(); }
            catch (InvalidOperationException) { }
        }));
        Assert.Single(clumsy.Heard);
        // Which of the two comes first isn't fixed, so they are sorted by id, the highest first.
        Assert.Equal([MessageId.WebRequestTimedOut, MessageId.WebRequestFinished], asker.Heard.Select(heard => heard.Id).Order().Reverse());
        // One more round with an empty queue: a late message would make it three.
        game.Step(0.05f);
        WebRequestQueue.Instance.Poll();
        Assert.Equal(2, asker.Heard.Count);
    }

    /// <summary>
    /// The body is a delegate, so an answer written in it is signed with the time at which the
    /// question is asked. Only the first message is looked at, and it must carry a KeyValueArg,
    /// also when the answer was rejected.
    /// </summary>
    private (MessageId Id, KeyValueArg Answer) Ask(Func<byte[]> body)
    {
        asker.Heard.Clear();
        server.Files["game"] = body();
        Assert.True(Controller.Server.SendServerRequest(asker, ServerRequestKind.Profile));
        WaitFor(() => asker.Heard.Count > 0);
        return (asker.Heard[0].Id, (KeyValueArg)asker.Heard[0].Arg!);
    }

    /// <summary>The game's clock stands still, or answers would come at another time than they say.</summary>
    private void WaitFor(Func<bool> happened) => Assert.True(RealTime.Until(happened, () =>
    {
        // A step of zero seconds lets the game work without moving its clock. An answer signed
        // even one second off is rejected.
        game.Step(0);
        WebRequestQueue.Instance.Poll();
    }), "No answer came.");

    /// <summary>
    /// An answer to a Profile request at the game's present time. The longer form puts kind and
    /// time before the pairs, in that order, and can be told another kind or a time some seconds
    /// later.
    /// </summary>
    private string Signed(params (string Key, string Value)[] pairs) => Signed(ServerRequestKind.Profile, 0, pairs);

    /// <param name="late">Seconds.</param>
    private string Signed(ServerRequestKind kind, int late, params (string Key, string Value)[] pairs) => SignedAnswer.Write(
        pairs.Select(pair => KeyValuePair.Create(pair.Key, pair.Value))
            .Prepend(new(Keys.Time, Pairs.Text((int)Util.UnixTimeNow() + late))).Prepend(new(Keys.Kind, GameDefs.RequestKindText(kind))), key);

    private sealed class Asker : CommandModule
    {
        public List<(MessageId Id, MessageArg? Arg)> Heard { get; } = [];
        /// <summary>
        /// Makes HandleMessage throw, for the test of the queue.
        /// </summary>
        public bool Fails { get; init; }

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            // Noted before the throw, so that a failing asker's messages can be counted as well.
            Heard.Add((id, arg));
            return Fails ? throw new InvalidOperationException("Clumsy") : 0;
        }
    }
}
