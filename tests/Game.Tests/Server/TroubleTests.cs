namespace Lockwork.Game.Tests.Server;

/// <summary>When nothing can be kept, or what was kept is damaged, the player plays on and is told.</summary>
public sealed class TroubleTests
{
    private const string Name = "guest-x", Password = "0123456789abcdef0123456789abcdef";

    private static (string, string)[] Login(Dictionary<string, string> guest) => [(Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash])];

    [Fact]
    public void A_full_disk_costs_only_what_comes_after()
    {
        using var desk = new Desk();
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        desk.Enter(ServerRequestKind.StoredLogin, Login(guest));
        Assert.Equal("0", Strip(desk)[Keys.Result]);

        // No file may grow any more.
        desk.Number("PRAGMA max_page_count = 1");
        string jobs = new('x', 100_000);
        Assert.Equal("0", desk.Ask(ServerRequestKind.PaintJobs, (Keys.Item, "6"), (Keys.Jobs, jobs))[Keys.Result]);
        Assert.Equal(1, desk.Number("SELECT count(*) FROM paint"));
        // The next thing that the player waits for says so, once.
        Assert.Contains("can't be kept", desk.SendAsked(ServerRequestKind.Profile));
        Assert.Equal("20", desk.Ask(ServerRequestKind.Profile)[Keys.Score]);
        Strip(desk);

        // With room again, all is there that was kept.
        desk.Close();
        using var next = new Desk(desk.Folder);
        Assert.Equal("20", next.Enter(ServerRequestKind.StoredLogin, Login(guest))[Keys.Score]);
    }

    [Fact]
    public void A_folder_that_cannot_be_made_is_done_without()
    {
        string file = Path.GetTempFileName();
        using var desk = new Desk(file + "/server");
        // The game remembers a player of whom this server knows nothing.
        Dictionary<string, string> answer = desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, Name), (Keys.PasswordHash, Password));
        string news = answer[Keys.NewsIds];
        Assert.Contains("can't be kept", answer[Keys.NewsText + news]);
        Assert.DoesNotContain(Keys.NewsIds, desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, Name), (Keys.PasswordHash, Password)).Keys);
        Assert.Equal("2", desk.Ask(ServerRequestKind.StoredLogin, (Keys.Name, Name), (Keys.PasswordHash, "other"))[Keys.Result]);
        File.Delete(file);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    public void A_damaged_database_is_put_aside(int from)
    {
        using var desk = new Desk();
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        desk.Close();
        string path = desk.Folder + "/server.db";
        byte[] bytes = File.ReadAllBytes(path);
        new Random(1).NextBytes(bytes.AsSpan(from));
        File.WriteAllBytes(path, bytes);

        using var next = new Desk(desk.Folder);
        Dictionary<string, string> answer = next.Enter(ServerRequestKind.StoredLogin, Login(guest));
        Assert.Contains("damaged", answer[Keys.NewsText + answer[Keys.NewsIds]]);
        string kept = Assert.Single(Directory.GetFiles(desk.Folder, "server.db.damaged-*"), file => !file.EndsWith("-wal", StringComparison.Ordinal));
        Assert.Equal(bytes, File.ReadAllBytes(kept));
        Assert.Equal("0", Strip(next)[Keys.Result]);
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
        Parallel.For(0, 400, new ParallelOptions { MaxDegreeOfParallelism = 16 }, i =>
            Assert.Equal("0", Strip(i % 2 == 0 ? first : second)[Keys.Result]));
        Assert.Equal((400, 20 + 399 * 2), (first.Number("SELECT count(*) FROM run"), first.Number("SELECT score FROM account")));
        first.Close();
    }

    private static Dictionary<string, string> Strip(Desk desk) => desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"));
}
