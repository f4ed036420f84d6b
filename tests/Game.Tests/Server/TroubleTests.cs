/*
 * Takes the server's storage away in several ways (full, locked, damaged, or in a folder that
 * can't be made) and checks what the player is told and what is there afterwards. Most tests close
 * one Desk and open another on the same folder, since only that shows what reached the file.
 * isLone decides how a failed write ends: a server with a game answers on from what it holds, a
 * lone one refuses and undoes the change. Strip is the small change and Paint the large one, and
 * the score tells how many Strips have counted.
 */
using Lockwork.Game.Tests.Online;
using Lockwork.Server;
using Microsoft.Data.Sqlite;

namespace Lockwork.Game.Tests.Server;

/// <summary>When nothing can be kept, or what was kept is damaged, the player plays on and is told.</summary>
public sealed class TroubleTests
{
    /// <summary>
    /// A login shaped like a guest's that no server here has given out.
    /// </summary>
    private const string Name = "guest-0123456789ab", Password = "0123456789abcdef0123456789abcdef";

    private static (string, string)[] Login(Dictionary<string, string> guest) => [(Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash])];

    /// <summary>No file may grow any more, for as long as this connection lives.</summary>
    private static void FillDisk(Desk desk) => desk.Number("PRAGMA max_page_count = 1");

    /// <summary>
    /// 100,000 characters don't fit into the pages that a small database already has, so this write
    /// needs the file to grow, while a Strip may still find room.
    /// </summary>
    private static Dictionary<string, string> Paint(Desk desk) => desk.Ask(ServerRequestKind.PaintJobs, (Keys.Item, "6"), (Keys.Jobs, new string('x', 100_000)));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_full_disk_all_comes_back_unless_another_game_has_played(bool hasOther)
    {
        using var desk = new Desk();
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        desk.Enter(ServerRequestKind.StoredLogin, Login(guest));
        Assert.Equal("0", Strip(desk)[Keys.Result]);

        // SQLite doesn't set the limit below the present size, so asking for one page freezes the
        // file as large as it is.
        FillDisk(desk);
        // Answered with 0 although the file can't take it: from here on the desk works on a state
        // of its own, and the row counted next is only there.
        Assert.Equal("0", Paint(desk)[Keys.Result]);
        Assert.Equal(1, desk.Number("SELECT count(*) FROM paint"));
        // The next thing that the player waits for says so, once.
        Assert.Contains("can't be kept", desk.SendAsked(ServerRequestKind.Profile));
        // The warning has been given, so this is an ordinary answer again, with the 20 points of
        // the first Strip.
        Assert.Equal("20", desk.Ask(ServerRequestKind.Profile)[Keys.Score]);
        Strip(desk);

        if (hasOther)
        {
            var other = new Desk(desk.Folder);
            // Reads the file, in which the desk's second Strip is missing: 20 points, not 22.
            Assert.Equal("20", other.Enter(ServerRequestKind.StoredLogin, Login(guest))[Keys.Score]);
            Strip(other);
            Strip(other);
            other.Close();
        }
        // As every ten seconds.
        desk.Database.GoBackToFile();
        Strip(desk);
        desk.Close();
        using var next = new Desk(desk.Folder);
        // 24 in both cases, for different reasons. Alone, the desk's own three Strips give 20 + 2
        // + 2. With another game, its two Strips are added to the 20 in the file, and what the
        // desk did since the disk was full is dropped. The paint row tells the cases apart.
        Assert.Equal("24", next.Enter(ServerRequestKind.StoredLogin, Login(guest))[Keys.Score]);
        Assert.Equal(hasOther ? 0 : 1, next.Number("SELECT count(*) FROM paint"));
    }

    [Fact]
    public void A_lone_server_undoes_what_it_cannot_keep_and_tries_again()
    {
        using var desk = new Desk(isLone: true);
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        desk.Enter(ServerRequestKind.StoredLogin, Login(guest));
        FillDisk(desk);
        // Unlike a server with a game, this one throws, and the row must be gone again for its own
        // connection too.
        Assert.Throws<NotKeptException>(() => Paint(desk));
        Assert.Equal(0, desk.Number("SELECT count(*) FROM paint"));
        // Small enough for the pages at hand, so it is written in spite of the limit, and the next
        // desk finds its 20 points.
        Assert.Equal("0", Strip(desk)[Keys.Result]);
        desk.Close();
        using var next = new Desk(desk.Folder, isLone: true);
        Assert.Equal("20", next.Enter(ServerRequestKind.StoredLogin, Login(guest))[Keys.Score]);
    }

    [Fact]
    public void A_lone_server_leaves_its_owner_some_of_the_disk()
    {
        using var desk = new Desk(isLone: true);
        desk.EnterAsGuest();
        Assert.Equal("0", Paint(desk)[Keys.Result]);
        // No disk has this much room, so the large paint job is refused. Results of play are taken
        // all the same.
        desk.Database.LeftFree = long.MaxValue;
        Assert.Equal("9", Paint(desk)[Keys.Result]);
        Assert.Equal("0", Strip(desk)[Keys.Result]);
    }

    /// <summary>One after the other would wait for minutes.</summary>
    [Fact]
    public async Task While_another_program_has_the_database_nobody_waits_long()
    {
        using var server = new TestServer(isLone: true);
        ServerAccess access = server.Start();
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        CancellationToken end = TestContext.Current.CancellationToken;
        // The lock lasts until the end of this block; the request after it must succeed on the
        // same server.
        using (Hold(server.Folder + GameServer.Folder))
        {
            long start = System.Diagnostics.Stopwatch.GetTimestamp();
            HttpResponseMessage[] answers = await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => client.GetAsync(access.Address + ServerPaths.Suggestions, end)));
            Assert.All(answers, static answer => Assert.Equal(System.Net.HttpStatusCode.ServiceUnavailable, answer.StatusCode));
            // For all hundred together. Waiting in turn for even half a second each would take 50
            // seconds.
            Assert.InRange(System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 5);
        }
        Assert.Equal("", await client.GetStringAsync(access.Address + ServerPaths.Suggestions, end));
    }

    [Fact]
    public void A_lone_server_that_cannot_keep_anything_does_not_start_and_says_why_in_a_line()
    {
        using var server = new TestServer(isLone: true);
        // Makes the folder and database that Hold opens and that the DROP below needs.
        server.Start();
        server.Stop();
        using (Hold(server.Folder + GameServer.Folder)) Refuses("another program has it", server);
        // This makes a real file. Where a file lies no folder can be created, and the message has
        // to name that path.
        string file = Path.GetTempFileName();
        using var nowhere = new TestServer(folder: file, isLone: true);
        Refuses(file, nowhere);
        File.Delete(file);
        server.Start();
        server.Stop();
        server.Change("DROP TABLE secret");
        Refuses("no such table", server);

        static void Refuses(string why, TestServer server)
        {
            // Any kind of IOException will do, as the three causes differ; what counts is that its
            // message names the cause.
            string line = Assert.ThrowsAny<IOException>(server.Start).Message;
            Assert.Contains(why, line);
            Assert.DoesNotContain('\n', line);
        }
    }

    /// <summary>In the game itself.</summary>
    [Fact]
    public void A_player_loses_nothing_while_the_server_cannot_use_its_database()
    {
        // A lone server although a game plays on it: it refuses what it can't write, so the game
        // has to keep the request itself.
        using var server = new TestServer(isLone: true);
        using TestGame game = server.Play();
        AppController app = AppController.Instance!;
        Player.SignIn(game);
        string folder = server.Folder + GameServer.Folder;
        using (Hold(folder))
        {
            app.Results.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity], ["6", "strip"]);
            // The request still waits in the log, but the item already shows its progress: the bit
            // numbered Stripped is set in the game.
            game.Await(() => ServerTalk.RequestLog!.Count == 1 && (app.Items.GetItem(6)!.ProgressBits >> Statistic.Stripped & 1) != 0);
        }
        app.Server.ResendStoredRequests();
        game.Await(() => ServerTalk.RequestLog!.Count == 0);
        // One row, so the try that failed and the one that was sent again didn't both count.
        Assert.Equal(1, server.Count("SELECT count(*) FROM run"));

        server.Stop();
        // Only after Stop, as the running server has the file in use. The text replaces the whole
        // database, header included.
        File.WriteAllText(folder + "/server.db", new string('x', 5000));
        // On the same port, because the game goes on with the address it has.
        server.StartAgain(ServerLink.Instance!.Access!);
        app.SignIn.LoginWithAccount("Anna", "right one");
        game.Await(() => app.CurrentScreen == ScreenId.LoginRefused);
        Assert.Equal(ScreenSubMode.Explained, app.SignIn.ScreenSubMode);
        game.Wait(0.5f);
        game.TakePicture("login-database-damaged");
    }

    /// <summary>Like another program in the middle of a change.</summary>
    private static SqliteConnection Hold(string folder)
    {
        // Without pooling, Dispose really closes the file; a pooled connection would keep it open
        // after the test is done with it.
        var other = new SqliteConnection($"Data Source={folder}/server.db;Pooling=False");
        other.Open();
        using SqliteCommand command = other.CreateCommand();
        // Takes the write lock at once, where a plain BEGIN would wait for the first statement.
        // Nothing is changed, and the lock goes when the caller disposes the connection.
        command.CommandText = "BEGIN IMMEDIATE";
        command.ExecuteNonQuery();
        return other;
    }

    [Fact]
    public void A_catalogue_that_cannot_be_read_now_is_there_later()
    {
        using var desk = new Desk();
        string folder = desk.Folder + "/sent/archives", path = folder + "/catalogue.zip";
        Directory.CreateDirectory(folder);
        File.WriteAllText(path, "half of it");
        var files = new SentFiles(desk.Folder + "/sent/", desk.Database.Keys);
        Assert.Throws<InvalidDataException>(() => files.Catalogue);
        File.Copy(AppContext.BaseDirectory + "resources/server/archives/catalogue.zip", path, overwrite: true);
        // Asked of the same object, so the failure above must not have been remembered.
        Assert.NotEmpty(files.Catalogue.Items);
    }

    [Fact]
    public void A_folder_that_cannot_be_made_is_done_without()
    {
        string file = Path.GetTempFileName();
        // The parent is a file, so the folder can't be created.
        using var desk = new Desk(file + "/server");
        // The game remembers a player of whom this server knows nothing.
        Dictionary<string, string> answer = desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, Name), (Keys.PasswordHash, Password));
        string news = answer[Keys.NewsIds];
        Assert.Contains("can't be kept", answer[Keys.NewsText + news]);
        // The warning comes once; a second login brings no news.
        Assert.DoesNotContain(Keys.NewsIds, desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, Name), (Keys.PasswordHash, Password)).Keys);
        // The unknown login was accepted with its password, and from then on another password is
        // wrong.
        Assert.Equal("2", desk.Ask(ServerRequestKind.StoredLogin, (Keys.Name, Name), (Keys.PasswordHash, "other"))[Keys.Result]);
        File.Delete(file);
    }

    /// <summary>
    /// The first number is where the damage begins: 0 ruins the file from its header on, 5000
    /// leaves the beginning as that of a proper database.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(5000, false)]
    [InlineData(0, true)]
    public void While_a_damaged_database_waits_to_be_mended_nobody_loses_his_login(int from, bool isLone)
    {
        // Names may begin as the logins of guests do.
        (string, string)[] anna = [(Keys.Name, "Guest-Anna"), (Keys.Password, Password)];
        using var desk = new Desk(isLone: isLone);
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        desk.Ask(ServerRequestKind.CreateAccount, anna);
        string signingText = desk.Database.Keys.SigningText;
        desk.Close();
        string path = desk.Folder + "/server.db";
        byte[] whole = File.ReadAllBytes(path), bytes = [.. whole];
        // A fixed seed, so each run writes the same damage.
        new Random(1).NextBytes(bytes.AsSpan(from));
        File.WriteAllBytes(path, bytes);

        string kept = "";
        // Twice, because the second start must neither set aside another copy nor forget who could
        // sign in after the first.
        for (int start = 0; start < 2; start++)
        {
            var next = new Desk(desk.Folder, isLone: isLone);
            Assert.Equal(signingText, next.Database.Keys.SigningText);
            kept = Assert.Single(Directory.GetFiles(desk.Folder, "server.db.damaged-*"), file => !file.EndsWith("-wal", StringComparison.Ordinal));
            // The copy must equal the damaged file byte for byte, or there would be less to mend
            // it from.
            Assert.Equal(bytes, File.ReadAllBytes(kept));
            // The last character differs at each start, so each time it is a login not seen
            // before. It is let in and told of the damage.
            Dictionary<string, string> other = next.Ask(ServerRequestKind.StoredLogin, (Keys.Name, Name[..^1] + Pairs.Text(start)), (Keys.PasswordHash, Password));
            Assert.Contains("damaged", other[Keys.NewsText + other[Keys.NewsIds]]);
            // This guest was made before the damage and must get in at both starts.
            next.Enter(ServerRequestKind.StoredLogin, Login(guest));
            Assert.Equal("0", Strip(next)[Keys.Result]);
            // A name is known to all, so it takes more than that to get an account.
            Dictionary<string, string> named = next.Ask(ServerRequestKind.StoredLogin, (Keys.Name, "guest-anna"), (Keys.PasswordHash, Password));
            Assert.Equal("9", named[Keys.Result]);
            Assert.Contains("damaged", named[Keys.Message]);
            if (isLone) Assert.Equal("9", next.Ask(ServerRequestKind.CreateAccount, anna)[Keys.Result]);
            next.Close();
        }

        // Plays the repair: the sound database comes back and the damaged copy goes.
        File.WriteAllBytes(path, whole);
        File.Delete(kept);
        using var mended = new Desk(desk.Folder, isLone: isLone);
        Assert.Equal("0", mended.Ask(ServerRequestKind.AccountLogin, anna)[Keys.Result]);
        // Now that logins can be looked up again, a guest login that the database doesn't hold is
        // refused.
        Assert.Equal("2", mended.Ask(ServerRequestKind.StoredLogin, (Keys.Name, Name[..^1] + "0"), (Keys.PasswordHash, Password))[Keys.Result]);
    }

    /// <summary>A repair brings back tables and rows, though not all of them, nor the database's version.</summary>
    [Fact]
    public void A_mended_database_opens_and_the_next_new_player_inherits_nothing()
    {
        using var desk = new Desk(isLone: true);
        Dictionary<string, string> saved = desk.Ask(ServerRequestKind.NewGuest);
        desk.EnterAsGuest();
        Strip(desk);
        desk.Close();
        // With foreign keys on, deleting the account could fail or take its rows along; here they
        // have to be left behind.
        var repair = new SqliteConnectionStringBuilder { DataSource = desk.Folder + "/server.db", Pooling = false, ForeignKeys = false };
        using (var database = new SqliteConnection(repair.ToString()))
        {
            database.Open();
            using SqliteCommand command = database.CreateCommand();
            // Leaves the run of account 2 without its account, and a version of 0 in a database
            // that has its tables.
            command.CommandText = "PRAGMA user_version = 0; DROP TRIGGER account_gone; DELETE FROM account WHERE id = 2";
            command.ExecuteNonQuery();
        }
        // Comes with the id and session of the deleted player.
        using var mended = new Desk(desk.Folder, isLone: true) { Player = desk.Player, Session = desk.Session };
        mended.Ask(ServerRequestKind.NewGuest);
        Assert.Equal("100", mended.Ask(ServerRequestKind.Profile)[Keys.Result]);
        // The new guest has the freed id 2, so a run left over would have become his. Nor does the
        // old session open his account.
        Assert.Equal((2, 0), (mended.Number("SELECT max(id) FROM account"), mended.Number("SELECT count(*) FROM run")));
        mended.Enter(ServerRequestKind.StoredLogin, Login(saved));
    }

    /// <summary>As when the game runs twice.</summary>
    [Fact]
    public void Two_servers_share_what_they_keep()
    {
        using var first = new Desk();
        using var second = new Desk(first.Folder);
        Assert.Equal(first.Database.Keys.SigningText, second.Database.Keys.SigningText);
        first.EnterAsGuest();
        (second.Player, second.Session) = (first.Player, first.Session);
        // Even numbers go to the first server and odd ones to the second, up to 16 at once, all
        // for one player.
        Parallel.For(0, 400, new ParallelOptions { MaxDegreeOfParallelism = 16 }, i =>
            Assert.Equal("0", Strip(i % 2 == 0 ? first : second)[Keys.Result]));
        // 20 for the first and 2 for each of the other 399 make 818. Less would mean that one
        // server had overwritten the other's score.
        Assert.Equal((400, 20 + 399 * 2), (first.Number("SELECT count(*) FROM run"), first.Number("SELECT score FROM account")));
        first.Close();
    }

    /// <summary>
    /// The first one for an account is worth 20 points and each later one 2, on which the scores in
    /// these tests are built.
    /// </summary>
    private static Dictionary<string, string> Strip(Desk desk) => desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"));
}
