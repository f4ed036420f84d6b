/*
 * Sends sign-in requests through a Desk and checks the result codes, the fields of the answers
 * and, at times, the database itself. Enter and EnterAsGuest also make the desk that player by
 * setting its Player and Session; Ask only brings the answer. Tests play several games or machines
 * on one desk by putting those values, or Device, aside and setting them again. Each test has a
 * fresh desk, so its first account has id 1, and time passes only when its Clock is advanced. In
 * these tests 0 means done, 2 a wrong login or taken name, 5 wait, 100 not signed in.
 */
using System.Globalization;

namespace Lockwork.Game.Tests.Server;

public sealed class SignInTests : IDisposable
{
    /// <summary>
    /// Sent as Password by account logins and as PasswordHash by stored ones; both open the same
    /// account.
    /// </summary>
    private const string Digest = "5ebe2294ecd0e0f08eab7690d2a6ee69";

    private readonly Desk desk = new();

    public void Dispose() => desk.Dispose();

    private static (string, string)[] Form(string name) => [(Keys.Name, name), (Keys.Email, "a@example.org"), (Keys.Password, Digest), (Keys.Consent, "1")];

    /// <summary>What the game takes for missing it takes for 0, and keeps.</summary>
    [Fact]
    public void A_guest_gets_all_that_a_first_start_needs()
    {
        Dictionary<string, string> answer = desk.EnterAsGuest();
        Assert.Equal("Guest 1", answer[Keys.Name]);
        Assert.NotEqual("0", answer[Keys.Session]);
        // The key is also the assertion's message, so a failure names the field that is missing.
        foreach (string key in (string[])[Keys.Offline, Keys.Newest, Keys.Tutorial, Keys.Rank, Keys.Letters, Keys.Owned, Keys.CurrentItem, Keys.Completion, Keys.CatalogueArchive, Keys.Pad + "4"])
            Assert.True(answer.ContainsKey(key), key);
        // These have to be absent altogether; an empty value or a 0 would fail too.
        Assert.All([Keys.PlayerName, Keys.Level, Keys.LevelTarget, Keys.Earned], key => Assert.False(answer.ContainsKey(key), key));
    }

    [Fact]
    public void Who_signs_in_again_is_the_same_player()
    {
        // Ask, not Enter: the guest is made but the desk isn't signed in yet. The name and hash in
        // this answer are all that a later login needs.
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        (string, string)[] login = [(Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash])];
        string player = desk.Enter(ServerRequestKind.StoredLogin, login)[Keys.PlayerId], first = desk.Session;
        // This Enter puts its own session into the desk, which is why the first one was set aside
        // above.
        Assert.Equal(player, desk.Enter(ServerRequestKind.StoredLogin, login)[Keys.PlayerId]);
        // The other game plays on.
        desk.Session = first;
        Assert.Equal("0", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
        Assert.Equal("2", desk.Ask(ServerRequestKind.StoredLogin, (Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, Digest))[Keys.Result]);
    }

    [Fact]
    public void A_guest_takes_a_name_and_keeps_all()
    {
        string player = desk.EnterAsGuest()[Keys.PlayerId];
        // Asked only, so the desk remains the guest, and the next requests are about his profile
        // and not Anna's.
        Assert.Equal("0", desk.Ask(ServerRequestKind.CreateAccount, Form("Anna"))[Keys.Result]);
        Assert.Equal("2", desk.Ask(ServerRequestKind.KeepProfile, Form("ANNA"))[Keys.Result]);
        // Refused for its characters, while the spaces and Cyrillic letters of the next name are
        // allowed.
        Assert.Equal("9", desk.Ask(ServerRequestKind.KeepProfile, Form("a|b;c"))[Keys.Result]);
        Dictionary<string, string> named = desk.Ask(ServerRequestKind.KeepProfile, Form("Борис 2"));
        Assert.Equal(("0", "Борис 2", "0Ss"), (named[Keys.Result], named[Keys.Name], named[Keys.Letters]));
        // Its answer may have been lost.
        Assert.Equal("0", desk.Ask(ServerRequestKind.KeepProfile, Form("Борис 2"))[Keys.Result]);
        // The same name again was fine, but a profile that has a name can't take a second one.
        Assert.Equal("9", desk.Ask(ServerRequestKind.KeepProfile, Form("Carl"))[Keys.Result]);
        // Letters other than ASCII must be compared without regard to case as well.
        Dictionary<string, string> again = desk.Enter(ServerRequestKind.AccountLogin, (Keys.Name, "БОРИС 2"), (Keys.Password, Digest));
        Assert.Equal((player, "1"), (again[Keys.PlayerId], again[Keys.OwnAccount]));
        Assert.Equal("9", desk.Ask(ServerRequestKind.CreateAccount, Form("anna"))[Keys.Result]);
    }

    /// <summary>Where years are counted otherwise, old news would tell of a firearm to come.</summary>
    [Fact]
    public void News_have_the_same_dates_in_every_country()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            // This culture uses the Persian calendar, in which 2026 is 1404 or 1405. A day written
            // that way sorts before all Gregorian news dates, and every row would seem to lie
            // ahead.
            CultureInfo.CurrentCulture = new("fa-IR");
            Assert.DoesNotContain(Keys.NextItem, desk.EnterAsGuest().Keys);
        }
        finally
        {
            // The culture belongs to the thread, and whatever runs on it next would inherit this
            // one.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void A_firearm_to_come_is_counted_down_to_and_no_news_yet()
    {
        string sent = Directory.CreateTempSubdirectory("lockwork-sent").FullName + "/";
        // Each row is a number, a date and a text. The desk's day lies between the last two dates,
        // so only the row of May is news; the other two are to come, and the one with new_item
        // names the next item.
        File.WriteAllText(sent + "news.txt", "3||2026-07-02||new_item musket\n2||2026-07-01||A second hall\n1||2026-05-01||It begins");
        using var coming = new Desk(sent: sent);
        Assert.Equal("musket", coming.EnterAsGuest()[Keys.NextItem]);
        Assert.Equal(["1||2026-05-01||It begins"],
            coming.Ask(ServerRequestKind.News).Where(static pair => pair.Key.StartsWith(Keys.NewsRow, StringComparison.Ordinal)).Select(static pair => pair.Value));
        Directory.Delete(sent, recursive: true);
    }

    [Fact]
    public void Whoever_guesses_has_to_wait()
    {
        desk.Ask(ServerRequestKind.CreateAccount, Form("Anna"));
        (string, string)[] wrong = [(Keys.Name, "anna"), (Keys.Password, "wrong")], right = [(Keys.Name, "Anna"), (Keys.Password, Digest)];
        for (int hour = 0; hour < 2; hour++)
        {
            // A second more than an hour, after which five tries are free again. The sixth in a
            // row is told to wait, without a word on whether it was right.
            desk.Clock.Advance(3601);
            string[] codes = [.. Enumerable.Range(0, 6).Select(_ => desk.Ask(ServerRequestKind.AccountLogin, wrong)[Keys.Result])];
            Assert.Equal(["2", "2", "2", "2", "2", "5"], codes);
        }
        // Both kinds of login share one count, and the right password doesn't help during the
        // wait. A minute later it does, without the whole hour having passed.
        Assert.Equal("5", desk.Ask(ServerRequestKind.StoredLogin, (Keys.Name, "anna"), (Keys.PasswordHash, Digest))[Keys.Result]);
        desk.Clock.Advance(61);
        Assert.Equal("0", desk.Ask(ServerRequestKind.AccountLogin, right)[Keys.Result]);
    }

    [Fact]
    public void Who_guesses_at_many_places_at_once_gets_no_more_tries()
    {
        desk.Ask(ServerRequestKind.CreateAccount, Form("Anna"));
        int tried = 0;
        Parallel.For(0, 30, new() { MaxDegreeOfParallelism = 10 }, i =>
        {
            string answer = desk.SendAsked(ServerRequestKind.AccountLogin, (Keys.Name, "anna"), (Keys.Password, Pairs.Text(i)));
            // The "&" keeps longer codes that begin with 2 from being counted. Interlocked is
            // needed because ten threads raise the number.
            if (answer.Contains("result=2&")) Interlocked.Increment(ref tried);
        });
        // Exactly five only if the server checks and counts a try in one step. Otherwise several
        // of the ten could pass on the same old count.
        Assert.Equal(5, tried);
    }

    /// <summary>Everybody can read his name in the rankings.</summary>
    [Theory]
    [InlineData(ServerRequestKind.AccountLogin, Keys.Password)]
    [InlineData(ServerRequestKind.StoredLogin, Keys.PasswordHash)]
    public void Who_guesses_elsewhere_keeps_nobody_out_where_he_has_played(ServerRequestKind kind, string key)
    {
        desk.Ask(ServerRequestKind.CreateAccount, Form("Anna"));
        desk.Device = "home";
        // A right login from this device earns it a count of its own, apart from the one that
        // strangers use up.
        desk.Enter(kind, (Keys.Name, "anna"), (key, Digest));
        foreach (string device in (string[])["elsewhere", "another", ""])
        {
            desk.Device = device;
            for (int i = 0; i < 5; i++) desk.Ask(kind, (Keys.Name, "anna"), (key, "wrong"));
            // The right password, and still refused: devices that never signed in here, the
            // nameless one included, can't get past the wait.
            Assert.Equal("5", desk.Ask(kind, (Keys.Name, "anna"), (key, Digest))[Keys.Result]);
        }
        desk.Device = "home";
        Assert.Equal("0", desk.Ask(kind, (Keys.Name, "anna"), (key, Digest))[Keys.Result]);
        // There he is no better than others.
        for (int i = 0; i < 5; i++) Assert.Equal("2", desk.Ask(kind, (Keys.Name, "anna"), (key, "wrong"))[Keys.Result]);
        Assert.Equal("5", desk.Ask(kind, (Keys.Name, "anna"), (key, Digest))[Keys.Result]);
    }

    /// <summary>With the line that the README has for the server's owner.</summary>
    [Fact]
    public void An_account_whose_password_is_forgotten_opens_with_that_of_a_second_one()
    {
        const string other = "0cc175b9c0f1b6a831c399e269772661";
        desk.Ask(ServerRequestKind.CreateAccount, Form("Anna"));
        desk.Ask(ServerRequestKind.CreateAccount, (Keys.Name, "Anna 2"), (Keys.Password, other));
        string player = desk.Enter(ServerRequestKind.AccountLogin, (Keys.Name, "anna"), (Keys.Password, Digest))[Keys.PlayerId];
        // Salt, hash and rounds must move together, or the second password would not give the
        // copied hash. It also rests on the hash depending on nothing else in the row, such as
        // name or id. Without the deletion, games already signed in would stay so. The ids are 1
        // and 2 because the database is new.
        desk.Change("UPDATE account SET (salt, hash, rounds) = (SELECT salt, hash, rounds FROM account WHERE id = 2) WHERE id = 1; DELETE FROM session WHERE account = 1");
        Assert.Equal("100", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
        Assert.Equal("2", desk.Ask(ServerRequestKind.AccountLogin, (Keys.Name, "anna"), (Keys.Password, Digest))[Keys.Result]);
        Assert.Equal(player, desk.Enter(ServerRequestKind.AccountLogin, (Keys.Name, "anna"), (Keys.Password, other))[Keys.PlayerId]);
    }

    [Fact]
    public void Passwords_are_kept_nowhere()
    {
        desk.Ask(ServerRequestKind.CreateAccount, Form("Anna"));
        // Latin-1 turns each byte into one character, so binary files can be searched like text.
        string kept = string.Concat(Directory.GetFiles(desk.Folder).Select(file => File.ReadAllText(file, System.Text.Encoding.Latin1)));
        // Shows that the search does see what is stored; on empty text the next check would pass
        // for nothing.
        Assert.Contains("anna", kept);
        Assert.DoesNotContain(Digest, kept, StringComparison.OrdinalIgnoreCase);
        if (OperatingSystem.IsWindows()) return;
        // The six lowest bits are the rights of group and others. All must be off, for the folder
        // as for its files.
        const UnixFileMode others = (UnixFileMode)0b111_111;
        foreach (string path in Directory.GetFiles(desk.Folder).Append(desk.Folder)) Assert.Equal(0, (int)(File.GetUnixFileMode(path) & others));
    }

    [Fact]
    public void Only_who_is_signed_in_is_answered()
    {
        desk.EnterAsGuest();
        int first = desk.Player;
        string session = desk.Session;
        // Signs in a second guest. The first player's id with this session must fail, as a session
        // counts only together with its own player.
        desk.EnterAsGuest();
        (desk.Player, desk.Session) = (first, desk.Session);
        Assert.Equal("100", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
        (desk.Player, desk.Session) = (first, session);
        Assert.Equal("0", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
        // Nobody is signed out by what he never asked for.
        desk.Session = "1";
        Assert.Equal("0", desk.Ask(ServerRequestKind.Favourites, (Keys.Items, "1 6"))[Keys.Result]);
        // The answer above was 0 as if all were well, so only the table shows that nothing was
        // stored.
        Assert.Equal(0, desk.Number("SELECT count(*) FROM account WHERE favourites <> ''"));
    }

    [Fact]
    public void Sessions_end_a_month_after_their_last_use()
    {
        desk.EnterAsGuest();
        string old = desk.Session;
        int player = desk.Player;
        // 2,678,400 seconds. The old id and session were put aside first, because the next guest
        // replaces both in the desk.
        desk.Clock.Advance(31 * 24 * 3600);
        desk.EnterAsGuest();
        (desk.Player, desk.Session) = (player, old);
        Assert.Equal("100", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
    }
}
