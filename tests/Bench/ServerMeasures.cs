/*
 * Measures the game's own server, each time against a run with less to do. The start-up measures
 * launch child processes through StartMeasure, whose table of programs leads back to ShowGame and
 * StartServer here. The others work in this process: Request and IdleGarbage inside a game that
 * InGame has signed in, Ranking on two databases that Ranked fills directly. The measures that
 * need files get a temporary folder from InFolder, which deletes it when they are done, so
 * whatever they open there is disposed of before they return.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Lockwork.Engine.Platform;
using Lockwork.Server;

namespace Lockwork.Bench;

/// <summary>The game's own server: nobody may wait for it, nor for what it is asked.</summary>
internal static class ServerMeasures
{
    /// <summary>
    /// Tries counts pairs of whole processes, Rounds pairs of calls in this process. Players is the
    /// same for both rankings: 10,000 runs make 100 for each player, 100 runs make one.
    /// </summary>
    private const int Tries = 7, Rounds = 40, ManyRuns = 10_000, FewRuns = 100, Players = 100;

    /// <summary>
    /// Joined without a separator, because the base directory already ends with one.
    /// </summary>
    private static string Resources => AppContext.BaseDirectory + "resources";

    /// <summary>
    /// The two sides are timed differently: start-server prints a time it took itself, after its
    /// runtime was up, while show-game is timed from the launch of the process. The tries share one
    /// folder, so later ones find what earlier ones left there.
    /// </summary>
    public static Measure Ready() => InFolder(folder => Measure.InTurns("server ready, start to first picture", Tries,
        () => StartMeasure.TimeToPicture("start-server", folder), () => StartMeasure.TimeToPicture("show-game", folder), 0.4));

    /// <summary>
    /// Both sides run ShowGame and differ only in whether BootScene is given a server to start.
    /// </summary>
    public static Measure FirstPicture() => InFolder(folder => Measure.InTurns("first picture with a server, and without", Tries,
        () => StartMeasure.TimeToPicture("show-game-with-server", folder), () => StartMeasure.TimeToPicture("show-game", folder), 1.1));

    /// <summary>What the game's thread does for a question and for its answer; in between it goes on.</summary>
    public static Measure Request() => InGame(_ =>
    {
        // The prepared reply is signed with this database's private key, and Ours throws unless
        // the game accepts it. The folder therefore has to be one whose keys the running game goes
        // by.
        using var database = new Database(Host.Device.DataFolder + GameServer.Folder, TimeProvider.System);
        // Its kind and time are written into the reply below, and the verifier gets this same
        // request beside that reply, so the two have to be kept in step.
        var request = new ServerRequest(null, ServerRequestKind.CheckAccount, 1_700_000_000, MessageSubId.None, "", [], []);
        string reply = SignedAnswer.Write(new Dictionary<string, string>
        {
            [Keys.Result] = "0", [Keys.Name] = "Guest 1", [Keys.Title] = "guest-5f9f12255432",
            [Keys.Kind] = GameDefs.RequestKindText(request.Kind), [Keys.Time] = Pairs.Text(request.RequestTime),
        }, database.Keys.PrivateKey);
        byte[] packed = Packing.Pack(reply);
        // The reply is a length of LengthDigits characters, then the signed pairs up to and
        // including the last ampersand, then the signature's key, one separator and its value.
        // Cutting at the last ampersand works because the signature is the last pair.
        int end = reply.LastIndexOf('&') + 1;
        string signed = reply[SignedAnswer.LengthDigits..end], signature = reply[(end + Keys.Signature.Length + 1)..];
        // As long as a real one, and as hard to pack.
        string query = Convert.ToHexString(RandomNumberGenerator.GetBytes(130));
        return Measure.InTurns("a request on the game's thread", Rounds, () => Measure.Time(1, 1, Ours), () => Measure.Time(1, 1, Peer), 1.3);

        void Ours()
        {
            // The answer to this question is not used. The reply packed beforehand is verified
            // instead, so the time holds the sending and the checking but no waiting.
            AppController.Instance!.Server.SendServerRequest(null, request.Kind);
            var answer = new KeyValueArg { Request = request };
            // A refused reply must not count as a fast one, so anything but acceptance ends the
            // measure.
            if (ServerResponseVerifier.Instance.VerifySignedResponse(answer, strict: true, packed) != MessageId.AnswerAccepted)
                throw new InvalidOperationException(answer.ErrorText);
        }

        // The bare work behind a request: pack a query, unpack the same reply and check its
        // signature with the same key, without the game around it.
        void Peer()
        {
            Packing.Pack(query);
            Packing.Unpack(packed, Packing.LongestAnswer);
            SignedAnswer.IsSigned(signed, signature, database.Keys.PrivateKey);
        }
    });

    /// <summary>
    /// The two databases differ only in their number of runs, so the ratio shows how the answer's
    /// time grows when there are 100 times as many. Both are disposed of before InFolder deletes
    /// their files.
    /// </summary>
    public static Measure Ranking() => InFolder(folder =>
    {
        using var many = new Ranked(folder + "/many", ManyRuns);
        using var few = new Ranked(folder + "/few", FewRuns);
        return Measure.InTurns($"the ranking of an item with {ManyRuns:N0} runs", Rounds, () => Measure.Time(1, 1, many.Ask), () => Measure.Time(1, 1, few.Ask), 1.5);
    });

    public static Measure IdleGarbage() => InGame(host => Measure.Garbage("allocated in a frame, signed in", host));

    /// <summary>A program of its own: the game until its first picture.</summary>
    public static void ShowGame(string folder, bool withServer)
    {
        // Declared before the host, so it is disposed of after it: the game goes first, then the
        // server it may still be talking to.
        using var server = new GameServer();
        using var host = new Host(new HostOptions { Title = "First picture", Settings = new SettingsStore(), DataFolder = folder });
        // The start is handed over as a function, so BootScene decides when it runs; without a
        // server it gets null.
        BootScene.Start(withServer ? () => server.Start(folder, Resources) : null);
        host.Step(0);
        Console.WriteLine(StartMeasure.Shown);
    }

    /// <summary>A program of its own: tells how long it took until the start-up text was there.</summary>
    public static void StartServer(string folder)
    {
        // Taken inside the process, so the launch of the runtime is not counted.
        long start = Stopwatch.GetTimestamp();
        using var server = new GameServer();
        var address = new Uri(server.Start(folder, Resources).Address);
        // The game has its client long before; the first of a program takes longer to be made than the server.
        using var client = new TcpClient(address.Host, address.Port);
        using NetworkStream line = client.GetStream();
        // Connection: close makes the server end the connection after its answer. ReadToEnd below
        // needs that, since it returns only at the end of the stream.
        line.Write(Encoding.ASCII.GetBytes($"GET {ServerPaths.Start} HTTP/1.1\r\nHost: {address.Authority}\r\nConnection: close\r\n\r\n"));
        using var reader = new StreamReader(line);
        string answer = reader.ReadToEnd();
        // With any other status no time is printed, and the waiting parent reports that nothing
        // was shown.
        if (!answer.StartsWith("HTTP/1.1 200", StringComparison.Ordinal)) throw new InvalidOperationException(answer);
        // Milliseconds, with a point whatever the system's language, because TimeToPicture parses
        // the line with the invariant culture.
        Console.WriteLine(Stopwatch.GetElapsedTime(start).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The folder goes even when the measure throws. The function has to finish its work before it
    /// returns; anything read later would find the files gone.
    /// </summary>
    private static T InFolder<T>(Func<string, T> use)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork-bench").FullName;
        try
        {
            return use(folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>A guest has signed in, and the map is there.</summary>
    private static Measure InGame(Func<Host, Measure> measure) => InFolder(folder =>
    {
        using var server = new GameServer { Fresh = new(HasEverything: true) };
        using var host = new Host(new HostOptions { Title = "Signed in", Window = false, Settings = new SettingsStore(), DataFolder = folder });
        // This only hands over the start; the frames that WaitFor steps carry the game on from
        // here.
        BootScene.Start(() => server.Start(folder, Resources));
        // The first wait accepts SignedIn or any later state. After LoginOrRegister the second
        // wants SignedIn itself, the catalogue on the screen and no web request left, so that no
        // late answer falls into the measured part.
        WaitFor(() => AppController.Instance is { SignIn.SessionState: >= SessionState.SignedIn });
        AppController.Instance!.SignIn.LoginOrRegister();
        WaitFor(() => AppController.Instance is { SignIn.SessionState: SessionState.SignedIn, CurrentScreen: ScreenId.Catalogue } && WebRequestQueue.Instance.Requests.Count == 0);
        // Else the day's first windows would open while something is measured.
        AppController.Instance!.News.Notices.Clear();
        return measure(host);

        // Each frame advances the game by a sixtieth of a second but sleeps only a millisecond,
        // which leaves the server's threads real time to answer.
        void WaitFor(Func<bool> condition)
        {
            while (!condition())
            {
                host.Step(1 / 60f);
                Thread.Sleep(1);
            }
        }
    });

    /// <summary>A server in whose database many have played, and the question for the best of them.</summary>
    private sealed class Ranked : IDisposable
    {
        private readonly Database database;
        private readonly GameAnswers answers;
        private readonly string question;

        /// <summary>
        /// Fills the database and signs the question once, so that Ask times nothing but the
        /// answer.
        /// </summary>
        public Ranked(string folder, int runs)
        {
            database = new Database(folder, TimeProvider.System);
            answers = new(new Services(database, new SentFiles(Resources + "/server/", database.Keys), TimeProvider.System));
            database.Run(query =>
            {
                // The recursive query counts from 1 to the bound number and makes one row of each:
                // player1 to player100.
                query.Do(
                    """
                    WITH RECURSIVE number(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM number WHERE n < $1)
                    INSERT INTO account (login, salt, hash, rounds, name, letters, tutorial, current_item, owned, created, seen)
                    SELECT 'player' || n, x'00', x'00', 1, 'Player ' || n, '', 16, 6, x'', 0, 0 FROM number
                    """, Players);
                // The question below names session 1 and player 1, so this row has to be there; it
                // carries the present second.
                query.Do("INSERT INTO session VALUES (1, '', 1, '', '', $1)", TimeProvider.System.GetUtcNow().ToUnixTimeSeconds());
                // Run n goes to player n % 100 + 1, so run 1 belongs to player 2 and run 100 to
                // player 1. The fourth value is scattered from 1 to 1000: n = 1 gives 920, n = 2
                // gives 839. As 7919 and 1000 share no factor, it repeats only after 1000 runs.
                // The 6 is the item that the question asks for.
                return query.Do(
                    """
                    WITH RECURSIVE number(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM number WHERE n < $1)
                    INSERT INTO run SELECT n % $2 + 1, 6, 2, n * 7919 % 1000 + 1, 60, 0, 0, 0, 0, n FROM number
                    """, runs, Players);
            });
            StringBuilder query = new();
            foreach ((string key, string value) in new[]
            {
                (Keys.Kind, Pairs.Text((int)ServerRequestKind.ItemLeaderboard)), (Keys.Item, "6"), (Keys.Topic, "alltime"), (Keys.Choice, "all"),
                (Keys.Session, "1"), (Keys.Player, "1"),
            }) SignedQuery.Add(query, key, value);
            // Signed with the text of this very database, as each Ranked has keys of its own.
            question = SignedQuery.Sign(query, database.Keys.SigningText);
        }

        public void Ask()
        {
            // Blocks until the answer is there, so the whole of it is timed; a rejection would be
            // quick and is thrown out.
            if (answers.Answer(question).GetAwaiter().GetResult().StartsWith(AnswerCode.Rejection, StringComparison.Ordinal)) throw new InvalidOperationException("There is no ranking.");
        }

        public void Dispose() => database.Dispose();
    }
}
