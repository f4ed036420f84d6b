/*
 * Sends the server broken, forged, oversized and endless questions and checks that they do no
 * harm. The constructor enters a guest, and Dispose asks for a profile, so each test also proves
 * that the server still answers afterwards. Most tests ask through Desk, while those about packing
 * and waiting call GameAnswers directly. The latter hold a place for slow work with a
 * TaskCompletionSource until the test sets its result, so what waits is decided by the test and
 * not by timing.
 */
using System.Text;
using Lockwork.Server;

namespace Lockwork.Game.Tests.Server;

/// <summary>Whatever comes, it is refused, and the next good question is answered.</summary>
public sealed class HostileTests : IDisposable
{
    private readonly Desk desk = new();

    public HostileTests() => desk.EnterAsGuest();

    public void Dispose()
    {
        // xUnit disposes after each test and each row of a theory, so this question follows every
        // one of them.
        Assert.Equal("0", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
        desk.Dispose();
    }

    [Fact]
    public void Questions_without_a_signature_are_refused()
    {
        string good = SignedQuery.Sign(SignedQuery.Add(new(), Keys.Kind, "101"), desk.Database.Keys.SigningText);
        // After the unsigned ones come changes to a good question: its last character cut off, a
        // pair put before it, a pair put after it, and kind 101 turned into 102 under the
        // signature made for 101.
        string[] bad = ["", "&", "kind=101", "kind=101&", "kind=101&signature=", good[..^1], "name=x&" + good, good + "&name=x", good.Replace("101", "102")];
        Assert.All(bad, question => Assert.StartsWith(AnswerCode.Rejection, desk.Send(question)));
    }

    [Fact]
    public async Task Packed_questions_may_be_cut_or_lie()
    {
        var answers = new GameAnswers(new(desk.Database, desk.Files, desk.Clock));
        byte[] packed = Packing.Pack(new string('x', 500));
        // Nothing at all, too few bytes, a real body behind four changed leading bytes, two real
        // packages cut short, and a request of another protocol. Each must end in a rejection and
        // not in an exception.
        foreach (byte[] bad in (byte[][])[[], [1], [255, 255, 255, 255, 1], [0, 0, 0, 127, .. packed[4..]], packed[..20], packed[..^3], Encoding.ASCII.GetBytes("GET / HTTP/1.1")])
            Assert.StartsWith(AnswerCode.Rejection, Encoding.UTF8.GetString(await answers.Answer(bad, "", TestContext.Current.CancellationToken)));
    }

    /// <summary>
    /// The number is the longest text that is still taken. For Keys.Once, 16 characters are
    /// answered with 0 and 17 are too long, so both sides of each limit are tested.
    /// </summary>
    [Theory]
    [InlineData(ServerRequestKind.ChecklistResult, Keys.Once, 16)]
    [InlineData(ServerRequestKind.News, Keys.Language, 16)]
    [InlineData(ServerRequestKind.Favourites, Keys.Items, 4000)]
    [InlineData(ServerRequestKind.PaintJobs, Keys.Jobs, 1 << 20)]
    [InlineData(ServerRequestKind.Message, Keys.Text, 2000)]
    [InlineData(ServerRequestKind.SuggestItem, Keys.Text, 2000)]
    public void Nobody_fills_the_disk_with_a_long_text(ServerRequestKind kind, string key, int most)
    {
        // With this much money, a price can't be the reason for a refusal.
        desk.Change("UPDATE account SET currency = 1000000");
        Assert.Equal("0", desk.Ask(kind, (Keys.Item, "6"), (key, new string('1', most)))[Keys.Result]);
        // The answer is percent-encoded, so its words can be searched only after decoding.
        Assert.Contains("too long", Uri.UnescapeDataString(desk.SendAsked(kind, (Keys.Item, "6"), (key, new string('1', most + 1)))));
    }

    [Fact]
    public void Nor_with_runs_and_sessions_that_nobody_plays()
    {
        // The runs carry no Keys.Once, so each counts as a new one. The account takes 2000 of
        // them, and the next is answered with 9.
        for (int i = 0; i < 2000; i++) Assert.Equal("0", desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"))[Keys.Result]);
        Assert.Equal("9", desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"))[Keys.Result]);
        // The constructor's guest is account 1, so this one is account 2, which the count below
        // relies on.
        Dictionary<string, string> guest = desk.Ask(ServerRequestKind.NewGuest);
        // Of 150 logins to one account only 100 sessions remain in the table.
        for (int i = 0; i < 150; i++) desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash]));
        Assert.Equal(100, desk.Number("SELECT count(*) FROM session WHERE account = 2"));
    }

    [Fact]
    public async Task Who_makes_many_guests_waits_for_each_and_others_do_not()
    {
        var answers = new GameAnswers(desk.Services);
        CancellationToken end = TestContext.Current.CancellationToken;
        byte[] question = Packing.Pack(desk.Sign(ServerRequestKind.NewGuest));
        // Uses up what this address may do without waiting, so that its next guest has to queue
        // for StrangersPasswords.
        for (int i = 0; i < 1000; i++) desk.Services.Newcomers.MayTry("here");
        var turn = new TaskCompletionSource<int>();
        // Keeps the queue's place taken until turn gets its result. Without it the question from
        // "here" could be answered at once, and the test would prove nothing.
        Task<int> busy = desk.Services.StrangersPasswords.Run(() => turn.Task, end);
        Task<byte[]> next = answers.Answer(question, "here", end);
        Assert.Contains("result=0&", Packing.Unpack(await answers.Answer(question, "elsewhere", end), Packing.LongestAnswer));
        // Must be checked before the place is given free. The other address has been answered by
        // now, while this one still waits.
        Assert.False(next.IsCompleted);
        turn.SetResult(0);
        await busy;
        // The busy address is only delayed, not refused.
        Assert.Contains("result=0&", Packing.Unpack(await next, Packing.LongestAnswer));
    }

    /// <summary>Hundreds of questions from one don't stand before that of another.</summary>
    [Fact]
    public async Task Who_asks_last_is_the_next_and_who_has_gone_is_passed_over()
    {
        var work = new SlowWork(1);
        CancellationToken end = TestContext.Current.CancellationToken;
        using var gone = CancellationTokenSource.CreateLinkedTokenSource(end);
        var turn = new TaskCompletionSource<int>();
        List<int> order = [];
        // There is one place, and the first work takes it, so the four notes queue up behind it in
        // the order 1, 2, 3, 4.
        Task[] all = [work.Run(() => turn.Task, end), Note(1, end), Note(2, end), Note(3, gone.Token), Note(4, end)];
        // Number 3 must be gone before the place is given free, or it could still get its turn.
        gone.Cancel();
        turn.SetResult(0);
        // WhenAll ends only when all its tasks have, also after a cancellation, so the order is
        // complete when it is compared.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Task.WhenAll(all));
        // The newest goes first: 4, then 3 is passed over, then 2 and 1. The list needs no lock,
        // as the single place lets one note run at a time.
        Assert.Equal([4, 2, 1], order);

        Task Note(int number, CancellationToken end) => work.Run(() =>
        {
            order.Add(number);
            return number;
        }, end);
    }

    /// <summary>Some bytes that unpack to millions, a password, or an answer full of designs keep a core busy.</summary>
    [Fact]
    public async Task Who_waits_for_slow_work_holds_up_nobody_else()
    {
        var answers = new GameAnswers(desk.Services);
        // Stores a large design, so that opening the item later is slow work too.
        desk.Ask(ServerRequestKind.PaintJobs, (Keys.Item, "6"), (Keys.Jobs, new string('x', 1 << 20)));
        var end = new TaskCompletionSource<int>();
        // One entry for each place that there is. With 16 processors these are four for slow work
        // and one for strangers' passwords; below 8 it is one of each. Were a place left free, the
        // questions below would get through and the test would fail.
        SlowWork[] taken = [.. Enumerable.Repeat(desk.Services.SlowWork, Math.Max(1, Environment.ProcessorCount / 4)), desk.Services.StrangersPasswords];
        // The spread runs the Select at once; a lazy query would not take the places yet.
        Task[] busy = [.. taken.Select(work => work.Run(() => end.Task, TestContext.Current.CancellationToken))];
        byte[] bomb = Packing.Pack(new string('x', 1 << 20));
        Task<byte[]>[] waiting = [.. Enumerable.Range(0, 200).Select(_ => answers.Answer(bomb, "", TestContext.Current.CancellationToken))];
        // SendAsked blocks until it has its answer, so it needs a thread of its own.
        Task<string> guess = Task.Run(() => desk.SendAsked(ServerRequestKind.AccountLogin, (Keys.Name, "anna"), (Keys.Password, "1")));
        // This is the point of the test: with every slow place taken and 200 questions waiting, an
        // ordinary question is still answered.
        Assert.Equal("0", desk.Ask(ServerRequestKind.Profile)[Keys.Result]);
        Task<byte[]> designs = answers.Answer(Packing.Pack(desk.Sign(ServerRequestKind.OpenItem, (Keys.Item, "6"))), "", TestContext.Current.CancellationToken);
        Assert.False(designs.IsCompleted);
        Assert.DoesNotContain(waiting, static answer => answer.IsCompleted);
        Assert.False(guess.IsCompleted);
        end.SetResult(0);
        await Task.WhenAll(busy);
        // The packages hold no signed question, so they are rejected once their turn has come.
        Assert.All(await Task.WhenAll(waiting), static answer => Assert.StartsWith(AnswerCode.Rejection, Encoding.UTF8.GetString(answer)));
        Assert.Contains("result=2&", await guess);
        Assert.Contains("result=0&", Packing.Unpack(await designs, Packing.LongestAnswer));
    }

    [Fact]
    public void Texts_are_never_taken_for_sql()
    {
        // The quote and bracket would close a value in a statement put together from text. Each
        // question below gets its ordinary answer instead, and the profile asked for in Dispose
        // still finds its account.
        const string trick = "x'); DROP TABLE account; --";
        Assert.Equal("1", desk.Ask(ServerRequestKind.AddFriend, (Keys.Name, trick))[Keys.Result]);
        Assert.Equal("9", desk.Ask(ServerRequestKind.OpenItem, (Keys.Item, trick))[Keys.Result]);
        Assert.Equal("0", desk.Ask(ServerRequestKind.Message, (Keys.Title, trick), (Keys.Text, trick))[Keys.Result]);
        Assert.Equal("0", desk.Ask(ServerRequestKind.ItemLeaderboard, (Keys.Item, "6"), (Keys.Topic, trick), (Keys.Choice, trick))[Keys.Result]);
    }

    [Fact]
    public void Numbers_beyond_all_bounds_do_no_harm()
    {
        // A negative number, one above the largest int, one near the limit of a double, two that
        // are not finite, one beyond 64 bits, and no number.
        foreach (string number in (string[])["-1", "2147483648", "1e308", "NaN", "-Infinity", "99999999999999999999999", ""])
        {
            Assert.Equal("0", desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "timedstrip"), (Keys.Seconds, number), (Keys.Hasty, number))[Keys.Result]);
            Assert.Equal("0", desk.Ask(ServerRequestKind.RangeResult, (Keys.Item, "6"), (Keys.Score, number), (Keys.Results, number))[Keys.Result]);
            Assert.Equal("0", desk.Ask(ServerRequestKind.SceneClosed, (Keys.Seconds, number))[Keys.Result]);
            Assert.Equal("0", desk.Ask(ServerRequestKind.ComparisonResult, (Keys.Quiz, number), (Keys.Finished, "1"))[Keys.Result]);
            Assert.NotEqual("100", desk.Ask(ServerRequestKind.Comparison, (Keys.Slot, number))[Keys.Result]);
            Assert.Equal("1", desk.Ask(ServerRequestKind.QuizResult, (Keys.Right, number), (Keys.Stamp, number))[Keys.Result]);
        }
        // None of the odd times sent with SceneClosed may have been added up.
        Assert.InRange(desk.Ask(ServerRequestKind.Profile).Int(Keys.PlaySeconds), 0, 0);
    }

    [Fact]
    public void Only_news_that_there_are_can_be_seen()
    {
        Assert.Equal("0", desk.Ask(ServerRequestKind.NewsSeen, (Keys.News, string.Join(' ', Enumerable.Range(1, 2000))))[Keys.Result]);
        // 2000 numbers were sent, but only as many rows are kept as there are news in the list.
        Assert.Equal(desk.Ask(ServerRequestKind.News).Keys.Count(static key => key.StartsWith(Keys.NewsRow, StringComparison.Ordinal)), desk.Number("SELECT count(*) FROM news_seen"));
    }

    /// <summary>Rights are the server's to check, whatever the game shows.</summary>
    [Fact]
    public void Developers_commands_are_for_developers()
    {
        ServerRequestKind[] kinds =
        [
            ServerRequestKind.GrantAllItems, ServerRequestKind.GrantItem, ServerRequestKind.GrantPoints, ServerRequestKind.GrantCurrency, ServerRequestKind.FinishItem,
            ServerRequestKind.AdminValues, ServerRequestKind.PublishVersion, ServerRequestKind.ShowItem, ServerRequestKind.HideItem, ServerRequestKind.SkipPart,
        ];
        Assert.All(kinds, kind => Assert.Equal("9", desk.Ask(kind, (Keys.Item, "6"))[Keys.Result]));
        // A refusal by answer alone is not enough: GrantCurrency must also have changed nothing.
        Assert.Equal("0", desk.Ask(ServerRequestKind.Profile)[Keys.Currency]);
        desk.Change("UPDATE account SET tester = 1");
        Assert.NotEqual("0", desk.Ask(ServerRequestKind.GrantCurrency)[Keys.Currency]);
        // A tester may grant himself currency, but that right does not reach as far as publishing
        // a version.
        Assert.Equal("9", desk.Ask(ServerRequestKind.PublishVersion)[Keys.Result]);
    }

    [Fact]
    public void A_mistake_of_the_server_changes_nothing()
    {
        // Without its table the run fails in the middle of the work.
        desk.Change("DROP TABLE run");
        string answer = desk.SendAsked(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"), (Keys.Once, "1"));
        Assert.Equal(AnswerCode.Rejection + "The server made a mistake.", answer);
        // Neither the Once number nor the score may stay, so the change is undone as a whole and
        // the run is not taken for one already counted.
        Assert.Equal((0, 0), (desk.Number("SELECT count(*) FROM replayed"), desk.Number("SELECT score FROM account")));
        // The table is back before Dispose puts its question to the same database.
        desk.Change("CREATE TABLE run (account, item, activity, score, seconds, hints, blocked, hasty, gained, at)");
    }
}
